namespace Client;

// The stage takes the place of the map, so that one has to be there first, and the stage's own files as well. Until then the player plays on.
public sealed partial class ArenaPkManager
{
    const float LookAgain = 0.2f;

    /// <summary>Decided, but not shown yet.</summary>
    stArenaPkInfoUserCmd? awaited;
    RepeatExecute? looks;
    bool stageAsked;

    void Await(stArenaPkInfoUserCmd duel)
    {
        AwaitMap(duel);
        BeginWhenReady();
    }

    void AwaitMap(stArenaPkInfoUserCmd? duel)
    {
        (awaited, stageAsked) = (duel, false);
        looks ??= new(BeginWhenReady, LookAgain, 0);
    }

    void BeginWhenReady()
    {
        if (awaited != null && StandsOnMap && HasStage())
        {
            awaited = null;
            enterArenaScene();
        }
        if (awaited != null) return;
        looks?.Destroy();
        looks = null;
    }

    bool StandsOnMap => !returning && !DataManager.getInstance().m_isSceneLoading && Self.isLoaded() && !Self.isChangeSceneing();

    bool HasStage()
    {
        var (maps, stage) = (GameMain.getInstance().getMapLoader(), arenaMapCfgVo.mapId);
        if (GameTblManager.getInstance().getMapBaseConfig(stage) is null || maps.isMapFileDownloaded(stage)) return true;
        if (!stageAsked) maps.PreLoadMap(stage, null);
        stageAsked = true;
        return false;
    }
}
