/*
 * Shows a lit box with immediate-mode controls and lines drawn over it. Open sets up sun, box and
 * camera and adds two components, Panel for the controls and Grid for the lines. Nothing drawn in
 * OnOverlay lasts, so Panel passes its fields into the controls and stores what they return.
 */
namespace Client;

/// <summary>Drawing without objects: every control, groups, a scroll area, and lines in space.</summary>
public sealed class OverlayScene : GalleryScene
{
    public override void Open()
    {
        AddSun(new(0.4f, -1, 0.6f), Color.White);
        AddMesh("Box", Mesh.Box(new(2)), Colored("Engine/Lit", new(0.3f, 0.5f, 0.8f)), new(0, 1, 0));
        AddCamera("MainCamera", new(3, 5, -9), new(-1, 0, 0)).Owner.Tag = "MainCamera";
        new SceneObject("Panel").AddComponent<Panel>();
        new SceneObject("Grid").AddComponent<Grid>();
    }

    sealed class Panel : Component
    {
        string name = "text";
        bool chosen = true;
        int presses;
        Vector2 scrolled;

        public override void OnOverlay()
        {
            // Starting at 16 and 32 narrower than the screen, the area leaves 16 free on both
            // sides, and likewise 12 above and below.
            Overlay.BeginArea(new(16, 12, Screen.Width - 32, Screen.Height - 24));
            Overlay.Label("<size=28>Overlay 覆盖层</size>");
            Overlay.BeginRow();
            if (Overlay.Button("<color=#80E090><size=24>Press</size></color>", 140, 50)) presses++;
            Overlay.Label($"{presses} times", 100);
            // Takes up what is left of the row and so pushes the next button to the right end.
            Overlay.FlexibleSpace();
            Overlay.Button("At the right", 120, 50);
            Overlay.EndRow();
            chosen = Overlay.Toggle(chosen, "Chosen 选择", 130, 40);
            name = Overlay.TextField(name, 300);
            scrolled = Overlay.BeginScroll(scrolled, 300, 200);
            // The count must not exceed the length of Lines, which is 30.
            for (int i = 0; i < 30; i++) Overlay.Label(Lines[i]);
            Overlay.EndScroll();
            Overlay.EndArea();
            // 216 is the width of 200 and the margin of 16.
            Overlay.BeginArea(new(Screen.Width - 216, 200, 200, 200));
            Overlay.Button("In an area", 200);
            Overlay.Button("Below it", 200);
            Overlay.EndArea();
        }

        static readonly string[] Lines = [.. Enumerable.Range(1, 30).Select(i => $"Line {i} 第{i}行")];
    }

    sealed class Grid : Component
    {
        public override void OnOverlay()
        {
            for (int i = -5; i <= 5; i++)
            {
                Overlay.Line(new(i, 0, -5), new(i, 0, 5), Color.Yellow);
                Overlay.Line(new(-5, 0, i), new(5, 0, i), Color.Yellow);
            }
        }
    }
}
