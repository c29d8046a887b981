namespace Client;

/// <summary>
/// Death, buffs, stuns, morphs and event modes: the server sets and clears them one by one, and this shows what they do to
/// an avatar. A record carries one entry for each state.
/// </summary>
[LuaVisible]
public sealed partial class StateManager : IUpdate
{
    static StateManager? instance;

    public static StateManager getInstance() => instance ??= new StateManager();

    static MainPlayer? Self => GameMain.getInstance().OrNull()?.m_SelfPlayer;

    public float GetSpace() => 0;

    public static bool HasState(GameAvatar? avatar, int state) =>
        avatar?.getElementBaseVo()?.states is { } states && (uint)state < (uint)states.Length && states[state] != 0;

    static bool HasState(GameAvatar? avatar, StateDict state) => HasState(avatar, (int)state);

    public void onSetUserStateCmd(stSetUserStateCmd message) => updateAvatarState(message.type, message.dwTempID, message.state, true, message.bufferID);
    public void onCancleUserStateCmd(stCancleUserStateCmd message) => updateAvatarState(message.type, message.dwTempID, message.state, false, 0);

    public void updateAvatarState(int type, ulong tempId, int state, bool isAdd, uint bufferId)
    {
        if ((uint)state >= (uint)DataManager.MaxStateNum)
        {
            Util.LogError("state id=" + state + "超出最大长度");
            return;
        }
        if (World.getInstance().getSceneAvatar(type, tempId) is not { } avatar) return;
        if (avatar.getStateArray() is { } states && state < states.Length) states[state] = isAdd ? (byte)1 : (byte)0;
        processStateEffect(avatar, state, isAdd, bufferId);
    }

    /// <summary>All states of an avatar that was just made or got a new record. Its body already follows the morph states.</summary>
    public void processStateEffect(GameAvatar? avatar, byte[]? states)
    {
        if (avatar == null || states == null) return;
        for (int state = 0; state < states.Length; state++)
            if (states[state] != 0 && !IsMorph(state)) processStateEffect(avatar, state, true, 0);
        if (avatar is not MainPlayer self) return;
        // What the new record no longer says must not stay.
        foreach (var state in (ReadOnlySpan<StateDict>)[StateDict.USTATE_DEATH, StateDict.USTATE_FISHING])
            if ((int)state < states.Length && states[(int)state] == 0) processStateEffect(avatar, (int)state, false, 0);
        self.EndStaleStateMagic();
        FreeFromEndedStates(self);
    }

    /// <summary>What an avatar's new record no longer says ended unheard. The dead have their own way back.</summary>
    [LuaHidden]
    public void EndMissedStates(GameAvatar avatar, byte[]? before)
    {
        for (int state = 0; state < before?.Length; state++)
            if (before[state] != 0 && state != (int)StateDict.USTATE_DEATH && !HasState(avatar, state)) processStateEffect(avatar, state, false, 0);
    }

    static bool IsMorph(int state) => state is >= (int)StateDict.USATE_ANGERY_BODY_1 and <= (int)StateDict.USATE_ANGERY_BODY_10;

    public void processStateEffect(GameAvatar? avatar, int state, bool isAdd, uint bufferId)
    {
        if (avatar == null) return;
        var buff = bufferId == 0 ? null : GameTblManager.getInstance().getBuffBaseVo(bufferId);
        if (!Show(avatar, (StateDict)state, isAdd, buff)) return;

        new ScriptManager("luaStateManager").Call("processStateEffect", avatar, state, isAdd, bufferId);
        if (DataManager.getInstance().GetStateCfgVo(state) is { } row)
        {
            if (row.magicID > 0)
                if (isAdd) avatar.addStateMagic(state, row.magicID);
                else avatar.delStateMagic(state, row.magicID);
            if (row is { isMorphState: 1, needProcessMorphState: 1 }) processMorphState(avatar, buff, state, isAdd);
        }
        if (isAdd) (avatar as MainPlayer)?.StandWhileHeld();
        if (!avatar.isMainRole() || (StateDict)state is not (StateDict.USTATE_DIZZINESS or StateDict.USTATE_FIXBODY)) return;
        if (isAdd) playMainPlayerStateUIEff(state);
        else hideStateEffImage(state);
    }

    public void processMorphState(GameAvatar? avatar, BuffBaseVo? buff, int state, bool isAdd)
    {
        if (avatar is not PlayerBase player || World.getInstance().isInSeasMap()) return;
        if (!isAdd) player.EndMorph();
        else if ((buff ?? BuffManager.getInstance().getBuffBaseVoByState(state))?.getMorphModelByJob(player.getJob()) is { } body and not 0) player.StartMorph(body);
    }

    public bool hasConfusionState() => HasState(Self, StateDict.USTATE_CONFUSION);
}
