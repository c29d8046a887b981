namespace Client;

/// <summary>The badge of a member of the game hall, with a mark for a yearly one. Other editions don't show it.</summary>
[LuaVisible]
public sealed class GlimraInfo : Component
{
    const string NoMember = "UITexture/ui_glimra/glimr_n_0.png";

    RectNode root = null!, diamondTransform = null!;
    Image diamondImg = null!, yearImg = null!;
    Vector2 srcSizeDelta, diamondSizeDelta, diamondAnchoredPosition;

    public static bool enableCom => AppConst.isPzGame();

    [LuaHidden]
    public override void OnCreated()
    {
        if (!enableCom)
        {
            Owner.Active = false;
            return;
        }
        root = (RectNode)Transform;
        diamondImg = this.Part<Image>("diamondImg")!;
        yearImg = this.Part<Image>("yearImg")!;
        diamondTransform = (RectNode)diamondImg.Transform;
        (srcSizeDelta, diamondSizeDelta, diamondAnchoredPosition) = (root.SizeDelta, diamondTransform.SizeDelta, diamondTransform.AnchoredPosition);
    }

    /// <summary>Shows a membership as <see cref="UIMiscUtils.getPtVipValue"/> packs it; without a yearly mark the badge is narrower.</summary>
    public void SetInfo(uint ptVip)
    {
        if (!enableCom) return;
        string icon = UIMiscUtils.getGlimraIcon(ptVip, out bool yearly);
        UIResManager.getInstance().changeImgSourceSprite(diamondImg, icon.Length > 0 ? icon : NoMember, false);
        UIMiscUtils.setImageGray(diamondImg, icon.Length == 0);
        yearImg.Owner.Active = yearly;
        root.SizeDelta = yearly ? srcSizeDelta : diamondSizeDelta;
        diamondTransform.AnchoredPosition = yearly ? diamondAnchoredPosition : diamondAnchoredPosition with { X = 0 };
    }

    public float GetWidth() => enableCom ? root.Size.X : 0;
}
