namespace Client;

// Entering a scene is complete when camera, body and map are there. And what death and other changes of the scene do.
public partial class MainPlayer
{
    BitStateUtil sceneInitMark;

    public bool onLoadSceneStart(string eventName, object? data)
    {
        for (var mark = ESceneInit.CameraInitFinish; mark <= ESceneInit.MapFileLoaded; mark++) sceneInitMark.addState((int)mark);
        setAvatarFollowObjVisible(false);
        StopMovePos("onLoadSceneStart", true);
        return true;
    }

    bool onCameraInitFinish(string eventName, object? data)
    {
        setSceneInitMark(ESceneInit.CameraInitFinish);
        UIManager.getInstance().ClearPrintScreenLoadMap();
        return true;
    }

    bool onMapFileLoadFinish(string eventName, object? data)
    {
        setSceneInitMark(ESceneInit.MapFileLoaded);
        return true;
    }

    public void setSceneInitMark(ESceneInit state)
    {
        if (!sceneInitMark.isUse()) return;
        sceneInitMark.clearState((int)state);
        if (!sceneInitMark.isUse())
        {
            Events.Send(SceneEvent.SCENE_INIT_COMPLETE);
            updateTitlePosition();
        }
        tryCallLuaFunction("setSceneInitMark", (int)state);
    }

    public bool isChangeSceneing() => sceneInitMark.isUse();

    /// <summary>The map's scene has been loaded.</summary>
    public void mapLoaded()
    {
        tryPlayFirstEnterCaraEffect();
        tryCallLuaFunction("mapLoaded");
    }

    public override void OnDeath()
    {
        StopMovePos("MainPlayer OnDeath", true);
        ClearMoveInfo("MainPlayer OnDeath");
        TaskManager.getInstance().WaitForMonster(false);
        stopDance(false);
        base.OnDeath();
        World.getInstance().clearSelectAvatar();
    }

    public override void OnRelive()
    {
        base.OnRelive();
        // What is told between the news of a new life and the rise itself found a dead player.
        if (roleVo is { hp: 0 } && mainData is { hp: > 0 } data) setHp(data.hp, data.maxhp);
        SetMoveEnable(EMoveDisabledState.SKILL);
    }

    /// <summary>The server has brought the player back to life.</summary>
    public void ReliveSucceed()
    {
        updateAvatarPos();
        ClearMoveInfo("ReliveSucceed");
        Events.Send(RoleEvent.MAIN_PLAYER_RELIVE);
    }

    /// <summary>The player has changed over to another copy of the same map.</summary>
    public void InitMirrorMap()
    {
        ClearMoveInfo("GameMain.onInitMirrorMap");
        updateAvatarPos();
    }
}
