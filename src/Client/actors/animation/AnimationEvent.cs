namespace Client;

/// <summary>Animation clips call it by name; the event bus hears of it.</summary>
public sealed class AnimationEvent : Component
{
    public void onEventTrigger(string eventName) => EventManager.getInstance().Send(UIEvent.ANIMATION_KEY_EVENT_TRIGGER, eventName);
}
