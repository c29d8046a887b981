namespace Client;

public sealed partial class GameNetProxy
{
    /// <summary>The role that is entering or was just created.</summary>
    public SelectUserInfo? getCurrentSelectUserInfo() => curSelectUserInfo;

    public const string NoConnection = "網路異常,請稍後再試";

    /// <summary>Under it the preferences keep the tab of the role that the account played last.</summary>
    public static string LastRoleKey => AppConst.UserId + "_SelectRoleIndex";

    public int getMaxUserNum()
    {
        int count = 0;
        foreach (SelectUserInfo role in DataManager.getInstance().createUserList ?? [])
            if (role is { id: not 0, type: not 0 }) count++;
        return count;
    }

    void onRecvSelectUserInfo(stUserInfoCmd data)
    {
        if (GameStateMgr.getInstance().m_gameCurState == GameSceneState.STATE_NONE) return;
        if (AppConst.singlePlayer)
        {
            MessageEventsMgr.getInstance().testCmd(3, 28);
            return;
        }
        // Another server brings its roles by itself.
        logsIn |= DataManager.getInstance().inTransferZoneState;
        // Whoever plays has a role: a list that nobody asked for would take the world away.
        if (Stands is Place.OnTheWay or Place.InWorld) return;
        answerLeft = 0;
        loginServerDataByServerNotify = null;
        UserLog($"onRecvSelectUserInfo directEnter:{data.directEnter}");
        for (int i = 0; i < data.charInfo.Length; i++) data.charInfo[i].setUserExtInfo(data.charExtInfo[i]);
        DataManager.getInstance().createUserList = data.charInfo;
        // Another server may want the first role; otherwise whoever plays goes on as he is.
        bool goesOn = MessageEventsMgr.getInstance().isReConnecting() || Stands == Place.ComingBack && data.directEnter != 1;
        if (!goesOn || !GoOn()) ChooseRole(data.directEnter);
        LoginUi.saveLastSelServer(CurrentServer);
    }

    /// <summary>After a lost connection, or on another server: with the role that was chosen before, or with the choice itself. False when there was neither.</summary>
    bool GoOn()
    {
        if (roleChosen && beginSelectUser(lastSelectedCharacterIndex)) return true;
        // The login is through: a later loss of the connection is a new one.
        MessageEventsMgr.getInstance().resetReConnectState();
        if (Stands == Place.Outside) return GameMain.prepareEnterGameState is EPrepareEnterGame.SelectAvatar or EPrepareEnterGame.ChoiceAvatar;
        MessageEventsMgr.getInstance().ReturnLogin(false);
        return true;
    }

    void ChooseRole(byte directEnter)
    {
        DataManager.getInstance().initLuaDataManager();
        if (AppConst.iosVerfiying || directEnter == 1) beginSelectUser(0);
        else if (directEnter == 0) GameMain.getInstance().enterSelectRole(false);
    }

    /// <summary>False when there is no such role, or no server to ask.</summary>
    public bool beginSelectUser(uint index)
    {
        if (DataManager.getInstance().createUserList is not { } roles || index >= roles.Length || roles[index] is not { id: not 0 } role) return false;
        if (!NetSystem.getInstance().IsConnected())
        {
            UIManager.getInstance().ShowHintMsg(NoConnection);
            return false;
        }
        selectUserCmd = new stLoginSelectUserCmd { charId = role.id };
        MainPlayer own = GameMain.getInstance().m_SelfPlayer;
        own.setRoleLevel(role.level);
        own.setRoleJob(role.type);
        own.setRoleName(role.name);
        own.setRoleHair((ushort)role.hair);
        lastSelectedCharacterIndex = index;
        curSelectUserInfo = role;
        roleChosen = true;
        isCreateUserEnter = false;
        if (NeedsHallPackage) AwaitHallPackage(onSubPackageLoaded);
        else Ask(selectUserCmd);
        return true;
    }

    // Whoever plays alone has all that he will get.
    static bool NeedsHallPackage =>
        !AppConst.singlePlayer && AppConst.isPzGame() && AppConst.useABModel && !SubPackageManager.getInstance().isPackageDownloaded(HallPackage);

    /// <summary>On a first start the player is here before the rest of the game is.</summary>
    void AwaitHallPackage(OnEvent arrived)
    {
        awaitsPackage = true;
        // The start has asked for it, but a return to the login ends all downloads.
        DataManager.getInstance().onConfirmLoad(new() { packageId = HallPackage, callback = arrived });
        UIManager.Tell(LoginTexts.RestOfGameLoads, () => MessageEventsMgr.getInstance().ReturnLogin(false), LoginTexts.BackToLogin, () => awaitsPackage);
        UIManager.getInstance().showMessageBoxInTop();
    }

    // The wait ends with the package: a later one must not select the role again.
    bool onSubPackageLoaded(string eventName, object? data)
    {
        if (NeedsHallPackage) return true;
        awaitsPackage = false;
        EventManager.getInstance().Rem(LoadEvent.SUBPACKAGE_LOADED, onSubPackageLoaded);
        if (selectUserCmd is { } request) Ask(request);
        return true;
    }

    void EndPackageWaits()
    {
        EventManager.getInstance().Rem(LoadEvent.SUBPACKAGE_LOADED, onSubPackageLoaded);
        EventManager.getInstance().Rem(LoadEvent.SUBPACKAGE_LOADED, initMap);
        MessageEventsMgr.getInstance().pauseProcessPacket = awaitsPackage = false;
    }

    void onNewUserInfo(stNewUserInfoUserCmd data)
    {
        data.charInfo.setUserExtInfo(data.charExtraInfo);
        curSelectUserInfo = data.charInfo;
        UIManager.getInstance().onSubmitCreateRoleInfo(data.charInfo);
    }

    /// <summary>Remembers the slot of the role whose creation was just asked for.</summary>
    public void OnCreateNewPlayer()
    {
        lastSelectedCharacterIndex = (uint)getMaxUserNum();
        roleChosen = true;
        answerLeft = AnswerTime;
        Preferences.SetInt(LastRoleKey, getMaxUserNum() + 1);
    }

    void saveNewRoleIndex()
    {
        if (!isCreateUserEnter) return;
        if (DataManager.getInstance().createUserList != null) Preferences.SetInt(LastRoleKey, getMaxUserNum() + 1);
        isCreateUserEnter = false;
    }

    // In review mode a role is made without asking.
    void onGetRandomName(rtRoleGetName data)
    {
        if (!AppConst.iosVerfiying) return;
        new stCreateRoleCmd { name = data.roleName, job = (ushort)(iosVerfiyingCreatePlayerIndex + 1) }.SendCmd();
    }
}
