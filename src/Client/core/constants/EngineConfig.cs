namespace Client;

/// <summary>Rendering and quality settings, the ids of the named layers, and a few debug switches.</summary>
[LuaVisible]
public static partial class EngineConfig
{
    public static bool printAssetResLoad = false;
    public static bool printAssetResLoadDeep = false;
    public static bool debugMapLoad = false;
    /// <summary>Ordinary log lines are written; errors always are.</summary>
    public static bool logSwitch = true;
    public static bool noEditorWaterFrag = false;
    public static int DeaaultTargetFrameRate = 45;
    public static int BackStageTargetFrame = 1;
    /// <summary>In the background the managers run on every frame whose number is a multiple of this.</summary>
    public static int BackStageUpdateFrame = 5;
    public static bool recordAbLoad = false;
    public static bool noGC = false;
    public static bool runTest = false;

    public static void SetLogSwitch(bool on) => logSwitch = on;
}
