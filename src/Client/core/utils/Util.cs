/*
 * Offers static helpers that the client calls from anywhere: logging, number conversion, text and
 * file digests, small text cuts and questions about the device. Nearly all stand alone and keep no
 * state. Plain and warning messages depend on EngineConfig.logSwitch, while errors do not. The one
 * pair that works in steps is removeExplain, which calls getVaildInfo repeatedly and lets it move
 * the start position.
 */
using System.Security.Cryptography;
using System.Text;

namespace Client;

/// <summary>Logging under the common switch, conversions and digests.</summary>
public static partial class Util
{
    /// <summary>Marks "no position", for instance a point behind the camera.</summary>
    public static readonly Vector3 MAX_VECTOR3 = new(-1000, -1000, -1000);

    public static void Log(string str)
    {
        if (EngineConfig.logSwitch) EngineLog.Info(str);
    }

    public static void LogWarning(string str)
    {
        if (EngineConfig.logSwitch) EngineLog.Warning(str);
    }

    /// <summary>
    /// Formats only when the switch is on, so a format string that does not fit its arguments
    /// throws only then.
    /// </summary>
    public static void LogFormat(string str, params object?[] list)
    {
        if (EngineConfig.logSwitch) EngineLog.Info(string.Format(str, list));
    }

    /// <summary>
    /// Ignores logSwitch, so errors are logged even when other messages are off.
    /// </summary>
    public static void LogError(string str) => EngineLog.Error(str);
    public static void LogErrorFormat(string str, params object?[] list) => EngineLog.Error(string.Format(str, list));

    /// <summary>
    /// Only logs: the caller runs on after a false condition and must cope with it.
    /// </summary>
    public static void assert(bool bequal, string exp)
    {
        if (!bequal) LogError(exp);
    }

    public static void assetThrow(string exp) => throw new Exception(exp);

    /// <summary>
    /// Null gives 0, and a fraction rounds to the nearest even number at the half: 2.5 becomes 2
    /// and 3.5 becomes 4.
    /// </summary>
    public static int Int(object? o) => Convert.ToInt32(o);
    public static long Long(object? o) => Convert.ToInt64(o);
    /// <summary>
    /// Rounds to two decimals, the half going to the even digit, so 0.125 gives 0.12.
    /// </summary>
    public static float Float(object? o) => (float)Math.Round(Convert.ToSingle(o), 2);

    public static int Random(int min, int max) => Rng.Int(min, max);
    public static float Random(float min, float max) => Rng.Float(min, max);

    /// <summary>What follows the last "_".</summary>
    public static string Uid(string uid) => uid[(uid.LastIndexOf('_') + 1)..];

    /// <summary>The device's clock in Unix milliseconds; the server's is <see cref="TimeUtils.GetTimeStamp"/>.</summary>
    public static long GetTime() => (long)(GameTime.UtcNow - DateTime.UnixEpoch).TotalMilliseconds;

    /// <summary>
    /// Looks for a character outside 0 to 9, so a sign or a decimal point makes "-5" and "1.5"
    /// fail, and an empty text passes.
    /// </summary>
    public static bool IsNumber(string strNumber) => !strNumber.AsSpan().ContainsAnyExceptInRange('0', '9');
    public static bool IsNullOrWhiteSpace(string? vale) => string.IsNullOrWhiteSpace(vale);

    public static string Encode(string message) => Convert.ToBase64String(Encoding.UTF8.GetBytes(message));
    public static string Decode(string message) => Encoding.UTF8.GetString(Convert.FromBase64String(message));

    public static string md5(string source) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(source)));
    public static string HashToMD5Hex(string sourceStr) => md5(sourceStr);

    /// <summary>
    /// Gives the same lower-case form as md5, so a file's digest can be compared with that of a
    /// text. The file is hashed as a stream and need not fit in memory.
    /// </summary>
    public static string md5file(string file)
    {
        try
        {
            using var stream = File.OpenRead(file);
            return Convert.ToHexStringLower(MD5.HashData(stream));
        }
        catch (Exception e)
        {
            // Callers meet one exception type for each failure; the cause stays available as the
            // inner exception.
            throw new Exception("md5file() fail, error:" + e.Message, e);
        }
    }

    public static string GetFileText(string path) => File.ReadAllText(path);

    public static string setStrColor(string str, string colorStr) => "<color=" + colorStr + ">" + str + "</color>";

    /// <summary>A player's name without the server prefix that ends with a point.</summary>
    public static string getRoleShowName(string srcName)
    {
        if (string.IsNullOrEmpty(srcName)) return srcName;
        // "S12.Anna" has its point at 3 and yields "Anna". Without a point IndexOf gives -1, so
        // the cut starts at 0 and keeps the whole name.
        return srcName[(srcName.IndexOf('.') + 1)..];
    }

    /// <summary>Cuts out every span from the opening to the closing marker; the latter is three characters long.</summary>
    public static string removeExplain(string str, string preStr, string afterStr)
    {
        var result = new StringBuilder();
        for (var starPos = 0; starPos != -1;)
        {
            var piece = getVaildInfo(ref str, ref starPos, preStr, afterStr);
            // Pieces of mere white space are dropped, so a blank between two spans is lost.
            if (!string.IsNullOrWhiteSpace(piece)) result.Append(piece);
        }
        return result.ToString();
    }

    /// <summary>
    /// Returns the text before the next opening marker and moves starPos behind the closing one, or
    /// to -1 at the end. With "&lt;!--" and "--&gt;", "ab&lt;!--x--&gt;cd" gives "ab" and position
    /// 10, then "cd" and -1.
    /// </summary>
    public static string getVaildInfo(ref string str, ref int starPos, string preStr, string afterStr)
    {
        var from = starPos;
        var open = str.IndexOf(preStr, from, StringComparison.Ordinal);
        if (open < 0)
        {
            starPos = -1;
            return str[from..];
        }
        var close = str.IndexOf(afterStr, open, StringComparison.Ordinal);
        // An unclosed span swallows the rest of the text. Min keeps the next search within the
        // string.
        starPos = close < 0 ? -1 : Math.Min(close + 3, str.Length);
        return str[from..open];
    }

    public static bool NetAvailable => Device.Reachability != Reachability.None;
    public static bool isNetWorkAble() => NetAvailable;
    public static bool IsWifi => Device.Reachability == Reachability.LocalNetwork;
    public static bool isApplePlatform => false;
    public static string getPlatform() => "Android/";
    public static int CheckRuntimeFile() => 0;
}
