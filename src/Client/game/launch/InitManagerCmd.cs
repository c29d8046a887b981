namespace Client;

/// <summary>Creates the persistent managers in their fixed order and loads the game's configuration. Runs once, when the scripts are there.</summary>
public sealed class InitManagerCmd : CommandBase
{
    /// <summary>False when scripts or configuration couldn't be read.</summary>
    public bool Complete { get; private set; } = true;

    public override void Execute()
    {
        AppConst.initGameManagerNode();
        var node = AppConst.getGameManagerNode();
        // The order of adding is the order of their frames.
        node.GetOrAdd<GameMain>();
        CommandManager.initForGameObject(node);
        node.GetOrAdd<NetSystem>();
        node.GetOrAdd<GameNetProxy>();
        node.GetOrAdd<GameLoopManager>();
        node.GetOrAdd<AudioManager>();
        node.GetOrAdd<ResDownloader>();
        node.GetOrAdd<PickUpBeizerEffectMgr>();
        node.GetOrAdd<FingerTouchController>();
        new GamePreLoginCommand().Execute();

        var data = DataManager.getInstance();
        if (AppConst.useLua) data.luaDataManager = GameLuaClient.require("Manage/LuaDataManager") as LuaTableRef;
        Complete = !AppConst.useLua || data.luaDataManager != null && MessageEventsMgr.getInstance().luaNetCmdManager != null;
        TryLoad(() =>
        {
            XmlLoader.Instance.LoadGameXml();
            SettingDataBase.getInstance().LoadSound();
        });
        if (AppConst.useLuaDelayLoadCfg) data.clearInitLuaDataManager();
        else TryLoad(() => GameLuaClient.callMememberFunc(data.luaDataManager, "onLoadLuaConfig", (object)false));
    }

    void TryLoad(Action load)
    {
        try
        {
            load();
        }
        catch (Exception e)
        {
            EngineLog.Error("load error:" + e.Message, e);
            Complete = false;
        }
    }
}

/// <summary>Readies the services before the first server command, and starts the scripts.</summary>
public sealed class GamePreLoginCommand
{
    public void Execute()
    {
        SkillService.getInstance().ready();
        SceneNpcService.getInstance().ready();
        ScenePlayerService.getInstance().ready();
        TaskService.getInstance().ready();
        StateService.getInstance().ready();
        EquipDataService.getInstance().ready();
        GuildService.getInstance().ready();
        GuideService.getInstance().ready();
        FunctionGuideService.getInstance().ready();
        ArenaPkService.getInstance().ready();
        if (!AppConst.useLua) return;
        GameLuaClient.GetLuaClient().Initialize();
        MessageEventsMgr.getInstance().luaNetCmdManager = GameLuaClient.require("Manage/LuaNetCmdManager") as LuaTableRef;
    }
}
