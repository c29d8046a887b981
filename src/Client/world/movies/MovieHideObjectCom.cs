namespace Client;

/// <summary>Hides its object while a scene event plays. An object that is hidden still hears when the event ends.</summary>
public sealed class MovieHideObjectCom : Component
{
    const string Started = "SceneEventStart", Ended = "SceneEventEnd";

    public override void OnFirstFrame()
    {
        EventManager.getInstance().Add(Started, Hide);
        EventManager.getInstance().Add(Ended, GiveBack);
    }

    public override void OnDestroyed()
    {
        EventManager.getInstance().Rem(Started, Hide);
        EventManager.getInstance().Rem(Ended, GiveBack);
    }

    // Others may wait for the same event.
    bool Hide(string eventName, object? data) => Owner.Active = false;

    bool GiveBack(string eventName, object? data)
    {
        Owner.Active = true;
        return false;
    }
}
