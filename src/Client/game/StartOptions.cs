/*
 * Turns the command line into settings and applies them to the game. Parse walks once through the
 * words, fills a new object and throws a FormatException at the first one it can't use, so no
 * half-read options get out. Start must run later, inside the runtime: it sets the global switches
 * first and loads the launcher scene after them, so that the scene finds them set. Properties that
 * no option names keep their defaults.
 */
using System.Globalization;

namespace Client;

/// <summary>What the command line says.</summary>
public sealed class StartOptions
{
    public const string Usage = """
        --edition ordinary|publisher|hall   the account is typed, comes from a stand-in SDK, or from the game hall,
                                            which adds ID=, KEY=, PFKEY= and PORT=
        --offline                           into the town at once, alone and without a server
        --menu                              the tester menu before the login
        --developer                         console, log overlay and all log lines
        --project DIR                       the checkout that the map editor saves to
        --foreground                        never counts as being in the background
        --route HOST:PORT=HOST:PORT         leads an address elsewhere; may be repeated
        --folder DIR, --app DIR             where the game keeps its files, and the read-only ones it comes with
        --assets DIR                        project files in place of bundles; with --menu, for its buttons that use them
        --headless                          without a window
        --snapshot FILE [--after SECONDS]   saves the picture and ends
        --gallery [SCENE]                   shows the parts of the interface one by one
        """;

    public string Edition { get; private set; } = "ordinary";
    public bool Offline { get; private set; }
    public bool Menu { get; private set; }
    public bool Developer { get; private set; }
    public bool Foreground { get; private set; }
    public bool Headless { get; private set; }
    public string Folder { get; private set; } = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), AppConst.AppName);
    public string App { get; private set; } = Path.Combine(AppContext.BaseDirectory, "app");
    public string? Assets { get; private set; }
    public string? Project { get; private set; }
    public string? Snapshot { get; private set; }
    /// <summary>
    /// Seconds until the picture; without a snapshot it has no effect.
    /// </summary>
    public float After { get; private set; } = 5;
    public List<string> Routes { get; } = [];
    /// <summary>What the game hall has put behind the program's name, a login key among it.</summary>
    public List<string> HallWords { get; } = [];

    /// <summary>An unknown or incomplete option is a <see cref="FormatException"/>. Words like "KEY=value" belong to the game hall.</summary>
    public static StartOptions Parse(string[] args)
    {
        var options = new StartOptions();
        for (var i = 0; i < args.Length; i++)
        {
            switch (args[i])
            {
                case "--edition":
                    // Value moves the index on to the option's value, so the loop continues behind
                    // it. A repeated option overwrites the earlier value, apart from routes, which
                    // gather.
                    options.Edition = Value();
                    if (options.Edition is not ("ordinary" or "publisher" or "hall")) throw new FormatException("There is no edition " + options.Edition);
                    break;
                case "--offline": options.Offline = true; break;
                case "--menu": options.Menu = true; break;
                case "--developer": options.Developer = true; break;
                case "--foreground": options.Foreground = true; break;
                case "--headless": options.Headless = true; break;
                case "--folder": options.Folder = Value(); break;
                case "--app": options.App = Value(); break;
                case "--assets": options.Assets = Value(); break;
                case "--project": options.Project = Value(); break;
                case "--snapshot": options.Snapshot = Value(); break;
                // Arguments are evaluated from left to right, so args[i] is still the option's
                // name here and Value moves on only afterwards. The message for "--after soon"
                // therefore names "--after". Times run from 0 to below a million, with a point as
                // the decimal sign.
                case "--after": options.After = Seconds(args[i], Value()); break;
                case "--route": options.Routes.Add(Value()); break;
                default:
                    // "KEY=1" passes, while "-KEY=1" and "KEY" are refused. Such words are
                    // gathered in any edition, but Start uses them only for the hall.
                    if (args[i].StartsWith('-') || !args[i].Contains('=')) throw new FormatException("There is no option " + args[i]);
                    options.HallWords.Add(args[i]);
                    break;
            }

            // The index has moved already when this throws, hence args[i - 1] for the name.
            // "--folder --menu" fails because the next word is an option; a single dash gets
            // through, so "--after -5" is turned down by Seconds instead.
            string Value() => ++i < args.Length && !args[i].StartsWith("--", StringComparison.Ordinal) ? args[i] : throw new FormatException(args[i - 1] + " needs a value");
        }
        return options;
    }

    /// <summary>The value of an option that takes a time.</summary>
    internal static float Seconds(string option, string? value) =>
        float.TryParse(value, CultureInfo.InvariantCulture, out float seconds) && seconds is >= 0 and < 1e6f ? seconds : throw new FormatException(option + " needs a number of seconds");

    /// <summary>Sets the game's switches and loads its first scene. The runtime exists by now.</summary>
    public void Start()
    {
        EngineConfig.nameLayers();
        ComponentTypes.RegisterAll(typeof(StartOptions).Assembly);
        foreach (var route in Routes) Engine.Routes.Add(route);
        if (Foreground) Engine.App.ForcedFocus = true;

        DeveloperMode.On = Developer;
        // The map project reads and writes below the checkout, in its folders "content" and "out".
        if (Project != null) MapProject.Open(Path.Combine(Project, "content"), Path.Combine(Project, "out"));
        AppConst.debugShow = Developer;
        AppConst.canUseDevelopIfRelease = Developer;
        AppConst.packWithSDK = Edition == "publisher";
        MsgHandler.LOCAL_TEST = Menu;
        if (Edition == "hall") AppConst.PF = MsgHandler.PF;
        // Offline skips only the hall's login; the platform is still set above.
        if (Edition == "hall" && !Offline) PzGameCom.Begin(HallWords);
        Launcher.ProjectFiles = Assets;
        // With the menu, the folder is merely handed to the launcher. Without it the files are
        // mounted at once, and bundles, Lua bundles and updates are switched off, so that the
        // project files are used.
        if (Assets != null && !Menu)
        {
            Engine.Assets.Mount(Assets);
            AppConst.useABModel = false;
            AppConst.luaUseAB = false;
            AppConst.supportUpdate = false;
        }
        if (Offline)
        {
            Launcher.SinglePlayer();
            AppConst.quickToGame = true;
        }
        // Everything above must come first, as the launcher scene may read any of it.
        Scenes.Load("Launcher");
        // The wait counts from here, after the scene was asked for, not from the program's start.
        if (Snapshot != null) new SceneObject("Snapshot").AddComponent<SnapshotTaker>().Take(Snapshot, After);
    }
}
