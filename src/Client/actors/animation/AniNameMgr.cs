/*
 * Turns animation clip names into the hashes that Animator.HashOf gives, and remembers each pair
 * so that a hash can be turned back into its name. The shared map is filled by the static fields
 * first and then by calls to registerAniName or getHashFromName. GetNameFromHash only reads it, so
 * a name must have passed through one of those two before its hash can be resolved. The hashing
 * goes one way; without the map a hash says nothing about its clip.
 */
namespace Client;

/// <summary>Clip names and their hashes, in both directions.</summary>
public static class AniNameMgr
{
    /// <summary>
    /// Must stay above the hash fields. Static initializers run from top to bottom, and each of
    /// those calls getHashFromName, which adds to this map; placed lower, the map would still be
    /// null and the whole class would fail to initialize.
    /// </summary>
    static readonly Dictionary<int, string> hashToAniDict = [];

    public static readonly int birthNameHash = getHashFromName("birth");
    public static readonly int runAniNameHash = getHashFromName("run");
    public static readonly int rideRunAniNameHash = getHashFromName("ride_run");
    public static readonly int addSpeedRunAniNameHash = getHashFromName("addSpeed_run");
    public static readonly int rideUpNameHash = getHashFromName("up_ride");
    public static readonly int rideDownNameHash = getHashFromName("down_ride");
    public static readonly int idleAniNameHash = getHashFromName("idle");
    public static readonly int idleFightAniNameHash = getHashFromName("idle_fight");
    public static readonly int rideIdleAniNameHash = getHashFromName("ride_idle");
    public static readonly int hitAniNameHash = getHashFromName("hit");
    public static readonly int dieAniNameHash = getHashFromName("die");
    public static readonly int jumpAniNameHash = getHashFromName("jump");
    public static readonly int jump1AniNameHash = getHashFromName("jump1");
    /// <summary>
    /// Written with a capital, unlike its neighbours. GetNameFromHash gives back exactly this text,
    /// so code comparing names must use the same spelling.
    /// </summary>
    public static readonly int rollAniNameHash = getHashFromName("Roll");
    public static readonly int hangAniNameHash = getHashFromName("hang");
    public static readonly int uiIdleAniNameHash = getHashFromName("ui_idle");
    public static readonly int displayIdleNameHash = getHashFromName("idle_display");
    public static readonly int idleToAttackHash = getHashFromName("idleToAttack");
    public static readonly int attackToIdleHash = getHashFromName("attackToIdle");
    public static readonly int gatherAniNameHash = getHashFromName("gather");
    public static readonly int quicknearNameHash = getHashFromName("quicknear");
    public static readonly int spellNameHash = getHashFromName("spell");
    public static readonly int danceNameHase = getHashFromName("dance");
    public static readonly int coolAniNameHash = getHashFromName("cool");
    public static readonly int uiDisplayAniNameHash = getHashFromName("roleDisplay_ui");

    /// <summary>The standard names are known from the first use on; start-up only makes that happen early.</summary>
    public static void initAllAniNames() => registerAniName("run");

    /// <summary>
    /// The last name wins: if the hash is already known, its name is replaced. getHashFromName does
    /// the opposite and keeps the first.
    /// </summary>
    public static void registerAniName(string aniName) => hashToAniDict[Animator.HashOf(aniName)] = aniName;

    /// <summary>The name can be turned back from now on.</summary>
    public static int getHashFromName(string aniName)
    {
        int hash = Animator.HashOf(aniName);
        // TryAdd leaves an existing entry alone and does not throw, so repeated calls for one name
        // are harmless. If two names shared the hash 42, both calls would return 42, but looking
        // up 42 would give the first name.
        hashToAniDict.TryAdd(hash, aniName);
        return hash;
    }

    /// <summary>Empty for a hash that no name had yet.</summary>
    public static string GetNameFromHash(int aniHash) => hashToAniDict.GetValueOrDefault(aniHash, "");
}
