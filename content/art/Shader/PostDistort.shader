# The colours of _MarkTex say how far the picture is pushed aside: red to the right, green up.
shader Custom/Post/Distort
texture _MainTex white
texture _MarkTex black
float _Strength 0.04
fog off

[fragment]
vec4 fragment() {
    vec4 mark = texture(_MarkTex, uv);
    return vec4(texture(_MainTex, clamp(uv + mark.rg * _Strength, 0.0, 1.0)).rgb, 1.0);
}
