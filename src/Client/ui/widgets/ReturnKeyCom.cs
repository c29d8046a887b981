namespace Client;

/// <summary>The Return key presses the button beside it, as it sends a line of chat.</summary>
public sealed class ReturnKeyCom : Component
{
    // After the fields have taken what was typed before it.
    public override void OnAfterFrame()
    {
        if (!Input.KeyDown(KeyCode.Return) && !Input.KeyDown(KeyCode.PadEnter) || UIManager.getInstance().isMessageBoxShowing()) return;
        if (GetComponent<Button>() is { CanAct: true } button && UIManager.IsFree((RectNode)Transform) && PressGuard.TakesKey(Owner)) button.OnClick.Call();
    }
}
