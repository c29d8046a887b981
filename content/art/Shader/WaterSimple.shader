shader Custom/Water/Simple
queue Transparent-100
tag RenderType Transparent
texture _MainTex white
color _Color0 0.35 0.65 0.75 0.6
color _Color1 0.1 0.3 0.5 0.85
color _Specular 1 1 1 1
blend alpha
depthwrite off

[fragment]
vec4 fragment() {
    vec2 at = place.xz * 0.5;
    float t = time.x;
    float wave = sin(at.x * 6.0 + t) * sin(at.y * 7.0 - t * 0.8) + sin((at.x + at.y) * 11.0 + t * 1.3) * 0.5;
    float flat_ = clamp(normalize(eye.xyz - place).y, 0.0, 1.0);
    vec4 c = mix(_Color1, _Color0, flat_ * 0.8 + wave * 0.1);
    return vec4(c.rgb * light + _Specular.rgb * smoothstep(1.15, 1.45, wave) * 0.5, c.a);
}
