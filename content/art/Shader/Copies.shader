# Things drawn as copies, each with its own patch of a light map.
shader Custom/Scene/Copies
tag RenderType Opaque
texture _MainTex white
color _Color 1 1 1 1
vector _LightmapST 1 1 0 0
instanced _LightmapST
keyword LIGHTMAP_ON

[fragment]
vec4 fragment() { return vec4(sample_MainTex(uv).rgb * _Color.rgb * color.rgb * lighting(), 1.0); }
