/*
 * Takes sound requests by id and sees each through to its release. play checks the state of the
 * game, takes an asset proxy from the pool and enters it in audioAssetDict; onClipLoaded passes
 * the clip on by kind, as music, talk, loop or one-shot. That entry marks a sound as loading or
 * playing, blocks a second request and ends in DestroySound. onInit must have run first: before it
 * PlaySound does nothing and getInstance throws. Music asked for in low consumption is remembered
 * and requested again when that ends.
 */
namespace Client;

/// <summary>Plays the configured sounds by number. A sound holds its clip from the request until it has ended, and is not started a second time meanwhile.</summary>
[LuaVisible]
public sealed partial class AudioManager : Component
{
    /// <summary>What a request carries until its clip is there.</summary>
    sealed record Request(int SoundId, float Scale);

    /// <summary>The setting that silences everything has changed.</summary>
    const string SoundStop = "SETTING_SOUND_VOLUME_STOP";
    internal const float MusicShare = 0.5f;
    /// <summary>
    /// Sounds configured at this volume or below are dropped after loading.
    /// </summary>
    const float Silent = 0.01f;

    [LuaHidden] public static AudioManager? instance;

    readonly Dictionary<int, AssetGameObjectProxy> audioAssetDict = [];
    SoundListener audioListener = null!;
    int curMusicSoundID, postponedMusic;
    int curTalkSoundID;
    Routine? followUp;

    public float effectSoundVolume { get; private set; } = 1;
    public float musicVolume { get; private set; } = 1;

    public static AudioManager getInstance() => instance.OrNull() ?? throw new InvalidOperationException("AudioManager not init");

    [LuaHidden]
    public override void OnCreated() => onInit();

    public void onInit()
    {
        // A second call must not build the sources and subscribe the handlers again.
        if (instance == this) return;
        instance = this;
        createChannels();
        EventManager events = EventManager.getInstance();
        events.Add(UIEvent.WIN_OPEN, onWinOpen);
        events.Add(UIEvent.WIN_CLOSE, onWinClose);
        events.Add(SoundStop, onSoundStop);
        events.Add(RoleEvent.MAINUSER_ANICHANGE, onMainUserAniChange);
        events.Add(SceneEvent.LOAD_SCENE_START, onLoadSceneStart);
        events.Add(GameEvent.LowConsumptionStateChange, onLowConsumptionChange);
    }

    [LuaHidden]
    public override void OnDestroyed()
    {
        EventManager events = EventManager.getInstance();
        events.Rem(UIEvent.WIN_OPEN, onWinOpen);
        events.Rem(UIEvent.WIN_CLOSE, onWinClose);
        events.Rem(SoundStop, onSoundStop);
        events.Rem(RoleEvent.MAINUSER_ANICHANGE, onMainUserAniChange);
        events.Rem(SceneEvent.LOAD_SCENE_START, onLoadSceneStart);
        events.Rem(GameEvent.LowConsumptionStateChange, onLowConsumptionChange);
        if (instance == this) instance = null;
    }

    public static void PlaySound(int soundId, float effectSoundVolmeScale = 1) => instance.OrNull()?.play(soundId, effectSoundVolmeScale);

    void play(int soundId, float scale)
    {
        if (GameMain.enableLowConsumpt()) Postpone(soundId);
        if (GameMain.enableLowConsumpt() || GameMain.checkDebugState(EDebugStateMark.Disable_Sound)) return;
        if (AudioCfgManager.getInstance().getSoundCfgVo(soundId) is not { } sound) return;
        // Done before the check for a held sound: if A sounds and B is loading, asking for A again
        // must still drop B.
        if (sound.isMusic) releaseWaitingMusic(soundId);
        if (audioAssetDict.ContainsKey(soundId)) return;
        string path = "Audio/" + sound.resName;
        bool ready = GamePoolManager.getInstance().GetPoolAssetObjectProxy(path, out AssetGameObjectProxy proxy);
        proxy.addOnParam = new Request(soundId, scale);
        // Entered before loading, since onClipLoaded ignores a proxy that isn't held here.
        audioAssetDict[soundId] = proxy;
        if (ready) onClipLoaded(proxy);
        else proxy.LoadRes(path, GameAssetType.GameAsset_AudioClip, onClipLoaded);
    }

    void onClipLoaded(AssetGameObjectProxy proxy)
    {
        // The request may have been dropped, or made anew with another proxy, while the clip was
        // loading.
        if (proxy.addOnParam is not Request request || !audioAssetDict.TryGetValue(request.SoundId, out var held) || held != proxy) return;
        // Low consumption is checked again, because it may have begun since play.
        if (AudioCfgManager.getInstance().getSoundCfgVo(request.SoundId) is not { } sound || proxy.getAssetItem() is not SoundClip clip
            || GameMain.enableLowConsumpt() || sound.initVolume <= Silent || !audioListener.Enabled)
        {
            // Without the release the id would stay held and its later requests would be ignored.
            DestroySound(request.SoundId);
            if (GameMain.enableLowConsumpt()) Postpone(request.SoundId);
            return;
        }
        if (sound.isMusic) playMusic(sound, clip);
        else if (sound.isTalkSound) playTalk(sound, clip);
        else if (sound.isLoop) playLoop(sound, clip, request.Scale);
        else
        {
            effectSoundAudio.Pitch = sound.speed;
            // 0.8 configured, an effect volume of 0.5 and a scale of 1 give 0.4.
            effectSoundAudio.PlayOnce(clip, sound.initVolume * effectSoundVolume * request.Scale);
            StartRoutine(releaseAfter(clip.Length, request.SoundId));
        }
    }

    // The map may change while nothing new may sound; its music begins afterwards.
    void Postpone(int soundId)
    {
        // Only the last music asked for is kept; other sounds are lost.
        if (AudioCfgManager.getInstance().getSoundCfgVo(soundId) is { isMusic: true }) postponedMusic = soundId;
    }

    bool onLowConsumptionChange(string eventName, object? data)
    {
        if (GameMain.enableLowConsumpt() || postponedMusic == 0) return true;
        int music = postponedMusic;
        // Cleared before playing, so that a request postponed again by play isn't wiped.
        postponedMusic = 0;
        PlaySound(music);
        return true;
    }

    /// <summary>
    /// Gives the proxy back but stops no source. An unknown id does nothing.
    /// </summary>
    public void DestroySound(int soundId)
    {
        if (audioAssetDict.Remove(soundId, out AssetGameObjectProxy? proxy)) GamePoolManager.getInstance().RecycleAssetObjectProxy(ref proxy, "Audio");
    }

    System.Collections.IEnumerator releaseAfter(float seconds, int soundId)
    {
        // The sound must be held when this starts, or the lookup throws. The proxy is remembered
        // because a sound destroyed and requested again meanwhile has a new entry, which this
        // timer must leave alone.
        AssetGameObjectProxy held = audioAssetDict[soundId];
        if (seconds > 0) yield return Wait.Seconds(seconds);
        if (audioAssetDict.GetValueOrDefault(soundId) == held) DestroySound(soundId);
    }

    /// <summary>Plays a clip that stands in no configuration.</summary>
    public void PlayAudioClip(SoundClip? clip, bool needDestroy = false)
    {
        if (!clip.Alive() || !audioListener.Enabled) return;
        effectSoundAudio.Pitch = 1;
        effectSoundAudio.PlayOnce(clip, effectSoundVolume);
        // needDestroy is only for a clip that nobody else uses: it is destroyed once its length
        // has passed.
        if (needDestroy) Objects.Destroy(clip, clip.Length);
    }

    public void PlaySystemUpLevelSound() => PlaySound(SoundType.UI_UPLEVEL);
}
