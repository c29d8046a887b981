using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Another player is told all that the own one tells the server, and so shows how others see him.</summary>
public class SeenByOthersTests(BuiltContent content) : EnteringTest(content)
{
    int read;
    PlayerBase? shadow;

    /// <summary>As a hand does, in the middle of a frame.</summary>
    sealed class Hand : Component
    {
        public Vector2 Goal;

        public override void OnFrame()
        {
            if (Goal != default) Own.gotoPos(MapLoader.gridToPos3D(Goal));
            Goal = default;
        }
    }

    protected override void Serve(float seconds)
    {
        base.Serve(seconds);
        var frames = Server.Log.Frames.ToList();
        foreach (var frame in frames.Skip(read).Where(frame => frame is { FromClient: true, Key: "6/1" }))
        {
            var body = frame.Read();
            var move = new rtNotifyUserMoveCmd { tempId = shadow?.tempId ?? 0, byRotation = body.U16(), speed = 250 };
            body.Skip(8);
            (move.sx, move.sy) = (body.F32(), body.F32());
            ScenePlayerService.getInstance().onRoleService(move);
        }
        read = frames.Count;
    }

    [Theory]
    [InlineData(FrameSeconds)]
    [InlineData(0.35f)]
    public void Each_walk_ends_where_it_does_and_with_the_same_look(float frame)
    {
        const int walks = 60;
        var hand = new SceneObject("hand").AddComponent<Hand>();
        Objects.Stay(hand.Owner);
        Launch();
        Enter("go");
        UntilThere();
        Server.Run("robot Dan");
        Until(() => (shadow = ScenePlayerManager.getInstance().getPlayerByName("Dan"))?.isLoaded() == true, "another player is there");
        shadow!.transGridPos(Own.GetGridPos().X, Own.GetGridPos().Y);
        var (grid, random, home) = (ZjGridManager.GetInstance(), new Random(7), new Vector2(93, 150));
        int told = Server.Log.Count("6/1", true);
        double cells = 0;
        for (int i = 0; i < walks; i++)
        {
            var from = Own.GetGridPos();
            Vector2 to;
            do to = from + new Vector2(random.NextSingle() - 0.5f, random.NextSingle() - 0.5f) * (i % 3 == 0 ? 4 : 20);
            while (grid.IsObtacle((int)to.Y, (int)to.X, false, false, true) || Vector2.Distance(to, home) > 30);
            hand.Goal = to;
            for (float still = 0; still < 1; still = Own.isMoving() || shadow.isMoving() ? 0 : still + frame)
            {
                var last = Own.GetGridPos();
                Steps(1, frame);
                cells += Vector2.Distance(last, Own.GetGridPos());
            }
            Assert.InRange(Vector2.Distance(Own.GetGridPos(), shadow.GetGridPos()), 0, 0.15f);
            Assert.InRange(Geo.Angle(Own.getVec3Dir(), shadow.getVec3Dir()), 0, 8);
        }
        // Once for each three cells, for the end, and for some corners.
        Assert.InRange(Server.Log.Count("6/1", true) - told, walks, cells / 3 + walks * 1.5);
    }
}
