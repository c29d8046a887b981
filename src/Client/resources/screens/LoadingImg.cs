/*
 * Runs a chain from startload to the message "init": read the flag file, hand the flags to
 * AppConst and DataManager, and load the special picture if they ask for it. The flags and the
 * background image are static, so later instances reuse them. A failed read or download doesn't
 * stop the chain, it only leaves out what was to be loaded.
 */
namespace Client;

/// <summary>
/// Reads the start-up flags that are delivered with the program, and puts the special picture behind the loading screen.
/// Its object gets the message "init" when it is done.
/// </summary>
public sealed class LoadingImg : Component
{
    static readonly Dictionary<string, string> cfgParams = [];

    static Image? loadbg;
    Texture? mjbg;

    public static string SpecialPicture => "file://" + PackageFileDir.getStreamAsset(AppConst.GetOS() + "/mkbundle/specialLoad.jpg");

    static SceneObject? Background()
    {
        // Looked up when first needed and then remembered; null when the scene has no such image,
        // which callers must expect.
        if (loadbg == null) loadbg = SceneObject.Find("Canvas")?.Transform.Find("Loading/normalLoadIng/image").OrNull()?.GetComponent<Image>();
        return loadbg.OrNull()?.Owner;
    }

    public static void hideLoadBgImg()
    {
        if (Background() is { } background) background.Active = false;
    }

    public static void showLoadBg()
    {
        if (Background() is { } background) background.Active = true;
    }

    public void startload()
    {
        var configured = DataManager.getInstance().getUpdateServerConfig().loadbg;
        ShowDebugInPhone.HangleUserLog("begin read cfg " + configured);
        // Without this setting neither the flags nor the picture are read, and the background is
        // left as it is.
        if (configured != 1)
        {
            Owner.Tell("init");
            return;
        }
        // Hidden while the choice of picture is open; Finish shows it again.
        hideLoadBgImg();
        // Flags from an earlier start are applied again without another read.
        if (cfgParams.Count > 0)
        {
            OnLoadCfgComplete();
            return;
        }
        ShowDebugInPhone.HangleUserLog("begin read cfg");
        StartRoutine(DownLoadGameFileUtil.readStringFromStream(AppConst.GetOS() + "/cfg/cfg.txt", www =>
        {
            if (www.Error == null) ReadFlags(www.Text);
            OnLoadCfgComplete();
        }));
    }

    static void ReadFlags(string text)
    {
        foreach (var entry in text.Split("\r\n", StringSplitOptions.RemoveEmptyEntries))
            if (entry.Split('=') is [var key, var value]) cfgParams[key] = value;
    }

    /// <summary>
    /// Null for a missing key as well as for text that isn't a whole number, so a comparison with 1
    /// is then false.
    /// </summary>
    static int? Number(string key) => cfgParams.TryGetValue(key, out var text) && int.TryParse(text, out var number) ? number : null;

    void OnLoadCfgComplete()
    {
        var special = cfgParams.GetValueOrDefault("loadbg", "");
        AppConst.useBigFirstPackage = Number("bigfirst") == 1;
        Util.Log("AppConst.useBigFirstPackage:" + AppConst.useBigFirstPackage);
        AppConst.copyfromandroid = Number("copyfromandroid") == 1;
        Util.Log("AppConst.copyfromandroid:" + AppConst.copyfromandroid);
        AppConst.androidForIos = Number("androidForIos") == 1;
        // The sense is turned round: localserver=0 sets notUseLocalServerList to true, any other
        // number to false. Without a number the present value stays; the same holds for the next
        // flag.
        if (Number("localserver") is { } local) AppConst.notUseLocalServerList = local == 0;
        if (Number("compressserver") is { } compressed) AppConst.notCompressServerList = compressed == 0;
        ShowDebugInPhone.HangleUserLog($"onLoadCfgComplete: {special} {AppConst.useBigFirstPackage} {AppConst.copyfromandroid} {AppConst.notUseLocalServerList} {AppConst.notCompressServerList}");

        var data = DataManager.getInstance();
        data.setUseSpecialBgImage(IsTrue(special));
        data.setShowWelcome(IsTrue(cfgParams.GetValueOrDefault("showWelcome", "")));
        if (!data.UseSpecialBgImage())
        {
            Finish();
            return;
        }
        Util.LogWarning("filePath:" + SpecialPicture);
        StartRoutine(DownLoadGameFileUtil.DownLoad(SpecialPicture, www =>
        {
            // Kept in a field because the sprite is made from it and Destory has to release it
            // later.
            mjbg = www.Texture;
            if (mjbg == null)
            {
                ShowDebugInPhone.HangleUserLog(www.Error ?? "no picture");
            }
            else if (Background() != null)
            {
                // Background() in the condition has just filled loadbg, so it can't be null here.
                loadbg!.OverrideSprite = new Sprite(mjbg);
                loadbg.Color = Color.White;
                ShowDebugInPhone.HangleUserLog($"w:{mjbg.Width},h:{mjbg.Height})");
            }
            Finish();
        }));
    }

    static bool IsTrue(string text) => text.Equals("true", StringComparison.OrdinalIgnoreCase);

    void Finish()
    {
        showLoadBg();
        Owner.Tell("init");
    }

    /// <summary>
    /// Call it only when the background no longer shows the special picture, since its sprite draws
    /// from this texture.
    /// </summary>
    public void Destory()
    {
        if (mjbg.Alive()) Objects.Destroy(mjbg);
        mjbg = null;
    }
}
