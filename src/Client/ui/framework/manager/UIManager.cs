namespace Client;

/// <summary>Owns every window by its name: opens, layers, hides and closes them, and offers the notices and HUD services around them.</summary>
[LuaVisible]
public sealed partial class UIManager
{
    static UIManager? instance;

    UIManager()
    {
        var events = EventManager.getInstance();
        events.Add(UIEvent.SCENE_LOADINGUISTATRT, onLoadingStart);
        events.Add(UIEvent.SCENE_LOADINGUIFINISH, onLoadingFinish);
        events.Add(GameEvent.LowConsumptionStateChange, onLowConsumptionStateChange);
        if (AppConst.isPzGame()) GameFunctionBtmState = true;
    }

    public static UIManager getInstance() => instance ??= new UIManager();
}
