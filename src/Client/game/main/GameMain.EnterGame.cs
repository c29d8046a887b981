namespace Client;

/// <summary>What must have arrived before the client counts as entered.</summary>
public enum EnterGameState { STATE_NONE, ENTERGAME_MYROLE_DATA, ENTERGAME_BAG_DATA, ENTERGAME_MAPLOADED }

public sealed partial class GameMain
{
    BitStateUtil enterGameMark;

    /// <summary>The managers have been told of this entry.</summary>
    public bool isEnterGameRqst;

    /// <summary>Arms the progress; the login screen has loaded.</summary>
    public void LoginGame()
    {
        enterGameMark.addState((int)EnterGameState.ENTERGAME_MAPLOADED);
        enterGameMark.addState((int)EnterGameState.ENTERGAME_MYROLE_DATA);
        isEnterGameRqst = false;
        GameLuaClient.Tell(DataManager.getInstance().luaDataManager, "rest");
    }

    /// <summary>One thing has arrived; after the last one the managers are told, once for each entry.</summary>
    public void setEnterGameFinishState(int state)
    {
        enterGameMark.clearState(state);
        if (isEnterGameRqst || enterGameMark.isUse()) return;
        GamePromptMarkManager.getInstance().enterGame();
        FirstEnterRqstManager.getInstance().senCmd();
        DataManager.getInstance().enterGame();
        GuideManager.getInstance().onLineCheckEquip();
        UIManager.getInstance().enterGame();
        TaskManager.getInstance().enterGame();
        EquipDataManager.getInstance().enterGame();
        isEnterGameRqst = true;
        checkFpsCheck();
    }
}
