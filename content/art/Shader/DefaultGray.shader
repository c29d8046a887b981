# Pictures of the interface that can't be used at the moment.
shader Custom/DefaultGray
queue Transparent
tag RenderType Transparent
texture _MainTex white
color _Color 1 1 1 1
blend alpha
depthwrite off
depthtest always
cull off
fog off

[fragment]
vec4 fragment() {
    vec4 c = texture(_MainTex, uv) * _Color * color;
    return vec4(vec3(dot(c.rgb, vec3(0.3, 0.59, 0.11))) * 0.85, c.a);
}
