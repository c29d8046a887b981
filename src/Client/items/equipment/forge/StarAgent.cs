/*
 * Paints a row of star images under a group and moves an effect onto the last lit star. The
 * constructor collects the children star0, star1 and so on, and looks up the effect if it is given
 * a name. setCurNum stores the number that showEffect works from, so it has to come first.
 * starOver and starLeave repaint a range without touching that number.
 */
namespace Client;

/// <summary>A row of stars, the first of them lit, with an effect over the last lit one.</summary>
[LuaVisible]
public sealed class StarAgent
{
    readonly Transform _starGroup;
    readonly int _starMaxNum;
    readonly List<Transform> _starList = [];
    string _starLightimgset, _starGrayimgset;
    int _curNum;
    ParticleEffectCom? pEffect;
    Vector3 orgStarEff;

    public StarAgent(Transform starGroup, int maxNum, string starLightimgset, string starGrayimgset, int lineNum, string effName)
    {
        (_starGroup, _starMaxNum, _starLightimgset, _starGrayimgset) = (starGroup, maxNum, starLightimgset, starGrayimgset);
        // A missing child is skipped, so the stars after it move down one index in the list.
        for (int i = 0; i < maxNum; i++)
            if (starGroup.Part("star" + i) is { } star) _starList.Add(star.Transform);
        if (!string.IsNullOrEmpty(effName)) setStarEff(effName);
    }

    public void setStarEff(string effName)
    {
        pEffect = _starGroup.Part<ParticleEffectCom>(effName);
        if (!pEffect.Alive()) return;
        // The resting place is kept because showEffect measures from it each time, so shifts don't
        // add up.
        orgStarEff = pEffect.Transform.LocalPosition;
        hideEffect();
    }

    public void setStar0imgset(string path) => _starLightimgset = path;
    public void setStar1imgset(string path) => _starGrayimgset = path;
    public Transform getStarGroup() => _starGroup;
    public Transform? getStar(int index) => index >= 0 && index < _starList.Count ? _starList[index] : null;

    public void setCurNum(int n)
    {
        _curNum = n;
        Show(0, n, _starLightimgset);
        Show(n, _starMaxNum, _starGrayimgset);
    }

    void Show(int from, int to, string path)
    {
        // Both ends are clamped to the stars that were found.
        for (int i = Math.Max(0, from); i < Math.Min(to, _starList.Count); i++)
            UIResManager.getInstance().changeImgSprite(_starList[i].GetComponent<Image>(), path, false);
    }

    public void showEffect()
    {
        if (_curNum < 1 || !pEffect.Alive()) return;
        float gap = _starList.Count > 1 ? _starList[1].LocalPosition.X - _starList[0].LocalPosition.X : 0;
        // With orgStarEff.X at 10, a gap of 30 and three lit stars, X becomes 10 + 30 * 2 = 70.
        pEffect.Transform.LocalPosition = pEffect.Transform.LocalPosition with { X = orgStarEff.X + gap * (_curNum - 1) };
        pEffect.rePlay();
    }

    public void hideEffect() => pEffect.OrNull()?.Owner.Active = false;
    public void starOver(int lv, int curNum, string path) => Show(lv, curNum, path);
    public void starLeave(int lv, string path) => Show(lv, _starMaxNum, path);
}
