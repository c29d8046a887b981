namespace Client;

public sealed partial class GameLuaClient
{
    readonly List<BundleFile> searchBundles = [];

    public LuaState? State { get; private set; }

    /// <summary>Starts the machine, once in a run: the marked classes, the script files, then the function that makes instances.</summary>
    public void Init()
    {
        if (State != null) return;
        State = new LuaState();
        State.ShowMarked(typeof(GameLuaClient).Assembly);
        State.AddLoader(FindScript);
        newClassFunc = require("Gamebase/Base.lua") as LuaFunctionRef;
    }

    public static void AddSearchBundle(BundleFile bundle) => GetLuaClient().searchBundles.Add(bundle);

    byte[]? FindScript(string path)
    {
        var item = LuaConst.scriptFolder + path;
        if (!AppConst.luaUseAB) return LuaConst.ReadLoose(path) ?? Assets.Find<byte[]>(item);
        foreach (var bundle in searchBundles)
            if (bundle.Load<byte[]>(item) is { } file) return file;
        return null;
    }

    public override void OnFrame() => State?.ReleaseForgotten();

    public override void OnDestroyed()
    {
        // The bound components that go after this one find no client and leave their tables alone.
        if (instance == this) instance = null;
        State?.Dispose();
        State = null;
    }
}
