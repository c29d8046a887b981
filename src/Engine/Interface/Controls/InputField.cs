/*
 * Edits a string with caret, selection, clipboard and pointer, and draws the part of it that fits.
 * OnFrame drives the editing: it compares the hub's selected object with its own, calls Begin or
 * End on a change, then runs SelectOn, Type and ShowCaret. Typed and pasted text passes through
 * Enter, which filters it, and Replace, which stores it; values set in code go through Set. Both
 * end in Show, which picks the visible range with FitLine or FitLines. Caret and anchor index the
 * whole value, while the text's generator knows just the visible part, so shownFrom is added or
 * subtracted between the two.
 */
namespace Engine;

public enum InputFieldKind { Any, Digits, Decimal, Letters, Password }

/// <summary>A line of text that the player edits. It has the focus while its object is the hub's selected one.</summary>
public class InputField : Control, IPointerClick, IBeginDrag, IDrag, IEndDrag
{
    const char Dot = '●';

    string value = "";
    /// <summary>
    /// Indices into value from 0 to its length. The selection lies between them and is empty when
    /// they are equal; caret is the end that moves, anchor the one that stays.
    /// </summary>
    int caret, anchor;
    // The part of a long text that shows.
    int shownFrom, shownTo, topLine, shownCaret;
    /// <summary>
    /// Seconds since the caret last moved, and the unscaled time from which SelectOn may take its
    /// next step.
    /// </summary>
    float blink, nextStep;
    /// <summary>
    /// The event of the running drag, kept so that SelectOn can go on in frames without a call of
    /// OnDrag.
    /// </summary>
    PointerEvent? drag;
    Image? caretImage;
    readonly List<Image?> selectionImages = [];
    /// <summary>
    /// The value at the start of the editing, which Escape brings back.
    /// </summary>
    string before = "";
    bool focused;

    /// <summary>Shows the value.</summary>
    public Text? Text { get => field.OrNull(); set { field = value; Show(); } }
    /// <summary>Shows while the field is empty.</summary>
    public Graphic? Placeholder { get => field.OrNull(); set { field = value; Show(); } }
    /// <summary>Most UTF-16 units; 0 sets no limit.</summary>
    public int Limit { get; set; }
    public InputFieldKind Kind { get; set { field = value; Show(); } }
    public bool ManyLines { get; set; }
    /// <summary>
    /// OnFrame then leaves out Type altogether, so arrow keys, copying, Return and Escape are off
    /// too. Selecting with the pointer still works, and code can still set Value or call Enter.
    /// </summary>
    public bool ReadOnly { get; set; }
    public Color CaretColor { get; set; } = new(0.2f, 0.2f, 0.2f);
    public Color SelectionColor { get; set; } = new(0.1f, 0.45f, 1, 0.35f);

    /// <summary>Gets the text, the place and each UTF-16 unit that is entered; answers the unit to take, or 0 to drop it.</summary>
    public Func<string, int, char, char>? Validate { get; set; }

    public Listeners<string> OnChanged { get; set; } = new();
    /// <summary>Told when the editing ends, by Return or by losing the focus.</summary>
    public Listeners<string> OnEnd { get; set; } = new();

    public override void OnDestroyed()
    {
        OnChanged.Clear();
        OnEnd.Clear();
    }

    /// <summary>Setting it in code keeps to the limit but not to the kind, and tells the listeners of a change.</summary>
    public string Value { get => value; set => Set(value ?? "", true); }

    public void SetQuietly(string text) => Set(text ?? "", false);

    public bool Focused => focused;

    /// <summary>
    /// Setting it drops the selection, and the blinking restarts so that the caret is seen at once.
    /// </summary>
    [NotStored]
    public int Caret
    {
        get => caret;
        set
        {
            caret = anchor = Math.Clamp(value, 0, this.value.Length);
            blink = 0;
        }
    }

    int SelectionStart => Math.Min(caret, anchor);
    int SelectionEnd => Math.Max(caret, anchor);

    void Set(string text, bool tell)
    {
        if (Limit > 0 && text.Length > Limit) text = text[..Limit];
        if (text == value) return;
        value = text;
        // Caret and anchor are cut to the new length before Show, which measures up to the caret
        // and would read past the end of a shorter text.
        caret = Math.Min(caret, text.Length);
        anchor = Math.Min(anchor, text.Length);
        Show();
        if (tell && Created) OnChanged.Call(text);
    }

    /// <summary>Gives the field the focus, with the caret at the end.</summary>
    public void Focus()
    {
        // The early return keeps the caret where it is when the field is already selected.
        // Selecting only asks for the focus: OnFrame notices it and calls Begin.
        if (!Running || !CanAct || ReferenceEquals(PointerHub.Current.Selected, Owner)) return;
        Caret = value.Length;
        PointerHub.Current.Select(Owner);
    }

    public void Unfocus()
    {
        if (ReferenceEquals(PointerHub.Current.Selected, Owner)) PointerHub.Current.Select(null);
    }

    /// <summary>
    /// One dot for each UTF-16 unit, so an index means the same place in the dots as in the value.
    /// </summary>
    string Shown => Kind == InputFieldKind.Password ? new string(Dot, value.Length) : value;

    void Show()
    {
        if (Text is { } text)
        {
            // Markup in the value has to show as plain characters, because caret and selection are
            // placed by character index.
            text.RichText = false;
            var whole = Shown;
            if (ManyLines) FitLines(text, whole);
            else FitLine(text, whole);
            text.Value = whole[shownFrom..shownTo];
        }
        if (Placeholder is { } placeholder) placeholder.Enabled = value.Length == 0;
    }

    // A line that is too long shows the part around the caret.
    void FitLine(Text text, string whole)
    {
        (shownFrom, shownTo) = (Math.Min(shownFrom, whole.Length), whole.Length);
        // Without a known width nothing can be fitted, and the text is shown to its end.
        if (!Created || text.Node.Size.X is not (> 0 and var width)) return;
        float Wide(int i) => text.Font.Advance(whole[i], text.FontSize, text.FontStyle);
        // Without the focus the line shows its start.
        var goal = focused ? caret : 0;
        shownFrom = Math.Min(shownFrom, goal);
        float before = 0;
        // With a width of 100, characters of 10 and the caret at 15, the part from 0 measures 150.
        // Five characters are dropped on the left, and 5 to 15 stay visible.
        for (var i = shownFrom; i < goal; i++) before += Wide(i);
        while (before > width) before -= Wide(shownFrom++);
        // What is left free on the right takes in the characters on the left again.
        float all = before;
        for (shownTo = goal; shownTo < whole.Length && all + Wide(shownTo) <= width; shownTo++) all += Wide(shownTo);
        // Text left over on the right means the width is used up. Otherwise the start moves back,
        // as after deleting at the end of a long line.
        if (shownTo < whole.Length) return;
        while (shownFrom > 0 && all + Wide(shownFrom - 1) <= width) all += Wide(--shownFrom);
    }

    /// <summary>
    /// Lays out the whole value, not the visible part, in a generator of its own. Vertical overflow
    /// is let through so that lines below the rectangle are counted too.
    /// </summary>
    TextGenerator Layout(Text text, string whole)
    {
        var settings = text.GetSettings(text.Node.Size);
        settings.VerticalOverflow = VerticalOverflow.Overflow;
        text.LayoutGenerator.Populate(whole, settings);
        return text.LayoutGenerator;
    }

    // Many lines show as many as there is room for, and follow the caret when it moves.
    void FitLines(Text text, string whole)
    {
        (shownFrom, shownTo) = (0, whole.Length);
        if (!Created || text.Node.Size is not { X: > 0, Y: > 0 } size) return;
        var lines = Layout(text, whole).Lines;
        var room = size.Y * text.PixelsPerUnit + 0.5f;
        bool Fit(int first, int last) => lines[first].Top - lines[last].Top + lines[last].Height <= room;
        topLine = Math.Clamp(topLine, 0, Math.Max(0, lines.Count - 1));
        // The view follows the caret only after it moved or shownCaret was set to -1. Otherwise
        // each Show would undo what Roll scrolled.
        if (focused && caret != shownCaret)
        {
            var line = LineOf(lines, caret);
            topLine = Math.Min(topLine, line);
            while (topLine < line && !Fit(topLine, line)) topLine++;
            shownCaret = caret;
        }
        while (topLine > 0 && Fit(topLine - 1, lines.Count - 1)) topLine--;
        var end = topLine + 1;
        while (end < lines.Count && Fit(topLine, end)) end++;
        if (topLine > 0) shownFrom = lines[topLine].FirstCharacter;
        if (end >= lines.Count) return;
        shownTo = lines[end].FirstCharacter;
        // The break before the first hidden line is left out, or the visible text would end in an
        // empty line.
        if (whole[shownTo - 1] == '\n') shownTo--;
    }

    static int LineOf(IReadOnlyList<TextLine> lines, int index)
    {
        var line = lines.Count - 1;
        while (line > 0 && lines[line].FirstCharacter > index) line--;
        return Math.Max(line, 0);
    }

    static int Nearest(TextGenerator shown, int line, float x)
    {
        var characters = shown.Characters;
        // A line that is followed by another ends before its last character, since the index after
        // that one already belongs to the next line.
        var end = line + 1 < shown.Lines.Count ? shown.Lines[line + 1].FirstCharacter - 1 : characters.Count;
        // The middle of a character decides: with its pen at 10 and an advance of 8, an x of 13
        // gives the place before it, 15 one further on.
        for (var i = shown.Lines[line].FirstCharacter; i < end; i++)
            if (x < characters[i].Pen.X + characters[i].Advance * 0.5f) return i;
        return end;
    }

    // The place above or below the caret.
    int Beyond(int way)
    {
        if (Text is not { } text) return caret;
        // The caret may stand outside the visible part, so the whole text is laid out. The caret's
        // x is carried to the new line; above the first line the answer is 0, below the last it is
        // the length.
        var layout = Layout(text, Shown);
        var line = LineOf(layout.Lines, caret) + way;
        return line < 0 ? 0 : line >= layout.Lines.Count ? value.Length : Nearest(layout, line, Pen(layout, caret).X);
    }

    internal override void Run(bool running)
    {
        base.Run(running);
        if (running) Show();
        else if (focused) End();
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (e.Button == 0) Focus();
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (e.Button != 0 || !CanAct) return;
        // Has to come first: Focus puts the caret at the end, and the place of the press or the
        // double click's selection of the whole text then replaces it.
        Focus();
        if (e.ClickCount == 2) (anchor, caret) = (0, value.Length);
        else caret = anchor = At(e);
        blink = 0;
    }

    /// <summary>
    /// A drag counts only after Begin has run, so one that starts without the focus selects
    /// nothing.
    /// </summary>
    public void OnBeginDrag(PointerEvent e) => drag = focused && e.Button == 0 ? e : null;

    public void OnDrag(PointerEvent e)
    {
        // Beyond an edge with hidden text the caret is left to SelectOn, which moves it at a fixed
        // pace.
        if (drag is not null && !IsBeyond(e, out _)) caret = At(e);
    }

    public void OnEndDrag(PointerEvent e) => drag = null;

    /// <summary>Whether the pointer is at a side where more of the text lies.</summary>
    bool IsBeyond(PointerEvent e, out int way)
    {
        way = 0;
        if (Text is not { } text || !RectNode.ScreenToLocal(text.Node, e.Position, e.PressCamera, out var point)) return false;
        var rect = text.Node.Rect;
        way = ManyLines ? point.Y > rect.YMax ? -1 : point.Y < rect.YMin ? 1 : 0 : point.X < rect.XMin ? -1 : point.X > rect.XMax ? 1 : 0;
        // Where no text is hidden on that side there is nothing to scroll to, and OnDrag goes on
        // placing the caret by the pointer.
        if (way < 0 ? shownFrom == 0 : shownTo == value.Length) way = 0;
        return way != 0;
    }

    // Whoever drags past the edge selects on, also with a hand at rest.
    void SelectOn()
    {
        const float pace = 0.04f;
        if (drag is null || GameTime.UnscaledNow < nextStep || !IsBeyond(drag, out var way)) return;
        nextStep = GameTime.UnscaledNow + (ManyLines ? pace * 2 : pace);
        // Jumps to the visible edge first, then takes one step, as Unit below reads the moved
        // caret. With 5 to 15 visible and the caret at 12, a pull to the right gives 15, then 16.
        // The anchor stays, so the selection grows.
        if (!ManyLines) caret = Math.Clamp(way < 0 ? Math.Min(caret, shownFrom) : Math.Max(caret, shownTo), 0, value.Length);
        caret = ManyLines ? Beyond(way) : Math.Clamp(caret + way * Unit(way), 0, value.Length);
    }

    int At(PointerEvent e)
    {
        if (Text is not { } text || !RectNode.ScreenToLocal(text.Node, e.Position, e.PressCamera, out var point)) return value.Length;
        // The generator must match the text now shown before its lines and characters are read.
        text.Rebuild();
        var unit = text.PixelsPerUnit;
        var lines = text.Generator.Lines;
        if (lines.Count == 0) return shownFrom;
        var line = 0;
        while (line + 1 < lines.Count && point.Y * unit <= lines[line + 1].Top) line++;
        // The generator counts from the start of the visible part, so shownFrom turns the result
        // into an index of the value.
        return Math.Min(shownFrom + Nearest(text.Generator, line, point.X * unit), value.Length);
    }

    public override void OnFrame()
    {
        // Losing CanAct ends the editing just as losing the selection does.
        var has = ReferenceEquals(PointerHub.Current.Selected, Owner) && CanAct;
        if (has && !focused) Begin();
        else if (!has && focused) End();
        if (ManyLines && Input.Wheel != 0) Roll();
        if (!focused) return;
        SelectOn();
        if (!ReadOnly) Type();
        // Asked again because Return or Escape in Type may have ended the editing, and ShowCaret
        // would switch the caret back on.
        if (focused) ShowCaret();
    }

    void Roll()
    {
        const int step = 2;
        var over = PointerHub.Current.Cast(Input.PointerPosition);
        // The wheel counts if the topmost thing under the pointer belongs to this field, with or
        // without the focus. Show brings topLine back into range.
        if (over.Count == 0 || !over[0].Transform.IsBelow(Transform)) return;
        topLine -= Math.Sign(Input.Wheel) * step;
        Show();
    }

    void Begin()
    {
        focused = true;
        shownCaret = -1;
        before = value;
        blink = 0;
    }

    void End()
    {
        // Cleared before Show, so that a long line goes back to its start.
        focused = false;
        drag = null;
        Show();
        if (caretImage != null) caretImage!.Enabled = false;
        HideSelection(0);
        OnEnd.Call(value);
    }

    static bool Command => Input.Key(KeyCode.LeftControl) || Input.Key(KeyCode.RightControl) || Input.Key(KeyCode.LeftSuper);
    static bool Shift => Input.Key(KeyCode.LeftShift) || Input.Key(KeyCode.RightShift);

    void Type()
    {
        if (Command)
        {
            // What comes as text in the same frame was typed before, and its keys are none that go with Ctrl.
            var written = Input.Key(KeyCode.LeftSuper) ? "" : Input.Text;
            Enter(written);
            // The system is only asked about keys that were pressed.
            for (var place = KeyCode.A; place <= KeyCode.Z; place++)
                if (Input.KeyTyped(place) && Input.LabelOf(place) is var label && !written.Contains(label, StringComparison.OrdinalIgnoreCase))
                    Do(label, again: !Input.KeyDown(place));
            return;
        }
        if (Input.Text.Length > 0) Enter(Input.Text);
        if (Input.KeyTyped(KeyCode.Backspace)) Erase(-1);
        if (Input.KeyTyped(KeyCode.Delete)) Erase(1);
        // With a selection and no Shift, an arrow goes to its edge instead of one step on: with 3
        // to 7 selected, left gives 3 and right gives 7.
        if (Input.KeyTyped(KeyCode.LeftArrow)) Go(SelectionEnd > SelectionStart && !Shift ? SelectionStart : caret - Unit(-1));
        if (Input.KeyTyped(KeyCode.RightArrow)) Go(SelectionEnd > SelectionStart && !Shift ? SelectionEnd : caret + Unit(1));
        if (ManyLines && Input.KeyTyped(KeyCode.UpArrow)) Go(Beyond(-1));
        if (ManyLines && Input.KeyTyped(KeyCode.DownArrow)) Go(Beyond(1));
        if (Input.KeyTyped(KeyCode.Home)) Go(0);
        if (Input.KeyTyped(KeyCode.End)) Go(value.Length);
        if (Input.KeyDown(KeyCode.Escape))
        {
            // Goes through Set, so OnChanged hears of the restored value before OnEnd does.
            Value = before;
            Unfocus();
            // Called here rather than left to the next frame; focused is then false, so OnFrame
            // does not end the same editing again.
            End();
        }
        else if (Input.KeyTyped(KeyCode.Return) || Input.KeyTyped(KeyCode.PadEnter))
        {
            if (ManyLines) Enter("\n");
            else
            {
                Unfocus();
                End();
            }
        }
    }

    void Do(string command, bool again)
    {
        if (command == "V") Enter(Device.Clipboard);
        if (again) return;
        if (command == "A") (anchor, caret) = (0, value.Length);
        // The text behind the dots of a password does not reach the clipboard, and an empty
        // selection leaves the clipboard as it was.
        if (command is not ("C" or "X") || Kind == InputFieldKind.Password || SelectionEnd <= SelectionStart) return;
        Device.Clipboard = value[SelectionStart..SelectionEnd];
        if (command == "X") Replace("");
    }

    // A surrogate pair counts as one step.
    int Unit(int way)
    {
        // Looks at the two units before or after the caret. In a text of one letter and one pair,
        // with the caret at 3, units 1 and 2 form the pair and the step is 2.
        var at = way < 0 ? caret - 2 : caret;
        return at >= 0 && at + 1 < value.Length && char.IsSurrogatePair(value[at], value[at + 1]) ? 2 : 1;
    }

    void Go(int to)
    {
        caret = Math.Clamp(to, 0, value.Length);
        if (!Shift) anchor = caret;
        blink = 0;
    }

    void Erase(int way)
    {
        // Without a selection, the unit beside the caret is selected and then removed like one. At
        // the end of the text the clamp leaves nothing selected, and Replace changes nothing.
        if (SelectionEnd == SelectionStart) anchor = Math.Clamp(caret + way * Unit(way), 0, value.Length);
        Replace("");
    }

    void Replace(string with)
    {
        int start = SelectionStart, end = SelectionEnd;
        var text = value[..start] + with + value[end..];
        caret = anchor = start + with.Length;
        blink = 0;
        if (text == value) return;
        value = text;
        // Deleting forward changes the text but not the caret's index, so the view is told to
        // follow it anyway.
        shownCaret = -1;
        Show();
        OnChanged.Call(text);
    }

    /// <summary>Enters text at the caret as if it was typed: each unit is checked against kind, validation and limit.</summary>
    public void Enter(string text)
    {
        int start = SelectionStart, end = SelectionEnd;
        // What is selected will go, so it does not count against the limit. With a limit of 5,
        // "abcde" and two units selected, entering "xyz" takes x and y.
        var rest = value[..start] + value[end..];
        var taken = new System.Text.StringBuilder();
        foreach (var c in text)
        {
            if (Limit > 0 && rest.Length + taken.Length >= Limit) break;
            var unit = Allowed(c) ? c : '\0';
            // Validate sees the text as it would stand with the units taken so far, and their end
            // as the place.
            if (unit != '\0' && Validate != null) unit = Validate(rest.Insert(start, taken.ToString()), start + taken.Length, unit);
            if (unit != '\0') taken.Append(unit);
        }
        // Half a pair is no character.
        if (taken.Length > 0 && char.IsHighSurrogate(taken[^1])) taken.Length--;
        // If nothing was taken, the selected text stays.
        if (taken.Length > 0) Replace(taken.ToString());
    }

    bool Allowed(char c)
    {
        if (c == '\n') return ManyLines;
        // Drops tabs and carriage returns. A pasted "a\r\nb" becomes "a\nb" with many lines and
        // "ab" with one.
        if (char.IsControl(c)) return false;
        return Kind switch
        {
            InputFieldKind.Digits => c is >= '0' and <= '9' || c == '-' && SelectionStart == 0,
            InputFieldKind.Decimal => c is >= '0' and <= '9' or '.' || c == '-' && SelectionStart == 0,
            InputFieldKind.Letters => char.IsLetterOrDigit(c),
            _ => true,
        };
    }

    void ShowCaret()
    {
        if (Text is not { } text) return;
        blink += GameTime.UnscaledDelta;
        // The visible part may have to move before the rebuild, as the pens read below come from
        // what is shown then.
        if (ManyLines ? caret != shownCaret : caret < shownFrom || caret > shownTo) Show();
        text.Rebuild();
        caretImage = Mark(caretImage, "Caret", text);
        var unit = text.PixelsPerUnit;
        var size = text.FontSize;
        var from = Pen(text.Generator, caret - shownFrom) / unit;
        // Visible for the first half of each second, and hidden while the wheel has rolled its
        // line out of view.
        caretImage.Enabled = blink % 1 < 0.5f && caret >= shownFrom && caret <= shownTo;
        caretImage.Color = CaretColor;
        Put(caretImage, new(from.X, from.Y - size * 0.2f, 2, size * 1.1f));
        MarkSelection(text, size, unit);
    }

    // A piece for each line.
    void MarkSelection(Text text, int size, float unit)
    {
        var lines = text.Generator.Lines;
        // Cuts the selection to the visible part and counts from its start, as the generator does.
        int used = 0, first = Math.Max(SelectionStart, shownFrom) - shownFrom, last = Math.Min(SelectionEnd, shownTo) - shownFrom;
        for (var i = 0; i < lines.Count && first < last; i++)
        {
            var ends = i + 1 < lines.Count ? lines[i + 1].FirstCharacter : last;
            int start = Math.Max(first, lines[i].FirstCharacter), end = Math.Min(last, ends);
            if (start >= end) continue;
            if (used == selectionImages.Count) selectionImages.Add(null);
            var piece = selectionImages[used] = Mark(selectionImages[used], "Selection", text);
            used++;
            Vector2 a = Pen(text.Generator, start) / unit, b = Pen(text.Generator, end) / unit;
            // A piece that reaches the end of its line has its end pen on the next line, so it is
            // drawn to the right edge. With lines at 0 and 10, a selection of 4 to 12 gives the
            // pieces 4 to 10 and 10 to 12.
            if (b.Y < a.Y) b.X = text.Node.Rect.XMax;
            (piece.Enabled, piece.Color) = (true, SelectionColor);
            Put(piece, new(a.X, a.Y - size * 0.2f, b.X - a.X, size * 1.1f));
        }
        HideSelection(used);
    }

    void HideSelection(int from)
    {
        for (var i = from; i < selectionImages.Count; i++)
            if (selectionImages[i] != null) selectionImages[i]!.Enabled = false;
    }

    static Vector2 Pen(TextGenerator shown, int index)
    {
        var characters = shown.Characters;
        // An index outside the characters, such as the caret behind the last one, takes the place
        // of the last vertex. Without vertices it is zero.
        if (index >= 0 && index < characters.Count) return characters[index].Pen;
        var closing = shown.VertexSpan;
        if (closing.Length == 0) return default;
        var position = closing[^1].Position;
        return new(position.X, position.Y);
    }

    static Image Mark(Image? mark, string name, Text text)
    {
        if (mark != null) return mark!;
        var owner = new SceneObject(name, typeof(RectNode)) { Layer = text.Owner.Layer };
        owner.Transform.SetParent(text.Transform, false);
        mark = owner.AddComponent<Image>();
        // Caret and selection lie over the text and must not catch the presses meant for the
        // field.
        mark.TakesHits = false;
        return mark;
    }

    static void Put(Image mark, Rect place)
    {
        var node = mark.Node;
        // Pens are measured from the text's pivot, so the mark is anchored there. Its own pivot at
        // the lower left makes AnchoredPosition that corner.
        node.AnchorMin = node.AnchorMax = ((RectNode)node.Parent!).Pivot;
        node.Pivot = default;
        node.SizeDelta = place.Size;
        node.AnchoredPosition = place.Min;
    }
}
