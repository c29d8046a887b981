namespace Engine;

/// <summary>Assets that ship inside the program, by path without extension: the folder "BuiltIn" of the streaming root.</summary>
public static class BuiltIn
{
    sealed class Content : RuntimeModule
    {
        public BundleFile? Files { get; private set; }

        protected internal override void OnStart()
        {
            var folder = Path.Combine(Storage.StreamingPath, "BuiltIn");
            if (Directory.Exists(folder)) Files = BundleFile.OfFolder(folder, "");
        }
    }

    internal static BundleFile? Files => Runtime.Current.Module<Content>().Files;

    public static T? Load<T>(string path) where T : class => (T?)Load(path, typeof(T));
    public static object? Load(string path, Type type) => Files?.Load(path, type);
}
