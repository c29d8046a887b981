/*
 * Drives an activity button from the data a script hands over. setDate works out both moments and
 * sets picture, place and glow; OnFrame then moves from the start time through the last minutes to
 * the time left, until close empties and hides the item. A null timeIngActivityVo means idle:
 * frames and presses then do nothing. The start is kept on the game's clock and the end on the
 * real-time clock, so each has to be compared with its own.
 */
namespace Client;

/// <summary>An activity of the day, as scripts hand it to its button. Times are "H:M" or "H:M:S".</summary>
[LuaVisible]
public sealed class TimeIngActivityVo
{
    public int id;
    public string startTime = "";
    public string endTime = "";
    /// <summary>The picture.</summary>
    public string bg = "";
    /// <summary>Has to be open for a press to act; 0 always is.</summary>
    public int funcId;
    /// <summary>Carried out on a press.</summary>
    public object? opt;

    /// <summary>
    /// bg, funcId and opt aren't compared, so setDate takes a vo that differs just in these for the
    /// same activity.
    /// </summary>
    public bool EqualTimeIngActivityVo(TimeIngActivityVo? other) => other != null && id == other.id && startTime == other.startTime && endTime == other.endTime;
}

/// <summary>Announces an activity, counts down to it from five minutes before, then down to its end, and is gone.</summary>
[LuaVisible]
public sealed class TimeActiveItem : Component
{
    const string Glow = "ProjectArt/UIeffect/Prefabs/1000142";
    const int LastMinutes = 300, Hour = 3600;

    TimeIngActivityVo? timeIngActivityVo;
    Image? img;
    Text? timeText;
    /// <summary>On the real-time clock.</summary>
    double endTime;
    /// <summary>When it begins, on the game's clock.</summary>
    double readLeftTime;
    /// <summary>
    /// Turns true when the start has come and stays so until the next setDate.
    /// </summary>
    bool readyTimeIsOut;
    string showTimeStr = "";
    /// <summary>
    /// The second last written, so that the text isn't set anew in each frame; -1 forces the next
    /// write.
    /// </summary>
    int shownSeconds;
    AssetGameObjectProxy? glow;

    [LuaHidden] public override void OnCreated() => init();

    void init()
    {
        // OnCreated and setDate both come here; once both parts are found, the click handler isn't
        // added again.
        if (img != null && timeText != null) return;
        img = this.Part<Image>("icon_btn");
        timeText = this.Part<Text>("timeText");
        img?.GetComponent<Button>()?.OnClick.Add(onBtnClick);
    }

    public void setDate(TimeIngActivityVo vo)
    {
        init();
        // The clocks of the frames stand still while the machine sleeps.
        endTime = GameTime.RealNow + TimeUtils.getLeftTimeSceonds(vo.endTime);
        var wait = TimeUtils.getLeftTimeSceonds(vo.startTime);
        readyTimeIsOut = wait <= 0;
        readLeftTime = GameTime.Now + wait;
        // Both moments are set before this return, so handing over the same activity again
        // corrects the countdown without touching picture, place or glow.
        if (vo.EqualTimeIngActivityVo(timeIngActivityVo)) return;
        timeIngActivityVo = vo;
        if (!readyTimeIsOut) Transform.SetAsFirst();
        UIResManager.getInstance().changeImgSprite(img, vo.bg, false);
        showTimeStr = TopFunction.StartText(vo.startTime);
        shownSeconds = -1;
        setBtnEft(true);
        // Writes the text at once instead of a frame later, and closes the item if start and end
        // have both passed.
        OnFrame();
    }

    [LuaHidden]
    public override void OnFrame()
    {
        if (timeIngActivityVo == null) return;
        if (!readyTimeIsOut)
        {
            var wait = readLeftTime - GameTime.Now;
            readyTimeIsOut = wait <= 0;
            // From 300 seconds down the rest is shown, cut to whole seconds: 299.6 gives 299.
            // Earlier, and in the frame in which the start comes, the text is the start time.
            if (wait is > 0 and <= LastMinutes) CountDown((int)wait);
            else if (timeText != null && timeText.Value != showTimeStr) timeText.Value = showTimeStr;
            return;
        }
        var left = endTime - GameTime.RealNow;
        if (left <= 0) close();
        else CountDown((int)left);
    }

    void CountDown(int seconds)
    {
        if (seconds == shownSeconds || timeText == null) return;
        shownSeconds = seconds;
        // 3599 seconds go to time3StringSimple, 3600 to time2StringSimple.
        timeText.Value = seconds < Hour ? TimeUtils.time3StringSimple(seconds) : TimeUtils.time2StringSimple(seconds);
    }

    public AssetGameObjectProxy createRechargeEffect()
    {
        var effect = AssetGameObjectProxy.Create();
        effect.LoadRes(Glow, GameAssetType.GameAsset_Prefab);
        return effect;
    }

    public void setBtnEft(bool active)
    {
        // Made on the first call and kept, so later calls just show or hide it.
        if (glow == null)
        {
            glow = createRechargeEffect();
            if (glow.getTransform() is not { } made) return;
            foreach (var part in made.Children) part.Owner.Layer = EngineConfig.uiBgLayerId;
            made.SetParent(Transform, false);
            made.LocalPosition = default;
            if (made.ChildCount > 0) made.Child(0).LocalScale = new(AppConst.isPzGame() ? AppConst.uiScale_PzGame : 1);
        }
        glow.SetActive(active);
    }

    void onBtnClick()
    {
        if (timeIngActivityVo is not { } activity) return;
        // A press puts the glow out even if the function turns out to be locked.
        setBtnEft(false);
        if (DataManager.getInstance().isFunctionOpen(activity.funcId)) EventManager.getInstance().Send(GameOptEvent.EXECUTEOPTEVENT, activity.opt);
        else UIManager.getInstance().ShowHintMsg(ActivityTexts.StillLocked);
    }

    public void close()
    {
        endTime = 0;
        // Stops OnFrame and presses, and lets a later setDate treat even the same activity as new.
        timeIngActivityVo = null;
        Owner.Active = false;
    }

    /// <summary>
    /// The item made the glow and so destroys it; it is null if setBtnEft hasn't run.
    /// </summary>
    [LuaHidden] public override void OnDestroyed() => glow?.destroy();
}
