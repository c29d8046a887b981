namespace Client;

/// <summary>A shared resource that counts its users.</summary>
[LuaVisible]
public class ResProxy
{
    [LuaHidden] public int refcount;

    public void addRef() => refcount++;
    [LuaHidden] public virtual void decRef() => refcount--;
    public int getRef() => refcount;
}
