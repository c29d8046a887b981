# _MainTex goes once around the viewer; _Rotation turns it, in degrees. A band of haze lies above the horizon.
shader Custom/Skybox
queue Background
texture _MainTex white
color _Tint 0.5 0.5 0.5 1
color _Horizon 0.8 0.87 0.95 1
color _Top 0.35 0.55 0.85 1
float _Rotation 0
cull off
depthwrite off
fog off

[fragment]
vec4 fragment() {
    float up = clamp(uv.y * 2.2 - 1.2, 0.0, 1.0);
    vec3 c = texture(_MainTex, vec2(uv.x + _Rotation / 360.0, uv.y)).rgb * mix(_Horizon.rgb, _Top.rgb, sqrt(up));
    return vec4(c * _Tint.rgb * 2.0, 1.0);
}
