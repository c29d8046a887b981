/*
 * Lets a window be constructed and asked without evaluating it: the constructors ignore their
 * arguments and check() answers closed.
 */
namespace Client;

public partial class CheckTimeVo
{
    [NotBuilt] public CheckTimeVo() { }
    [NotBuilt] public CheckTimeVo(string startT, string endT, string repeatTp, int pOpenServerDay, int pNeedOpenServer) { }
    [NotBuilt] public bool check() => false;
    [NotBuilt] public static void ClearCheckResultInfo() { }
}
