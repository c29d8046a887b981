namespace Client;

/// <summary>Above texts with small pictures: knows the pictures, draws those of one asset as one mesh, and makes them move.</summary>
public sealed class InlineManager : Component
{
    sealed class Sheet(SpriteGraphic graphic)
    {
        public readonly SpriteGraphic Graphic = graphic;
        public readonly Dictionary<string, SpriteInforGroup> Groups = [];
        public readonly Dictionary<InlineText, MeshInfo> Texts = [];
    }

    /// <summary>The pictures of one asset in one text, in the space of the graphic that draws them.</summary>
    sealed class MeshInfo(int count)
    {
        public readonly string[] Tags = new string[count];
        public readonly Vector3[] Vertices = new Vector3[count * 4];
        public readonly Vector2[] Uv = new Vector2[count * 4];
    }

    /// <summary>Two places count as one below this distance.</summary>
    const float Close = 0.01f;

    readonly Dictionary<int, Sheet> sheets = [];
    float _animationTime;
    int _AnimationIndex;

    /// <summary>No picture moves.</summary>
    public bool _IsStatic = true;
    /// <summary>Frames a second.</summary>
    public float _AnimationSpeed = 5;

    public override void OnEnabled() => Initialize();

    /// <summary>Makes the assets of all sprite graphics below known. The first one with a number counts.</summary>
    public void Initialize()
    {
        foreach (var graphic in Owner.FindAllBelow<SpriteGraphic>())
        {
            if (graphic.m_spriteAsset is not { } asset || sheets.ContainsKey(asset.ID)) continue;
            var sheet = new Sheet(graphic);
            foreach (var group in asset.listSpriteGroup)
                if (group.listSpriteInfor.Count > 0) sheet.Groups.TryAdd(group.tag, group);
            graphic.Fill = mesh => Fill(sheet, mesh);
            sheets.Add(asset.ID, sheet);
        }
    }

    internal SpriteInforGroup? FindGroup(int id, string tag)
    {
        if (id < 1) return null;
        // A text in the same template may be read before this component is enabled.
        if (sheets.Count == 0) Initialize();
        return sheets.GetValueOrDefault(id)?.Groups.GetValueOrDefault(tag);
    }

    /// <summary>A text was laid out: its pictures from one asset, with corners in the text's own space.</summary>
    public void updateMeshInfoOfAsset(int id, InlineText text, List<SpriteTagInfo> sprites, Vector3 canvasScale)
    {
        if (sprites.Count == 0 || !sheets.TryGetValue(id, out var sheet) || !sheet.Graphic.Alive()) return;
        var offset = (text.Transform.Position - sheet.Graphic.Transform.Position) / canvasScale;
        // Pictures that stay where they are go on with their present frame.
        if (sheet.Texts.TryGetValue(text, out var known) && IsSame(known, sprites, offset)) return;
        var info = new MeshInfo(sprites.Count);
        for (var i = 0; i < sprites.Count; i++)
        {
            info.Tags[i] = sprites[i]._Tag;
            for (var k = 0; k < 4; k++) info.Vertices[i * 4 + k] = sprites[i]._Pos[k] + offset;
            sprites[i]._UV.CopyTo(info.Uv, i * 4);
        }
        sheet.Texts[text] = info;
        Draw(sheet);
    }

    static bool IsSame(MeshInfo known, List<SpriteTagInfo> sprites, Vector3 offset)
    {
        if (known.Tags.Length != sprites.Count) return false;
        for (var i = 0; i < sprites.Count; i++)
        {
            if (known.Tags[i] != sprites[i]._Tag) return false;
            for (var k = 0; k < 4; k++)
                if (Vector3.DistanceSquared(known.Vertices[i * 4 + k], sprites[i]._Pos[k] + offset) > Close * Close) return false;
        }
        return true;
    }

    public void updateSpriteGraphicOfAsset(int id)
    {
        if (sheets.TryGetValue(id, out var sheet)) Draw(sheet);
    }

    // Once a frame, however many texts have changed.
    static void Draw(Sheet sheet)
    {
        if (sheet.Graphic.Alive()) sheet.Graphic.SetVerticesDirty();
    }

    static void Fill(Sheet sheet, MeshBuilder mesh)
    {
        foreach (var info in sheet.Texts.Values)
            for (var i = 0; i < info.Vertices.Length; i += 4)
            {
                var first = mesh.VertexCount;
                for (var k = i; k < i + 4; k++) mesh.AddVertex(info.Vertices[k], sheet.Graphic.Color, info.Uv[k]);
                mesh.AddTriangle(first, first + 1, first + 2);
                mesh.AddTriangle(first, first + 2, first + 3);
            }
    }

    /// <summary>If the text shows pictures from that asset, those of all texts vanish until the texts are laid out again.</summary>
    public void RemoveTextMeshInfo(int _id, InlineText _key)
    {
        if (!sheets.TryGetValue(_id, out var sheet) || !sheet.Texts.ContainsKey(_key)) return;
        sheet.Texts.Clear();
        Draw(sheet);
    }

    /// <summary>The text is gone, and its pictures with it.</summary>
    internal void Forget(InlineText text)
    {
        foreach (var sheet in sheets.Values)
            if (sheet.Texts.Remove(text)) Draw(sheet);
    }

    public override void OnFrame()
    {
        if (_IsStatic) return;
        _animationTime += GameTime.Delta * _AnimationSpeed;
        if (_animationTime < 1) return;
        _animationTime = 0;
        _AnimationIndex++;
        foreach (var sheet in sheets.Values) Animate(sheet);
    }

    void Animate(Sheet sheet)
    {
        if (!sheet.Graphic.Alive() || sheet.Graphic.m_spriteAsset!._IsStatic && !sheet.Graphic.dirty) return;
        sheet.Graphic.dirty = false;
        if (sheet.Texts.Count == 0) return;
        foreach (var info in sheet.Texts.Values)
            for (var i = 0; i < info.Tags.Length; i++)
                if (sheet.Groups[info.Tags[i]].listSpriteInfor is { Count: > 1 } frames) frames[_AnimationIndex % frames.Count].uv.CopyTo(info.Uv, i * 4);
        Draw(sheet);
    }
}
