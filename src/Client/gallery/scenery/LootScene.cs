namespace Client;

/// <summary>What a long fight leaves behind, to measure by: 250 things on the ground of the busy town, each with its name, which follows the camera.</summary>
public sealed class LootScene : ModelScene
{
    const int Things = 250, InRow = 25;
    static readonly string[] words = ["Slime jelly", "Wolf's tooth", "Oak saddle", "Bread", "Ruby 1"];

    public override void Open()
    {
        new MarketScene().Open();
        if (SceneObject.Find("titleCanvas")?.Transform is not RectNode canvas) return;
        var name = canvas.Find("title_name/title_group/tex/title")!.Owner;
        for (int i = 0; i < Things; i++)
        {
            var at = new Vector3(88 - i % InRow * 0.6f, 0, 173 - i / InRow * 1.2f);
            if (!Physics.Ray(at with { Y = 60 }, -Vector3.UnitY, 100, Layers.Mask("Terrain"), out var hit)) continue;
            Add("Assets/Resources/ProjectArt/Creatures/MapDrop/2010138.prefab", hit.Point, i * 77);
            var label = Objects.Clone(name, canvas);
            label.GetComponent<Text>()!.Value = words[i % words.Length];
            label.AddComponent<Above>().Place = hit.Point + Vector3.UnitY * 0.5f;
        }
    }

    sealed class Above : Component
    {
        public Vector3 Place;

        public override void OnAfterFrame()
        {
            if (CameraManager.getInstance().getMainCamera() is not { } camera || Transform is not RectNode { Parent: RectNode canvas } node) return;
            var screen = camera.WorldToScreen(Place);
            // Names are never still: those of a walking player's surroundings move with each frame.
            float sway = MathF.Sin(GameTime.Now) * 3;
            if (RectNode.ScreenToLocal(canvas, new(screen.X + sway, screen.Y), canvas.Owner.FindAbove<Canvas>()?.Camera, out var point)) node.AnchoredPosition = point;
        }
    }
}
