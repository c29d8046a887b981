shader Custom/Particles/AlphaBlend
queue Transparent
tag RenderType Transparent
texture _MainTex white
color _TintColor 0.5 0.5 0.5 0.5
blend alpha
depthwrite off
cull off

[fragment]
vec4 fragment() { return 2.0 * sample_MainTex(uv) * _TintColor * color; }
