/*
 * Defines the skill messages exchanged with the server, which share Cmd 4 and are told apart by
 * Para. Each Fields passes its values to the Wire in the order they travel, so changing the order
 * or a field's type changes the message. Para 84 is used in both directions: for saving the skill
 * bar and for receiving it.
 */
namespace Client;

[LuaVisible]
public sealed class rtAddUserSkillPropertyUserCmd : BaseRespond
{
    /// <summary>
    /// On 0 SkillManager forgets what it knew before taking the list; otherwise the list is added
    /// to it.
    /// </summary>
    public byte isAll;
    public List<MainSkillData> mainSkillDatas = [];

    public rtAddUserSkillPropertyUserCmd() => (Cmd, Para) = (4, 13);

    /// <summary>
    /// The count is evaluated as an argument, so it passes the wire before the entries.
    /// </summary>
    public override void Fields(Wire w) { w.Num(ref isAll); w.List(mainSkillDatas, w.Count8(mainSkillDatas.Count)); }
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
            // Of nine entries the last two aren't sent. The copy is needed because a list element
            // can't be passed by ref.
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
