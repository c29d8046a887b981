/*
 * Feeds gains to the experience layer and limits how many run at once. playerEffect shows a gain
 * directly while fewer than MAX_COUNT are running and otherwise puts it on expList. Each text that
 * ends calls effEndCallBack, which frees its slot and fills it from that list. Gains therefore
 * wait only while all slots are taken, and a count of zero means that none wait.
 */
namespace Client;

/// <summary>Shows gains of experience and the like one after another, a few at a time.</summary>
public sealed class ExpFloatWordMgr : DelayerAction, IGameDataManager
{
    const int MAX_COUNT = 6;

    static ExpFloatWordMgr? instance;

    readonly List<(ShowBloodType Type, string Text)> expList = [];
    readonly Action<long> ended;
    int count;
    bool needClear;

    public static ExpFloatWordMgr getInstance() => instance ??= new ExpFloatWordMgr();

    ExpFloatWordMgr()
    {
        ended = effEndCallBack;
        DataManager.getInstance().addGameDataManager(this);
        EventManager.getInstance().Add(SceneEvent.START_LOAD_SCENE, onMapChange);
    }

    protected override float getIntervalTime() => 0.35f;

    /// <summary>A full window shows: gains are dropped.</summary>
    public bool disEnable { get; set; }

    public void playerEffect(string text, ShowBloodType type)
    {
        if (disEnable || GameMain.enableLowConsumpt())
        {
            // Set even if nothing was running, so that the first gain after the pause starts with
            // a fresh clock and an empty layer.
            needClear = true;
            onClearGameData();
            return;
        }
        if (count >= MAX_COUNT)
        {
            expList.Add((type, text));
            return;
        }
        if (count == 0 && needClear)
        {
            needClear = false;
            restTime();
            UIManager.getInstance().expFloatWordMgr?.allClear();
        }
        playerExp(type, text);
    }

    // What nobody sees takes no time.
    bool playerExp(ShowBloodType type, string text)
    {
        // IsSeen and the layer are checked before getNextActionTime is evaluated, so a kind that
        // is hidden, or a missing layer, doesn't use up a time slot.
        if (!BasicFloatManager.IsSeen(type) || UIManager.getInstance().expFloatWordMgr?.setFloatWordEffectData(type, default, text, getNextActionTime(),
            ended, 0, FloatEffectAlign.EFFECTYPEALIGN_RIGHT) != true) return false;
        count++;
        return true;
    }

    // The latest gain shows first.
    void effEndCallBack(long textKey)
    {
        count--;
        // Goes on past gains that can't be shown, which are dropped, until one takes the slot or
        // the list is empty. Stopping at the first failure could leave gains waiting with no text
        // left to call them.
        for (bool shown = false; !shown && expList.Count > 0;)
        {
            var (type, text) = expList[^1];
            expList.RemoveAt(expList.Count - 1);
            shown = playerExp(type, text);
        }
    }

    bool onMapChange(string eventName, object? data)
    {
        onClearGameData();
        return true;
    }

    public void onClearGameData()
    {
        if (count == 0) return;
        count = 0;
        expList.Clear();
        UIManager.getInstance().expFloatWordMgr?.allClear();
    }
}
