namespace Client;

[LuaVisible]
public sealed class rtAddUserSkillPropertyUserCmd : BaseRespond
{
    public byte isAll;
    public List<MainSkillData> mainSkillDatas = [];

    public rtAddUserSkillPropertyUserCmd() => (Cmd, Para) = (4, 13);

    public override void Fields(Wire w) { w.Num(ref isAll); w.List(mainSkillDatas, w.Count8(mainSkillDatas.Count)); }
}

public sealed class stHaloPropertyUserCmd : AutoParsRespond
{
    public byte haloID, haloLevel;

    public stHaloPropertyUserCmd() => (Cmd, Para) = (4, 17);

    public override void Fields(Wire w) { w.Num(ref haloID); w.Num(ref haloLevel); }
}

public sealed class rqSkillLvUpCmd : BaseRequest
{
    public uint mainSkillId;

    public rqSkillLvUpCmd() => (Cmd, Para) = (4, 18);

    public override void Fields(Wire w) => w.Num(ref mainSkillId);
}

public sealed class rqUpgradeSubSkillCmd : BaseRequest
{
    public uint skillId;
    public byte index;

    public rqUpgradeSubSkillCmd() => (Cmd, Para) = (4, 19);

    public override void Fields(Wire w) { w.Num(ref skillId); w.Num(ref index); }
}

/// <summary>The own player selects a target.</summary>
public sealed class rqSelectPropertyUserCmd : BaseRequest
{
    public byte byType;
    public ulong targetTempId;
    public byte byOldType;
    public ulong oldTargetTempId;

    public rqSelectPropertyUserCmd() => (Cmd, Para) = (4, 27);

    public override void Fields(Wire w)
    {
        w.Num(ref byType); w.Num(ref targetTempId); w.Num(ref byOldType); w.Num(ref oldTargetTempId);
    }
}

public sealed class stAddBuffListCmd : AutoParsRespond
{
    public byte type;
    public ulong tempId;
    public uint size;
    public List<BuffVo> buffList = [];

    public stAddBuffListCmd() => (Cmd, Para) = (4, 32);

    public override void Fields(Wire w)
    {
        w.Num(ref type); w.Num(ref tempId); size = (uint)w.Count32(buffList.Count); w.List(buffList, (int)size);
    }
}

public sealed class stAddBuffCmd : AutoParsRespond
{
    public byte type;
    public ulong tempId;
    public BuffVo buffVo = new();

    public stAddBuffCmd() => (Cmd, Para) = (4, 33);

    public override void Fields(Wire w) { w.Num(ref type); w.Num(ref tempId); buffVo.Fields(w); }
}

public sealed class stClearBuffCmd : AutoParsRespond
{
    public byte type;
    public ulong dwTempID;
    public uint buffTempID;

    public stClearBuffCmd() => (Cmd, Para) = (4, 40);

    public override void Fields(Wire w) { w.Num(ref type); w.Num(ref dwTempID); w.Num(ref buffTempID); }
}

public sealed class rqChangeRoleNamePropertyUserCmd : BaseRequest
{
    public string roleName = "";

    public rqChangeRoleNamePropertyUserCmd() => (Cmd, Para) = (4, 47);

    public override void Fields(Wire w) => w.Text(ref roleName, 33);
}

public sealed class stHaloPropertyListCmd : AutoParsRespond
{
    public ushort count;
    public List<GuangahunVo> buffList = [];

    public stHaloPropertyListCmd() => (Cmd, Para) = (4, 48);

    public override void Fields(Wire w) { count = (ushort)w.Count16(buffList.Count); w.List(buffList, count); }
}

[LuaVisible]
public sealed class rtUpLevelSkillPropertyUserCmd : AutoParsRespond
{
    public uint skillID;
    public byte success;
    public uint bindMoney, money, reiki;

    public rtUpLevelSkillPropertyUserCmd() => (Cmd, Para) = (4, 80);

    public override void Fields(Wire w)
    {
        w.Num(ref skillID); w.Num(ref success); w.Num(ref bindMoney); w.Num(ref money); w.Num(ref reiki);
    }
}

/// <summary>The seven places of the skill bar; what the list lacks is sent as 0.</summary>
public sealed class rqSaveSkillBarUserCmd : BaseRequest
{
    const int Places = 7;

    public List<uint> skillBarList = [];

    public rqSaveSkillBarUserCmd() => (Cmd, Para) = (4, 84);

    public override void Fields(Wire w)
    {
        for (int i = 0; i < Places; i++)
        {
            uint skill = i < skillBarList.Count ? skillBarList[i] : 0;
            w.Num(ref skill);
        }
    }
}

public sealed class stSkillBarPropertyUserCmd : AutoParsRespond
{
    public uint[] skillBarList = new uint[7];

    public stSkillBarPropertyUserCmd() => (Cmd, Para) = (4, 84);

    public override void Fields(Wire w) => w.Array(skillBarList);
}

public sealed class RqMeltEquipInfoRqstCmd : BaseRequest
{
    public RqMeltEquipInfoRqstCmd() => (Cmd, Para) = (4, 99);
}

public sealed class RtMeltEquipInfoRspdCmd : BaseRespond
{
    public uint level, exp;
    public byte setting, isVip;
    public uint score;

    public RtMeltEquipInfoRspdCmd() => (Cmd, Para) = (4, 100);

    public override void Fields(Wire w)
    {
        w.Num(ref level); w.Num(ref exp); w.Num(ref setting); w.Num(ref isVip); w.Num(ref score);
    }
}

/// <summary>Melts the items with these ids, 200 at most.</summary>
public sealed class stRequestMeltEquipCmd : BaseRequest
{
    public const int MaxMeltCount = 200;

    public List<uint> list = [];

    public stRequestMeltEquipCmd() => (Cmd, Para) = (4, 101);

    public override void Fields(Wire w) => w.List(list, w.Count16(Math.Min(list.Count, MaxMeltCount)));
}

public sealed class RtMeltEquipDeleteRspdCmd : BaseRespond
{
    public uint num;
    public List<uint> list = [];

    public RtMeltEquipDeleteRspdCmd() => (Cmd, Para) = (4, 102);

    public override void Fields(Wire w) { num = (uint)w.Count32(list.Count); w.List(list, (int)num); }
}

/// <summary>Forging: type 5 rank-up, 6 inherit, 7 suit upgrade, 14 seal.</summary>
[LuaVisible]
public sealed class stUpgradeEquipPropertyUserCmd : BaseRequest
{
    public byte type;
    public uint qwThisID, param, param1, param2;

    public stUpgradeEquipPropertyUserCmd() => (Cmd, Para) = (4, 231);

    public override void Fields(Wire w)
    {
        w.Num(ref type); w.Num(ref qwThisID); w.Num(ref param); w.Num(ref param1); w.Num(ref param2);
    }
}

public sealed class equipResolveUserCmd : BaseRequest
{
    public uint thisId;

    public equipResolveUserCmd() => (Cmd, Para) = (8, 16);

    public override void Fields(Wire w) => w.Num(ref thisId);
}
