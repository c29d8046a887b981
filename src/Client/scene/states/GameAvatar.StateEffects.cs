namespace Client;

// At most one effect plays for each state (buff). Those of a hidden avatar wait.
public partial class GameAvatar
{
    // State to running effect, and state to the effect that waits.
    protected readonly Dictionary<int, uint> stateMagicDict = [];
    protected readonly Dictionary<int, int> waitAddStateMagicDict = [];

    public void addStateMagic(int state, int magicID)
    {
        if (!isVisible())
        {
            waitAddStateMagicDict.TryAdd(state, magicID);
            return;
        }
        if (stateMagicDict.ContainsKey(state)) return;
        var magic = MagicManager.getInstance().PlayEffect(DataManager.getInstance().GetMagicDataById(magicID), this, this, 0, EngineConfig.effectLayerId);
        if (magic != null) stateMagicDict[state] = magic.uuid;
    }

    public void delStateMagic(int state, int magicID)
    {
        waitAddStateMagicDict.Remove(state);
        if (stateMagicDict.Remove(state, out uint effect)) MagicManager.getInstance().getMagicByUUID(effect)?.die();
    }

    [LuaHidden]
    public void tryAddWaitAddStateMagic()
    {
        foreach (var (state, magic) in waitAddStateMagicDict) addStateMagic(state, magic);
    }

    /// <summary>Ends what plays for states that are over, though nobody has said so.</summary>
    [LuaHidden]
    public void EndStaleStateMagic()
    {
        foreach (int state in stateMagicDict.Keys.Concat(waitAddStateMagicDict.Keys).ToArray())
            if (!IsHaveState(state)) delStateMagic(state, 0);
    }

    [LuaHidden]
    public void clearStateMagic()
    {
        foreach (uint effect in stateMagicDict.Values.ToArray()) MagicManager.getInstance().getMagicByUUID(effect)?.die();
        stateMagicDict.Clear();
        waitAddStateMagicDict.Clear();
    }
}
