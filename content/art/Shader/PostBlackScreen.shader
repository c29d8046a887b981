shader Custom/Post/BlackScreen
texture _MainTex white
float _Alpha 1
fog off

[fragment]
vec4 fragment() { return vec4(texture(_MainTex, uv).rgb * _Alpha, 1.0); }
