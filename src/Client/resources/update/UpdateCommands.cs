namespace Client;

/// <summary>New content is on the content server.</summary>
public sealed class stNotifyUpdateCmd : BaseRespond
{
    public uint byParam;

    public stNotifyUpdateCmd() => (Cmd, Para) = (49, 2);

    public override void Fields(Wire w) => w.Num(ref byParam);
}
