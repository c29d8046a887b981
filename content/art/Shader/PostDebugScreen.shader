# Shows only the part of the picture inside _ClipRange0, in clip space from -1 to 1.
shader Custom/Post/DebugScreen
texture _MainTex white
vector _ClipRange0 -1 -1 1 1
fog off

[fragment]
vec4 fragment() {
    vec2 at = uv * 2.0 - 1.0;
    bool inside = all(greaterThanEqual(at, _ClipRange0.xy)) && all(lessThanEqual(at, _ClipRange0.zw));
    return vec4(inside ? texture(_MainTex, uv).rgb : vec3(0.0), 1.0);
}
