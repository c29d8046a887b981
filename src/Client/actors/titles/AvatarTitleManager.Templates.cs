namespace Client;

// Where the parts of plates are copied from, and the scripts that follow every step.
public sealed partial class AvatarTitleManager
{
    const string BubblePath = "Prefab/UI/Base/commonNpcBubble", ModelPath = "Prefab/UI/Base/modeTitle";

    readonly Dictionary<TitleShowElementType, Transform> titleElementDict = [];
    readonly Dictionary<TitleTextElementType, Transform> titleTextDict = [];
    readonly Dictionary<string, LuaFunctionRef?> luaFunDict = [];
    SceneObject? m_srcNpcBubbleNode, m_modeTitleNode;

    void TakeTemplates(Transform? group)
    {
        if (group == null)
        {
            Util.LogError("title_group: no templates for head titles");
            return;
        }
        Take(TitleShowElementType.Root, "tex");
        if (getSrcTitleElement(TitleShowElementType.Root) is { } texts)
            foreach (var kind in Enum.GetValues<TitleTextElementType>())
                if (texts.Find(kind.ToString()) is { } text) titleTextDict[kind] = text;
        Take(TitleShowElementType.ProgressBarRoot, "img/UIProgressbar");
        Take(TitleShowElementType.BelongIcon, "img/BelongImg");
        Take(TitleShowElementType.Fighting, "img/FightingImg");
        Take(TitleShowElementType.MASIMA, "img/masima");
        Take(TitleShowElementType.SCOREIMG, "img/scoreValueImg");
        Take(TitleShowElementType.NAME_LEFT_ICON, "img/guildBattleSideImg");
        Take(TitleShowElementType.PLAT_VIP, "img/platVipImg");
        Take(TitleShowElementType.RESHIMG, "img/reshImg");
        Take(TitleShowElementType.STAR, "img/starImgGroup");
        Take(TitleShowElementType.WASHITI, "img/waShiTi");

        void Take(TitleShowElementType kind, string path)
        {
            if (group.Find(path) is { } node) titleElementDict[kind] = node;
            else Util.LogError("title_group/" + path + ": no such template for head titles");
        }
    }

    public Transform? getSrcTitleElement(TitleShowElementType kind) => titleElementDict.GetValueOrDefault(kind).OrNull();
    public Transform? getSrcTextElement(TitleTextElementType kind) => titleTextDict.GetValueOrDefault(kind).OrNull();

    SceneObject? BubbleTemplate => Template(ref m_srcNpcBubbleNode, BubblePath);
    [LuaHidden] public SceneObject? ModelTemplate => Template(ref m_modeTitleNode, ModelPath);

    // One copy stays below the root, out of sight, and lives as long as that.
    SceneObject? Template(ref SceneObject? slot, string path)
    {
        if (slot.Alive()) return slot;
        var proxy = AssetGameObjectProxy.Create();
        proxy.LoadRes(path, GameAssetType.GameAsset_Prefab);
        if (proxy.getInstObj() is { } made)
        {
            slot = Objects.Clone(made, m_SceneTitleUIRoot.OrNull()?.Transform);
            slot.Active = false;
        }
        proxy.destroy();
        return slot;
    }

    /// <summary>Null for a template that is missing; whoever looked for it has said so.</summary>
    [LuaHidden]
    public static RectNode? Copy(SceneObject? template, Transform? parent)
    {
        if (!template.Alive() || !parent.Alive()) return null;
        var copy = Objects.Clone(template, parent);
        copy.Active = true;
        return copy.Transform as RectNode;
    }

    static LuaTableRef? Scripts => DataManager.getInstance().getLuaManager("luaAvatarTitleManager");

    /// <summary>A function that is missing at its first use is never asked for again.</summary>
    object?[]? TellScripts(string function, params object?[] arguments)
    {
        if (Scripts is not { } table) return null;
        if (!luaFunDict.TryGetValue(function, out var script)) luaFunDict.Add(function, script = table.Function(function));
        return script == null ? null : Answer(table, script, function, arguments);
    }

    internal static object?[]? Answer(LuaTableRef table, LuaFunctionRef script, string function, params object?[] arguments)
    {
        try
        {
            return script.Call([table, .. arguments]);
        }
        catch (LuaException e)
        {
            EngineLog.Exception(e, "head title: " + function + " of the scripts");
            return null;
        }
    }

    /// <summary>The scripts may give each plate a table of their own.</summary>
    public LuaTableRef? getLuaTitleInfo(TitleInfo title) => TellScripts("getLuaTitleInfo", title) is [LuaTableRef table, ..] ? table : null;
}
