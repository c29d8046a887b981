# Tufts drawn as copies: each has its own colour, its place in the atlas, and its place on the ground, whose picture tells how much sun it gets.
# Grey blades take the colour, flowers keep theirs. Towards _Reach they sink into the ground.
shader Custom/Scene/Grass
queue CutOut
tag RenderType TransparentCutout
texture _MainTex white
texture _Ground white
vector _Color 1 1 1 1
vector _UV0Offset 0 0 1 1
vector _LightmapST 1 1 0 0
color _Shadow 0.58 0.61 0.76 1
float _Reach 36
float _Wind 1
global _RolePosition
instanced _Color _UV0Offset _LightmapST
cull off

[vertex]
void vertex() {
    vec3 at = world[3].xyz;
    float high = max(position.y, 0.0);
    position.y *= smoothstep(_Reach, _Reach * 0.75, distance(eye.xyz, at));
    // Gusts roll over the land; between them the blades only tremble.
    float gust = 0.5 + 0.5 * sin(dot(at.xz, vec2(0.23, 0.11)) - time.x * 1.4 + sin(at.z * 0.19) * 1.2);
    gust *= gust;
    float tremble = sin(time.x * 3.7 + dot(at.xz, vec2(1.9, 2.7)));
    vec2 push = vec2(-0.85, -0.5) * _Wind * (0.08 + gust * 0.5 + tremble * (0.07 + gust * 0.1));
    // Feet part it.
    vec2 from = at.xz - _RolePosition.xz;
    push += from / max(length(from), 0.1) * smoothstep(1.1, 0.3, length(from)) * 0.9;
    vec3 bent = vec3(push.x, -dot(push, push) * 0.4, push.y) * high;
    position += bent * mat3(world) / dot(world[0].xyz, world[0].xyz);
    color.rgb = mix(_Shadow.rgb, vec3(1.0), texture(_Ground, _LightmapST.zw).a) * (1.0 + gust * _Wind * 0.08);
}

[fragment]
vec4 fragment() {
    vec4 c = texture(_MainTex, mix(_UV0Offset.xy, _UV0Offset.zw, uv));
    if (c.a < 0.4) discard;
    float own = max(c.r, max(c.g, c.b)) - min(c.r, min(c.g, c.b));
    return vec4(c.rgb * mix(_Color.rgb * 1.25, vec3(1.0), smoothstep(0.02, 0.1, own)) * color.rgb * light, 1.0);
}
