# Bodies that fade away. Writing the depth keeps their far side from showing through.
shader Transparent/Diffuse
queue Transparent
tag RenderType Transparent
texture _MainTex white
color _Color 1 1 1 1
blend alpha

[fragment]
vec4 fragment() {
    vec4 c = sample_MainTex(uv) * _Color * color;
    return vec4(c.rgb * lighting(), c.a);
}
