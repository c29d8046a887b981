/*
 * Carries one fight soul number under command 128, parameter 115; Fields passes it through the
 * Wire.
 */
namespace Client;

public sealed class stFightSoulDataUserCmd : AutoParsRespond
{
    public uint fightSoul;

    public stFightSoulDataUserCmd() => (Cmd, Para) = (128, 115);

    public override void Fields(Wire w) => w.Num(ref fightSoul);
}
