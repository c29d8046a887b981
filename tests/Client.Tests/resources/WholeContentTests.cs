/*
 * Opens the content of the built world through the normal resource path, to find references that
 * its bundles can't answer. The constructor copies the web content to the persistent folder and
 * starts the resource manager on it. Files lists the sources by folder, Short turns them into load
 * names, and each one is loaded. For templates the cache must also return to its starting state
 * after each load.
 */
using Engine;
using Xunit;
using static Client.GameAssetType;

namespace Client.Tests;

/// <summary>The released practice world, opened the way the game opens it.</summary>
[Collection("Game")]
public class WholeContentTests : GameTest, IClassFixture<BuiltContent>
{
    readonly BuiltContent content;

    public WholeContentTests(BuiltContent content)
    {
        this.content = content;
        ComponentTypes.RegisterAll(typeof(UIManager).Assembly);
        EngineConfig.nameLayers();
        AppConst.useLua = false;
        // The files must be in place before init, which sets up the manager to load from them.
        foreach (var file in Directory.EnumerateFiles(Path.Combine(content.Folder, "web/content")))
            Storage.Write(StorageRoot.Persistent, Path.GetFileName(file), File.ReadAllBytes(file));
        GameResManager.getInstance().init(true);
        PreLoadAssetGameRes.mustLoadInit();
    }

    /// <summary>
    /// Gives paths below Assets with forward slashes on any system, sorted so that runs go in the
    /// same order.
    /// </summary>
    IEnumerable<string> Files(string folder, string pattern) =>
        Directory.EnumerateFiles(Path.Combine(content.Folder, "Assets", folder), pattern, SearchOption.AllDirectories)
            .Select(f => Path.GetRelativePath(Path.Combine(content.Folder, "Assets"), f).Replace('\\', '/')).Order();

    /// <summary>
    /// Cuts the folder and the extension: "Resources/Audio/a.ogg" becomes "Audio/a".
    /// </summary>
    static string Short(string file) => file["Resources/".Length..file.LastIndexOf('.')];

    [Fact]
    public void Every_template_finds_what_it_refers_to_in_its_own_bundles()
    {
        // Item cells are kept for other windows, and with them their own template.
        var cell = new SceneObject("cell", typeof(RectNode));
        cell.AddComponent<UIItemPrefabCom>().getItemRender();
        Objects.Destroy(cell);
        Steps(2);
        for (var i = 0; i < 4; i++) GameResManager.getInstance().clearGCImmediate();
        // The state to which the cache must return after each template.
        var kept = GameResManager.getInstance().getDebugInfo();
        // One at a time, so that nothing is found that another one opened.
        foreach (var file in Files("Resources", "*.prefab"))
        {
            var handle = AssetGameObjectProxy.Create();
            var made = 0;
            handle.LoadRes(Short(file), BuiltContent.KindOf(file), _ => made++);
            Run.Until(() => made > 0, 10);
            Assert.True(handle.getInstObj() != null, file);
            // So long that the engine complains of a reference that nothing open answers.
            Steps(128, 0.1f);
            // Destroying the handle ends its hold; the collections below then remove what nobody
            // uses, so the next template starts without it.
            handle.destroy();
            for (var i = 0; i < 4; i++) GameResManager.getInstance().clearGCImmediate();
            // The file is part of both sides only so that a failure names it.
            Assert.Equal((file, kept), (file, GameResManager.getInstance().getDebugInfo()));
            Steps(1);
        }
        Assert.Empty(Complaints.Select(c => c.Text));
    }

    [Fact]
    public void Pictures_sounds_and_streams_open()
    {
        foreach (var (folder, pattern, kind) in new[] { ("UITexture", "*.png", GameAsset_SpriteDynamics), ("Resources/Audio", "*.ogg", GameAsset_AudioClip), ("Resources/stream", "*.bytes", GameAsset_Stream) })
        {
            foreach (var file in Files(folder, pattern))
                Assert.True(AssetGameObjectProxy.Create().LoadRes(folder == "UITexture" ? file : Short(file), kind) != null, file);
        }
        Assert.Empty(Complaints.Select(c => c.Text));
    }
}
