/*
 * Calls OnClick for a click of button 0 or a call of Click, provided the control runs and can act.
 */
namespace Engine;

public class Button : Control, IPointerClick
{
    public Listeners OnClick { get; set; } = new();

    public override void OnDestroyed() => OnClick.Clear();

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (e.Button == 0) Click();
    }

    /// <summary>Does what a click does.</summary>
    public void Click()
    {
        if (Running && CanAct) OnClick.Call();
    }
}
