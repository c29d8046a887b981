/*
 * Supplies helpers with fixed answers: texts are empty, numbers 0, flags false and references
 * null, while the void methods do nothing. No state is kept between calls, so what a setter or
 * writer takes can't be read back by its counterpart.
 */
namespace Client;

public static partial class UIMiscUtils
{
    [NotBuilt] public static string getSign(string text) => "";
    [NotBuilt] public static string getTextSign(string text) => "";
    [NotBuilt] public static void ShowDebugWinInPhone() { }
    [NotBuilt] public static void showMovieChatBubble(int type, string bubbleStr, float showX, float showY, float showTime, int param) { }
    /// <summary>
    /// Nothing reaches the disk, and no exception tells the caller so.
    /// </summary>
    [NotBuilt] public static void writeBytesToLocal(byte[]? byteArr, string fileName) { }
    [NotBuilt] public static void writeBytesToLocalWithFullPath(byte[]? byteArr, string filepath) { }
    /// <summary>
    /// The answer is null even for a name just passed to writeBytesToLocal, so callers must handle
    /// null.
    /// </summary>
    [NotBuilt] public static BytesBuffer? readBytesFromLocal(string fileName) => null;
    [NotBuilt] public static bool checkAutoTrigger(int triggerId) => false;
    [NotBuilt] public static bool debugAutoTrigger(int triggerId) => false;
    [NotBuilt] public static string GetChineseNumStr(uint num) => "";
    /// <summary>
    /// Returns 0 also after SetInt("a", 5), so the result doesn't tell whether a value was ever
    /// set.
    /// </summary>
    [NotBuilt] public static int GetInt(string key) => 0;
    [NotBuilt] public static void SetInt(string key, int value) { }
    [NotBuilt] public static float GetFloat(string key) => 0;
    [NotBuilt] public static void SetFloat(string key, float value) { }
    [NotBuilt] public static string GetString(string key) => "";
    [NotBuilt] public static void SetString(string key, string value) { }
    [NotBuilt] public static string GetStringByNoUserID(string key) => "";
    [NotBuilt] public static void SetStringByNoUserID(string key, string value) { }
    /// <summary>
    /// False even right after a setter took the same key, so code that asks first takes its path
    /// for a missing key.
    /// </summary>
    [NotBuilt] public static bool HasKey(string key) => false;
    [NotBuilt] public static void RemoveData(string key) { }
    [NotBuilt] public static bool isInCheckTime(string startT, string endT, string repeatTp) => false;
    /// <summary>
    /// With showTips true the answer is the same and no tip appears.
    /// </summary>
    [NotBuilt] public static bool checkStateLimit(int state, bool showTips) => false;
    [NotBuilt] public static void goToPosition(uint type, uint mapid, uint x, uint y, string tips) { }
    [NotBuilt] public static void gotoCharge() { }
    [NotBuilt] public static void showGoldNotEnoughTips(object? data) { }
    [NotBuilt] public static void PlaySound(int soundID) { }
    [NotBuilt] public static void PlaySoundEaseInOut(int soundID, bool isIn) { }
    [NotBuilt] public static void PlayPopupUISound(string uiName, int type, int index) { }
    [NotBuilt] public static void PlayFrameUISound(int frameId, int type, int index) { }
    [NotBuilt] public static void activeObject(SceneObject obj, bool active) { }
    /// <summary>
    /// Null whatever the parent holds, so the result needs a test before use.
    /// </summary>
    [NotBuilt] public static Transform? findChildTransform(Transform? parent, string nodeName) => null;
    [NotBuilt] public static uint getPtVipValue(int level, bool isVip, bool yearVip, bool luxuryVip) => 0;
    [NotBuilt] public static string getGlimraIcon(uint ptVip, out bool isYear) { isYear = false; return ""; }
    /// <summary>
    /// Both limits come back as 0, which the out parameters require to be assigned.
    /// </summary>
    [NotBuilt] public static void getAccountLevel(out int maxLevel, out int minLevel) { maxLevel = 0; minLevel = 0; }
    [NotBuilt] public static string getHeadImage(ushort job, ushort hair) => "";
}
