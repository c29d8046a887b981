/*
 * Moves emitters and trails on in the effects stage of the frame and holds the materials they fall
 * back on. The components enter and remove themselves in the lists as they are enabled and
 * disabled. Emitters get the length of the frame, trails the present time, which they compare with
 * the times kept in their points.
 */
namespace Engine;

sealed class EffectsModule : RuntimeModule
{
    public readonly List<Particles> Emitters = [];
    public readonly List<Trail> Trails = [];

    protected internal override void OnStart() => Runtime.AddStage(FrameStage.Effects, Step);

    void Step()
    {
        var clock = Runtime.Clock;
        foreach (var emitter in Emitters) emitter.Step(emitter.IgnoreTimeScale ? clock.UnscaledDelta : clock.FrameDelta);
        foreach (var trail in Trails) trail.Step(clock.Now);
    }

    public Material Plain => field ??= new Material("Engine/Additive") { Name = "effect" };

    /// <summary>A soft round spot, for emitters without a material.</summary>
    public Material Dot
    {
        get
        {
            if (field is not null) return field;
            const int size = 32;
            var pixels = new Color32[size * size];
            for (var i = 0; i < pixels.Length; i++)
            {
                var from = new Vector2(i % size + 0.5f, i / size + 0.5f) / size * 2 - Vector2.One;
                var light = Math.Max(1 - from.Length(), 0);
                // An S-curve, so that the spot has no hard edge: 0.5 stays 0.5, 0.25 becomes about
                // 0.16.
                pixels[i] = Color.White * (light * light * (3 - 2 * light));
            }
            return field = new Material("Engine/Additive") { Name = "dot", MainTexture = new Texture(size, size, pixels) { Name = "dot" } };
        }
    }
}
