# The ground of a map. _MainTex tells for each place: paving, bare soil, which kind of it, and how much sun comes through.
# _Grain holds the grain of grass, paving stones and sand, and how uneven their edges are.
shader Custom/Scene/Terrain
queue Geometry+2
tag RenderType Opaque
texture _MainTex white
texture _Grain white
color _Grass 0.58 0.71 0.33 1
color _Lush 0.37 0.57 0.26 1
color _Stone 0.81 0.76 0.67 1
color _Joint 0.55 0.51 0.45 1
color _Dirt 0.71 0.56 0.38 1
color _Sand 0.91 0.84 0.63 1
color _Rock 0.61 0.57 0.52 1
color _Shadow 0.58 0.61 0.76 1

[fragment]
vec4 fragment() {
    vec4 at = texture(_MainTex, uv);
    vec4 grain = texture(_Grain, place.xz * 0.23);
    float rough = grain.a - 0.5;
    vec3 c = mix(_Grass.rgb, _Lush.rgb, at.b) * (0.78 + 0.42 * grain.r);
    vec3 soil = mix(_Dirt.rgb, _Sand.rgb, at.b) * (0.84 + 0.3 * grain.b);
    c = mix(c, soil, smoothstep(0.42, 0.58, at.g + rough * 0.5));
    float paved = at.r + rough * 0.1;
    vec3 stones = mix(_Joint.rgb, _Stone.rgb, grain.g);
    // A row of lighter stones along the edge.
    stones = mix(stones, _Stone.rgb * 1.08, smoothstep(0.09, 0.05, abs(at.r - 0.57)) * 0.7);
    c = mix(c, stones, smoothstep(0.47, 0.52, paved));
    c = mix(c, _Rock.rgb * (0.72 + 0.5 * grain.b), smoothstep(0.86, 0.66, normal.y));
    c *= mix(0.62, 1.0, smoothstep(1.15, 1.5, place.y));
    return vec4(c * light * mix(_Shadow.rgb, vec3(1.0), at.a), 1.0);
}
