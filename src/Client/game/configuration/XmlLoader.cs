namespace Client;

/// <summary>The configuration pass at start: every source that the client needs before login, in a fixed order.
/// The first failure ends it and keeps what was read.</summary>
public sealed class XmlLoader
{
    static XmlLoader? instance;

    public static XmlLoader Instance => instance ??= new XmlLoader();

    public void LoadGameXml()
    {
        Wording.ReadContent();
        DataManager.getInstance().LoadDataManagerConfig();
        TaskManager.getInstance().InitTaskXml();
        TopFunctionManager.getInstance();
        EquipDataManager.getInstance().onLoadConfig();
        FunctionGuideModel.getInstance().onLoadConfig();
        GamePromptMarkManager.getInstance().onLoadConfig();
        GuildManager.getInstance().onLoadConfig();
        GuideManager.getInstance().onLoadConfig();
        TreasureShopManager.getInstance().onLoadConfig();
        RonglianManager.getInstance().onLoadConfig();
        CameraManager.getInstance().onLoadConfig();
        CameraManager.getInstance().onLoadSkillCameraConfig();
        AutoTriggerManager.getInstance().onLoadConfig();
        GuidQuickBuyManager.getInstance().onLoadConfig();
        ToolTipsManager.getInstance().onLoadConfig();
        SkillManager.getInstance().onLoadConfig();
        AudioCfgManager.getInstance().onLoadConfig();
        FightSoulDataManager.getInstance().onLoadConfig();
        SDKMgr.getInstance().onLoadConfig();
        UIManager.getInstance().onLoadUISkipConfig();
    }
}
