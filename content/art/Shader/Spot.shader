shader Custom/Role/Spot
queue Transparent-20
tag RenderType Transparent
texture _MainTex white
color _Color 1 1 1 1
blend alpha
depthwrite off
cull off
fog off

[fragment]
vec4 fragment() { return sample_MainTex(uv) * _Color * color; }
