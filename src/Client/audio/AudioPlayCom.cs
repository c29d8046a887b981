/*
 * Ties one configured sound to one moment in a component's life: three overrides report their
 * moment to At, which acts only on the one chosen in playType.
 */
namespace Client;

public enum PlayTypeDict
{
    HM_Play,
    Start_Play,
    Enable_Play,
    Desable_Play,
}

/// <summary>Plays a sound when its object starts, is shown or is hidden.</summary>
public sealed class AudioPlayCom : Component
{
    public PlayTypeDict playType = PlayTypeDict.Start_Play;
    public int soundId;
    public float delay;

    public override void OnFirstFrame() => At(PlayTypeDict.Start_Play);
    public override void OnEnabled() => At(PlayTypeDict.Enable_Play);
    public override void OnDisabled() => At(PlayTypeDict.Desable_Play);

    void At(PlayTypeDict moment)
    {
        if (playType != moment || soundId <= 0) return;
        // A delay of 0 plays within the same call instead of going through CallLater.
        if (delay != 0) CallLater(nameof(playSound), delay);
        else playSound();
    }

    void playSound() => AudioManager.PlaySound(soundId);
}
