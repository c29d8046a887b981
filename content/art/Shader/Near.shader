# Scenery near the camera. What stands before the eye, or between it and the player and whom he fights, fades as a whole.
# A tree that fills much of the picture becomes so thin that one sees through it.
# A corner that belongs to something tall knows where that stands (uv, x in quarters), up to where it reaches (what x has beyond them, in 256 units; 60 and a
# sixteenth of it for trees) and how wide it is (alpha, in 32 units; odd for flat roofs and for trees as high as the eye).
shader Custom/Scene/Near
queue Transparent-50
tag RenderType Transparent
texture _MainTex white
color _Color 1 1 1 1
# Middle and half sizes of something that is a thing in all its parts, such as a house.
vector _Whole 0 0 0 0
global _RolePosition
global _FightPosition
blend alpha

[vertex]
// How far beside, behind or below the way of sight to a point something stands. Towards that the way widens, to those who stand around it.
float aside(vec2 to, vec3 point, vec2 size, float top, bool whole, float around) {
    vec2 way = point.xz - eye.xz;
    float reach = max(length(way), 0.1);
    vec2 ahead = way / reach, across = vec2(-ahead.y, ahead.x);
    if (whole) {
        // A rectangle, and whoever is right beside it only passes by.
        vec2 apart = abs(to - way * 0.5) - abs(way * 0.5) - size;
        return 2.0 * max(abs(dot(to, across)) - dot(abs(across), size), max(apart.x, apart.y));
    }
    float far = dot(to, ahead), share = clamp(far / reach, 0.0, 1.0), beside = abs(dot(to, across)) - size.x * 0.9;
    float below = 2.0 * (mix(eye.y, point.y, share) - top);
    // What begins within the last steps to the point only stands around it, and so does what stands aside beyond 70 % of the way.
    float before = max(beside - min(around, 0.5) * share, far - size.x - max(reach * 0.7, reach - 2.1));
    return max(max(below, -far - size.x), min(before, max(beside - around * share, far - reach * 0.7)));
}

void vertex() {
    bool whole = _Whole.z > 0.0;
    if (!whole && color.a > 0.99) return;
    vec2 size = whole ? _Whole.zw : vec2(color.a * 16.0), to = (whole ? _Whole.xy : vec2(floor(uv.x * 4.0) / 4.0, uv.y)) - eye.xz;
    float told = fract(uv.x * 4.0) * 64.0, away = length(max(abs(to) - size, 0.0));
    bool odd = mod(round(color.a * 255.0), 2.0) > 0.5, crown = !whole && told > 59.5;
    float top = whole ? 60.0 : crown ? (told - 60.0) * 16.0 : told;
    // Only a crown leaves room for those who stand below it. A flat roof hides with its near edge, where the way of sight is lower than in its middle.
    float room = crown ? 2.5 : 0.0, high = odd ? top + 0.75 : top;
    float clear = min(max(away - 0.4, eye.y - top - 1.5), aside(to, _RolePosition.xyz, size, high, whole, room));
    if (whole) {
        color.a = clamp(clear, 0.1, 1.0);
        return;
    }
    clear = min(clear, aside(to, _FightPosition.xyz, size, high, false, 0.5));
    color.a = min(clamp(clear, 0.0, 1.0), crown && odd ? clamp(length(to) / size.x - 3.4, 0.18, 1.0) : 1.0);
}

[fragment]
vec4 fragment() {
    float seen = color.a * _Color.a;
    if (seen < 0.02) discard;
    // Water is drawn before, and dims what stands in it.
    if (place.y < 1.25) seen *= 0.15;
#ifndef LIGHTMAP_ON
    // The way a wall faces: what hangs on it shows from that side only.
    if (dot(uv1, eye.xz - place.xz) < 0.0) discard;
#endif
    return vec4(sample_MainTex(uv).rgb * _Color.rgb * color.rgb * lighting(), seen);
}
