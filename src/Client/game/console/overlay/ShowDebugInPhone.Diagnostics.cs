/*
 * Draws a block of text at the lower left edge with figures on platform, connection, memory, scene
 * and login. OnOverlay calls DrawDiagnostics last, and Describe builds the text anew for each
 * draw. The figures that are costly to collect sit in fields that Refresh renews once RefreshTime
 * has passed, so a draw mostly shows stored figures beside fresh ones.
 */
using System.Text;

namespace Client;

public sealed partial class ShowDebugInPhone
{
    public struct Result
    {
        public long count;
        public float MB;
    }

    /// <summary>
    /// A float, so that divisions by it keep their fraction; where a field is an int, the cast
    /// drops it.
    /// </summary>
    const float Megabyte = 1 << 20;
    const float RefreshTime = 2;

    static readonly OverlayStyle panelStyle = new();

    /// <summary>
    /// Reused by each Describe call, which clears it first, to spare a new buffer per draw.
    /// </summary>
    readonly StringBuilder profilerLog = new();
    /// <summary>
    /// Handed over by ref, so getTileInfos may fill it or put another list in its place. Describe
    /// prints it only when it has at least two entries.
    /// </summary>
    List<int> tileInfos = new(2);
    /// <summary>
    /// Starts at 0, so the first Refresh comes when GameTime.Now reaches 2. Until then the stored
    /// figures are zero or empty.
    /// </summary>
    float lastStatTime;
    int monoUsed, monoHeapSize, totalMemUsed, objCount;
    float totalMemUnUsed, totalMem;
    Result textureStat;
    string eventInfo = "", autoTriggers = "", spriteInfo = "";

    /// <summary>Transforms, inactive ones included.</summary>
    public int getObjectCount() => Objects.FindAll<Transform>(true).Length;
    public string getGraphicsType() => Device.GraphicsName;

    public string getLoginInfo()
    {
        var data = DataManager.getInstance();
        return $"goodversion:{data.getUpdateServerConfig()?.getGoodVersion()} path:{WebAddress.WithoutQuery(data.getLoginServerListPath())} \n"
            + $" cdnpath:{AppConst.innerCDN} {AppConst.CDNPath}";
    }

    void DrawDiagnostics()
    {
        var state = GameStateMgr.getInstance().m_gameCurState;
        // The comparison relies on the order of the states: those declared with a value below
        // STATE_LOGIN show nothing.
        if (!open || showLogLevel != ShowLogLevel.ShowLevel_GM || state < GameSceneState.STATE_LOGIN) return;
        var text = Describe();
        var size = Overlay.Measure(text, panelStyle);
        // The block ends at the bottom of the screen: with a screen height of 640 and a text 100
        // high, it starts at 537 and is 103 high.
        var place = new Rect(0, Screen.Height - size.Y - 3, size.X, size.Y + 3);
        Overlay.Texture(place, Texture.White, bgColor);
        Overlay.Label(place, text, panelStyle);
    }

    string Describe()
    {
        // Clear returns the same builder, so text and profilerLog are one object; ToString at the
        // end makes the copy that is drawn.
        var text = profilerLog.Clear();
        var data = DataManager.getInstance();
        text.Append(GameTexts.Platform).Append(AppConst.isAndroidPlatform() ? "Android" : AppConst.isIosPlatform() ? "ios" : "otherPlat").Append('\n');
        text.Append(GameTexts.DebugVersion).Append(AppConst.debugVersion).Append("  sdkVersion:").Append(AppConst.sdkVersion)
            .Append("  ").Append(getGraphicsType()).Append(" qualityLevel:").Append(Device.QualityLevel)
            .Append($" averfps:{(int)EngineConfig.fpsCount.averageFps}  fps:{(int)EngineConfig.fpsCount.f_Fps}/{App.TargetFrameRate}\n");
        text.Append($"AssetProxy:{AssetGameObjectProxy.proxyDestroyNum}/{GamePoolManager.getInstance().getAssetCount()} ")
            .Append(GameResManager.getInstance().getDebugInfo()).Append(' ')
            .Append($"ABMgr:{AssetBundleManagar.getInstance().getItemCount()} loading:{AssetManager.getInstance().getLoadingItemCount()}\n");
        text.Append($"gid:{AppConst.getGID()}  pid:{AppConst.PID} ip:{AppConst.ipAddr} port:{AppConst.port} ")
            .Append($"zone:{AppConst.zone} gamezone:{AppConst.gamezone} servername:{AppConst.servername}\n");
        // This has to stand before the memory and object lines, which read the fields that Refresh
        // sets.
        if (GameTime.Now >= lastStatTime + RefreshTime)
        {
            Refresh();
            text.Append("   Sprite:").Append(spriteInfo).Append(" objCount:").Append(objCount).Append('\n');
        }
        text.Append($"mono:{monoUsed}/{monoHeapSize}M total:{totalMemUsed}/{totalMemUnUsed}/{totalMem}M events:{eventInfo} autoTrigger:{autoTriggers}\n");
        text.Append(" LUA:   Sprite:").Append(spriteInfo).Append('\n');
        text.Append($" objCount: {objCount} role:{ScenePlayerManager.getInstance().playerDict.Count} ")
            .Append($"npc:{SceneNpcManager.getInstance().monsterObjDict.Count} magic:{MagicManager.getInstance().getMagicCount()}");
        if (tileInfos.Count > 1) text.Append($"   title:{tileInfos[0]} {tileInfos[1]}");
        text.Append($"\n Texture count: {textureStat.count} size: {textureStat.MB}M\n");
        text.Append($" net: send:{netSendInfo} get:{netGetInfo} despose:{netDisposeInfo}\n");
        // Without a player the value after mainPlayerCreated stays blank.
        var player = GameMain.getInstance()?.m_SelfPlayer;
        text.Append($" SceneLoading:{data.m_isSceneLoading} MirrorLoading:{data.m_isMirrorLoading} mainPlayerCreated:{player?.isModCreated()}\n");
        // ScreenAndDevice is used as a format string with the arguments 0 to 2; a placeholder
        // beyond these would throw.
        text.AppendFormat(GameTexts.ScreenAndDevice, Screen.Width, Screen.Height, Device.Id).Append('\n');
        return text.Append("LoginInfo:").Append(getLoginInfo()).ToString();
    }

    void Refresh()
    {
        // Set before the work, so that a call below that throws is tried again only after another
        // RefreshTime and not at the next draw.
        lastStatTime = GameTime.Now;
        var memory = GC.GetGCMemoryInfo();
        // The argument false takes the present figure without waiting for a collection, while the
        // heap size in the next figure dates from the last collection.
        monoUsed = (int)(GC.GetTotalMemory(false) / Megabyte);
        monoHeapSize = (int)(memory.HeapSizeBytes / Megabyte);
        totalMemUsed = Device.UsedMemory;
        // With 96 MB committed and a heap of 64 MB this gives 32, and totalMem gives 96.
        totalMemUnUsed = (memory.TotalCommittedBytes - memory.HeapSizeBytes) / Megabyte;
        totalMem = memory.TotalCommittedBytes / Megabyte;
        textureStat = ShownTextures();
        eventInfo = EventManager.getInstance().getDebugInfo();
        autoTriggers = AutoTriggerManager.getInstance().getDebugString();
        spriteInfo = UIResManager.getInstance().getDictCount();
        objCount = getObjectCount();
        // Without a title manager the last tile figures stay.
        if (UIManager.getInstance().m_titleManager.OrNull() is { } titles) titles.getTileInfos(ref tileInfos);
    }

    /// <summary>The textures that anything in the scene shows.</summary>
    static Result ShownTextures()
    {
        // A set, so a texture shared by many materials and images counts once.
        var textures = new HashSet<Texture>();
        foreach (var renderer in Objects.FindAll<Renderer>(true))
            foreach (var material in renderer.SharedMaterials)
                if (material.OrNull()?.MainTexture is { } texture) textures.Add(texture);
        foreach (var image in Objects.FindAll<Image>(true))
            if (image.ShownSprite is { } sprite) textures.Add(sprite.Texture);
        // Width times height times bytes per pixel: 1024 x 1024 at 4 bytes is 4 MB. The cast comes
        // first so that the product is a float and can't overflow an int.
        return new Result { count = textures.Count, MB = textures.Sum(texture => (float)texture.Width * texture.Height * texture.BytesPerPixel) / Megabyte };
    }
}
