/*
 * Defines the messages for refining a mount and for riding double. Constructors set the pair Cmd
 * and Para that marks the message, and those of requests also take its values. Fields then hands
 * the values to the Wire in the order they have in the message. MainPlayer sends the double-ride
 * request from inviteRide and applyRide.
 */
namespace Client;

public enum EHorseOptType : byte { HORSE_REFORM_UPGRADE = 1, HORSE_REFORM_UPLEVEL = 2, HORSE_REFORM_USEITEM = 3, HORSE_REFORM_RIDE = 4 }

public sealed class RqRefineHorseRqst : BaseRequest
{
    public EHorseOptType opt;
    public uint param, useNum;

    public RqRefineHorseRqst(EHorseOptType opt, uint param, uint useNum)
    {
        (Cmd, Para) = (47, 2);
        this.opt = opt;
        this.param = param;
        this.useNum = useNum;
    }

    /// <summary>
    /// The calls are the layout: opt goes as a byte, then param, then useNum.
    /// </summary>
    public override void Fields(Wire w) { w.U8(ref opt); w.Num(ref param); w.Num(ref useNum); }
}

public enum EDoubleRideOpt : byte { Unknow = 0, RespondInvite = 1, RespondApply = 2, CancelRide = 3 }

public sealed class rqOptDoubleRideMapScreenUserCmd : BaseRequest
{
    public EDoubleRideOpt opt;
    public string name = "";

    public rqOptDoubleRideMapScreenUserCmd(EDoubleRideOpt opt, string name)
    {
        (Cmd, Para) = (5, 112);
        this.opt = opt;
        this.name = name;
    }

    public override void Fields(Wire w) { w.U8(ref opt); w.Text(ref name, 33); }
}

public sealed class recvOptDoubleRideMapScreenUserCmd : BaseRespond
{
    public EDoubleRideOpt opt;
    public string name = "";

    public recvOptDoubleRideMapScreenUserCmd() => (Cmd, Para) = (5, 113);

    public override void Fields(Wire w) { w.U8(ref opt); w.Text(ref name, 33); }
}

public sealed class replyOptDoubleRideMapScreenUserCmd : BaseRespond
{
    public EDoubleRideOpt opt;
    public string name = "";
    public bool agree;

    /// <summary>
    /// Has the same pair (5, 114) as rqReplyOptDoubleRideMapScreenUserCmd; the base class, respond
    /// or request, tells them apart.
    /// </summary>
    public replyOptDoubleRideMapScreenUserCmd() => (Cmd, Para) = (5, 114);

    public override void Fields(Wire w)
    {
        w.U8(ref opt); w.Text(ref name, 33);
        // Starts from agree and is taken back after w.Num, which may have replaced it. Only 1
        // gives true, so an answer of 2 counts as false.
        byte answer = agree ? (byte)1 : (byte)0;
        w.Num(ref answer);
        agree = answer == 1;
    }
}

public sealed class rqReplyOptDoubleRideMapScreenUserCmd : BaseRequest
{
    public EDoubleRideOpt opt;
    public string name = "";
    public bool agree;

    public rqReplyOptDoubleRideMapScreenUserCmd(EDoubleRideOpt opt, string name, bool agree)
    {
        (Cmd, Para) = (5, 114);
        this.opt = opt;
        this.name = name;
        this.agree = agree;
    }

    public override void Fields(Wire w) { w.U8(ref opt); w.Text(ref name, 33); w.Num(ref agree); }
}
