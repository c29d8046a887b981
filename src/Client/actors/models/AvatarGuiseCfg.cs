/*
 * Holds one appearance row and the table that finds it by guiseId. Read fills the fields by column
 * name, and GameTblManager hands rows out through getAvatarGuiseCfg. The two bit fields are asked
 * either by number or by enum, with the same result.
 */
namespace Client;

/// <summary>The model of a body, a weapon or another appearance id.</summary>
[LuaVisible]
public sealed class AvatarGuiseCfg : TableRow
{
    /// <summary>Bits of <see cref="resTypeState"/>.</summary>
    public enum EResType { MorphRes, KillGodRes, ShipRes, WarCar, Mecha }

    /// <summary>Bits of <see cref="spcialAniState"/>.</summary>
    public enum ESpcialAni { Idle_chuchang, Chuchang, Feiwen, IdleUIShow, RoleUIDisplay }

    public uint guiseId;
    public string modelName = "";
    public BitStateUtil resTypeState;
    public int isIncludeUI;
    /// <summary>
    /// A percentage where RoleSceneMoster hangs a weapon: 80 becomes a scale of 0.8.
    /// </summary>
    public int scale;
    public string weaponPos = "";
    public int lightId;
    public BitStateUtil spcialAniState;

    protected override void Read(RowFields row)
    {
        guiseId = row.UInt(nameof(guiseId));
        modelName = row.Text(nameof(modelName));
        resTypeState = row.Bits(nameof(resTypeState));
        isIncludeUI = row.Int(nameof(isIncludeUI));
        scale = row.Int(nameof(scale));
        weaponPos = row.Text(nameof(weaponPos));
        lightId = row.Int(nameof(lightId));
        spcialAniState = row.Bits(nameof(spcialAniState));
    }

    public bool CheckResType(int bit) => resTypeState.isBitUse(bit);
    public bool CheckUseSpcialAni(int bit) => spcialAniState.isBitUse(bit);

    /// <summary>
    /// The enum's value is the bit number, so ShipRes asks for bit 2. Reordering the names would
    /// change which table bits they read.
    /// </summary>
    [LuaHidden] public bool CheckResType(EResType type) => resTypeState.isBitUse((int)type);
    [LuaHidden] public bool CheckUseSpcialAni(ESpcialAni ani) => spcialAniState.isBitUse((int)ani);
}

public sealed partial class GameTblManager
{
    readonly TblDataInfo<uint, AvatarGuiseCfg> avt_c_Dict = Table<uint, AvatarGuiseCfg>(ETabType.avt_c, "avt_c", row => row.guiseId);

    public AvatarGuiseCfg? getAvatarGuiseCfg(uint key) => avt_c_Dict.getValue(key);
}
