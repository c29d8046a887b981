namespace Engine;

/// <summary>Loads http, https and file:// addresses; the latter inside the three storage roots only. Starts at once.</summary>
public sealed partial class UrlLoader(string url) : Request
{
    public string Url => url;
    public byte[] Bytes => [];
    public string Text => "";
    public void Abort() { }
}
