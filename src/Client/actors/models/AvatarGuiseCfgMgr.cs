/*
 * Keeps one shared instance: getInstance creates it on first use, and constructing another
 * afterwards throws.
 */
namespace Client;

[LuaVisible]
public sealed class AvatarGuiseCfgMgr
{
    static AvatarGuiseCfgMgr? sInstance;

    public AvatarGuiseCfgMgr()
    {
        if (sInstance != null) throw new InvalidOperationException("multi instance in AvatarGuiseCfgMgr");
        sInstance = this;
    }

    public static AvatarGuiseCfgMgr getInstance() => sInstance ?? new AvatarGuiseCfgMgr();
}
