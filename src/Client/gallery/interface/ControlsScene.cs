/*
 * Lays out one group of controls after another by hand, each made by its own Add method from
 * panels, texts and a control component. The control components are given references to their
 * parts, such as a mark, a handle or a caption, after those parts exist. Most handlers report to
 * the shared status line, so it must be made before the controls. The images at the right only
 * show fill and slice kinds and react to nothing.
 */
namespace Client;

/// <summary>Buttons, toggles, sliders, text fields, a dropdown and the kinds of images.</summary>
public sealed class ControlsScene : InterfaceScene
{
    Text status = null!;

    protected override void Fill(RectNode root)
    {
        AddPanel(root, "back", 0, 0, 1100, 610, Paper);
        status = AddText(root, "Click something 点击试试", 0, -275, 1040, 30);

        AddText(root, "Buttons", -420, 275, 200, 30);
        AddButton(root, "Normal", -450, 235, 130, 40).OnClick.Add(() => status.Value = "Normal clicked");
        AddButton(root, "禁用", -310, 235, 130, 40).Interactable = false;

        AddText(root, "Toggles", -420, 190, 200, 30);
        var group = Box(root, "group", 0, 0, 10, 10).Owner.AddComponent<ToggleGroup>();
        // Only the first of the three starts on, which suits a group where one choice holds at a
        // time. They stand at x -480, -370 and -260.
        for (int i = 0; i < 3; i++) AddToggle(root, $"选项 {i + 1}", -480 + i * 110, 150, i == 0).Group = group;
        AddToggle(root, "Alone", -480, 110, true);

        AddText(root, "Sliders", -420, 70, 200, 30);
        AddSlider(root, -380, 35).Value = 0.3f;
        // The assignments below run from left to right, so Max is already 5 when the value 3 is
        // set. The handler follows, so this start value isn't reported.
        var whole = AddSlider(root, -380, 0);
        (whole.Max, whole.WholeNumbers, whole.Value) = (5, true, 3);
        whole.OnChanged.Add(v => status.Value = $"Whole numbers: {v}");

        AddText(root, "Fields", -420, -40, 200, 30);
        AddField(root, "Type here 请输入", -380, -80).OnChanged.Add(v => status.Value = $"Typed: {v}");
        var secret = AddField(root, "Password", -380, -125);
        (secret.Kind, secret.Value) = (InputFieldKind.Password, "secret");

        AddText(root, "Dropdown", -420, -165, 200, 30);
        AddDropdown(root, -380, -205);

        AddImages(root);
    }

    Toggle AddToggle(RectNode root, string label, float x, float y, bool on)
    {
        var box = AddPanel(root, label, x, y, 26, 26, Color.White);
        var mark = AddPanel(box.Transform, "mark", 0, 0, 18, 18, Accent);
        // The label is 90 wide around x 62, so it starts at 17, just past the box's right edge at
        // 13.
        AddText(box.Transform, label, 62, 0, 90, 26, 18);
        var toggle = box.Owner.AddComponent<Toggle>();
        (toggle.Mark, toggle.On) = (mark, on);
        // Added after On is set, so that assignment doesn't overwrite the opening hint.
        toggle.OnChanged.Add(v => status.Value = $"{label}: {v}");
        return toggle;
    }

    Slider AddSlider(RectNode root, float x, float y)
    {
        var track = AddPanel(root, "slider", x, y, 260, 20, new(0.8f, 0.8f, 0.82f));
        // Has no size of its own; Stretch ties it to the track, with a margin in which the handle
        // can move.
        var area = Box(track.Transform, "area", 0, 0, 0, 0);
        area.Stretch(10, 4, 10, 4);
        var fill = AddPanel(area, "fill", 0, 0, 16, 0, Accent);
        var handle = AddPanel(area, "handle", 0, 0, 24, 16, Color.White);
        var slider = track.Owner.AddComponent<Slider>();
        (slider.Fill, slider.Handle, slider.Target) = (fill.Node, handle.Node, handle);
        return slider;
    }

    InputField AddField(RectNode root, string hint, float x, float y)
    {
        var back = AddPanel(root, "field", x, y, 260, 36, Color.White);
        var text = AddText(back.Transform, "", 0, 0, 236, 30);
        // Lies exactly over the text, so typed words appear where the hint stood. Both leave 12
        // free at either side of the 260 wide field.
        var placeholder = AddText(back.Transform, hint, 0, 0, 236, 30, 20, Align.Left, new(0.6f, 0.6f, 0.65f));
        var field = back.Owner.AddComponent<InputField>();
        (field.Text, field.Placeholder) = (text, placeholder);
        return field;
    }

    void AddDropdown(RectNode root, float x, float y)
    {
        var back = AddPanel(root, "dropdown", x, y, 260, 36, Color.White);
        var caption = AddText(back.Transform, "", -10, 0, 220, 30);
        AddText(back.Transform, "▼", 110, 0, 24, 30, 14, Align.Center);
        // With the pivot at its lower edge and y at 20, the list opens upwards, 2 above the top of
        // the 36 high field. The field is near the page's lower end, with little room below.
        var list = AddPanel(back.Transform, "template", 0, 20, 260, 36, Color.White);
        (list.Node.Pivot, list.Node.AnchoredPosition) = (new(0.5f, 0), new(0, 20));
        // The one sample entry inside the template, with a text and a Toggle of its own.
        var entry = AddPanel(list.Transform, "entry", 0, 0, 250, 34, new(0.92f, 0.94f, 1));
        AddText(entry.Transform, "", 10, 0, 220, 30);
        entry.Owner.AddComponent<Toggle>();
        var dropdown = back.Owner.AddComponent<Dropdown>();
        (dropdown.Template, dropdown.Caption) = (list.Node, caption);
        dropdown.AddOptions(["One 一", "Two 二", "Three 三"]);
        // Reports the value as the dropdown gives it, not the option's text.
        dropdown.OnChanged.Add(v => status.Value = $"Chosen: {v}");
    }

    /// <summary>Shows a mesh that was made elsewhere.</summary>
    public sealed class Finished : Graphic
    {
        /// <summary>
        /// Keeps the graphic from building a mesh of its own in place of the one given to SetMesh.
        /// </summary>
        protected override bool BuildsMesh => false;
    }

    void AddImages(RectNode root)
    {
        var diamond = Box(root, "finished", 475, 215, 70, 70).Owner.AddComponent<Finished>();
        Color32 blue = Accent;
        // Left, top, right, bottom. The two triangles, 0 1 2 and 0 2 3, share the line from left
        // to right.
        Vector3[] corners = [new(-35, 0, 0), new(0, 35, 0), new(35, 0, 0), new(0, -35, 0)];
        diamond.SetMesh(new([.. corners.Select(at => new MeshVertex(at, default, default) { Color = blue })], [0, 1, 2, 0, 2, 3]));
        // A duration of 0 applies the alpha at once.
        diamond.FadeTo(0.7f, 0);

        AddText(root, "Images: simple, sliced, hollow, tiled, own mesh", 218, 275, 580, 30);
        // Uses the same sprite as the sliced panel beside it but keeps the default kind, to show
        // the difference.
        var plain = Box(root, "simple", -37, 215, 70, 70).Owner.AddComponent<Image>();
        plain.Sprite = Panel;
        AddPanel(root, "sliced", 74, 215, 120, 70, Color.White);
        var hollow = AddPanel(root, "hollow", 210, 215, 120, 70, Color.White);
        hollow.FillCenter = false;
        var tiled = Box(root, "tiled", 346, 215, 120, 70).Owner.AddComponent<Image>();
        (tiled.Sprite, tiled.Kind) = (new(Squares(32, 2)), ImageKind.Tiled);

        AddText(root, "Filled by 35 % and 80 %, with and against the clock", 218, 130, 580, 30);
        var squares = new Sprite(Squares(64, 8));
        // Runs on across all methods and origins, so the grid has no gaps between them.
        int i = 0;
        foreach (var method in Enum.GetValues<FillMethod>())
            for (int origin = 0; origin < (method <= FillMethod.Vertical ? 2 : 4); origin++)
                for (int turn = 0; turn < 2; turn++, i++)
                {
                    // Eight to a row: i = 11 is column 3 of row 1, at x 182, y 1.
                    float x = -40 + i % 8 * 74, y = 75 - i / 8 * 74;
                    // A grey square under each image makes the unfilled part visible.
                    Box(root, "frame", x, y, 64, 64).Owner.AddComponent<Image>().Color = new(0.8f, 0.8f, 0.8f);
                    var image = Box(root, $"{method} {origin}", x, y, 64, 64).Owner.AddComponent<Image>();
                    (image.Sprite, image.Kind, image.FillMethod, image.FillOrigin) = (squares, ImageKind.Filled, method, origin);
                    (image.FillAmount, image.FillClockwise, image.Color) = (turn == 0 ? 0.35f : 0.8f, turn == 0, Accent);
                }
    }
}
