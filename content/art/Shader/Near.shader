# Scenery near the camera. What stands before the eye, or between it and the player, fades as a whole.
# A corner that belongs to something tall knows where that stands (uv) and how wide it is (alpha, in 32 units).
shader Custom/Scene/Near
queue Transparent-50
tag RenderType Transparent
texture _MainTex white
color _Color 1 1 1 1
# Middle and half sizes of something that is a thing in all its parts, such as a house.
vector _Whole 0 0 0 0
global _RolePosition
blend alpha

[vertex]
void vertex() {
    bool whole = _Whole.z > 0.0;
    if (!whole && color.a > 0.99) return;
    vec2 size = whole ? _Whole.zw : vec2(color.a * 16.0);
    vec2 to = (whole ? _Whole.xy : uv) - eye.xz, way = _RolePosition.xz - eye.xz;
    float away = length(max(abs(to) - size, 0.0));
    float reach = max(length(way), 0.1);
    vec2 ahead = way / reach, aside = vec2(-ahead.y, ahead.x);
    float deep = dot(abs(ahead), size), wide = dot(abs(aside), size);
    float beside = abs(dot(to, aside)) - wide * (whole ? 0.9 : 0.6);
    float behind = max(dot(to, ahead) - deep - reach * 0.7, -dot(to, ahead) - deep);
    color.a = clamp(min(away - 0.4, max(beside, behind)), whole ? 0.22 : 0.0, 1.0);
}

[fragment]
vec4 fragment() {
    float seen = color.a * _Color.a;
    if (seen < 0.02) discard;
#ifndef LIGHTMAP_ON
    // The way a wall faces: what hangs on it shows from that side only.
    if (dot(uv1, eye.xz - place.xz) < 0.0) discard;
#endif
    return vec4(sample_MainTex(uv).rgb * _Color.rgb * color.rgb * lighting(), seen);
}
