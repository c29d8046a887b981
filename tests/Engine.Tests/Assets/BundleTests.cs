/*
 * Writes bundles into the test's folder, opens them again and checks lookup, damage, manifests and
 * scene loading. Sample makes a whole bundle; Changed and FirstPlace damage chosen numbers in its
 * directory, so that faults found at opening can be told from those found when an item is read.
 * Loads that run in the background are driven by Run.Until or Steps, which must be called before
 * their results are looked at. Two tests leave bundles aside and read loose files from a mounted
 * folder or the program's own content.
 */
using System.Buffers.Binary;

namespace Engine.Tests;

public class BundleTests : EngineTest
{
    /// <summary>
    /// A name used twice overwrites the earlier file, so the damage tests reuse one path.
    /// </summary>
    string Write(byte[] bytes, string name = "a.ab")
    {
        var path = Path.Combine(Folder, name);
        File.WriteAllBytes(path, bytes);
        return path;
    }

    /// <summary>
    /// Long.txt must stay the first item: FirstPlace reads the first entry, and the damage test
    /// then loads "long".
    /// </summary>
    static byte[] Sample()
    {
        var writer = new BundleWriter();
        writer.Add("Assets/Data/Long.txt", new string('x', 5000));
        writer.Add("Assets/Data/small.bytes", [1, 2, 3]);
        writer.Add("Assets/UITexture/dot.png", new Texture(2, 1, [new(255, 0, 0), new(0, 255, 0)]).EncodePng(), ("border", "1,0,1,0"), ("filter", "point"));
        writer.Add("Assets/Mesh/box.mesh", MeshFile.Write(Mesh.Box(new(1, 2, 3))));
        writer.AddScene("Assets/Scene/Town.scene", "<scene/>");
        return writer.ToBytes();
    }

    [Fact]
    public void Items_are_found_by_path_stem_and_file_name_as_the_kind_asked_for()
    {
        var bundle = BundleFile.Open(Write(Sample()))!;
        // Item names come back in lower case and sorted; scenes are listed apart and keep their
        // spelling.
        Assert.Equal(["assets/data/long.txt", "assets/data/small.bytes", "assets/mesh/box.mesh", "assets/uitexture/dot.png"], bundle.Names);
        Assert.Equal(["Assets/Scene/Town.scene"], bundle.Scenes);
        Assert.Equal(5000, bundle.Load<string>("ASSETS/data/long")!.Length);
        Assert.Equal([1, 2, 3], bundle.Load<byte[]>("small")!);
        // A wrong kind gives null just as an unknown name does, although the item exists.
        Assert.Null(bundle.Load<Texture>("small"));
        Assert.Null(bundle.Load<string>("nothing"));
        var texture = bundle.Load<Texture>("assets/uitexture/dot")!;
        var sprite = bundle.Load<Sprite>("Assets/UITexture/dot.png")!;
        Assert.Equal((new Vector4(1, 0, 1, 0), TextureFilter.Point), (sprite.Border, texture.Filter));
        // The sprite wraps the texture already loaded instead of decoding a second one.
        Assert.Same(texture, sprite.Texture);
        Assert.Equal(new Vector3(1, 2, 3), bundle.Load<Mesh>("box")!.Bounds.Size);
        Assert.Single(bundle.LoadAll<Sprite>());
        var all = bundle.LoadAllAsync<Texture>();
        Assert.Same(texture, Assert.Single(all.All));
        // Closing this way leaves loaded assets alive but ends new loads, even of an asset that
        // was loaded before.
        bundle.Close(withAssets: false);
        Assert.True(texture.Alive());
        Assert.Null(bundle.Load<Texture>("dot"));
    }

    [Fact]
    public void Damaged_bundles_fail_with_a_reason()
    {
        var whole = Sample();
        // Lengths below 400 are tried one by one, later ones in leaps of 97. None may open, so a
        // missing tail must be noticed at opening and not just when an item is read.
        for (var length = 0; length < whole.Length; length += length < 400 ? 1 : 97) Refused(whole[..length]);
        // The largest positive number makes any sum with it overflow. 12 is left out, as it holds
        // the first item's kind; 16 is the length of its path.
        foreach (var at in new[] { 0, 4, 8, 16 }) Refused(Changed(whole, at, 0x7FFFFFFF));
        // The last item's place and lengths.
        Assert.Contains("holds no", Missing(Changed(whole, FirstPlace(whole) + 8, 6000)));
        // A place outside the file is refused at opening, while the wrong full length above lets
        // the bundle open and shows only when the item is loaded.
        Refused(Changed(whole, FirstPlace(whole), 0x7FFFFFFF));

        var request = BundleFile.OpenAsync(Path.Combine(Folder, "none.ab"));
        Run.Until(() => request.Done, 1);
        Assert.Null(request.Bundle);
        Assert.Contains("none.ab", request.Error);

        void Refused(byte[] bytes)
        {
            Assert.Null(BundleFile.Open(Write(bytes), out var error));
            Assert.False(string.IsNullOrEmpty(error));
        }

        // The bundle must open here, or the next line fails on null; the error wanted is the one
        // from the load.
        string Missing(byte[] bytes)
        {
            var bundle = BundleFile.Open(Write(bytes), out _)!;
            var load = bundle.LoadAsync<string>("long");
            Run.Until(() => load.Done, 1);
            return load.Error!;
        }
    }

    [Fact]
    public void Damaged_items_say_once_which_file_and_why_and_the_others_serve()
    {
        var writer = new BundleWriter();
        byte[] picture = new Texture(4, 4).EncodePng(), mesh = MeshFile.Write(Mesh.Box(Vector3.One));
        // Each item is broken in the way its format can be: cut short, filled with zeros after its
        // mark, or badly written text. The bundle around them is whole, so it opens.
        writer.Add("Assets/picture.png", picture[..40]);
        writer.Add("Assets/sound.ogg", [.. "OggS"u8, .. new byte[60]]);
        writer.Add("Assets/window.prefab", "<object>\n<Text></object>");
        writer.Add("Assets/mesh.mesh", mesh[..^4]);
        writer.Add("Assets/shader.shader", "shader Test/Damaged\nblend strangely");
        writer.Add("Assets/move.clip", [1, 2, 3]);
        writer.Add("Assets/data.asset", "<Nothing/>");
        writer.Add("Assets/good.png", picture);
        var bundle = BundleFile.Open(Write(writer.ToBytes()))!;
        (string Name, Type Kind)[] damaged =
        [
            ("picture.png", typeof(Sprite)), ("sound.ogg", typeof(SoundClip)), ("window.prefab", typeof(ObjectTemplate)), ("mesh.mesh", typeof(Mesh)),
            ("shader.shader", typeof(Shader)), ("move.clip", typeof(AnimationClip)), ("data.asset", typeof(DataAsset)),
        ];
        int thread = Environment.CurrentManagedThreadId;
        var lines = new List<string>();
        // The log's event is shared by the whole process, so lines from tests on other threads are
        // left out.
        void Note(LogLine line) { if (Environment.CurrentManagedThreadId == thread) lines.Add(line.Text); }
        EngineLog.Written += Note;
        try
        {
            foreach (var (name, kind) in damaged)
            {
                lines.Clear();
                // The second load must fail silently, since one line in all is expected for both.
                for (var round = 0; round < 2; round++) Assert.Null(bundle.Load(name, kind));
                var line = Assert.Single(lines);
                Assert.Contains("a.ab: Assets/" + name, line);
                // Parsers may give reasons of several lines; the log must still get one.
                Assert.DoesNotContain('\n', line);
            }
        }
        finally
        {
            // Without this the handler would stay on the shared event after the test.
            EngineLog.Written -= Note;
        }
        Assert.Equal(4, bundle.Load<Sprite>("good")!.Size.X);
    }

    [Fact]
    public void A_loose_file_that_was_away_is_found_when_it_is_back()
    {
        var file = Write([1, 2], "table.bytes");
        var bundle = Engine.Assets.Mount(Folder);
        File.Move(file, file + ".away");
        // The file was there when the folder was mounted. A failed load must not be remembered, or
        // the next one would fail too.
        Assert.Null(bundle.Load<byte[]>("table"));
        File.Move(file + ".away", file);
        Assert.Equal([1, 2], bundle.Load<byte[]>("table")!);
    }

    // After mark, length and count: kind, path, no settings, then place, stored and full length.
    static int FirstPlace(byte[] bytes) => 12 + 4 + 4 + BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(16)) + 4;

    /// <summary>
    /// Works on a copy, so that each damage starts again from the whole bundle.
    /// </summary>
    static byte[] Changed(byte[] bytes, int at, int value)
    {
        var copy = (byte[])bytes.Clone();
        BinaryPrimitives.WriteInt32LittleEndian(copy.AsSpan(at), value);
        return copy;
    }

    [Fact]
    public void The_manifest_lists_what_a_bundle_needs_in_a_fixed_order()
    {
        var writer = new BundleWriter();
        // a and c need each other, so collecting what a needs must stop at bundles already
        // visited.
        writer.Add("AssetBundleManifest.manifest", BundleManifest.Write([("a", ["c", "b"]), ("b", ["d"]), ("c", ["b", "a"]), ("d", [])]));
        var manifest = BundleFile.Open(Write(writer.ToBytes(), "allPackage"))!.Load<BundleManifest>("AssetBundleManifest")!;
        Assert.Equal(["a", "b", "c", "d"], manifest.Bundles);
        Assert.Equal(["c", "b"], manifest.Direct("a"));
        // Each bundle follows what it needs itself: c leads to b, b to d, so d comes first, then
        // b, then c. The bundle asked for is left out.
        Assert.Equal(["d", "b", "c"], manifest.All("a"));
        Assert.Empty(manifest.All("other"));
    }

    [Fact]
    public void A_scene_load_replaces_all_objects_but_those_that_stay()
    {
        ComponentTypes.Register<Recorder>();
        var writer = new BundleWriter();
        writer.AddScene("Assets/Scene/Town.scene", """
            <scene>
              <Atmosphere Fog="true" FogEnd="120" Ambient="#102030"/>
              <object name="first"> <Recorder Label="one"/> </object>
              <object name="second" at="1,2,3" active="false"> <object name="below"/> </object>
            </scene>
            """);
        // Opening is enough to make the scene loadable by name, so the bundle isn't kept.
        BundleFile.Open(Write(writer.ToBytes()));
        var stays = new SceneObject("stays");
        Objects.Stay(stays);
        var old = new SceneObject("old");
        // Lets scene time run, so that its return to zero below means something.
        Steps(10);
        Assert.Throws<ArgumentException>(() => Scenes.Load("Nowhere"));

        var request = Scenes.LoadAsync("Assets/Scene/Town");
        request.MayActivate = false;
        Steps(3);
        // While activation is held back, loading waits at 0.9 and the old objects live on.
        Assert.Equal((0.9f, false, true), (request.Progress, request.Done, old.Alive()));
        request.MayActivate = true;
        Steps(1);
        Assert.Equal((1f, true, "Town"), (request.Progress, request.Done, Scenes.ActiveName));
        // The object that stays keeps its place in front, then come the scene's roots in the order
        // of the text; "below" is a child and no root.
        Assert.Equal(["stays", "first", "second"], Scenes.Roots.Select(r => r.Name));
        Assert.False(old.Alive());
        Assert.Equal((true, 120f), (Atmosphere.Fog, Atmosphere.FogEnd));
        // The second argument is needed because this object is inactive.
        Assert.Equal(new Vector3(1, 2, 3), SceneObject.Find("second", true)!.Transform.LocalPosition);
        Assert.Equal(0, GameTime.SceneNow, 2);
        Assert.Equal(["one.Created", "one.Enabled", "one.First"], Scenes.Roots[1].GetComponent<Recorder>()!.Log.Take(3));
        Scenes.Load("Town");
        // Loading the scene again replaces its objects and doesn't add a second set.
        Assert.Equal(["stays", "first", "second"], Scenes.Roots.Select(r => r.Name));
    }

    [Fact]
    public void The_programs_own_content_is_found_by_path_without_extension()
    {
        var folder = Path.Combine(Storage.StreamingPath, "BuiltIn", "MyBuildIn", "Config");
        Directory.CreateDirectory(folder);
        File.WriteAllText(Path.Combine(folder, "update_server_list.json"), "{}");
        File.WriteAllText(Path.Combine(Storage.StreamingPath, "BuiltIn", "Launcher.scene"), "<scene><object name=\"l\"/></scene>");
        Assert.Equal("{}", BuiltIn.Load<string>("MyBuildIn/Config/update_server_list"));
        Assert.Null(BuiltIn.Load<string>("MyBuildIn/other"));
        // The scene is found in the program's own folder though no bundle holds it.
        Scenes.Load("Launcher");
        Assert.Equal("l", Assert.Single(Scenes.Roots).Name);
    }
}
