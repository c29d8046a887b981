shader Custom/Scene/Ground
tag RenderType Opaque
texture _MainTex white
color _Color 1 1 1 1

[fragment]
vec4 fragment() {
#ifndef LIGHTMAP_ON
    // The way a wall faces: what hangs on it shows from that side only.
    if (dot(uv1, eye.xz - place.xz) < 0.0) discard;
#endif
    return vec4(sample_MainTex(uv).rgb * _Color.rgb * color.rgb * lighting(), 1.0);
}
