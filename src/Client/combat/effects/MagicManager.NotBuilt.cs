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
    [NotBuilt] public Magic? getMagicByUUID(uint id) => null;
    [NotBuilt] public static void enableParticleSystem(AssetGameObjectProxy? proxy) { }
    [NotBuilt] public void Destroy() { }
}
