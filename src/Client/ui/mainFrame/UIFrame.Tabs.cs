/*
 * Builds the tab column and turns a press on a button, or a call from elsewhere, into a change of
 * page. BuildTabs runs after curIndex is set and before the first page shows; it adds the buttons,
 * marks the current one and fits the column to their number. Every switch ends in
 * OnTabIndexChange, which checks the lock, hides the old page and shows the new one. InitTabs
 * notes the laid-out positions that later placing starts from, so it must run before a frame moves
 * anything.
 */
namespace Client;

// The column of tab buttons. A button's toggle carries the tab's number in its name, since elements may have no button.
public sealed partial class UIFrame
{
    /// <summary>More tabs than this stand closer together and can be scrolled.</summary>
    const int ShowTabDownCount = 5;
    /// <summary>The tabs that show without scrolling.</summary>
    const int needTruePageTabNum = 4;
    /// <summary>Units a second while the button below the column is held.</summary>
    const float moveSpeed = 350;
    const int PageBesideRightTabs = 136, PageBesideLeftTabs = 204;
    static readonly Vector2 longListSize = new(172, 537);

    RectNode? tabGroup, scrollListRect, togContentRect;
    ScrollView? scrollRect;
    ToggleGroup? leftToggleGroup;
    LineLayout? tabLayGroup;
    UIButtonPointerDownCom? downCom;
    UIAnchorsPosAni? tabGroupAni;
    Vector2 tabGroupAnchoredPos, scrolListOriPos, scrolListSizeData, togContentOrignPos;
    float togHit;
    readonly List<AssetGameObjectProxy> tabBtnProxyList = [];
    readonly List<Toggle> toggleBtnList = [];

    void InitTabs()
    {
        tabGroup = Part<RectNode>("tabGroup");
        scrollListRect = Part<RectNode>("tabGroup/tabList");
        scrollRect = Part<ScrollView>("tabGroup/tabList");
        scrollRect?.OnChanged.Add(scrollRectChange);
        togContentRect = Part<RectNode>("tabGroup/tabList/Viewport/Content");
        leftToggleGroup = togContentRect?.GetComponent<ToggleGroup>();
        tabLayGroup = togContentRect?.GetComponent<LineLayout>();
        downCom = Part<UIButtonPointerDownCom>("tabGroup/downBtn");
        downCom?.onPress.Add(onDownBtnPress);
        SetActive(downCom?.Owner, false);
        tabGroupAnchoredPos = tabGroup?.AnchoredPosition ?? default;
        togContentOrignPos = togContentRect?.AnchoredPosition ?? default;
        (scrolListOriPos, scrolListSizeData) = (scrollListRect?.AnchoredPosition ?? default, scrollListRect?.SizeDelta ?? default);
    }

    void BuildTabs(UIFrameVo frame)
    {
        var first = frame.elementList[0];
        // A single tab without a name needs no column, so no button is made.
        if (first.tabName.Length == 0 && frame.elementList.Count < 2)
        {
            PlacePages(PageBesideLeftTabs);
        }
        else
        {
            // Elements skipped here get no button but can still be opened through selecteTable.
            foreach (var element in frame.elementList)
                if (element.tabPrefab != "HideTable" && !(element.iosVerfiyingDisable && AppConst.iosVerfiying)) addTabElement(element);
            if (togContentRect != null && tabLayGroup != null)
                togContentRect.Height = (togHit + tabLayGroup.Spacing) * frame.elementList.Count - 1;
            // Needs togHit and the proxies from the loop above.
            setTabPos(curIndex);
            // curIndex is already this tab, so OnTabIndexChange returns at once and no page is
            // loaded twice; the caller shows the first page.
            selecteTable(curIndex);
            setTabGroupPos(first.tabPrefab);
        }
        // Six buttons are the first count that gets the long list, the narrow spacing and the
        // button below.
        var many = toggleBtnList.Count > ShowTabDownCount;
        SetActive(downCom?.Owner, many);
        scrollListRect?.SizeDelta = frame.hideLeftBar ? default : many ? longListSize : scrolListSizeData;
        if (!frame.hideLeftBar) tabLayGroup?.Spacing = many ? 4 : 8;
        // Comes after setTabGroupPos, which sets X to 0, so that the record's offset stands.
        if (tabGroup != null) tabGroup.AnchoredPosition = tabGroup.AnchoredPosition with { X = first.tabPrefabOffestX };
    }

    void addTabElement(UIFrameElementVo element)
    {
        var proxy = AssetGameObjectProxy.Create();
        // Listed before the load, so that ClearTabs also releases a proxy whose button failed to
        // load.
        tabBtnProxyList.Add(proxy);
        var template = PathOf(element.tabPrefab.Length == 0 ? "UIFrameTabItem" : element.tabPrefab);
        if (togContentRect == null || proxy.LoadRes(template, GameAssetType.GameAsset_Prefab) is not SceneObject button) return;
        Place(button, togContentRect);
        togHit = (button.Transform as RectNode)?.Height ?? togHit;
        button.GetComponent<UIFrameTabItemCom>()?.setUserData(element);
        if (Util.Get<Toggle>(button, "ToggleBtn") is not { } toggle) return;
        // Tab 3 with the prompt "mail" is named "3_mail"; ToggleOf reads the 3 back from before
        // the first underscore.
        toggle.Owner.Name = element.promptName.Length == 0 ? $"{element.tabID}" : $"{element.tabID}_{element.promptName}";
        toggle.Group = leftToggleGroup;
        // Switching tabs changes two toggles; only the one turned on may change the page.
        toggle.OnChanged.Add(on =>
        {
            if (on) onTabChange(element.tabID);
        });
        toggleBtnList.Add(toggle);
    }

    void onTabChange(int index)
    {
        AudioManager.PlaySound(SoundType.TAB_CHANGE);
        OnTabIndexChange(index);
    }

    /// <summary>
    /// Parses the name of each living toggle it passes, so a name that doesn't start with a number
    /// throws.
    /// </summary>
    Toggle? ToggleOf(int tabID) => toggleBtnList.Find(t => t.Alive() && int.Parse(t.Owner.Name.Split('_')[0]) == tabID);

    /// <summary>Does what a press on the tab does, also where it has no button.</summary>
    [LuaVisible]
    public void selecteTable(int tabID)
    {
        // Going through the toggle keeps the column and the page in step. A tab without a button,
        // or one already on, is changed directly.
        if (ToggleOf(tabID) is { On: false } toggle) UIManager.SelecteToggle(toggle);
        else OnTabIndexChange(tabID);
    }

    [LuaVisible]
    public void OnTabIndexChange(int index)
    {
        // A tab that shows already isn't reopened, and an index without an element is ignored.
        if (index == curIndex || ElementAt(index) is not { } element) return;
        if (!isFunOpen(element))
        {
            UIManager.getInstance().ShowHintMsg(UITexts.PageStillLocked);
        }
        else
        {
            // Both calls work on the tab being left, so they must come before curIndex changes.
            tryMarkRevertTable(index, element);
            hideElement();
            curIndex = index;
            _speicBgImage = "";
            showElement();
        }
        // The column says which page shows, whoever changed it or refused to.
        ToggleOf(curIndex)?.SetQuietly(true);
    }

    /// <summary>An overlay leads back to where it was opened.</summary>
    [LuaVisible]
    public void tryMarkRevertTable(int index, UIFrameElementVo elementVo) => waiteRevertIndex = elementVo.overrideTable ? curIndex : -1;

    [LuaVisible]
    public void setTableActive(int tabID, bool active)
    {
        // Here tabID is a position among the content's children, not the number in a toggle's
        // name.
        if (togContentRect != null && tabID < togContentRect.ChildCount) togContentRect.Child(tabID).Owner.Active = active;
    }

    void PlacePages(float x)
    {
        if (u_content != null) u_content.AnchoredPosition = u_content.AnchoredPosition with { X = x };
    }

    /// <summary>The default buttons stand at the right edge, others at the left one.</summary>
    void setTabGroupPos(string tabPrefab)
    {
        // The side doubles as the horizontal anchor: 1 is the right edge, 0 the left.
        var side = tabPrefab.Length == 0 ? 1 : 0;
        PlacePages(side == 1 ? PageBesideRightTabs : PageBesideLeftTabs);
        scrollListRect?.AnchoredPosition = side == 0 ? new(27, -100) : toggleBtnList.Count > ShowTabDownCount ? new(75, 11) : scrolListOriPos;
        if (tabGroup == null) return;
        (tabGroup.AnchorMin, tabGroup.AnchorMax, tabGroup.Pivot) = (new(side, 0), new(side, 1), new(side, 0.5f));
        tabGroup.AnchoredPosition = new(0, tabGroupAnchoredPos.Y);
    }

    /// <summary>Scrolls the column so that the tab can be seen.</summary>
    void setTabPos(int index)
    {
        if (togContentRect == null) return;
        // With seven active tabs, index 6 gives 7 - 4 = 3, so the content moves up by three
        // buttons with their spacing; index 3 gives 0 and the content stays at its original place.
        var above = tabBtnProxyList.Take(index + 1).Count(t => t.isActive()) - needTruePageTabNum;
        togContentRect.AnchoredPosition = above <= 0 ? togContentOrignPos : new(togContentOrignPos.X, (togHit + (tabLayGroup?.Spacing ?? 0)) * above);
    }

    void scrollRectChange(Vector2 position)
    {
        // Short columns are left alone, so their button stays hidden as BuildTabs set it.
        if (toggleBtnList.Count > ShowTabDownCount) SetActive(downCom?.Owner, position.Y > 0);
    }

    void onDownBtnPress()
    {
        if (togContentRect != null && scrollRect is { VerticalPosition: > 0 })
            togContentRect.LocalPosition += new Vector3(0, GameTime.Delta * moveSpeed, 0);
    }

    [LuaVisible]
    public void playTabUIAnimation()
    {
        if (tabGroup == null) return;
        // Starts one column width to the right, from where the slide brings it back.
        tabGroup.AnchoredPosition = tabGroupAnchoredPos + new Vector2(tabGroup.Width, 0);
        // Sets the slide up on the first call only; later calls replay it with the same offset.
        Slide(ref tabGroupAni, tabGroup, UIAnchorsPosAni.EAnchorsType.horizontal, -tabGroup.Width);
        tabGroupAni.ResetPos();
        tabGroupAni.PlayAni(false);
    }

    void ClearTabs()
    {
        foreach (var button in tabBtnProxyList)
        {
            // Detached at once, so that the next frame's buttons stand alone.
            button.getTransform()?.SetParent(null, false);
            button.destroy();
        }
        tabBtnProxyList.Clear();
        toggleBtnList.Clear();
        SetActive(downCom?.Owner, false);
    }

    /// <summary>
    /// Undoes the offset of a frame's record and any slide, back to the position noted by InitTabs.
    /// </summary>
    void ResetTabs() => tabGroup?.AnchoredPosition = tabGroupAnchoredPos;
}
