/*
 * Clones a text object and plays it through the phases of its look. The constructor turns the
 * phases into one timeline, and PlayEffect puts text, colour, scale and position back to their
 * start before it restarts that timeline. At the end, or on Kill, onEnd hides the text, returns it
 * to its pool and reports the key. onClose destroys the object instead and reports nothing.
 */
namespace Client;

/// <summary>One floating text. Its motion is built once and runs again for each text that it shows.</summary>
sealed class FloatWordEffect
{
    internal const int Position = 1;
    const int Scale = 2, Fade = 3, Wait = 4;

    readonly FloatPoolVo pool;
    readonly BloodEffCfg look;
    readonly Text bloodText;
    readonly Timeline mySequence;
    Action<long>? onEffectCompelete;
    long keyStr;
    /// <summary>Where the present part of the motion began.</summary>
    Vector2 orginBloodPos;

    public FloatWordEffect(FloatPoolVo pool, Text template, BloodEffCfg look, FloatEffectAlign align, string name)
    {
        (this.pool, this.look) = (pool, look);
        var copy = Objects.Clone(template.Owner);
        copy.Name = name;
        copy.Transform.SetParent(template.Transform.Parent, false);
        copy.Active = true;
        bloodText = copy.GetComponent<Text>()!;
        if (FloatFonts.Get(look.fontStr) is { } font) bloodText.Font = font;
        mySequence = Tweens.Timeline(bloodText);
        // A drift to the left mirrors the sideways movement only; height, scale and fade stay the
        // same.
        foreach (var phase in look.phaseList ?? []) Add(phase, align == FloatEffectAlign.EFFECTYPEALIGN_LEFT ? -1 : 1);
        // Keep holds on to the timeline after it completes, since PlayEffect restarts it for the
        // next text.
        mySequence.Keep().OnComplete(onEnd);
    }

    void Add(BloodEffPhase phase, int side)
    {
        float seconds = phase.duration / 1000f;
        if (phase.type == Wait)
        {
            mySequence.AppendInterval(seconds);
            return;
        }
        var tween = phase.type switch
        {
            Position => Move(new(side * phase.moveX, phase.moveY), seconds),
            Scale => Tweens.Scale(bloodText.Transform, new Vector3(phase.scaleX, phase.scaleY, phase.scaleZ), seconds),
            Fade => Tweens.Alpha((IColored)bloodText, phase.alpha, seconds),
            _ => null,
        };
        // A phase of unknown type is left out and takes no time.
        if (tween == null) return;
        tween.SetDelay(phase.delay);
        if (phase.appendType == "join") mySequence.Join(tween);
        else mySequence.Append(tween);
    }

    // Each run goes on from where the one before it has led.
    Tween Move(Vector2 way, float seconds)
    {
        float progress = 0;
        // The value runs from 0 to 1. From (100, 50) with a way of (0, 40), y is 70 halfway and 90
        // at the end, where the next movement starts.
        return Tweens.Value(() => progress, value =>
        {
            progress = value;
            bloodText.Node.AnchoredPosition = orginBloodPos + value * way;
        }, 1, seconds, bloodText).SetEase(Ease.Linear).OnComplete(() => orginBloodPos += way);
    }

    public void PlayEffect(Vector3 startPos, string shown, Action<long>? completed, long textKey)
    {
        (onEffectCompelete, keyStr) = (completed, textKey);
        bloodText.Value = shown;
        // The last run may have left the text faded and scaled, so both are set back here.
        bloodText.Color = look.gradientBottom;
        bloodText.Transform.LocalScale = look.startScale;
        UIManager.getInstance().ActiveGameTransform(bloodText.Transform);
        bloodText.Node.AnchoredPosition = orginBloodPos = new(startPos.X, startPos.Y);
        mySequence.Restart();
    }

    void onEnd()
    {
        UIManager.getInstance().HideGameTransform(bloodText.Transform);
        pool.FreeFloatEffect(this);
        // The text is already free, so the callback may play it again at once. Taking the callback
        // out first keeps the clearing from wiping the one that the new PlayEffect sets.
        var completed = onEffectCompelete;
        onEffectCompelete = null;
        completed?.Invoke(keyStr);
    }

    public void Kill()
    {
        // Stops the timeline, which would otherwise complete later and free the text a second
        // time.
        mySequence.Pause();
        onEnd();
    }

    public void onClose()
    {
        mySequence.Kill();
        UIManager.getInstance().RemoveGameTransform(bloodText.Transform);
        Objects.Destroy(bloodText.Owner);
    }
}
