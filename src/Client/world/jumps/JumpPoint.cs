/*
 * Carries an avatar along a curve, in two stages. When the own player enters the area,
 * onTriggerEnterArea only hands a request to the player; PlayJump later starts the path animator
 * for the given avatar. The animator's events then handle camera, pose and arrival, while OnFrame
 * keeps the avatar on the moving carrier. Both ways out, arrival and a lost jumper, go through
 * Finish, which puts camera and carrier back and returns a copy to World's pool. m_jumpGameAvatar
 * is set exactly while a jump runs.
 */
namespace Client;

/// <summary>What the jumper plays when it reaches a control point.</summary>
[Serializable]
public sealed class JumpParam
{
    public string ani = "";
    public float aniSpeed = 1;
}

/// <summary>A place in a map that carries whoever steps into it along a curve; the camera may fly a curve of its own.</summary>
public sealed partial class JumpPoint : Component
{
    public const string NAME_PR = "JumpPoint";
    const uint ReportedPlace = 10000;
    const float CameraYaw = 225;

    // Set in the scene.
    public Transform? cameraPathObj;
    public int cameraLookModel = (int)PathLook.Target;
    public int cameraPlayModel;
    public float rebackTime = 0.2f;
    public float junpTrailLife;
    /// <summary>Above 0 the jump's start and end are reported under this number; at most 25.</summary>
    public int jumpColletId;
    /// <summary>
    /// Indexed like the path's control points; it may be shorter than the path, but an empty list
    /// keeps the area from triggering.
    /// </summary>
    public List<JumpParam> jumpStepList = [];
    public PathAnimator? pathAnimator;

    [NotStored] public short pointID { get; private set; }
    [NotStored] public bool isCloneCom { get; private set; }

    Transform? mainCameraTransform;
    CameraFollowTarget? followTarget;
    /// <summary>
    /// The end is the path's last control point. The other two are the carrier's resting pose,
    /// which Finish restores so that the next jump starts from it.
    /// </summary>
    Vector3 endPoition, startPosition, startEuler;
    /// <summary>
    /// Points the camera path had when the jump began. A larger count means that startPlay's two
    /// extra points are still in it.
    /// </summary>
    int pointNum;
    float orignAniSpeed;
    GameAvatar? m_jumpGameAvatar;
    /// <summary>
    /// The avatar's tempId at the start. OnFrame compares it to notice that the avatar object has
    /// passed to another role.
    /// </summary>
    ulong jumperId;
    BoxShape? bx;

    static MainPlayer? selfPlayer => GameMain.getInstance().OrNull()?.m_SelfPlayer;
    CurvePath? CameraPath => cameraPathObj.OrNull()?.GetComponent<CurvePath>();
    PathAnimator? CameraAnimator => cameraPathObj.OrNull()?.GetComponent<PathAnimator>();
    /// <summary>
    /// What the animator really moves: its Moved transform while that is alive, otherwise its own.
    /// Needs a pathAnimator.
    /// </summary>
    Transform Carrier => pathAnimator!.Moved.OrNull() ?? pathAnimator.Transform;

    /// <summary>
    /// The null test matters: with no jump running and no own player, null would otherwise equal
    /// null.
    /// </summary>
    public bool isSelfTrigger() => m_jumpGameAvatar != null && m_jumpGameAvatar == selfPlayer;

    /// <summary>The number at the end of "JumpPoint7"; 0 without one.</summary>
    public static short IdIn(string name)
    {
        // The whole rest of the name must be a number that fits a short: "JumpPoint7" gives 7,
        // while "JumpPoint7b" and "JumpPoint40000" give 0.
        int at = name.IndexOf(NAME_PR, StringComparison.Ordinal);
        return at >= 0 && short.TryParse(name.AsSpan(at + NAME_PR.Length), out short id) ? id : (short)0;
    }

    /// <summary>Makes this the copy of another point, which plays one jump after the other.</summary>
    public void setSrcInfo(JumpPoint source)
    {
        // Call this before the copy's first frame: isCloneCom is what keeps OnFirstFrame from
        // registering it or making it listen. The number decides which queue Finish returns it to.
        pointID = source.pointID;
        isCloneCom = true;
        if (GetComponent<BoxShape>() is { } box) box.Enabled = false;
    }

    public override void OnCreated()
    {
        pointID = IdIn(Owner.Name);
        if (!pathAnimator.Alive() || !pathAnimator.Path.Alive())
        {
            EngineLog.Error($"{Owner.Name}: a jump point needs a path animator");
            // With the animator set to null, OnFirstFrame, OnFrame and PlayJump return at once, so
            // a broken point stays idle.
            pathAnimator = null;
            return;
        }
        pathAnimator.Started += startPlay;
        pathAnimator.Ended += OnJumpPathComplete;
        pathAnimator.PointReached += OnJumpPathStep;
        if (pathAnimator.Path.Count > 0) endPoition = pathAnimator.Path.Points[^1].Position;
        (startPosition, startEuler) = (Carrier.Position, Carrier.Euler);
    }

    public override void OnFirstFrame()
    {
        if (isCloneCom || pathAnimator == null) return;
        bx = GetComponent<BoxShape>();
        bool collider = AppConst.useColliderTriggerJumpPoint;
        // One setting picks the trigger: either the box reports touches, or it is switched off and
        // the player's cell changes are checked against it.
        if (bx.Alive()) bx.Enabled = bx.Trigger = collider;
        if (!collider) EventManager.getInstance().Add(RoleEvent.MAINROLE_GRIDCHANGE, onMainRoleGridChange);
        World.getInstance().registJumpPoint(this);
    }

    public override void OnDestroyed() => EventManager.getInstance().Rem(RoleEvent.MAINROLE_GRIDCHANGE, onMainRoleGridChange);

    bool onMainRoleGridChange(string eventName, object? data)
    {
        // Null means that inside or outside couldn't be decided; only then is false returned.
        if (OwnPlayerArea.IsInside(this, bx) is not { } inside) return false;
        if (inside) onTriggerEnterArea();
        return true;
    }

    public override void OnTouchEnter(SceneObject other)
    {
        if (!AppConst.useColliderTriggerJumpPoint) return;
        ShowDebugInPhone.HangleUserLog($"触发跳点 {Owner.Name} {other.Tag}", "");
        if (other.Tag == World.TAG_Player) onTriggerEnterArea();
    }

    void onTriggerEnterArea()
    {
        if (jumpStepList.Count == 0)
        {
            EngineLog.Error("JumpPoint targetObject is Null");
            return;
        }
        // A player already in a point jump is left alone, so entering another area on the way
        // requests nothing.
        if (selfPlayer is not { } player || player.isPointJuming()) return;
        player.StopNormalJump();
        player.StopAutoAttackTarget();
        player.ClearMoveInfo("JumpStart");
        var game = GameMain.getInstance()!;
        if (game.currMapVo is not { } map) return;
        if (map.mapId == game.DatiMapId)
        {
            // On this map the jump is requested with 0 instead of the point's number, and its
            // start isn't reported.
            player.jumptoPos(endPoition, (int)JumpTypeDict.MOVE_MAP_REENTER_JUMP, junpTrailLife, 0);
            EventManager.getInstance().Send("AnswerJump");
            return;
        }
        Report(1);
        player.jumptoPos(endPoition, (int)JumpTypeDict.MOVE_REPLACEJUMP, junpTrailLife, pointID);
    }

    void Report(int step)
    {
        // Number and step share one byte: 25 with step 2 gives 252, while 26 would give 261, more
        // than a byte holds.
        if (jumpColletId > 0) new rqUIOptAccCollectUserCmd { uiID = ReportedPlace, step = (byte)(jumpColletId * 10 + step) }.SendCmd();
    }

    /// <summary>Carries an avatar along the path; the server has said so.</summary>
    public void PlayJump(GameAvatar avatar)
    {
        if (pathAnimator == null) return;
        // Avatar, id, speed and point count are set before Play, because the animator's event
        // handlers read them. Reset takes a reused copy back to the start of its path.
        m_jumpGameAvatar = avatar;
        jumperId = avatar.tempId;
        orignAniSpeed = avatar.getAvaterAniSpeed();
        pointNum = CameraPath?.Count ?? 0;
        pathAnimator.Reset();
        pathAnimator.Play();
    }

    public override void OnFrame()
    {
        if (m_jumpGameAvatar == null || pathAnimator == null) return;
        if (m_jumpGameAvatar.tempId == jumperId)
        {
            m_jumpGameAvatar.updatePosition(Carrier.Position);
            return;
        }
        // The jumper left the map on its way, and its object serves for somebody else.
        pathAnimator.Stop();
        // Arrival is neither reported nor passed to the avatar, and its speed isn't restored,
        // since the object now belongs to another role.
        Finish();
    }

    void startPlay()
    {
        // The camera stays with the own player while others jump.
        if (!isSelfTrigger()) return;
        if (CameraPath is not { } path || CameraAnimator is not { } flight)
        {
            selfPlayer!.onJumpCameraAnimation = null;
            return;
        }
        // The extra points of an earlier start are still in the path; adding more would leave some
        // behind, as ReturnCamera removes just two.
        if (path.Count > pointNum) return;
        mainCameraTransform = CameraManager.getInstance().GetTransformForPos();
        followTarget = CameraManager.getInstance().GetCameraFollowTargetCom();
        if (!mainCameraTransform.Alive()) return;
        // It may still turn back from the jump before, and would follow the player again at the end of that.
        Tweens.Kill(mainCameraTransform);
        if (followTarget.Alive()) followTarget.Enabled = false;
        path.Enabled = flight.Enabled = true;
        flight.Look = (PathLook)cameraLookModel;
        if (flight.Look == PathLook.Target) flight.LookTarget = m_jumpGameAvatar?.assetGameObject?.getInstObj()?.Transform.Find("Bip01");
        flight.Moved = mainCameraTransform;
        flight.Mode = (PathPlay)cameraPlayModel;
        // It begins where the camera is and ends where the jump does.
        var here = followTarget.OrNull()?.target.OrNull()?.Position ?? mainCameraTransform.Position;
        // Played in reverse, the path runs from its last point to its first, so the ends swap.
        // With own points A and B it becomes here, A, B, end, or end, A, B, here, begun at 1.
        bool reverse = flight.Mode == PathPlay.Reverse;
        CameraPathUtils.addCamerPathPoint(path, reverse ? endPoition : here, 0);
        CameraPathUtils.addCamerPathPoint(path, reverse ? here : endPoition, path.Count);
        flight.Seek(reverse ? 1 : 0);
        flight.Play();
    }

    void OnJumpPathStep(int point)
    {
        if (m_jumpGameAvatar == null) return;
        m_jumpGameAvatar.setRotation(pathAnimator!.Path!.Points[point].Rotation);
        // Points beyond the list, or steps without an animation name, leave the current animation
        // and its speed as they are.
        if (point >= jumpStepList.Count || jumpStepList[point] is not { ani.Length: > 0 } step) return;
        m_jumpGameAvatar.PlayJumpPointAnimation(step.ani);
        m_jumpGameAvatar.setAvatarAniSpeed(step.aniSpeed);
    }

    void OnJumpPathComplete()
    {
        if (m_jumpGameAvatar is not { } avatar) return;
        // Has to come before Finish, which forgets the avatar that isSelfTrigger compares.
        if (isSelfTrigger()) Report(2);
        // The last piece of the way, which may be a long one.
        avatar.updatePosition(Carrier.Position);
        avatar.setAvatarAniSpeed(orignAniSpeed);
        avatar.OnJumpComplete(endPoition, (int)JumpTypeDict.MOVE_REPLACEJUMP);
        Finish();
    }

    void Finish()
    {
        // The camera goes first, as ReturnCamera still needs m_jumpGameAvatar. The pool comes
        // last, because from then on the copy can be handed out for another jump.
        ReturnCamera();
        m_jumpGameAvatar = null;
        (Carrier.Position, Carrier.Euler) = (startPosition, startEuler);
        if (isCloneCom) World.getInstance().pushJumpPointToPool(this);
    }

    void ReturnCamera()
    {
        // Runs only if startPlay added its points. Three own points had become five; dropping the
        // last and the first leaves the three again.
        if (CameraPath is { } path && CameraAnimator is { } flight && path.Count > pointNum)
        {
            flight.Stop();
            path.Enabled = flight.Enabled = false;
            path.RemoveAt(path.Count - 1);
            path.RemoveAt(0);
            flight.Look = PathLook.Points;
        }
        if (!isSelfTrigger()) return;
        selfPlayer!.onJumpCameraAnimation = null;
        if (!mainCameraTransform.Alive()) return;
        // Held in a local, so that the callback enables the follower of this jump even if the
        // field has changed since.
        var follow = followTarget;
        // Following resumes only once the turn is over; before that, it and the tween would both
        // steer the camera.
        Tweens.Rotate(mainCameraTransform, new(follow.OrNull()?.cameraPitchAngle ?? 0, CameraYaw, 0), rebackTime).OnComplete(() =>
        {
            if (follow.Alive()) follow.Enabled = true;
        });
        mainCameraTransform = null;
    }

    public string getDebugLog()
    {
        string text = $"n:{Owner.Name} p:{Transform.Position}|{Transform.LocalPosition} s:{Transform.WorldScale}|{Transform.LocalScale}";
        return bx.Alive() ? $"{text}, bc enable:{bx.Enabled} c:{bx.Center} s:{bx.Size} t:{bx.Trigger}" : text + ", bc is null";
    }
}
