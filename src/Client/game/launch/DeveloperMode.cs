namespace Client;

/// <summary>Opens the console, the log overlay and the hidden switches. Only the start option "--developer" sets it.</summary>
public static class DeveloperMode
{
    public static bool On;
    /// <summary>For scripts, which may only ask.</summary>
    public static bool IsOn => On;
}
