namespace Engine;

public sealed partial class Runtime
{
    /// <summary>Saves the last finished picture as PNG.</summary>
    public void Snapshot(string path) => File.WriteAllBytes(path, Module<RenderModule>().Capture().EncodePng());
}
