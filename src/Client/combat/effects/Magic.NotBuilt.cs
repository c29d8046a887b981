/*
 * Gives Magic members without effect, so that callers can run while nothing is shown. CreateMagic
 * returns null whatever it is given, the methods for playing and ending do nothing, and the life
 * is 0 seconds.
 */
namespace Client;

/// <summary>A running effect between an attacker and a target.</summary>
public partial class Magic : IPool
{
    [NotBuilt] public int magicId;
    [NotBuilt] public uint uuid;
    [NotBuilt] public uint delaySkillId;
    [NotBuilt] public ulong attTempID;
    [NotBuilt] public IMagicProxy? dstAvatar;
    [NotBuilt] public IMagicProxy? attackAvatar;
    [NotBuilt] public MagicData? cfgData;
    [NotBuilt] public Action<Magic>? magicEndCallBack;

    [NotBuilt] public static Magic? CreateMagic(IMagicProxy? attacker, IMagicProxy? target, MagicData? row, uint delaySkillIdIn, int layIdIn, bool playImmediate, ulong attTempID, bool disableEffect) => null;
    [NotBuilt] public void playMagicEffect() { }
    [NotBuilt] public void Update() { }
    [NotBuilt] public void OnMagicHit() { }
    /// <summary>
    /// Answers true from the start, so whoever waits for the end of an effect need not wait.
    /// </summary>
    [NotBuilt] public bool isDied() => true;
    [NotBuilt] public override void ResetData() { }
    [NotBuilt] public void die() { }
    [NotBuilt] public void destory() { }
    /// <summary>How long the effect lives, in seconds.</summary>
    [NotBuilt] public float getMagicLife() => 0;
}
