namespace Engine;

/// <summary>One Lua 5.4 machine, used on the thread that made it.</summary>
public sealed partial class LuaState : IDisposable
{
    /// <summary>A global, read and written as a C# value.</summary>
    public object? this[string global] { get => null; set { } }

    /// <summary>Adds a source of script files. It gets the module path with "/" and ".lua" and answers null for a file it doesn't have;
    /// the loader added last is asked first.</summary>
    public void AddLoader(Func<string, byte[]?> loader) { }

    /// <summary>Runs a module's file, each time anew, and returns its first result. The path may end in ".lua" or not.</summary>
    public object? DoFile(string path) => null;

    /// <summary>Runs a text and returns all its results.</summary>
    public object?[] DoText(string text, string chunkName = "LuaState") => [];

    public LuaTableRef NewTable() => throw new NotSupportedException();

    /// <summary>A global function, also inside tables ("a.b.c"); null when there is none.</summary>
    public LuaFunctionRef? Function(string path) => null;

    /// <summary>Shows a type that can't carry the mark: those of its public members that are listed, or all it declares when none is.</summary>
    public static void Show(Type type, params string[] members) { }

    /// <summary>Shows all marked classes of an assembly as globals. The engine's own are there from the start.</summary>
    public void ShowMarked(System.Reflection.Assembly assembly) { }

    /// <summary>Reads of members that don't exist, as "Class.member", while collecting is on.</summary>
    public IReadOnlyCollection<string> UnknownReads => [];

    public bool CollectUnknownReads { get; set; }

    /// <summary>Gives back references that C# has forgotten. The Lua client calls it once a frame.</summary>
    public void ReleaseForgotten() { }

    public void Dispose() { }
}
