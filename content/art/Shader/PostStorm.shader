# Dust that drives across the picture.
shader Custom/Post/Storm
texture _MainTex white
color _Color 0.75 0.6 0.4 1
float _Density 0.45
fog off

[fragment]
vec4 fragment() {
    float t = time.x;
    float dust = sin(uv.x * 9.0 + uv.y * 5.0 + t * 4.0) * sin(uv.x * 23.0 - uv.y * 11.0 + t * 7.0) * 0.5 + 0.5;
    return vec4(mix(texture(_MainTex, uv).rgb, _Color.rgb, _Density * (0.5 + 0.5 * dust)), 1.0);
}
