/*
 * Picks the shader and compiled variant for a draw and brings the card's values and states in line
 * with them. Copy shows the order of calls: ProgramOf, Use, SetState, SetValues. The fields used
 * and state remember what was set last so that repeats cost nothing, and whoever changes the
 * camera or the OpenGL state by another way has to null them. Use also restarts the count of
 * texture units that Bind advances, so it comes before any texture is bound.
 */
namespace Engine;

/// <summary>Shaders as the card runs them, with their values and states.</summary>
sealed unsafe partial class WindowBackend
{
    /// <summary>Null when the replacement of this camera leaves the material out.</summary>
    Shader? ShaderOf(DrawPass pass, Material? material)
    {
        // Without a replacement, a missing or disallowed shader becomes the broken one. With a
        // replacement and an empty tag, everything is drawn with the replacement. With a tag, both
        // shaders must carry it with equal values: for tag "Kind", "Solid" against "Solid" gives
        // the replacement, while "Solid" against "Glass", or no tag at all, gives null.
        var shaders = runtime.Module<RenderModule>().Shaders;
        var own = material == null ? null : shaders.Allowed(material!.Shader);
        if (pass.Replacement is not { } other) return own == null ? broken : own;
        if (pass.ReplacementTag.Length == 0) return other;
        if (own is null || !own.Tags.TryGetValue(pass.ReplacementTag, out var value)) return null;
        return other.Tags.TryGetValue(pass.ReplacementTag, out var wanted) && wanted == value ? other : null;
    }

    CardProgram ProgramOf(ref Shader shader, int pass, Material? material, Variant variant)
    {
        // Keyword bits count only for the shader the material was made for; under a replacement or
        // fallback they are dropped.
        uint keywords = material is not null && ReferenceEquals(material.Shader, shader) ? material.KeywordBits : 0;
        var key = (pass, keywords, variant);
        if (shader.Card is not CardShader card) shader.Card = card = Keep(new CardShader(shader));
        if (!card.Programs.TryGetValue(key, out var program))
        {
            program = CardProgram.Compile(shader, shader.Passes[pass], keywords, variant);
            if (program is null) shader.Supported = false;
            // A failed compile is stored as null too, so it is tried once for each key and not
            // again at every draw.
            card.Programs[key] = program;
        }
        if (program is not null) return program;
        // The shader is passed by reference so that the caller goes on with the states and
        // properties of the fallback. This relies on pass 0 of the broken shader compiling, since
        // only a found program ends the recursion.
        shader = broken;
        return ProgramOf(ref shader, 0, null, variant & ~Variant.LightMap);
    }

    void Use(CardProgram program, DrawPass pass, in Matrix4x4 toClip)
    {
        // This stands before the early return because textures are bound anew for each draw, even
        // when the program stays.
        unit = 0;
        if (ReferenceEquals(used, program)) return;
        used = program;
        Gl.UseProgram(program.Id);
        fixed (Matrix4x4* m = &toClip) Gl.UniformMatrix4fv(program.ViewProjection, 1, 0, (float*)m);
        Set(program.Eye, new(pass.Eye, 1));
        Set(program.Ambient, pass.Ambient.ToVector4());
        if (program.Time >= 0) Set(program.Time, new(GameTime.Now, 0, 0, 0));
        // The shader gets the start and the inverse length: fog from 10 to 60 gives (10, 0.02, 0,
        // 0). The lower limit avoids a division by zero when start and end coincide, and all zeros
        // mean no fog.
        Set(program.Fog, pass.Fog ? new(pass.FogStart, 1 / Math.Max(pass.FogEnd - pass.FogStart, 0.001f), 0, 0) : default);
        Set(program.FogColor, pass.FogColor.ToVector4());
    }

    /// <summary>
    /// Values are looked up in rising priority: the property's default, the material, then the
    /// values given for this draw. The program and shader must come from the same ProgramOf call,
    /// because their property and global arrays are matched by index.
    /// </summary>
    void SetValues(CardProgram program, Shader shader, Material? material, MaterialValues? values)
    {
        var properties = shader.Properties;
        bool own = material is not null && ReferenceEquals(material.Shader, shader);
        for (int i = 0; i < properties.Length; i++)
        {
            int place = program.Properties[i];
            if (place < 0) continue;
            var p = properties[i];
            // A replacement or fallback takes the values of the same name.
            int source = own ? i : material?.Shader is { } other ? other.IndexOf(p.Name) : -1;
            // The values hold two slots for each property, so property 3 is read from slot 6.
            // Without a source the default applies.
            Vector4 value = source >= 0 ? material!.Values[source * 2] : p.Default;
            var texture = source >= 0 ? material!.TextureAt(source) : null;
            var array = source >= 0 ? material!.ArrayAt(source) : null;
            if (values is not null)
                for (int v = 0; v < values.Count; v++)
                {
                    if (values.Entries[v].Id != p.Id) continue;
                    // For a texture only the picture is replaced; its scale still comes from the
                    // material or the default.
                    if (p.Kind == PropertyKind.Texture) texture = values.Entries[v].Texture;
                    else (value, array) = (values.Entries[v].Value, values.Entries[v].Array);
                    break;
                }
            if (p.Kind == PropertyKind.Texture)
            {
                // A null that remains here becomes the white texture in TextureId.
                Bind(place, texture.OrNull() ?? (p.DefaultTexture == "black" ? runtime.Module<RenderModule>().Black : null));
                Set(program.Scales[i], value);
            }
            else if (p.Kind == PropertyKind.Vectors)
            {
                if (array is not null) fixed (Vector4* a = array) Gl.Uniform4fv(place, Math.Min(array.Length, p.Length), (float*)a);
            }
            else Set(place, value);
        }
        var shared = runtime.Module<RenderModule>().Shaders;
        for (int i = 0; i < program.Globals.Length; i++)
        {
            if (program.Globals[i] < 0) continue;
            var g = shader.Globals[i];
            if (g.Kind == PropertyKind.Texture) Bind(program.Globals[i], shared.GetGlobalTexture(g.Id));
            else Set(program.Globals[i], shared.GetGlobal(g.Id));
        }
    }

    static void Set(int place, Vector4 value)
    {
        // OpenGL gives place -1 to a uniform that the compiled program does not use.
        if (place >= 0) Gl.Uniform4fv(place, 1, (float*)&value);
    }

    void Bind(int place, Texture? texture)
    {
        if (place < 0) return;
        Gl.ActiveTexture(Gl.Texture0 + unit);
        // TextureId may bind the texture to upload or filter it. With the new unit already active,
        // that cannot displace a texture bound for an earlier property.
        uint id = TextureId(texture);
        Gl.BindTexture(Gl.Texture2D, id);
        Gl.Uniform1i(place, unit++);
    }

    void SetState(ShaderPass pass)
    {
        if (ReferenceEquals(state, pass)) return;
        state = pass;
        if (pass.Blends)
        {
            Gl.Enable(Gl.Blend);
            // The alpha of the picture says how much is covered, so that it can be laid over others later.
            bool covers = pass.Destination == BlendFactor.OneMinusSrcAlpha;
            // When covering, alpha adds up as a + d × (1 - a): 0.5 over 0.5 gives 0.75. For other
            // blends the factors 0 and 1 leave the alpha of the target as it was.
            Gl.BlendFuncSeparate(Factor(pass.Source), Factor(pass.Destination), covers ? 1 : 0, covers ? Factor(pass.Destination) : 1);
        }
        else Gl.Disable(Gl.Blend);
        // Front faces are clockwise, which OpenGL takes for back faces.
        if (pass.Cull == CullMode.Off) Gl.Disable(Gl.CullFaceCap);
        else
        {
            Gl.Enable(Gl.CullFaceCap);
            Gl.CullFace(pass.Cull == CullMode.Back ? Gl.Front : Gl.Back);
        }
        // OpenGL writes no depth while the test is disabled, so a pass that always succeeds but
        // writes depth needs the test on.
        if (pass.Depth == DepthTest.Always && !pass.WritesDepth) Gl.Disable(Gl.DepthTestCap);
        else
        {
            Gl.Enable(Gl.DepthTestCap);
            Gl.DepthFunc(pass.Depth switch
            {
                DepthTest.Never => 0x200, DepthTest.Less => 0x201, DepthTest.Equal => 0x202, DepthTest.LessEqual => 0x203,
                DepthTest.Greater => 0x204, DepthTest.NotEqual => 0x205, DepthTest.GreaterEqual => 0x206, _ => 0x207,
            });
        }
        Gl.DepthMask((byte)(pass.WritesDepth ? 1 : 0));
        byte color = (byte)(pass.WritesColor ? 1 : 0);
        Gl.ColorMask(color, color, color, color);
        if (pass.Offset != 0)
        {
            Gl.Enable(Gl.PolygonOffsetFill);
            Gl.PolygonOffset(pass.Offset, pass.Offset);
        }
        else Gl.Disable(Gl.PolygonOffsetFill);
    }

    static int Factor(BlendFactor f) => f switch
    {
        BlendFactor.Zero => 0, BlendFactor.One => 1, BlendFactor.SrcColor => 0x300, BlendFactor.OneMinusSrcColor => 0x301,
        BlendFactor.SrcAlpha => 0x302, BlendFactor.OneMinusSrcAlpha => 0x303, BlendFactor.DstAlpha => 0x304, BlendFactor.OneMinusDstAlpha => 0x305,
        BlendFactor.DstColor => 0x306, _ => 0x307,
    };
}
