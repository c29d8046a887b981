namespace Client;

/// <summary>One clip of a player, for scripts that ask how long it takes or change its speed.</summary>
[LuaVisible]
public sealed class ClipState(ClipPlayer player, AnimationClip clip)
{
    public string Name => clip.Name;
    /// <summary>In seconds, at speed 1.</summary>
    public float Length => clip.Length;
    public float Speed { get => player.SpeedOf(Name); set => player.SetSpeed(Name, value); }
    public bool Playing => player.Current == Name;
}
