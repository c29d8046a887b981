/*
 * Builds a window from markup, clones it and puts both through the same Check, so the copy has to
 * work like the window it came from. Check steps the scene until layout has run, reads the
 * components through their paths, then clicks the close button, whose two written calls end up in
 * the log of Closer.
 */
namespace Engine.Tests;

public sealed class InterfaceTemplateTests : InterfaceTest
{
    /// <summary>
    /// A path after # starts at the window's root, so "#list/rows" means the same node to the
    /// scroll view and to the toggles, and a bare "#" is the root that carries Closer.
    /// </summary>
    const string Bag = """
        <object name="bag" size="640,400">
          <Image Kind="Sliced" Color="#FF0000FF"/>
          <object name="title" at="0,170" size="300,40"> <Text Value="Bag" FontSize="24" Align="Center"/> </object>
          <object name="list" stretch="20,20,20,80">
            <ScrollView Content="#list/rows" Vertical="true"/>
            <RectMask Padding="1,2,3,4"/>
            <object name="rows" size="600,300">
              <GridLayout Cell="72,72" Columns="8" Spacing="4"/>
              <ToggleGroup AllowsNone="true"/>
              <object name="a"> <Image/> <Toggle On="true" Group="#list/rows"/> </object>
              <object name="b"> <Image/> <Toggle Group="#list/rows"/> </object>
            </object>
          </object>
          <object name="slider" size="100,20"> <Slider Value="7" Max="10"/> </object>
          <object name="choice" size="100,20">
            <Image/>
            <Dropdown Value="1"> <Options> <o Text="x"/> <o Text="y"/> </Options> </Dropdown>
          </object>
          <object name="close" size="40,40" at="300,180">
            <Image/>
            <Button> <OnClick> <Written> <call Target="#" Method="Close" Argument="now"/> </Written> </OnClick> </Button>
            <PointerHooks> <Hooks> <hook Kind="Down"> <Listeners> <Written> <call Target="#" Method="Press"/> </Written> </Listeners> </hook> </Hooks> </PointerHooks>
          </object>
          <Closer/>
        </object>
        """;

    public sealed class Closer : Component
    {
        /// <summary>
        /// The first window has already been clicked when it is cloned. Were the log copied along,
        /// the clone would start with two entries and its own check would fail.
        /// </summary>
        [NotStored] public List<string> Log = [];
        public void Close(string how) => Log.Add(how);
        public void Press() => Log.Add("press");
    }

    [Fact]
    public void Windows_come_from_templates_and_copies()
    {
        // The markup names Closer, so the type has to be known before the window is built.
        ComponentTypes.Register<Closer>();
        var errors = new List<string>();
        // Other tests log at the same time, on threads of their own.
        int thread = Environment.CurrentManagedThreadId;
        EngineLog.Written += line => { if (Environment.CurrentManagedThreadId == thread) errors.Add(line.Text); };
        var window = ObjectTemplate.Parse(Bag, "bag").Create(Canvas.Transform);
        Check(window);
        var copy = Objects.Clone(window, Canvas.Transform);
        // The first window goes before the copy is checked, so a reference in the copy that still
        // led to the old nodes would show.
        Objects.DestroyNow(window);
        Check(copy);
        // The handler does not look at the kind of a line, so an ordinary message from this thread
        // fails the test too.
        Assert.Empty(errors);
    }

    void Check(SceneObject window)
    {
        Steps(2);
        var root = (RectNode)window.Transform;
        Assert.Equal("Bag", root.Find("title")!.GetComponent<Text>()!.Value);
        // The stretch insets come off the parent: 640 - 20 - 20 = 600 and 400 - 20 - 80 = 300.
        Assert.Equal(new Vector2(600, 300), ((RectNode)root.Find("list")!).Size);
        Assert.Equal(root.Find("list/rows"), root.Find("list")!.GetComponent<ScrollView>()!.Content);
        // Neighbouring columns are one cell of 72 plus the spacing of 4 apart.
        Assert.Equal(76, root.Find("list/rows/b")!.LocalPosition.X - root.Find("list/rows/a")!.LocalPosition.X, 0.01f);
        var toggles = root.Find("list/rows")!.GetComponent<ToggleGroup>()!;
        Assert.Equal(["a"], toggles.ActiveToggles().Select(t => t.Name));
        Assert.Equal(7, root.Find("slider")!.GetComponent<Slider>()!.Value);
        Assert.Equal(1, root.Find("choice")!.GetComponent<Dropdown>()!.Value);
        Settle();
        Click(300, 180);
        // Press hangs on the pointer going down and Close on the completed click, hence this
        // order.
        Assert.Equal(["press", "now"], window.GetComponent<Closer>()!.Log);
    }
}
