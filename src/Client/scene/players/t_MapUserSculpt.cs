/*
 * Reads and copies the look of a player figure, which is a fixed block of fields followed by a
 * tail. The method unserialize wraps the buffer in a reading Wire and runs Fields, which takes
 * LookFields first and the tail second. The data of the tail belongs to one object: clone leaves
 * it out, and DisposeExpandData gives it up.
 */
namespace Client;

/// <summary>How a player figure looks: mount, body, weapon, effects and companions.</summary>
[LuaVisible]
public sealed class t_MapUserSculpt : IVariableVo, IWireRecord
{
    public uint dwHorseId;
    public uint bodyId;
    /// <summary>The weapon in hand.</summary>
    public uint handId;
    public uint trumpId;
    public byte trumpStar;
    public uint bodyEffect;
    public uint weaponEffect;
    public uint dwBattleFlagEffect;
    public byte turntimes;
    public uint guardPropId;
    public uint childrenHorseId;
    public uint nobility;
    public uint mapUseModelId;
    public uint MKModeId;
    public uint eleNobility;
    public uint mechaWeaponId;
    public uint fightSoulId;

    public object? expandData { get; set; }

    /// <summary>The look alone, without the tail that scripts define.</summary>
    public void LookFields(Wire w)
    {
        // This order is the wire format: moving, adding or resizing a field shifts all that follow
        // it, the tail included.
        w.Num(ref dwHorseId); w.Num(ref bodyId); w.Num(ref handId); w.Num(ref trumpId); w.Num(ref trumpStar);
        w.Num(ref bodyEffect); w.Num(ref weaponEffect); w.Num(ref dwBattleFlagEffect); w.Num(ref turntimes);
        w.Num(ref guardPropId); w.Num(ref childrenHorseId); w.Num(ref nobility); w.Num(ref mapUseModelId);
        w.Num(ref MKModeId); w.Num(ref eleNobility); w.Num(ref mechaWeaponId); w.Num(ref fightSoulId);
    }

    public void Fields(Wire w)
    {
        LookFields(w);
        w.ScriptTail(this);
    }

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public t_MapUserSculpt clone()
    {
        var copy = (t_MapUserSculpt)MemberwiseClone();
        // MemberwiseClone copies the reference, and disposing the data of one object would
        // otherwise take it from the other.
        copy.expandData = null;
        return copy;
    }

    public void DisposeExpandData()
    {
        DataManager.getInstance().DisposeExpandData(expandData);
        expandData = null;
    }
}
