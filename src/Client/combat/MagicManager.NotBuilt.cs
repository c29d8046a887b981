/*
 * Hands out one shared MagicManager, created at the first call of getInstance. PlayEffect and
 * PlayEffectByMagicID return null here, so their callers must go on without a Magic, and GetSpace
 * and getMagicCount return 0.
 */
namespace Client;

public partial class MagicManager : IUpdate
{
    static MagicManager? _instance;

    public static MagicManager getInstance() => _instance ??= new MagicManager();

    [NotBuilt] public void Update() { }
    [NotBuilt] public float GetSpace() => 0;
    [NotBuilt] public int getMagicCount() => 0;
    [NotBuilt] public Magic? PlayEffectByMagicID(int magicId, IMagicProxy? attacker, IMagicProxy? target) => null;
    [NotBuilt] public Magic? PlayEffect(MagicData? data, IMagicProxy? attacker, IMagicProxy? target) => null;
    [NotBuilt] public static void enableParticleSystem(AssetGameObjectProxy? proxy) { }
    [NotBuilt] public void Destroy() { }
}
