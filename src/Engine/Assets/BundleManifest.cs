namespace Engine;

/// <summary>All bundles of a release and what each needs; item "AssetBundleManifest" of the bundle "allPackage".</summary>
public sealed class BundleManifest : EngineObject
{
    public IReadOnlyList<string> Bundles => [];
    public IReadOnlyList<string> Direct(string bundle) => [];
    /// <summary>Direct and indirect ones, in an order that never changes.</summary>
    public IReadOnlyList<string> All(string bundle) => [];
}
