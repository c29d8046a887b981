namespace Client;

/// <summary>Tells the whole game what the animation on the same object does; templates name these methods.</summary>
[LuaVisible]
public sealed class GlidexEventCom : Component
{
    public void onOnStartTrigger(string text) => EventManager.getInstance().Send(GameEvent.GLIDEX_START, text);
    public void onOnPlayTrigger(string text) => EventManager.getInstance().Send(GameEvent.GLIDEX_PLAY, text);
    public void onOnUpdateTrigger(string text) => EventManager.getInstance().Send(GameEvent.GLIDEX_UPDATE, text);
    public void onOnStepTrigger(string text) => EventManager.getInstance().Send(GameEvent.GLIDEX_STEP, text);
    public void onOnCompleteTrigger(string text) => EventManager.getInstance().Send(GameEvent.GLIDEX_COMPLETE, text);
}
