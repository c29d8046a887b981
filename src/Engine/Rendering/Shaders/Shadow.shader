# For a projector: darkens what the silhouette in _ShadowTex covers.
shader Engine/Shadow
queue CutOut+2
texture _ShadowTex black
float _Strength 0.5
blend multiply
depthwrite off
offset -1
fog off

[fragment]
vec4 fragment() {
    vec3 at = projected.xyz / projected.w;
    if (abs(at.x) > 1.0 || abs(at.y) > 1.0 || at.z < 0.0 || at.z > 1.0) return vec4(1.0);
    float dark = texture(_ShadowTex, at.xy * 0.5 + 0.5).a * _Strength;
    return vec4(vec3(1.0 - dark), 1.0);
}
