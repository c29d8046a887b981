using Engine;

namespace Client.Tests;

/// <summary>A device with a few small bundles and the list of what each needs.</summary>
public abstract class BundleTest : GameTest
{
    readonly List<(string, IEnumerable<string>)> all = [];

    protected static GameResManager Cache => GameResManager.getInstance();

    /// <summary>A bundle with texts of the kind "stream", so that each item is its own content.</summary>
    protected void Bundle(string name, string needs = "", params string[] items)
    {
        var writer = new BundleWriter();
        foreach (var item in items) writer.Add(item, item.EndsWith(".prefab") ? $"""<object name="{Path.GetFileNameWithoutExtension(item)}"/>""" : item);
        if (items.Length == 0) writer.Add("Assets/Resources/" + name + ".txt", name);
        Put(name, writer);
        all.Add((name, needs.Split(' ', StringSplitOptions.RemoveEmptyEntries)));
    }

    protected static void Put(string name, BundleWriter writer) => Storage.Write(StorageRoot.Persistent, name, writer.ToBytes());

    protected void List()
    {
        var list = new BundleWriter();
        list.Add("AssetBundleManifest.manifest", BundleManifest.Write(all));
        Put("allPackage", list);
        Cache.init(true);
    }

    /// <summary>Seconds of game time, with the cache's own step in each frame.</summary>
    protected void Seconds(float seconds)
    {
        for (var i = 0; i < seconds * 4; i++)
        {
            Steps(1, 0.25f);
            Cache.Update();
        }
    }

    protected static string Open(params string[] names) => string.Join(' ', names.Where(AssetBundleManagar.getInstance().isExist));
}
