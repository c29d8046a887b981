/*
 * getJobName is marked NotBuilt and returns "" for any input.
 */
namespace Client;

public static partial class JobType
{
    [NotBuilt] public static string getJobName(int job, int reincarnateLevel) => "";
}
