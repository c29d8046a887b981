namespace Client;

/// <summary>
/// Shows a duel of the arena, which the server has decided already: two avatars fight it out on a stage of their own, blow by blow as
/// its record says. Then the player is back on the map where he was, and has been all the time for the server.
/// </summary>
[LuaVisible]
public sealed partial class ArenaPkManager : IGameDataManager
{
    public static readonly int[] arenaDefaultHandId = [1140002, 1540002, 1340018, 1240018];
    public static readonly int[] arenaDefaultBodyId = [1120017, 1520017, 1320016, 1220016];
    internal const uint AttackPlayerTempID = 100000, DefencePlayerTempID = 100001;
    /// <summary>A role's setting: the player only wants to know how duels end.</summary>
    const string IgnoreDuels = "ArneaIgnorePk";

    static ArenaPkManager? instance;

    /// <summary>From the moment when the stage begins to load until the player leaves it.</summary>
    public static bool IsInArenaScene { get; private set; }
    /// <summary>The map where the player is isn't loaded, or not yet again.</summary>
    public static bool TakesMapsPlace => IsInArenaScene || instance?.returning == true;
    /// <summary>When the count-down before the fight has shown its last number; 0 while there is none.</summary>
    public static float startPkTime;

    public stArenaPkInfoUserCmd? arenaPKInfo;
    public ArenaMapCfgVo arenaMapCfgVo = new(null);
    ArenaPlayer? attackPlayer, defencPlayer;
    ArenaRoleAICom? attackPlayerAI, defencePlayerAI;
    bool returning;

    ArenaPkManager()
    {
        DataManager.getInstance().addGameDataManager(this);
        Events.Add(NetEvent.RECONNECT_SUCCEED, onReconnected);
    }

    public static ArenaPkManager getInstance() => instance ??= new ArenaPkManager();

    static EventManager Events => EventManager.getInstance();
    static MainPlayer Self => GameMain.getInstance().m_SelfPlayer;

    public void setArenaPkInfo(stArenaPkInfoUserCmd duel)
    {
        arenaPKInfo = duel;
        if (UIMiscUtils.GetInt(IgnoreDuels) > 0) return;
        if (!IsInArenaScene)
        {
            Await(duel);
            return;
        }
        CloseWindows();
        stageNext(duel);
    }

    static void CloseWindows()
    {
        var windows = UIManager.getInstance();
        windows.HideMainFrame();
        // The menu below the gear would bring the HUD back in the midst of a duel.
        windows.CloseSmallWindows();
        GuideService.HoldBack();
        foreach (string name in (ReadOnlySpan<string>)["Achieve/AchievePop", "WildBoss/WildBossFatigue"]) windows.Close(name);
    }

    public ArenaRoleAICom? getArenaRoleAICom(bool isAttacker) => (isAttacker ? attackPlayerAI : defencePlayerAI).OrNull();

    /// <summary>One side has struck, and the other takes it.</summary>
    public void onArenaPlayerAttack(bool isAttacker, uint damage) => Hurt(getArenaRoleAICom(!isAttacker), damage);

    /// <summary>Ends the fight at once, as it was decided.</summary>
    public void showPkResult()
    {
        attackPlayerAI.OrNull()?.stopMove();
        defencePlayerAI.OrNull()?.stopMove();
        var loser = getArenaRoleAICom(arenaPKInfo?.isSucc != 1);
        Hurt(loser, loser?.maxHp ?? 0);
    }

    void Hurt(ArenaRoleAICom? fighter, ulong damage)
    {
        fighter?.subPlayerHp(damage);
        Events.Send(ArenaEvent.HP_CHANGE);
        checkPkFinish();
    }

    void checkPkFinish()
    {
        if (attackPlayerAI.OrNull()?.state != ArenaRoleAIState.DIE && defencePlayerAI.OrNull()?.state != ArenaRoleAIState.DIE) return;
        attackPlayerAI.OrNull()?.onPkFinish();
        defencePlayerAI.OrNull()?.onPkFinish();
        UIManager.getInstance().Close(UINameDict.ArenaPKSkip);
        GameDelayOptManager.getInstance().leaveAreanPK();
    }

    public void updateCountDown(float degrees) => CameraManager.getInstance().setSceneCameraFieldOfView(degrees);

    /// <summary>The job of a defender whom nobody knows any more.</summary>
    public static int getRandomJob(int place) => place == 0 ? 1 : (place - 1) % arenaDefaultBodyId.Length + 1;
}
