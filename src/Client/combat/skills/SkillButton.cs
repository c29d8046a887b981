/*
 * Binds one button to a skill and shows that skill's rest, lock and lending time. setSkillId
 * listens for the start event of the skill's rest; the event and OnEnabled both take the remaining
 * time from SkillManager and start the CdEffect, whose running state then blocks Cast. For a
 * borrowed skill, setCloneIdTime has to come before setSkillId, because the event name is built
 * from cloneSkillId at that moment. Clear ends the listening and makes the button ready for
 * another skill.
 */
namespace Client;

/// <summary>
/// One skill on a battle bar: its icon, whether it can be used, how long it rests, and how long a borrowed one stays. A click casts it.
/// </summary>
[LuaVisible]
public sealed class SkillButton : Component, IPointerDown, IPointerUp
{
    const int SkillTip = 26, ExplainTip = 6;
    const int GeneralsFrame = 4, GeneralsTab = 2, GeneralsPage = 1;
    const float PressSeconds = 0.1f;
    static readonly Vector3 addScale = new(0.05f, 0.05f, 0.05f);

    /// <summary>Called with the skill when somebody presses one that isn't learned.</summary>
    public Action<uint>? notStudySkillClick;
    /// <summary>Shown while the skill is locked, unless <see cref="ignoreStudy"/> is set.</summary>
    public SceneObject? levelTextObj;
    /// <summary>
    /// Only keeps the level text hidden; a skill that isn't learned still can't be cast.
    /// </summary>
    public bool ignoreStudy;
    /// <summary>What a click explains beside casting.</summary>
    public int clickType;

    Image? iconImg, limitImg;
    CdEffect? cdEffect;
    ParticleEffectCom? cdOverEffectCom, pushParticleEffect;
    UISimpleEffectCom? tempEff;
    Transform? limitImgTrans;
    /// <summary>
    /// Not 0 while the button holds a borrowed skill, which then needs no learning and rests by its
    /// own clock.
    /// </summary>
    uint cloneSkillId;
    /// <summary>
    /// The first is a moment on GameTime.Now, the second a length in seconds.
    /// </summary>
    float limitTime, limitMaxTime;
    bool skillIsActive = true;
    /// <summary>
    /// The name under which skillStartCD is registered, kept so that exactly this one is removed
    /// even if cloneSkillId has changed since.
    /// </summary>
    string curStarCDEventName = "";
    Vector3 srcScale = Vector3.One;

    /// <summary>0 for none.</summary>
    public uint skillId { get; private set; }

    static SkillManager Skills => SkillManager.getInstance();
    int TimeKind => cloneSkillId != 0 ? 1 : 0;

    [LuaHidden]
    public override void OnCreated()
    {
        // The children are optional: whichever is missing leaves its field null, and later uses
        // pass over it.
        cdEffect = GetComponent<CdEffect>();
        cdOverEffectCom = Transform.Find("cdEffect").OrNull()?.Owner.GetComponent<ParticleEffectCom>();
        pushParticleEffect = Transform.Find("pushEffect").OrNull()?.Owner.GetComponent<ParticleEffectCom>();
        tempEff = Transform.Find("tempBg/effect").OrNull()?.Owner.GetComponent<UISimpleEffectCom>();
        limitImgTrans = Transform.Find("limitCdImage").OrNull();
        limitImg = limitImgTrans?.Owner.GetComponent<Image>();
        foreach (var hidden in new[] { limitImgTrans?.Owner, cdOverEffectCom?.Owner, tempEff?.Owner }) hidden?.Active = false;
        if (cdEffect != null)
        {
            cdEffect.decimalNum = 0;
            cdEffect.SetCDOverEvent(CoolDownEnd);
        }
        // Taken before any press has changed the scale; each swelling starts from this size and
        // comes back to it.
        srcScale = Transform.LocalScale;
        GetComponent<Button>()?.OnClick.Add(onButtonClick);
    }

    /// <summary>
    /// Hiding the button may have cut a press short, so the scale goes back to srcScale. The
    /// countdown was cleared by OnDisabled and is started anew with what SkillManager says is left.
    /// </summary>
    [LuaHidden]
    public override void OnEnabled()
    {
        Tweens.Kill(Transform, true);
        if (!AppConst.isPzGame()) Tweens.Scale(Transform, srcScale, PressSeconds);
        // The bar was hidden meanwhile.
        if (skillId != 0 && skillIsActive && Skills.getSkillLastCD(skillId, TimeKind) is not 0 and var left) BeginCoolDown(left);
    }

    [LuaHidden]
    public override void OnDisabled()
    {
        if (skillId == 0) return;
        cdOverEffectCom.OrNull()?.Stop();
        ClearCdEffect();
    }

    [LuaHidden] public override void OnDestroyed() => removeSkillStartCDEvent();

    [LuaHidden]
    public override void OnFrame()
    {
        // The picture empties with the time: with 5 of 20 seconds left it is filled to 0.25.
        if (limitTime > GameTime.Now && limitMaxTime > 0 && limitImg.Alive()) limitImg.FillAmount = (limitTime - GameTime.Now) / limitMaxTime;
    }

    /// <summary>The same skill again only says whether it can be used.</summary>
    public void setSkillId(uint pSkillId, bool isBaseSkill, bool checkStudy, bool isActive)
    {
        // Stored before the comparison, so that a call with the same skill can still change it.
        skillIsActive = isActive;
        if (pSkillId == skillId) return;
        // The old skill's event must go before the new name overwrites it, or its rest would go on
        // reaching this button.
        removeSkillStartCDEvent();
        skillId = pSkillId;
        if (GameTblManager.getInstance().getSkillCfgVo(skillId, 1) is not { } row) return;
        iconImg = iconImg.OrNull() ?? Transform.Part<Image>("skillIcon");
        // A base skill only has its icon switched on: no event is registered for its rest, and its
        // lock isn't checked.
        if (isBaseSkill)
        {
            if (iconImg != null) iconImg.Enabled = true;
            return;
        }
        if (cloneSkillId != 0) ClearCdEffect();
        // The id is part of the name, so the button hears only of its own skill, and of either the
        // borrowed or the own rest.
        curStarCDEventName = (cloneSkillId != 0 ? SkillEvent.CLONESKILL_START_CD : SkillEvent.SKILL_START_CD) + skillId;
        EventManager.getInstance().Add(curStarCDEventName, skillStartCD);
        if (row.icon > 0 && iconImg != null)
        {
            UIResManager.getInstance().changeImgSprite(iconImg, $"UITexture/skillIcons/{row.icon}{(AppConst.isPzGame() ? "_Win" : "")}.png", false);
            iconImg.Enabled = true;
            // With checkStudy, setSkillLockState below decides whether the icon's object is shown.
            if (!checkStudy) iconImg.Owner.Active = true;
        }
        if (checkStudy) setSkillLockState();
    }

    /// <summary>Only what can be used has its icon.</summary>
    public void setSkillLockState()
    {
        // A borrowed skill is usable without being learned; an own one must be both learned and
        // active.
        bool usable = cloneSkillId != 0 || (Skills.isSkillStudy(skillId) && skillIsActive);
        setSkillIconVisible(usable);
        if (!usable) ClearCdEffect();
        if (levelTextObj.Alive()) levelTextObj.Active = !usable && !ignoreStudy;
    }

    /// <summary>The skill is borrowed, for some seconds of a whole time.</summary>
    public void setCloneIdTime(uint skillId, uint time, uint maxTime)
    {
        // An id of 0 brings the button back to the skill's own clock. The time is turned into an
        // end: at 100, with 5 of 20 seconds left, limitTime is 105 and OnFrame counts down to it.
        cloneSkillId = skillId;
        (limitTime, limitMaxTime) = time != 0 ? (GameTime.Now + time, maxTime) : (0, 0);
        if (limitImgTrans.Alive()) limitImgTrans.Owner.Active = time != 0;
    }

    /// <summary>
    /// The explanation comes whether or not the cast succeeds. AimAndUse looks for an enemy by
    /// itself, which clickSkill leaves out.
    /// </summary>
    public void onButtonClick()
    {
        showSkillOpenTips();
        Cast(Skills.AimAndUse);
    }

    /// <summary>
    /// Case 1 opens the frame only if its function is open and otherwise falls to the plain case 1,
    /// which explains. A clickType without a case shows nothing.
    /// </summary>
    public void showSkillOpenTips()
    {
        var ui = UIManager.getInstance();
        switch (clickType)
        {
            case 1 when DataManager.getInstance().isFunctionOpen((int)FunctionOpenID.WujiangFunId):
                ui.ShowMainFrame(GeneralsFrame, GeneralsTab, GeneralsPage);
                break;
            case 1:
                Explain(10054);
                break;
            case 2:
                ui.ShowHintMsg(CombatTexts.SkillWorksByItself);
                break;
            case 3:
                Explain(22061);
                break;
            case 4:
                ui.Show(UINameDict.WujiangZZActiveUI);
                break;
        }

        static void Explain(int text) => ToolTipsManager.getInstance().showToolTips(ExplainTip, text, false);
    }

    /// <summary>Casts to where the player or a script has aimed, wherever enemies are.</summary>
    public void clickSkill() => Cast(Skills.useSkillAction);

    /// <summary>
    /// The order matters: an unlearned skill is reported to notStudySkillClick before the rest is
    /// looked at, and a NormalAttack on the same object may still refuse.
    /// </summary>
    void Cast(Action<uint, int, bool> use)
    {
        if (!skillIsActive) return;
        if (cloneSkillId == 0 && !Skills.isSkillStudy(skillId))
        {
            notStudySkillClick?.Invoke(skillId);
            return;
        }
        if (IsCding()) return;
        if (GetComponent<NormalAttack>() is { } strike && !strike.Attack())
        {
            // Says why.
            StateManager.getInstance().canAttackOperator(true, skillId);
            return;
        }
        pushParticleEffect.OrNull()?.rePlay();
        // The delegate returns nothing, so the event tells of a press that passed the checks
        // above, not of a cast that was made.
        use(skillId, TimeKind, true);
        EventManager.getInstance().Send(SkillEvent.PLAY_USE_SKILL);
    }

    /// <summary>The rest has begun, or is over before its time.</summary>
    public bool skillStartCD(string eventName, object? data)
    {
        // The event's data isn't used; the manager is asked, so 0 covers a rest that was ended
        // early.
        float left = Skills.getSkillLastCD(skillId, TimeKind);
        if (left == 0) ClearCdEffect();
        else BeginCoolDown(left);
        return left != 0;
    }

    /// <summary>
    /// The name is forgotten afterwards, so that a second call, as from OnDestroyed after Clear,
    /// removes nothing.
    /// </summary>
    public void removeSkillStartCDEvent()
    {
        if (curStarCDEventName.Length > 0) EventManager.getInstance().Rem(curStarCDEventName, skillStartCD);
        curStarCDEventName = "";
    }

    /// <summary>
    /// Judged by the countdown on display; SkillManager checks its own clock again when it casts.
    /// </summary>
    public bool IsCding() => cdEffect.OrNull()?.IsPlaying() == true;

    public void BeginCoolDown(float time)
    {
        if (IsCding()) ClearCdEffect();
        cdEffect.OrNull()?.StartCdEffect(time);
    }

    public void ClearCdEffect() => cdEffect.OrNull()?.ClearCDEffect();
    /// <summary>
    /// CdEffect calls this when a countdown ends, as registered in OnCreated.
    /// </summary>
    public void CoolDownEnd() => cdOverEffectCom.OrNull()?.Play();

    /// <summary>Explains a skill that can be used.</summary>
    public void PointerShowSkillTips()
    {
        if (!skillIsActive || !Skills.isSkillStudy(skillId)) return;
        var tips = ToolTipsManager.getInstance();
        // Above the bar, so that neither skills nor fight are covered.
        if (!AppConst.isPzGame()) tips.setClickMousePos(new(Screen.Width, Screen.Height * 0.59f, 0));
        tips.showToolTips(SkillTip, GameTblManager.getInstance().getSkillCfgVo(skillId, 1), AppConst.isPzGame());
    }

    /// <summary>The skill can be raised.</summary>
    public void playUpEff(bool b)
    {
        if (!tempEff.Alive()) return;
        tempEff.Owner.Active = b;
        tempEff.starPlay(b);
    }

    public void setSkillIconGrayState(bool gray) => UIMiscUtils.setImageGray(iconImg, gray);

    /// <summary>
    /// Switches the icon's whole object, whereas clearSkill only switches off its Image; setSkillId
    /// has to undo both.
    /// </summary>
    public void setSkillIconVisible(bool b)
    {
        if (iconImg.Alive()) iconImg.Owner.Active = b;
    }

    public void OnPointerDown(PointerEvent e) => Swell(srcScale + addScale);
    public void OnPointerUp(PointerEvent e) => Swell(srcScale);

    void Swell(Vector3 scale)
    {
        // A quick release would otherwise leave two tweens working on the same scale.
        Tweens.Kill(Transform, true);
        Tweens.Scale(Transform, scale, PressSeconds).SetEase(Ease.InQuart);
    }

    public void Clear()
    {
        removeSkillStartCDEvent();
        // With the id at 0, setSkillId binds even the same skill again instead of returning early.
        skillId = cloneSkillId = 0;
        limitTime = 0;
        if (limitImgTrans.Alive()) limitImgTrans.Owner.Active = false;
        notStudySkillClick = null;
        skillIsActive = true;
    }

    public void clearSkill()
    {
        Clear();
        if (iconImg.Alive()) iconImg.Enabled = false;
    }
}
