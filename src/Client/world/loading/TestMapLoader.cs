namespace Client;

/// <summary>Loads one scene bundle after the other for the resource test.</summary>
public sealed class TestMapLoader
{
    SceneRequest? async;
    AssetGameObject? obj;

    /// <summary>False while the last scene is still on its way.</summary>
    public bool loadmap(string path)
    {
        if (!isLoaded()) return false;
        obj = GameResManager.getInstance().loadRes(path, true, onLoaded);
        return true;
    }

    void onLoaded(AssetGameObject loaded)
    {
        if (loaded.assetBundle?.assetBundle?.Scenes is [var first, ..]) async = Scenes.LoadAsync(first);
    }

    public bool isLoaded() => async is not { Progress: <= 0.9f };

    public void clear()
    {
        obj?.decRef();
        obj = null;
        async = null;
    }
}
