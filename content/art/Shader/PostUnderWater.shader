shader Custom/Post/UnderWater
texture _MainTex white
texture _MarkTex black
color _Color 0.6 0.85 1 1
fog off

[fragment]
vec4 fragment() {
    vec2 push = vec2(sin(uv.y * 24.0 + time.x * 2.0), cos(uv.x * 20.0 + time.x * 1.7)) * 0.004;
    return vec4(texture(_MainTex, clamp(uv + push, 0.0, 1.0)).rgb * _Color.rgb, 1.0);
}
