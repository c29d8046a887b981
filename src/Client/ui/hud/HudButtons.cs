namespace Client;

/// <summary>The bag button opens the bag's tab.</summary>
public sealed class BottomRightUIManager : Component
{
    public void OnPackageBtnClick() => UIManager.getInstance().ShowMainFrame(1, 0, 0);
}

/// <summary>An area of the HUD that hands its pointer events to whoever asks.</summary>
[LuaVisible]
public sealed class LeftFreeCtrl : Component
{
    public void Add(int eventId, Action<PointerEvent> callback) => Owner.GetOrAdd<PointerHooks>().Add(eventId, callback);
}
