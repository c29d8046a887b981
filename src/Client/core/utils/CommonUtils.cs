using System.Text;

namespace Client;

/// <summary>Small helpers of features and scripts.</summary>
[LuaVisible]
public static partial class CommonUtils
{
    static readonly string[] chineseModifyStrArr = ["", "十", "百", "千", "万", "十万", "百万", "千万", "亿"];

    static string[]? _chineseNumArr;
    static StringBuilder? sb;

    public static string[] chineseNumArr => _chineseNumArr ??= ["零", "一", "二", "三", "四", "五", "六", "七", "八", "九"];

    /// <summary>The id of a piece of equipment; its next rank has the id + 10.</summary>
    public static uint getPropId(uint equipType, uint job, uint pos, uint rank, uint quality) =>
        unchecked(equipType * 1000000 + job * 100000 + pos * 1000 + rank * 10 + quality);

    public static uint getNextRankPropId(PropBaseVo? propBaseVo) => propBaseVo == null ? 0
        : getPropId((uint)propBaseVo.propType, (uint)propBaseVo.needJob, (uint)propBaseVo.pos, (uint)propBaseVo.rankLv, (uint)propBaseVo.qualityLv) + 10;

    public static Color getAppraisalAttrColor(int per, int pType) => per switch
    {
        >= 70 => new Color(1, 0.6039216f, 0.007843138f, 1),
        >= 30 => new Color(0.7176471f, 0.16862746f, 0.8862745f, 1),
        >= 10 => new Color(0, 0, 1, 1),
        _ => new Color(0, 1, 0, 1),
    };

    public static void INTPART(ref Vector3 vector) => vector = new Vector3((int)vector.X, (int)vector.Y, (int)vector.Z);
    public static void INTPART(ref Vector2 vector) => vector = new Vector2((int)vector.X, (int)vector.Y);

    /// <summary>Meant for the small counts of levels and chapters.</summary>
    public static string GetChineseNumStr(uint num)
    {
        var digits = num.ToString();
        // A language whose zero is a digit counts in digits.
        if (Wording.Of(chineseNumArr[0]) == "0") return digits;
        if (digits.Length == 1) return chineseNumArr[num];
        var text = new StringBuilder();
        var skippedZero = false;
        for (var i = 0; i < digits.Length; i++)
        {
            var digit = digits[i] - '0';
            if (digit == 0)
            {
                skippedZero = true;
                continue;
            }
            if (skippedZero) text.Append(chineseNumArr[0]);
            skippedZero = false;
            if (digits.Length != 2 || i != 0 || digit != 1) text.Append(chineseNumArr[digit]);
            text.Append(chineseModifyStrArr[digits.Length - 1 - i]);
        }
        return text.ToString();
    }

    /// <summary>The jobs that may use an item, each in the colour of "yes" or "no" for the own player.</summary>
    public static string getPropNeedJobInfo(PropBaseVo propBaseVo)
    {
        const int jobs = 6;
        sb ??= new StringBuilder();
        sb.Clear();
        var player = GameMain.getInstance().m_SelfPlayer;
        var level = player.getReincarnateLevel();
        var job = player.getJob(true);
        var count = 0;
        for (var k = 1; k <= jobs; k++)
        {
            if (!propBaseVo.needJobBitState.isBitUse(k - 1)) continue;
            count++;
            sb.Append("  ").Append(k == job && level >= propBaseVo.reincarnateLevel ? "<color=#efd784>" : "<color=#ec1c1c>")
                .Append(JobType.getJobName(k, propBaseVo.reincarnateLevel)).Append("</color>");
        }
        return count == jobs ? PrefabTextDatabase.getText(4237) : sb.ToString();
    }

    public static string getAfterDayStr(int day) => DataManager.getInstance().serverDateTime.AddDays(day).ToString("yyyy'/'MM'/'dd");

    public static string getServerName(uint platZone) => ServerListDataManager.getInstance().getServerInfo((int)platZone)?.name ?? "";

    public static void notifyCmdResultToSDK(string param) => SDKMgr.getInstance().notifyCmdResultToSDK(param);

    public static bool isVectorValid(Vector3 vector) => true;

    public static void AssetValid(bool condition, string exceptionMsg)
    {
        if (!condition) throw new Exception(exceptionMsg);
    }
}
