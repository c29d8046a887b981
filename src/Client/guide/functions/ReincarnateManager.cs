/*
 * Answers questions about reincarnation and remembers what the scripts said. needGetDataAgain
 * compares the player's reincarnation, level and curStage with a snapshot and renews it, so each
 * change is reported once per snapshot. The button and the task guide use it to choose between the
 * kept answer and a new call, while isCanShowTab asks at every call for the current tab.
 * onClearGameData drops snapshots and answers.
 */
namespace Client;

/// <summary>What the scripts say of reincarnation. They are asked again only after the player's reincarnation, level or stage has changed.</summary>
[LuaVisible]
public sealed class ReincarnateManager : IGameDataManager
{
    /// <summary>When a question was last asked; −1 before the first time.</summary>
    public sealed class updateSaveData
    {
        public int oldReincarnateLv = -1;
        public int oldLevel = -1;
        public int oldStage = -1;
    }

    const int ReincarnateTasks = 15;
    const uint ReincarnateTaskGuideId = 102;

    static readonly ScriptManager scripts = new("luaReincarnateManager");
    static ReincarnateManager? sInstance;

    /// <summary>
    /// While this is 0, a player without reincarnation already counts as being at the maximum, so
    /// there is neither button nor guide.
    /// </summary>
    public int maxReincarnateLevel;
    public int curStage;

    /// <summary>
    /// Each question needs its own snapshot: with a shared one, the first to ask would use up the
    /// change and the other would keep its old answer.
    /// </summary>
    updateSaveData saveData1 = new();
    updateSaveData saveData2 = new();
    bool r_isCanShowTab;
    bool r_isCanShowReincarnateBtn;
    int r_reincarnateTaskGuide;
    readonly Dictionary<(uint Task, uint SubTask, int State), int> reincarnateTaskTipsDict = [];

    ReincarnateManager() => DataManager.getInstance().addGameDataManager(this);

    public static ReincarnateManager getInstance() => sInstance ??= new();

    static MainPlayer Own => GameMain.getInstance().m_SelfPlayer;

    public int getReincarnateTaskTipsId(uint taskId, uint subTaskId, int state)
    {
        var key = (taskId, subTaskId, state);
        if (reincarnateTaskTipsDict.TryGetValue(key, out var tips)) return tips;
        // Without an answer 0 is returned but not stored, so the next call asks again.
        if (scripts.Number("getReincarnateTaskTipsId", taskId, subTaskId, state) is not { } answer) return 0;
        return reincarnateTaskTipsDict[key] = (int)answer;
    }

    [LuaHidden]
    public bool isCanShowTab(int tabIndex)
    {
        var level = Own.getReincarnateLevel();
        // At reincarnation 3, tabs 0 to 2 show without a question, tab 3 is up to the scripts and
        // tab 4 stays hidden.
        return tabIndex == level ? r_isCanShowTab = scripts.Is("isCanShowTab", tabIndex) : tabIndex < level;
    }

    public bool isCanShowReincarnateBtn()
    {
        if (Own.getReincarnateLevel() >= maxReincarnateLevel) return false;
        return needGetDataAgain(saveData1) ? r_isCanShowReincarnateBtn = scripts.Is("isCanShowReincarnateBtn") : r_isCanShowReincarnateBtn;
    }

    /// <summary>The task to which the task list guides the player; 0 without one.</summary>
    public int needShowReincarnateTaskGuide()
    {
        var tasks = TaskManager.getInstance();
        if (tasks.getTaskVoByType(ReincarnateTasks) != null || Own.getReincarnateLevel() >= maxReincarnateLevel) return 0;
        if (!needGetDataAgain(saveData2)) return r_reincarnateTaskGuide;
        var guide = (int)tasks.getLevelGuideTaskId(ReincarnateTaskGuideId, Own.level);
        // While the current tab is hidden, the guide is the task found by the player's level;
        // otherwise the scripts choose.
        if (!isCanShowTab(Own.getReincarnateLevel())) return r_reincarnateTaskGuide = guide;
        return scripts.Number("needShowReincarnateTaskGuide") is { } answer ? r_reincarnateTaskGuide = (int)answer : 0;
    }

    [LuaHidden]
    public bool needGetDataAgain(updateSaveData save)
    {
        var (reincarnation, level) = (Own.getReincarnateLevel(), (int)Own.level);
        // Asking has an effect: a true answer has already renewed the snapshot, so a second call
        // with it returns false.
        if (save.oldReincarnateLv == reincarnation && save.oldLevel == level && save.oldStage == curStage) return false;
        (save.oldReincarnateLv, save.oldLevel, save.oldStage) = (reincarnation, level, curStage);
        return true;
    }

    public void onClearGameData()
    {
        curStage = 0;
        // New snapshots hold −1, which makes the next questions go to the scripts again.
        saveData1 = new();
        saveData2 = new();
        r_isCanShowTab = false;
        r_isCanShowReincarnateBtn = false;
        r_reincarnateTaskGuide = 0;
    }
}
