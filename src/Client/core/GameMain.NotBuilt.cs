/*
 * Carries the part of GameMain that other code asks about the role, the map and the connection,
 * and calls to move between login, role selection and game. Nearly everything here belongs to the
 * instance, so callers go through getInstance, which is null until OnCreated has run. The class is
 * marked LuaVisible, and the mark covers this part too: scripts may use these names, so a changed
 * spelling can break them without a compiler error.
 */
namespace Client;

public sealed partial class GameMain
{
    [NotBuilt] public int getSelfVipLv() => 0;
    [NotBuilt] public bool isSelf(ulong tempId) => false;
    [NotBuilt] public string getRoleId() => "0";
    [NotBuilt] public string getWorldAddPersent() => "0%";
    [NotBuilt] public bool IsConnected() => false;
    [NotBuilt] public bool isGameState() => false;
    [NotBuilt] public MapLoader getMapLoader() => null!;
    [NotBuilt] public void addDontDestroyOnLoad(SceneObject? root) { }
    [NotBuilt] public void destroyObject(SceneObject? obj) { }
    /// <summary>
    /// The second argument picks the overload. A bare null fits both the Action and the SceneObject
    /// version and doesn't compile, so it needs a cast.
    /// </summary>
    [NotBuilt] public void setCurrHitHideTargetUI(SceneObject? target, Action<SceneObject>? onHide) { }
    [NotBuilt] public void setCurrHitHideTargetUI(SceneObject? target, LuaTableRef? luaTable, string luaFunction) { }
    [NotBuilt] public void setCurrHitHideTargetUI(SceneObject? target, SceneObject? ignored) { }
    [NotBuilt] public void ChangeTimeScale(float timeScale) { }
    [NotBuilt] public void captureScreenshot() { }
    [NotBuilt] public void getGameServerListInfo() { }
    [NotBuilt] public string getServerListNotice() => "";
    [NotBuilt] public bool sendChatMsg(string cmd) => true;
    [NotBuilt] public string getPoolInfo() => "";
    [NotBuilt] public void SetUseAssetObjectProxyPool(bool value) { }
    [NotBuilt] public void restoreUI(bool showui) { }
    [NotBuilt] public void AddEventMgr() { }
    [NotBuilt] public void SetApplicationPause(bool paused) { }
    [NotBuilt] public void onSetRunBackgroundState(bool toBackground) { }
    [NotBuilt] public void onClickGameAvatar() { }

    [NotBuilt] public int worldBossMapType { get; set; }
    [NotBuilt] public bool isToBeNumberOneMap { get; set; }
    [NotBuilt] public bool isKingBattleMap { get; set; }
    [NotBuilt] public bool is3v3ActMap { get; set; }
    [NotBuilt] public bool isChongWuMap { get; set; }
    /// <summary>
    /// bossSelectInfo reads this when it opens, to show or hide its masima node, and again at each
    /// refresh, to fill in the value.
    /// </summary>
    [NotBuilt] public bool isMasima { get; set; }
    /// <summary>
    /// Hides the owner in bossSelectInfo even for a big boss; for other monsters it is hidden
    /// anyway.
    /// </summary>
    [NotBuilt] public bool isHideBlone { get; set; }
    [NotBuilt] public bool isForceShowHp { get; set; }
    /// <summary>
    /// A number in spite of its name, so conditions must compare it with a value.
    /// </summary>
    [NotBuilt] public int isKuaFuMap { get; set; }
    [NotBuilt] public bool needIgnoreRaycastRoleLayer { get; set; }
    [NotBuilt] public bool isInMirrorMap { get; set; }
    [NotBuilt] public string MIRROR_EVENT = "";
    [NotBuilt] public byte oldMapType;
    [NotBuilt] public int createRoleIndex;
    [NotBuilt] public bool isEnterGameRqst;
    /// <summary>
    /// Starts as true, unlike the other flags here, so the first reader finds it set without any
    /// call before.
    /// </summary>
    [NotBuilt] public bool sFirstEnterMap = true;
    [NotBuilt] public void setIsInMirrorMap(bool isIn) { }
    [NotBuilt] public string getCurMapFileName() => "";
    [NotBuilt] public string getMapFileName(MapVo? map) => "";
    [NotBuilt] public uint getLeaveMapPlayMagicId() => 0;
    [NotBuilt] public uint getEnterMapPlayMagicId() => 0;
    [NotBuilt] public bool npcIsFatigueType(NpcBaseCfgData? npcCfg) => false;
    [NotBuilt] public void loadKernaScene(string mapFileName, Action? onFinish, bool noUseAB, MapVo? mapVo) { }
    [NotBuilt] public void perLoadMap(uint mapID) { }
    [NotBuilt] public void LoginGame() { }
    [NotBuilt] public void enterCreateRole(int index) { }
    [NotBuilt] public void enterSelectRole(bool fromCreateRole) { }
    [NotBuilt] public void enterLoginFromSelOrCreateRole() { }
    [NotBuilt] public void ReturnLogin() { }
    [NotBuilt] public void OnRemoveGameData() { }
    [NotBuilt] public void setEnterGameFinishState(int state) { }
    /// <summary>
    /// Has the shape of an event handler, like those that bossSelectInfo registers, where false
    /// means that the event was not used.
    /// </summary>
    [NotBuilt] public bool onInitMap(string eventName, object? data) => false;
    [NotBuilt] public void playCurMapBGMusic() { }
}
