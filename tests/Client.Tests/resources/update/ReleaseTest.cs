/*
 * Sets the stage for update tests: a web folder inside the test's own folder, a practice server
 * that serves it, and a scene object whose listener and message box show how far an update got. A
 * test collects files with Offer, writes them out with Publish, starts the update with Check, then
 * waits with UntilEnd or reads the box with Says. The release carries over from one Publish to the
 * next, so a delivery is published first, then changed by further offers and published again for
 * the server. Local and Fetched tell what reached the device and what had to be asked for.
 */
using System.Security.Cryptography;
using System.Text;
using Engine;
using Practice;

namespace Client.Tests;

/// <summary>A release of a few small files, the practice server that hands it out, and an object that hears what the update steps report.</summary>
public abstract class ReleaseTest : GameTest
{
    protected readonly PracticeServer Server;
    protected readonly SceneObject Node;
    protected readonly Listener Heard;
    protected readonly MessageBox Box;
    readonly string web;
    readonly Dictionary<string, (byte[] Data, byte Package, ushort Level)> release = [];

    protected ReleaseTest()
    {
        Downloads = true;
        web = Path.Combine(Folder, "web");
        Write("streaming/BuiltIn/MyBuildIn/Config/update_server_list.json", """
            { "update_server_addr": "http://127.0.0.1:20480/content;http://127.0.0.1:20480/activity", "appTagUrl": "http://127.0.0.1:20480/tag", "goodversion": 1 }
            """);
        Write("server/maps.txt", "id=100 x=1 y=1");
        Server = PracticeServer.Start(new PracticeOptions { Folder = Path.Combine(Folder, "server"), WebFolder = web });
        foreach (var route in Server.Routes) Routes.Add(route);
        Node = new SceneObject("steps");
        Heard = Node.AddComponent<Listener>();
        Box = new SceneObject("MessageBox").AddComponent<MessageBox>();
        foreach (var name in new[] { "Text", "OkBtn", "CancelBtn", "CloseButton" }) Add(Box.Transform, name);
        Box.Init();
        Box.Owner.Active = false;
        GameLogingUIMgr.getInstance().messageBoxInWEXOLogin = Box;
        GameStateMgr.getInstance().m_gameCurState = GameSceneState.STATE_CHECK_UPDATE;
    }

    /// <summary>
    /// Recurses one level at most: OkBtn and CancelBtn get a Text child of their own, CloseButton
    /// gets none.
    /// </summary>
    static void Add(Transform parent, string name)
    {
        var child = new SceneObject(name);
        child.Transform.SetParent(parent, false);
        if (name == "Text") child.AddComponent<Text>();
        else child.AddComponent<Button>();
        if (name is "OkBtn" or "CancelBtn") Add(child.Transform, "Text");
    }

    public sealed class Listener : Component
    {
        public readonly List<(bool Master, int Count, int Total)> Progress = [];
        /// <summary>
        /// Stays true once set, so a test that waits for a second end on the same node has to clear
        /// it first, or UntilEnd returns at once.
        /// </summary>
        public bool Ended;

        public void onUpdateResMessage(DownloadInfo info) => Progress.Add((info.masterLoad, info.curloadCount, info.totalloadCount));
        public void onUpdateResEndMessage() => Ended = true;
    }

    protected void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    protected void Write(string path, byte[] data)
    {
        var file = Path.Combine(Folder, path);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllBytes(file, data);
    }

    protected static string Md5(byte[] data) => Convert.ToHexStringLower(MD5.HashData(data));

    /// <summary>Adds a file to the release, or replaces it; <see cref="Publish"/> makes it known.</summary>
    protected void Offer(string name, string text, byte package = 1, ushort level = 1) => Offer(name, Encoding.UTF8.GetBytes(text), package, level);

    protected void Offer(string name, byte[] data, byte package = 1, ushort level = 1) => release[name] = (data, package, level);

    /// <summary>
    /// Writes the list in the form with levels: 10001, the number of files, then for each one its
    /// name, checksum, length in eight bytes, package and level.
    /// </summary>
    protected void Publish(string into = "web/content")
    {
        using var file = new MemoryStream();
        using var bw = new BinaryWriter(file);
        bw.Write(10001);
        bw.Write(release.Count);
        foreach (var (name, item) in release)
        {
            // A name that leads out of the persistent folder gets no file but still enters the
            // list, so tests can put such names before the update.
            if (Storage.TryPathOf(StorageRoot.Persistent, name, out _)) Write($"{into}/{name}", item.Data);
            bw.Write(name);
            bw.Write(Md5(item.Data));
            bw.Write((ulong)item.Data.Length);
            bw.Write(item.Package);
            bw.Write(item.Level);
        }
        Write($"{into}/wexoVersion.ver", file.ToArray());
        // The checksum covers the finished list, so this comes after the last record. The 7 turns
        // up as AppConst.resourceVersion once the update is through.
        Write($"{into}/wexoZppVersion.txt", $"app;0;{Md5(file.ToArray())};7");
    }

    /// <summary>
    /// Adds a new component at each call, so a later check on the same node calls begin on the one
    /// already there.
    /// </summary>
    protected void Check() => Node.AddComponent<CheckFirstPackageCopy>().begin();

    protected void UntilEnd() => Until(() => Heard.Ended);

    protected string? Local(string name) => Storage.ReadText(StorageRoot.Persistent, name);

    /// <summary>The files asked for since the last call, without their queries.</summary>
    protected string[] Fetched()
    {
        var all = Server.Log.Requests;
        // Takes what was logged from seen onwards; /content/sub/b.ab?x becomes sub/b.ab. Repeated
        // requests stay in the sorted result, so retries can be counted, while names starting with
        // wexo, the version files, are left out.
        var names = all[seen..].Where(r => r.StartsWith("/content/")).Select(r => r.Split('?')[0]["/content/".Length..]).Where(n => !n.StartsWith("wexo")).Order().ToArray();
        seen = all.Length;
        return names;
    }

    int seen;

    protected bool Says(string reason) => Box.isShow() && Box.Transform.Find("Text")!.GetComponent<Text>()!.Value.Contains(reason);

    public override void Dispose()
    {
        Server.Dispose();
        base.Dispose();
    }
}
