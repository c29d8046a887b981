namespace Client;

/// <summary>Ticks the long-lived managers in a fixed order. The network comes first, so that the others see this frame's commands.</summary>
public sealed class GameLoopManager : Component
{
    readonly List<IUpdate> loopManagerList = [];
    // Gathered seconds for each interval; managers with the same interval share one entry.
    readonly Dictionary<float, float> updateSpaceDict = [];

    public override void OnCreated()
    {
        loopManagerList.AddRange(
        [
            MessageEventsMgr.getInstance(),
            SceneNpcManager.getInstance(),
            ScenePlayerManager.getInstance(),
            MagicManager.getInstance(),
            UIAnimationManager.getInstance(),
            PropFlyManager.getInstance(),
            AutoTriggerManager.getInstance(),
            FunctionGuideModel.getInstance(),
            StateManager.getInstance(),
            GuildManager.getInstance(),
            TaskManager.getInstance(),
            TimerManager.getInstance(),
            GamePoolManager.getInstance(),
        ]);
    }

    public override void OnFrame()
    {
        if (GameMain.enableLowConsumpt() && !RunsInBackground(GameTime.Frame)) return;
        Tick(loopManagerList, GameTime.Delta);
    }

    static bool RunsInBackground(int frame)
    {
        var every = EngineConfig.BackStageUpdateFrame;
        return every == 0 ? frame == 0 : frame % every == 0;
    }

    internal void Tick(List<IUpdate> managers, float delta)
    {
        foreach (var manager in managers)
        {
            try
            {
                if (IsDue(manager.GetSpace(), delta)) manager.Update();
            }
            catch (Exception e)
            {
                // The others go on: one failing manager must not stop the game.
                EngineLog.Exception(e, "update of " + manager.GetType().Name);
            }
        }
    }

    bool IsDue(float space, float delta)
    {
        if (space == 0) return true;
        var gathered = updateSpaceDict.GetValueOrDefault(space) + delta;
        var due = gathered >= space;
        updateSpaceDict[space] = due ? 0 : gathered;
        return due;
    }
}
