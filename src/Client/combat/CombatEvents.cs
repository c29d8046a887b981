/*
 * Names the events of combat as string constants, grouped by subject: drops, automatic attack and
 * buffs, magic effects, and skills. Some constants are only a prefix, and the sender and the
 * listener must append the same number or id to arrive at the same name.
 */
namespace Client;

public static class DropEvent
{
    /// <summary>
    /// The text differs from the constant's name, as it does for many constants here, so search for
    /// both when tracing an event.
    /// </summary>
    public const string DEL_DROP_ITEM = "deleteDropItem";
}

public static partial class GameEvent
{
    /// <summary>
    /// Constants are copied into the code that uses them at compile time. After a change of the
    /// text, every assembly that uses it has to be rebuilt.
    /// </summary>
    public const string UPDATE_AUTOATTACK_RANGETYPE = "UpdateAutoAttackRangeType";
}

public static partial class RoleEvent
{
    public const string AUTO_ATTACK_STATECHANGE = "AutoAttackStateChange";
    public const string AUTO_ATTACK_STARTSTATE = "AutoAttackStartState";
    public const string AUTO_ATTACK_CHANGETARGET = "AutoAttackChangeTarget";
    public const string AUTO_ATTACK_TEMP_BREAK = "AUTO_ATTACK_TEMP_BREAK";
    /// <summary>
    /// The text says update while the constant says add; only the text is the value passed around.
    /// </summary>
    public const string ADD_ROLE_BUFF = "UpdateRoleBuff";
    public const string CLEAR_ROLE_BUFF = "ClearRoleBuff";
}

public static class MagicEvent
{
    public const string MAGIC_HIT = "MagicHit";
    /// <summary>Followed by the number of the screen trigger.</summary>
    public const string MAGIC_TRIGGEREFFECT = "MagicTriggerEffect";
    /// <summary>
    /// The text is spelled without the "l" of the constant. Code or scripts that use the literal
    /// must match this spelling exactly.
    /// </summary>
    public const string MAGIC_BLACK_SCENE = "MagicBackScene";
    public const string MAGIC_COLLIDETEST = "MagicCollide";
}

/// <summary>
/// Visible to Lua, so renaming a constant or changing its text can also affect scripts.
/// </summary>
[LuaVisible]
public static class SkillEvent
{
    /// <summary>A skill rests, or no longer does. Also followed by the skill's id.</summary>
    public const string SKILL_START_CD = "StartSkillCd";
    /// <summary>Followed by the skill's id.</summary>
    public const string CLONESKILL_START_CD = "StartCloneSkillCd";
    public const string SKILL_UPDATE = "SkillUpdate";
    public const string SUBSKILL_ACTIVE = "SubSkillActive";
    public const string SUBSKILL_UPGRADE = "SubSkillUpgrade";
    /// <summary>
    /// Here the text repeats the constant's name, unlike its neighbours.
    /// </summary>
    public const string SKILL_LEVEL_RESULT = "SKILL_LEVEL_RESULT";
    public const string CLEAR_SKILLDATA = "ClearSkillData";
    public const string REFRESH_SKILL_STATE = "RefreshSkillState";
    public const string UPDATE_SKILLCONTROL = "UpdateSkillControl";
    public const string REFRESH_SKILLCONTROL = "RefreshSkillControl";
    /// <summary>A button of the skill bar was pressed.</summary>
    public const string PLAY_USE_SKILL = "PlayUseSkill";
    /// <summary>The server lets the own player's skill begin.</summary>
    public const string EVENT_USE_SKILL = "EVENT_USE_SKILL";
    public const string UPDATE_ANGERY_VALUE = "UpdateAngeryValue";
    public const string UPDATE_ANGERY_SKILL = "UpdateAngerySkill";
    public const string UPDATE_ANGERY_MORPH_STATE = "UpdateAngeryMorphState";
    public const string ASSIST_SKILL_CHANGE = "AssistSkillChange";
}

public sealed class GameEventName
{
    public const string MainPlayerAttackEventName = "MainPlayerAttackEvent";
}
