/*
 * Packs a map's grass textures into one atlas, groups the tufts into batches and draws these each
 * frame with the material of the current level. OnCreated must run first, as it makes the atlas
 * and the materials. SetMapGrassData fills the atlas but, like Clear, leaves the batches to the
 * next OnFrame, which rebuilds them through Submit; that asks PlaceOf for each tuft's rectangle in
 * the atlas. Level and role position can change without a rebuild.
 */
namespace Client;

/// <summary>
/// Draws a map's grass as copies of one mesh. The material of the chosen level says how it looks and moves, and with "_Reach" how far away it is
/// still seen.
/// </summary>
public sealed class GrassInstance : Component
{
    const float SmallestStep = 0.001f;

    public static readonly Vector2 BlockSize = new(30, 30);
    static readonly Vector4 WholeAtlas = new(0, 0, 1, 1);

    readonly List<Material> materials = [];
    readonly List<SubmitInstance> batches = [];
    readonly Dictionary<string, Vector4> places = [];
    Texture? atlas;
    Material? material;
    bool stale;

    /// <summary>Every camera draws it, not the given one alone.</summary>
    public bool IsDebug = true;
    public Camera? RenderCamera;
    /// <summary>One for each level.</summary>
    public List<Material?> _GrassMaterialList = [];
    public Mesh? _CurMesh;

    [NotStored] public int GrassLevel { get; private set; }
    [NotStored] public Vector3 RolePosition { get; private set; }
    [NotStored] public GrassData? GrassDataInfo { get; private set; }

    /// <summary>How many copies each drawing holds.</summary>
    public IEnumerable<int> BatchSizes => batches.Select(batch => batch.Matrixs.Length);

    public override void OnCreated()
    {
        atlas = new(1, 1) { Name = "grass", Filter = TextureFilter.Trilinear };
        // The materials are copied, so that the atlas is set on these and not on the authored
        // ones, and OnDestroyed can destroy them.
        foreach (var authored in _GrassMaterialList)
            if (authored.Alive()) materials.Add(new(authored));
        SetGrassLevel(0);
    }

    /// <summary>A level without a material shows no grass.</summary>
    public void SetGrassLevel(int level)
    {
        GrassLevel = level;
        material = level >= 0 && level < materials.Count ? materials[level] : null;
    }

    public void SetMapGrassData(GrassData data)
    {
        GrassDataInfo = data;
        stale = true;
        Texture[] textures = [.. data.GrassTextures.OfType<Texture>().Where(t => t.Alive())];
        var rectangles = TexturePacker.Pack(atlas!, textures);
        places.Clear();
        // Holds corners, not a size: minimum X and Y, then maximum X and Y. Of two textures with
        // the same name the later one wins.
        for (int i = 0; i < textures.Length; i++) places[textures[i].Name] = new(rectangles[i].X, rectangles[i].Y, rectangles[i].XMax, rectangles[i].YMax);
        foreach (var own in materials) own.SetTexture("_MainTex", atlas);
    }

    public void SetRolePosition(float x, float y, float z)
    {
        Vector3 position = new(x, y, z), step = Vector3.Abs(position - RolePosition);
        // Steps of up to 0.001 on every axis are ignored. They are measured from the last accepted
        // position, so a slow drift still adds up and gets through.
        if (MathF.Max(step.X, MathF.Max(step.Y, step.Z)) <= SmallestStep) return;
        RolePosition = position;
        Shader.SetGlobal("_RolePosition", new Vector4(position, 0));
    }

    /// <summary>
    /// Rounds up, so with blocks of 30 an x of 0 gives 0, both 0.1 and 30 give 1, and 31 gives 2.
    /// </summary>
    public static (int X, int Y) PosToBlock(float x, float z) => ((int)MathF.Ceiling(x / BlockSize.X), (int)MathF.Ceiling(z / BlockSize.Y));
    /// <summary>
    /// With 10 blocks in a row, block (2, 3) has the index 2 + 3 * 10 = 32. Without data the answer
    /// is 0, which is also the index of block (0, 0).
    /// </summary>
    public int BlockToIndex(int x, int y) => GrassDataInfo == null ? 0 : x + y * GrassDataInfo!.BlockXMax;

    public int PosToBlockIndex(float x, float z)
    {
        var (blockX, blockY) = PosToBlock(x, z);
        return BlockToIndex(blockX, blockY);
    }

    public void Clear() => (GrassDataInfo, stale) = (null, true);

    public override void OnFrame()
    {
        // Comes before the checks, so that the batches of a cleared map are let go even while
        // nothing can be drawn.
        if (stale) Submit();
        if (!material.Alive() || !_CurMesh.Alive() || !RenderCamera.Alive()) return;
        float reach = material.GetFloat("_Reach");
        foreach (var batch in batches)
            Draw.Instanced(_CurMesh, 0, material, batch.Matrixs, batch.Matrixs.Length, batch.PropertyBlock, 0, IsDebug ? null : RenderCamera, batch.Space, reach);
    }

    void Submit()
    {
        stale = false;
        batches.Clear();
        if (GrassDataInfo == null) return;
        // Chunks run across the borders of blocks, and the last one may be smaller. None is empty,
        // which SubmitInstance relies on when it reads its first matrix.
        foreach (var items in GrassDataInfo!.BlockList.SelectMany(block => block.GrassItems).Chunk(Draw.MaxCopies)) batches.Add(new(items, PlaceOf));
    }

    // An unknown name shows the whole atlas: plainly wrong, and nothing breaks.
    Vector4 PlaceOf(string texture) => places.GetValueOrDefault(texture, WholeAtlas);

    public override void OnDestroyed()
    {
        Objects.Destroy(atlas);
        foreach (var own in materials) Objects.Destroy(own);
    }

    /// <summary>What one drawing takes.</summary>
    sealed class SubmitInstance
    {
        public readonly Matrix4x4[] Matrixs;
        public readonly MaterialValues PropertyBlock = new();
        public readonly Bounds Space;

        public SubmitInstance(GrassItem[] items, Func<string, Vector4> placeOf)
        {
            Matrixs = Array.ConvertAll(items, item => item.TransformMatrix);
            // Each of these arrays keeps the order of Matrixs, so entry i in them belongs to copy
            // i.
            PropertyBlock.SetVectors("_Color", Array.ConvertAll(items, item => item.ColorInfo.ToVector4()));
            PropertyBlock.SetVectors("_UV0Offset", Array.ConvertAll(items, item => placeOf(item.TextureName)));
            PropertyBlock.SetVectors("_LightmapST", Array.ConvertAll(items, item => item.LightmapOffset));
            Vector3 min = Matrixs[0].Translation, max = min;
            foreach (var place in Matrixs) (min, max) = (Vector3.Min(min, place.Translation), Vector3.Max(max, place.Translation));
            // The tufts at the edge reach a little beyond it.
            Space = Bounds.FromMinMax(min - Vector3.One, max + Vector3.One);
        }
    }
}
