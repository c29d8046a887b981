namespace Client;

/// <summary>Reasons that forbid the own player's movement: bits of one set.</summary>
public enum EMoveDisabledState
{
    DEATH, JUMP, SKILL, WAITECMD, WAITECD, MOVIE, TUOGUAN, QUICKNEAR, SKILL_AIM, ARENA_PK, STATE_MENGQUAN, RIDE,
    PLAT_ENTERMAP_EFFECT, FOLLOW, STOP_STATE,
}
