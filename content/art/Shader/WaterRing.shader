# A ring on still water; _Clip is how far it has come from the middle to the rim, where it ends.
shader Custom/Water/Ring
queue Transparent
tag RenderType Transparent
color _Color 0.9 0.98 1 0.8
float _Clip 0
blend alpha
depthwrite off
cull off

[fragment]
vec4 fragment() {
    float far = length(uv - 0.5) * 2.0;
    float ring = smoothstep(0.1, 0.0, abs(far - _Clip)) * step(far, 1.0);
    return vec4(_Color.rgb, _Color.a * ring * (1.0 - _Clip));
}
