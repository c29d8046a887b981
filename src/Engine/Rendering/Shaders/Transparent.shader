shader Engine/Transparent
queue Transparent
tag RenderType Transparent
texture _MainTex white
color _Color 1 1 1 1
blend alpha
depthwrite off

[fragment]
vec4 fragment() {
    vec4 c = sample_MainTex(uv) * _Color * color;
    return vec4(c.rgb * lighting(), c.a);
}
