using System.Collections;

namespace Client;

/// <summary>Brings an entry its resource file, where the game runs without bundles: from the project's folder or the program's own content.</summary>
public sealed class ResourceFileLoader(AssetGameObject obj) : IABOrResLoader
{
    string pathForResources = "";

    public void beginLoad(string abnameIn, bool aysnc)
    {
        pathForResources = abnameIn;
        if (aysnc) ResourcesLoadManager.getInstance().StartRoutine(loadAsyncInternal2());
        else changeToSync();
    }

    IEnumerator loadAsyncInternal2()
    {
        yield return null;
        changeToSync();
    }

    /// <summary>The waiting routine finds nothing more to do then.</summary>
    public void changeToSync()
    {
        if (obj.isLoaded()) return;
        obj.resourceObject = Find(pathForResources, obj.assetType);
        obj.onLoadFinished(obj);
    }

    static object? Find(string path, GameAssetType kind)
    {
        // Project files lie where the bundles' items were made from.
        string bundle = "", item = "";
        ABNameGetter.resourcePathToABPath(path, ref bundle, ref item, kind);
        var type = AssetCreator.TypeOf(kind);
        return Assets.Find(item[..^Path.GetExtension(item).Length], type) ?? Assets.Find(path, type)
            ?? (type == typeof(object) ? Assets.Find<byte[]>(item) ?? Assets.Find<byte[]>(path) : null);
    }
}
