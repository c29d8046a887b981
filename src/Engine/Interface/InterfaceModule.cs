namespace Engine;

/// <summary>Knows what of the interface changed since the last frame, and brings it up to date once a frame.</summary>
sealed class InterfaceModule : RuntimeModule
{
    // Layout can change meshes and a mesh can change layouts; what has not settled after so many rounds waits for the next frame.
    const int MostRounds = 8;

    readonly List<Canvas> canvases = [];
    readonly Stack<MeshBuilder> builders = [];
    List<Graphic> dirty = [], building = [];

    public readonly List<Graphic> Fades = [];
    public readonly List<IHitFilter> Filters = [];
    public readonly LayoutQueue Layouts = new();

    /// <summary>Grows whenever something may have changed what lies under the pointer.</summary>
    public int Changes { get; private set; }

    public static InterfaceModule Current => Runtime.Current.Module<InterfaceModule>();

    public List<Canvas> Canvases => canvases;
    public IReadOnlyList<Graphic> Dirty => dirty;

    protected internal override void OnStart()
    {
        Runtime.AddStage(FrameStage.Tweens, StepFades);
        Runtime.AddStage(FrameStage.Layout, Update);
        GlyphAtlas.Current.Repacked += RebuildTexts;
    }

    // Texts that don't run build their mesh when they come back.
    void RebuildTexts()
    {
        foreach (var canvas in canvases)
        {
            canvas.Sort();
            foreach (var graphic in canvas.Graphics)
                if (graphic is Text text) text.GlyphsRepacked();
        }
    }

    public void Add(Canvas canvas) => canvases.Add(canvas);
    public void Remove(Canvas canvas) => canvases.Remove(canvas);
    public void Add(Graphic graphic) => dirty.Add(graphic);
    public void Changed() => Changes++;

    public MeshBuilder TakeBuilder() => builders.Count > 0 ? builders.Pop() : new();

    public void ReturnBuilder(MeshBuilder builder)
    {
        builder.Clear();
        builders.Push(builder);
    }

    /// <summary>Tells the canvases that draw a branch to order their graphics anew.</summary>
    public static void HierarchyChanged(Transform? node)
    {
        for (var t = node; t is not null; t = t.Parent)
        {
            if (t is not RectNode { OwnCanvas: { } canvas }) continue;
            canvas.Reorder();
            if (canvas.OwnOrder) return;
        }
    }

    void StepFades()
    {
        for (var i = Fades.Count - 1; i >= 0; i--)
        {
            var graphic = Fades[i];
            if (graphic.Alive() && graphic.Fading) graphic.StepFade();
            if (!graphic.Alive() || !graphic.Fading) Fades.RemoveAt(i);
        }
    }

    /// <summary>Sizes, layouts and meshes.</summary>
    void Update()
    {
        for (var i = 0; i < canvases.Count; i++) canvases[i].Fit();
        for (var round = 0; round < MostRounds && (Layouts.Any || dirty.Count > 0); round++)
        {
            Layouts.Run();
            Build();
        }
        for (var i = 0; i < canvases.Count; i++) canvases[i].Fill();
        if (Runtime.Options.Window != null) GlyphAtlas.Current.Paint();
    }

    void Build()
    {
        (dirty, building) = (building, dirty);
        foreach (var graphic in building)
        {
            graphic.Queued = false;
            if (!graphic.Alive() || !graphic.Running) continue;
            try { graphic.Rebuild(); }
            catch (Exception e) { EngineLog.Exception(e, $"Mesh of {graphic.GetType().Name} on {graphic.Name}"); }
        }
        building.Clear();
    }
}
