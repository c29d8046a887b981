/*
 * Shows a gain in power as a banner that fades by itself. SetFightType chooses the look;
 * ShowFightChange then sets the number, replays the particles and schedules FadeOut, which
 * schedules onSetFalse to switch the banner off. The fields shown and holds carry the running sum
 * from one call to the next until the fade begins. SetFightType belongs before ShowFightChange,
 * because a change of kind ends that sum.
 */
namespace Client;

/// <summary>The banner that pops up when the player's power has grown.</summary>
public sealed class FightChangeEffect : Component
{
    const int MagicPower = 1, Power = 2;
    const float HoldSeconds = 2, FadeSeconds = 1;

    int _fightType;
    Text? fightNumText;
    UINumberEffectComNew? uINumberEffectCom;
    Image? fightBg, addBg, textImg;
    SceneObject? zhanLiTrl, yuanLiTrl;
    ulong shown;
    bool holds;

    public override void OnCreated()
    {
        fightBg = GetComponent<Image>();
        fightNumText = Transform.Part<Text>("fightNum");
        uINumberEffectCom = Transform.Part<UINumberEffectComNew>("fightNum");
        textImg = Transform.Part<Image>("Image");
        addBg = Transform.Part<Image>("Image/add");
        zhanLiTrl = Transform.Part("Image/zhanli");
        yuanLiTrl = Transform.Part("Image/yuanli");
    }

    /// <summary>Takes on the look of a kind of power; one without a look leaves the last one.</summary>
    public void SetFightType(int fightType)
    {
        // Returning early leaves holds untouched, so gains of the same kind keep adding up.
        if (fightType == _fightType) return;
        (_fightType, holds) = (fightType, false);
        if (!DataManager.getInstance().fightCfgDic.TryGetValue(fightType, out var look)) return;
        if (fightNumText != null && FloatFonts.Get(look.fontStr) is { } font) fightNumText.Font = font;
        foreach (var (image, sprite) in new[] { (fightBg, look.fightBg), (addBg, look.addBg), (textImg, look.textImg) })
            // The ground is stretched behind all of it.
            if (image != null && sprite.Length > 0) UIResManager.getInstance().changeImgSprite(image, sprite, image != fightBg);
        // A kind other than these two hides both nodes.
        if (yuanLiTrl.Alive()) yuanLiTrl.Active = fightType == MagicPower;
        if (zhanLiTrl.Alive()) zhanLiTrl.Active = fightType == Power;
    }

    /// <summary>A gain that comes while the last one can still be read is added to it.</summary>
    public void ShowFightChange(ulong changeNum)
    {
        // A gain of 300 followed by 200 within two seconds shows +500. Once FadeOut has run, the
        // 200 would stand alone.
        changeNum += holds ? shown : 0;
        (shown, holds) = (changeNum, true);
        // A pending FadeOut or onSetFalse of the last gain would otherwise cut this one short.
        CancelCalls();
        Owner.Active = true;
        Owner.GetOrAdd<NoticePlace>().Set(new(0, 117), new(-88, 290));
        // Brings back full opacity at once, since an earlier fade may have left the graphics
        // partly transparent.
        Fade(1, 0);
        if (fightNumText != null) fightNumText.Value = "+" + changeNum;
        uINumberEffectCom?.playEff(0, changeNum);
        var burst = _fightType == MagicPower ? yuanLiTrl : zhanLiTrl;
        foreach (var particles in burst.OrNull()?.FindAllBelow<Particles>() ?? []) particles.Replay();
        // An earlier scale animation has to stop before the size is reset, or both would drive the
        // same scale.
        Tweens.Kill(Transform);
        Transform.LocalScale = new(0.5f);
        Tweens.Scale(Transform, 1, 0.2f).SetEase(Ease.InOutBack);
        CallLater(nameof(FadeOut), HoldSeconds);
    }

    void Fade(float alpha, float seconds)
    {
        foreach (var graphic in Owner.FindAllBelow<Graphic>(true)) graphic.FadeTo(alpha, seconds);
    }

    void FadeOut()
    {
        holds = false;
        Fade(0, FadeSeconds);
        CallLater(nameof(onSetFalse), FadeSeconds);
    }

    public void onSetFalse()
    {
        holds = false;
        CancelCalls();
        Owner.Active = false;
    }
}
