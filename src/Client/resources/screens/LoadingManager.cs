/*
 * Show picks one of two looks, the normal one or the dungeon doors, from the config of the current
 * map; OnFrame then drives that look and setPercenge feeds it the progress. The normal look
 * switches itself off at 100 %, but asks isWaiting first. On a map with the special mark the
 * answer stays true until the movie's start event or a five second limit, and both end in
 * waitEnterSceneMovieFinish. Most questions about the screen go through isLoadDungeonMap, so Show
 * settles it before anything is drawn.
 */
namespace Client;

/// <summary>The loading screen: covers the update check, the login and every change of the map, and hides itself at 100 %.</summary>
public sealed class LoadingManager : Component
{
    const int EnterMapMovie = 0;
    const float LongestWait = 5;
    const string MovieStarted = "SceneEventStart";

    NormalLoading normalLoading = null!;
    DungeonLoading? dungeonLoading;
    bool isLoadDungeonMap;
    BitStateUtil loadingWaitFinish;
    DelayExecute? loadingWaitTimeOut;
    bool showProgressVisable = true;

    public override void OnCreated()
    {
        loadingWaitTimeOut = new DelayExecute(LongestWait, waitEnterSceneMovieFinish);
        normalLoading = new NormalLoading(this, Transform.Part("normalLoadIng"));
        // The doors are looked for only from the login state on. Before that, or when the part is
        // missing, the field stays null and Shown falls back to the normal look even for a dungeon
        // map.
        if (GameStateMgr.getInstance().m_gameCurState >= GameSceneState.STATE_LOGIN && Transform.OptionalPart("dungeonLoading") is { } doors)
            dungeonLoading = new DungeonLoading(this, doors);
    }

    /// <summary>False while neither look can be switched on.</summary>
    public bool isShowProgeressVisable => showProgressVisable;

    DungeonLoading? Doors => isLoadDungeonMap ? dungeonLoading : null;
    LoadingBase Shown => (LoadingBase?)Doors ?? normalLoading;

    public void Show()
    {
        // Asked before the flag is reset, so the look of the last map is tested; a screen that is
        // still up keeps its progress and its wait.
        if (isProgressShowing()) return;
        isLoadDungeonMap = false;
        loadingWaitFinish.clearAllState();
        if (GameStateMgr.getInstance().m_gameCurState == GameSceneState.STATE_GAME && !ReadMap()) return;
        if (Doors is { } doors)
        {
            doors.Show();
        }
        else
        {
            normalLoading.percentInfo.init();
            // During the update check only the percentage is reset here; picture, tip and
            // activation are left alone.
            if (GameStateMgr.getInstance().m_gameCurState != GameSceneState.STATE_CHECK_UPDATE) normalLoading.Show();
        }
        OnFrame();
        var ui = UIManager.getInstance();
        foreach (var name in new[] { UINameDict.SuperTips, UINameDict.ChatMainUI })
            if (ui.IsShow(name)) ui.Close(name);
    }

    bool ReadMap()
    {
        if (World.getInstance().getCurrentMapConfig() is not { } map)
        {
            if (GameMain.getInstance().OrNull()?.currMapVo is { } current) Util.LogErrorFormat("地图配置缺失 mapId:{0} 检查 地图表.xls", current.mapId);
            return false;
        }
        isLoadDungeonMap = map.loadingType == (int)LoadingType.Dungeon;
        if (!map.checkMapSpecialMark(1)) return true;
        loadingWaitFinish.addState(EnterMapMovie);
        EventManager.getInstance().Add(MovieStarted, OnMovieStarted);
        return true;
    }

    public override void OnFrame() => Shown.Update();

    /// <summary>The screen stays although everything is loaded; not for ever.</summary>
    public bool isWaiting()
    {
        if (!loadingWaitFinish.isUse()) return false;
        // The limit starts at the first question, which the normal look asks when its bar is full,
        // not when the map change begins. Testing isDelaying keeps the questions of later frames
        // from starting it again.
        if (loadingWaitTimeOut is { } end && !end.isDelaying()) end.Execute();
        return true;
    }

    bool OnMovieStarted(string eventName, object? data)
    {
        waitEnterSceneMovieFinish();
        return true;
    }

    /// <summary>
    /// Runs for the event or the time limit, whichever comes first, and takes back the other, so
    /// that neither can end the wait of a later map.
    /// </summary>
    void waitEnterSceneMovieFinish()
    {
        loadingWaitTimeOut?.Clear();
        loadingWaitFinish.clearState(EnterMapMovie);
        EventManager.getInstance().Rem(MovieStarted, OnMovieStarted);
    }

    public void setPercenge(int percentNew, int frame, bool secLoading = false, int curcount = 0, int totalcount = 0, float curfilesize = 0, float totalfilesize = 0)
    {
        // A value for the second bar is dropped while the doors are up, since that bar belongs to
        // the normal look.
        if (Doors != null && secLoading) return;
        var percent = secLoading ? normalLoading.percentInfo2 : Shown.percentInfo;
        percent.setPercenge(percentNew, frame, curcount, totalcount, curfilesize, totalfilesize);
    }

    public void setActive(bool active)
    {
        normalLoading.setAvtive(active);
        dungeonLoading?.setAvtive(active);
    }

    public void setProgressActive(bool active) => showProgressVisable = active;
    public void showLoadBar2(bool show, int minPercentIn) => normalLoading.showLoadBar2(show, minPercentIn);
    public void setLoadingInfo(string info) => normalLoading.loadInfoTag = info;
    public void setShowProgress2Num(bool show) => normalLoading.showUpdateNumOfLoading2 = show;

    public bool isShow() => normalLoading.root is { } root && root.Alive() && root.Active;
    public bool isProgressShowing() => Shown.root.Alive() && Shown.root.ActiveInScene;

    public bool getCurLoadShow() => Doors is { } doors && doors.root.Alive() && doors.root.ActiveInScene ? doors.activate : normalLoading.root.Alive() && normalLoading.activate;

    public int getCurLoadPercent()
    {
        if (Doors is { } doors && doors.root.Alive() && doors.root.ActiveInScene) return doors.percentInfo.showPercentage;
        return normalLoading.root.Alive() && normalLoading.root.ActiveInScene ? normalLoading.percentInfo.showPercentage : 0;
    }

    public override void OnDestroyed() => Destroy();

    public void Destroy()
    {
        loadingWaitTimeOut?.Destroy();
        loadingWaitTimeOut = null;
        // The listener is still registered if the screen goes before the movie has started.
        EventManager.getInstance().Rem(MovieStarted, OnMovieStarted);
        normalLoading.Destroy();
        dungeonLoading?.Destroy();
    }
}
