/*
 * Keeps an index into a list of options, shows the chosen one in a caption and opens a list to
 * choose from. A click leads to Show, which clones the inactive template, has AddEntry make a
 * toggle for each option and puts a clear blocker under the list. A change of a toggle sets Value
 * and calls Hide; a press on the blocker calls Hide alone. Value goes through Set, which refreshes
 * the caption before it tells the listeners. Show fills the fields list and blocker, Hide empties
 * them, and Open depends on list alone.
 */
namespace Engine;

[Serializable]
public sealed class DropdownOption
{
    public string Text { get; set; } = "";
    public Sprite? Sprite { get; set; }

    public DropdownOption() { }
    public DropdownOption(string text, Sprite? sprite = null) => (Text, Sprite) = (text, sprite);
}

/// <summary>Shows one of several options and lets the player choose from a list.</summary>
public class Dropdown : Control, IPointerClick
{
    int value;
    SceneObject? list, blocker;

    /// <summary>The list with one entry, inactive: the entry is the first toggle below it, and its parent holds the copies.</summary>
    public RectNode? Template
    {
        get => field.OrNull();
        set
        {
            field = value;
            if (value != null) value.Owner.Active = false;
        }
    }

    /// <summary>Shows the chosen option's text.</summary>
    public Text? Caption { get => field.OrNull(); set { field = value; RefreshCaption(); } }
    /// <summary>Shows the chosen option's picture.</summary>
    public Image? CaptionImage { get => field.OrNull(); set { field = value; RefreshCaption(); } }
    public List<DropdownOption> Options { get; set { field = value; RefreshCaption(); } } = [];
    public Listeners<int> OnChanged { get; set; } = new();

    public override void OnDestroyed() => OnChanged.Clear();

    /// <summary>Held between 0 and the last option. Listeners hear of a real change only.</summary>
    public int Value { get => value; set => Set(value, true); }

    public void SetQuietly(int index) => Set(index, false);

    /// <summary>
    /// Once created, the index is clamped first: with 3 options 7 becomes 2, with none it becomes
    /// 0. Asking for 7 while 2 is chosen is therefore no change and tells nobody.
    /// </summary>
    void Set(int index, bool tell)
    {
        // A template may give the value before the options.
        if (Created) index = Math.Clamp(index, 0, Math.Max(0, Options.Count - 1));
        if (index == value) return;
        value = index;
        RefreshCaption();
        if (tell && Created) OnChanged.Call(index);
    }

    /// <summary>To be called after a change of the options.</summary>
    public void RefreshCaption()
    {
        // The value can lie past the end if it was set before the options came or they were
        // removed since. The caption is then emptied and the picture switched off.
        var chosen = value < Options.Count ? Options[value] : null;
        if (Caption is { } caption) caption.Value = chosen?.Text ?? "";
        if (CaptionImage is not { } image) return;
        image.Sprite = chosen?.Sprite;
        image.Enabled = image.Sprite != null;
    }

    public void AddOptions(IEnumerable<string> texts)
    {
        foreach (var text in texts) Options.Add(new(text));
        RefreshCaption();
    }

    public void ClearOptions()
    {
        Options.Clear();
        // Bypasses Set, so the listeners are not told.
        value = 0;
        RefreshCaption();
    }

    /// <summary>
    /// The blocker hangs under the root canvas, not under this object, so it would go on covering
    /// the screen if stopping did not close the list.
    /// </summary>
    internal override void Run(bool running)
    {
        base.Run(running);
        if (running) RefreshCaption();
        else Hide();
    }

    public bool Open => list != null;

    public void OnPointerClick(PointerEvent e)
    {
        if (e.Button == 0 && CanAct) Show();
    }

    public void Show()
    {
        // A second list would overwrite the reference to the first, which Hide could then no
        // longer destroy. The root canvas is needed as parent of the blocker and as base of the
        // sorting.
        if (Open || !Running || Template == null || Owner.FindAbove<Canvas>()?.Root is not { } root) return;
        list = Objects.Clone(Template!.Owner, Template.Parent);
        list.Name = "Dropdown List";
        if (list.FindBelow<Toggle>(true) is not { } entry)
        {
            EngineLog.Error($"The template of dropdown {Name} has no toggle.");
            // Clears list as well as destroying the clone; otherwise Open would stay true and
            // later clicks would do nothing.
            Hide();
            return;
        }
        var rows = entry.Transform.Parent!;
        for (var i = 0; i < Options.Count; i++) AddEntry(entry, rows, i);
        // The pattern lies among its copies, so it is switched off once the last copy is made.
        entry.Owner.Active = false;
        // Without a layout the height is set here: 5 options of 20 units give 100. An empty list
        // keeps the room of one row.
        if (rows is RectNode { HasLayout: false } box)
            box.SetSize(box.Size.X, Math.Max(1, Options.Count) * entry.Node.Size.Y);
        list.Active = true;
        var order = list.GetOrAdd<Canvas>();
        order.OwnOrder = true;
        order.SortingLayer = root.SortingLayer;
        // One above the blocker's 29,999, so a press on an entry reaches the list and a press
        // beside it reaches the blocker.
        order.SortingOrder = root.SortingOrder + 30_000;
        blocker = CreateBlocker(root);
        ShowChosen(rows);
    }

    // A long list opens at what is chosen.
    void ShowChosen(Transform rows)
    {
        if (list!.FindBelow<ScrollView>(true) is not { Content: { } content, Viewport: { } view } scroll) return;
        // The sizes and places read below are those of the new entries only after the layout has
        // run.
        Layout.Now(content);
        if (Array.Find(rows.Owner.FindAllBelow<Toggle>(), entry => entry.On) is not { } chosen || content.Size.Y <= view.Size.Y) return;
        var above = content.Rect.YMax - content.PointToLocal(chosen.Transform.Position).Y;
        // Puts the chosen entry in the middle of the view. With a content of 400, a view of 100
        // and the entry 250 below the top: 1 - (250 - 50) / 300 = 0.33, where 1 is the top.
        scroll.VerticalPosition = Math.Clamp(1 - (above - view.Size.Y / 2) / (content.Size.Y - view.Size.Y), 0, 1);
    }

    void AddEntry(Toggle entry, Transform rows, int index)
    {
        var copy = Objects.Clone(entry, rows);
        copy.Owner.Name = $"Item {index}: {Options[index].Text}";
        copy.Owner.Active = true;
        copy.Group = null;
        // Set before the listener is added below, so marking the chosen entry does not close the
        // list.
        copy.SetQuietly(index == value);
        if (copy.Owner.FindBelow<Text>(true) is { } text) text.Value = Options[index].Text;
        if (rows is RectNode { HasLayout: false })
        {
            copy.Node.AnchorMin = new(copy.Node.AnchorMin.X, 1);
            copy.Node.AnchorMax = new(copy.Node.AnchorMax.X, 1);
            // Counted down from the top edge. With a height of 20 and a pivot of 0.5, index 2
            // lands at -50 and fills -40 to -60.
            copy.Node.AnchoredPosition = new(copy.Node.AnchoredPosition.X, -entry.Node.Size.Y * (index + 1 - copy.Node.Pivot.Y));
        }
        // The new state of the toggle is ignored: pressing the entry already chosen turns it off,
        // leaves Value as it is and still closes the list.
        copy.OnChanged.Add(_ =>
        {
            Value = index;
            Hide();
        });
    }

    public void Hide()
    {
        if (list != null) Objects.Destroy(list);
        if (blocker != null) Objects.Destroy(blocker);
        list = blocker = null;
    }

    /// <summary>Makes what covers the screen below the open list; a press on it closes the list.</summary>
    protected virtual SceneObject CreateBlocker(Canvas root)
    {
        var made = new SceneObject("Blocker", typeof(RectNode)) { Layer = root.Owner.Layer };
        made.Transform.SetParent(root.Transform, false);
        ((RectNode)made.Transform).Stretch();
        var canvas = made.AddComponent<Canvas>();
        canvas.OwnOrder = true;
        canvas.SortingLayer = root.SortingLayer;
        canvas.SortingOrder = root.SortingOrder + 29_999;
        made.AddComponent<Image>().Color = Color.Clear;
        made.AddComponent<Button>().OnClick.Add(Hide);
        return made;
    }
}
