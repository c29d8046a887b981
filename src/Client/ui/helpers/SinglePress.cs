namespace Client;

/// <summary>
/// On a button whose press is on its way to the server: it looks as if it had been heard, and takes no other press until the answer has come, or
/// patience ends.
/// </summary>
[LuaVisible]
public sealed class SinglePress : Component
{
    /// <summary>The server says why it does nothing, which answers whatever was asked.</summary>
    [LuaHidden] public const string Refused = "RequestRefused";
    const float Patience = 5;
    /// <summary>What the next press means or costs has to be seen first.</summary>
    const float Reading = 0.3f;

    string[] answers = [];
    Control? button;
    bool changes;
    float pressed, until;

    /// <summary>Lets a button rest until one of the events tells of the answer. Where the next press means or costs something else, that can be read first.</summary>
    [LuaHidden]
    public static void Await(Control? button, bool changes, params string[] answers)
    {
        if (button.Alive()) button.Owner.GetOrAdd<SinglePress>().Begin(button, changes, answers);
    }

    /// <summary>The same for scripts.</summary>
    public static void AwaitOne(Control? button, string answer, bool changes) => Await(button, changes, answer);

    void Begin(Control control, bool differs, string[] events)
    {
        End();
        (button, changes, answers, pressed) = (control, differs, [.. events, Refused], GameTime.UnscaledNow - PressGuard.SincePress);
        until = GameTime.UnscaledNow + Patience;
        foreach (var answer in answers) EventManager.getInstance().Add(answer, OnAnswer);
        control.Waiting = true;
    }

    bool OnAnswer(string eventName, object? data)
    {
        StopListening();
        // However soon the answer comes, a double click is one press.
        until = changes && eventName != Refused ? GameTime.UnscaledNow + Reading : pressed + PressGuard.DoubleClick;
        if (GameTime.UnscaledNow >= until) End();
        return false;
    }

    void StopListening()
    {
        foreach (var answer in answers) EventManager.getInstance().Rem(answer, OnAnswer);
        answers = [];
    }

    void End()
    {
        StopListening();
        button.OrNull()?.Waiting = false;
    }

    public override void OnFrame()
    {
        if (button is { Gone: false, Waiting: true } && GameTime.UnscaledNow >= until) End();
    }

    public override void OnDisabled() => End();
    public override void OnDestroyed() => End();
}
