namespace Client;

/// <summary>Hides its object during a store's review, or shows it only then.</summary>
public sealed class IosVerfiyingDisableCom : Component
{
    public bool hide = true;

    public override void OnCreated() => refresh();
    public override void OnFrame() => refresh();

    public void refresh()
    {
        if (AppConst.iosVerfiying)
        {
            Owner.Active = !hide;
            return;
        }
        Enabled = false;
        if (!hide) Owner.Active = false;
    }
}
