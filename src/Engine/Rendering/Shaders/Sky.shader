# One picture around the viewer; without it a gradient from the horizon to the top.
shader Engine/Sky
queue Background
texture _MainTex white
color _Tint 0.35 0.55 0.85 1
color _Horizon 0.8 0.87 0.95 1
float _Rotation 0
cull off
depthwrite off
fog off

[fragment]
vec4 fragment() {
    float up = clamp(uv.y * 2.0 - 1.0, 0.0, 1.0);
    vec4 c = texture(_MainTex, vec2(uv.x + _Rotation / 360.0, uv.y));
    return vec4(c.rgb * mix(_Horizon.rgb, _Tint.rgb, sqrt(up)), 1.0);
}
