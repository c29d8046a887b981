/*
 * Shows one PropGetWayVo as a row and passes on the click on it. SetData fills the row and
 * compares the player's level with openLv to decide whether the mask covers it; the mask's own
 * button only refuses.
 */
namespace Client;

/// <summary>One way to get an item. A locked one tells the level that opens it.</summary>
public sealed class GuideQuickRender : UIRenderBase, IPointerClick
{
    Image? tuijian, icon;
    Text? desc, openLv;
    SceneObject? mask;

    public override void Init()
    {
        base.Init();
        tuijian = this.Part<Image>("tuijian");
        icon = this.Part<Image>("icon");
        desc = this.Part<Text>("desc");
        openLv = this.Part<Text>("openLv");
        mask = this.Part("mask");
        this.Part<Button>("mask")?.OnClick.Add(() => GuildManager.Refuse(GuideTexts.StillLocked));
    }

    public override void SetData(int index, object? data, object? otherParam)
    {
        base.SetData(index, data, otherParam);
        if (data is not PropGetWayVo way) return;
        tuijian.OrNull()?.Owner.Active = way.needTJ;
        UIResManager.getInstance().changeImgSourceSprite(icon, way.img, false);
        desc.OrNull()?.Value = way.titleDesc;
        // The level itself already opens the way: with openLv 50, level 49 is locked and 50 is
        // not.
        var locked = GameMain.getInstance().m_SelfPlayer.level < way.openLv;
        openLv.OrNull()?.Owner.Active = locked;
        openLv.OrNull()?.Value = way.openLv + GuideTexts.OpensIt;
        mask.OrNull()?.Active = locked;
    }

    public void OnPointerClick(PointerEvent e)
    {
        // The page is stored before the handler runs, so the handler can read it from the manager.
        if (baseData is PropGetWayVo way) GuidQuickBuyManager.getInstance().toggleId = way.toggleId;
        onClickDown?.Invoke(Owner);
    }
}
