/*
 * Defines the messages of combat: death and revival, skill starts, attack results, hit point
 * changes, taunts and target selection. Each class sets its (Cmd, Para) pair in the constructor
 * and derives from BaseRequest or BaseRespond. Most describe their body in Fields, where one list
 * of ref calls serves reading and writing alike, so the order of the calls is the wire layout.
 * Skill messages hand this work to an AttackCmdVo, and rtMagicUserCmd overrides unserialize
 * instead to fill a pooled record.
 */
namespace Client;

/// <summary>The own player died.</summary>
[LuaVisible]
public sealed class stMainUserDieUserCmd : BaseRespond
{
    public ushort waitTime;
    public byte deathType, lastBeKillType, killerCountry;
    public string killerGuildName = "", killerName = "";
    public ushort killLv, freeNum;
    public uint totalFreeNum, gold;
    public byte isPilao;

    public stMainUserDieUserCmd() => (Cmd, Para) = (9, 1);

    /// <summary>
    /// The call order here, not the declaration order above, decides the layout. Num takes the
    /// field by reference, so changing a field's type also changes which value type is sent.
    /// </summary>
    public override void Fields(Wire w)
    {
        w.Num(ref waitTime); w.Num(ref deathType); w.Num(ref lastBeKillType); w.Num(ref killerCountry);
        w.Text(ref killerGuildName, 33); w.Text(ref killerName, 33); w.Num(ref killLv); w.Num(ref freeNum); w.Num(ref totalFreeNum);
        w.Num(ref gold); w.Num(ref isPilao);
    }
}

/// <summary>
/// The answer side of revival: it names the entity and its new position, while
/// rqMainUserReliveUserCmd carries the player's choice.
/// </summary>
public sealed class stMainUserReliveUserCmd : BaseRespond
{
    public ulong tempId;
    public ushort x, y, stepIdx;

    public stMainUserReliveUserCmd() => (Cmd, Para) = (9, 2);

    public override void Fields(Wire w) { w.Num(ref tempId); w.Num(ref x); w.Num(ref y); w.Num(ref stepIdx); }
}

public sealed class rqMainUserReliveUserCmd : BaseRequest
{
    public byte reliveType, deathType;

    public rqMainUserReliveUserCmd() => (Cmd, Para) = (9, 3);

    public override void Fields(Wire w) { w.Num(ref reliveType); w.Num(ref deathType); }
}

/// <summary>The own player starts a skill.</summary>
public sealed class reqSkillStartCmd : BaseRequest, ICacheCmd
{
    /// <summary>
    /// Holds the whole body of the message. It is created with the command, so callers can fill it
    /// at once.
    /// </summary>
    public AttackCmdVo cmdVo = new();

    public reqSkillStartCmd() => (Cmd, Para) = (13, 4);

    /// <summary>
    /// The message has no time field of its own, so the converted stamp goes into cmdVo, the object
    /// that Fields passes to the wire.
    /// </summary>
    protected override void writeTimeStampMS(double timeStamp) => cmdVo.dwTimeStamp_msecs = getServerMSeconds(timeStamp);

    public override void Fields(Wire w) => cmdVo.Fields(w);

    /// <summary>
    /// Wraps this very request, so the cache entry refers to the command object and not to a
    /// separate description of it.
    /// </summary>
    public CacheCmdBase? recodeCmdInfo() => new SkillCmdCacheCmd(this);
}

/// <summary>
/// Shares (13, 4) with reqSkillStartCmd. The two are told apart by direction, one being a request
/// and the other a respond, and both leave their layout to AttackCmdVo.Fields.
/// </summary>
public sealed class rtSkillStartCmd : BaseRespond
{
    public AttackCmdVo cmdVo = new();

    public rtSkillStartCmd() => (Cmd, Para) = (13, 4);

    public override void Fields(Wire w) => cmdVo.Fields(w);
}

/// <summary>The hit of a skill whose effect comes later.</summary>
public sealed class rqUseSkillRealAttack : BaseRequest
{
    public uint time, magicType;

    public rqUseSkillRealAttack() => (Cmd, Para) = (13, 5);

    public override void Fields(Wire w) { w.Num(ref time); w.Num(ref magicType); }
}

/// <summary>An attack result, in a pooled record that its handler gives back.</summary>
public sealed class rtMagicUserCmd : BaseRespond
{
    /// <summary>
    /// Null until unserialize has run. Once the handler has given the record back, it must not be
    /// used through this field any more.
    /// </summary>
    public AttackVo? attackVo;

    public rtMagicUserCmd() => (Cmd, Para) = (13, 6);

    public override void unserialize(BytesBuffer buffer)
    {
        // The pool is asked by type and returns a plain object, hence the cast. The record is then
        // filled straight from the buffer, without going through Fields.
        attackVo = (AttackVo)GamePoolManager.getInstance().GetPoolObject(typeof(AttackVo));
        attackVo.unserialize(buffer);
    }
}

/// <summary>Experience from a kill.</summary>
public sealed class stUserAttackAddExpUserCmd : BaseRespond
{
    public ulong tempId;
    public byte byType;
    public long basePerson;
    public ulong dwExp, dwUserExp;
    public byte from;

    public stUserAttackAddExpUserCmd() => (Cmd, Para) = (13, 8);

    public override void Fields(Wire w)
    {
        w.Num(ref tempId); w.Num(ref byType); w.Num(ref basePerson); w.Num(ref dwExp); w.Num(ref dwUserExp); w.Num(ref from);
    }
}

/// <summary>An NPC was killed.</summary>
public sealed class stNpcDeathUserCmd : BaseRespond
{
    public ulong dwNpcTempID, dwAttTempID;
    public byte byType, byLuck;
    public uint skillID;

    public stNpcDeathUserCmd() => (Cmd, Para) = (13, 9);

    public override void Fields(Wire w)
    {
        w.Num(ref dwNpcTempID); w.Num(ref dwAttTempID); w.Num(ref byType); w.Num(ref byLuck); w.Num(ref skillID);
    }
}

/// <summary>An entity gains or loses hit points without an attack.</summary>
public sealed class stSceneTargetHpChange : BaseRespond
{
    public ulong tempId;
    public byte elementType;
    /// <summary>
    /// Signed, unlike the hit points in stNotifySceneUserHp, which carries hp and maxHp as unsigned
    /// values.
    /// </summary>
    public long hp;
    public byte changeType;

    public stSceneTargetHpChange() => (Cmd, Para) = (13, 11);

    public override void Fields(Wire w) { w.Num(ref tempId); w.Num(ref elementType); w.Num(ref hp); w.Num(ref changeType); }
}

public sealed class stEffectMagicUser : BaseRespond
{
    public byte entryType;
    public ulong tempId;
    public byte showType;
    public int effectId;

    public stEffectMagicUser() => (Cmd, Para) = (13, 15);

    public override void Fields(Wire w) { w.Num(ref entryType); w.Num(ref tempId); w.Num(ref showType); w.Num(ref effectId); }
}

public sealed class stNotifySceneUserHp : BaseRespond
{
    public ulong userTempId, hp, maxHp;

    public stNotifySceneUserHp() => (Cmd, Para) = (13, 42);

    public override void Fields(Wire w) { w.Num(ref userTempId); w.Num(ref hp); w.Num(ref maxHp); }
}

/// <summary>Another player's skill in a short form: parts without their bit in the flag byte are left out.</summary>
public sealed class showAttackMagicUserCmd : BaseRespond
{
    public AttackCmdVo cmdVo = new();

    public showAttackMagicUserCmd() => (Cmd, Para) = (13, 45);

    public override void Fields(Wire w)
    {
        AttackCmdVo c = cmdVo;
        // The skill id travels in the inherited dwTime instead of in the body. When reading,
        // dwTime must therefore already be filled before Fields is called; when writing, it is set
        // here.
        if (w.Writing) dwTime = c.wdSkillId;
        else c.wdSkillId = dwTime;
        // A pair of coordinates counts as present when either one is non-zero. With
        // dwDefenceTempID 7, xDes 0, yDes 12 and the rest 0, the result is 1 | 2 = 3, and both
        // xDes and yDes are sent, including the zero.
        int parts = (c.dwDefenceTempID != 0 ? 1 : 0) | ((c.xDes | c.yDes) != 0 ? 2 : 0) | ((c.newX | c.newY) != 0 ? 4 : 0) | (c.attTempID != 0 ? 8 : 0);
        w.Num(ref c.entryType); w.Num(ref c.dwUserTempID); w.Num(ref c.batter); w.Num(ref c.byRotation); w.Num(ref c.targetSelect);
        // When writing, this sends the value computed above. When reading, it replaces that value
        // with the received one, so the tests below follow the sender's flags.
        w.U8(ref parts);
        // defEntryType depends on the id: with dwDefenceTempID 0 neither is sent. A part that is
        // left out keeps whatever cmdVo held before.
        if ((parts & 1) != 0) { w.Num(ref c.defEntryType); w.Num(ref c.dwDefenceTempID); }
        if ((parts & 2) != 0) { w.Num(ref c.xDes); w.Num(ref c.yDes); }
        if ((parts & 4) != 0) { w.Num(ref c.newX); w.Num(ref c.newY); }
        if ((parts & 8) != 0) w.Num(ref c.attTempID);
    }
}

/// <summary>Whom a taunted entity must attack, and for how long.</summary>
public sealed class rtFreshTaunterUserCmd : BaseRespond
{
    public byte tempType;
    public ulong tempID, leftTimeMSec;

    public rtFreshTaunterUserCmd() => (Cmd, Para) = (13, 46);

    public override void Fields(Wire w) { w.Num(ref tempType); w.Num(ref tempID); w.Num(ref leftTimeMSec); }
}

/// <summary>The own player selects a target.</summary>
public sealed class rqSelectPropertyUserCmd : BaseRequest
{
    public byte byType;
    public ulong targetTempId;
    public byte byOldType;
    public ulong oldTargetTempId;

    public rqSelectPropertyUserCmd() => (Cmd, Para) = (4, 27);

    /// <summary>
    /// Sends the new target first and the previous one after it, each as a type followed by its id.
    /// </summary>
    public override void Fields(Wire w)
    {
        w.Num(ref byType); w.Num(ref targetTempId); w.Num(ref byOldType); w.Num(ref oldTargetTempId);
    }
}
