/*
 * Keeps copies of textures, render targets, meshes, interface lists and shaders on the graphics
 * card in step with their engine objects. Each engine object holds its copy in Card; TextureId,
 * TargetOf, MeshOf and ListOf make it at first use and register it through Keep. Later requests
 * upload again only when a dirty area, a resize or a new revision asks for it. ReleaseSome walks
 * the registered objects in turn and frees those whose owner is gone.
 */
namespace Engine;

/// <summary>Something on the graphics card that belongs to an engine object, and goes when that is destroyed or forgotten.</summary>
abstract class CardObject(object owner)
{
    /// <summary>
    /// The reference is weak because onCard holds this object: a strong one would keep every owner
    /// alive, and nothing would ever be collected.
    /// </summary>
    readonly WeakReference owner = new(owner);
    /// <summary>
    /// An owner that is no EngineObject counts as gone only once it has been collected.
    /// </summary>
    public bool OwnerGone => owner.Target is not { } o || o is EngineObject { Gone: true };
    public abstract void Free();
}

sealed unsafe class CardTexture(Texture owner, uint id) : CardObject(owner)
{
    public readonly uint Id = id;
    /// <summary>
    /// The value -1 equals no real setting, so the first call of Filtered sets all parameters.
    /// </summary>
    public TextureFilter Filter = (TextureFilter)(-1);
    public TextureWrap Wrap = (TextureWrap)(-1);
    public bool MipMaps;
    public override void Free() => Gl.Free(Gl.DeleteTextures, Id);
}

sealed unsafe class CardTarget(RenderTarget owner, uint frame, uint depth) : CardObject(owner)
{
    /// <summary>
    /// Depth stays 0 when the target has no depth or borrows that of another, so only the target
    /// that made a depth buffer deletes it.
    /// </summary>
    public readonly uint Frame = frame, Depth = depth;
    /// <summary>
    /// This texture is not registered with Keep; it is freed together with the target.
    /// </summary>
    public CardTexture Color = null!;
    public override void Free()
    {
        Gl.Free(Gl.DeleteFramebuffers, Frame);
        Gl.Free(Gl.DeleteRenderbuffers, Depth);
        Color.Free();
    }
}

sealed unsafe class CardMesh(object owner) : CardObject(owner)
{
    public uint Layout, Vertices, Indices, CopiesLayout;
    /// <summary>
    /// Revision starts at -1 so that the first request fills the buffers. The two spaces are the
    /// allocated sizes in bytes, which Fill compares and updates.
    /// </summary>
    public int Revision = -1, VertexSpace, IndexSpace;
    /// <summary>
    /// Tells which index type was uploaded last; a draw call has to name the same one.
    /// </summary>
    public bool Short;
    public override void Free()
    {
        Gl.Free(Gl.DeleteVertexArrays, Layout);
        Gl.Free(Gl.DeleteVertexArrays, CopiesLayout);
        Gl.Free(Gl.DeleteBuffers, Vertices);
        Gl.Free(Gl.DeleteBuffers, Indices);
    }
}

/// <summary>The variants of a shader that were drawn so far; null for one that does not compile.</summary>
sealed unsafe class CardShader(Shader owner) : CardObject(owner)
{
    public readonly Dictionary<(int Pass, uint Keywords, Variant), CardProgram?> Programs = [];

    public override void Free()
    {
        foreach (var program in Programs.Values)
            if (program is not null) Gl.DeleteProgram(program.Id);
        Programs.Clear();
    }
}

sealed unsafe partial class WindowBackend
{
    readonly List<CardObject> onCard = [];
    ushort[] shortIndices = new ushort[1024];
    /// <summary>
    /// Kept between calls, so that each round goes on where the last one stopped.
    /// </summary>
    int nextChecked;
    bool software;

    /// <summary>
    /// Call it once for each object: a second entry would free the same card names twice.
    /// </summary>
    T Keep<T>(T o) where T : CardObject
    {
        onCard.Add(o);
        return o;
    }

    // A few of them each frame: nobody has to say when a texture or mesh is no longer needed.
    void ReleaseSome()
    {
        // With 100 living objects, a full round takes seven calls.
        for (int i = 0; i < 16 && onCard.Count > 0; i++)
        {
            if (nextChecked >= onCard.Count) nextChecked = 0;
            var o = onCard[nextChecked];
            if (!o.OwnerGone)
            {
                nextChecked++;
                continue;
            }
            o.Free();
            // The last entry fills the gap, and nextChecked stays so that this entry is looked at
            // next. If the freed one was itself the last, the index now equals the count and wraps
            // to 0.
            onCard[nextChecked] = onCard[^1];
            onCard.RemoveAt(onCard.Count - 1);
        }
    }

    void ReleaseAll()
    {
        // Makes enough calls to look at each entry once: 40 entries give i = 40, 24, 8, which is
        // 48 checks. Objects whose owner still lives stay on the card.
        for (int i = onCard.Count; i >= 0; i -= 16) ReleaseSome();
    }

    uint TextureId(Texture? texture)
    {
        texture ??= runtime.Module<RenderModule>().White;
        // A target's picture exists on the card already, so there is nothing to upload.
        if (texture is RenderTarget target) return Filtered(target, TargetOf(target).Color);
        if (texture.Card is not CardTexture card)
        {
            texture.Card = card = Keep(new CardTexture(texture, Gl.Make(Gl.GenTextures)));
            // Only the path for resized textures allocates storage, so a new card texture has to
            // take it.
            texture.Resized = true;
        }
        if (texture.Resized || texture.Dirty.Width > 0) Upload(texture, card);
        return Filtered(texture, card);
    }

    uint Filtered(Texture texture, CardTexture card)
    {
        // OpenGL stores these parameters in the texture itself, so they need setting only when
        // they change.
        if (card.Filter == texture.Filter && card.Wrap == texture.Wrap) return card.Id;
        (card.Filter, card.Wrap) = (texture.Filter, texture.Wrap);
        Gl.BindTexture(Gl.Texture2D, card.Id);
        bool smooth = texture.Filter != TextureFilter.Point;
        Gl.TexParameteri(Gl.Texture2D, Gl.MagFilter, smooth ? Gl.Linear : Gl.Nearest);
        bool copies = texture.Filter == TextureFilter.Trilinear;
        if (copies && !card.MipMaps) Gl.GenerateMipmap(Gl.Texture2D);
        // Once made, the smaller copies stay marked even if the filter changes, so Upload keeps
        // renewing them and a return to Trilinear finds them current.
        card.MipMaps |= copies;
        // Mixing two copies costs the software renderer too much.
        Gl.TexParameteri(Gl.Texture2D, Gl.MinFilter, copies ? (software ? Gl.LinearMipNearest : Gl.LinearMipLinear) : smooth ? Gl.Linear : Gl.Nearest);
        int wrap = texture.Wrap switch { TextureWrap.Repeat => Gl.Repeat, TextureWrap.Mirror => Gl.MirroredRepeat, _ => Gl.ClampToEdge };
        Gl.TexParameteri(Gl.Texture2D, Gl.WrapS, wrap);
        Gl.TexParameteri(Gl.Texture2D, Gl.WrapT, wrap);
        return card.Id;
    }

    static void Upload(Texture texture, CardTexture card)
    {
        var (inner, format, type) = texture.Format switch
        {
            TextureFormat.GreyAlpha => (Gl.Rg8, Gl.Rg, Gl.UnsignedByte),
            TextureFormat.Float => (Gl.Rgba32F, Gl.Rgba, Gl.Float),
            _ => (Gl.Rgba8, Gl.Rgba, Gl.UnsignedByte),
        };
        Gl.BindTexture(Gl.Texture2D, card.Id);
        // Rows are packed without gaps. With OpenGL's default alignment of 4, a GreyAlpha row of 3
        // pixels, 6 bytes, would be read as 8.
        Gl.PixelStorei(Gl.UnpackAlignment, 1);
        fixed (byte* data = texture.Data)
        {
            if (texture.Resized)
            {
                Gl.TexImage2D(Gl.Texture2D, 0, inner, texture.Width, texture.Height, 0, format, type, data);
                if (texture.Format == TextureFormat.GreyAlpha)
                {
                    // The card holds two channels; shaders read the first as red, green and blue
                    // and the second as alpha.
                    int* grey = stackalloc int[] { Gl.Red, Gl.Red, Gl.Red, Gl.Green };
                    Gl.TexParameteriv(Gl.Texture2D, Gl.SwizzleRgba, grey);
                }
            }
            else
            {
                // The dirty area is cut to the texture: from -2 to 10 in x gives x = 0 and width
                // 10.
                int x = Math.Max(0, (int)texture.Dirty.X), y = Math.Max(0, (int)texture.Dirty.Y);
                int width = Math.Min(texture.Width, (int)texture.Dirty.XMax) - x, height = Math.Min(texture.Height, (int)texture.Dirty.YMax) - y;
                if (width > 0 && height > 0)
                {
                    // The data holds the whole picture, so OpenGL must step by full rows. At width
                    // 64 with 4 bytes per pixel, an area at (8, 2) starts at byte (2 × 64 + 8) × 4
                    // = 544. The row length goes back to 0 because other uploads count on packed
                    // rows.
                    Gl.PixelStorei(Gl.UnpackRowLength, texture.Width);
                    Gl.TexSubImage2D(Gl.Texture2D, 0, x, y, width, height, format, type, data + ((long)y * texture.Width + x) * texture.BytesPerPixel);
                    Gl.PixelStorei(Gl.UnpackRowLength, 0);
                }
            }
        }
        if (card.MipMaps) Gl.GenerateMipmap(Gl.Texture2D);
        texture.Resized = false;
        texture.Dirty = default;
    }

    /// <summary>
    /// The size is read only when the target is made. Making one leaves its framebuffer bound and
    /// the scissor test off.
    /// </summary>
    CardTarget TargetOf(RenderTarget target)
    {
        if (target.Card is CardTarget card) return card;
        var color = new CardTexture(target, Gl.Make(Gl.GenTextures));
        Gl.BindTexture(Gl.Texture2D, color.Id);
        // Null data reserves storage with undefined content, which is why the new target is
        // cleared below.
        Gl.TexImage2D(Gl.Texture2D, 0, Gl.Rgba8, target.Width, target.Height, 0, Gl.Rgba, Gl.UnsignedByte, null);
        Filtered(target, color);

        uint frame = Gl.Make(Gl.GenFramebuffers), depth = 0;
        if (target.HasDepth && target.DepthOf is null)
        {
            depth = Gl.Make(Gl.GenRenderbuffers);
            Gl.BindRenderbuffer(Gl.Renderbuffer, depth);
            Gl.RenderbufferStorage(Gl.Renderbuffer, Gl.Depth24, target.Width, target.Height);
        }
        // This may make the other target and bind its framebuffer, so it has to happen before this
        // one is bound.
        uint usedDepth = target.DepthOf is { } other ? TargetOf(other).Depth : depth;
        Gl.BindFramebuffer(Gl.Framebuffer, frame);
        Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.ColorAttachment0, Gl.Texture2D, color.Id, 0);
        if (usedDepth != 0) Gl.FramebufferRenderbuffer(Gl.Framebuffer, Gl.DepthAttachment, Gl.Renderbuffer, usedDepth);
        // A refusal is only logged; the target is registered all the same, so the message comes
        // once and not at each use.
        if (Gl.CheckFramebufferStatus(Gl.Framebuffer) != Gl.FramebufferComplete) EngineLog.Error($"The graphics card refuses a target of {target.Width} × {target.Height}.");
        card = Keep(new CardTarget(target, frame, depth) { Color = color });
        target.Card = card;
        Gl.ClearColor(0, 0, 0, 0);
        Gl.Disable(Gl.ScissorTest);
        Gl.Clear(Gl.ColorBit);
        return card;
    }

    CardMesh MeshOf(Mesh mesh)
    {
        if (mesh.Card is not CardMesh card)
        {
            mesh.Card = card = NewMesh(mesh);
            // NewMesh leaves the new layout bound, and the attributes are recorded into whichever
            // layout is bound.
            MeshLayout(card);
        }
        if (card.Revision == mesh.Revision) return card;
        // Used, when set, limits the upload to the filled front part of both arrays.
        var (vertices, indices) = mesh.Used ?? (mesh.Vertices.Length, mesh.Indices.Length);
        Fill<MeshVertex>(card, mesh.Revision, mesh.Vertices.AsSpan(0, vertices), mesh.Indices.AsSpan(0, indices));
        return card;
    }

    CardMesh ListOf(UiDrawList list)
    {
        if (list.Card is not CardMesh card)
        {
            list.Card = card = NewMesh(list);
            Gl.BindBuffer(Gl.ArrayBuffer, card.Vertices);
            Gl.BindBuffer(Gl.ElementBuffer, card.Indices);
            int size = sizeof(UiVertex);
            // The places, part counts and types equal those of MeshLayout, and only the byte
            // offsets differ. They must follow the field order of UiVertex: 12 bytes of floats, 4
            // of bytes, then floats from 16 on.
            Attribute(0, 3, Gl.Float, size, 0);
            Attribute(4, 4, Gl.UnsignedByte, size, 12);
            Attribute(2, 2, Gl.Float, size, 16);
            Attribute(3, 2, Gl.Float, size, 24);
            Attribute(1, 3, Gl.Float, size, 32);
        }
        if (card.Revision != list.Revision) Fill<UiVertex>(card, list.Revision, list.Vertices.AsSpan(0, list.VertexCount), list.Indices.AsSpan(0, list.IndexCount));
        return card;
    }

    CardMesh NewMesh(object owner)
    {
        var card = Keep(new CardMesh(owner) { Layout = Gl.Make(Gl.GenVertexArrays), Vertices = Gl.Make(Gl.GenBuffers), Indices = Gl.Make(Gl.GenBuffers) });
        Gl.BindVertexArray(card.Layout);
        return card;
    }

    void Fill<T>(CardMesh card, int revision, ReadOnlySpan<T> vertices, ReadOnlySpan<int> indices) where T : unmanaged
    {
        card.Revision = revision;
        // The index buffer binding belongs to the bound layout. Without this line, FillIndices
        // would put this mesh's indices into the layout of another.
        Gl.BindVertexArray(card.Layout);
        Gl.BindBuffer(Gl.ArrayBuffer, card.Vertices);
        fixed (T* v = vertices) Fill(Gl.ArrayBuffer, v, vertices.Length * sizeof(T), ref card.VertexSpace);
        FillIndices(card, indices, vertices.Length);
    }

    static void Fill(int buffer, void* data, int bytes, ref int space)
    {
        // Storage is kept while the data fits and fills at least a quarter of it. With 4000 bytes,
        // 3000 are written in place, while 5000 or 900 allocate anew at exactly that size.
        if (bytes > space || bytes < space / 4)
        {
            space = bytes;
            Gl.BufferData(buffer, bytes, data, Gl.DynamicDraw);
        }
        else if (bytes > 0) Gl.BufferSubData(buffer, 0, bytes, data);
    }

    // Short indices are quicker, and almost every mesh fits.
    void FillIndices(CardMesh card, ReadOnlySpan<int> indices, int vertices)
    {
        Gl.BindBuffer(Gl.ElementBuffer, card.Indices);
        // With 65536 vertices the highest index is 65535, the largest a ushort can hold.
        card.Short = vertices <= 65536;
        if (!card.Short)
        {
            fixed (int* i = indices) Fill(Gl.ElementBuffer, i, indices.Length * 4, ref card.IndexSpace);
            return;
        }
        // Grows to twice the need, so 1500 indices make room for 3000. The array is shared by all
        // meshes, and only the part just written is sent.
        if (shortIndices.Length < indices.Length) shortIndices = new ushort[indices.Length * 2];
        for (int i = 0; i < indices.Length; i++) shortIndices[i] = (ushort)indices[i];
        fixed (ushort* i = shortIndices) Fill(Gl.ElementBuffer, i, indices.Length * 2, ref card.IndexSpace);
    }

    static void MeshLayout(CardMesh card)
    {
        Gl.BindBuffer(Gl.ArrayBuffer, card.Vertices);
        Gl.BindBuffer(Gl.ElementBuffer, card.Indices);
        int size = sizeof(MeshVertex);
        // The offsets must match the fields of MeshVertex: 12 + 12 + 8 + 8 + 4 + 4 + 4 bytes.
        Attribute(0, 3, Gl.Float, size, 0);
        Attribute(1, 3, Gl.Float, size, 12);
        Attribute(2, 2, Gl.Float, size, 24);
        Attribute(3, 2, Gl.Float, size, 32);
        Attribute(4, 4, Gl.UnsignedByte, size, 40);
        // Bone numbers arrive as 0 to 1 and are multiplied back: plain attributes serve every shader.
        Attribute(5, 4, Gl.UnsignedByte, size, 44);
        Attribute(6, 4, Gl.UnsignedByte, size, 48);
    }

    static void Attribute(uint place, int parts, int type, int stride, int offset)
    {
        Gl.EnableVertexAttribArray(place);
        // Bytes are normalised, so 255 arrives in the shader as 1.0, while floats pass unchanged.
        // The call also records the array buffer bound at this moment.
        Gl.VertexAttribPointer(place, parts, type, (byte)(type == Gl.UnsignedByte ? 1 : 0), stride, (void*)offset);
    }
}
