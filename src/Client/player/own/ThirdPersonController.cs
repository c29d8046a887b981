namespace Client;

/// <summary>A mark without behaviour of its own.</summary>
public sealed class ThirdPersonController : Component;
