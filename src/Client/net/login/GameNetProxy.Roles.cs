/*
 * Takes a login from the server's answer to a role being selected or created. A role list arrives
 * in onRecvSelectUserInfo, which stores it in DataManager and then resumes an earlier choice
 * through GoOn or starts a new one through ChooseRole. An answer without a role, or a refusal,
 * arrives in onLoginFail. Both list paths end in beginSelectUser, which sends the selection at
 * once or after a package load. The paths share roleChosen, lastSelectedCharacterIndex and
 * answerLeft, and a list must be stored before a role can be selected from it.
 */
namespace Client;

public sealed partial class GameNetProxy
{
    /// <summary>The role that is entering or was just created.</summary>
    public SelectUserInfo? getCurrentSelectUserInfo() => curSelectUserInfo;

    public const string NoConnection = "網路異常,請稍後再試";

    /// <summary>
    /// Built anew at each use, so the key follows a change of AppConst.UserId and every account
    /// keeps its own index.
    /// </summary>
    static string IndexKey => AppConst.UserId + "_SelectRoleIndex";

    /// <summary>
    /// Counts the filled slots, not a limit: a role counts when both id and type are non-zero.
    /// Three entries of which one has id 0 give 2, and a missing list gives 0.
    /// </summary>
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
        // Ends the wait that OnCreateNewPlayer starts with AnswerTime.
        answerLeft = 0;
        loginServerDataByServerNotify = null;
        UserLog($"onRecvSelectUserInfo directEnter:{data.directEnter}");
        // The arrays are paired by index, so charExtInfo must be at least as long as charInfo.
        for (int i = 0; i < data.charInfo.Length; i++) data.charInfo[i].setUserExtInfo(data.charExtInfo[i]);
        // Must come before the next step, because beginSelectUser looks the role up in this list.
        DataManager.getInstance().createUserList = data.charInfo;
        // GoOn is tried during a reconnect and nowhere else; a first login, or a reconnect with
        // nothing to resume, goes to ChooseRole.
        if (!MessageEventsMgr.getInstance().isReConnecting() || !GoOn()) ChooseRole(data.directEnter);
        LoginUi.saveLastSelServer(CurrentServer);
    }

    static bool Playing => GameStateMgr.getInstance().m_gameCurState == GameSceneState.STATE_GAME;
    static bool Entered => GameMain.getInstance().isEnterGameRqst;

    /// <summary>Asked when the server has no role for the player: whether that player is in the world.</summary>
    bool RoleGone => Playing && roleChosen;

    /// <summary>After a lost connection: with the role that was chosen before, or with the choice itself. False when there was neither.</summary>
    bool GoOn()
    {
        // Slot 0 is a real choice, so the index alone cannot tell whether one was made; roleChosen
        // does. The selection still fails when the new list has no role in that slot.
        if (roleChosen && beginSelectUser(lastSelectedCharacterIndex)) return true;
        // The login is through: a later loss of the connection is a new one.
        MessageEventsMgr.getInstance().resetReConnectState();
        // True leaves a player who was already selecting or creating a role on that screen; false
        // makes the caller run ChooseRole.
        if (!RoleGone) return GameMain.prepareEnterGameState is EPrepareEnterGame.SelectAvatar or EPrepareEnterGame.ChoiceAvatar;
        MessageEventsMgr.getInstance().ReturnLogin(false);
        return true;
    }

    /// <summary>
    /// A directEnter of 1 takes slot 0 and 0 opens the role selection; other values start nothing
    /// unless iosVerfiying is set.
    /// </summary>
    void ChooseRole(byte directEnter)
    {
        DataManager.getInstance().initLuaDataManager();
        if (AppConst.iosVerfiying || directEnter == 1) beginSelectUser(0);
        else if (directEnter == 0) GameMain.getInstance().enterSelectRole(false);
    }

    /// <summary>False when there is no such role, or no server to ask.</summary>
    public bool beginSelectUser(uint index)
    {
        // The order matters: the list is tested for null and the index for its range before the
        // slot is read. With 4 roles, index 4 gives false. Unlike getMaxUserNum, this does not
        // look at type.
        if (DataManager.getInstance().createUserList is not { } roles || index >= roles.Length || roles[index] is not { id: not 0 } role) return false;
        if (!NetSystem.getInstance().IsConnected())
        {
            UIManager.getInstance().ShowHintMsg(NoConnection);
            return false;
        }
        // Kept in a field because onSubPackageLoaded may have to send it later.
        selectUserCmd = new stLoginSelectUserCmd { charId = role.id };
        MainPlayer own = GameMain.getInstance().m_SelfPlayer;
        own.setRoleLevel(role.level);
        own.setRoleJob(role.type);
        own.setRoleName(role.name);
        own.setRoleHair((ushort)role.hair);
        // Set after both checks, so a failed call leaves the earlier choice intact for GoOn.
        lastSelectedCharacterIndex = index;
        curSelectUserInfo = role;
        roleChosen = true;
        // Both branches return true: the selection has begun, which says nothing yet about the
        // server's answer.
        if (NeedsHallPackage) EventManager.getInstance().Add(LoadEvent.SUBPACKAGE_LOADED, onSubPackageLoaded);
        else Ask(selectUserCmd);
        return true;
    }

    static bool NeedsHallPackage =>
        AppConst.isPzGame() && AppConst.useABModel && !SubPackageManager.getInstance().isPackageDownloaded(HallPackage);

    // The wait ends with the first package: a later one must not select the role again.
    bool onSubPackageLoaded(string eventName, object? data)
    {
        EventManager.getInstance().Rem(LoadEvent.SUBPACKAGE_LOADED, onSubPackageLoaded);
        selectUserCmd?.SendCmd();
        return true;
    }

    /// <summary>
    /// Drops both listeners of the same event, so a package that finishes later neither selects a
    /// role nor starts initMap.
    /// </summary>
    void EndPackageWaits()
    {
        EventManager.getInstance().Rem(LoadEvent.SUBPACKAGE_LOADED, onSubPackageLoaded);
        EventManager.getInstance().Rem(LoadEvent.SUBPACKAGE_LOADED, initMap);
    }

    void onNewUserInfo(stNewUserInfoUserCmd data)
    {
        // The extra data is merged first, so the window receives a complete role.
        data.charInfo.setUserExtInfo(data.charExtraInfo);
        curSelectUserInfo = data.charInfo;
        UIManager.getInstance().onSubmitCreateRoleInfo(data.charInfo);
    }

    /// <summary>Remembers the slot of the role whose creation was just asked for.</summary>
    public void OnCreateNewPlayer()
    {
        // Slots count from 0, so with 2 roles the new one gets slot 2, while the stored preference
        // becomes 3. This relies on the list not yet holding the new role and on filled slots
        // having no gaps.
        lastSelectedCharacterIndex = (uint)getMaxUserNum();
        roleChosen = true;
        answerLeft = AnswerTime;
        Preferences.SetInt(IndexKey, getMaxUserNum() + 1);
    }

    /// <summary>
    /// Works once per isCreateUserEnter. Without a list the stored index stays as it was, but the
    /// flag is cleared all the same.
    /// </summary>
    void saveNewRoleIndex()
    {
        if (!isCreateUserEnter) return;
        if (DataManager.getInstance().createUserList != null) Preferences.SetInt(IndexKey, getMaxUserNum() + 1);
        isCreateUserEnter = false;
    }

    // In review mode a role is made without asking.
    void onGetRandomName(rtRoleGetName data)
    {
        if (!AppConst.iosVerfiying) return;
        // Jobs count from 1, so an index of 0 to 3 becomes job 1 to 4.
        new stCreateRoleCmd { name = data.roleName, job = (ushort)(iosVerfiyingCreatePlayerIndex + 1) }.SendCmd();
    }

    void onLoginFail(rtLoginReturnCmd data)
    {
        answerLeft = 0;
        // NoRole is no failure: the account is accepted and the player goes on to create a role.
        if (data.returnCode != NoRole)
        {
            Refuse($"登入失敗:{getLoginErrorMsg(data.returnCode)}");
            return;
        }
        if (AppConst.iosVerfiying)
        {
            int slot = DataManager.getInstance().IosVerfiyingCreatePlayerIndex;
            iosVerfiyingCreatePlayerIndex = slot is >= 0 and <= 3 ? slot : Rng.Int(0, 3);
            // The lowest bit gives the sex: 0 and 2 give 0, 1 and 3 give 1. The creation continues
            // in onGetRandomName when the name arrives.
            new stRoleGetName { sex = (byte)(iosVerfiyingCreatePlayerIndex & 1) }.SendCmd();
            return;
        }
        // The login is through: a later loss of the connection is a new one.
        MessageEventsMgr.getInstance().resetReConnectState();
        if (RoleGone)
        {
            MessageEventsMgr.getInstance().ReturnLogin(false);
            return;
        }
        GameMain.getInstance().enterCreateRole(0);
        LoginUi.saveLastSelServer(CurrentServer);
        // With no list getMaxUserNum gives 0, so OnCreateNewPlayer assigns slot 0 to the first
        // role.
        DataManager.getInstance().createUserList = null;
        UIManager.getInstance().SetUIActive("LoginUI", false, 0);
    }

    void Refuse(string text)
    {
        UIManager ui = UIManager.getInstance();
        NetSystem connection = NetSystem.getInstance();
        bool again = MessageEventsMgr.getInstance().isReConnecting();
        if (Playing && again && reconnectPasswordLoginData != null)
        {
            // The ticket is no longer good: the next attempt logs in from the start.
            reconnectPasswordLoginData = null;
            connection.GiveUpServer("ticket refused");
            return;
        }
        // The ticket case above has to come first, because a reconnect during play meets this
        // condition too.
        if (Playing && (again || !Entered))
        {
            connection.ClientCloseServer();
            SendBack(text);
            return;
        }
        // Back to the window that asked. Only a role's creation goes on over the same connection.
        HideLoading();
        if (GameMain.prepareEnterGameState == EPrepareEnterGame.Login) connection.ClientCloseServer();
        ui.PopMessageBox(MessageBoxType.EN_OK, text, MiddleCenter, "確  定", "取  消", null, null, null, 0);
        ui.showMessageBoxInTop();
    }

    /// <summary>
    /// Codes without a text of their own, such as 30, 31 and 34, reach the last case, which appends
    /// the number.
    /// </summary>
    public static string getLoginErrorMsg(byte code) => code switch
    {
        0 => "未知錯誤",
        1 => "版本錯誤",
        2 => "UUID登入方式沒有實現",
        3 => "數據庫出錯",
        4 => "帳號密碼錯誤",
        5 => "修改密碼成功",
        6 => "ID正在被使用中",
        7 => "ID被封",
        8 => "網關伺服器未開",
        9 => "用戶滿",
        10 => "帳號已經存在",
        11 => "註冊帳號成功",
        12 => "角色名稱重複",
        13 => "用戶檔案不存在",
        14 => "用戶名重複",
        15 => "連接超時",
        16 => "計費失敗",
        17 => "圖形驗證碼輸入錯誤",
        18 => "帳號被鎖定",
        19 => "帳號待激活",
        20 => "新帳號不允許登入舊的遊戲區 ",
        21 => "登錄UUID錯誤",
        22 => "角色已登入戰區,不允許創建角色",
        23 => "跨區登入驗證失敗",
        24 => "登入矩陣卡密碼錯誤",
        25 => "提示玩家需要輸入矩陣卡密碼",
        26 => "提示玩家矩陣卡被鎖（六個小時後解鎖）",
        27 => "與矩陣卡驗證伺服器失去連接,無法進行矩陣卡驗證",
        28 => "舊帳號不允許登入新區",
        29 => "圖形驗證連續錯誤3次,角色被鎖定",
        32 => "伺服器繁忙",
        33 => "帳號被封停",
        35 => "SID驗證參數錯誤",
        36 => "SID驗證無效介面名稱",
        37 => "SID驗證SID錯誤",
        38 => "SID驗證字串錯誤",
        39 => "SID驗證數據過期",
        40 => "沒有可用名稱",
        41 => "ip被封",
        42 => "角色名稱被禁止",
        43 => "陣營被禁止註冊",
        44 => "帳號角色滿",
        45 => "角色名數字成分過多",
        46 => "當前伺服器爆滿，請重新選擇伺服器",
        47 => "当前服务器禁止创建角色，请重新选择服务器",
        _ => $"未知錯誤{code}",
    };
}
