/*
 * Turns serialized descriptions into tweens when the component is created, then plays, pauses and
 * rewinds them by id. The tweens are kept after completion, so they can run again until
 * OnDestroyed kills them. Start, Update, Step and Complete notices hang on tween callbacks, while
 * the Play notice is told by Each, since resuming a tween raises no callback.
 */
namespace Engine;

public enum TweenKind { LocalMove, Move, LocalRotate, Rotate, Scale, Color, Alpha, Fill }

public enum TweenMoment { Start, Play, Update, Step, Complete }

/// <summary>A method of the same object that a tween calls with a text. Each loop but the last ends with a step.</summary>
[Serializable]
public sealed class TweenNotice
{
    public TweenMoment At;
    public string Method = "", Text = "";
}

/// <summary>One tween written in a template.</summary>
[Serializable]
public sealed class TweenItem
{
    public string Id = "";
    public TweenKind Kind;
    public Vector3 To;
    /// <summary>For <see cref="TweenKind.Color"/>.</summary>
    public Color Color = Color.White;
    /// <summary>For alpha and fill.</summary>
    public float Value;
    public float Duration = 1, Delay;
    public Ease Ease = Ease.OutQuad;
    /// <summary>
    /// Below 0 loops without end; 0 counts as 1, because SetLoops raises it.
    /// </summary>
    public int Loops = 1;
    public LoopKind LoopKind;
    public RotateKind RotateKind;
    public bool AutoPlay = true, IgnoreTimeScale, Relative, From;
    public List<TweenNotice> Notices = [];
}

/// <summary>Tweens written in the template, played by id. Those with AutoPlay start with the first activation.</summary>
public sealed class TweenPlayer : Component
{
    /// <summary>
    /// Read in OnCreated; an item added after that gets no tween.
    /// </summary>
    public List<TweenItem> Items = [];
    readonly List<(TweenItem Item, Tween Tween)> made = [];

    public override void OnCreated()
    {
        foreach (var item in Items)
        {
            if (Make(item) is not { } tween) continue;
            made.Add((item, tween));
            // Make has already put the tween in the module's list, so without this pause the next
            // frame step would move it.
            if (!item.AutoPlay) tween.Pause();
        }
    }

    public override void OnDestroyed()
    {
        // Kills without completing, so no Complete notice is told here.
        foreach (var (_, tween) in made) tween.Kill();
    }

    Tween? Make(TweenItem item)
    {
        // An alpha tween prefers an IFaded component and falls back to IColored. A kind whose
        // component is missing gives null, which is logged and skipped.
        var tween = item.Kind switch
        {
            TweenKind.LocalMove => Tweens.LocalMove(Transform, item.To, item.Duration),
            TweenKind.Move => Tweens.Move(Transform, item.To, item.Duration),
            TweenKind.LocalRotate => Tweens.LocalRotate(Transform, item.To, item.Duration, item.RotateKind),
            TweenKind.Rotate => Tweens.Rotate(Transform, item.To, item.Duration, item.RotateKind),
            TweenKind.Scale => Tweens.Scale(Transform, item.To, item.Duration),
            TweenKind.Color when GetComponent<IColored>() is { } colored => Tweens.Color(colored, item.Color, item.Duration),
            TweenKind.Alpha when GetComponent<IFaded>() is { } faded => Tweens.Alpha(faded, item.Value, item.Duration),
            TweenKind.Alpha when GetComponent<IColored>() is { } colored => Tweens.Alpha(colored, item.Value, item.Duration),
            TweenKind.Fill when GetComponent<IFilled>() is { } filled => Tweens.Fill(filled, item.Value, item.Duration),
            _ => null,
        };
        if (tween == null)
        {
            EngineLog.Error($"{Owner.Path} has nothing that a tween of {item.Kind} could change.");
            return null;
        }
        // Keep is what makes Play and Restart work later: without it a completed tween is removed
        // and Restart does nothing.
        tween.SetDelay(item.Delay).SetEase(item.Ease).SetLoops(item.Loops, item.LoopKind).IgnoreTimeScale(item.IgnoreTimeScale).Relative(item.Relative).Keep();
        // The callbacks are set only when there are notices at this moment; notices added to an
        // empty list later are not told.
        if (item.Notices.Count > 0)
        {
            tween.OnStart(() => Tell(item, TweenMoment.Start)).OnUpdate(() => Tell(item, TweenMoment.Update))
                .OnLoop(() => Tell(item, TweenMoment.Step)).OnComplete(() => Tell(item, TweenMoment.Complete));
        }
        return item.From ? tween.From() : tween;
    }

    void Tell(TweenItem item, TweenMoment moment)
    {
        foreach (var notice in item.Notices)
            if (notice.At == moment) Owner.Tell(notice.Method, notice.Text, true);
    }

    public Tween? this[string id]
    {
        get
        {
            // Several items may share an id; this returns the first, while Each acts on all of
            // them.
            foreach (var (item, tween) in made)
                if (item.Id == id) return tween;
            return null;
        }
    }

    /// <summary>
    /// A null id means all tweens. The action comes before the Play notice, so the method told
    /// finds the tween already resumed or restarted.
    /// </summary>
    void Each(string? id, Action<Tween> act, bool plays = false)
    {
        foreach (var (item, tween) in made)
        {
            if (id != null && item.Id != id) continue;
            act(tween);
            if (plays) Tell(item, TweenMoment.Play);
        }
    }

    /// <summary>Goes on, or starts again when it had come to its end.</summary>
    public void Play(string? id = null) => Each(id, static t =>
    {
        // Resume alone would not move a completed tween, as its Step returns at once. Restart also
        // waits the delay again.
        if (t.Completed) t.Restart();
        else t.Resume();
    }, true);

    public void Restart(string? id = null) => Each(id, static t => t.Restart(), true);
    public void Pause(string? id = null) => Each(id, static t => t.Pause());

    /// <summary>Back to the start value, and waits there.</summary>
    public void Rewind(string? id = null) => Each(id, static t =>
    {
        // Seek(0) writes the start value but leaves the clock at the end of the delay. Restart
        // sets the clock to 0, so that the delay is waited again, and it clears the pause, so
        // Pause has to come last. The seek also raises the Update notice.
        if (t.Elapsed > 0) t.Seek(0);
        t.Restart();
        t.Pause();
    });

    public void Stop(string? id = null) => Rewind(id);
}
