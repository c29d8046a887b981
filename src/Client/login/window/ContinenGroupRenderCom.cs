/*
 * Fills a row of continents and folds out a grid of zones under the one that is clicked. The row
 * gets its data through setContinenGroupInfo; a click goes from ContinenItemRender.OnClick to
 * showLoginContinenVo, which marks the slot, fills the zone cells and makes the row taller. The
 * open row and the open slot are kept in the shared LoginUi, so opening one row can clear the mark
 * in another. Opening or closing switches the layout off, and OnFrame switches it on again.
 */
namespace Client;

/// <summary>A row of up to three continents. A chosen one opens the grid of its zones below the row.</summary>
public sealed class ContinenGroupRenderCom : Component
{
    /// <summary>
    /// The extra height of an open row is computed from this, so it has to agree with the columns
    /// that the grid really shows.
    /// </summary>
    const int ZonesInRow = 3;
    const float servetItemHeight = 82.2f;

    /// <summary>Places the rows; set in the window's template.</summary>
    public LayoutGroup? layoutGroup;

    readonly List<ContinenItemRender> continentItemList = [];
    readonly List<LoginServerItemCom> loginServerItemList = [];
    /// <summary>
    /// The grid's first child: it is the first cell and also the pattern that further cells are
    /// cloned from.
    /// </summary>
    SceneObject? srcLoginServerItemRender;
    Transform? serverListGroup;
    /// <summary>
    /// The size of the closed row; default means that it was not measured yet.
    /// </summary>
    Vector2 itemSize;

    public LoginUi? loginUI { get; private set; }

    RectNode Node => (RectNode)Transform;

    public override void OnCreated()
    {
        serverListGroup = Transform.Part("serverItemGrid")?.Transform;
        if (serverListGroup is { ChildCount: > 0 })
        {
            srcLoginServerItemRender = serverListGroup.Child(0).Owner;
            loginServerItemList.Add(srcLoginServerItemRender.GetOrAdd<LoginServerItemCom>());
        }
        hideServerListGroup();
        foreach (Transform slot in Transform.Part("continentItemGroup")?.Transform.Children ?? []) continentItemList.Add(new ContinenItemRender(this, slot));
    }

    public void setContinenGroupInfo(LoginUi loginUI, LoginContinenVo[]? row)
    {
        this.loginUI = loginUI;
        // A slot remembered from the old data would turn the next click on it into the second
        // click that closes.
        loginUI.selContinenItemRender = null;
        hideServerListGroup();
        ClearSelState();
        Owner.Active = row is { Length: > 0 };
        // With a null row the comparison is false, so every slot is emptied; a row of two fills
        // slots 0 and 1 and empties slot 2.
        for (int i = 0; i < continentItemList.Count; i++) continentItemList[i].setContinenItemRender(i < row?.Length ? row[i] : null);
    }

    public void hideServerListGroup()
    {
        if (serverListGroup.Alive()) serverListGroup.Owner.Active = false;
        resetConinenGropSize();
    }

    void resetConinenGropSize()
    {
        // Measured once, by the first hiding in OnCreated, before any grid has added height.
        // Measuring again later could take an open row's height for the closed one.
        if (itemSize == default) itemSize = Node.Size;
        Node.SizeDelta = itemSize;
    }

    public void ClearSelState()
    {
        foreach (ContinenItemRender slot in continentItemList) slot.setSelActive(false);
    }

    public void showLoginContinenVo(ContinenItemRender slot)
    {
        PauseLayout();
        loginUI!.OnSelContinentGroup(this);
        // The closing click has already hidden the grid and restored the height, so there is
        // nothing to fill.
        if (!refreshContinentItemListSelState(slot)) return;
        List<ClientServerInfo> zones = slot.continenVo!.serverList;
        if (serverListGroup.Alive()) serverListGroup.Owner.Active = zones.Count > 0;
        // Runs to the longer of both counts, so cells left from a longer list get null and hide.
        // Five zones with one cell clone four more; two zones after that hide cells 2 to 4.
        for (int i = 0; i < Math.Max(zones.Count, loginServerItemList.Count); i++)
        {
            if (i == loginServerItemList.Count) loginServerItemList.Add(Objects.Clone(srcLoginServerItemRender!, serverListGroup).GetOrAdd<LoginServerItemCom>());
            loginServerItemList[i].setClientServerInfo(loginUI, i < zones.Count ? zones[i] : null, false);
        }
        // Rounds up: 7 visible zones give (7 + 2) / 3 = 3 rows, which adds 246.6 to the height.
        int rows = (getShowLoginServerItemListCount() + ZonesInRow - 1) / ZonesInRow;
        Node.SizeDelta = itemSize + new Vector2(0, servetItemHeight * rows);
    }

    /// <summary>False when the slot was open: a second click closes it.</summary>
    bool refreshContinentItemListSelState(ContinenItemRender slot)
    {
        if (loginUI!.selContinenGroupRenderCom is { } before && before != this) before.ClearSelState();
        loginUI.selContinenGroupRenderCom = this;
        ClearSelState();
        if (loginUI.selContinenItemRender == slot)
        {
            loginUI.selContinenItemRender = null;
            hideServerListGroup();
            return false;
        }
        loginUI.selContinenItemRender = slot;
        slot.setSelActive(true);
        return true;
    }

    /// <summary>
    /// Goes by the cells and not by the zone list, because a cell can hide itself although its zone
    /// is in the list.
    /// </summary>
    public int getShowLoginServerItemListCount() => loginServerItemList.Count(item => item.Owner.Active);

    /// <summary>
    /// Takes the same path as a click, which toggles, so it relies on no slot being selected, as
    /// setContinenGroupInfo leaves it.
    /// </summary>
    public void tryOpenLastNewServerGroup()
    {
        if (continentItemList.Find(slot => slot.newMark) is { } slot)
        {
            showLoginContinenVo(slot);
            return;
        }
        resetConinenGropSize();
        PauseLayout();
    }

    // The next frame switches the layout on again, which places all rows anew.
    void PauseLayout()
    {
        if (layoutGroup.Alive()) layoutGroup.Enabled = false;
    }

    public override void OnFrame()
    {
        if (layoutGroup is { Enabled: false }) layoutGroup.Enabled = true;
    }
}

/// <summary>One continent in a row.</summary>
public sealed class ContinenItemRender
{
    readonly ContinenGroupRenderCom groupRenderCom;
    readonly Transform transform;
    readonly Text? name;
    readonly SceneObject? selection, newObject, recommendObject;
    readonly Image? stateIcon;

    public LoginContinenVo? continenVo { get; private set; }
    public bool newMark { get; private set; }

    public ContinenItemRender(ContinenGroupRenderCom group, Transform slot)
    {
        (groupRenderCom, transform) = (group, slot);
        name = slot.Part<Text>("serverName");
        selection = slot.Part("selImage");
        newObject = slot.Part("New");
        recommendObject = slot.Part("Recommend");
        stateIcon = slot.Part<Image>("Image");
        newObject.OrNull()?.Active = false;
        recommendObject.OrNull()?.Active = false;
        slot.GetComponent<Button>()?.OnClick.Add(OnClick);
    }

    public void setContinenItemRender(LoginContinenVo? vo)
    {
        continenVo = vo;
        transform.Owner.Active = vo != null;
        // Cleared before the early return, so that tryOpenLastNewServerGroup can't find a slot
        // that was emptied.
        newMark = false;
        if (vo == null) return;
        if (name.Alive()) name.Value = vo.name;
        newMark = vo.serverList.Exists(zone => zone.isNew);
        newObject.OrNull()?.Active = newMark;
        recommendObject.OrNull()?.Active = vo.serverList.Exists(zone => zone.isRecommend);
        // One free zone is enough for a coloured icon; without any, and so also with an empty
        // list, it is grey.
        UIMiscUtils.setImageGray(stateIcon, !vo.serverList.Exists(zone => zone.state == EServerState.Free));
    }

    public void setSelActive(bool active) => selection.OrNull()?.Active = active;

    void OnClick()
    {
        if (continenVo != null) groupRenderCom.showLoginContinenVo(this);
    }
}
