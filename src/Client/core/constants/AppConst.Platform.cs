/*
 * Answers where the Lua sources lie, which platform the client counts as, how scene bundles are
 * named and whether the launch updates. The paths and the update answers are worked out at each
 * call, so they follow later changes of the switches.
 */
using System.Runtime.InteropServices;

namespace Client;

public static partial class AppConst
{
    public static string LuaBasePath => Storage.DataPath + "/Lua/Source/";
    public static string LuaWrapPath => LuaBasePath + "LuaWrap/";

    public static bool isPzGame() => PF == "pzgame";

    public static bool isGoogle() => loginType == GOOGLE_TYPE;

    public static bool isWindowsEditor() => false;
    /// <summary>Every desktop counts as the Windows player.</summary>
    public static bool isWindowsPlayer() => true;
    /// <summary>Names a folder of the content, the same on every platform.</summary>
    public static string GetOS() => "Android";
    public static bool isWinPlatform() => false;
    public static bool isIosPlatform() => false;
    public static bool IsEditorPlatform() => false;
    public static bool isAndroidPlatform() => true;
    /// <summary>
    /// True only for a 32-bit x86 process; a 64-bit one reports X64.
    /// </summary>
    public static bool IsSimulator() => RuntimeInformation.ProcessArchitecture == Architecture.X86;

    public static string getSceneXmlFileSubPath() => "/myPrefabs/scene.xml";
    public static string getSceneXmlFileSubPathNoExt() => "/myPrefabs/scene";
    public static string getSceneABAddOn() => "_ab.kerna";
    /// <summary>
    /// Turns "a/b.kerna" into "a/b_ab.kerna"; a name without the extension gets the same ending.
    /// </summary>
    public static string getSceneABFullName(string sceneFullPath) => sceneFullPath.Replace(".kerna", "") + "_ab.kerna";
    public static string getSceneBaseObjBunldeName() => "_basic";

    /// <summary>
    /// Whenever this is true, needUpdateRes is too. ForceUpdate wins even over singlePlayer.
    /// </summary>
    public static bool needUpdateSelf() => ForceUpdate || (!singlePlayer && supportUpdate && supportUpdateSelf);
    public static bool needUpdateRes() => ForceUpdate || (!singlePlayer && supportUpdate);
}

public static class PlatDefine
{
    public static bool isCurrentAndroid() => false;
    public static bool isCurrentIos() => false;
}
