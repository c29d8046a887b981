/*
 * Holds the templates for the parts of plates and the link to the Lua table. TakeTemplates runs
 * from Init and fills two dictionaries with nodes of the scene's template group; the properties
 * read and replace entries of the first by name. Speech bubbles and honour titles come from
 * prefabs instead, loaded through Template when first asked for. Copy turns any template into a
 * visible part below a given parent. Calls to the scripts go through TellScripts, which remembers
 * the functions it has looked up, and Answer, which turns a Lua error into a log entry and null.
 */
namespace Client;

// Where the parts of plates are copied from, and the scripts that follow every step.
public sealed partial class AvatarTitleManager
{
    const string BubblePath = "Prefab/UI/Base/commonNpcBubble", ModelPath = "Prefab/UI/Base/modeTitle";

    /// <summary>
    /// The nodes belong to the scene and may be destroyed while they are still listed, so read them
    /// through getSrcTitleElement and getSrcTextElement, which give null for such a node.
    /// </summary>
    readonly Dictionary<TitleShowElementType, Transform> titleElementDict = [];
    readonly Dictionary<TitleTextElementType, Transform> titleTextDict = [];
    readonly Dictionary<string, LuaFunctionRef?> luaFunDict = [];

    /// <summary>Made when the first plate needs them.</summary>
    public SceneObject? m_srcNpcBubbleNode, m_modeTitleNode, m_modeBadgeTitleNode;

    // The scripts know the templates by these names.
    public SceneObject? m_srcTexNode { get => Source(TitleShowElementType.Root); set => Replace(TitleShowElementType.Root, value); }
    public SceneObject? m_srcHpProgressBar { get => Source(TitleShowElementType.ProgressBarRoot); set => Replace(TitleShowElementType.ProgressBarRoot, value); }
    public SceneObject? m_srcBelongIcon { get => Source(TitleShowElementType.BelongIcon); set => Replace(TitleShowElementType.BelongIcon, value); }
    public SceneObject? m_fightingImg { get => Source(TitleShowElementType.Fighting); set => Replace(TitleShowElementType.Fighting, value); }
    public SceneObject? m_srcMasimaIcon { get => Source(TitleShowElementType.MASIMA); set => Replace(TitleShowElementType.MASIMA, value); }
    public SceneObject? m_scoreImg { get => Source(TitleShowElementType.SCOREIMG); set => Replace(TitleShowElementType.SCOREIMG, value); }
    public SceneObject? m_guildBattleSideImg { get => Source(TitleShowElementType.NAME_LEFT_ICON); set => Replace(TitleShowElementType.NAME_LEFT_ICON, value); }
    public SceneObject? m_platVipImg { get => Source(TitleShowElementType.PLAT_VIP); set => Replace(TitleShowElementType.PLAT_VIP, value); }
    public SceneObject? m_bossReshImg { get => Source(TitleShowElementType.RESHIMG); set => Replace(TitleShowElementType.RESHIMG, value); }
    public SceneObject? m_starImgGroup { get => Source(TitleShowElementType.STAR); set => Replace(TitleShowElementType.STAR, value); }
    public SceneObject? m_waShiTi { get => Source(TitleShowElementType.WASHITI); set => Replace(TitleShowElementType.WASHITI, value); }

    SceneObject? Source(TitleShowElementType kind) => getSrcTitleElement(kind)?.Owner;

    void Replace(TitleShowElementType kind, SceneObject? template)
    {
        // A null or destroyed template takes the entry out, and later lookups give null. Only this
        // dictionary changes: after a new root, the text templates are still those that
        // TakeTemplates found.
        if (template.Alive()) titleElementDict[kind] = template.Transform;
        else titleElementDict.Remove(kind);
    }

    void TakeTemplates(Transform? group)
    {
        // With no group both dictionaries stay empty, so each lookup gives null and Copy makes
        // nothing of it.
        if (group == null)
        {
            Util.LogError("title_group: no templates for head titles");
            return;
        }
        // The root has to be taken first, because the text templates are searched below it.
        Take(TitleShowElementType.Root, "tex");
        // Each text node must bear the exact name of its enum member. One that is not found is
        // left out without a log entry, unlike the parts below.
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
            // One missing part is logged and the others are still taken.
            if (group.Find(path) is { } node) titleElementDict[kind] = node;
            else Util.LogError("title_group/" + path + ": no such template for head titles");
        }
    }

    public Transform? getSrcTitleElement(TitleShowElementType kind) => titleElementDict.GetValueOrDefault(kind).OrNull();
    public Transform? getSrcTextElement(TitleTextElementType kind) => titleTextDict.GetValueOrDefault(kind).OrNull();

    SceneObject? BubbleTemplate => Template(ref m_srcNpcBubbleNode, BubblePath);

    /// <summary>
    /// Both kinds load the same prefab but keep separate slots, so a change to the badge template
    /// leaves the other as it is.
    /// </summary>
    [LuaHidden]
    public SceneObject? ModelTemplate(bool badge) => Template(ref (badge ? ref m_modeBadgeTitleNode : ref m_modeTitleNode), ModelPath);

    // One copy stays below the root, out of sight, and lives as long as that.
    SceneObject? Template(ref SceneObject? slot, string path)
    {
        // A template destroyed together with its root is not alive any more and is loaded again
        // here.
        if (slot.Alive()) return slot;
        var proxy = AssetGameObjectProxy.Create();
        // No callback is given, and the instance is read right after the call. If there is none,
        // the slot stays without a live template and the next caller tries again.
        proxy.LoadRes(path, GameAssetType.GameAsset_Prefab);
        if (proxy.getInstObj() is { } made)
        {
            // The slot gets a clone of the loaded instance, so the proxy can be destroyed below
            // without taking the template along.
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
        // Either side may be missing: the template was never found, or the parent has gone with
        // its canvas.
        if (!template.Alive() || !parent.Alive()) return null;
        var copy = Objects.Clone(template, parent);
        // Templates may be switched off, as those made by Template are, and a clone takes that
        // over.
        copy.Active = true;
        return copy.Transform as RectNode;
    }

    /// <summary>
    /// Fetched at each call, and null as long as the scripts offer no such table.
    /// </summary>
    static LuaTableRef? Scripts => DataManager.getInstance().getLuaManager("luaAvatarTitleManager");

    /// <summary>A function that is missing at its first use is never asked for again.</summary>
    object?[]? TellScripts(string function, params object?[] arguments)
    {
        if (Scripts is not { } table) return null;
        if (!luaFunDict.TryGetValue(function, out var script)) luaFunDict.Add(function, script = table.Function(function));
        // Null can mean no table, no function or a Lua error, so callers cannot tell these apart
        // by the result.
        return script == null ? null : Answer(table, script, function, arguments);
    }

    internal static object?[]? Answer(LuaTableRef table, LuaFunctionRef script, string function, params object?[] arguments)
    {
        try
        {
            // The table goes in front of the arguments, as the self of a Lua method: RemoveTitle
            // with one id arrives with two values.
            return script.Call([table, .. arguments]);
        }
        catch (LuaException e)
        {
            // A Lua error ends here, so a failing script does not stop the update of a plate
            // halfway. Other exceptions pass through to the caller.
            EngineLog.Exception(e, "head title: " + function + " of the scripts");
            return null;
        }
    }

    /// <summary>The scripts may give each plate a table of their own.</summary>
    public LuaTableRef? getLuaTitleInfo(TitleInfo title) => TellScripts("getLuaTitleInfo", title) is [LuaTableRef table, ..] ? table : null;
}
