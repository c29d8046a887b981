/*
 * Sets up the interface for a test. The constructor mounts the resolved templates, creates the UI
 * root from one of them and takes one step; a derived test then adds windows with Bind, opens them
 * through Ui and compares what was noted. Two records serve the assertions: Steps of a
 * RecordingWindow holds the calls that window received, and Events holds the events whose names
 * were passed to Record. Resolving the templates happens once and is shared, while the files are
 * written out anew for each test instance.
 */
using ContentTool;
using Engine;

namespace Client.Tests;

/// <summary>The interface root and the hand-written templates, with further windows that a test brings along.</summary>
public abstract class WindowTest : GameTest
{
    /// <summary>
    /// Filled at the first use and shared by later tests. If resolving throws, the Lazy keeps the
    /// exception and each further test fails with the same one.
    /// </summary>
    static readonly Lazy<Dictionary<string, string>> written = new(ResolveTemplates);

    /// <summary>
    /// Number of the last folder made, so that a later Mount gets a folder of its own and leaves
    /// the earlier files alone.
    /// </summary>
    int mounted;
    protected readonly UIManager Ui;
    protected readonly List<string> Events = [];

    protected WindowTest()
    {
        AppConst.useLua = false;
        AppConst.useABModel = false;
        EngineConfig.initLayer();
        ComponentTypes.RegisterAll(typeof(UIManager).Assembly);
        // The test assembly too, because the templates of Bind name RecordingWindow as an element.
        ComponentTypes.RegisterAll(GetType().Assembly);
        Mount(written.Value);
        Assets.Find<ObjectTemplate>("Assets/Resources/Prefab/UI/Base/UIRoot")!.Create().AddComponent<UIRoot>();
        Ui = UIManager.getInstance();
        Steps(1);
    }

    /// <summary>A template at a path below "Prefab/UI/".</summary>
    protected void AddWindow(string name, string template) => Mount(new() { ["Resources/Prefab/UI/" + name] = template });

    /// <summary>
    /// Mounts a template of 300 × 200 and registers a record for it. The function more receives the
    /// default record, and what it returns is registered instead.
    /// </summary>
    protected void Bind(string name, UICanvasType canvas = UICanvasType.PopupCanvas, Func<UIManager.uiBindInfo, UIManager.uiBindInfo>? more = null)
    {
        AddWindow(name, $"""<object name="{name}" size="300,200"><Image/><RecordingWindow/></object>""");
        var record = new UIManager.uiBindInfo { uiName = name, className = "RecordingWindow", type = (int)canvas, uiType = (int)UIType.UI_GAME, canRevert = true };
        Ui.UiBindClass(more?.Invoke(record) ?? record);
    }

    /// <summary>
    /// A missing controller passes the cast as null and fails only where the result is used.
    /// </summary>
    protected RecordingWindow Window(string name) => (RecordingWindow)Ui.getUICountollerBase(name)!;

    protected void Record(params string[] names)
    {
        foreach (var name in names)
        {
            EventManager.getInstance().Add(name, (e, data) =>
            {
                Events.Add($"{e} {data}");
                return false;
            });
        }
    }

    /// <summary>
    /// Keys are paths without extension: "Resources/Prefab/UI/Bag" becomes Bag.prefab in those
    /// folders below the new mount.
    /// </summary>
    protected void Mount(Dictionary<string, string> templates)
    {
        var folder = Path.Combine(Folder, "Assets" + ++mounted);
        foreach (var (path, text) in templates)
        {
            var file = Path.Combine(folder, path + ".prefab");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }
        Assets.Mount(folder);
    }

    /// <summary>
    /// Parses all sources before resolving any, since a template may refer to one that is read
    /// later.
    /// </summary>
    static Dictionary<string, string> ResolveTemplates()
    {
        var sources = new Dictionary<string, TemplateElement>(StringComparer.OrdinalIgnoreCase);
        var folder = Repository.At("content/templates");
        foreach (var file in Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories))
        {
            var path = Path.GetRelativePath(folder, file).Replace('\\', '/')[..^4];
            // Stages stand on models that only the content build makes.
            if (path.StartsWith("ProjectArt/")) continue;
            var template = TemplateElement.Parse(File.ReadAllText(file), path);
            Repeater.Expand(template);
            sources[(path.StartsWith("Snippets/") ? "Assets/" : "Assets/Resources/") + path] = template;
        }
        var errors = new List<TemplateError>();
        // Effects too are made by the whole build.
        var resolver = new TemplateResolver(path => sources.GetValueOrDefault(path)
            ?? (path.Contains("/ProjectArt/") ? TemplateElement.Parse("<object name=\"made\"/>", path) : null), errors.Add);
        // Stages are made of models, which only the whole build makes.
        var resolved = sources.Where(x => !x.Key.Contains("/ProjectArt/")).ToDictionary(x => x.Key["Assets/".Length..], x => resolver.Resolve(x.Value).ToText());
        // ToDictionary has resolved everything by now, so the exception lists the errors of all
        // templates together.
        return errors.Count == 0 ? resolved : throw new InvalidOperationException(string.Join("\n", errors));
    }
}

/// <summary>A window that notes what the manager does with it.</summary>
public sealed class RecordingWindow : UIControllerBase
{
    public readonly List<string> Steps = [];

    public override void Init() => Steps.Add("Init");
    public override void AddNetListen() => Steps.Add("AddNetListen");
    public override void onAddEventListen() => Steps.Add("onAddEventListen");

    public override void Show(object? data)
    {
        base.Show(data);
        // Noted before the action runs, so that a close it causes is listed after the showing.
        Steps.Add("Show " + data);
        (data as Action)?.Invoke();
    }

    public override void onUpdate(object? data) => Steps.Add("onUpdate " + data);

    public override void onClose()
    {
        base.onClose();
        Steps.Add("onClose");
    }
}
