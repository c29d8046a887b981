/*
 * Turns job numbers and masks into names from jobNameConfigDict, and tells whether a job may use
 * an item. Jobs unpacks a mask for the two methods that list names.
 */
namespace Client;

/// <summary>Names of jobs, and the job masks of equipment: bit n stands for job n + 1.</summary>
[LuaVisible]
public static class JobType
{
    const int EveryJob = 57;

    /// <summary>
    /// Job 2 at reincarnateLevel 1 looks up 2 * 10 + 1 + 40 = 61; a missing entry gives an empty
    /// name.
    /// </summary>
    public static string getJobName(int job, int reincarnateLevel) =>
        job is 0 or >= 7
            ? PlayerTexts.NoJob
            : DataManager.getInstance().jobNameConfigDict.GetValueOrDefault(job * 10 + reincarnateLevel + 40, "");

    public static string getEquipJobStr(int job, int reincarnateLevel) => string.Join(",", Jobs(job).Select(one => getJobName(one, reincarnateLevel)));

    public static List<string> getEquipToolTipJobArray(int job) =>
        job == 0
            ? [DataManager.getInstance().jobNameConfigDict.GetValueOrDefault(EveryJob, "")]
            : [.. Jobs(job).Select(one => getJobName(one, 0))];

    public static bool canEquip(int needJob, int roleJob) => needJob == 0 || roleJob != 0 && BitStateUtil.IsBitUse(needJob, roleJob - 1);

    /// <summary>
    /// Here job is a mask too, unlike roleJob above: 6 and 4 share a bit, so they match.
    /// </summary>
    public static bool canComposeEquipIn(int needJob, int job) => needJob == 0 || (needJob & job) != 0;

    static IEnumerable<int> Jobs(int mask)
    {
        int count = DataManager.getInstance().getJobCount();
        for (int i = 0; i < count; i++)
            if (BitStateUtil.IsBitUse(mask, i)) yield return i + 1;
    }
}
