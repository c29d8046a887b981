/*
 * Loads the whole content of an address into memory in one of two ways, chosen in the constructor.
 * A file is read on a pool thread and its result posted to the main thread; everything else goes
 * to an HttpGet, from which state and bytes are then taken.
 */
using System.Text;

namespace Engine;

/// <summary>Loads http, https and file:// addresses; the latter inside the three storage roots only. Starts at once.</summary>
public sealed partial class UrlLoader : Request
{
    readonly HttpGet? web;
    byte[] bytes = [];

    public string Url { get; }

    public UrlLoader(string url)
    {
        Url = url;
        // Other schemes go this way too, and HttpGet ends them with an error.
        if (!url.StartsWith("file://", StringComparison.OrdinalIgnoreCase))
        {
            web = new HttpGet(url).Send();
            return;
        }
        if (FilePath(url["file://".Length..]) is not { } file)
        {
            Error = "The address leads out of the program's folders.";
            Done = true;
            return;
        }
        var main = Runtime.Current.MainThread;
        _ = Task.Run(() =>
        {
            try
            {
                var read = File.ReadAllBytes(file);
                main.Post(() => End(read, null));
            }
            catch (Exception e)
            {
                main.Post(() => End([], e.Message));
            }
        });
    }

    // Names with "#" or "%" are often written into such addresses as they are.
    static string? FilePath(string path)
    {
        if (path.Length > 2 && path[0] == '/' && path[2] == ':') path = path[1..];
        var folders = Runtime.Current.Folders;
        // The path as written wins if such a file exists. The unescaped one isn't checked for
        // existence, so a missing file shows as a read error.
        if (folders.TryAnyRoot(path, out var plain) && File.Exists(plain)) return plain;
        return folders.TryAnyRoot(Uri.UnescapeDataString(path), out var unescaped) ? unescaped : null;
    }

    void End(byte[] read, string? error)
    {
        // After Abort the read still finishes, and its late result is dropped here.
        if (Done) return;
        bytes = read;
        Error = error;
        Done = true;
    }

    public override bool Done { get => web?.Done ?? base.Done; protected set => base.Done = value; }
    public override float Progress { get => web?.Progress ?? (Done ? 1 : 0); protected set { } }
    public override string? Error { get => web == null ? base.Error : web.Error; protected set => base.Error = value; }
    /// <summary>
    /// HttpGet copies its body at each call, so the first copy after completion is kept. Until then
    /// the array is empty.
    /// </summary>
    public byte[] Bytes => web == null ? bytes : bytes.Length == 0 && web.Done ? bytes = web.Bytes : bytes;
    public string Text => Encoding.UTF8.GetString(Bytes).TrimStart('\uFEFF');

    public void Abort()
    {
        web?.Abort();
        if (web == null) End([], "aborted");
    }
}
