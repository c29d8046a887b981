/*
 * Shows the own experience as a text and two bars. Show and the experience events lead to Draw,
 * which returns early when curExp and m_nextExp, the pair drawn last, still match the player's
 * data. An event that finds changed experience also lights the effect, which goes out shortly
 * after the animated bar reports that it is complete.
 */
namespace Client;

/// <summary>The own experience along the lower edge.</summary>
public sealed class Console : UIControllerBase
{
    const float EffectSeconds = 0.2f;

    UIProgressbar? expBar;
    UIAniProgressBar? expAinBar;
    SceneObject? addExpEffect;
    Text? expText;
    // No experience is as much, so the first one always shows.
    ulong curExp = ulong.MaxValue, m_nextExp;

    public override void Init()
    {
        base.Init();
        expBar = Transform.Part<UIProgressbar>("UIProgressbar");
        expAinBar = Transform.Part<UIAniProgressBar>("UIProgressbar2");
        addExpEffect = Transform.Part("UIProgressbar2/Bar/effect");
        expText = Transform.Part<Text>("ExpText");
        expAinBar?.complete(() => CallLater(nameof(HideEffect), EffectSeconds));
        HideEffect();
    }

    public override void onAddEventListen()
    {
        registEventListen(RoleEvent.UPDATE_MAINUSER_DATA, onExperience);
        registEventListen(RoleEvent.UPDATE_MAINUSER_ATTACKEXP, onExperience);
        registEventListen(NetEvent.RECONNECT_SUCCEED, onReconnected);
    }

    public override void Show(object? data)
    {
        base.Show(data);
        Draw();
    }

    bool onExperience(string eventName, object? data)
    {
        if (GameMain.getInstance().m_SelfPlayer.mainData is not { } own) return false;
        // This has to come before Draw, which overwrites curExp and would hide the change.
        if (own.exp != curExp && addExpEffect.Alive())
        {
            // A hiding still pending from the last gain would otherwise put out the new effect too
            // early.
            CancelCalls(nameof(HideEffect));
            addExpEffect.Active = true;
        }
        Draw();
        return true;
    }

    void Draw()
    {
        if (GameMain.getInstance().m_SelfPlayer.mainData is not { } own || (own.exp, own.nextexp) == (curExp, m_nextExp)) return;
        // Nothing comes after the last level.
        int percent = own.nextexp == 0 ? 100 : (int)((float)own.exp / own.nextexp * 100);
        expBar?.SetPercentage(percent);
        // The second argument is true when the requirement differs from the one drawn before:
        // going from 100 to 200 gives true, while the first draw, with m_nextExp still 0, gives
        // false.
        expAinBar?.SetPercentage(percent, m_nextExp != 0 && own.nextexp != m_nextExp);
        if (expText != null)
            expText.Value = own.nextexp == 0 ? Wording.Of("已达最高等级") : $"{UIMiscUtils.numberFormatYi(own.exp)}/{UIMiscUtils.numberFormatYi(own.nextexp)}";
        (curExp, m_nextExp) = (own.exp, own.nextexp);
    }

    void HideEffect()
    {
        if (addExpEffect.Alive()) addExpEffect.Active = false;
    }

    bool onReconnected(string eventName, object? data)
    {
        HideEffect();
        TaskManager.getInstance().OnLineBack();
        return true;
    }

    public void onChatBtnClicked() => UIManager.getInstance().Show(UINameDict.ChatMainUI);
}
