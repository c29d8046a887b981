/*
 * Lists the ways to get an item beside its tooltip and starts the way the player chooses. Show
 * expects an array with the PropGetGuideVo first and the name of the asking window second, as
 * GuidQuickBuyManager.openLinkGuide builds it. A click on a way stores item and page in that
 * manager, sends the operation as an event and closes the window. It also closes when a frame page
 * opens or the frame itself closes.
 */
namespace Client;

/// <summary>The ways to get an item, beside what it is.</summary>
public sealed class GuideQuickBuyUI : UIControllerBase
{
    RectNode? win;
    RenderListCreater? listItemAgent;
    PropGetGuideVo? guideVo;
    string? tempCloseUI;
    Vector3? winPlace;

    public override void Init()
    {
        base.Init();
        win = this.Part<RectNode>("win");
        listItemAgent = this.Part<RenderListCreater>("win/Scroll View/Viewport/Content");
        listItemAgent?.SetClickFun(onListItemClick);
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(UIEvent.FRAMEELEMENT_OPEN, (_, _) => OnCloseBtnClick());
        // The closing of other windows is answered with true and otherwise ignored; only for
        // UIFrame does the right side run.
        registEventListen(UIEvent.WIN_CLOSE, (_, name) => name as string != UINameDict.UIFrame || OnCloseBtnClick());
    }

    public override void Show(object? data)
    {
        base.Show(data);
        regestMonseButtonDownClose([win]);
        var asked = data as object?[];
        guideVo = asked?.ElementAtOrDefault(0) as PropGetGuideVo;
        tempCloseUI = asked?.ElementAtOrDefault(1) as string;
        if (guideVo is not { } guide) return;
        // Rows of an earlier, longer list would otherwise stay visible below the new ones.
        listItemAgent.OrNull()?.HideAllRender();
        var param = ItemRenderParam.CreateDefealtItemRenderParam(this, false);
        // The index remains the position in waysList, so ways left out leave gaps: if the second
        // of three is disabled, rows 0 and 2 are made.
        for (var i = 0; i < guide.waysList.Count; i++)
            if (!AppConst.iosVerfiying || !guide.waysList[i].iosVerfiyingDisable) listItemAgent.OrNull()?.CreateOrUpdateRender(guide.waysList[i], i, param);
        ShowItem(guide);
        if (!win.Alive()) return;
        // The place is remembered once, because Show also runs on updates. Adding an offset of 10
        // to the current position would shift the window by 20 after two calls.
        winPlace ??= win.LocalPosition;
        win.LocalPosition = winPlace.Value + guide.offset;
    }

    public override void onUpdate(object? data) => Show(data);

    void ShowItem(PropGetGuideVo guide)
    {
        if (this.Part("ItemToolTips") is not { } place) return;
        // A template may put an instance below the node.
        var holder = place.Transform.ChildCount > 0 ? place.Transform.Child(0).Owner : place;
        // A tooltip from an earlier Show is reused; Init runs only for one added here.
        if (holder.GetComponent<ItemToolTips>() is not { } tips)
        {
            tips = holder.AddComponent<ItemToolTips>();
            tips.Init();
        }
        tips.setQuickBuy(true);
        tips.Show(new PropVo { propId = guide.propId });
        holder.Transform.LocalPosition = guide.offset;
    }

    public override void OnDisabled()
    {
        base.OnDisabled();
        Close();
    }

    bool OnCloseBtnClick()
    {
        Close();
        return true;
    }

    public override void onClickRegestTransformCallBack()
    {
        // While the item tooltip window is open, a press does not close this one.
        if (!UIManager.getInstance().IsShow(UINameDict.ItemToolTips)) base.onClickRegestTransformCallBack();
    }

    void onListItemClick(int index, object? data)
    {
        if (data is not PropGetWayVo way || guideVo is not { } guide) return;
        // Item and page are stored before the event goes out, so that whoever handles it can
        // already read them.
        var shop = GuidQuickBuyManager.getInstance();
        (shop.currPropId, shop.toggleId) = (guide.propId, way.toggleId);
        UIManager.getInstance().isGuideQuickClick = true;
        if (way.opt is { } operation)
        {
            // With null the operation has no window to close, so the one that asked stays open.
            operation.tempCloseUI = way.dontClosePreUI ? null : tempCloseUI;
            EventManager.getInstance().Send(GameOptEvent.EXECUTEOPTEVENT, operation);
        }
        Close();
    }
}
