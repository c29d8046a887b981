namespace Client;

/// <summary>The back key: closes what is open, or asks whether to quit.</summary>
public sealed class CheckBackApp : Component
{
}
