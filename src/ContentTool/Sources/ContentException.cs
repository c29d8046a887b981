namespace ContentTool;

/// <summary>Something in the sources is wrong. The message says where.</summary>
public sealed class ContentException(string message, Exception? inner = null) : Exception(message, inner)
{
    public ContentException(string file, int line, string message) : this($"{file}({line}): {message}") { }
}
