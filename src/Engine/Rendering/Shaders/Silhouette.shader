# Replacement for a camera that draws only shapes.
shader Engine/Silhouette
tag RenderType Opaque
fog off
cull off

[fragment]
vec4 fragment() { return vec4(0.0, 0.0, 0.0, 1.0); }
