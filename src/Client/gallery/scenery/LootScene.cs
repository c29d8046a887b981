/*
 * Loads the market page and adds enough to it to make a heavy scene: fighters, wolves and rows of
 * loot with name labels. The labels are copies of the title in the game's own canvas, so without
 * that canvas there is no loot. Each Above works out its label's place on the canvas every frame,
 * and Crowd uses those places every ninth frame to decide which names show.
 */
namespace Client;

/// <summary>A long fight, to measure by: thirty in it, and 250 things on the ground, each with its glow, its shade and its name, which follows the camera.</summary>
public sealed class LootScene : ModelScene
{
    const int Things = 250, InRow = 25, Beasts = 5;
    static readonly string[] words = ["Slime jelly", "Wolf's tooth", "Oak saddle", "Bread", "Ruby 1"];

    public override void Open()
    {
        new MarketScene().Open();
        // Picks the market's people by what loading leaves behind: a root with a clone's name and
        // an animator. The wolves come later and are started separately.
        foreach (var person in Scenes.Roots.Where(root => root.Name.Contains("(Clone)") && root.GetComponent<Animator>() != null).ToList()) Fight(person);
        for (int i = 0; i < Beasts; i++)
            if (Ground(85 - i * 1.5f, 170 - i % 2 * 2) is { } place && Add($"{Creatures}npc/wolf.prefab", place, i * 77) is { } wolf) Fight(wolf);
        if (SceneObject.Find("titleCanvas")?.Transform is not RectNode canvas) return;
        var name = canvas.Find("title_name/title_group/tex/title")!.Owner;
        var crowd = canvas.Owner.AddComponent<Crowd>();
        for (int i = 0; i < Things; i++)
        {
            // Ten rows of 25: item 27 is the third in the second row, at x 86.4 and z 171.7. Where
            // no terrain is found, the item is left out.
            if (Ground(88 - i % InRow * 0.8f, 173 - i / InRow * 1.3f) is not { } at) continue;
            if (Add($"{Creatures}MapDrop/2010138.prefab", at, i * 77) is not { } thing) continue;
            Add($"Assets/Resources/ProjectArt/skill/{(i % 8 == 0 ? "1000050" : "1000050_a")}.prefab", Vector3.UnitY, 0, thing.Transform);
            AddShadow(thing, 0.5f);
            var label = Objects.Clone(name, canvas);
            label.GetComponent<Text>()!.Value = words[i % words.Length];
            var above = label.AddComponent<Above>();
            above.Place = at + Vector3.UnitY * 0.5f;
            crowd.Names.Add(above);
        }
    }

    /// <summary>
    /// Looks straight down from 60 to -40 and counts terrain only, so things don't land on roofs or
    /// people.
    /// </summary>
    static Vector3? Ground(float x, float z) =>
        Physics.Ray(new(x, 60, z), -Vector3.UnitY, 100, Layers.Mask("Terrain"), out var hit) ? hit.Point : null;

    static void Fight(SceneObject fighter) => fighter.GetComponent<Animator>()!.Play("attack");

    /// <summary>Shows the names that can be read, as the plates above heads do.</summary>
    sealed class Crowd : Component
    {
        const int FramesBetweenLooks = 9;

        public readonly List<Above> Names = [];
        readonly ReadableNames readable = new();

        public override void OnAfterFrame()
        {
            if (GameTime.Frame % FramesBetweenLooks != 0) return;
            // Each look starts afresh, so places taken in the last one don't block names now.
            readable.Clear();
            foreach (var name in Names) name.Show(readable.Take(ReadableNames.Line(name.At, new(name.GetComponent<Text>()!.PreferredWidth, 20))));
        }
    }

    sealed class Above : Component
    {
        public Vector3 Place;
        public Vector2 At;
        bool shown = true;

        public void Show(bool on)
        {
            // Skips the call when nothing changes, which is the usual case with 250 names.
            if (on != shown) Util.SetRenderActive(Transform, shown = on);
        }

        public override void OnAfterFrame()
        {
            if (CameraManager.getInstance().getMainCamera() is not { } camera || Transform is not RectNode { Parent: RectNode canvas } node) return;
            var screen = camera.WorldToScreen(Place);
            // Names are never still: those of a walking player's surroundings move with each frame.
            float sway = MathF.Sin(GameTime.Now) * 3;
            // At is worked out first, even for a hidden name, because Crowd needs its current
            // place to let it show again. Only a shown label is really moved.
            if (RectNode.ScreenToLocal(canvas, new(screen.X + sway, screen.Y), canvas.Owner.FindAbove<Canvas>()?.Camera, out At) && shown) node.AnchoredPosition = At;
        }
    }
}
