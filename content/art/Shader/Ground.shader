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
    // What is right before the eye thins out, so that a tree or a gable doesn't hide the view.
    float clear = distance(eye.xyz, place) - 4.0;
    if (clear < 1.0 && fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715)))) >= clear) discard;
    return vec4(sample_MainTex(uv).rgb * _Color.rgb * color.rgb * lighting(), 1.0);
}
