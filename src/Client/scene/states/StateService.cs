/*
 * Takes buff and halo messages and turns both into calls on BuffManager. ready registers the
 * handlers, so none of them is heard before it has run. State messages are not registered there:
 * they come in through onSetUserState and onCancleUserState, which hand them to StateManager.
 * Halos become buffs of the own player under ids of their own.
 */
namespace Client;

/// <summary>Buffs and halos, which take effect as soon as they arrive, and states, which come through the players' queue.</summary>
[LuaVisible]
public sealed class StateService
{
    /// <summary>
    /// Added to a halo's id to make its buffTempID, in adding and clearing alike, so that both mean
    /// the same buff: halo 3 is 20003, and a byte reaches 20255 at most.
    /// </summary>
    const uint FirstHalo = 20000;
    const byte WithoutEnd = 2;

    static StateService? instance;

    public static StateService getInstance() => instance ??= new StateService();

    static ulong OwnId => GameMain.getInstance().OrNull()?.m_SelfPlayer.tempId ?? 0;

    public void ready()
    {
        var commands = MessageEventsMgr.getInstance();
        commands.registerEvent<stAddBuffCmd>(onAddBuff);
        commands.registerEvent<stAddBuffListCmd>(onAddBuffList);
        commands.registerEvent<stClearBuffCmd>(onClearBuff);
        commands.registerEvent<stHaloPropertyUserCmd>(onHaloStateUpdate);
        commands.registerEvent<stHaloPropertyListCmd>(onHaloStateListUpdate);
        EventManager.getInstance().Add(SceneEvent.LOAD_SCENE_COMPLETE, onSceneLoadComp);
    }

    public void onSetUserState(stSetUserStateCmd message) => StateManager.getInstance().onSetUserStateCmd(message);
    public void onCancleUserState(stCancleUserStateCmd message) => StateManager.getInstance().onCancleUserStateCmd(message);

    void onAddBuff(stAddBuffCmd message) => BuffManager.getInstance().addPlayerBuff(message.tempId, message.buffVo);

    void onAddBuffList(stAddBuffListCmd message)
    {
        foreach (var buff in message.buffList) BuffManager.getInstance().addPlayerBuff(message.tempId, buff);
    }

    void onClearBuff(stClearBuffCmd message) => BuffManager.getInstance().clearPlayerBuff(message.dwTempID, message.buffTempID);

    void onHaloStateUpdate(stHaloPropertyUserCmd message) => SetHalo(message.haloID, message.haloLevel);

    void onHaloStateListUpdate(stHaloPropertyListCmd message)
    {
        // Only the halos named here change; one the list leaves out keeps its buff.
        foreach (var halo in message.buffList) SetHalo(halo.haloID, halo.haloLevel);
    }

    // The player sees a halo as a buff that never runs out.
    static void SetHalo(byte id, byte level)
    {
        // Level 0 is how the end of a halo arrives.
        if (level == 0) BuffManager.getInstance().clearPlayerBuff(OwnId, id + FirstHalo);
        else BuffManager.getInstance().addPlayerBuff(OwnId, new BuffVo { buffTempID = id + FirstHalo, buffID = id, buffLev = level, timeMode = WithoutEnd });
    }

    bool onSceneLoadComp(string eventName, object? data)
    {
        BuffManager.getInstance().checkBuffList();
        return true;
    }
}
