# What the light's camera draws of the player: the shape alone.
shader Custom/Shadow/Replace
tag RenderType Opaque
fog off
cull off

[fragment]
vec4 fragment() { return vec4(0.0, 0.0, 0.0, 1.0); }
