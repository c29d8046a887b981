/*
 * Owns the five sound sources and decides how a loaded clip sounds on them. createChannels builds
 * them, channelOf tells which one a sound belongs to, and playMusic, playTalk and playLoop make
 * room on their source before they start the new clip. A sound that has ended must also leave
 * audioAssetDict through DestroySound, or it could not be requested again. Fades run as tweens
 * bound to their source, and a completed fade-out empties it.
 */
using System.Collections;

namespace Client;

public sealed partial class AudioManager
{
    const float FadeSeconds = 1.5f;

    SoundSource musicAudio = null!;
    PlayAudioClipPart musicClipPartPlay = null!;
    /// <summary>One-shot effects, over each other.</summary>
    SoundSource effectSoundAudio = null!;
    SoundSource loopEffectSoundAudio = null!;
    /// <summary>What the own player does for a while: running, gathering.</summary>
    SoundSource playerAniLoopSoundAudio = null!;
    SoundSource avatarTalkAudio = null!;

    SoundSource[] channels = [];

    void createChannels()
    {
        var root = new SceneObject("AudioRoot");
        // The one of a scene goes with it, and the music would stop for a moment.
        audioListener = root.AddComponent<SoundListener>();
        SoundSource Channel(string name)
        {
            var channel = new SceneObject(name);
            channel.Transform.SetParent(root.Transform, false);
            return channel.AddComponent<SoundSource>();
        }
        musicAudio = Channel("MusicAudio");
        musicClipPartPlay = musicAudio.Owner.AddComponent<PlayAudioClipPart>();
        effectSoundAudio = Channel("EffectSoundAudio");
        loopEffectSoundAudio = Channel("LoopEffectSoundAudio");
        playerAniLoopSoundAudio = Channel("playerAniLoopSoundAudio");
        avatarTalkAudio = Channel("TalkAudio");
        // Set once here, since playLoop doesn't touch Loop.
        loopEffectSoundAudio.Loop = playerAniLoopSoundAudio.Loop = true;
        channels = [musicAudio, effectSoundAudio, loopEffectSoundAudio, playerAniLoopSoundAudio, avatarTalkAudio];
        Objects.Stay(root);
    }

    /// <summary>
    /// The order matters: music and talk keep their own sources even when they loop.
    /// </summary>
    SoundSource channelOf(SoundCfgVo sound) =>
        sound.isMusic ? musicAudio
        : sound.isTalkSound ? avatarTalkAudio
        : !sound.isLoop ? effectSoundAudio
        : sound.isPlayerLoopAniSound ? playerAniLoopSoundAudio
        : loopEffectSoundAudio;

    void playMusic(SoundCfgVo sound, SoundClip clip)
    {
        if (musicAudio.Clip != null && curMusicSoundID == sound.soundId) return;
        if (musicAudio.Clip != null) DestroySound(curMusicSoundID);
        // A former track's fade-out would otherwise end later by clearing the new clip.
        endFadeOut(musicAudio, sound.soundId);
        curMusicSoundID = sound.soundId;
        musicAudio.Clip = clip;
        musicAudio.Pitch = sound.speed;
        // An initial volume of 0.8 at a music volume of 0.5 gives 0.8 × 0.5 × 0.5 = 0.2.
        musicAudio.Volume = sound.initVolume * musicVolume * MusicShare;
        musicAudio.Loop = true;
        startMusic(sound);
    }

    // The music asked for last plays, whichever clip arrives last.
    void releaseWaitingMusic(int except)
    {
        // Without a clip nothing sounds, so the last music's id protects nothing.
        int sounding = musicAudio.Clip == null ? 0 : curMusicSoundID;
        // The keys are copied because DestroySound removes entries during the loop. A clip that
        // arrives afterwards is dropped by onClipLoaded, which no longer finds its proxy.
        foreach (int id in audioAssetDict.Keys.ToArray())
            if (id != except && id != sounding && AudioCfgManager.getInstance().getSoundCfgVo(id) is { isMusic: true }) DestroySound(id);
    }

    void startMusic(SoundCfgVo sound)
    {
        // A section needs a start above 0 and below its end; a start of 0 plays the whole clip,
        // even with an end given.
        if (sound.playStartFrame > 0 && sound.playStartFrame < sound.playEndFrame)
        {
            musicClipPartPlay.Play(sound.playStartFrame, sound.playEndFrame);
            return;
        }
        musicClipPartPlay.Stop();
        musicAudio.Play();
    }

    void playTalk(SoundCfgVo sound, SoundClip clip)
    {
        // Only a looping talk is released here; one played once has its own timer from
        // releaseAfter.
        if (avatarTalkAudio is { Clip: not null, Loop: true } && curTalkSoundID != sound.soundId) DestroySound(curTalkSoundID);
        endFadeOut(avatarTalkAudio, sound.soundId);
        curTalkSoundID = sound.soundId;
        avatarTalkAudio.Clip = clip;
        avatarTalkAudio.Pitch = sound.speed;
        avatarTalkAudio.Loop = sound.isLoop;
        avatarTalkAudio.Volume = sound.initVolume * effectSoundVolume;
        avatarTalkAudio.Play();
        if (!sound.isLoop) StartRoutine(releaseAfter(clip.Length, sound.soundId));
    }

    void playLoop(SoundCfgVo sound, SoundClip clip, float scale)
    {
        SoundSource channel = channelOf(sound);
        // The loop that held this source gives up its entry first, and so does one whose clip is
        // still loading.
        releaseHeld(channel, sound.soundId);
        channel.Pitch = sound.speed;
        channel.Clip = clip;
        channel.Volume = sound.initVolume * effectSoundVolume * scale;
        channel.Play();
        if (!sound.isPlayerLoopAniSound || sound.randomSoundIdArr is not { Length: > 0 } next) return;
        // One follow-up at a time: that of the former loop must not cut into this one.
        followUp?.Stop();
        followUp = StartRoutine(playNext(clip.Length, next));
    }

    IEnumerator playNext(float seconds, int[] sounds)
    {
        if (seconds > 0) yield return Wait.Seconds(seconds);
        // A loop stopped during the wait gets no successor.
        if (playerAniLoopSoundAudio.Playing) PlaySound(sounds[Rng.Int(0, sounds.Length)]);
    }

    // A stopped loop must be able to start again, and one whose clip is still on its way must not start any more.
    void releaseHeld(SoundSource channel, int except = 0)
    {
        foreach (int id in audioAssetDict.Keys.ToArray())
            if (id != except && AudioCfgManager.getInstance().getSoundCfgVo(id) is { } sound && channelOf(sound) == channel) DestroySound(id);
    }

    void stop(SoundSource channel)
    {
        channel.Stop();
        channel.Clip = null;
        releaseHeld(channel);
    }

    public void stopTalkAudio() => stop(avatarTalkAudio);
    public void stopLoopEffectSound() => stop(loopEffectSoundAudio);
    public void stopPlayerAniLoopSound() => stop(playerAniLoopSoundAudio);

    public void setMusicVolume(float volume)
    {
        if (volume == musicVolume) return;
        musicVolume = volume;
        musicAudio.Volume = volume * MusicShare;
    }

    public void setSoundVolume(float volume)
    {
        if (volume == effectSoundVolume) return;
        effectSoundVolume = volume;
        avatarTalkAudio.Volume = playerAniLoopSoundAudio.Volume = loopEffectSoundAudio.Volume = volume;
    }

    public void setAudioMute(bool state)
    {
        foreach (SoundSource channel in channels) channel.Mute = state;
    }

    /// <summary>Off in the background. The music goes on afterwards, everything else starts anew.</summary>
    public void setAudioEnable(bool enable)
    {
        if (!enable) musicClipPartPlay.Stop();
        foreach (SoundSource channel in channels) channel.Enabled = enable;
        // Runs in both directions: these sources lose their clips, so only the music has one to go
        // on with.
        stopTalkAudio();
        stopLoopEffectSound();
        stopPlayerAniLoopSound();
        if (enable && musicAudio is { Clip: not null, Playing: false } && AudioCfgManager.getInstance().getSoundCfgVo(curMusicSoundID) is { } music)
            startMusic(music);
    }

    /// <summary>
    /// Fades a source and starts no sound. An earlier fade on the same source is ended first, so
    /// that two don't write one volume.
    /// </summary>
    public void SetSoundEaseInOut(int soundId, bool isIn)
    {
        if (AudioCfgManager.getInstance().getSoundCfgVo(soundId) is not { } sound) return;
        SoundSource channel = sound.isMusic ? musicAudio : sound.isTalkSound ? avatarTalkAudio : effectSoundAudio;
        Tweens.Kill(channel, true);
        if (!isIn)
        {
            // The tag marks this as the fade-out of soundId; a fade-in has none, and endFadeOut
            // leaves it alone.
            fade(channel, 0).OnComplete(() => endFade(channel, sound)).Tag = soundId;
            return;
        }
        channel.Volume = 0;
        // Each shot has its own volume; the channel that all of them share goes back to the full one.
        fade(channel, sound.isMusic ? musicVolume * MusicShare * sound.initVolume : sound.isTalkSound ? sound.initVolume : 1);
    }

    /// <summary>
    /// The source as last argument is what Tweens.Kill and Tweens.Of find the fade by.
    /// </summary>
    static Tween fade(SoundSource channel, float to) => Tweens.Value(() => channel.Volume, v => channel.Volume = v, to, FadeSeconds, channel);

    void endFade(SoundSource channel, SoundCfgVo sound)
    {
        if (!channel.Alive()) return;
        if (channel == musicAudio) musicClipPartPlay.Stop();
        channel.Stop();
        channel.Clip = null;
        // Back to 1, or the next one-shot on the effect source would stay silent.
        channel.Volume = 1;
        DestroySound(sound.soundId);
    }

    // What starts on a channel takes it over from a sound that was fading out.
    static void endFadeOut(SoundSource channel, int soundId)
    {
        // The fade-out of the same sound goes on. One of another sound would stop the newcomer and
        // clear its clip in endFade.
        foreach (Tween fading in Tweens.Of(channel))
            if (fading.Tag is int id && id != soundId) fading.Kill();
    }
}
