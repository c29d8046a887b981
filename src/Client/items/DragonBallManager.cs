/*
 * Passes questions and commands about the dragon balls on to the script luaDragonBallManager, and
 * keeps no game state of its own. Each method names a script function and takes its answer as a
 * number, a yes or no, or nothing.
 */
namespace Client;

/// <summary>The dragon balls, as the scripts rule them.</summary>
public sealed class DragonBallManager
{
    static readonly ScriptManager scripts = new("luaDragonBallManager");
    static readonly DragonBallManager instance = new();

    DragonBallManager() { }

    public static DragonBallManager getInstance() => instance;

    public uint getDragonballSkillId(int id) => (uint)scripts.Int("getDragonballSkillId", id);
    public bool isDragonBallProp(uint propId) => scripts.Is("isDragonBallProp", propId);
    /// <summary>The function has been unlocked.</summary>
    public bool funOpen() => scripts.Is("funOpen");
    /// <summary>
    /// Several script functions carry the ending ToCSharp, so the text, not the method's name, has
    /// to match the script.
    /// </summary>
    public bool IsOpen() => scripts.Is("IsOpenToCSharp");
    public bool hasState(int state) => scripts.Is("hasStateToCSharp", state);
    public bool canOperationPos() => scripts.Is("canOperationPos");
    public bool canOperationLevelUp() => scripts.Is("canOperationLevelUpToCSharp");
    public bool canShowDragonBallImg() => scripts.Is("canShowDragonBallImgToCSharp");
    public int chlidActiveNum() => scripts.Int("chlidActiveNumToCSharp", 0);
    public void showDragonBallTips() => scripts.Call("showDragonBallTips");
    /// <summary>
    /// Hands the whole answer about a watched player to the script.
    /// </summary>
    public void onShowDragonBallTips(stWatchPlayerRspd player) => scripts.Call("onShowDragonBallTips", player);
}
