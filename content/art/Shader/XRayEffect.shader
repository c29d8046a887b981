# Shows a body where something hides it: only what lies behind is drawn, strongest at the rim.
shader ApcShader/XRayEffect
queue Transparent-400
tag RenderType XRay
color _RimColor 0.3 0.7 1 1
float _RimPower 1.5
blend alpha
depthwrite off
depthtest greater
fog off

[vertex]
// A step towards the eye changes nothing on the screen, and the body no longer hides itself.
void vertex() {
    vec3 way = normalize(eye.xyz - (world * vec4(position, 1.0)).xyz);
    position += way * mat3(world) * (0.9 / dot(world[0].xyz, world[0].xyz));
}

[fragment]
vec4 fragment() {
    float rim = 1.0 - abs(dot(normalize(normal), normalize(eye.xyz - place)));
    return vec4(_RimColor.rgb, _RimColor.a * (0.2 + 0.8 * pow(rim, _RimPower)));
}
