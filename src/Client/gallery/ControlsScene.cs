/*
 * Builds a gallery page that shows each kind of control and picture at fixed coordinates. The
 * button and the slider report through one shared text, which their callbacks capture; the toggles
 * are tied together by a common group.
 */
namespace Client;

/// <summary>Buttons, toggles, a slider, input fields, and pictures of every kind.</summary>
public sealed class ControlsScene : UiScene
{
    protected override void Build()
    {
        AddText(Canvas, "Controls", 30, 20, 400, 50, 36);
        var state = AddText(Canvas, "Nothing pressed yet", 320, 95, 500, 30);
        // The callback captures this local, so the count lives on after Build returns and starts
        // at 0 with each new Build.
        int presses = 0;
        AddButton(Canvas, "Press me", 30, 85, 130, 44, () => state.Value = $"Pressed {++presses} times");
        AddButton(Canvas, "Disabled", 170, 85, 130, 44, () => { }).Interactable = false;

        var group = Add<ToggleGroup>(Canvas, "Group", 0, 0, 0, 0);
        for (int i = 0; i < 3; i++)
        {
            var toggle = AddPanel(Canvas, 30, 150 + i * 44, 34, 34, Panel).Owner.AddComponent<Toggle>();
            toggle.Mark = AddPanel(toggle.Node, 7, 7, 20, 20, Accent);
            toggle.Group = group;
            // Choice 2 starts as the selected one.
            toggle.SetQuietly(i == 1);
            AddText(Canvas, $"Choice {i + 1}", 75, 150 + i * 44, 200, 34, 20, Align.Left);
        }

        var slider = AddPanel(Canvas, 320, 160, 300, 14, Panel).Owner.AddComponent<Slider>();
        slider.Fill = AddPanel(slider.Node, 0, 0, 0, 0, Accent).Node;
        slider.Handle = AddPanel(slider.Node, 0, 0, 26, 26, Color.White).Node;
        // Set once Fill and Handle exist and before the listener is added, so the shared text
        // still reads "Nothing pressed yet" at the start.
        slider.Value = 0.4f;
        slider.OnChanged.Add(v => state.Value = $"Slider at {v:0.00}");

        foreach (var (kind, hint, y) in new[] { (InputFieldKind.Any, "Type here", 200), (InputFieldKind.Password, "Password", 250) })
        {
            var field = AddPanel(Canvas, 320, y, 300, 40, Panel).Owner.AddComponent<InputField>();
            field.Placeholder = AddText(field.Node, hint, 10, 0, 280, 40, 20, Align.Left);
            field.Placeholder.Color = Color.Gray;
            field.Text = AddText(field.Node, "", 10, 0, 280, 40, 20, Align.Left);
            field.Kind = kind;
            if (kind == InputFieldKind.Password) field.Value = "secret";
        }

        AddText(Canvas, "simple, sliced, tiled, filled", 30, 320, 600, 30);
        // The border is 12 on all four sides.
        var picture = new Sprite(Squares(48, 4), new Vector4(12));
        float x = 30;
        foreach (var kind in Enum.GetValues<ImageKind>())
        {
            // Each picture is 150 wide and x advances by 170, which leaves a gap of 20.
            var image = Add<Image>(Canvas, kind.ToString(), x, 360, 150, 110);
            (image.Sprite, image.Kind, image.FillAmount, image.Color) = (picture, kind, 0.7f, Accent);
            x += 170;
        }
        foreach (var method in Enum.GetValues<FillMethod>())
        {
            // The enum's number picks the column: value 2 lands at x = 30 + 220 = 250.
            var image = Add<Image>(Canvas, method.ToString(), 30 + (int)method * 110, 500, 100, 100);
            (image.Sprite, image.Kind, image.FillMethod, image.FillAmount) = (picture, ImageKind.Filled, method, 0.65f);
        }
    }
}
