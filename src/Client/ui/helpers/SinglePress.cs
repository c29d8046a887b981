namespace Client;

/// <summary>
/// For buttons whose next press would mean and cost something else: one press counts for each state of things, until the server's answer
/// has changed that. A request that was refused may bring no answer, so patience ends.
/// </summary>
/// <param name="apart">The answer may come between the two presses of a double click: so many seconds lie between two that count.</param>
sealed class SinglePress(float apart = 0)
{
    const float Patience = 3;

    object? pressedAt;
    float from, until;

    public bool Counts(object state)
    {
        float now = GameTime.UnscaledNow;
        if (now < from || state.Equals(pressedAt) && now < until) return false;
        (pressedAt, from, until) = (state, now + apart, now + Patience);
        return true;
    }
}
