using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>One stream to the sound card, filled by the mixer on the card's own thread.</summary>
sealed unsafe class SoundCard : ISoundDevice
{
    // The callback carries no argument; there is one sound card for the process. It reads the mixer that is set at that moment.
    static volatile SoundMixer? playing;
    static bool tried, ready;
    AudioStream stream;

    public static SoundCard? Open(SoundMixer mixer)
    {
        if (!tried)
        {
            tried = true;
            if (MayHaveCard())
            {
                Raylib.InitAudioDevice();
                ready = Raylib.IsAudioDeviceReady();
            }
            if (!ready) EngineLog.Info("No sound card: sounds run in silence.");
        }
        return ready ? new(mixer) : null;
    }

    // Linux's sound library fills the console with complaints where there is none.
    static bool MayHaveCard() => !OperatingSystem.IsLinux() || Directory.Exists("/dev/snd") || Environment.GetEnvironmentVariable("PULSE_SERVER") != null
        || File.Exists(Path.Combine(Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") ?? "/run", "pulse/native"));

    SoundCard(SoundMixer mixer)
    {
        playing = mixer;
        Raylib.SetAudioStreamBufferSizeDefault(2048);
        stream = Raylib.LoadAudioStream(SoundMixer.Rate, 32, SoundMixer.Channels);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(void* buffer, uint frames)
    {
        var span = new Span<float>(buffer, (int)frames * SoundMixer.Channels);
        if (playing is { } mixer) mixer.Mix(span);
        else span.Clear();
    }

    public void Dispose()
    {
        playing = null;
        Raylib.StopAudioStream(stream);
        Raylib.UnloadAudioStream(stream);
    }
}
