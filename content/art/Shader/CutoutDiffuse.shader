shader Custom/Legacy Shaders/Transparent/Cutout/Diffuse
queue CutOut
tag RenderType TransparentCutout
texture _MainTex white
color _Color 1 1 1 1
float _Cutoff 0.5
cull off

[fragment]
vec4 fragment() {
    vec4 c = sample_MainTex(uv) * _Color * color;
    if (c.a < _Cutoff) discard;
    return vec4(c.rgb * lighting(), 1.0);
}
