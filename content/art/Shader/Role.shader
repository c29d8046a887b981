# Players, monsters and mounts. _LightArgs: x how much of the scene's light counts, y light of their own, z light of lamps nearby, w power of
# the rim (0 is none). _UIRimMask weighs the rim by the sides of the body.
shader Custom/Role/Diffuse
queue Geometry+10
tag RenderType Opaque
texture _MainTex white
color _Color 1 1 1 1
color _RimColor 0 0 0 0
vector _LightArgs 1 0.1 1 0
vector _UIRimMask 1 1 1 0

[fragment]
vec4 fragment() {
    vec4 c = sample_MainTex(uv) * _Color * color;
    vec3 shown = c.rgb * (mix(vec3(1.0), lighting(), _LightArgs.x) + _LightArgs.y);
    if (_LightArgs.w > 0.0) {
        vec3 n = normalize(normal);
        float rim = pow(1.0 - max(dot(n, normalize(eye.xyz - place)), 0.0), _LightArgs.w);
        shown += _RimColor.rgb * rim * max(dot(abs(n), _UIRimMask.xyz), 0.0);
    }
    return vec4(shown, 1.0);
}
