shader Engine/Unlit
tag RenderType Opaque
texture _MainTex white
color _Color 1 1 1 1

[fragment]
vec4 fragment() { return sample_MainTex(uv) * _Color * color; }
