# Shows a body where the scene hides it, strongest at the rim. It is drawn after the scene and before all bodies, so that no body tints itself.
shader ApcShader/XRayEffect
queue Geometry+5
tag RenderType XRay
color _RimColor 0.3 0.7 1 1
float _RimPower 1.5
blend alpha
depthwrite off
depthtest greater
fog off

[vertex]
// A small step towards the eye changes nothing on the screen; feet that sink in a little don't count as hidden.
void vertex() {
    vec3 way = normalize(eye.xyz - (world * vec4(position, 1.0)).xyz);
    position += way * mat3(world) * (0.3 / dot(world[0].xyz, world[0].xyz));
}

[fragment]
vec4 fragment() {
    float rim = 1.0 - abs(dot(normalize(normal), normalize(eye.xyz - place)));
    return vec4(_RimColor.rgb, _RimColor.a * (0.2 + 0.8 * pow(rim, _RimPower)));
}
