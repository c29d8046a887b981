/*
 * Draws a DrawPass with OpenGL. Run binds the target, clears it, uploads the bones of the whole
 * pass and then goes through the items in the pass's order, giving each to DrawMesh or DrawList.
 * Both find a shader and, for each of its passes, a program, then set state, values and matrices
 * before the draw call. StartDrawing has to come first, as it makes the buffers that skinned
 * meshes and copies stream through. The scissor and the current state are remembered between
 * calls, so changes to them must go through their setters or reset what is remembered.
 */
using System.Runtime.InteropServices;

namespace Engine;

sealed unsafe partial class WindowBackend
{
    /// <summary>
    /// 128 bones of three 16-byte vectors make 6144 bytes, the full size of the Bones block in
    /// GlslText. The bound range must cover the block even if a mesh has fewer bones.
    /// </summary>
    const int BoneSpan = GlslText.MaxBones * 3 * 16;

    CardProgram used = null!;
    Shader plain = null!, broken = null!;
    uint boneBuffer, copyBuffer, ownBuffer, emptyLayout;
    /// <summary>
    /// Bytes reserved in each buffer. They only grow, so a smaller upload reuses the size of the
    /// largest one so far.
    /// </summary>
    int boneSpace, copySpace, ownSpace;
    ShaderPass? state;
    Rect scissor;
    int unit;

    public string GraphicsName { get; private set; } = "";

    /// <summary>
    /// Needs a current OpenGL context, since it asks the driver for its name and makes objects.
    /// </summary>
    void StartDrawing()
    {
        GraphicsName = Marshal.PtrToStringUTF8((nint)Gl.GetString(Gl.RendererName)) ?? "";
        // These are the names of Mesa's renderers that draw on the processor.
        software = GraphicsName.Contains("llvmpipe") || GraphicsName.Contains("softpipe");
        boneBuffer = Gl.Make(Gl.GenBuffers);
        copyBuffer = Gl.Make(Gl.GenBuffers);
        ownBuffer = Gl.Make(Gl.GenBuffers);
        emptyLayout = Gl.Make(Gl.GenVertexArrays);
        plain = new("""
            shader Engine/Copy
            depthtest always
            depthwrite off
            cull off
            fog off
            texture _MainTex white
            [fragment]
            vec4 fragment() { return texture(_MainTex, uv); }
            """);
        broken = new("shader Engine/Broken\nfog off\n[fragment]\nvec4 fragment() { return vec4(1.0, 0.0, 1.0, 1.0); }");
        plainMaterial = new(plain);
    }

    Material plainMaterial = null!;

    public void Run(DrawPass pass)
    {
        var target = TargetOf(pass.Target);
        pass.Target.Drawn++;
        Gl.BindFramebuffer(Gl.Framebuffer, target.Frame);
        var whole = new Rect(0, 0, pass.Target.Width, pass.Target.Height);
        // The viewport itself stays uncut, so a picture that hangs over the edge isn't squeezed:
        // from -50 to 150 on a target 100 wide, only 0 to 100 is drawn, at the same scale. The
        // scissor also limits the clear, which ignores the viewport.
        var visible = pass.Viewport.Intersect(whole);
        Gl.Enable(Gl.ScissorTest);
        SetScissor(visible);
        Gl.Viewport((int)MathF.Round(pass.Viewport.X), (int)MathF.Round(pass.Viewport.Y), (int)MathF.Round(pass.Viewport.Width), (int)MathF.Round(pass.Viewport.Height));
        // Clearing obeys the write masks. If the last pass left depth or colour writing off, the
        // clear would do nothing there.
        Gl.DepthMask(1);
        Gl.ColorMask(1, 1, 1, 1);
        // The masks have just been changed directly, so the remembered shader pass no longer
        // describes the state.
        state = null;
        int bits = (pass.ClearsColor ? Gl.ColorBit : 0) | (pass.ClearsDepth ? Gl.DepthBit : 0);
        if (bits != 0)
        {
            Gl.ClearColor(pass.ClearColor.R, pass.ClearColor.G, pass.ClearColor.B, pass.ClearColor.A);
            Gl.Clear(bits);
        }
        // Leaves only after the clear, so an empty pass still clears its target.
        if (pass.Count == 0 || visible.Width <= 0 || visible.Height <= 0) return;

        UploadBones(pass);
        used = null!;
        // Depth from 0 to 1 becomes OpenGL's -1 to 1: z = 2z − w.
        var projection = pass.Projection;
        // Vectors are rows here, so the third column makes z and the fourth makes w. With w = 1, a
        // depth of 0 becomes -1, 0.5 becomes 0 and 1 stays 1.
        projection.M13 = 2 * projection.M13 - projection.M14;
        projection.M23 = 2 * projection.M23 - projection.M24;
        projection.M33 = 2 * projection.M33 - projection.M34;
        projection.M43 = 2 * projection.M43 - projection.M44;
        var toClip = pass.View * projection;
        for (int i = 0; i < pass.Count; i++)
        {
            ref var item = ref pass.Items[pass.Order[i].Item];
            if (item.Kind == DrawKind.Interface) DrawList(pass, ref item, toClip, visible);
            else DrawMesh(pass, ref item, toClip, visible);
        }
        // An index buffer bound later would otherwise be stored in the last mesh's layout.
        Gl.BindVertexArray(0);
    }

    /// <summary>
    /// Draws one part of a mesh once for each pass of its shader; a mesh without indices or parts,
    /// or an empty part, is skipped.
    /// </summary>
    void DrawMesh(DrawPass pass, ref DrawItem item, in Matrix4x4 toClip, Rect visible)
    {
        var mesh = item.Mesh!;
        if (mesh.Indices.Length == 0 || mesh.Parts.Length == 0) return;
        // A part number past the end means the last part: part 3 of a mesh with two parts draws
        // the second.
        var part = mesh.Parts[Math.Min(item.Part, mesh.Parts.Length - 1)];
        if (part.Count <= 0) return;
        var card = MeshOf(mesh);
        var variant = item.Kind switch
        {
            DrawKind.Skinned => Variant.Skinned, DrawKind.Copies => Variant.Copies, DrawKind.Sky => Variant.Sky,
            DrawKind.Projected => Variant.Projected, _ => Variant.Plain,
        };
        var lightMap = LightMapOf(item.Renderer, item.Values);
        if (lightMap is not null) variant |= Variant.LightMap;

        var shader = ShaderOf(pass, item.Material);
        if (shader is null) return;
        // The projector's picture is a box from -1 to 1 with depth 0 to 1. Its corners go back
        // into the world and then to the screen, and the rectangle around them narrows the
        // scissor. If the matrix can't be inverted, the whole visible area stays.
        if (item.Kind == DrawKind.Projected && Matrix4x4.Invert(item.Onto, out var fromPicture))
        {
            // What it lays over a large ground shows in a small part of it.
            visible = OnScreen(new(-1, -1, 2, 2), fromPicture * toClip, pass.Viewport, 1).Intersect(visible);
            if (visible.Width <= 0 || visible.Height <= 0) return;
        }
        SetScissor(ClipRange(item.Material, item.Values, pass.Viewport, visible));
        for (int p = 0; p < shader.Passes.Length; p++)
        {
            // ProgramOf takes the shader by reference and may put another in its place, perhaps
            // with fewer passes. That is why the pass number is limited again below and the loop
            // reads the length anew each time.
            var program = ProgramOf(ref shader, p, item.Material, variant);
            Use(program, pass, toClip);
            SetState(shader.Passes[Math.Min(p, shader.Passes.Length - 1)]);
            SetValues(program, shader, item.Material, item.Values);
            // A location below zero means that the program has no such uniform. The matrix goes
            // over untransposed: rows for row vectors lie in memory just as GLSL expects columns
            // for column vectors.
            if (program.World >= 0) fixed (Matrix4x4* m = &item.World) Gl.UniformMatrix4fv(program.World, 1, 0, (float*)m);
            if (program.Onto >= 0) fixed (Matrix4x4* m = &item.Onto) Gl.UniformMatrix4fv(program.Onto, 1, 0, (float*)m);
            if (program.Lights >= 0 && pass.LightSets > 0)
            {
                ref var lights = ref pass.Lights[Math.Min(item.Lights, pass.LightSets - 1)];
                fixed (void* v = &lights.Vectors) Gl.Uniform4fv(program.Lights, LightSet.Length, (float*)v);
                Set(program.LightCounts, new(lights.DirectionalCount, lights.PointCount, 0, 0));
            }
            if (lightMap is not null && program.LightMap >= 0)
            {
                Bind(program.LightMap, lightMap);
                // Without a renderer the map is used whole: scale 1 and offset 0.
                Set(program.LightMapPlace, item.Renderer?.LightMapScaleOffset ?? new(1, 1, 0, 0));
            }
            // FirstBone counts vectors, not bones: 384 starts at byte 6144. OpenGL also demands
            // that the offset be a multiple of the driver's uniform buffer alignment.
            if (item.Kind == DrawKind.Skinned) Gl.BindBufferRange(Gl.UniformBuffer, 0, boneBuffer, item.FirstBone * 16, BoneSpan);
            int type = card.Short ? Gl.UnsignedShort : Gl.UnsignedInt;
            // OpenGL wants the start in bytes: index 300 lies at byte 600 with short indices and
            // at 1200 with long ones.
            void* start = (void*)((nint)part.First * (card.Short ? 2 : 4));
            if (item.Kind == DrawKind.Copies)
            {
                BindCopies(pass, card, shader, ref item);
                Gl.DrawElementsInstanced(Gl.Triangles, part.Count, type, start, item.Count);
            }
            else
            {
                Gl.BindVertexArray(card.Layout);
                Gl.DrawElements(Gl.Triangles, part.Count, type, start);
            }
        }
    }

    /// <summary>
    /// Draws a run of batches from an interface list, in list order, so later batches lie over
    /// earlier ones where depth doesn't decide.
    /// </summary>
    void DrawList(DrawPass pass, ref DrawItem item, in Matrix4x4 toClip, Rect visible)
    {
        var list = item.List!;
        var card = ListOf(list);
        var canvasToClip = item.World * toClip;
        for (int b = item.First; b < item.First + item.Count && b < list.BatchCount; b++)
        {
            ref var batch = ref list.Batches[b];
            // The clip rectangle is given on the canvas. On a turned canvas the scissor can only
            // take the upright rectangle around it.
            var clip = batch.Clipped ? OnScreen(batch.Clip, canvasToClip, pass.Viewport).Intersect(visible) : visible;
            if (clip.Width <= 0 || clip.Height <= 0) continue;
            // A material on the item replaces those of its batches; the interface's default serves
            // where neither has one.
            var material = item.Material ?? (batch.Material == null ? runtime.Module<RenderModule>().InterfaceMaterial : batch.Material);
            var shader = ShaderOf(pass, material);
            if (shader is null) continue;
            SetScissor(ClipRange(material, null, pass.Viewport, clip));
            for (int p = 0; p < shader.Passes.Length; p++)
            {
                var program = ProgramOf(ref shader, p, material, Variant.Interface);
                Use(program, pass, toClip);
                SetState(shader.Passes[Math.Min(p, shader.Passes.Length - 1)]);
                SetValues(program, shader, material, null);
                // Has to follow SetValues, so that the batch's texture replaces the one from the
                // material.
                if (batch.Texture != null && shader.IndexOf("_MainTex") is >= 0 and var main) Bind(program.Properties[main], batch.Texture);
                // A batch with a mesh of its own is first placed on the canvas, then moved with
                // it; the others draw from the list's shared buffers with the item's matrix alone.
                var world = batch.Mesh == null ? item.World : batch.Place * item.World;
                if (program.World >= 0) Gl.UniformMatrix4fv(program.World, 1, 0, (float*)&world);
                if (batch.Mesh == null)
                {
                    Gl.BindVertexArray(card.Layout);
                    Gl.DrawElements(Gl.Triangles, batch.Count, card.Short ? Gl.UnsignedShort : Gl.UnsignedInt, (void*)((nint)batch.First * (card.Short ? 2 : 4)));
                }
                else
                {
                    var mesh = MeshOf(batch.Mesh!);
                    Gl.BindVertexArray(mesh.Layout);
                    Gl.DrawElements(Gl.Triangles, batch.Mesh!.Indices.Length, mesh.Short ? Gl.UnsignedShort : Gl.UnsignedInt, null);
                }
            }
        }
    }

    /// <summary>The part of the picture that a rectangle of the canvas covers, or a box on it.</summary>
    static Rect OnScreen(Rect r, in Matrix4x4 toClip, Rect viewport, float depth = 0)
    {
        // The limits start inside out, so the first corner sets both.
        Vector2 min = new(float.PositiveInfinity), max = new(float.NegativeInfinity);
        // The bits of c choose the corner: 5 is the right side, the first y and the far depth. A
        // flat rectangle needs only the first four.
        for (int c = 0; c < (depth > 0 ? 8 : 4); c++)
        {
            var p = Vector4.Transform(new Vector4((c & 1) == 0 ? r.X : r.XMax, (c & 2) == 0 ? r.Y : r.YMax, c < 4 ? 0 : depth, 1), toClip);
            // A corner at or behind the eye has no usable place on the screen, so nothing is
            // narrowed.
            if (p.W <= 0) return viewport;
            // From -1 to 1 into pixels: 0.5 in a viewport at 100 that is 200 wide gives 100 + 0.75
            // * 200 = 250.
            Vector2 at = new(viewport.X + (p.X / p.W / 2 + 0.5f) * viewport.Width, viewport.Y + (p.Y / p.W / 2 + 0.5f) * viewport.Height);
            min = Vector2.Min(min, at);
            max = Vector2.Max(max, at);
        }
        return Rect.MinMax(min.X, min.Y, max.X, max.Y);
    }

    /// <summary>
    /// The range holds the lower and upper corners as fractions of the viewport: (0.25, 0, 0.75, 1)
    /// on a width of 800 keeps 200 to 600. The item's values win over the material's, and the full
    /// range changes nothing.
    /// </summary>
    static Rect ClipRange(Material? material, MaterialValues? values, Rect viewport, Rect visible)
    {
        Vector4 range = new(0, 0, 1, 1);
        if (material?.Shader is { } shader && shader.IndexOf("_ClipRange0") is >= 0 and var i) range = material.Values[i * 2];
        if (values is not null)
            for (int v = 0; v < values.Count; v++)
                if (values.Entries[v].Id == ClipRangeId) range = values.Entries[v].Value;
        if (range == new Vector4(0, 0, 1, 1)) return visible;
        return Rect.MinMax(viewport.X + range.X * viewport.Width, viewport.Y + range.Y * viewport.Height,
            viewport.X + range.Z * viewport.Width, viewport.Y + range.W * viewport.Height).Intersect(visible);
    }

    static readonly int ClipRangeId = Shader.PropertyId("_ClipRange0"), LightMapId = Shader.PropertyId("_LightMap");

    /// <summary>
    /// Both edges are rounded, not the width, so neighbouring rectangles meet without a gap: 10.4
    /// to 20.6 becomes 10 to 21, which is 11 wide.
    /// </summary>
    void SetScissor(Rect r)
    {
        if (r == scissor) return;
        scissor = r;
        int x = (int)MathF.Round(r.X), y = (int)MathF.Round(r.Y);
        Gl.Scissor(x, y, Math.Max(0, (int)MathF.Round(r.XMax) - x), Math.Max(0, (int)MathF.Round(r.YMax) - y));
    }

    void UploadBones(DrawPass pass)
    {
        if (pass.BoneVectors == 0) return;
        // The last range reaches beyond its own bones.
        int bytes = pass.BoneVectors * 16 + BoneSpan;
        Gl.BindBuffer(Gl.UniformBuffer, boneBuffer);
        if (bytes > boneSpace) boneSpace = bytes * 2;
        // Passing no data gives the buffer new storage, so draws still waiting can keep reading
        // the old contents.
        Gl.BufferData(Gl.UniformBuffer, boneSpace, null, Gl.StreamDraw);
        fixed (Vector4* v = pass.Bones) Gl.BufferSubData(Gl.UniformBuffer, 0, pass.BoneVectors * 16, v);
    }

    /// <summary>
    /// Sets up the layout and the per-copy data for an instanced draw, and leaves that layout bound
    /// for the draw call that follows.
    /// </summary>
    void BindCopies(DrawPass pass, CardMesh card, Shader shader, ref DrawItem item)
    {
        // A negative First means all places in their order; otherwise Chosen lists the numbers of
        // the copies to draw.
        var chosen = item.First < 0 ? default : pass.Chosen.AsSpan(item.First, item.Count);
        // Copies need a layout of their own, since the per-copy attributes are stored in it and
        // ordinary draws of the mesh must not have them. It is made on first use and kept.
        if (card.CopiesLayout == 0)
        {
            card.CopiesLayout = Gl.Make(Gl.GenVertexArrays);
            Gl.BindVertexArray(card.CopiesLayout);
            MeshLayout(card);
        }
        Gl.BindVertexArray(card.CopiesLayout);
        Gl.BindBuffer(Gl.ArrayBuffer, copyBuffer);
        fixed (Matrix4x4* m = Pick(item.Places!, chosen, chosenPlaces)) Stream(m, item.Count * 64, ref copySpace);
        for (uint r = 0; r < 4; r++)
        {
            Attribute(7 + r, 4, Gl.Float, 64, (int)r * 16);
            // A divisor of 1 moves to the next matrix after each copy instead of after each
            // vertex.
            Gl.VertexAttribDivisor(7 + r, 1);
        }
        // Locations 11 to 15 are the last of the 16 that OpenGL guarantees.
        int own = Math.Min(shader.Instanced.Length, 5);
        if (own == 0) return;
        Gl.BindBuffer(Gl.ArrayBuffer, ownBuffer);
        int bytes = item.Count * 16;
        // The values lie in one block after another: with 100 copies and two values, the second
        // starts at byte 1600 of 3200.
        if (bytes * own > ownSpace) ownSpace = bytes * own;
        Gl.BufferData(Gl.ArrayBuffer, ownSpace, null, Gl.StreamDraw);
        for (int k = 0; k < own; k++)
        {
            var vectors = ArrayOf(item.Values, shader.Instanced[k]);
            // The last chosen number is taken as the highest, so Chosen must be in rising order:
            // 2, 5, 9 needs ten vectors. If the array is missing or too short, all copies share
            // the material's value, given as a constant with the attribute's array switched off.
            if (vectors is null || vectors.Length < (chosen.IsEmpty ? item.Count : chosen[^1] + 1))
            {
                var value = item.Material?.GetVector(shader.Instanced[k]) ?? Vector4.One;
                Gl.DisableVertexAttribArray((uint)(11 + k));
                Gl.VertexAttrib4f((uint)(11 + k), value.X, value.Y, value.Z, value.W);
                continue;
            }
            fixed (Vector4* v = Pick(vectors, chosen, chosenVectors)) Gl.BufferSubData(Gl.ArrayBuffer, k * bytes, bytes, v);
            Attribute((uint)(11 + k), 4, Gl.Float, 16, k * bytes);
            Gl.VertexAttribDivisor((uint)(11 + k), 1);
        }
    }

    /// <summary>
    /// Scratch space for Pick, overwritten by its next call, so the contents must be uploaded at
    /// once. An item can't choose more than MaxCopies.
    /// </summary>
    readonly Matrix4x4[] chosenPlaces = new Matrix4x4[Draw.MaxCopies];
    readonly Vector4[] chosenVectors = new Vector4[Draw.MaxCopies];

    static T[] Pick<T>(T[] all, ReadOnlySpan<int> chosen, T[] into)
    {
        if (chosen.IsEmpty) return all;
        for (int i = 0; i < chosen.Length; i++) into[i] = all[chosen[i]];
        return into;
    }

    /// <summary>
    /// Expects the destination to be bound as the array buffer already.
    /// </summary>
    static void Stream(void* data, int bytes, ref int space)
    {
        if (bytes > space) space = bytes;
        Gl.BufferData(Gl.ArrayBuffer, space, null, Gl.StreamDraw);
        Gl.BufferSubData(Gl.ArrayBuffer, 0, bytes, data);
    }

    static Vector4[]? ArrayOf(MaterialValues? values, string name)
    {
        if (values is null) return null;
        int id = Shader.PropertyId(name);
        for (int i = 0; i < values.Count; i++) if (values.Entries[i].Id == id) return values.Entries[i].Array;
        return null;
    }

    /// <summary>
    /// An entry among the item's own values decides alone: even if its texture is gone, the
    /// renderer's map isn't tried. A negative index, or one past the list, means no light map.
    /// </summary>
    Texture? LightMapOf(Renderer? renderer, MaterialValues? own)
    {
        if (own is not null)
            for (int i = 0; i < own.Count; i++) if (own.Entries[i].Id == LightMapId) return own.Entries[i].Texture.OrNull();
        if (renderer is null || renderer.LightMapIndex < 0) return null;
        var maps = runtime.Module<RenderModule>().Atmosphere.LightMaps;
        return renderer.LightMapIndex < maps.Count ? maps[renderer.LightMapIndex].OrNull() : null;
    }
}
