# Tufts drawn as copies: each has its own colour, its place in the atlas and its place in the light map.
shader Custom/Scene/Grass
queue CutOut
tag RenderType TransparentCutout
texture _MainTex white
vector _Color 1 1 1 1
vector _UV0Offset 0 0 1 1
vector _LightmapST 1 1 0 0
instanced _Color _UV0Offset _LightmapST
cull off

[fragment]
vec4 fragment() {
    vec4 c = texture(_MainTex, mix(_UV0Offset.xy, _UV0Offset.zw, uv)) * _Color;
    if (c.a < 0.4) discard;
    return vec4(c.rgb * light, 1.0);
}
