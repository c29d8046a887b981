/*
 * Hands out one instance, made on first use, whose enablePE is empty.
 */
namespace Client;

public partial class PostEffectMgr
{
    static PostEffectMgr? _instance;

    public static PostEffectMgr getInstance() => _instance ??= new PostEffectMgr();

    [NotBuilt] public void enablePE(PEType type, bool enable, object? param = null) { }
}
