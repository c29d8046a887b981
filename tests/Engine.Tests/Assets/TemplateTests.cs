/*
 * Reads object templates from text and checks that the objects made from them carry the right
 * values and references. Holder has a field for each kind of value a template can set, and records
 * what it sees in OnCreated, which shows the order of filling and creating. The constructor
 * registers the component and asset classes, which the parser needs in order to know their names.
 * From there the tests go through bundles, copies of live objects, nested templates, fault
 * reports, late or missing assets and the layout of interface objects.
 */
namespace Engine.Tests;

public class TemplateTests : EngineTest
{
    public enum Look { Plain, Framed }

    [Serializable]
    public sealed class Step
    {
        /// <summary>
        /// Steps are plain values written inside their owner, so each instance must get its own.
        /// </summary>
        public int Points;
        public Transform? Goal;
    }

    public sealed class Holder : Component
    {
        public int Number;
        public float Share { get; set; }
        public string Title = "";
        public bool Open;
        public Look Look;
        public Color Tint;
        public Vector3 Place;
        public SceneObject? Row;
        public Transform? Spot;
        public Tag? Mark;
        public ObjectTemplate? Cell;
        public Notes? Notes;
        public List<Step> Steps = [];
        public int[] Levels = [];
        /// <summary>
        /// There is no setter, so the list has to be filled in place.
        /// </summary>
        public List<Tag> Marks { get; } = [];
        /// <summary>
        /// Runtime data without a declared type; a copy leaves it null.
        /// </summary>
        public object? Data;
        public event Action? Heard;
        public readonly List<string> Calls = [];

        /// <summary>
        /// Number, reference and parent are written down at the moment of creation, so a value
        /// filled in later would be missing from the text.
        /// </summary>
        public override void OnCreated() => Calls.Add($"created {Number} {Spot?.Name} {Transform.Parent?.Name}");
        /// <summary>
        /// An event can be compared with null only inside its own class, so the tests ask here.
        /// </summary>
        public bool Hears => Heard != null;
    }

    public sealed class Tag : Component
    {
        public string Word = "";
    }

    public sealed class Notes : DataAsset
    {
        public string Text = "";
        public List<Step> Steps = [];
    }

    /// <summary>
    /// "#" starts a path from the template's root and "@" the path of an asset, whose extension may
    /// be left out, as for the cell.
    /// </summary>
    const string Panel = """
        <object name="panel" layer="UI" tag="window" at="1,2,3" turn="0,90,0" scale="2">
          <Holder Number="-7" Share="0.5" Title="a, b" Open="true" Look="Framed" Tint="#FF000080" Place="1,2,3"
                  Row="#list/row" Spot="#list" Mark="#list/row" Cell="@Assets/Prefab/cell" Notes="@Assets/notes.asset" Levels="3,4">
            <Steps> <Step Points="5" Goal="#list"/> <Step Points="6"/> </Steps>
            <Marks> <item>#list/row</item> </Marks>
          </Holder>
          <object name="list" active="false">
            <object name="row"> <Tag Word="one"/> </object>
          </object>
        </object>
        """;

    /// <summary>
    /// Runs before each test, as xUnit makes a new instance for each. Layer 5 gets its name here,
    /// which is what layer="UI" is looked up by.
    /// </summary>
    public TemplateTests()
    {
        ComponentTypes.Register<Holder>();
        ComponentTypes.Register<Tag>();
        DataAsset.Register<Notes>();
        Layers.Name(5, "UI");
    }

    string Write(BundleWriter writer, string name)
    {
        var path = Path.Combine(Folder, name);
        File.WriteAllBytes(path, writer.ToBytes());
        return path;
    }

    [Fact]
    public void Instances_from_a_bundle_carry_every_kind_of_value_and_refer_only_to_themselves()
    {
        var writer = new BundleWriter();
        writer.Add("Assets/Prefab/Panel.prefab", Panel);
        writer.Add("Assets/Prefab/cell.prefab", "<object name=\"cell\"/>");
        writer.Add("Assets/notes.asset", "<Notes Text=\"hello\"><Steps><Step Points=\"9\"/></Steps></Notes>");
        var bundle = BundleFile.Open(Write(writer, "ui.ab"))!;
        var template = bundle.Load<ObjectTemplate>("assets/prefab/PANEL")!;
        Assert.Same(template, bundle.Load<ObjectTemplate>("Panel"));

        var parent = new SceneObject("parent");
        var one = template.Create<Holder>(parent.Transform);
        var two = template.Create<Holder>();

        // The single entry shows that OnCreated ran once, after the fields, references and parent
        // were set.
        Assert.Equal(["created -7 list parent"], one.Calls);
        Assert.Equal("panel(Clone)", one.Owner.Name);
        Assert.Equal((5, "window"), (one.Owner.Layer, one.Owner.Tag));
        Assert.Equal((new Vector3(1, 2, 3), new Vector3(2)), (one.Transform.LocalPosition, one.Transform.LocalScale));
        Assert.Equal(90, one.Transform.LocalEuler.Y, 3);
        Assert.Equal((-7, 0.5f, "a, b", true, Look.Framed), (one.Number, one.Share, one.Title, one.Open, one.Look));
        // The last two digits are the opacity: 80 in hexadecimal is 128.
        Assert.Equal((Color)new Color32(255, 0, 0, 128), one.Tint);
        Assert.Equal(new Vector3(1, 2, 3), one.Place);
        Assert.Equal([3, 4], one.Levels);
        Assert.Equal("hello", one.Notes!.Text);
        Assert.Equal(9, one.Notes.Steps[0].Points);
        // An asset is shared between instances, unlike the steps written inside the template.
        Assert.Same(one.Notes, two.Notes);
        Assert.Equal("cell(Clone)", one.Cell!.Create().Name);
        foreach (var made in new[] { one, two })
        {
            Assert.Same(made.Transform.Find("list"), made.Spot);
            Assert.Same(made.Transform.Find("list/row")!.Owner, made.Row);
            // The row names no layer itself and takes 5 from the panel above it.
            Assert.Equal(5, made.Row!.Layer);
            Assert.Same(made.Row.GetComponent<Tag>(), made.Mark);
            Assert.Same(made.Mark, Assert.Single(made.Marks));
            Assert.Equal("one", made.Mark!.Word);
            Assert.Equal([5, 6], made.Steps.Select(s => s.Points));
            Assert.Same(made.Spot, made.Steps[0].Goal);
            Assert.False(made.Spot!.Owner.Active);
        }
        one.Steps[0].Points = 1;
        // Changing the first instance's step must reach neither the template nor the other
        // instance.
        Assert.Equal(5, two.Steps[0].Points);
    }

    [Fact]
    public void A_copy_of_a_live_object_has_its_fields_but_not_its_listeners_and_runtime_data()
    {
        var one = ObjectTemplate.Parse(Panel).Create<Holder>();
        one.Number = 8;
        one.Heard += () => { };
        one.Data = new Dictionary<int, int>();
        // This goal lies outside the copied tree, unlike the first step's, so the two must be
        // treated differently.
        one.Steps[1].Goal = Run.Module<Outside>().Place;
        var two = Objects.Clone(one, Run.Module<Outside>().Place);

        Assert.Equal("panel(Clone)(Clone)", two.Owner.Name);
        Assert.Equal((8, "a, b", false), (two.Number, two.Title, two.Hears));
        Assert.Null(two.Data);
        // The copy is created with the live number 8, not the template's -7, and already has its
        // new parent.
        Assert.Equal(["created 8 list outside"], two.Calls);
        Assert.Same(two.Transform.Find("list/row"), two.Row!.Transform);
        // References inside the tree are turned to the copy's own objects; the one pointing
        // outside stays as it was.
        Assert.Same(two.Spot, two.Steps[0].Goal);
        Assert.Same(Run.Module<Outside>().Place, two.Steps[1].Goal);
        Assert.NotSame(one.Steps[0], two.Steps[0]);
        Assert.Equal(new Vector3(1, 2, 3), two.Transform.LocalPosition);
    }

    sealed class Outside : RuntimeModule
    {
        /// <summary>
        /// One object per module, so repeated calls to Run.Module give the same place to compare
        /// with.
        /// </summary>
        public readonly Transform Place = new SceneObject("outside").Transform;
    }

    [Fact]
    public void Nested_templates_are_resolved_and_keep_their_own_references()
    {
        var sources = new Dictionary<string, string>
        {
            ["Assets/Snippets/button"] = """
                <object name="button"> <Holder Spot="#label"/> <object name="label"> <Tag Word="?"/> </object> </object>
                """,
            ["Assets/Snippets/pair"] = """
                <object name="pair">
                  <use template="@Assets/Snippets/button" name="left"/>
                  <use template="@Assets/Snippets/button" name="right" active="false"> <set at="label" Tag.Word="yes" tag="t"/> <set Holder.Row="#left"/> </use>
                </object>
                """,
        };
        var errors = new List<TemplateError>();
        // An unknown path gives null, and faults go to the list instead of being thrown, so one
        // run can report several.
        var resolver = new TemplateResolver(path => sources.TryGetValue(path, out var text) ? TemplateElement.Parse(text, path) : null, errors.Add);
        var root = resolver.Resolve(TemplateElement.Parse("""
            <object name="top">
              <use template="@Assets/Snippets/pair" at="0,5">
                <set at="right" Holder.Mark="#own"/>
                <Tag Word="added"/>
              </use>
              <object name="own"> <Tag/> </object>
            </object>
            """, "top.xml"));
        TemplateResolver.Check(root, errors.Add);
        Assert.Empty(errors);

        // The resolved tree goes through text once more, which shows that it no longer depends on
        // the sources.
        var made = ObjectTemplate.Parse(root.ToText()).Create().Transform;
        var right = made.Find("pair/right")!.GetComponent<Holder>()!;
        Assert.Same(made.Find("pair/right/label"), right.Spot);
        // "#left" was written in the pair and "#own" in the top file; each is looked up from the
        // root of the file it stands in, whatever the object's final depth.
        Assert.Same(made.Find("pair/left")!.Owner, right.Row);
        Assert.Same(made.Find("own")!.GetComponent<Tag>(), right.Mark);
        Assert.Equal(("yes", "t"), (right.Spot!.GetComponent<Tag>()!.Word, right.Spot.Owner.Tag));
        // The left button comes from the same source but keeps "?", so a set for the right one
        // must not change the shared source.
        Assert.Equal("?", made.Find("pair/left/label")!.GetComponent<Tag>()!.Word);
        Assert.Equal("added", made.Find("pair")!.GetComponent<Tag>()!.Word);
        Assert.False(right.Owner.Active);
    }

    [Fact]
    public void Faults_are_reported_with_file_and_line_and_left_out_at_run_time()
    {
        const string faulty = """
            <object name="a">
              <Nothing/>
              <Holder Wrong="1"
                      Number="x" Row="#b/c" Title="kept"/>
              <object name="b" sise="3"/>
              <Holder Mark="#b"/>
            </object>
            """;
        var errors = new List<TemplateError>();
        // References are reported after all other faults, since a path can be judged only when
        // every object is known. An attribute's fault carries the line where its element starts,
        // so Number on the fourth line is told as 3.
        TemplateResolver.Check(TemplateElement.Parse(faulty, "a.xml"), errors.Add);
        Assert.Equal(
            ["a.xml(2): There is no component class \"Nothing\"", "a.xml(3): Holder has no field \"Wrong\"", "a.xml(3): Holder.Number: \"x\" is no Int32",
                "a.xml(5): An object has no \"sise\"", "a.xml(3): \"#b/c\" names no object", "a.xml(6): \"#b\" has no Tag"],
            errors.Select(e => e.ToString()));
        // At run time faulty parts are skipped one by one: the same component still gets its good
        // field.
        Assert.Equal("kept", ObjectTemplate.Parse(faulty).Create<Holder>().Title);
        var missing = Assert.Throws<TemplateException>(() => TemplateElement.Parse("<object>\n<a></object>", "b.xml"));
        // Text that is no valid XML can't be skipped and throws, still with its line.
        Assert.Equal(2, missing.Error.Line);
    }

    [Fact]
    public void A_reference_is_filled_when_its_bundle_opens_later()
    {
        var (first, second) = (new BundleWriter(), new BundleWriter());
        first.Add("Assets/a.prefab", "<object name=\"a\"><Holder Notes=\"@Assets/late\"/></object>");
        second.Add("Assets/late.asset", "<Notes Text=\"late\"/>");
        var holder = BundleFile.Open(Write(first, "1.ab"))!.Load<ObjectTemplate>("a")!.Create<Holder>();
        // The missing asset leaves the field empty without stopping the creation; the object is
        // filled in place once the second bundle is open.
        Assert.Null(holder.Notes);
        var later = BundleFile.OpenAsync(Write(second, "2.ab"));
        Run.Until(() => later.Done);
        Assert.Equal("late", holder.Notes!.Text);
        later.Bundle!.Close(withAssets: true);
        // Closing with its assets makes the reference compare equal to null, though nobody cleared
        // the holder's field.
        Assert.True(holder.Notes == null);
    }

    [Fact]
    public void A_body_that_never_comes_is_told_once_and_shows_as_a_post()
    {
        var lines = new List<string>();
        int thread = Environment.CurrentManagedThreadId;
        // The log is shared by the process, so only lines written on this test's thread are
        // counted.
        void Note(LogLine line) { if (Environment.CurrentManagedThreadId == thread) lines.Add(line.Text); }
        EngineLog.Written += Note;
        try
        {
            var template = ObjectTemplate.Parse("<object name=\"a\"><MeshRenderer Mesh=\"@Assets/none.mesh\"/><MeshShape Mesh=\"@Assets/none.mesh\"/></object>");
            SceneObject one = template.Create(), two = template.Create();
            Assert.Null(one.GetComponent<MeshRenderer>()!.Mesh);
            // 150 steps of 0.05 s are 7.5 s, long enough for the waiting to be given up.
            Steps(150, 0.05f);
            // Two components in each of two objects want the same mesh, yet one line is written
            // for all four.
            Assert.Equal("Nothing open holds Assets/none.mesh (Mesh).", Assert.Single(lines));
            Assert.Equal(1.7f, one.GetComponent<MeshRenderer>()!.Bounds.Max.Y, 3);
            // Both renderers share one post, while the shape below stays without a mesh.
            Assert.Same(one.GetComponent<MeshRenderer>()!.Mesh, two.GetComponent<MeshRenderer>()!.Mesh);
            Assert.Null(one.GetComponent<MeshShape>()!.Mesh);
        }
        finally
        {
            EngineLog.Written -= Note;
        }
    }

    [Fact]
    public void Interface_objects_get_a_rectangle_with_anchors_size_and_margins()
    {
        var window = ObjectTemplate.Parse("""
            <object name="window" size="640,400">
              <Image Color="#FF0000"/>
              <Button Target="#"/>
              <object name="title" at="0,-10" anchor="0.5,1" pivot="0.5,1" size="300,40"> <Text Value="Bag" FontSize="24" Align="Center"/> </object>
              <object name="list" stretch="20,30,40,50"> <object name="rows" at="1,2,3"/> </object>
            </object>
            """).Create().Transform;
        var copy = Objects.Clone(window.Owner).Transform;
        // The copy must come out with the same layout as the object read from the text.
        foreach (var made in new[] { window, copy })
        {
            // The rectangle is measured from the node's own pivot at the middle of its top edge,
            // so it runs from -150 to 150 and 40 down.
            Assert.Equal(new Rect(-150, -40, 300, 40), ((RectNode)made.Find("title")!).Rect);
            // The window's top lies 200 above its middle, and the title hangs 10 below that: 190.
            Assert.Equal(new Vector3(0, 190, 0), made.Find("title")!.LocalPosition);
            // The margins are left, bottom, right and top: 640 - 20 - 40 = 580 wide and 400 - 30 -
            // 50 = 320 high.
            Assert.Equal(new Vector2(580, 320), ((RectNode)made.Find("list")!).Size);
            // Unequal margins move the middle: (20 - 40) / 2 and (30 - 50) / 2 both give -10.
            Assert.Equal(new Vector3(-10, -10, 0), made.Find("list")!.LocalPosition);
            Assert.Equal(new Vector3(1, 2, 3), ((RectNode)made.Find("list/rows")!).LocalPosition);
            Assert.Equal(("Bag", 24), (made.Find("title")!.GetComponent<Text>()!.Value, made.Find("title")!.GetComponent<Text>()!.FontSize));
            // A lone "#" means the root itself, so the button finds the image on its own object,
            // and the copy's button the copy's image.
            Assert.Same(made.GetComponent<Image>(), made.GetComponent<Button>()!.Target);
        }
    }
}
