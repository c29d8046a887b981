/*
 * Adds behaviour to a button through pointer events and game events. On the first frame unmet
 * conditions are subscribed to, and onCheckUpdate drops the subscriptions once CheckCondition
 * finds nothing unmet. A press shrinks the object, a release restores it and sends the option, and
 * a click plays the sound.
 */
namespace Client;

/// <summary>What the game's buttons do beside their own click: shrink while pressed, sound, turn grey until they are unlocked, run an option.</summary>
[LuaVisible]
public sealed class GameButtonCom : Component, IPointerDown, IPointerUp, IPointerClick
{
    const int ClickSound = 6;

    /// <summary>
    /// Same order as the array unmet in OnFirstFrame, which pairs the two by index.
    /// </summary>
    static readonly string[] conditionEvents = ["EVENTFUNCTIONOPEN", RoleEvent.MAINUSER_LEVELUP, RoleEvent.MAINUSER_UPDATE_VIP];

    public SoundClip? clickAudioClip;
    public bool needScaleChildren;
    public Vector3 scale = new(0.9f);
    public float costTime = 0.1f;
    public uint gameOptId;
    public int checkFunID;
    public uint checkLevel;
    public int checkVipLevel;
    public bool checkFailImgGray;

    Image? btnImg;
    bool isSmall;

    public override void OnFirstFrame()
    {
        // CheckCondition answers false while there is no GameMain, even with cFun set, so cFun is
        // tested once more to subscribe all the same.
        if (!CheckCondition(out var cFun, out var cLevel, out var cVip) && !cFun) return;
        var unmet = new[] { cFun, cLevel, cVip };
        for (var i = 0; i < unmet.Length; i++)
            if (unmet[i]) EventManager.getInstance().Add(conditionEvents[i], onCheckUpdate);
        if (!checkFailImgGray) return;
        // Stays null unless checkFailImgGray is set, so onCheckUpdate restores the colour only of
        // a button that was greyed here.
        btnImg = GetComponent<Image>();
        UIMiscUtils.setImageGray(btnImg, true);
    }

    public override void OnDestroyed() => Destroy();

    public void Destroy()
    {
        foreach (var name in conditionEvents) EventManager.getInstance().Rem(name, onCheckUpdate);
    }

    /// <summary>True when a condition is unmet; the three answers tell which.</summary>
    public bool CheckCondition(out bool cFun, out bool cLevel, out bool cVip)
    {
        cFun = checkFunID >= 1 && !DataManager.getInstance().isFunctionOpen(checkFunID);
        cLevel = false;
        cVip = false;
        if (GameMain.getInstance().OrNull() is not { } game) return false;
        cLevel = checkLevel != 0 && game.m_SelfPlayer.level < checkLevel;
        cVip = checkVipLevel >= 1 && game.getSelfVipLv() < checkVipLevel;
        return cFun || cLevel || cVip;
    }

    /// <summary>
    /// Checks all conditions anew, whichever event came: with level and VIP both unmet, reaching
    /// the level alone keeps the button grey.
    /// </summary>
    public bool onCheckUpdate(string eventName, object? param)
    {
        if (CheckCondition(out _, out _, out _)) return true;
        Destroy();
        if (btnImg.Alive()) UIMiscUtils.setImageGray(btnImg, false);
        return true;
    }

    /// <summary>
    /// An object without a Button counts as usable; only a Button that isn't interactable blocks.
    /// </summary>
    bool Usable => GetComponent<Button>() is not { Interactable: false };

    public void OnPointerDown(PointerEvent e)
    {
        if (!Usable || scale == Vector3.One) return;
        isSmall = true;
        GlidexUtils.DOScale(Transform, scale, costTime, needScaleChildren);
    }

    public void OnPointerUp(PointerEvent e)
    {
        // Runs before the test of Usable, so a button that was disabled while pressed still
        // returns to full size.
        Grow();
        if (Usable) ExecuteBtnGameOpt();
    }

    // What vanishes under the pointer hears of no release.
    public override void OnDisabled() => Grow();

    /// <summary>
    /// The flag lets a release followed by OnDisabled start only one tween.
    /// </summary>
    void Grow()
    {
        if (!isSmall) return;
        isSmall = false;
        GlidexUtils.DOScale(Transform, Vector3.One, costTime, needScaleChildren);
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!Usable || GameStateMgr.getInstance().m_gameCurState <= GameSceneState.STATE_CHECK_UPDATE) return;
        if (clickAudioClip != null) AudioManager.instance.OrNull()?.PlayAudioClip(clickAudioClip);
        else AudioManager.PlaySound(ClickSound);
    }

    /// <summary>
    /// True means that an option number is set, even if getGameOpt finds no option and nothing is
    /// sent.
    /// </summary>
    public bool ExecuteBtnGameOpt()
    {
        if (gameOptId == 0) return false;
        if (DataManager.getInstance().getGameOpt(gameOptId) is { } option) EventManager.getInstance().Send(GameOptEvent.EXECUTEOPTEVENT, option);
        return true;
    }
}
