# The colour of the mesh tells how near the land is: 1 is open water, a half lies on the shore line.
# Where the size of the view is known, the picture behind the water is, too, and the waves bend it.
shader Custom/Water/Simple
queue Transparent-100
tag RenderType Transparent
texture _MainTex white
texture _Behind black
vector _View 0 0 0 0
color _Color0 0.42 0.75 0.78 0.62
color _Color1 0.13 0.42 0.6 0.9
color _Specular 1 1 1 1
blend alpha
depthwrite off

[fragment]
vec4 fragment() {
    vec2 at = place.xz;
    float t = time.x;
    float slow = sin(at.x * 0.31 + at.y * 0.23 + t * 0.5) + sin(at.x * 0.17 - at.y * 0.41 - t * 0.4);
    float wave = sin(at.x * 1.9 + slow * 1.6 + t) + sin(at.y * 2.3 - slow * 1.3 - t * 0.9);
    float deep = clamp(color.r * 2.0 - 1.0, 0.0, 1.0);
    vec4 c = mix(_Color0, _Color1, clamp(deep * 0.85 + slow * 0.05 + wave * 0.025, 0.0, 1.0));
    float foam = smoothstep(0.5, 0.43, color.r + wave * 0.018 + slow * 0.012) * 0.3;
    float glint = smoothstep(1.8, 2.0, wave + sin(at.x * 5.1 - at.y * 3.7 + t * 1.7) * 0.14) * 0.22;
    vec4 shown = vec4((c.rgb + _Specular.rgb * (foam + glint)) * light, min(1.0, c.a + foam));
    if (_View.x == 0.0) return shown;
    vec2 bent = gl_FragCoord.xy / _View.xy + vec2(wave, slow + wave) * 0.005;
    return vec4(mix(texture(_Behind, clamp(bent, 0.0, 1.0)).rgb, shown.rgb, shown.a), 1.0);
}
