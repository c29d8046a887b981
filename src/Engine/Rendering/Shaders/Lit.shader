shader Engine/Lit
tag RenderType Opaque
texture _MainTex white
color _Color 1 1 1 1

[fragment]
vec4 fragment() {
    vec4 c = sample_MainTex(uv) * _Color * color;
    return vec4(c.rgb * lighting(), c.a);
}
