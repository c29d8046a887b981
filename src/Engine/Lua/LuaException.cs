namespace Engine;

/// <summary>An error raised by a script, or a C# failure that passed through one.</summary>
public sealed class LuaException(string message, string luaTrace = "", Exception? inner = null) : Exception(message, inner)
{
    /// <summary>The script's call stack at the place of the error.</summary>
    public string LuaTrace { get; } = luaTrace;

    public override string ToString() => LuaTrace.Length == 0 ? base.ToString() : base.ToString() + "\n" + LuaTrace;
}
