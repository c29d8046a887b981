namespace Client;

/// <summary>Shows one picture after another on a row of test images, so that they share, change and release pictures all the time.</summary>
public static class TestSpriteResLoader
{
    const int Images = 10;

    static readonly List<string> alluitextureItems = [];
    static readonly List<Image> testimgs = [];
    static int idx;

    /// <summary>Lists the pictures of all bundles on the device.</summary>
    public static void getAllAbItems()
    {
        alluitextureItems.Clear();
        var cache = GameResManager.getInstance();
        cache.init(true);
        foreach (var name in cache.getAllABs() ?? [])
        {
            if (!name.Contains("assets@uitexture@") || BundleFile.Open(AssetBundleLoader.AppContentPath(name)) is not { } bundle) continue;
            alluitextureItems.InsertRange(0, bundle.Names);
            bundle.Close(true);
        }
    }

    /// <summary>Lists the loose pictures of the project's folder.</summary>
    public static void getAllItemsForRaw()
    {
        alluitextureItems.Clear();
        var folder = Storage.DataPath + "/Resources/Sprite";
        if (!Directory.Exists(folder)) return;
        foreach (var file in Directory.EnumerateFiles(folder, "*.prefab", SearchOption.AllDirectories))
            alluitextureItems.Add("Assets/UITexture/" + Path.GetRelativePath(folder, file).Replace('\\', '/'));
    }

    public static void testLoad()
    {
        if (AppConst.useABModel) getAllAbItems();
        else getAllItemsForRaw();
        var canvas = SceneObject.Find("StaticCanvas").OrNull() ?? SceneObject.Find("PopupCanvas").OrNull();
        if (canvas == null || testimgs.Count > 0) return;
        for (var i = 0; i < Images; i++)
        {
            var test = new SceneObject("testimg" + i);
            test.Transform.SetParent(canvas.Transform, false);
            testimgs.Add(test.AddComponent<Image>());
        }
    }

    public static void RemoveImages()
    {
        foreach (var image in testimgs) Objects.Destroy(image.OrNull()?.Owner);
        testimgs.Clear();
    }

    public static void randomLoad()
    {
        if (alluitextureItems.Count == 0 || testimgs.Count == 0) return;
        var path = alluitextureItems[idx++ % alluitextureItems.Count];
        // Bundles name their items in lower case.
        path = path.Replace("Assets/UITexture/", "UITexture/", StringComparison.OrdinalIgnoreCase);
        UIResManager.getInstance().changeImgSprite(testimgs[idx % testimgs.Count], path, false, null, true);
    }
}
