/*
 * Turns the bytes of a sound file into interleaved 16-bit samples. TryDecode has KindOf choose the
 * format from the leading bytes and IsCut turn away shortened WAV files, before raylib decodes
 * into native memory. The samples are copied into a managed array, and the native wave is freed on
 * every way out.
 */
using System.Buffers.Binary;
using Raylib_cs;

namespace Engine;

/// <summary>Reads WAV, OGG and MP3 without a sound card, into 16-bit samples.</summary>
static unsafe class SoundDecoder
{
    public static bool TryDecode(ReadOnlySpan<byte> file, out short[] samples, out int channels, out int rate)
    {
        (samples, channels, rate) = ([], 0, 0);
        if (KindOf(file) is not { } kind || IsCut(file)) return false;
        Quiet.Raylib();
        Wave wave;
        fixed (byte* data = file)
        fixed (byte* type = kind)
            wave = Raylib.LoadWaveFromMemory((sbyte*)type, data, file.Length);
        if (wave.Data == null) return false;
        try
        {
            if (wave.SampleCount == 0 || wave.Channels == 0 || wave.SampleRate == 0) return false;
            if (wave.SampleSize != 16) Raylib.WaveFormat(&wave, (int)wave.SampleRate, 16, (int)wave.Channels);
            (channels, rate) = ((int)wave.Channels, (int)wave.SampleRate);
            // SampleCount counts per channel here: 1000 in stereo make 2000 shorts. An overflow
            // throws, and the wave is still freed.
            samples = new ReadOnlySpan<short>(wave.Data, checked((int)(wave.SampleCount * wave.Channels))).ToArray();
            return true;
        }
        finally
        {
            Raylib.UnloadWave(wave);
        }
    }

    // What is left of a WAV file would decode to a click. Streams name no length, or the largest.
    static bool IsCut(ReadOnlySpan<byte> file) =>
        file.StartsWith("RIFF"u8) && BinaryPrimitives.ReadUInt32LittleEndian(file[4..]) is var length and not uint.MaxValue && length + 8L > file.Length;

    static byte[]? KindOf(ReadOnlySpan<byte> file)
    {
        if (file.Length < 12) return null;
        if (file.StartsWith("RIFF"u8)) return [.. ".wav\0"u8];
        if (file.StartsWith("OggS"u8)) return [.. ".ogg\0"u8];
        // An MP3 without a tag begins with a frame, whose first eleven bits are set: FF FB passes,
        // since FB & E0 is E0.
        if (file.StartsWith("ID3"u8) || (file[0] == 0xFF && (file[1] & 0xE0) == 0xE0)) return [.. ".mp3\0"u8];
        return null;
    }
}
