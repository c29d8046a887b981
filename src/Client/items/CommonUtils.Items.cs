using System.Text;

namespace Client;

public static partial class CommonUtils
{
    static StringBuilder? sb;

    /// <summary>The id of a piece of equipment; its next rank has the id + 10.</summary>
    public static uint getPropId(uint equipType, uint job, uint pos, uint rank, uint quality) =>
        unchecked(equipType * 1000000 + job * 100000 + pos * 1000 + rank * 10 + quality);

    /// <summary>The same piece one rank higher. Ids say type, job, position, rank and quality; a piece for several jobs carries the first one's.</summary>
    public static uint getNextRankPropId(PropBaseVo? propBaseVo) => propBaseVo == null ? 0 : propBaseVo.id + 10;

    public static Color getAppraisalAttrColor(int per, int pType) => per switch
    {
        >= 70 => new Color(1, 0.6039216f, 0.007843138f, 1),
        >= 30 => new Color(0.7176471f, 0.16862746f, 0.8862745f, 1),
        >= 10 => new Color(0, 0, 1, 1),
        _ => new Color(0, 1, 0, 1),
    };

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
        return count == jobs ? ItemTexts.AllJobs : sb.ToString();
    }
}
