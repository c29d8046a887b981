using Client;
using Engine;

/// <summary>The practice world's tables, configuration and files on a map without ground or grid.</summary>
static class OpenMap
{
    /// <summary>The configuration is read from the built project until the end.</summary>
    public static IDisposable Enter(string project)
    {
        DataManager.setInstance(new DataManager());
        var files = ConfigStreams.UseFolder(project);
        GameTblManager.Reopen();
        AppConst.useABModel = false;
        EngineConfig.initLayer();
        AnimPriority.registerAnimPrioritys();
        Assets.Mount(project);
        XmlLoader.Instance.LoadGameXml();
        DataManager.getInstance().m_isSceneLoading = false;
        return files;
    }
}
