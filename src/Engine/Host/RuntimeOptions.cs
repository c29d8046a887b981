namespace Engine;

/// <summary>What a runtime starts with. Without a window it runs headless.</summary>
public sealed class RuntimeOptions
{
    public WindowOptions? Window { get; init; }

    /// <summary>Holds the persistent and the data root; a folder below the temporary one when it is empty.</summary>
    public string Folder { get; init; } = "";

    /// <summary>Read-only files delivered with the program; "streaming" below <see cref="Folder"/> when it is empty.</summary>
    public string StreamingFolder { get; init; } = "";

    /// <summary>0 takes a seed from the clock.</summary>
    public int Seed { get; init; }

    /// <summary>Render size without a window.</summary>
    public int Width { get; init; } = 1136;
    public int Height { get; init; } = 640;

    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>The start options of the program, as <see cref="App.Arguments"/> shows them and a restart repeats them.</summary>
    public string[] Arguments { get; init; } = [];
}

/// <summary>The machine can't show a window; the message says in one sentence why.</summary>
public sealed class NoWindowException(string reason) : Exception($"No window can be opened: {reason}.");

public sealed record WindowOptions(string Title = "Game", int Width = 1136, int Height = 640, bool Resizable = true);
