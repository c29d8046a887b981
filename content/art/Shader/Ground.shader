shader Custom/Scene/Ground
tag RenderType Opaque
texture _MainTex white
color _Color 1 1 1 1

[fragment]
vec4 fragment() { return vec4(sample_MainTex(uv).rgb * _Color.rgb * color.rgb * lighting(), 1.0); }
