/*
 * Drives toggles, buttons, input fields, sliders, dropdowns and scroll views as a user or other
 * code would, and checks their values and events. Each test builds its control on the canvas of
 * the base class, then sets properties or feeds pointer, text and keys. Type, Key and the pointer
 * helpers run frames themselves, so the result can be checked right after them. Handlers write to
 * one log per test, so a single comparison covers the number, order and content of the events.
 */
namespace Engine.Tests;

public sealed class ControlTests : InterfaceTest
{
    readonly List<string> log = [];

    /// <summary>
    /// Setting a state twice logs it once. Turning b on first turns a off, hence a+ a- b+. The
    /// group doesn't let its last toggle be switched off by hand, so the fourth assignment logs
    /// nothing and b stays active, while SetAllOff empties the group all the same.
    /// </summary>
    [Fact]
    public void Toggles_tell_of_real_changes_only()
    {
        var group = Put<ToggleGroup>("group", null, 0, 0, 10, 10);
        var toggles = new[] { "a", "b" }.Select(name =>
        {
            var toggle = Put<Image>(name, group.Transform, 0, 0, 10, 10).Owner.AddComponent<Toggle>();
            toggle.Group = group;
            toggle.OnChanged.Add(on => log.Add($"{name}{(on ? '+' : '-')}"));
            return toggle;
        }).ToArray();

        toggles[0].On = true;
        toggles[0].On = true;
        toggles[1].On = true;
        toggles[1].On = false;
        Assert.Equal("a+ a- b+", string.Join(' ', log));
        Assert.Equal([toggles[1]], group.ActiveToggles());
        group.SetAllOff();
        Assert.False(group.AnyOn);
    }

    /// <summary>
    /// Written listeners are kept as target, method name and argument, added ones as delegates.
    /// Clear drops the added ones alone: two clicks reach Hear twice but the delegate once, and the
    /// counts end at 1 and 0. Click on a button that isn't interactable reaches neither.
    /// </summary>
    [Fact]
    public void Listeners_of_the_template_stay()
    {
        var button = Put<Image>("button", null, 0, 0, 10, 10).Owner.AddComponent<Button>();
        var hearer = button.Owner.AddComponent<Hearer>();
        button.OnClick.Written.Add(new() { Target = button.Owner, Method = "Hear", Argument = "x" });
        button.OnClick.Add(() => log.Add("added"));
        button.Click();
        button.OnClick.Clear();
        button.Click();
        Assert.Equal(["x", "x"], hearer.Heard);
        Assert.Equal(["added"], log);
        Assert.Equal((1, 0), (button.OnClick.WrittenCount, button.OnClick.AddedCount));

        button.Interactable = false;
        button.Click();
        Assert.Equal(2, hearer.Heard.Count);
    }

    /// <summary>
    /// Hear is called through the string "Hear" in the written listener, so renaming it breaks the
    /// test without any compile error.
    /// </summary>
    sealed class Hearer : Component
    {
        public readonly List<string> Heard = [];
        public void Hear(string text) => Heard.Add(text);
    }

    /// <summary>
    /// Logs each change as the bare value and the end of editing with "end " before it, so tests
    /// can tell the two apart in one list. The text starts empty and is as large as the field.
    /// </summary>
    InputField Field(out Text text)
    {
        var field = Put<Image>("field", null, 0, 0, 200, 30).Owner.AddComponent<InputField>();
        text = PutText("text", field.Transform, "", 200, 30);
        field.Text = text;
        field.OnChanged.Add(v => log.Add(v));
        field.OnEnd.Add(v => log.Add($"end {v}"));
        return field;
    }

    void Type(string characters)
    {
        Input.FeedText(characters);
        Steps(1);
    }

    /// <summary>
    /// Press and release get a frame each, so that the same key can be pressed again by the next
    /// call. Other keys fed before, such as Ctrl, stay held.
    /// </summary>
    void Key(KeyCode key)
    {
        Input.FeedKey(key, true);
        Steps(1);
        Input.FeedKey(key, false);
        Steps(1);
    }

    [Fact]
    public void A_field_takes_what_it_allows()
    {
        var field = Field(out var text);
        field.Limit = 5;
        // Returning '\0' drops the character. The emoji arrives as two surrogates and both are
        // refused, so "ab😀c" becomes "abc".
        field.Validate = (_, _, c) => char.IsSurrogate(c) ? '\0' : c;
        Type("x");
        Assert.Equal("", field.Value);

        Click(0, 0);
        Steps(1);
        Assert.True(field.Focused);
        Assert.Equal(field.Owner, PointerHub.Current.Selected);
        Type("ab😀c");
        Key(KeyCode.LeftArrow);
        // The caret stands between b and c, and three of the five places are taken. So 1 and 2 go
        // in and the rest is cut: "ab12c". Backspace then removes the 2 before the caret. Each
        // call of Type makes one change event, however many characters it brings.
        Type("12345");
        Key(KeyCode.Backspace);
        Assert.Equal("ab1c", field.Value);
        Assert.Equal("ab1c", text.Value);
        Key(KeyCode.Return);
        Assert.False(field.Focused);
        Assert.Equal("abc|ab12c|ab1c|end ab1c", string.Join('|', log));

        // The password kind masks what the text shows, one sign for each of the four characters,
        // while the value stays readable to code.
        field.Kind = InputFieldKind.Password;
        Assert.Equal("●●●●", text.Value);
        field.Kind = InputFieldKind.Digits;
        field.Value = "";
        field.Enter("1a2");
        Assert.Equal("12", field.Value);

        // The value is replaced by code while the field has no focus. The 3 must still land behind
        // the 12, so a caret position left over from the earlier, longer value may not count.
        field.Value = "";
        field.Value = "12";
        field.Focus();
        Steps(1);
        Type("3");
        Assert.Equal("123", field.Value);
    }

    /// <summary>
    /// Ctrl+A, C and X run on both kinds. An ordinary field copies and then cuts, leaving itself
    /// empty. A password field refuses both, so the clipboard keeps "before" and the value stays.
    /// The clipboard starts with a word of its own to make an untouched one recognisable.
    /// </summary>
    [Theory]
    [InlineData(InputFieldKind.Any, "secret", "")]
    [InlineData(InputFieldKind.Password, "before", "secret")]
    public void A_password_stays_in_its_field(InputFieldKind kind, string clipboard, string left)
    {
        var field = Field(out _);
        (field.Kind, field.Value, Device.Clipboard) = (kind, "secret", "before");
        Click(0, 0);
        Input.FeedKey(KeyCode.LeftControl, true);
        Key(KeyCode.A);
        Key(KeyCode.C);
        Assert.Equal(clipboard, Device.Clipboard);
        Key(KeyCode.X);
        Assert.Equal((clipboard, left), (Device.Clipboard, field.Value));
    }

    [Fact]
    public void What_is_typed_beside_a_shortcut_counts_too()
    {
        var field = Field(out _);
        Device.Clipboard = "!";
        Click(0, 0);
        // One long frame: "have", then Ctrl+V. The letters are none that go with Ctrl.
        Input.FeedText("have");
        // These taps fall into the same frame in which Ctrl goes down. If the A were taken for
        // Ctrl+A, the n typed next would replace "have" instead of following it.
        foreach (var letter in new[] { KeyCode.H, KeyCode.A, KeyCode.E }) Input.FeedTap(letter);
        Input.FeedKey(KeyCode.LeftControl, true);
        Steps(1);
        Assert.Equal("have", field.Value);
        // No frame is run here, so the n and the V arrive together. The letter goes in first and
        // the paste after it, which gives "haven!".
        Input.FeedText("n");
        Key(KeyCode.V);
        Input.FeedKey(KeyCode.LeftControl, false);
        Type("s");
        Assert.Equal("haven!s", field.Value);
    }

    /// <summary>
    /// The visible part moves only as far as the caret needs. With 26 letters and the caret at the
    /// end, the last 20 show, from g on. Home brings back a to t. After End and Backspace 25 are
    /// left, so the window starts at f.
    /// </summary>
    [Fact]
    public void A_long_line_shows_the_part_around_the_caret()
    {
        var field = Field(out var text);
        Click(0, 0);
        Steps(1);
        // 20 characters fit.
        Type("abcdefghijklmnopqrstuvwxyz");
        Assert.Equal("ghijklmnopqrstuvwxyz", text.Value);
        Key(KeyCode.Home);
        Assert.Equal("abcdefghijklmnopqrst", text.Value);
        Key(KeyCode.End);
        Key(KeyCode.Backspace);
        Assert.Equal("fghijklmnopqrstuvwxy", text.Value);
        Steps(20);
        // The field's left edge is at -100, so this hits the left part of the first visible
        // letter. That is f, with five letters hidden before it, hence caret 5. Return then ends
        // editing and the line shows its start again, with the value unchanged.
        Click(-97, 0);
        Assert.Equal(5, field.Caret);
        Key(KeyCode.Return);
        Assert.Equal("abcdefghijklmnopqrst", text.Value);
        Assert.Equal(25, field.Value.Length);
    }

    [Fact]
    public void A_slider_follows_the_pointer()
    {
        var slider = Put<Image>("slider", null, 0, 0, 100, 20).Owner.AddComponent<Slider>();
        slider.Fill = Node("fill", slider.Transform, 0, 0, 0, 0);
        (slider.Max, slider.WholeNumbers) = (10, true);
        slider.OnChanged.Add(v => log.Add($"{v}"));
        // The slider reaches from -50 to 50, so -18 is 32 % of the way, 3.2, rounded to 3. At -19
        // it's 3.1, which is 3 again and logs nothing. At 49 it's 9.9, rounded to 10.
        Click(-18, 0);
        Click(-19, 0);
        Click(49, 0);
        Assert.Equal("3 10", string.Join(' ', log));
        Assert.Equal(new(1, 1), slider.Fill!.AnchorMax);
        slider.Value = 20;
        Assert.Equal(10, slider.Value);
    }

    /// <summary>
    /// The click lies 20 % from the left and 70 % from the bottom. Seen from the other side that is
    /// 80 % and 30 %, hence 8 and 3. The fill is anchored to the side where the slider starts: 8
    /// from the right covers 0.2 to 1.
    /// </summary>
    [Theory]
    [InlineData(SliderDirection.LeftToRight, 2, 0, 0, 0.2f, 1)]
    [InlineData(SliderDirection.RightToLeft, 8, 0.2f, 0, 1, 1)]
    [InlineData(SliderDirection.BottomToTop, 7, 0, 0, 1, 0.7f)]
    [InlineData(SliderDirection.TopToBottom, 3, 0, 0.7f, 1, 1)]
    public void A_slider_grows_from_its_start(SliderDirection direction, float value, float left, float bottom, float right, float top)
    {
        var slider = Put<Image>("slider", null, 0, 0, 100, 100).Owner.AddComponent<Slider>();
        slider.Fill = Node("fill", slider.Transform, 0, 0, 0, 0);
        (slider.Max, slider.WholeNumbers, slider.Direction) = (10, true, direction);
        Click(-30, 20);
        Assert.Equal(value, slider.Value);
        Assert.Equal([left, bottom, right, top], new[] { slider.Fill!.AnchorMin.X, slider.Fill.AnchorMin.Y, slider.Fill.AnchorMax.X, slider.Fill.AnchorMax.Y }.Select(at => MathF.Round(at, 4)));
    }

    [Fact]
    public void A_dropdown_opens_its_list_above_everything()
    {
        var dropdown = Put<Image>("dropdown", null, 0, 0, 100, 20).Owner.AddComponent<Dropdown>();
        // The pivot set below puts the list's top edge at the dropdown's lower edge, y = -10. With
        // entries 20 high the second one lies between -30 and -50, which is where the click at -40
        // goes.
        var list = Put<Image>("list", dropdown.Transform, 0, -20, 100, 20);
        (list.Node.Pivot, list.Node.AnchoredPosition) = (new(0.5f, 1), new(0, -10));
        var entry = Put<Image>("entry", list.Transform, 0, 0, 100, 20);
        PutText("label", entry.Transform, "", 100, 20);
        entry.Owner.AddComponent<Toggle>();
        dropdown.Template = list.Node;
        dropdown.Caption = PutText("caption", dropdown.Transform, "", 100, 20);
        dropdown.AddOptions(["one", "two", "three"]);
        dropdown.OnChanged.Add(i => log.Add($"{i}"));
        // Created last and lying over the whole place of the list, so the click on "two" arrives
        // only if the opened list is raised above later siblings.
        Put<Image>("cover", null, 0, -40, 200, 60);

        Click(0, 0);
        Assert.True(dropdown.Open);
        Click(0, -40);
        Assert.False(dropdown.Open);
        Assert.Equal((1, "two"), (dropdown.Value, dropdown.Caption!.Value));
        Click(0, 0);
        Click(300, 200);
        Assert.False(dropdown.Open);
        // There are three options, so 9 is out of range. Together with the 2 that follows it may
        // log just one "2". SetQuietly changes value and caption without an event.
        dropdown.Value = 9;
        dropdown.Value = 2;
        dropdown.SetQuietly(0);
        Assert.Equal((0, "one"), (dropdown.Value, dropdown.Caption!.Value));
        Assert.Equal("1 2", string.Join(' ', log));
    }

    [Fact]
    public void Whoever_drags_past_the_edge_of_a_long_line_selects_on()
    {
        var field = Field(out _);
        field.Value = "abcdefghijklmnopqrstuvwxyz";
        Click(-97, 0);
        Settle();
        Point(-97, 0);
        Press(true);
        // The first move starts the drag, the second leaves the field on the right, past its edge
        // at 100. From there the pointer rests, and the frames that follow must carry the
        // selection on through the six letters that didn't fit.
        Point(-50, 0);
        Point(130, 0);
        Steps(45);
        Press(false);
        Input.FeedKey(KeyCode.LeftControl, true);
        Key(KeyCode.C);
        Assert.Equal("abcdefghijklmnopqrstuvwxyz", Device.Clipboard);
    }

    [Fact]
    public void Many_lines_follow_the_caret_and_roll()
    {
        var field = Put<Image>("field", null, 0, 0, 200, 62).Owner.AddComponent<InputField>();
        var text = PutText("text", field.Transform, "", 200, 62);
        text.Align = Align.TopLeft;
        (field.ManyLines, field.Text) = (true, text);
        field.Value = "1\n2\n3\n4\n5";
        // Each line holds one character, so without the line breaks the text reads as the list of
        // visible lines, and its length is the number that fits.
        string Lines() => text.Value.Replace("\n", "");
        Steps(2);
        Assert.StartsWith("12", Lines());
        var room = Lines().Length;
        Assert.InRange(room, 2, 4);
        field.Focus();
        Steps(2);
        Assert.Equal("12345"[^room..], Lines());
        // Four steps up lead from the fifth line to the first. The caret stays behind the digit,
        // so the x typed next gives "1x".
        for (var i = 0; i < 4; i++) Key(KeyCode.UpArrow);
        Assert.Equal("12345"[..room], Lines());
        Type("x");
        Assert.Equal("1x\n2\n3\n4\n5", field.Value);
        Point(0, 0);
        Input.FeedWheel(-2);
        Steps(3);
        Assert.Contains("4", Lines());
        Assert.DoesNotContain("1", Lines());
    }

    /// <summary>
    /// Opening scrolls the chosen row to the middle of the list, within one unit. Rows of 20 put
    /// the middle of row 12 at 250 from the top, so a view of 60 scrolls by 220 of the possible
    /// 340. The row is looked up by a name made of index and caption.
    /// </summary>
    [Fact]
    public void A_long_list_opens_at_what_is_chosen()
    {
        var dropdown = Put<Image>("dropdown", null, 0, 0, 100, 20).Owner.AddComponent<Dropdown>();
        var list = Put<Image>("list", dropdown.Transform, 0, -40, 100, 60);
        var rows = Node("rows", list.Transform, 0, 0, 100, 20);
        (rows.AnchorMin, rows.AnchorMax, rows.Pivot) = (new(0.5f, 1), new(0.5f, 1), new(0.5f, 1));
        Put<Image>("entry", rows, 0, 0, 100, 20).Owner.AddComponent<Toggle>();
        var view = list.Owner.AddComponent<ScrollView>();
        (view.Content, view.Vertical) = (rows, true);
        dropdown.Template = list.Node;
        dropdown.AddOptions(Enumerable.Range(0, 20).Select(i => $"{i}"));
        dropdown.Value = 12;
        dropdown.Show();
        Steps(2);
        var opened = dropdown.Transform.Find("Dropdown List")!;
        var chosen = (RectNode)opened.Find("rows/Item 12: 12")!;
        Assert.InRange(opened.PointToLocal(chosen.Position).Y, -1, 1);
    }

    /// <summary>
    /// Two quarters of a one-second fade reach 0.5. Deactivation ends the fade at its target, and a
    /// fade begun while inactive gets there at once. The fade is kept apart from Color, which stays
    /// white.
    /// </summary>
    [Fact]
    public void Fades_outlive_deactivation_and_jump_to_their_end()
    {
        var image = Put<Image>("image", null, 0, 0, 10, 10);
        image.FadeTo(0, 1);
        Run.Step(0.25f);
        Run.Step(0.25f);
        Assert.Equal(0.5f, image.FadeAlpha, 0.001f);
        image.Owner.Active = false;
        Assert.Equal(0, image.FadeAlpha);
        image.FadeTo(1, 1);
        Assert.Equal(1, image.FadeAlpha);
        Assert.Equal(Color.White, image.Color);
    }

    /// <summary>
    /// The content hangs from the top edge and is 200 higher than the view. Its Y of 0 is therefore
    /// position 1, the top, and 200 is position 0, the bottom. Each assignment logs one event, even
    /// with several frames after it.
    /// </summary>
    [Fact]
    public void Scroll_positions_go_from_bottom_to_top()
    {
        var view = Put<ScrollView>("view", null, 0, 0, 100, 100);
        var content = Node("content", view.Transform, 0, 0, 100, 300);
        (content.AnchorMin, content.AnchorMax, content.Pivot, content.AnchoredPosition) = (new(0.5f, 1), new(0.5f, 1), new(0.5f, 1), default);
        (view.Content, view.Vertical) = (content, true);
        view.OnChanged.Add(p => log.Add(FormattableString.Invariant($"{p.Y:0.##}")));
        Assert.Equal(1, view.VerticalPosition, 0.001f);
        view.VerticalPosition = 0;
        Assert.Equal(200, content.AnchoredPosition.Y, 0.001f);
        Steps(5);
        view.VerticalPosition = 0.5f;
        Steps(5);
        Assert.Equal("0 0.5", string.Join(' ', log));

        // Beyond the edge it glides back.
        content.AnchoredPosition = new(0, 250);
        Steps(90);
        Assert.Equal(200, content.AnchoredPosition.Y, 0.5f);

        // The wheel never gets there.
        view.Owner.AddComponent<Image>();
        // The image just added gives the view a surface for the pointer to hit. A wheel turn of
        // 100 would go far beyond either end, yet after a single frame the content stands exactly
        // at 0 or 200.
        Point(0, 0);
        foreach (var (steps, end) in new[] { (100, 0), (-100, 200) })
        {
            Input.FeedWheel(steps);
            Steps(1);
            Assert.Equal(end, content.AnchoredPosition.Y, 0.001f);
        }
    }
}
