/*
 * Keeps one Element for each kind of part and leads it from a wish to a node on the canvas. Want
 * notes the wish, RefreshIcon weighs it against rootActave and Hidden, and SetShown parks or shows
 * the node. If there is no node yet, SetShown only raises needCreateNewElement, and the next
 * UpdateTitle makes the part through tryCreateElement. Values set in the meantime are therefore
 * stored by their setters, and the creation step applies them to the fresh node.
 */
namespace Client;

// The parts: made from the manager's templates when they are first shown, parked far outside while they are not.
public sealed partial class TitleInfo
{
    /// <summary>
    /// Wanted is what was asked for, Shown is what the rules made of it. Shown may be true while
    /// Node is still null, until UpdateTitle has run.
    /// </summary>
    sealed class Element
    {
        public RectNode? Node;
        public bool Wanted;
        public bool Shown;
    }

    /// <summary>The pictures that follow one rule.</summary>
    static readonly TitleShowElementType[] icons =
    [
        TitleShowElementType.STAR, TitleShowElementType.BelongIcon, TitleShowElementType.Fighting, TitleShowElementType.MASIMA,
        TitleShowElementType.SCOREIMG, TitleShowElementType.NAME_LEFT_ICON, TitleShowElementType.PLAT_VIP, TitleShowElementType.RESHIMG,
    ];

    /// <summary>
    /// The enum's number is the index, so MAX has to stay last: it is 15 here, which gives the
    /// places 0 to 14.
    /// </summary>
    readonly Element[] elements = [.. Enumerable.Range(0, (int)TitleShowElementType.MAX).Select(_ => new Element())];
    RectNode? ImageRoot;
    /// <summary>
    /// Both use the enum's number as bit. The first says that creation was tried, even if no node
    /// came of it; the second follows Element.Shown.
    /// </summary>
    BitStateUtil elementCreateMark, showElementMark;
    bool needCreateNewElement;

    Element Of(TitleShowElementType kind) => elements[(int)kind];
    Transform? NodeOf(TitleShowElementType kind) => Of(kind).Node.OrNull();

    [LuaHidden] public bool isCreated(TitleShowElementType kind) => elementCreateMark.isBitUse((int)kind);
    public bool isShowElement(TitleShowElementType kind) => showElementMark.isBitUse((int)kind);

    // A summoned fight soul hides some of its owner's titles.
    bool Hidden(TitleShowElementType kind) => _gameAvatar?.needHideTitleElement((int)kind) == true;

    void Want(TitleShowElementType kind, bool wanted)
    {
        Of(kind).Wanted = wanted;
        RefreshIcon(kind);
    }

    void RefreshIcon(TitleShowElementType kind) => SetShown(kind, rootActave && Of(kind).Wanted && !Hidden(kind));

    void SetShown(TitleShowElementType kind, bool show)
    {
        var element = Of(kind);
        bool changed = show != element.Shown;
        element.Shown = show;
        // The |= keeps a request alive: hiding one part must not cancel the creation another one
        // is waiting for. A node that exists is only parked or fetched when its state really
        // changes.
        if (!element.Node.Alive()) needCreateNewElement |= show;
        else if (changed) Park(element.Node, show);
        setShowElementMark(show, kind);
    }

    static void Park(Transform node, bool show)
    {
        if (show) UIManager.getInstance().ActiveGameTransform(node);
        else UIManager.getInstance().HideGameTransform(node);
    }

    public void setShowElementMark(bool show, TitleShowElementType kind)
    {
        // Callers may repeat the same state freely; only a change goes on to the placement and to
        // Lua.
        if (show == isShowElement(kind)) return;
        showElementMark.setState(show, (int)kind);
        // Nothing else places the own plate anew.
        if (IsOwn) refreshSelfPosition();
        // A number costs memory on its way to nobody.
        if (expandData != null) tryCallLuaFunction("setShowElementMark", (int)kind);
    }

    /// <summary>Makes the parts that are shown and don't exist yet, and ends what was said long enough ago.</summary>
    public void UpdateTitle()
    {
        // A bubble filled at 100 goes at 105, or earlier once MayBeHeard turns false. The test for
        // 0 keeps plates without a bubble out.
        if (showBubbleTime > 0 && (GameTime.Now >= showBubbleTime + BubbleLife || !MayBeHeard)) HideNpcBubbleGroup();
        if (!needCreateNewElement) return;
        // Lowered before the loop, so that a part which is asked for during the creation can raise
        // it again for the next call.
        needCreateNewElement = false;
        for (var kind = TitleShowElementType.Root; kind < TitleShowElementType.MAX; kind++)
        {
            if (!Of(kind).Shown || isCreated(kind)) continue;
            // Marked before the attempt: a part without a template is then skipped from now on
            // instead of being tried at each pass.
            elementCreateMark.addState((int)kind);
            tryCreateElement(kind);
            if (IsOwn) refreshSelfPosition();
            tryCallLuaFunction("tryCreateElement", (int)kind);
        }
    }

    void tryCreateElement(TitleShowElementType kind)
    {
        // These two are not copied from a template; CreateModelHolder takes care of them.
        if (kind is TitleShowElementType.ModeTitle or TitleShowElementType.BadgeModeTitle)
        {
            CreateModelHolder(kind);
            return;
        }
        // Texts and pictures hang under different roots. That is why setPosition moves both the
        // text block and ImageRoot to the same point.
        var parent = kind == TitleShowElementType.Root ? titleManager.m_textRoot : Images();
        if (AvatarTitleManager.Copy(titleManager.getSrcTitleElement(kind)?.Owner, parent) is not { } node) return;
        // Stored before the switch, because NodeOf and SetShown, which the steps below rely on,
        // look for the node here.
        Of(kind).Node = node;
        switch (kind)
        {
            case TitleShowElementType.Root:
                Arrange(node);
                BindTexts(node);
                tryCallLuaFunction("CreateTextGameObj", node.Owner);
                break;
            case TitleShowElementType.ProgressBarRoot:
                BindProgressBar(node);
                tryCallLuaFunction("CreateProgressBarObj", node.Owner);
                break;
            case TitleShowElementType.BelongIcon:
                tryCallLuaFunction("CreateBelongIcon", node.Owner);
                break;
            case TitleShowElementType.Fighting:
                tryCallLuaFunction("CreateFightImgObj", node.Owner);
                break;
            case TitleShowElementType.MASIMA:
                RefreshPoints();
                tryCallLuaFunction("CreateMasimaImgObj", node.Owner);
                break;
            case TitleShowElementType.SCOREIMG:
                RefreshScoreText();
                tryCallLuaFunction("CreateScoreImgObj", node.Owner);
                break;
            case TitleShowElementType.NAME_LEFT_ICON:
                // The new image doesn't carry the picture yet. With the old path still noted,
                // LoadIcon would take it for loaded and return.
                curNameLeftIconRes = "";
                LoadNameLeftIcon();
                tryCallLuaFunction("CreateGuildBattleSideImgObj", node.Owner);
                break;
            case TitleShowElementType.RESHIMG:
                EventTriggerListener.Get(node.Owner).onClick = OnBossReshImgClick;
                tryCallLuaFunction("CreateBossReshImgObj", node.Owner);
                break;
            case TitleShowElementType.STAR:
                BindStars(node);
                tryCallLuaFunction("CreateStarImgObj", node.Owner);
                break;
            case TitleShowElementType.WASHITI:
                EventTriggerListener.Get(node.Owner).onClick = OnBossWaShiTiImgClick;
                // The numbers may have come before the node; this writes the count and settles the
                // visibility again.
                RefreshDigging();
                tryCallLuaFunction("CreateWasShiTiImgObj", node.Owner);
                break;
            case TitleShowElementType.PLAT_VIP:
                curPlatVipIconRes = "";
                LoadPlatVipIcon();
                break;
        }
    }

    // The own plate draws above all others.
    void Arrange(RectNode node)
    {
        // Later siblings draw over earlier ones. Others go to the front of the list, so a plate
        // made after the own one still lies below it.
        if (IsOwn) node.SetAsLast();
        else node.SetAsFirst();
    }

    RectNode? Images()
    {
        // One group per plate, made with its first picture. While the manager's root is missing
        // nothing is made, and a later call can try again.
        if (ImageRoot.Alive() || !titleManager.m_ImagesRoot.Alive()) return ImageRoot;
        var group = new SceneObject("TitleImage", typeof(RectNode)) { Layer = titleManager.m_ImagesRoot.Owner.Layer };
        ImageRoot = (RectNode)group.Transform;
        ImageRoot.SetParent(titleManager.m_ImagesRoot, false);
        Arrange(ImageRoot);
        tryCallLuaFunction("CreateImageRoot", group);
        return ImageRoot;
    }
}
