/*
 * Starts the scripts' side of the host: the file loader goes in first, then the base script runs
 * through require, and from then on OnFrame passes the frame time to the scripts.
 */
namespace Client;

public sealed partial class GameLuaClient
{
    readonly List<BundleFile> searchBundles = [];
    // The scripts' global function "OnFrame", which ticks their own updates.
    LuaFunctionRef? frame;

    static GameLuaClient() => ScriptClasses.Show();

    protected override void OnLoadFinished()
    {
        State!.AddLoader(FindScript);
        newClassFunc = require("Gamebase/Base.lua") as LuaFunctionRef;
        frame = State.Function("OnFrame");
    }

    public override void OnFrame() => frame?.Run(GameTime.Delta);

    public static void AddSearchBundle(BundleFile bundle) => GetLuaClient().searchBundles.Add(bundle);

    byte[]? FindScript(string path)
    {
        var item = LuaConst.scriptFolder + path;
        if (!AppConst.luaUseAB) return LuaConst.ReadLoose(path) ?? Assets.Find<byte[]>(item);
        // The bundle that was added first wins when several hold the same path.
        foreach (var bundle in searchBundles)
            if (bundle.Load<byte[]>(item) is { } file) return file;
        return null;
    }
}
