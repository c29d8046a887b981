namespace Client;

/// <summary>Whoever wants to know when a renderer comes into view and leaves it.</summary>
public interface IVisibleChange
{
    void OnBecameVisible();
    void OnBecameInvisible();
}

/// <summary>Stands beside a renderer and passes its notices on.</summary>
[LuaVisible]
public sealed class VisibleChangeComp : Component
{
    IVisibleChange? baseAni;

    [LuaHidden] public void setBaseAni(IVisibleChange? ani) => baseAni = ani;

    public override void OnSeen() => baseAni?.OnBecameVisible();
    public override void OnUnseen() => baseAni?.OnBecameInvisible();
}
