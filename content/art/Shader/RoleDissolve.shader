# Bodies that burn away as _Amount goes from 0 to 1.
shader Custom/Role/Dissolve
queue CutOut
tag RenderType Opaque
texture _MainTex white
texture _NoiseTex white
color _Color 1 1 1 1
color _EdgeColor 1 0.6 0.2 1
color _RimColor 0 0 0 0
vector _LightArgs 1 0.1 1 0
vector _UIRimMask 1 1 1 0
float _Amount 0
cull off

[fragment]
float speck(vec2 at) { return fract(sin(dot(floor(at * 48.0), vec2(12.9898, 78.233))) * 43758.5453); }
vec4 fragment() {
    float left = sample_NoiseTex(uv).r * (0.35 + 0.65 * speck(uv)) - _Amount;
    if (_Amount > 0.0 && left < 0.0) discard;
    vec4 c = sample_MainTex(uv) * _Color * color;
    vec3 shown = c.rgb * (lighting() + _LightArgs.y);
    return vec4(_Amount > 0.0 && left < 0.06 ? _EdgeColor.rgb : shown, 1.0);
}
