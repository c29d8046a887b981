/*
 * Plans the whole walk at the start: startRandomMove halts the player, setRandomPath chains points
 * from getRandomPos, and gotoPosByPath walks them. The end has to come from outside through
 * stopRandomMove, which resumes auto attack if it ran before and destroys the component.
 */
namespace Client;

/// <summary>Lets the own player wander about while a state has it out of control.</summary>
[LuaVisible]
public sealed class AvatarRandomMove : Component
{
    const int Tries = 200;

    uint randomTime;
    bool needRevertAutoState;

    static MainPlayer Self => GameMain.getInstance().m_SelfPlayer;

    public void startRandomMove(uint lifeTime)
    {
        if (Self.getRoleVo() == null) return;
        // Noted before StopMoveAndAttack, so that the state read is the one from before the halt.
        if (Self.getAutoAttackState() == AutoAttackTarget.EAutoAttackState.AutoAttack) needRevertAutoState = true;
        Self.StopMoveAndAttack("AvatarRandomMove - starRandomMove", true, false);
        randomTime = lifeTime;
        var path = new List<Vector2>();
        setRandomPath(path);
        Self.gotoPosByPath(path);
    }

    [LuaHidden]
    public void setRandomPath(List<Vector2> pathList)
    {
        // Half the speed stands for the steps a unit of time, and three are added to spare: a
        // lifeTime of 10 at speed 4 gives 10 / 2 + 3 = 8 points.
        uint count = (uint)(randomTime / (Self.getMoveSpeed() * 0.5f) + 3);
        Vector2 current = Self.GetGridPos(), last = current;
        for (uint i = 0; i < count; i++)
        {
            var next = getRandomPos(current, last);
            pathList.Add(next);
            (last, current) = (current, next);
        }
    }

    /// <summary>A free point one step away that doesn't lead back; the same point when there is none.</summary>
    [LuaHidden]
    public Vector2 getRandomPos(Vector2 curGridPos, Vector2 lastGridPos)
    {
        // Each try turns a step of length 1 to a random whole degree.
        for (int i = 0; i < Tries; i++)
        {
            var (sin, cos) = MathF.SinCos(Rng.Int(0, 360) * Geo.ToRadians);
            var next = curGridPos + new Vector2(sin, cos);
            if (next.X >= 0 && next.Y >= 0 && !Geo.Near(next, lastGridPos)
                && !ZjGridManager.GetInstance().IsObtacle(MapLoader.gridToPos3D(next), false, false, false)) return next;
        }
        return curGridPos;
    }

    public void stopRandomMove()
    {
        if (needRevertAutoState) Self.StartAutoAttackTarget("AvatarRandomMove - stopRandomMove");
        needRevertAutoState = false;
        Objects.Destroy(this);
    }
}
