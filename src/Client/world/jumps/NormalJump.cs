namespace Client;

/// <summary>A short jump or roll over the ground. It lives for one jump on the avatar's object.</summary>
public sealed partial class NormalJump : Component
{
    const float HeightOfNoCell = 1000.7f;

    public float jumpSpeed;
    public int jumpType;
    public float jumpTotalTime = 0.6f;
    public float jumpMoveTime = 0.4f;

    GameAvatar? gameAvatar;
    Vector3 startPos, jumpTarget;
    float jumpRunTime;

    public void onRecvJumpCmd(GameAvatar avatar, float gridx, float gridy, float speed, int jumpType)
    {
        gameAvatar = avatar;
        startPos = avatar.getTransformForPos().OrNull()?.Position ?? avatar.getPos();
        jumpTarget = MapLoader.gridToPos3D(gridx, gridy) with { Y = HeightOfNoCell };
        World.getGridHeight(ref jumpTarget);
        this.jumpType = jumpType;
        jumpSpeed = speed;
        avatar.setDir(Geo.Normalized((jumpTarget - avatar.getPos()) with { Y = 0 }), 0);
        jumpRunTime = 0;
        avatar.OnNormalJump(jumpType == (int)JumpTypeDict.MOVE_ROLL);
    }

    public override void OnFrame()
    {
        if (jumpTotalTime == 0 || gameAvatar == null) return;
        bool flies = jumpRunTime < jumpMoveTime;
        jumpRunTime += GameTime.Delta;
        // The last step leads right to the target: a place before it may be blocked.
        if (flies) gameAvatar.updatePosition(Vector3.Lerp(startPos, jumpTarget, MathF.Min(jumpRunTime / jumpMoveTime, 1)));
        if (jumpRunTime < jumpTotalTime) return;

        var avatar = gameAvatar;
        gameAvatar = null;
        jumpSpeed = 0;
        avatar.OnJumpComplete(jumpTarget, jumpType);
        if (jumpType == (int)JumpTypeDict.MOVE_JUMP_NORMAL && GameMain.getInstance() is { currMapVo: { } map } game && map.mapId == game.DatiMapId)
        {
            var off = Vector3.Abs(avatar.getPos() - jumpTarget);
            if (off.X > 1 || off.Z > 1) avatar.updatePosition(jumpTarget.X, jumpTarget.Z);
        }
        Objects.Destroy(this);
    }
}

/// <summary>The trail behind a jumper: it grows shorter and is gone at its time.</summary>
public sealed partial class jumpTrail : Component
{
    Trail? tr;
    float decayTime;

    public override void OnCreated() => tr = GetComponent<Trail>();

    public void setLife(float seconds) => decayTime = GameTime.Now + seconds;

    public override void OnFrame()
    {
        if (tr.Alive() && decayTime > GameTime.Now && tr.Time > 0) tr.Time = decayTime - GameTime.Now;
    }
}
