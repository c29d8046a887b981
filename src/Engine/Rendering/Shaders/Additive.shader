shader Engine/Additive
queue Transparent
tag RenderType Transparent
texture _MainTex white
color _TintColor 1 1 1 1
blend add
depthwrite off
cull off

[fragment]
vec4 fragment() { return sample_MainTex(uv) * _TintColor * color; }
