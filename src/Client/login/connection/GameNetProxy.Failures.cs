namespace Client;

// What goes wrong on the way into the game, and how the player goes on.
public sealed partial class GameNetProxy
{
    const int NoRole = 13;
    const int NotLoggedIn = 4;
    public const int TimedOut = 15;
    /// <summary>Seconds that the server has for each answer of the login.</summary>
    const float AnswerTime = 15;
    /// <summary>What a frame may take of them: an answer that came during a long one is not late.</summary>
    const float LongestFrame = 0.1f;

    const int TriesOfEntry = 3;
    const string Unreadable = "伺服器數據錯誤，請重新登入。";

    int damagedEntries;
    /// <summary>Seconds left for the answer that is due; 0 when none is.</summary>
    float answerLeft;

    /// <summary>Sends a request without whose answer the login stands still.</summary>
    void Ask(BaseRequest request)
    {
        // First, because one that can't be written never gets an answer either.
        answerLeft = AnswerTime;
        logsIn = true;
        request.SendCmd();
    }

    void WatchAnswer()
    {
        if (answerLeft <= 0) return;
        bool again = MessageEventsMgr.getInstance().isReConnecting();
        if (!NetSystem.getInstance().IsConnected() || Stands == Place.InWorld) answerLeft = 0;
        // A map takes its own time to load.
        if (answerLeft <= 0 || Stands == Place.OnTheWay && DataManager.getInstance().m_isSceneLoading) return;
        answerLeft -= Math.Min(GameTime.UnscaledDelta, LongestFrame);
        if (answerLeft > 0) return;
        if (again) NetSystem.getInstance().GiveUpServer("no answer");
        // The own body may be among it: then the server has done its part.
        else if (Playing && DownloadManager.getInstance().FoundDamage) LaunchStop.BackToLogin(() => MessageEventsMgr.getInstance().ReturnLogin(false));
        else Refuse(TimedOut);
    }

    void onLoginFail(rtLoginReturnCmd data)
    {
        answerLeft = 0;
        if (data.returnCode != NoRole)
        {
            Refuse(data.returnCode);
            return;
        }
        if (AppConst.iosVerfiying)
        {
            int slot = DataManager.getInstance().IosVerfiyingCreatePlayerIndex;
            iosVerfiyingCreatePlayerIndex = slot is >= 0 and <= 3 ? slot : Rng.Int(0, 3);
            new stRoleGetName { sex = (byte)(iosVerfiyingCreatePlayerIndex & 1) }.SendCmd();
            return;
        }
        // The login is through: a later loss of the connection is a new one.
        MessageEventsMgr.getInstance().resetReConnectState();
        if (Stands != Place.Outside)
        {
            MessageEventsMgr.getInstance().ReturnLogin(false);
            return;
        }
        GameMain.getInstance().enterCreateRole(0);
        LoginUi.saveLastSelServer(CurrentServer);
        DataManager.getInstance().createUserList = null;
        UIManager.getInstance().SetUIActive("LoginUI", false, 0);
    }

    void Refuse(byte code)
    {
        string text = Wording.Of("登入失敗:{0}", Wording.Of(getLoginErrorMsg(code)));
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
        if (Stands is Place.ComingBack or Place.OnTheWay)
        {
            connection.ClientCloseServer();
            SendBack(text);
            return;
        }
        // Back to the window that asked. Only a role's creation goes on over the same connection.
        HideLoading();
        if (GameMain.prepareEnterGameState == EPrepareEnterGame.Login) connection.ClientCloseServer();
        UIManager.Tell(text);
        ui.showMessageBoxInTop();
        // Whoever is no longer logged in to the hall can't log in here either, however often he tries.
        AppConst.PzMsgHandler?.requestIsLogin();
    }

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
        _ => Wording.Of("未知錯誤{0}", code),
    };

    /// <summary>What the player needs to enter a map came damaged: a new connection brings it all again. What stays damaged is told.</summary>
    public void OnDamagedEntry()
    {
        if (++damagedEntries < TriesOfEntry)
        {
            NetSystem.getInstance().GiveUpServer("damaged map entry");
            return;
        }
        damagedEntries = 0;
        NetSystem.getInstance().ClientCloseServer();
        SendBack(Unreadable);
    }

    /// <summary>Tells why there is no way on but to the login.</summary>
    static void SendBack(string reason)
    {
        HideLoading();
        if (Playing)
        {
            MainPlayer own = GameMain.getInstance().m_SelfPlayer;
            own.StopMoveAndAttack("SendBack", true, false);
            own.GetKeyBoardControllerCom().OrNull()?.LetGo();
        }
        UIManager.Tell(reason, () => MessageEventsMgr.getInstance().ReturnLogin(true));
    }

    static void HideLoading()
    {
        if (UIManager.getInstance().m_LoadIngMgr.OrNull() is { } loading) loading.setActive(false);
    }
}
