namespace Engine;

sealed class InputModule : RuntimeModule
{
    const int Codes = 400, FirstButton = 380;
    const float FirstRepeat = 0.4f, NextRepeat = 0.04f, AxisSpeed = 3;

    readonly Queue<InputReport> waiting = new();
    readonly bool[] held = new bool[Codes], down = new bool[Codes], up = new bool[Codes], typed = new bool[Codes], unheard = new bool[Codes];
    readonly List<char> characters = [];
    readonly List<int> changed = [], tapped = [];
    int repeating = -1;
    float repeatAt, vertical, horizontal;
    bool onOverlay, withheld;

    /// <summary>Set by the window, which knows the keyboard that is in use.</summary>
    public Func<KeyCode, char>? ReadLabel;
    public Vector2 Position, Delta;
    public float Wheel;
    public string Text = "";
    public Touch? Touch;
    public bool AnyDown { get; private set; }
    public bool Resting;

    public static int Button(int button) => button is >= 0 and < 8 ? FirstButton + button : 0;

    protected internal override void OnStart() => Runtime.AddStage(FrameStage.Input, Sample);

    public void Feed(in InputReport report) => waiting.Enqueue(report);

    public bool Held(int code) => (uint)code < Codes && held[code] && !Hidden(code);
    public bool Went(int code, bool toDown) => (uint)code < Codes && (toDown ? down : up)[code] && !Hidden(code);
    public bool Typed(int code) => (uint)code < Codes && typed[code] && !Hidden(code);

    // A press that began on the overlay belongs to the overlay alone, up to its release, and one that is withheld to nobody.
    bool Hidden(int code) => unheard[code] || (onOverlay || withheld) && code == FirstButton;

    public void Withhold()
    {
        withheld = true;
        Touch = null;
    }

    /// <summary>The left button as the overlay sees it.</summary>
    public (bool Pressed, bool Held, bool Released) Pointer => (down[FirstButton], held[FirstButton], up[FirstButton]);
    public float OverlayWheel;

    public float Axis(string name) => name switch
    {
        "Mouse X" => Delta.X * 0.05f,
        "Mouse Y" => Delta.Y * 0.05f,
        "Mouse ScrollWheel" => Wheel * 0.1f,
        "Vertical" => vertical,
        "Horizontal" => horizontal,
        _ => 0,
    };

    // Takes reports up to the first that would hide an earlier one of the same frame: a press and its release fall into two frames.
    void Sample()
    {
        foreach (int code in changed) down[code] = up[code] = typed[code] = false;
        changed.Clear();
        characters.Clear();
        AnyDown = false;
        Wheel = 0;
        var before = Position;
        bool pressedBefore = held[FirstButton];
        onOverlay &= pressedBefore;
        withheld &= pressedBefore;

        foreach (int code in tapped) Turn(code, false);
        tapped.Clear();
        while (waiting.TryPeek(out var report) && Take(report)) waiting.Dequeue();
        OverlayWheel = Wheel;
        if (down[FirstButton] || Wheel != 0)
        {
            bool covered = Runtime.Module<OverlayModule>().Covers(Position);
            if (down[FirstButton]) onOverlay = covered;
            if (covered) Wheel = 0;
        }

        Delta = Position - before;
        AnyDown |= characters.Count > 0;
        // The system repeats the letter of a key that is held.
        bool unheardText = Resting || repeating >= 0 && unheard[repeating];
        Text = characters.Count > 0 && !unheardText ? new string([.. characters]) : "";
        Repeat();
        float step = GameTime.UnscaledDelta * AxisSpeed;
        vertical = Ease(vertical, Way(KeyCode.W, KeyCode.UpArrow) - Way(KeyCode.S, KeyCode.DownArrow), step);
        horizontal = Ease(horizontal, Way(KeyCode.D, KeyCode.RightArrow) - Way(KeyCode.A, KeyCode.LeftArrow), step);
        Touch = onOverlay || withheld ? null : down[FirstButton] ? new(0, Position, default, TouchPhase.Began)
            : up[FirstButton] ? new(0, Position, Delta, TouchPhase.Ended)
            : held[FirstButton] && pressedBefore ? new(0, Position, Delta, Delta == default ? TouchPhase.Stationary : TouchPhase.Moved)
            : null;
    }

    bool Take(in InputReport report)
    {
        int code = report.Code;
        switch (report.Kind)
        {
            case InputKind.Pointer:
                // A move after a press or release belongs to the next frame, or the press would land where the pointer went later.
                if (Position != report.Value && (down[FirstButton] || up[FirstButton])) return false;
                Position = report.Value;
                return true;
            case InputKind.Wheel:
                Wheel += report.Value.Y;
                return true;
            case InputKind.Character:
                characters.Add((char)code);
                return true;
            case InputKind.Down or InputKind.Up:
                if ((uint)code >= Codes) return true;
                bool on = report.Kind == InputKind.Down;
                if (held[code] == on) return true;
                if (down[code] || up[code]) return false;
                Turn(code, on);
                return true;
            case InputKind.Tap:
                // Taps of one key within a frame count as one.
                if ((uint)code >= FirstButton || held[code]) return true;
                Turn(code, true);
                tapped.Add(code);
                return true;
        }
        return true;
    }

    void Turn(int code, bool on)
    {
        if (held[code] == on) return;
        held[code] = on;
        (on ? down : up)[code] = true;
        changed.Add(code);
        AnyDown |= on;
        if (code >= FirstButton) return;
        if (on) unheard[code] = Resting;
        if (on) (repeating, repeatAt, typed[code]) = (code, GameTime.UnscaledNow + FirstRepeat, true);
        else if (repeating == code) repeating = -1;
    }

    void Repeat()
    {
        if (repeating < 0 || typed[repeating] || GameTime.UnscaledNow < repeatAt) return;
        repeatAt = GameTime.UnscaledNow + NextRepeat;
        typed[repeating] = true;
        changed.Add(repeating);
    }

    float Way(KeyCode a, KeyCode b) => Held((int)a) || Held((int)b) ? 1 : 0;

    // Turning round starts from the middle, so that a character doesn't slide on.
    static float Ease(float from, float to, float step)
    {
        if (to != 0 && from * to < 0) from = 0;
        return from < to ? Math.Min(from + step, to) : Math.Max(from - step, to);
    }
}
