/*
 * Chooses what to offer a player who can't go on with the main task. onContinueClick fills the
 * pop-up menu from OfferedWays, which runs the candidates through IsOffered; that asks the
 * player's data and the script managers. checkShowQuickLevelUpGuide decides separately whether to
 * open the window with ways to gain levels.
 */
namespace Client;

// When the main task waits for a higher level, there is a short menu of other things to do.
public sealed partial class TaskManager
{
    /// <summary>
    /// Below MenuLevel the menu has TASK_SHANGJIN alone, without asking IsOffered. BodyLevel itself
    /// is still too low: 150 is the first level that passes.
    /// </summary>
    const int MenuLevel = 100, BodyLevel = 149, MostEntries = 4;
    const int ArenaFunction = 215, BlessingFunction = 220, BossesFunction = 145, SuitsFunction = 226;

    static readonly ScriptManager dungeons = new("dungeonManager"), arena = new("arenaManager"), blessings = new("dragonBlessManager");

    /// <summary>
    /// The order is the priority. Only the first four that pass IsOffered are taken, and
    /// TASK_GOGUAJI follows them, so a full menu has five entries.
    /// </summary>
    static readonly int[] checkPopMenuIdArr =
    [
        PopMenuType.TASK_SHANGJIN, PopMenuType.TASK_EXPDUNGEON, PopMenuType.TASK_JINGJICHANG, PopMenuType.TASK_STORY, PopMenuType.TASK_EXPBLESS,
        PopMenuType.TASK_BOSSTASKREWARD, PopMenuType.TASK_SUITCOLLECT, PopMenuType.TASK_LIANTISHENGONG,
    ];

    bool IsOffered(int entry)
    {
        var data = DataManager.getInstance();
        // A comparison with null is false, so entries that need the daily data or the player drop
        // out while those are missing.
        return entry switch
        {
            PopMenuType.TASK_SHANGJIN => dailyTaskData?.curLoop < MAX_DAILYTASK_LOOPNUM,
            PopMenuType.TASK_EXPDUNGEON => dungeons.Is("isExpDunCan"),
            PopMenuType.TASK_JINGJICHANG => data.isFunctionOpen(ArenaFunction) && arena.Is("IsHaveChallengeTime"),
            PopMenuType.TASK_STORY => dungeons.Is("isStoryDunCan"),
            PopMenuType.TASK_EXPBLESS => data.isFunctionOpen(BlessingFunction) && blessings.Is("HaveExpBlessCount"),
            PopMenuType.TASK_BOSSTASKREWARD => data.isFunctionOpen(BossesFunction) && !data.bossKillTaskIsCompelete,
            PopMenuType.TASK_SUITCOLLECT => data.isFunctionOpen(SuitsFunction),
            PopMenuType.TASK_LIANTISHENGONG => Self?.level > BodyLevel,
            _ => false,
        };
    }

    /// <summary>The entries that the menu has at present.</summary>
    [LuaHidden]
    public int[] OfferedWays() => Self?.level < MenuLevel
        ? [PopMenuType.TASK_SHANGJIN]
        : [.. checkPopMenuIdArr.Where(IsOffered).Take(MostEntries), PopMenuType.TASK_GOGUAJI];

    public void onContinueClick()
    {
        const int maskWidth = 224, maskHeight = 60;
        if (UIManager.getInstance().m_popMenuUI is not { } menu) return;
        menu.changePopBg("", "UITexture/common/CommonButton/sbutton_l.png");
        menu.clearMenuState();
        menu.addMenu("taskClick", 0, OfferedWays());
        menu.showMenu(new(Input.PointerPosition, 0), 0, 0);
        menu.setMaskSize(maskWidth, maskHeight);
    }

    /// <summary>Once neither main nor daily tasks are left, a window shows what else brings levels.</summary>
    public bool checkShowQuickLevelUpGuide()
    {
        // Missing daily data doesn't match the pattern and so counts as no daily task left.
        if (Self == null || !DataManager.getInstance().canShowQuickLevelUpGuide() || getTaskVoByType(TaskType.TaskType_Main) != null
            || dailyTaskData is { curLoop: < MAX_DAILYTASK_LOOPNUM }) return false;
        UIManager.getInstance().Show(UINameDict.QuickLevelUpGuide);
        return true;
    }
}
