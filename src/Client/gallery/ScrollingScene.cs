/*
 * Builds one page of scrolling demos: Fill lays the backing panel, then each Add method sets up
 * one demo on it. The demos share AddView, which makes a masked viewport with a content node and a
 * ScrollView. The card demos fill that content through AddCards, then attach the component that
 * drives the movement to the viewport. The long list has a single sample cell instead and draws
 * its rows through a callback. Handlers capture the components made in the same method, so the
 * page keeps no instance fields.
 */
namespace Client;

/// <summary>A list of 5,000 rows with a handful of cells, pages, a strip that comes to rest at an item, a carousel, and lists that are pulled or slide in.</summary>
public sealed class ScrollingScene : InterfaceScene
{
    const int Rows = 5000;

    /// <summary>
    /// Index 0 holds row 1, so list index and shown number differ by one. The list is given the
    /// same count, Rows, which keeps names[index] within the array.
    /// </summary>
    static readonly string[] names = [.. Enumerable.Range(1, Rows).Select(i => $"Row {i} 第{i}行")];

    protected override void Fill(RectNode root)
    {
        AddPanel(root, "back", 0, 0, 1100, 610, Paper);
        AddLongList(root);
        AddPages(root);
        AddStrip(root);
        AddCarousel(root);
        AddPulled(root);
    }

    void AddLongList(RectNode root)
    {
        AddText(root, $"{Rows} rows", -395, 285, 270, 28);
        var view = AddView(root, "rows", -395, 5, 270, 520, vertical: true);
        var cell = AddPanel(view, "cell", 0, 0, 250, 40, Color.White);
        // This text has to stay the cell's first child, because the row callback finds it with
        // Child(0).
        AddText(cell.Transform, "", 0, 0, 220, 30, 18);
        var list = view.Owner.AddComponent<ScrollList>();
        (list.rowSpace, list.marginTop, list.marginLeft) = (4, 6, 10);
        list.item = ObjectTemplate.Of(cell.Owner);
        list.onItemRender = static (index, row) =>
        {
            // Text and colour are both set for every index, odd or even, so a cell that showed
            // another row keeps nothing of it.
            row.Child(0).GetComponent<Text>()!.Value = names[index];
            row.GetComponent<Image>()!.Color = index % 2 == 0 ? Color.White : new(0.9f, 0.93f, 1);
        };
        list.ReBuild();
        // The sample cell goes off only once the list has its template and is rebuilt; left on, it
        // would stay visible among the rows.
        cell.Owner.Active = false;
        list.SetChildCount(Rows, true);
        AddButton(root, "Top", -485, -280, 86, 34).OnClick.Add(list.BackTop);
        // Indices start at 0, so 2499 is the row labelled 2500.
        AddButton(root, "2500", -395, -280, 86, 34).OnClick.Add(() => list.moveToIndex(2499));
        AddButton(root, "End", -305, -280, 86, 34).OnClick.Add(list.BackBottom);
    }

    /// <summary>
    /// Returns the viewport, not the content; callers reach the content through ScrollView.Content.
    /// Exactly one scroll direction is switched on.
    /// </summary>
    RectNode AddView(RectNode root, string name, float x, float y, float width, float height, bool vertical)
    {
        var view = AddPanel(root, name, x, y, width, height, new(0.8f, 0.83f, 0.88f)).Node;
        view.Owner.AddComponent<RectMask>();
        // Anchors and pivot at (0, 1) hold the content to the viewport's upper left corner, so a
        // larger size extends it right and down.
        var content = Box(view, "content", 0, 0, width, height);
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (Vector2.UnitY, Vector2.UnitY, Vector2.UnitY);
        var scroll = view.Owner.AddComponent<ScrollView>();
        (scroll.Content, scroll.Vertical, scroll.Horizontal) = (content, vertical, !vertical);
        return view;
    }

    /// <summary>
    /// The view must come from AddView, as its ScrollView and content are taken for granted.
    /// </summary>
    void AddCards(RectNode view, int count, float width, float height, float spacing, string label)
    {
        var content = view.GetComponent<ScrollView>()!.Content!;
        for (var i = 0; i < count; i++)
        {
            // The channels cycle by 5, 3 and 4, so colours repeat after 60 cards. Card i = 7 gets
            // 0.45, 0.42, 0.49.
            var card = AddPanel(content, "card", 0, 0, width, height, new(0.25f + i % 5 * 0.1f, 0.5f - i % 3 * 0.08f, 0.85f - i % 4 * 0.12f));
            AddText(card.Transform, $"{label} {i + 1}", 0, 0, width, height, 20, Align.Center, Color.White);
        }
        // Cards are all made at 0, 0; this layout spreads them along the direction in which the
        // view scrolls.
        LineLayout line = view.GetComponent<ScrollView>()!.Vertical ? content.Owner.AddComponent<ColumnLayout>() : content.Owner.AddComponent<RowLayout>();
        line.Spacing = spacing;
    }

    void AddPages(RectNode root)
    {
        AddText(root, "Pages: drag, or press the sides", 40, 285, 500, 28);
        var view = AddView(root, "pages", -40, 195, 340, 130, vertical: false);
        AddCards(view, 5, 340, 130, 0, "Page");
        foreach (var (name, label, x) in new[] { ("leftBtn", "‹", -150f), ("rightBtn", "›", 150f) })
        {
            // AddButton names the object after its label, so the name is replaced afterwards. The
            // buttons hang on the viewport and not on the content, and so stay put while the pages
            // move.
            var button = AddButton(view, label, x, 0, 28, 60);
            button.Owner.Name = name;
        }
        var pages = view.Owner.AddComponent<ScrollRectHelper>();
        (pages.smoothing, pages.sensitivity) = (2, 0.4f);
        pages.doRefresh(1);
    }

    void AddStrip(RectNode root)
    {
        var status = AddText(root, "", 40, 105, 500, 28);
        var view = AddView(root, "strip", -40, 35, 340, 90, vertical: false);
        AddCards(view, 12, 100, 90, 10, "Item");
        var content = view.GetComponent<ScrollView>()!.Content!;
        // Twelve cards of 100 with eleven gaps of 10 make 1310. AddView had made the content only
        // as wide as the viewport, 340.
        content.SetSize(12 * 110 - 10, 90);
        var strip = view.Owner.AddComponent<ScrollViewControl>();
        (strip.moveStopRevisePos, strip.moveSpeed) = (true, 0.4f);
        strip.SetShowIndex(3);
        // Added after SetShowIndex, so a change raised inside that call doesn't reach the status
        // line.
        view.GetComponent<ScrollView>()!.OnChanged.Add(_ => status.Value = $"Comes to rest at an item: {strip.GetCurrentIndex() + 1}");
    }

    void AddCarousel(RectNode root)
    {
        AddText(root, "Turns by itself, or by a swipe", 40, -45, 500, 28);
        var view = AddView(root, "carousel", -40, -115, 340, 90, vertical: false);
        AddCards(view, 4, 340, 90, 0, "News");
        // Vertical is already off, so the ScrollView now moves in neither direction and the
        // turning is left to ScrollRollCom.
        view.GetComponent<ScrollView>()!.Horizontal = false;
        view.Owner.AddComponent<ScrollRollCom>().Play();
    }

    void AddPulled(RectNode root)
    {
        var status = AddText(root, "Pull it beyond its end", 350, 285, 290, 28);
        var view = AddView(root, "pulled", 350, 80, 290, 370, vertical: true);
        AddCards(view, 12, 290, 56, 6, "Entry");
        var content = view.GetComponent<ScrollView>()!.Content!;
        // Twelve entries of 56 with eleven gaps of 6 make 738, about twice the viewport's 370.
        content.SetSize(290, 12 * 62 - 6);
        var pull = view.Owner.AddComponent<ScrollRectRefresh>();
        (pull.upRefOffset, pull.downRefOffset) = (60, 60);
        var asked = 0;
        // The event's data must unbox to an int: 0 reads as newer, any other value as older. One
        // counter serves both.
        view.Owner.AddComponent<Heard>().Event = type => status.Value = $"{((int)type! == 0 ? "Newer" : "Older")} ones asked for: {++asked}";
        var entrance = view.Owner.AddComponent<ScrollListItemShowEffCom>();
        (entrance.effectShowType, entrance.moveType, entrance.offset, entrance.timeGap) = (EShowEffectTime.Move, 2, 200, 0.08f);
        var drop = view.Owner.AddComponent<DungeonTabAni>();
        (drop.axial, drop.posY, drop.timeGap) = (DungeonTabAni.Axial.Y, 300, 0.06f);
        // The middle of the first entry, measured from the content's upper left corner: half of
        // 290 across and half of 56 down. Both animations use it.
        drop.startPos = entrance.moveStartPos = new(145, -28, 0);
        entrance.PlayShowEffect();
        AddButton(root, "Drop in", 350, -170, 290, 34).OnClick.Add(drop.play);
        AddButton(root, "Slide in", 275, -130, 140, 34).OnClick.Add(() => Enter(entrance, EShowEffectTime.Move));
        AddButton(root, "Grow in", 425, -130, 140, 34).OnClick.Add(() => Enter(entrance, EShowEffectTime.Scale));
    }

    /// <summary>
    /// One component serves both buttons, so the type has to be set before the replay starts.
    /// </summary>
    static void Enter(ScrollListItemShowEffCom entrance, EShowEffectTime type)
    {
        entrance.effectShowType = type;
        entrance.rePlayShowEffect();
    }

    /// <summary>Hears the bus as long as the page is open.</summary>
    sealed class Heard : Component
    {
        /// <summary>
        /// Set only after AddComponent returns, so it may still be null when an event arrives; Hear
        /// then does nothing.
        /// </summary>
        public Action<object?>? Event;

        /// <summary>
        /// Add and Rem must name the same event and method, or the bus would go on calling a
        /// destroyed component.
        /// </summary>
        public override void OnCreated() => EventManager.getInstance().Add("onScrollRectRefChange", Hear);
        public override void OnDestroyed() => EventManager.getInstance().Rem("onScrollRectRefChange", Hear);

        bool Hear(string name, object? data)
        {
            Event?.Invoke(data);
            return false;
        }
    }
}
