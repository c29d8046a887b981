# An arrow on the ground, from the near end of the projector's box to the far one. _Length is that of the box, in units.
shader Custom/Ground/Arrow
queue CutOut+3
color _Color 0.55 0.92 1 1
float _Length 7
blend alpha
depthwrite off
offset -1
fog off

[fragment]
vec4 fragment() {
    vec3 at = projected.xyz / projected.w;
    if (abs(at.x) > 0.99 || abs(at.y) > 0.99 || at.z < 0.0 || at.z > 1.0) return vec4(0.0);
    float ahead = (1.0 - at.y) * 0.5 * _Length, along = (1.0 + at.y) * 0.5;
    float width = ahead < 1.3 ? ahead / 1.3 : 0.5;
    float inside = width - abs(at.x);
    float edge = 1.0 - smoothstep(0.06, 0.14, inside);
    return vec4(_Color.rgb, _Color.a * smoothstep(0.0, 0.04, inside) * (0.4 + 0.6 * edge) * smoothstep(0.0, 0.25, along));
}
