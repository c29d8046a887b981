/*
 * Defines three messages about function guides, each by its number pair and by the order in which
 * Fields hands its members to Wire. The pair (3, 27) serves both the request that finishes a step
 * and a respond.
 */
namespace Client;

public sealed class stFunctionGuideTriggerRspd : AutoParsRespond
{
    public int id;

    public stFunctionGuideTriggerRspd() => (Cmd, Para) = (3, 12);

    public override void Fields(Wire w) => w.Num(ref id);
}

public sealed class rqFinishFunctionGuide : BaseRequest
{
    public int value;
    public byte step;

    public rqFinishFunctionGuide() => (Cmd, Para) = (3, 27);

    public override void Fields(Wire w) { w.Num(ref value); w.Num(ref step); }
}

public sealed class stFunctionGuideFinishInfoRspd : AutoParsRespond
{
    public int count;
    public List<int> guideList = [];

    public stFunctionGuideFinishInfoRspd() => (Cmd, Para) = (3, 27);

    /// <summary>
    /// List handles as many entries as Count32 returns, so the count has to be settled before the
    /// list.
    /// </summary>
    public override void Fields(Wire w) { count = w.Count32(guideList.Count); w.List(guideList, count); }
}
