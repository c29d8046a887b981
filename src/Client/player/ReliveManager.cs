namespace Client;

/// <summary>Coming back to life, as the scripts rule it.</summary>
[LuaVisible]
public sealed class ReliveManager
{
    static readonly ScriptManager scripts = new("luaReliveManager");
    static readonly ReliveManager instance = new();

    ReliveManager() { }

    public static ReliveManager getInstance() => instance;

    /// <summary>The own player lies dead and may choose now.</summary>
    [LuaHidden]
    public void onMainPlayerRelive(object? param) => scripts.Call("onMainPlayerRelive", param);

    /// <summary>The player has chosen to be revived at once each time.</summary>
    public bool getSelAutoNowRelive() => scripts.Is("getSelAutoNowRelive");
    public bool setSelAutoNowRelive(bool sel) => scripts.Is("setSelAutoNowRelive", sel);
    public bool canShowAutoNowRevive() => scripts.Is("canShowAutoNowRevive");
    public bool isMapIn(string name) => scripts.Is("isMapIn", name);
    public bool isMapShowRelive(string name) => scripts.Is("isMapShowRelive", name);
    public MapReviveTimeVo? getMapReviveBtnTimeVo(string name) => scripts.Get<MapReviveTimeVo>("getMapReviveBtnTimeVo", name);
    public bool isCurMapCanSOS() => scripts.Is("isCurMapCanSOS");
}
