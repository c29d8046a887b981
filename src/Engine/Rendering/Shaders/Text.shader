# Texts in space: hidden by what stands before them, seen from both sides.
shader Engine/Text
queue Transparent
tag RenderType Transparent
texture _MainTex white
color _Color 1 1 1 1
blend alpha
depthwrite off
cull off

[fragment]
vec4 fragment() { return texture(_MainTex, uv) * _Color * color; }
