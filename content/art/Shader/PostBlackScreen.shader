# At 0 the scene is as dark as a night without a moon, so that one still knows where one is.
shader Custom/Post/BlackScreen
texture _MainTex white
float _Alpha 1
fog off

[fragment]
vec4 fragment() { return vec4(texture(_MainTex, uv).rgb * mix(vec3(0.12, 0.13, 0.22), vec3(1.0), _Alpha), 1.0); }
