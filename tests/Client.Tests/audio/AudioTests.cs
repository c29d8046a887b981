/*
 * Checks the sound configuration and the playback of effects, music and looping sounds on their
 * channels. The constructor writes a small configuration and silent clips into the test's folder,
 * loads them and creates a listener and the audio manager. Tests then ask for sounds by id or send
 * game events, let time pass with Seconds, and read whether a channel plays, how loud, and at
 * which point of its clip. The numbers they expect follow from the configuration text and the clip
 * lengths chosen here.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>
/// The managers are shared singletons, and xUnit does not run tests of one collection at the same
/// time.
/// </summary>
[Collection("Game")]
public class AudioTests : GameTest
{
    /// <summary>
    /// Holds its edge cases on purpose: id 6 occurs twice, 8 is almost silent, 9 names a file that
    /// is never written, and 216 plays only a section of its clip. The NPC id 4000000000 is beyond
    /// the range of a signed 32-bit number.
    /// </summary>
    const string Configuration = """
        <Config>
          <soundCfg>
            <s id="6" initVolume="0.5" fileName="ogg/ui/click"/>
            <s id="6" initVolume="1" fileName="ogg/ui/other"/>
            <s id="7" initVolume="1" fileName="ogg/ui/quiet"/>
            <s id="8" initVolume="0.01" fileName="ogg/ui/click"/>
            <s id="9" initVolume="1" fileName="ogg/ui/missing"/>
            <s id="206" initVolume="1" fileName="ogg/Music/login" loops="1"/>
            <s id="215" initVolume="0.8" fileName="ogg/Music/town" loops="1"/>
            <s id="216" initVolume="1" fileName="ogg/Music/field" startFrame="1" endFrame="3"/>
            <s id="403" initVolume="1" fileName="ogg/effect/run" loops="1" isRoleLoopAniSound="1" randomPlaySounds="6;6"/>
            <s id="436" initVolume="1" fileName="ogg/effect/gather" loops="1" isRoleLoopAniSound="1"/>
          </soundCfg>
          <ignored><x/></ignored>
          <mapSound><m name="default" soundID="215"/><m name="field/one" soundID="216"/></mapSound>
          <npcSound><n id="4000000000" soundID="6"/></npcSound>
          <uiSound>
            <frameUI id="1"><s type="0" soundId="6;7"/></frameUI>
            <popUI name="Bag"><s type="2" soundId="7"/></popUI>
            <popUI name="Empty"/>
          </uiSound>
        </Config>
        """;

    readonly AudioManager audio;

    public AudioTests()
    {
        // One manager converts the text and the shared instance then loads the result, so both
        // calls must happen while the folder is in use.
        using (ConfigStreams.UseFolder(Folder))
        {
            new AudioCfgManager().serializeGameConfig(Configuration);
            AudioCfgManager.getInstance().onLoadConfig();
        }
        AppConst.useABModel = false;
        // The lengths matter to the tests: an effect ends after one second, and the 5 seconds of
        // field tell it from the other music. Login is written but not held below, so its loading
        // takes longer than that of the rest.
        foreach (var (name, seconds) in new[] { ("ui/click", 1f), ("ui/quiet", 1f), ("Music/login", 4f), ("Music/town", 4f), ("Music/field", 5f), ("effect/run", 1f), ("effect/gather", 1f) })
        {
            var file = $"{Folder}/Project/Resources/Audio/ogg/{name}.ogg";
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllBytes(file, Silence(seconds));
        }
        Assets.Mount($"{Folder}/Project");
        // Held from the start, so that each sound begins in the call that asks for it.
        foreach (var name in new[] { "ui/click", "ui/quiet", "Music/town", "Music/field", "effect/run", "effect/gather" })
            AssetGameObjectProxy.Create().LoadRes("Audio/ogg/" + name, GameAssetType.GameAsset_AudioClip);
        new SceneObject("ear").AddComponent<SoundListener>();
        audio = new SceneObject("manager").AddComponent<AudioManager>();
    }

    /// <summary>
    /// Builds a WAV file of zeros with one 16-bit channel at 8000 samples a second, so one second
    /// takes 16000 bytes. The constructor stores it under .ogg names, so the loader has to go by
    /// the content.
    /// </summary>
    static byte[] Silence(float seconds)
    {
        const int Rate = 8000;
        var stream = new MemoryStream();
        using var bw = new BinaryWriter(stream);
        var size = (int)(seconds * Rate) * 2;
        bw.Write("RIFF"u8);
        // The RIFF size leaves out its own first 8 bytes: 4 for WAVE, 24 for the format chunk and
        // 8 for the data header make 36.
        bw.Write(36 + size);
        bw.Write("WAVEfmt "u8);
        bw.Write(16);
        bw.Write((short)1);
        bw.Write((short)1);
        bw.Write(Rate);
        bw.Write(Rate * 2);
        bw.Write((short)2);
        bw.Write((short)16);
        bw.Write("data"u8);
        bw.Write(size);
        bw.Write(new byte[size]);
        return stream.ToArray();
    }

    static SoundSource Channel(string name) => SceneObject.Find("AudioRoot/" + name)!.GetComponent<SoundSource>()!;

    /// <summary>
    /// Runs 20 steps of 0.05 for each second, so 0.6 makes 12. Rounding keeps a float just below a
    /// whole number from losing a step.
    /// </summary>
    void Seconds(float seconds) => Steps((int)MathF.Round(seconds * 20), 0.05f);

    static void Moves(LoopAnimationState last, LoopAnimationState now) =>
        EventManager.getInstance().Send(RoleEvent.MAINUSER_ANICHANGE, new AniStateVo(last, now));

    [Fact]
    public void The_configuration_answers_as_it_was_written()
    {
        var sounds = AudioCfgManager.getInstance();
        // Of the two entries with id 6 the first one counts, and a speed that is not given is 1.
        Assert.Equal((0.5f, "ogg/ui/click", 1f), (sounds.getSoundCfgVo(6)!.initVolume, sounds.getSoundCfgVo(6)!.resName, sounds.getSoundCfgVo(6)!.speed));
        Assert.Equal([6, 6], sounds.getSoundCfgVo(403)!.randomSoundIdArr!);
        Assert.Null(sounds.getSoundCfgVo(1));
        // A map without an entry of its own gets the sound listed as default.
        Assert.Equal((216, 215), (sounds.getMapSoundID("field/one"), sounds.getMapSoundID("elsewhere")));
        Assert.Equal((6, 0), (sounds.getNpcSoundId(4000000000), sounds.getNpcSoundId(1)));
        // The last argument picks from the list "6;7". An index behind its end gives 0, as an
        // unknown window does.
        Assert.Equal((6, 7, 0, 0), (sounds.getUISoundId(1, 0, 0), sounds.getUISoundId(1, 0, 1), sounds.getUISoundId(1, 0, 2), sounds.getUISoundId(2, 0, 0)));
        Assert.Equal((7, 0, 0), (sounds.getUISoundId("Bag", 2, 0), sounds.getUISoundId("Bag", 1, 0), sounds.getUISoundId("Empty", 0, 0)));
    }

    /// <summary>
    /// Unlike a repeated sound id, which is tolerated, a repeated window name must fail loudly.
    /// </summary>
    [Fact]
    public void A_window_named_twice_stops_the_conversion() =>
        Assert.Throws<ArgumentException>(() => new AudioCfgManager().onLoadXMLConfig("""<Config><uiSound><popUI name="A"/><popUI name="A"/></uiSound></Config>"""));

    [Fact]
    public void Effects_overlap_but_one_sound_does_not_start_twice()
    {
        AudioManager.PlaySound(6);
        Seconds(0.6f);
        AudioManager.PlaySound(6);
        AudioManager.PlaySound(7);
        // At 1.2 seconds the first sound is over, and sound 7, begun at 0.6, is still heard. At
        // 1.8 both have ended, and sound 6 may start again.
        Seconds(0.6f);
        Assert.True(Channel("EffectSoundAudio").Playing);
        Seconds(0.6f);
        Assert.False(Channel("EffectSoundAudio").Playing);
        AudioManager.PlaySound(6);
        Assert.True(Channel("EffectSoundAudio").Playing);
    }

    /// <summary>
    /// One sound is too quiet, one has no file, and one is not configured at all; none may occupy
    /// the channel or throw.
    /// </summary>
    [Theory]
    [InlineData(8)]
    [InlineData(9)]
    [InlineData(12345)]
    public void What_is_quiet_or_missing_is_skipped(int sound)
    {
        AudioManager.PlaySound(sound);
        Assert.False(Channel("EffectSoundAudio").Playing);
    }

    [Fact]
    public void Music_plays_on_until_other_music_comes()
    {
        var music = Channel("MusicAudio");
        AudioManager.PlaySound(215);
        Assert.Equal((true, true, 0.4f), (music.Playing, music.Loop, music.Volume));
        Seconds(1);
        AudioManager.PlaySound(215);
        // Asking for the music that already plays must not restart it, so its time is still 1.
        Assert.Equal(1, music.Time, 1);
        audio.setMusicVolume(0.5f);
        Assert.Equal(0.25f, music.Volume);

        // Only a part of it, again and again.
        AudioManager.PlaySound(216);
        // The section starts at 1 and ends at 3. After 1.5 seconds the time is 2.5; one more
        // second would reach 3.5, which wraps to about 1.5.
        Assert.Equal(1, music.Time, 1);
        Seconds(1.5f);
        Assert.Equal(2.5f, music.Time, 1);
        Seconds(1);
        Assert.InRange(music.Time, 1.3f, 1.6f);
    }

    [Fact]
    public void The_music_asked_for_last_plays_also_when_the_one_before_arrives_later()
    {
        AudioManager.PlaySound(206);
        AudioManager.PlaySound(215);
        var arrived = false;
        // This request only tells the test when the login clip has been loaded.
        AssetGameObjectProxy.Create().LoadRes("Audio/ogg/Music/login", GameAssetType.GameAsset_AudioClip, _ => arrived = true);
        Until(() => arrived);
        // Volume tells the two apart: 215 has 0.8 in the configuration and plays at 0.4, while 206
        // has 1.
        Assert.Equal(0.4f, Channel("MusicAudio").Volume);
    }

    [Fact]
    public void Music_is_heard_while_a_scene_takes_its_ear_with_it()
    {
        AudioManager.PlaySound(215);
        Objects.Destroy(SceneObject.Find("ear")!);
        Steps(1);
        Assert.True(Objects.FindAny<SoundListener>() is { Enabled: true });
    }

    [Fact]
    public void Music_goes_on_after_the_background()
    {
        AudioManager.PlaySound(215);
        audio.setAudioEnable(false);
        Assert.False(Channel("MusicAudio").Playing);
        audio.setAudioEnable(true);
        Assert.True(Channel("MusicAudio").Playing);
    }

    [Fact]
    public void The_music_of_a_map_entered_in_the_background_begins_afterwards()
    {
        AudioManager.PlaySound(215);
        Pause(true);
        AudioManager.PlaySound(216);
        Pause(false);
        // The field clip alone is 5 seconds long, so the length proves that the new music has
        // replaced the town's.
        Assert.True(Channel("MusicAudio") is { Playing: true, Clip.Length: 5 });

        void Pause(bool paused)
        {
            GameMain.ApplicationRunForeground = !paused;
            EventManager.getInstance().Send(GameEvent.LowConsumptionStateChange);
            audio.setAudioEnable(!paused);
        }
    }

    [Fact]
    public void Steps_sound_with_every_run()
    {
        new SceneObject("game").AddComponent<GameMain>();
        var steps = Channel("playerAniLoopSoundAudio");
        // The second round shows that stopping the steps does not keep them from starting again.
        for (var run = 0; run < 2; run++)
        {
            Moves(LoopAnimationState.Loop_Idle, LoopAnimationState.Loop_Run);
            Assert.True(steps.Playing);
            Moves(LoopAnimationState.Loop_Run, LoopAnimationState.Loop_Idle);
            Assert.False(steps.Playing);
        }
        Moves(LoopAnimationState.Loop_Idle, LoopAnimationState.Loop_Run);
        // The slider is heard at once.
        audio.setSoundVolume(0.25f);
        Assert.Equal(0.25f, steps.Volume);
        // Going straight from running to gathering changes the loop without a pause in between;
        // the start of a scene load then silences it.
        Moves(LoopAnimationState.Loop_Run, LoopAnimationState.Loop_Gather);
        Assert.True(steps.Playing);
        EventManager.getInstance().Send(SceneEvent.LOAD_SCENE_START);
        Assert.False(steps.Playing);
    }

    /// <summary>
    /// The loop lasts one second and names only sound 6 as its follower, so chance can't change the
    /// result. The effect channel is silent at 0.9 and plays at 1.1.
    /// </summary>
    [Fact]
    public void A_loop_is_followed_by_one_of_its_sounds()
    {
        AudioManager.PlaySound(403);
        Seconds(0.9f);
        Assert.False(Channel("EffectSoundAudio").Playing);
        Seconds(0.2f);
        Assert.True(Channel("EffectSoundAudio").Playing);
    }

    [Fact]
    public void Fades_leave_the_channel_as_it_was()
    {
        var (music, effects) = (Channel("MusicAudio"), Channel("EffectSoundAudio"));
        AudioManager.PlaySound(215);
        audio.SetSoundEaseInOut(215, true);
        // A fade in begins from silence at once and must end at the music's usual volume.
        Assert.Equal(0, music.Volume);
        Seconds(1.6f);
        Assert.Equal(0.4f, music.Volume, 3);
        audio.SetSoundEaseInOut(215, false);
        Seconds(1.6f);
        Assert.False(music.Playing);
        // The fade out has brought the volume down, so a new start has to set it again.
        AudioManager.PlaySound(215);
        Assert.Equal((true, 0.4f), (music.Playing, music.Volume));
        audio.SetSoundEaseInOut(6, true);
        Seconds(1.6f);
        Assert.Equal(1, effects.Volume);
    }

    [Fact]
    public void Windows_sound_as_their_binding_says()
    {
        UIManager Ui = UIManager.getInstance();
        Ui.UiBindClass(new() { uiName = "Quiet", type = (int)UICanvasType.PopupCanvas, openSoundID = -1 });
        Ui.UiBindClass(new() { uiName = "Own", type = (int)UICanvasType.StaticCanvas, openSoundID = 7 });
        // The window with a sound comes last: no time passes between the rounds, so its clip would
        // still play when the next one is checked.
        foreach (var (window, sounds) in new[] { ("Quiet", false), ("Unknown", false), ("Own", true) })
        {
            EventManager.getInstance().Send(UIEvent.WIN_OPEN, window);
            Assert.Equal(sounds, Channel("EffectSoundAudio").Playing);
        }
    }
}
