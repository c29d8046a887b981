/*
 * Hands out one shared object, made on the first call, whose settings are plain fields with
 * starting values: setting one triggers nothing else. The questions have fixed answers, nothing
 * shielded and nobody a friend, and the two void methods do nothing.
 */
namespace Client;

public partial class SettingDataBase
{
    static SettingDataBase? _instance;

    public static SettingDataBase getInstance() => _instance ??= new SettingDataBase();

    [NotBuilt] public int autoNewJobSkill = 1;
    [NotBuilt] public int autoSummonFightSoul = 1;
    [NotBuilt] public int autoFenjieQuality = 4;
    [NotBuilt] public int autoPetSkill = 1;
    [NotBuilt] public int autoSuitSkill = -1;
    [NotBuilt] public int autoFightPetSkill = 1;
    /// <summary>1 for fighting around a fixed point.</summary>
    [NotBuilt] public int autoAttackRangType;
    [NotBuilt] public int playerNum = 10;
    [NotBuilt] public int frameQuialy;

    [NotBuilt] public void refreshPlayerVisable() { }
    [NotBuilt] public bool isShield(int type) => false;
    [NotBuilt] public int isHideMyIncarnation;
    [NotBuilt] public bool isMyFriend(ulong tempId) => false;
    [NotBuilt] public void setDefaultSeting() { }
}
