/*
 * Builds the GLSL source for one shader pass by joining fixed text, declarations made from the
 * shader's properties and the pass's own code. Head writes the version line, the switches and the
 * uniforms; Vertex and Fragment each start from such a head, so both stages must be given one made
 * for the same shader, keywords and variant. The fixed main functions prepare the inputs, call
 * vertex() or fragment(), and finish the work with lighting, projection and fog. Differences
 * between variants are mostly left to #ifdef in the text.
 */
using System.Text;

namespace Engine;

/// <summary>
/// The text around a shader's own. In [vertex] it may change position, normal, uv, uv1 and color; in [fragment] it reads uv, uv1,
/// color, normal, place (in the world), light (what the lamps give) and lighting() (with the light map), time.x (seconds of scaled time), and for a texture _X sample_X(uv)
/// with its scale and offset. Under a projector, projected is the place in its picture: -1 to 1 after division by w, z from 0 to 1.
/// </summary>
static class GlslText
{
    /// <summary>
    /// Each bone takes three vec4 rows, so 128 bones fill the 384 vectors that VertexInputs
    /// declares as a plain number. BoneSpan in the backend is worked out from this constant; change
    /// all of them together.
    /// </summary>
    public const int MaxBones = 128;

    const string Common = """
        uniform vec4 eye;
        uniform vec4 fogRange;
        uniform vec4 fogColor;
        uniform vec4 ambient;
        uniform vec4 time;

        """;

    /// <summary>
    /// The 18 light vectors are three directions, three colours and four near lamps of three
    /// vectors, so lightCounts must stay within 3 and 4. A lamp fades with the square of what is
    /// left of its range: at half the range a quarter remains. tint.a is the cosine at the cone's
    /// edge, and -1 means no cone; with 0.5 the light rises from 0.5 to its full strength at 0.65.
    /// </summary>
    const string VertexInputs = """
        layout(location = 0) in vec3 inPosition;
        layout(location = 1) in vec3 inNormal;
        layout(location = 2) in vec2 inUv;
        layout(location = 3) in vec2 inUv1;
        layout(location = 4) in vec4 inColor;
        out vec2 uv;
        out vec2 uv1;
        out vec4 color;
        out vec3 normal;
        out vec3 place;
        out vec3 light;
        out float fogged;
        vec3 position;
        uniform mat4 viewProjection;
        uniform vec4 lights[18];
        uniform vec4 lightCounts;
        #ifdef PROJECTED
        uniform mat4 onto;
        out vec4 projected;
        #endif
        #ifdef SKINNED
        layout(location = 5) in vec4 inBones;
        layout(location = 6) in vec4 inWeights;
        layout(std140) uniform Bones { vec4 bones[384]; };
        #endif
        #ifdef COPIES
        layout(location = 7) in vec4 copy0;
        layout(location = 8) in vec4 copy1;
        layout(location = 9) in vec4 copy2;
        layout(location = 10) in vec4 copy3;
        #define world mat4(copy0, copy1, copy2, copy3)
        #else
        uniform mat4 world;
        #endif

        // Directions first, their colours after them; then position with range, colour with cone and axis of each near lamp.
        vec3 lightAt(vec3 at, vec3 n) {
            vec3 sum = vec3(0.0);
        #ifndef LIGHTMAP_ON
            for (int i = 0; i < int(lightCounts.x); i++) sum += lights[3 + i].rgb * max(dot(n, -lights[i].xyz), 0.0);
        #endif
            for (int i = 0; i < int(lightCounts.y); i++) {
                vec4 lamp = lights[6 + i * 3];
                vec4 tint = lights[7 + i * 3];
                vec3 to = lamp.xyz - at;
                float far = length(to);
                vec3 way = to / max(far, 0.0001);
                float fade = clamp(1.0 - far / lamp.w, 0.0, 1.0);
                fade *= fade;
                if (tint.a > -1.0) fade *= smoothstep(tint.a, mix(tint.a, 1.0, 0.3), dot(-way, lights[8 + i * 3].xyz));
                sum += tint.rgb * fade * max(dot(n, way), 0.0);
            }
            return sum;
        }

        """;

    /// <summary>
    /// Bone numbers arrive as fractions of 255: bone 5 gives 5.5, cut to 5, and its rows are 15, 16
    /// and 17. Skinning comes before vertex(), so the shader's own code sees the posed mesh. The
    /// tiny vector keeps a zero normal from being divided by its length of zero. For the sky z
    /// becomes w, which is the far plane after division. Fog starts at fogRange.x and grows by
    /// fogRange.y per unit: with 10 and 0.05, a distance of 20 gives 0.5.
    /// </summary>
    const string VertexMain = """

        void main() {
            position = inPosition;
            normal = inNormal;
            uv = inUv;
            uv1 = inUv1;
            color = inColor;
        #ifdef SKINNED
            ivec4 b = ivec4(inBones * 255.0 + 0.5) * 3;
            vec4 r0 = bones[b.x] * inWeights.x + bones[b.y] * inWeights.y + bones[b.z] * inWeights.z + bones[b.w] * inWeights.w;
            vec4 r1 = bones[b.x + 1] * inWeights.x + bones[b.y + 1] * inWeights.y + bones[b.z + 1] * inWeights.z + bones[b.w + 1] * inWeights.w;
            vec4 r2 = bones[b.x + 2] * inWeights.x + bones[b.y + 2] * inWeights.y + bones[b.z + 2] * inWeights.z + bones[b.w + 2] * inWeights.w;
            vec4 p = vec4(position, 1.0);
            position = vec3(dot(r0, p), dot(r1, p), dot(r2, p));
            normal = vec3(dot(r0.xyz, normal), dot(r1.xyz, normal), dot(r2.xyz, normal));
        #endif
            vertex();
            place = (world * vec4(position, 1.0)).xyz;
            normal = normalize(mat3(world) * normal + vec3(0.0, 0.0, 1e-9));
            light = ambient.rgb + lightAt(place, normal);
            gl_Position = viewProjection * vec4(place, 1.0);
        #ifdef PROJECTED
            projected = onto * vec4(place, 1.0);
        #endif
        #ifdef SKY
            gl_Position.z = gl_Position.w;
        #endif
            fogged = clamp((distance(eye.xyz, place) - fogRange.x) * fogRange.y, 0.0, 1.0);
        }
        """;

    /// <summary>
    /// Without a projector, projected is a constant outside the picture on each axis. With a light
    /// map, the ambient part is taken out of light again, because the map takes its place; its
    /// texels count double, so 0.5 stands for 1.
    /// </summary>
    const string FragmentInputs = """
        in vec2 uv;
        in vec2 uv1;
        in vec4 color;
        in vec3 normal;
        in vec3 place;
        in vec3 light;
        in float fogged;
        out vec4 result;
        #ifdef PROJECTED
        in vec4 projected;
        #else
        const vec4 projected = vec4(2.0, 2.0, 2.0, 1.0);
        #endif
        #ifdef LIGHTMAP_ON
        uniform sampler2D _LightMap;
        #ifndef _LightMap_ST
        uniform vec4 _LightMap_ST;
        #endif
        vec3 lighting() { return light - ambient.rgb + texture(_LightMap, uv1 * _LightMap_ST.xy + _LightMap_ST.zw).rgb * 2.0; }
        #else
        vec3 lighting() { return light; }
        #endif

        """;

    /// <summary>
    /// Bit k of keywords switches on shader.Keywords[k]: the value 5 defines the first and the
    /// third name.
    /// </summary>
    public static string Head(Shader shader, uint keywords, Variant variant)
    {
        // GLSL accepts no other statement before #version, so the head has to come first in both
        // stages.
        var s = new StringBuilder("#version 330\n");
        if ((variant & Variant.Skinned) != 0) s.Append("#define SKINNED\n");
        if ((variant & Variant.Copies) != 0) s.Append("#define COPIES\n");
        if ((variant & Variant.Sky) != 0) s.Append("#define SKY\n");
        if ((variant & Variant.Projected) != 0) s.Append("#define PROJECTED\n");
        if ((variant & Variant.Interface) != 0) s.Append("#define INTERFACE\n");
        // The variant and a keyword can both ask for the light map; one flag makes sure that the
        // name is defined once.
        bool lightMap = (variant & Variant.LightMap) != 0;
        for (int k = 0; k < shader.Keywords.Length; k++)
        {
            if ((keywords >> k & 1) == 0) continue;
            if (shader.Keywords[k] == "LIGHTMAP_ON") lightMap = true;
            else s.Append("#define ").Append(shader.Keywords[k]).Append('\n');
        }
        if (lightMap) s.Append("#define LIGHTMAP_ON\n");
        s.Append(Common);
        bool copies = (variant & Variant.Copies) != 0;
        foreach (var p in shader.Properties)
        {
            // For copies, Vertex and Fragment turn these names into macros for per-copy inputs, so
            // they get no uniform.
            if (copies && shader.Instanced.Contains(p.Name)) continue;
            switch (p.Kind)
            {
                case PropertyKind.Texture:
                    s.Append($"uniform sampler2D {p.Name};\nuniform vec4 {p.Name}_ST;\nvec4 sample{p.Name}(vec2 at) {{ return texture({p.Name}, at * {p.Name}_ST.xy + {p.Name}_ST.zw); }}\n");
                    break;
                case PropertyKind.Vectors: s.Append($"uniform vec4 {p.Name}[{p.Length}];\n"); break;
                // The uniform is a vec4 like the other values; the macro lets the shader's code
                // read it as a plain float.
                case PropertyKind.Float: s.Append($"uniform vec4 {p.Name}_4;\n#define {p.Name} {p.Name}_4.x\n"); break;
                default: s.Append($"uniform vec4 {p.Name};\n"); break;
            }
        }
        // Global textures get neither a scale and offset nor a sample function.
        foreach (var g in shader.Globals) s.Append(g.Kind == PropertyKind.Texture ? $"uniform sampler2D {g.Name};\n" : $"uniform vec4 {g.Name};\n");
        return s.ToString();
    }

    public static string Vertex(string head, ShaderPass pass, Shader shader)
    {
        var s = new StringBuilder(head).Append(VertexInputs);
        // Locations 7 to 10 hold the copy's matrix, so its own values start at 11. BindCopies
        // fills five of them at most.
        for (int i = 0; i < shader.Instanced.Length; i++)
            s.Append($"#ifdef COPIES\nlayout(location = {11 + i}) in vec4 own{i};\nflat out vec4 copied{i};\n#define {shader.Instanced[i]} own{i}\n#endif\n");
        // This is a plain text search, so the name and its single space must match exactly. If it
        // isn't found, an empty function is added for main to call.
        s.Append(pass.Vertex.Contains("void vertex(", StringComparison.Ordinal) ? pass.Vertex : pass.Vertex + "\nvoid vertex() { }");
        string main = VertexMain;
        if (shader.Instanced.Length > 0)
        {
            var copy = new StringBuilder("#ifdef COPIES\n");
            for (int i = 0; i < shader.Instanced.Length; i++) copy.Append($"    copied{i} = own{i};\n");
            // The searched text must match the line in VertexMain, indentation included; otherwise
            // the values would never reach the fragment stage.
            main = main.Replace("    vertex();", copy.Append("#endif\n    vertex();").ToString());
        }
        return s.Append(main).ToString();
    }

    public static string Fragment(string head, ShaderPass pass, Shader shader)
    {
        var s = new StringBuilder(head);
        for (int i = 0; i < shader.Instanced.Length; i++)
            s.Append($"#ifdef COPIES\nflat in vec4 copied{i};\n#define {shader.Instanced[i]} copied{i}\n#endif\n");
        // Each copy may have a place of its own in the light map.
        if (shader.Instanced.Contains("_LightmapST")) s.Append("#ifdef COPIES\n#define _LightMap_ST _LightmapST\n#endif\n");
        // This must follow the macros above: its #ifndef leaves out the uniform _LightMap_ST if a
        // per-copy value has taken that name.
        s.Append(FragmentInputs);
        s.Append(pass.Fragment.Contains("vec4 fragment(", StringComparison.Ordinal) ? pass.Fragment : pass.Fragment + "\nvec4 fragment() { return color; }");
        s.Append("\nvoid main() {\n    result = fragment();\n");
        // Fog 1 blends towards the fog's colour, while fog 2 fades to black: at fogged 0.25, three
        // quarters of the colour remain. Alpha stays as it is, and other values add no fog.
        if (shader.Fog == 1) s.Append("    result.rgb = mix(result.rgb, fogColor.rgb, fogged);\n");
        if (shader.Fog == 2) s.Append("    result.rgb *= 1.0 - fogged;\n");
        return s.Append("}\n").ToString();
    }
}
