namespace Client;

public static partial class EngineConfig
{
    [NotBuilt] public static bool runTest;
    [NotBuilt] public static bool recordAbLoad;
    [NotBuilt] public static bool noGC;
    [NotBuilt] public static bool printAssetResLoad;
    [NotBuilt] public static bool printAssetResLoadDeep;
    [NotBuilt] public static bool logSwitch = true;
    [NotBuilt] public static int DeaaultTargetFrameRate = 45;
    [NotBuilt] public static int BackStageUpdateFrame = 5;

    [NotBuilt] public static void init() { }
    [NotBuilt] public static void update() { }
    [NotBuilt] public static void checkChangePixelRate(bool enable) { }
    [NotBuilt] public static void setEngineProfile(int profile) { }
    [NotBuilt] public static void setScreenResolution(int w, int h) { }
    [NotBuilt] public static void SetLogSwitch(bool val) { }
    [NotBuilt] public static void switchShaderToSimple() { }
    [NotBuilt] public static int getLayerId(string layerName) => 0;
}
