shader MyLegacyShaders/Specular
tag RenderType Opaque
texture _MainTex white
color _Color 1 1 1 1
color _SpecColor 0.5 0.5 0.5 1
float _Shininess 0.1

[fragment]
vec4 fragment() {
    vec4 c = sample_MainTex(uv) * _Color * color;
    vec3 to = normalize(eye.xyz - place);
    float shine = pow(max(dot(normalize(normal), normalize(to + vec3(0.3, 1.0, -0.3))), 0.0), 8.0 + _Shininess * 120.0);
    return vec4(c.rgb * lighting() + _SpecColor.rgb * shine * light, 1.0);
}
