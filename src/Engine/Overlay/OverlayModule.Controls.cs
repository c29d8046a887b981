/*
 * Turns the pointer and the keyboard into answers of labels, buttons, toggles and text fields.
 * Each control takes a node through Take in both passes of a component: while measuring it only
 * reports its size, while drawing it reads its place back, paints itself and answers. BeginPointer
 * reads the input once before all components, and EndPointer forgets the pressed control after
 * them, so that a release can still be compared with it. Places have y down, while Input and
 * Covers have y up, hence the flips by Screen.Height.
 */
namespace Engine;

sealed partial class OverlayModule
{
    static readonly OverlayStyle Plain = new(), Centred = new(16, OverlayAlign.Center);
    static readonly Color Back = new(0.12f, 0.13f, 0.16f, 0.85f), Over = new(0.22f, 0.24f, 0.3f, 0.9f), Held = new(0.35f, 0.38f, 0.48f, 0.95f), Mark = new(0.4f, 0.8f, 0.45f);
    const float Padding = 6;

    // The control on which the pointer was pressed, the text field that types, the scroll area that is dragged.
    long hot, typing, scrolling;
    /// <summary>
    /// Both have y down; their difference is what drags a scroll area.
    /// </summary>
    Vector2 pointer, lastPointer;
    bool pressed, held, released;
    float wheel;
    // What hides the interface and the world from the pointer until the next drawing.
    readonly List<Rect> covered = [];

    /// <summary>Whether the overlay has drawn something at a point of the screen.</summary>
    public bool Covers(Vector2 position)
    {
        Vector2 point = new(position.X, Screen.Height - position.Y);
        foreach (var place in covered)
            if (place.Contains(point)) return true;
        return false;
    }

    void BeginPointer()
    {
        lastPointer = pointer;
        pointer = new(Input.PointerPosition.X, Screen.Height - Input.PointerPosition.Y);
        var input = Runtime.Module<InputModule>();
        (pressed, held, released) = input.Pointer;
        wheel = input.OverlayWheel;
        covered.Clear();
        // Every press ends typing; a text field under the pointer takes it back when it draws,
        // later in the same frame.
        if (pressed) typing = 0;
    }

    void EndPointer()
    {
        if (held) return;
        hot = scrolling = 0;
    }

    public void Label(string text, float width, float height, OverlayStyle? style)
    {
        style ??= Plain;
        // With both sizes given the content doesn't matter, so the text isn't measured.
        int node = Take(Way.Leaf, new(width, height), drawing || width > 0 && height > 0 ? default : Measure(text, style, width));
        if (drawing && node >= 0) AddText(nodes[node].Place, text, style, middle: false);
    }

    public void Label(Rect place, string text, OverlayStyle? style)
    {
        // Takes no node: it answers nothing and needs no number, and its place is known.
        if (drawing) AddText(place, text, style ?? Plain, middle: false);
    }

    public bool Button(string text, float width, float height)
    {
        // The padding counts on both sides: a text of 50 by 20 makes a button of 62 by 32.
        int node = Take(Way.Leaf, new(width, height), drawing ? default : Measure(text, Centred, 0) + new Vector2(Padding * 2));
        return drawing && node >= 0 && Press(nodes[node].Place, text, Id(node));
    }

    public bool Button(Rect place, string text)
    {
        // A node of no size gives the button its number.
        int node = Take(Way.Area, place.Size, default);
        // Arrange leaves areas out of their parent's size and doesn't move them, so this button
        // takes no room in a row or column.
        if (!drawing)
        {
            nodes[node].Place = place;
            return false;
        }
        return node >= 0 && Press(place, text, Id(node));
    }

    bool Press(Rect place, string text, long id)
    {
        bool over = Clipped(place).Contains(pointer);
        // A scroll area begins before its content and may already have claimed this press for
        // dragging; the button takes it away. Where controls overlap, the one drawn last wins.
        if (pressed && over) (hot, scrolling) = (id, 0);
        AddRect(place, hot == id && over ? Held : over ? Over : Back);
        AddText(place, text, Centred, middle: true);
        // Press and release must both happen on this button; leaving it and letting go elsewhere
        // does nothing.
        return released && over && hot == id;
    }

    public bool Toggle(bool value, string text, float width, float height)
    {
        int node = Take(Way.Leaf, new(width, height), drawing ? default : Measure(text, Plain, 0) + new Vector2(28 + Padding, Padding));
        if (!drawing || node < 0) return value;
        var place = nodes[node].Place;
        bool over = Clipped(place).Contains(pointer);
        if (pressed && over) (hot, scrolling) = (Id(node), 0);
        // Only the box is painted, but the whole place answers to the pointer, so all of it has to
        // count as covered.
        covered.Add(Clipped(place));
        float middle = place.Y + place.Height / 2;
        Rect box = new(place.X + 2, middle - 9, 18, 18);
        AddRect(box, over ? Over : Back);
        if (value) AddRect(new(box.X + 4, box.Y + 4, 10, 10), Mark);
        AddText(new(place.X + 26, place.Y, place.Width - 26, place.Height), text, Plain, middle: true);
        return released && over && hot == Id(node) ? !value : value;
    }

    public bool Typing => typing != 0;

    public string TextField(string text, float width, float height)
    {
        // An empty text is measured as a blank, so that the field keeps the height of a line.
        int node = Take(Way.Leaf, new(width, height), drawing ? default : Measure(text.Length == 0 ? " " : text, Plain, 0) + new Vector2(40, Padding * 2));
        if (!drawing || node < 0) return text;
        var place = nodes[node].Place;
        bool over = Clipped(place).Contains(pointer);
        if (pressed && over)
        {
            (hot, typing) = (Id(node), Id(node));
            // One writes in one place.
            PointerHub.Current.Select(null);
        }
        bool types = typing == Id(node);
        // Reached in the drawing pass only, so a key counts once a frame.
        if (types) text = Edit(text);
        AddRect(place, types ? Held : over ? Over : Back);
        AddText(new(place.X + Padding, place.Y, place.Width - Padding * 2, place.Height), text, Plain, middle: true, plain: true);
        if (types)
        {
            float x = place.X + Padding + (text.Length == 0 ? 0 : Measure(text, Plain, 0, plain: true).X);
            // The caret stops 3 pixels before the right edge when the text is longer than the
            // field.
            AddRect(new(Math.Min(x + 1, place.XMax - 3), place.Y + 4, 2, place.Height - 8), Color.White);
        }
        return text;
    }

    string Edit(string text)
    {
        // A character made of a surrogate pair goes as a whole, two chars at once; half of it
        // would be no valid text.
        if (Input.KeyTyped(KeyCode.Backspace) && text.Length > 0)
            text = text[..^(text.Length > 1 && char.IsLowSurrogate(text[^1]) ? 2 : 1)];
        text += Input.Text;
        bool control = Input.Key(KeyCode.LeftControl) || Input.Key(KeyCode.RightControl);
        if (control && Input.KeyDown(KeyCode.V)) text += Device.Clipboard.ReplaceLineEndings(" ");
        // Both keys only end the typing; what was written so far stays.
        if (Input.KeyDown(KeyCode.Return) || Input.KeyDown(KeyCode.Escape)) typing = 0;
        return text;
    }
}
