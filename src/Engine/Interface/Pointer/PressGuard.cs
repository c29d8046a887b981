namespace Engine;

/// <summary>
/// Stands on a view that can cost or answer something. Nobody means what he can't have seen yet, so for a moment the view ignores presses on itself:
/// - 0.3 s at the place of the press that has brought it or changed what it shows, so that a double click is one press;
/// - half a second when it has come by itself, a whole one under a hand that was pressing anyway.
/// When it goes, the place where it was pressed stays guarded for half a second, or a whole one for a hand that presses on there: what lay behind
/// hears nothing of it. All that has no guard, such as the ground and whoever stands on it, hears every press.
/// </summary>
public sealed class PressGuard : UiComponent
{
    /// <summary>The second press of a double click comes within this time.</summary>
    public const float DoubleClick = 0.3f;
    internal const float Moment = 0.5f, Longest = 1;
    const float Pause = 3;
    /// <summary>A hand that rests moves no farther.</summary>
    const float Rest = 15;

    float since, wait;
    int frame;
    Vector2? place;

    /// <summary>Every press on it counts, as in a talk: it guards nothing but its place when it goes.</summary>
    public bool Open { get; set; }

    /// <summary>It comes by itself in the middle of a fight, and a press on it pays at once: that waits until the hand has rested for a second, for three at most. A button looks so meanwhile.</summary>
    public bool Pays { get; set; }

    /// <summary>It may go without a press, just before the player's own: then the places of all its buttons stay guarded.</summary>
    public bool GoesByItself { get; set; }

    /// <summary>The place of the press that the view answers, for one that takes its time to come. Holds for the next time that it comes or changes.</summary>
    public Vector2? AskedAt { get; set; }

    /// <summary>Where the player has just pressed for something, if he has.</summary>
    public static Vector2? Asking => PressedLately.Current is var hand && (hand.On is not null && hand.Age < Moment || Input.KeyDown(KeyCode.Escape)) ? hand.Place : null;

    /// <summary>The seconds since the player's last press. What a click does comes later than that, as the finger is lifted.</summary>
    public static float SincePress => PressedLately.Current.Age;

    /// <summary>The view of an object has come, or shows something else in the same place. "unasked" is what others than the player have brought.</summary>
    public static void Renew(SceneObject view, bool unasked = false) => view.GetOrAdd<PressGuard>().Renew(unasked);

    /// <summary>A row shows another thing than before: whoever has just pressed there doesn't mean that one, too.</summary>
    public static void MakesRoom(SceneObject row)
    {
        if (Asking is not null) Renew(row);
    }

    public void Renew(bool unasked = false)
    {
        (since, frame) = (GameTime.UnscaledNow, GameTime.Frame);
        place = unasked ? null : AskedAt ?? Asking;
        wait = place is not null ? DoubleClick : HandIsBusy ? Longest : Moment;
        AskedAt = null;
    }

    public override void OnEnabled() => Renew();

    public override void OnDisabled()
    {
        // A part of a view has the rest of it behind itself.
        if (Transform.Parent?.Owner.FindAbove<PressGuard>() is not null) return;
        var hand = PressedLately.Current;
        if (ReferenceEquals(hand.View, this) && hand.Age < Longest)
        {
            // Whoever leaves a talk by a press beside it means what he sees there.
            if (hand.On.OrNull()?.GetComponent<Graphic>() is not { BuiltIndexCount: 0 }) hand.Leave(new(hand.Place - new Vector2(Rest), new(Rest * 2)));
        }
        else if (GoesByItself)
            foreach (var control in Owner.FindAllBelow<Control>(true))
                if (control.Enabled && IsShown(control.Transform)) hand.Leave(OnScreen(control.Node));
    }

    // The own flags only: the branch has just been switched off.
    bool IsShown(Transform part)
    {
        for (var t = part; t is not null && !ReferenceEquals(t, Transform); t = t.Parent)
            if (!t.Owner.Active) return false;
        return true;
    }

    static Rect OnScreen(RectNode node)
    {
        var camera = node.Owner.FindAbove<Canvas>()?.ShownBy;
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var corner in node.WorldCorners())
        {
            var at = camera.Alive() ? camera.WorldToScreen(corner) : corner;
            (min, max) = (Vector2.Min(min, new(at.X, at.Y)), Vector2.Max(max, new(at.X, at.Y)));
        }
        return new(min, max - min);
    }

    public override void OnFrame()
    {
        if (Pays) GetComponent<Control>()?.HeldBack = Ignores(null);
    }

    bool Ignores(Vector2? at)
    {
        var age = GameTime.UnscaledNow - since;
        if (Pays && age < Pause && PressedLately.Current.Age < Longest) return true;
        // What the next frame hears was pressed before this one was shown, however long it took.
        return !Open && (age < wait || GameTime.Frame <= frame + 1) && (place is null || at is null || Vector2.Distance(at.Value, place.Value) < Rest);
    }

    /// <summary>Whether a press on an object counts; without a place it is a key that stands for one.</summary>
    internal static bool Hears(SceneObject? over, Vector2? at)
    {
        var hand = PressedLately.Current;
        PressGuard? view = null;
        var newest = float.NegativeInfinity;
        string? refusal = null;
        for (var t = over?.Transform; t is not null; t = t.Parent)
        {
            if (t.Owner.GetComponent<PressGuard>() is not { Running: true } guard) continue;
            if (guard.Ignores(at)) refusal ??= $"{guard.Name} shows for {GameTime.UnscaledNow - guard.since:f2} s what is there";
            (view, newest) = (guard, Math.Max(newest, guard.since));
        }
        if (at is { } point && refusal is null && hand.IsGuarded(point, newest)) refusal = "what was there has just gone";
        if (refusal is not null) EngineLog.Info($"A press on {over?.Name ?? "the scene"} doesn't count: {refusal}");
        hand.Pressed(at ?? Input.PointerPosition, refusal is null ? over : null, view);
        return refusal is null;
    }

    /// <summary>The player presses again and again. What others ask him can wait until he pauses.</summary>
    public static bool HandIsBusy => PressedLately.Current.PressesOn;

    /// <summary>Whether a key that stands for a press on an object counts.</summary>
    public static bool TakesKey(SceneObject target) => Hears(target, null);
}

/// <summary>Where the player has pressed last, and the places that guarded views have left.</summary>
sealed class PressedLately : RuntimeModule
{
    readonly List<(Rect Area, float Since, float Until)> left = [];
    float time = float.NegativeInfinity, before = float.NegativeInfinity;

    public static PressedLately Current => Runtime.Current.Module<PressedLately>();

    public Vector2 Place { get; private set; }
    /// <summary>What has heard it of the interface.</summary>
    public SceneObject? On { get; private set; }
    /// <summary>The outermost guarded view that was pressed.</summary>
    public PressGuard? View { get; private set; }
    public float Age => GameTime.UnscaledNow - time;
    public bool PressesOn => Age < PressGuard.Longest && time - before < PressGuard.Longest;

    public void Pressed(Vector2 place, SceneObject? on, PressGuard? view) => (before, time, Place, On, View) = (time, GameTime.UnscaledNow, place, on, view);

    public void Leave(Rect area) => left.Add((area, GameTime.UnscaledNow, GameTime.UnscaledNow + PressGuard.Moment));

    /// <summary>What has come there since looks after itself.</summary>
    public bool IsGuarded(Vector2 at, float newest)
    {
        left.RemoveAll(static place => GameTime.UnscaledNow >= place.Until);
        var guarded = false;
        for (var i = 0; i < left.Count; i++)
        {
            var (area, since, _) = left[i];
            if (newest >= since || !area.Contains(at)) continue;
            left[i] = (area, since, since + PressGuard.Longest);
            guarded = true;
        }
        return guarded;
    }
}
