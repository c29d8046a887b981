/*
 * Describes one place to fight at by grid cell, NPC and kind of move.
 */
namespace Client;

/// <summary>Where automatic fighting on the present map takes place.</summary>
[LuaVisible]
public sealed class AttackTargetVo
{
    public int MoveType { get; set; }
    public int gridX { get; set; }
    public int gridY { get; set; }
    public Vector3 DestWorldPos { get; set; }
    public uint targetNpcId { get; set; }

    /// <summary>
    /// DestWorldPos isn't touched, so it keeps its earlier value when the cell changes.
    /// </summary>
    public void setAttackTargetVo(int moveType, int gridX, int gridY, uint targetNpcId) =>
        (MoveType, this.gridX, this.gridY, this.targetNpcId) = (moveType, gridX, gridY, targetNpcId);
}
