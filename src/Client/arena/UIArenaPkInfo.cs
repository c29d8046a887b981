/*
 * Fills the duel window and keeps it current. Show takes both fighters from the manager's duel
 * record and sets full bars, while each HP_CHANGE event reads the health of both anew. OnFrame
 * runs the count-down, whose clock is the manager's static startPkTime: a value above 0 sets it
 * going, each step moves it on, and the end puts it back to 0.
 */
namespace Client;

/// <summary>Who fights in the arena and how they fare, and the count-down before.</summary>
public sealed class UIArenaPkInfo : UIControllerBase
{
    const float Step = 0.65f, GrowTime = 0.2f, FirstScale = 6;
    const int CountFrom = 3;

    /// <summary>
    /// Kept from high to low because the first match wins, with 0 last to catch the rest. Level 600
    /// gets lv3 and shows 30; level 370 isn't above 370, so it gets lv and shows 370.
    /// </summary>
    static readonly (int Above, string Badge)[] tiers = [(920, "lv4"), (570, "lv3"), (370, "lv2"), (0, "lv")];

    Image? attackerHpBar, defencerHpBar;
    Text? startCountDownText;
    int countDownTime = CountFrom;

    static ArenaPkManager Arena => ArenaPkManager.getInstance();

    public override void Init()
    {
        base.Init();
        attackerHpBar = this.Part<Image>("attackerInfo/hpBar/Bar");
        defencerHpBar = this.Part<Image>("defencerInfo/hpBar/Bar");
        startCountDownText = this.Part<Text>("readyCountDown");
    }

    public override void Show(object? data)
    {
        base.Show(data);
        setBaseInfo();
        UIMiscUtils.setImageFillAmount(attackerHpBar, 1);
        UIMiscUtils.setImageFillAmount(defencerHpBar, 1);
    }

    /// <summary>Another duel while this one still shows.</summary>
    public override void onUpdate(object? data)
    {
        base.onUpdate(data);
        Show(data);
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(ArenaEvent.HP_CHANGE, (_, _) =>
        {
            updateHp();
            return true;
        });
    }

    void setBaseInfo()
    {
        if (Arena.arenaPKInfo is not { } duel) return;
        var (challenger, defender) = (duel.challengeRoleInfo.roleVo, duel.defenceRoleInfo.roleVo);
        ShowSide("attackerInfo", challenger, UIMiscUtils.getRoleShowName(challenger.name), challenger.level);
        // A defender of type 0 is shown with the challenger's level.
        ShowSide("defencerInfo", defender, defender.name.Length == 0 ? ArenaTexts.NamelessDefender : UIMiscUtils.getRoleShowName(defender.name),
            duel.defenceRoleInfo.type != 0 ? defender.level : challenger.level);
    }

    void ShowSide(string side, RoleVo role, string name, int level)
    {
        this.Part<Text>(side + "/name")?.Value = name;
        // Type 0 leaves the head picture as it is.
        if (role.type != 0) UIResManager.getInstance().changeImgSprite(this.Part<Image>(side + "/headImg"), UIMiscUtils.getHeadImage(role.type, role.hair), false);
        var tier = Array.Find(tiers, t => level > t.Above || t.Above == 0);
        this.Part<Text>(side + "/levelText")?.Value = (level - tier.Above).ToString();
        UIResManager.getInstance().changeImgSprite(this.Part<Image>(side + "/levelBg"), $"UITexture/MainUI/head/{tier.Badge}.png", false);
    }

    void updateHp()
    {
        UIMiscUtils.setImageFillAmount(attackerHpBar, getHpPercent(true));
        UIMiscUtils.setImageFillAmount(defencerHpBar, getHpPercent(false));
    }

    /// <summary>
    /// A missing fighter or a maximum of 0 gives an empty bar and avoids dividing by zero.
    /// </summary>
    static float getHpPercent(bool attacker) => Arena.getArenaRoleAICom(attacker) is { maxHp: > 0 } fighter ? (float)fighter.curHp / fighter.maxHp : 0;

    public override void OnFrame()
    {
        base.OnFrame();
        if (ArenaPkManager.startPkTime <= 0 || GameTime.Now - ArenaPkManager.startPkTime <= Step || !startCountDownText.Alive()) return;
        // Shows 3, 2, 1 and S, each a little over 0.65 seconds after the last; one wait later the
        // text is emptied and the counter made ready for the next duel.
        if (countDownTime < 0)
        {
            (ArenaPkManager.startPkTime, countDownTime) = (0, CountFrom);
            startCountDownText.Value = "";
            return;
        }
        ArenaPkManager.startPkTime = GameTime.Now;
        startCountDownText.Transform.LocalScale = new(FirstScale);
        Tweens.Scale(startCountDownText.Transform, 1, GrowTime);
        startCountDownText.Value = countDownTime == 0 ? "S" : countDownTime.ToString();
        countDownTime--;
    }
}
