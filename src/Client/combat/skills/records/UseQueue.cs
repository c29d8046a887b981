namespace Client;

/// <summary>A place in the queue from which automatic fighting takes its skills.</summary>
[LuaVisible]
public sealed class SkillUseInfo
{
    /// <summary>0 for an empty place.</summary>
    public uint skillId;
    /// <summary>1 when automatic fighting may use it.</summary>
    public uint needAutoUse = 1;

    public uint getSaveKey() => skillId + needAutoUse * 10000;

    public void Clear() => (skillId, needAutoUse) = (0, 1);
}

/// <summary>Skills that help the role by themselves.</summary>
[LuaVisible]
public enum EAssistSkillType { PetOut, PetHelp, PetOnArray, FightPet, Hidden, NewJob, ActiveSuit }

[LuaVisible]
public sealed class AssistSkillVo
{
    public const int NotQueued = -1;

    public uint skillId;
    public bool autoUse = true;
    public int useQueuePos = NotQueued;

    public void Clear() => (skillId, useQueuePos, autoUse) = (0, NotQueued, true);
}
