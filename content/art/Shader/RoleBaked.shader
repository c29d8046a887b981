# Crowds without a skeleton: _AnimTex holds the place of every vertex, a row for each moment; _YFrameIndex (0 to 1) picks the row.
shader Custom/Role/Baked
queue Geometry+10
tag RenderType Opaque
texture _MainTex white
texture _AnimTex black
color _Color 1 1 1 1
float _YFrameIndex 0

[vertex]
void vertex() {
    ivec2 size = textureSize(_AnimTex, 0);
    if (size.x < 2) return;
    float row = clamp(_YFrameIndex, 0.0, 1.0) * float(size.y - 1);
    int low = int(row);
    vec3 a = texelFetch(_AnimTex, ivec2(gl_VertexID, low), 0).xyz;
    vec3 b = texelFetch(_AnimTex, ivec2(gl_VertexID, min(low + 1, size.y - 1)), 0).xyz;
    position = mix(a, b, row - float(low));
}

[fragment]
vec4 fragment() { return vec4(sample_MainTex(uv).rgb * _Color.rgb * color.rgb * lighting(), 1.0); }
