namespace Engine;

/// <summary>A decoded sound: 16-bit samples, channels interleaved.</summary>
public sealed class SoundClip : EngineObject
{
    static SoundClip() =>
        Assets.Register(static data => Decode(data.Bytes.ToArray(), Path.GetFileNameWithoutExtension(data.Name)), "wav", "ogg", "mp3");

    public short[] Samples { get; }
    public int Channels { get; }
    public int Rate { get; }

    public SoundClip(short[] samples, int channels, int rate)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(channels, 1);
        ArgumentOutOfRangeException.ThrowIfLessThan(rate, 1);
        (Samples, Channels, Rate) = (samples, channels, rate);
    }

    /// <summary>From the bytes of a WAV, OGG or MP3 file; null when they are none.</summary>
    public static SoundClip? Decode(byte[] file, string name = "")
    {
        if (!SoundDecoder.TryDecode(file, out var samples, out int channels, out int rate)) return null;
        return new(samples, channels, rate) { Name = name };
    }

    public int Frames => Samples.Length / Channels;
    /// <summary>In seconds.</summary>
    public float Length => (float)Frames / Rate;
}
