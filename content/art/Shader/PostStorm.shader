# Showers that pass over: the picture turns grey, and rain drives across it.
shader Custom/Post/Storm
texture _MainTex white
color _Color 0.5 0.58 0.66 1
float _Density 0.38
fog off

[fragment]
float hash(float n) { return fract(sin(n * 12.9898) * 43758.5453); }

float rain(vec2 at, float size, float t) {
    at.x = at.x * 1.8 + at.y * 0.22;
    float column = floor(at.x * size);
    float own = hash(column);
    float fall = fract(at.y * (1.1 + own * 0.5) + t * (1.6 + own * 0.7) + own * 7.0);
    float thin = 1.0 - abs(fract(at.x * size) * 2.0 - 1.0);
    return smoothstep(0.86, 0.98, fall) * smoothstep(0.99, 0.97, fall) * thin * step(0.45, own);
}

vec4 fragment() {
    float t = time.x;
    float shower = smoothstep(-0.2, 0.5, sin(t * 0.13 + 0.6));
    vec3 c = mix(texture(_MainTex, uv).rgb, _Color.rgb, _Density * shower);
    return vec4(c + (rain(uv, 70.0, t) + rain(uv + 0.37, 130.0, t * 0.8) * 0.6) * 0.3 * shower, 1.0);
}
