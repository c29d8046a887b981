# Darkens the ground where the shape in _ShadowTex falls on it.
shader Custom/Shadow/Projector
queue CutOut+2
texture _ShadowTex black
float _Strength 0.45
blend multiply
depthwrite off
offset -1
fog off

[fragment]
vec4 fragment() {
    vec3 at = projected.xyz / projected.w;
    if (abs(at.x) > 0.99 || abs(at.y) > 0.99 || at.z < 0.0 || at.z > 1.0) return vec4(1.0);
    return vec4(vec3(1.0 - texture(_ShadowTex, at.xy * 0.5 + 0.5).a * _Strength), 1.0);
}
