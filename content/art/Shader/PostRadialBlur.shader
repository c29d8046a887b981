# The first pass smears a small copy of the picture away from its middle, the second mixes it in towards the edges.
shader Custom/Post/RadialBlur
texture _MainTex white
texture _BlurTex black
float _BlurFactor 0
float _LerpFactor 0
fog off

[fragment]
vec4 fragment() {
    vec2 way = (uv - 0.5) * _BlurFactor;
    vec3 sum = vec3(0.0);
    for (int i = 0; i < 6; i++) sum += texture(_MainTex, uv - way * float(i) / 6.0).rgb;
    return vec4(sum / 6.0, 1.0);
}
pass
[fragment]
vec4 fragment() {
    float part = clamp(length(uv - 0.5) * _LerpFactor, 0.0, 1.0);
    return vec4(mix(texture(_MainTex, uv).rgb, texture(_BlurTex, uv).rgb, part), 1.0);
}
