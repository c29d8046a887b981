/*
 * Checks playing, pausing, seeking and looping of sound sources, the mixed volume, and the reading
 * of WAV data. Tests of timing move the clock with Run.Step and read Playing and Time. Tests of
 * loudness call the mixer directly and look at the values it writes, where a full 16-bit sample
 * counts as 1. A listener must exist for anything to be heard, so Source creates one first.
 */
namespace Engine.Tests;

public class SoundTests : EngineTest
{
    /// <summary>
    /// One channel of a sawtooth that climbs from 0 to 9900 every 100 samples. The length is
    /// seconds times rate, so Clip(1) has 8000 samples.
    /// </summary>
    static SoundClip Clip(float seconds, int rate = 8000) => new([.. Enumerable.Range(0, (int)(seconds * rate)).Select(i => (short)(i % 100 * 100))], 1, rate);

    SoundSource Source()
    {
        new SceneObject("Ear").AddComponent<SoundListener>();
        return new SceneObject("Source").AddComponent<SoundSource>();
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 0.5f)]
    [InlineData(0.5f, 2)]
    public void A_shot_ends_after_its_length_divided_by_pitch(float pitch, float seconds)
    {
        var source = Source();
        source.Pitch = pitch;
        source.PlayOnce(Clip(1));
        // At pitch 2 the one-second clip lasts 0.5 s: it still plays at 0.45 and has ended at
        // 0.55.
        Run.Step(seconds - 0.05f);
        Assert.True(source.Playing);
        Run.Step(0.1f);
        Assert.False(source.Playing);
    }

    [Fact]
    public void A_shot_has_a_volume_of_its_own()
    {
        var source = Source();
        source.Volume = 0.5f;
        source.PlayOnce(new([.. Enumerable.Repeat((short)16384, 8000)], 1, 8000), 0.4f);
        var heard = new float[200];
        Run.Module<SoundModule>().Mixer.Mix(heard);
        // 16384 of 32768 is 0.5; times the source's 0.5 and the shot's own 0.4 this makes 0.1.
        Assert.All(heard, s => Assert.Equal(0.5f * 0.5f * 0.4f, s, 3));
    }

    [Fact]
    public void Pause_seek_loop_and_stop()
    {
        var source = Source();
        (source.Clip, source.Loop) = (Clip(1), true);
        source.Play();
        Run.Step(0.3f);
        Assert.Equal(0.3f, source.Time, 2);
        source.Pause();
        Run.Step(0.3f);
        Assert.False(source.Playing);
        Assert.Equal(0.3f, source.Time, 2);
        source.Play();
        source.Time = 0.9f;
        Run.Step(0.3f);
        // 0.9 + 0.3 passes the end of the one-second clip and wraps to 0.2.
        Assert.Equal(0.2f, source.Time, 2);
        Assert.True(source.Playing);
        source.Stop();
        Assert.False(source.Playing);
        Assert.Equal(0, source.Time);
    }

    [Fact]
    public void The_mix_is_silent_without_a_listener_and_goes_on_all_the_same()
    {
        var source = new SceneObject("Source").AddComponent<SoundSource>();
        source.Clip = new([.. Enumerable.Repeat((short)16384, 44100)], 1, 44100);
        source.Play();
        var mixer = Run.Module<SoundModule>().Mixer;
        var heard = new float[200];
        mixer.Mix(heard);
        Assert.All(heard, s => Assert.Equal(0, s));
        new SceneObject("Ear").AddComponent<SoundListener>();
        mixer.Mix(heard);
        Assert.All(heard, s => Assert.Equal(0.5f, s, 3));
        // The buffer of 200 values holds 100 stereo frames, so two mixes advance 200 samples. The
        // silent one counts as well, and the sound does not begin anew when a listener appears.
        Assert.Equal(200 / 44100f, source.Time, 5);
    }

    [Fact]
    public void Wav_files_decode_without_a_sound_card()
    {
        var file = new MemoryStream();
        var w = new BinaryWriter(file);
        // The u8 literals go out as bare bytes; a string would get a length in front. The size 36
        // + 2000 leaves out the first 8 bytes of the 44-byte header.
        w.Write("RIFF"u8); w.Write(36 + 2000); w.Write("WAVEfmt "u8); w.Write(16);
        w.Write((short)1); w.Write((short)1); w.Write(8000); w.Write(16000); w.Write((short)2); w.Write((short)16);
        w.Write("data"u8); w.Write(2000);
        for (int i = 0; i < 1000; i++) w.Write((short)i);
        var clip = SoundClip.Decode(file.ToArray())!;
        // 2000 bytes of 16-bit mono are 1000 samples, and at 8000 a second they last 0.125 s.
        Assert.Equal((1, 8000, 0.125f), (clip.Channels, clip.Rate, clip.Length));
        Assert.Equal(999, clip.Samples[999]);
        Assert.Null(SoundClip.Decode(new byte[100]));
        // 20 bytes end just after the size of the format chunk, before its fields.
        Assert.Null(SoundClip.Decode([.. file.ToArray()[..20]]));
    }
}
