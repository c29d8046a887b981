/*
 * ClearCheckResultInfo is marked NotBuilt and has an empty body.
 */
namespace Client;

public partial class CheckTimeVo
{
    [NotBuilt] public static void ClearCheckResultInfo() { }
}
