shader Engine/Line
queue Transparent
blend alpha
depthwrite off
cull off
fog off

[fragment]
vec4 fragment() { return color; }
