/*
 * Shows the picture of a level and at most one effect. setVipLv hides the object at level 0, else
 * runs init if the picture isn't there yet, and clips the shown effect to maskTran if one is set.
 */
namespace Client;

/// <summary>The badge of a VIP level; the highest levels glitter.</summary>
[LuaVisible]
public sealed class VipImgCom : Component
{
    const int FirstEffectLevel = 10;

    /// <summary>Cuts the glitter, where the badge is in a list.</summary>
    public Transform? maskTran;
    public int effectType = (int)UICanvasType.FrameCanvas;

    Image? vipImg;
    readonly List<SceneObject> effectList = [];

    public void init()
    {
        vipImg = this.Part<Image>("lvImg");
        effectList.Clear();
        // With four children the names effect1 to effect3 are tried; a missing one is skipped,
        // which moves later effects one index down.
        for (var i = 1; i < Transform.ChildCount; i++)
        {
            if (this.Part("effect" + i) is not { } effect) continue;
            effect.Active = false;
            effectList.Add(effect);
        }
    }

    public void setVipLv(int lv)
    {
        Owner.Active = lv != 0;
        if (lv == 0) return;
        if (!vipImg.Alive()) init();
        UIResManager.getInstance().changeImgSourceSprite(vipImg, $"UITexture/ui_topList/vip/V{lv}.png", true);
        // Index 0 belongs to level 10, so level 12 shows index 2 and level 9 none.
        for (var i = 0; i < effectList.Count; i++) effectList[i].Active = lv == i + FirstEffectLevel;
        if (lv - FirstEffectLevel is >= 0 and var shown && shown < effectList.Count && maskTran is RectNode mask)
            UIMiscUtils.setParticleEffectClipRect(effectList[shown], UIMiscUtils.getUIClipRect(mask, (UICanvasType)effectType));
    }
}
