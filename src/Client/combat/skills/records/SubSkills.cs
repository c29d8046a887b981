namespace Client;

public static class SkillConst
{
    public const int MAX_SKILL_HOLE_NUM = 4;
}

[LuaVisible]
public class SkillVo
{
    public uint skillid;
    public ushort lv;
    public ulong cdTime;
}

[LuaVisible]
public sealed class SubSkillVo : SkillVo
{
    public uint mainSkillId;
}

/// <summary>A place for a sub-skill.</summary>
[LuaVisible]
public sealed class SkillHoleVo
{
    public uint state;
    public SubSkillVo subSkill = new();
}

/// <summary>A skill with its sub-skills, as windows show it.</summary>
[LuaVisible]
public sealed class MainSkillVo : SkillVo
{
    public readonly List<SkillHoleVo> subList = [];

    /// <summary>Every place has its sub-skill, also those that aren't open yet.</summary>
    public void initSubSkill()
    {
        while (subList.Count < SkillConst.MAX_SKILL_HOLE_NUM) subList.Add(new());
        if (GameTblManager.getInstance().getSkillCfgVo(skillid, 1) is not { } row) return;
        for (int i = 0; i < subList.Count; i++)
            if (subList[i].subSkill.skillid == 0 && row.getTupoByIndex(i) is { } entry) subList[i].subSkill.skillid = entry.skillID;
    }
}

/// <summary>Two figures of a sub-skill's text that grow with its level.</summary>
[LuaVisible]
public sealed class SubSkillUtilsVo
{
    public uint skillID;
    public int intM, addM, intN, addN;

    public int getM(int level) => intM + addM * (level - 1);
    public int getN(int level) => intN + addN * (level - 1);
}
