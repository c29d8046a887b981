namespace Client;

/// <summary>What an automatic walk is for.</summary>
public enum AutoMoveType
{
    MOVE_TYPE_BY_POS,
    MOVE_TYPE_BY_NPCID,
    MOVE_TYPE_END_ATTACK,
    /// <summary>Fights what it meets on the way, then goes on.</summary>
    MOVE_TYPE_END_ATTACK_GUARD,
}
