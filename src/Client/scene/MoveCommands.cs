/*
 * Defines the messages for steps, jumps and turns of players and NPCs. A constructor sets the Cmd
 * and Para pair that marks the kind of message, and Fields names the members in wire order. The
 * same Fields serves reading and writing, so reordering its calls or changing a member's type
 * changes the layout for both directions. The request types carry what the own player does, the
 * respond types what the server reports. stMoveCmd also has a path for play while offline, where
 * the own player keeps the last step.
 */
namespace Client;

/// <summary>The kinds of jump.</summary>
public enum JumpTypeDict : byte
{
    /// <summary>
    /// The numbers are written out because RqJumpRqst sends them as a byte; renumbering a member
    /// changes what the server receives.
    /// </summary>
    MOVE_JUMP_POINT = 1, MOVE_JUMP_PERSKILL = 2, MOVE_HIT_BACK = 3, MOVE_DART = 4, MOVE_JUMP_SABRECUT = 5, MOVE_GRAB = 6,
    MOVE_JOB_BIGSKILL = 7, MOVE_ROLL = 8, MOVE_JUMP_NORMAL = 9, MOVE_JUMPTPMOON = 10, MOVE_MAP_REENTER_JUMP = 11, MOVE_JUMP = 12,
    MOVE_REPLACEJUMP = 13, MOVE_FLAYJUMP = 14,
}

/// <summary>One step of the own player. The map flag is that of the moment when the command is written.</summary>
public sealed class stMoveCmd : BaseRequest, ICacheCmd
{
    public ushort byRotation;
    public float last_x, last_y, x, y;
    public uint timestamp_ms, moveStepIdx;

    public stMoveCmd() => (Cmd, Para) = (6, 1);

    public override void Fields(Wire w)
    {
        // A local copy, because Num takes its value by ref. It is no member, so a remembered step
        // gets the flag of the moment it is sent, and a value that is read is dropped.
        byte mapFlag = MainPlayer.MapFlag;
        w.Num(ref byRotation); w.Num(ref last_x); w.Num(ref last_y); w.Num(ref x); w.Num(ref y);
        w.Num(ref timestamp_ms); w.Num(ref moveStepIdx); w.Num(ref mapFlag);
    }

    /// <summary>Of all moves made while offline only the last is remembered, by the own player.</summary>
    public CacheCmdBase? recodeCmdInfo()
    {
        (MainPlayer.outLineLastMoveCmd ??= new stMoveCmd()).CopyFrom(this);
        // Null gives the caller no record to keep. The step is already copied into one shared
        // command, which each later step overwrites.
        return null;
    }

    /// <summary>
    /// Copies the values instead of keeping the source, which then stays free for its owner to
    /// change. A member added to Fields has to be added here too, or the remembered step loses it.
    /// </summary>
    public void CopyFrom(stMoveCmd source)
    {
        byRotation = source.byRotation;
        last_x = source.last_x;
        last_y = source.last_y;
        x = source.x;
        y = source.y;
        timestamp_ms = source.timestamp_ms;
        moveStepIdx = source.moveStepIdx;
    }
}

/// <summary>Another player moves.</summary>
public sealed class rtNotifyUserMoveCmd : BaseRespond
{
    public ulong tempId;
    public ushort byRotation, speed;
    public float sx, sy;
    public uint stepIdx;

    public rtNotifyUserMoveCmd() => (Cmd, Para) = (6, 2);

    public override void Fields(Wire w)
    {
        w.Num(ref tempId); w.Num(ref byRotation); w.Num(ref speed); w.Num(ref sx); w.Num(ref sy); w.Num(ref stepIdx);
    }
}

/// <summary>
/// Carries the place as whole numbers from 0 to 65535, unlike the fractional coordinates of
/// rtNotifyUserMoveCmd.
/// </summary>
public sealed class stUserInstantJumpMoveUserCmd : AutoParsRespond
{
    public byte type;
    public ulong tempId;
    public ushort x, y;

    public stUserInstantJumpMoveUserCmd() => (Cmd, Para) = (6, 3);

    public override void Fields(Wire w) { w.Num(ref type); w.Num(ref tempId); w.Num(ref x); w.Num(ref y); }
}

/// <summary>An entity jumps, dashes or is thrown along a path.</summary>
public sealed class RoleJumpRspd : AutoParsRespond
{
    public byte flyType;
    public int flyID;
    public byte homeFlag, byType;
    public ulong dwTempID;
    public byte isNew, dispear, action;
    public int skillId;
    public byte batter, targetSelect, targetEntryType;
    public ulong targetEntryTempID;
    public short startPosX, startPosY, targetPosX, targetPosY;
    /// <summary>
    /// The number of path points. It is a single byte on the wire, so a path holds at most 255
    /// points.
    /// </summary>
    public byte posNum;
    public List<FloatPos> movePos = [];

    public RoleJumpRspd() => (Cmd, Para) = (6, 4);

    public override void Fields(Wire w)
    {
        w.Num(ref flyType); w.Num(ref flyID); w.Num(ref homeFlag); w.Num(ref byType); w.Num(ref dwTempID); w.Num(ref isNew);
        w.Num(ref dispear); w.Num(ref action); w.Num(ref skillId); w.Num(ref batter); w.Num(ref targetSelect);
        w.Num(ref targetEntryType); w.Num(ref targetEntryTempID); w.Num(ref startPosX); w.Num(ref startPosY); w.Num(ref targetPosX);
        // When writing, the count comes from movePos and replaces whatever posNum held; when
        // reading, it comes from the wire and tells how many points follow.
        w.Num(ref targetPosY); posNum = (byte)w.Count8(movePos.Count); w.List(movePos, posNum);
    }
}

/// <summary>The own player flies or is drawn to a place.</summary>
public sealed class rqApproachMoveCmd : BaseRequest
{
    public byte flyType;
    public ushort flyPosX, flyPosY;
    public uint skillID;
    public byte batter, targetSelectType, targetEntryType;
    public ulong targetTempID;
    public ushort targetPosX, targetPosY;

    public rqApproachMoveCmd() => (Cmd, Para) = (6, 6);

    public override void Fields(Wire w)
    {
        w.Num(ref flyType); w.Num(ref flyPosX); w.Num(ref flyPosY); w.Num(ref skillID); w.Num(ref batter);
        w.Num(ref targetSelectType); w.Num(ref targetEntryType); w.Num(ref targetTempID); w.Num(ref targetPosX);
        w.Num(ref targetPosY);
    }
}

/// <summary>An NPC moves.</summary>
public sealed class rtNpcMoveCmd : BaseRespond
{
    public ulong tempId;
    public ushort speed, x, y;

    public rtNpcMoveCmd() => (Cmd, Para) = (6, 21);

    public override void Fields(Wire w) { w.Num(ref tempId); w.Num(ref speed); w.Num(ref x); w.Num(ref y); }
}

/// <summary>
/// Sends the own turn without an id. The answering kind, rtChangeDirNineUserCmd, has the same two
/// values behind the type and id of the entity that turns.
/// </summary>
public sealed class rqFreshChangeDirNineUserCmd : BaseRequest
{
    public ushort rotation;
    public byte clockwise;

    public rqFreshChangeDirNineUserCmd() => (Cmd, Para) = (6, 22);

    public override void Fields(Wire w) { w.Num(ref rotation); w.Num(ref clockwise); }
}

/// <summary>
/// Type and id come first and together name the entity; rotation and clockwise then follow in the
/// order of the request.
/// </summary>
public sealed class rtChangeDirNineUserCmd : BaseRespond
{
    public byte enterType;
    public ulong dwTempID;
    public ushort rotation;
    public byte clockwise;

    public rtChangeDirNineUserCmd() => (Cmd, Para) = (6, 23);

    public override void Fields(Wire w) { w.Num(ref enterType); w.Num(ref dwTempID); w.Num(ref rotation); w.Num(ref clockwise); }
}

/// <summary>The own player jumps.</summary>
public sealed class RqJumpRqst : BaseRequest
{
    public float desx, desy;
    public JumpTypeDict type;
    public short jumpID;

    /// <summary>
    /// The sole constructor, so a jump can't be made without its target, kind and id.
    /// </summary>
    public RqJumpRqst(float desx, float desy, JumpTypeDict type, short jumpID)
    {
        (Cmd, Para) = (6, 40);
        this.desx = desx;
        this.desy = desy;
        this.type = type;
        this.jumpID = jumpID;
    }

    /// <summary>
    /// The enum goes through U8, which handles it as one byte; the other members use Num.
    /// </summary>
    public override void Fields(Wire w) { w.Num(ref desx); w.Num(ref desy); w.U8(ref type); w.Num(ref jumpID); }
}

/// <summary>Turns the own speed-up on or off.</summary>
public sealed class rqSetBufferStateCmd : BaseRequest
{
    public bool isAdd;

    public rqSetBufferStateCmd() => (Cmd, Para) = (6, 42);

    public override void Fields(Wire w) => w.Num(ref isAdd);
}

/// <summary>
/// A shorter move than rtNotifyUserMoveCmd, without rotation and step index.
/// </summary>
public sealed class rtNotifyUserMoveCmd2 : BaseRespond
{
    public ulong tempId;
    public float sx, sy;

    public rtNotifyUserMoveCmd2() => (Cmd, Para) = (6, 43);

    /// <summary>
    /// Speed is not listed, because it sits in dwTime; adding it here would lengthen the body. The
    /// getter keeps the low 16 bits, so a dwTime of 65836 reads as 300, and setting the speed
    /// overwrites the header's time.
    /// </summary>
    public override void Fields(Wire w) { w.Num(ref tempId); w.Num(ref sx); w.Num(ref sy); }

    /// <summary>Travels in the header's time field.</summary>
    public ushort speed { get => (ushort)dwTime; set => dwTime = value; }
}
