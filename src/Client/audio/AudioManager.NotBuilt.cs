/*
 * Plays nothing: getInstance returns null, so its callers must allow for that, and each playing,
 * enabling or fading call does nothing.
 */
namespace Client;

public partial class AudioManager : Component
{
    [NotBuilt] public static AudioManager? getInstance() => null;
    [NotBuilt] public static void PlayAudioClip(SoundClip clip) { }
    [NotBuilt] public static void PlaySound(int soundId, float volumeScale = 1) { }
    [NotBuilt] public void setAudioEnable(bool enable) { }
    [NotBuilt] public void SetSoundEaseInOut(int soundId, bool isIn) { }
}
