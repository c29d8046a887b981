/*
 * Numbers the entries that callers put into the array for PopMenuManager.addMenu, which hands it
 * to the scripts unchanged. A value must therefore not change on this side alone. Constants are
 * also copied into the code that uses them when it is compiled, so other assemblies keep an old
 * value until they are rebuilt.
 */
namespace Client;

/// <summary>The entries that a menu can have. The scripts know their labels and what they do.</summary>
[LuaVisible]
public static class PopMenuType
{
    public const int ROLL_NAME = 1;
    public const int TARGET = 2;
    public const int WATCH = 3;
    public const int CHAT = 4;
    public const int MAKE_FRIENDS = 5;
    public const int ADD_BLACKLIST = 6;
    public const int BLESSMARRIAGE = 7;
    public const int FIGHT_CONTRAST = 8;
    public const int WATCH_STALL = 9;
    public const int FLOWERS = 10;
    public const int TRANSFER_TEAM = 11;
    public const int ADD_IN_TEAM = 12;
    public const int UNMAKE_FRIENDS = 13;
    public const int REMOVE_BLACKLIST = 14;
    public const int TASK_EXPDUNGEON = 15;
    public const int TASK_SHANGJIN = 16;
    public const int TASK_STORY = 17;
    public const int TASK_GOGUAJI = 18;
    public const int TASK_JINGJICHANG = 19;
    public const int COMBATTEAM_WORLD = 20;
    public const int COMBATTEAM_FRIEND = 21;
    public const int COMBATTEAM_GUILD = 22;
    public const int COMBATTEAM_OPT = 23;
    public const int INVITE_JOINGUILD = 24;
    public const int TASK_LIANTISHENGONG = 25;
    public const int TASK_EXPBLESS = 26;
    public const int TASK_BOSSTASKREWARD = 27;
    public const int TASK_SUITCOLLECT = 28;
    public const int INVITE_RIDE = 29;
    /// <summary>
    /// The numbers run from 1 to 30 without a gap, so 31 is the next free one.
    /// </summary>
    public const int APPLY_RIDE = 30;
}
