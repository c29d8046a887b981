namespace Client;

public partial class MagicManager : IUpdate
{
    static MagicManager? _instance;

    public static MagicManager getInstance() => _instance ??= new MagicManager();

    [NotBuilt] public void Update() { }
    [NotBuilt] public float GetSpace() => 0;
    [NotBuilt] public int getMagicCount() => 0;
    [NotBuilt] public Magic? PlayEffectByMagicID(int magicID, IMagicProxy? attackAvatar, IMagicProxy? dstAvatar, uint delaySkillId = 0, int layIdIn = 0) => null;
    [NotBuilt] public Magic? PlayEffect(MagicData? effectData, IMagicProxy? attackAvatar, IMagicProxy? dstAvatar, uint delaySkillId = 0, int layid = 0, bool playImmediate = false, ulong attTempID = 0, bool isMainPlayerMagic = false, bool disableEffect = false) => null;
    /// <summary>The server has answered the cast with this attack id.</summary>
    [NotBuilt] public void HitEffect(ulong attTempID) { }
    [NotBuilt] public Magic? getMagicByUUID(uint id) => null;
    /// <summary>Switches the particles of a freshly placed effect object on.</summary>
    [NotBuilt] public static void enableParticleSystem(AssetGameObjectProxy? proxy) { }
    /// <summary>Ends all effects.</summary>
    [NotBuilt] public void OnDestroy() { }
    [NotBuilt] public void TestTrajctoryMagic() { }
}
