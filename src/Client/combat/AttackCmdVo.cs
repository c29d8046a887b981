namespace Client;

/// <summary>The start of a skill, as sent by the client and echoed to all.</summary>
[LuaVisible]
public sealed partial class AttackCmdVo : IWireRecord
{
    public uint dwTimeStamp_msecs;
    public byte targetSelect;
    public byte defEntryType;
    public ulong dwDefenceTempID;
    public byte entryType;
    public ulong dwUserTempID;
    public uint wdSkillId;
    public ushort xDes;
    public ushort yDes;
    public ushort byRotation;
    public byte byAction;
    public byte realAtt;
    public byte batter;
    public ushort newX;
    public ushort newY;
    public ulong attTempID;
    public byte useTempSkill;

    public void Fields(Wire w)
    {
        w.Num(ref dwTimeStamp_msecs); w.Num(ref targetSelect); w.Num(ref defEntryType); w.Num(ref dwDefenceTempID);
        w.Num(ref entryType); w.Num(ref dwUserTempID); w.Num(ref wdSkillId); w.Num(ref xDes); w.Num(ref yDes);
        w.Num(ref byRotation); w.Num(ref byAction); w.Num(ref realAtt); w.Num(ref batter); w.Num(ref newX); w.Num(ref newY);
        w.Num(ref attTempID); w.Num(ref useTempSkill);
    }

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    /// <summary>All but <see cref="useTempSkill"/>, which belongs to the cast that made it.</summary>
    public AttackCmdVo CopyForLater()
    {
        var copy = (AttackCmdVo)MemberwiseClone();
        copy.useTempSkill = 0;
        return copy;
    }
}
