namespace Client;

/// <summary>
/// For buttons whose next press would mean and cost something else: one press counts for each state of things, until the server's answer
/// has changed that. A request that was refused may bring no answer, so patience ends.
/// </summary>
sealed class SinglePress
{
    const float Patience = 3;

    object? pressedAt;
    float until;

    public bool Counts(object state)
    {
        if (state.Equals(pressedAt) && GameTime.UnscaledNow < until) return false;
        (pressedAt, until) = (state, GameTime.UnscaledNow + Patience);
        return true;
    }
}
