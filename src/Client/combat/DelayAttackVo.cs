namespace Client;

/// <summary>A cast that waits while the player walks into range or dismounts.</summary>
[LuaVisible]
public sealed class DelayAttackVo
{
    /// <summary>0 when nothing waits.</summary>
    public uint skillId;
    public byte selectMode;
    public GameAvatar? hitter;
    public GameAvatar? attacker;
    public Vector3 dstPos;
    public byte battleAttack;

    public void setData(uint skillId, byte selectMode, GameAvatar? hitter, GameAvatar? attacker, Vector3 dstPos, byte battleAttack) =>
        (this.skillId, this.selectMode, this.hitter, this.attacker, this.dstPos, this.battleAttack) = (skillId, selectMode, hitter, attacker, dstPos, battleAttack);

    public void clear() => skillId = 0;
}
