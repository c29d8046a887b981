# Pictures and texts of the interface. A glyph texture is white with its own alpha, so both need no difference.
shader Engine/Interface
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
vec4 fragment() { return texture(_MainTex, uv) * _Color * color; }
