/*
 * Play keeps the bounds of the part and starts a routine that plays the source, jumps to the
 * start, waits out the length and stops it; Stop ends both source and routine.
 */
using System.Collections;

namespace Client;

/// <summary>Repeats one part of the clip of the source beside it.</summary>
public sealed class PlayAudioClipPart : Component
{
    const float Shortest = 1;

    public float startSecond;
    public float endSecond;
    Routine? playing;

    SoundSource? source;
    SoundSource? audioSource => source ??= GetComponent<SoundSource>();

    public void Play(float startTime, float endTime)
    {
        if (audioSource is not { Clip: not null } || startTime >= endTime) return;
        startSecond = startTime;
        endSecond = endTime;
        playing?.Stop();
        // The part must be longer than 1 second: 2 to 2.5 ends the old routine and starts none.
        playing = endTime - startTime > Shortest ? StartRoutine(PlayPart()) : null;
    }

    public void Stop()
    {
        audioSource?.Stop();
        startSecond = endSecond = 0;
        playing?.Stop();
        playing = null;
    }

    IEnumerator PlayPart()
    {
        SoundSource from = audioSource!;
        // Loop is read after each pass, so a source that doesn't loop still plays the part once.
        do
        {
            from.Play();
            from.Time = startSecond;
            yield return Wait.Seconds(endSecond - startSecond);
            from.Stop();
        }
        while (from.Loop);
    }
}
