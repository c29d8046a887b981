# Tufts drawn as copies: each has its own colour, its place in the atlas, and its place on the ground, whose picture tells how much sun it gets.
# The atlas is read for each corner: grey takes the tuft's colour, the alpha tells how tall a blade is. Towards _Reach all sink into the ground.
shader Custom/Scene/Grass
# Before the ground, which costs more for each point.
queue Geometry+1
tag RenderType Grass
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
    vec4 looks = textureLod(_MainTex, mix(_UV0Offset.xy, _UV0Offset.zw, uv), 0.0);
    position *= looks.a > 0.0 ? vec3(1.0, looks.a * smoothstep(_Reach, _Reach * 0.75, distance(eye.xyz, at)), 1.0) : vec3(0.0);
    float high = max(position.y, 0.0);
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
    float own = max(looks.r, max(looks.g, looks.b)) - min(looks.r, min(looks.g, looks.b));
    vec3 sun = mix(_Shadow.rgb, vec3(1.0), textureLod(_Ground, _LightmapST.zw, 0.0).a) * (1.0 + gust * _Wind * 0.08);
    color.rgb = looks.rgb * (own > 0.03 ? vec3(1.0) : _Color.rgb * 1.25) * sun;
}

[fragment]
vec4 fragment() { return vec4(color.rgb * light, 1.0); }
