namespace Engine;

public enum InputFieldKind { Any, Digits, Decimal, Letters, Password }

/// <summary>A line of text that the player edits. It has the focus while its object is the hub's selected one.</summary>
public class InputField : Control, IPointerClick, IBeginDrag, IDrag
{
    const char Dot = '●';

    string value = "";
    int caret, anchor;
    // The part of a long line that shows.
    int shownFrom, shownTo;
    float blink;
    Image? caretImage, selectionImage;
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
        caret = Math.Min(caret, text.Length);
        anchor = Math.Min(anchor, text.Length);
        Show();
        if (tell && Created) OnChanged.Call(text);
    }

    /// <summary>Gives the field the focus, with the caret at the end.</summary>
    public void Focus()
    {
        if (!Running || !CanAct || ReferenceEquals(PointerHub.Current.Selected, Owner)) return;
        Caret = value.Length;
        PointerHub.Current.Select(Owner);
    }

    public void Unfocus()
    {
        if (ReferenceEquals(PointerHub.Current.Selected, Owner)) PointerHub.Current.Select(null);
    }

    string Shown => Kind == InputFieldKind.Password ? new string(Dot, value.Length) : value;

    void Show()
    {
        if (Text is { } text)
        {
            text.RichText = false;
            var whole = Shown;
            FitLine(text, whole);
            text.Value = whole[shownFrom..shownTo];
        }
        if (Placeholder is { } placeholder) placeholder.Enabled = value.Length == 0;
    }

    // A line that is too long shows the part around the caret.
    void FitLine(Text text, string whole)
    {
        (shownFrom, shownTo) = (ManyLines ? 0 : Math.Min(shownFrom, whole.Length), whole.Length);
        if (ManyLines || !Created || text.Node.Size.X is not (> 0 and var width)) return;
        float Wide(int i) => text.Font.Advance(whole[i], text.FontSize, text.FontStyle);
        var goal = focused ? caret : 0;
        shownFrom = Math.Min(shownFrom, goal);
        float before = 0;
        for (var i = shownFrom; i < goal; i++) before += Wide(i);
        while (before > width) before -= Wide(shownFrom++);
        // What is left free on the right takes in the characters on the left again.
        float all = before;
        for (shownTo = goal; shownTo < whole.Length && all + Wide(shownTo) <= width; shownTo++) all += Wide(shownTo);
        if (shownTo < whole.Length) return;
        while (shownFrom > 0 && all + Wide(shownFrom - 1) <= width) all += Wide(--shownFrom);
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
        Focus();
        if (e.ClickCount == 2) (anchor, caret) = (0, value.Length);
        else caret = anchor = At(e);
        blink = 0;
    }

    public void OnBeginDrag(PointerEvent e) { }

    public void OnDrag(PointerEvent e)
    {
        if (focused && e.Button == 0) caret = At(e);
    }

    int At(PointerEvent e)
    {
        if (Text is not { } text || !RectNode.ScreenToLocal(text.Node, e.Position, e.PressCamera, out var point)) return value.Length;
        text.Rebuild();
        var unit = text.PixelsPerUnit;
        var characters = text.Generator.Characters;
        var lines = text.Generator.Lines;
        int first = 0, end = characters.Count;
        for (var i = 1; i < lines.Count; i++)
        {
            if (point.Y * unit > lines[i].Top)
            {
                end = lines[i].FirstCharacter - 1;
                break;
            }
            first = lines[i].FirstCharacter;
        }
        for (var i = first; i < end; i++)
            if (point.X * unit < characters[i].Pen.X + characters[i].Advance * 0.5f) return shownFrom + i;
        return Math.Min(shownFrom + end, value.Length);
    }

    public override void OnFrame()
    {
        var has = ReferenceEquals(PointerHub.Current.Selected, Owner) && CanAct;
        if (has && !focused) Begin();
        else if (!has && focused) End();
        if (!focused) return;
        if (!ReadOnly) Type();
        if (focused) ShowCaret();
    }

    void Begin()
    {
        focused = true;
        before = value;
        blink = 0;
    }

    void End()
    {
        focused = false;
        Show();
        if (caretImage != null) caretImage!.Enabled = false;
        if (selectionImage != null) selectionImage!.Enabled = false;
        OnEnd.Call(value);
    }

    static bool Command => Input.Key(KeyCode.LeftControl) || Input.Key(KeyCode.RightControl) || Input.Key(KeyCode.LeftSuper);
    static bool Shift => Input.Key(KeyCode.LeftShift) || Input.Key(KeyCode.RightShift);

    void Type()
    {
        if (Command)
        {
            if (Input.KeyDown(KeyCode.A)) (anchor, caret) = (0, value.Length);
            if (Kind != InputFieldKind.Password && SelectionEnd > SelectionStart && (Input.KeyDown(KeyCode.C) || Input.KeyDown(KeyCode.X)))
            {
                Device.Clipboard = value[SelectionStart..SelectionEnd];
                if (Input.KeyDown(KeyCode.X)) Replace("");
            }
            if (Input.KeyTyped(KeyCode.V)) Enter(Device.Clipboard);
            return;
        }
        if (Input.Text.Length > 0) Enter(Input.Text);
        if (Input.KeyTyped(KeyCode.Backspace)) Erase(-1);
        if (Input.KeyTyped(KeyCode.Delete)) Erase(1);
        if (Input.KeyTyped(KeyCode.LeftArrow)) Go(SelectionEnd > SelectionStart && !Shift ? SelectionStart : caret - Unit(-1));
        if (Input.KeyTyped(KeyCode.RightArrow)) Go(SelectionEnd > SelectionStart && !Shift ? SelectionEnd : caret + Unit(1));
        if (Input.KeyTyped(KeyCode.Home)) Go(0);
        if (Input.KeyTyped(KeyCode.End)) Go(value.Length);
        if (Input.KeyDown(KeyCode.Escape))
        {
            Value = before;
            Unfocus();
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

    // A surrogate pair counts as one step.
    int Unit(int way)
    {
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
        Show();
        OnChanged.Call(text);
    }

    /// <summary>Enters text at the caret as if it was typed: each unit is checked against kind, validation and limit.</summary>
    public void Enter(string text)
    {
        int start = SelectionStart, end = SelectionEnd;
        var rest = value[..start] + value[end..];
        var taken = new System.Text.StringBuilder();
        foreach (var c in text)
        {
            if (Limit > 0 && rest.Length + taken.Length >= Limit) break;
            var unit = Allowed(c) ? c : '\0';
            if (unit != '\0' && Validate != null) unit = Validate(rest.Insert(start, taken.ToString()), start + taken.Length, unit);
            if (unit != '\0') taken.Append(unit);
        }
        // Half a pair is no character.
        if (taken.Length > 0 && char.IsHighSurrogate(taken[^1])) taken.Length--;
        if (taken.Length > 0) Replace(taken.ToString());
    }

    bool Allowed(char c)
    {
        if (c == '\n') return ManyLines;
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
        if (caret < shownFrom || caret > shownTo) Show();
        text.Rebuild();
        caretImage = Mark(caretImage, "Caret", text);
        selectionImage = Mark(selectionImage, "Selection", text);
        var unit = text.PixelsPerUnit;
        var size = text.FontSize;
        var from = Pen(text, caret) / unit;
        caretImage.Enabled = blink % 1 < 0.5f;
        caretImage.Color = CaretColor;
        Put(caretImage, new(from.X, from.Y - size * 0.2f, 2, size * 1.1f));
        selectionImage.Enabled = SelectionEnd > SelectionStart;
        if (!selectionImage.Enabled) return;
        selectionImage.Color = SelectionColor;
        Vector2 a = Pen(text, SelectionStart) / unit, b = Pen(text, SelectionEnd) / unit;
        if (b.Y < a.Y) b.X = text.Node.Rect.XMax;
        Put(selectionImage, new(a.X, a.Y - size * 0.2f, b.X - a.X, size * 1.1f));
    }

    Vector2 Pen(Text text, int index)
    {
        index = Math.Clamp(index, shownFrom, shownTo) - shownFrom;
        var characters = text.Generator.Characters;
        if (index < characters.Count) return characters[index].Pen;
        var closing = text.Generator.VertexSpan;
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
        mark.TakesHits = false;
        return mark;
    }

    static void Put(Image mark, Rect place)
    {
        var node = mark.Node;
        node.AnchorMin = node.AnchorMax = ((RectNode)node.Parent!).Pivot;
        node.Pivot = default;
        node.SizeDelta = place.Size;
        node.AnchoredPosition = place.Min;
    }
}
