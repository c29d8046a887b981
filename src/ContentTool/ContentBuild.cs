using System.Globalization;
using System.Runtime.CompilerServices;
using System.Security.Cryptography;
using System.Text;
using Engine;

namespace ContentTool;

public sealed record BuildOptions
{
    public string Content { get; init; } = "content";
    public string? Overlay { get; init; }
    public string Out { get; init; } = "out";
    /// <summary>The first one fills the folder itself; later ones get a folder of their own inside it.</summary>
    public int Release { get; init; } = 1;
    /// <summary>A picture that no rule makes becomes a grey tile instead of an error.</summary>
    public bool Missing { get; init; }
    /// <summary>Everything is built and read, and nothing is kept.</summary>
    public bool CheckOnly { get; init; }
    /// <summary>Told once it is clear that there is something to build: on a new machine that takes a while.</summary>
    public Action? Begins { get; init; }
    /// <summary>Hears of what looks wrong and stops nothing.</summary>
    public Action<string>? Doubts { get; init; }

    public IReadOnlyList<string> Sources => Overlay == null ? [Content] : [Content, Overlay];
    public string Target => Release == 1 ? Out : Path.Combine(Out, $"release{Release}");
}

/// <summary>One run of the tool: the steps in their order, from sources to bundles.</summary>
public static class ContentBuild
{
    static readonly string[] Delivered = ["app", "web", "server"];

    /// <summary>False when the sources are those of the last build.</summary>
    public static bool Run(BuildOptions options)
    {
        RuntimeHelpers.RunModuleConstructor(typeof(Client.Program).Module.ModuleHandle);
        ComponentTypes.RegisterAll(typeof(Client.Program).Assembly);
        if (options.CheckOnly)
        {
            string folder = Directory.CreateTempSubdirectory("content-check-").FullName;
            try
            {
                Trial.Run(Build(options with { Out = folder }));
            }
            finally
            {
                Directory.Delete(folder, true);
            }
            return true;
        }
        Directory.CreateDirectory(options.Target);
        using var turn = Turn(Path.Combine(options.Target, "build.lock"));
        string mark = Path.Combine(options.Target, "built.txt");
        string hash = Hash(options);
        if (File.Exists(mark) && File.ReadAllLines(mark) is [var last, .. var doubts] && last == hash + Result(options))
        {
            // They hold until somebody changes what they are about.
            foreach (string doubt in doubts) options.Doubts?.Invoke(doubt);
            return false;
        }
        options.Begins?.Invoke();
        if (File.Exists(mark)) File.Delete(mark);
        var told = new List<string>();
        Build(options with { Doubts = (Action<string>)told.Add + options.Doubts });
        File.WriteAllLines(mark, [hash + Result(options), .. told]);
        return true;
    }

    /// <summary>Several builds into one folder come one after another: the later ones find it built.</summary>
    static FileStream Turn(string file)
    {
        while (true)
        {
            try
            {
                // Whoever may only read the folder still finds it built.
                return new(file, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
            }
            catch (IOException) when (File.Exists(file))
            {
                Thread.Sleep(50);
            }
        }
    }

    /// <summary>What the practice server reads, but for the ground of its maps: for those who need no more.</summary>
    public static void Server(BuildOptions options)
    {
        var build = new BuildContext(new SourceTree(options.Sources), options);
        ServerFiles.Build(build);
        build.ThrowErrors();
    }

    /// <summary>The steps in their order. Those that draw, model and compose take long, so their results are kept.</summary>
    static BuildContext Build(BuildOptions options)
    {
        var build = new BuildContext(new SourceTree(options.Sources), options);
        KeptStep[] art =
        [
            new("pictures", static build =>
            {
                ModelBuilder.Build(build);
                PictureBuilder.Build(build);
                FaceSheet.Build(build);
            }),
            new("effects", EffectBuilder.Build),
            new("sounds", SoundBuilder.Build),
            new("grass", GrassArt.Build),
            .. MapBuilder.Steps(build),
        ];
        // The converters write their streams by themselves, so what stays there is only what the kept steps have made.
        const string streams = "Assets/Resources/stream";
        build.Sweep(streams, art.SelectMany(step => step.Standing(build)).ToList());
        Configure(build);
        foreach (var step in art) step.Begin(build);
        foreach (var step in art) step.Run(build);
        TextAssets.Build(build);
        // Templates name what the others make.
        TemplateBuilder.Build(build);
        NamedArt.Check(build);
        ProgramFiles.Build(build);
        build.Try("server", () => ServerFiles.Build(build));
        ScriptChecks.Modules(build);
        build.ThrowErrors();
        build.Sweep("Assets", build.Made, streams);
        Packer.Pack(build);
        foreach (string folder in Delivered) build.Sweep(folder, build.Made);
        return build;
    }

    /// <summary>Makes the streams and tables, and says all that is wrong with what they and the server's tables are made of.</summary>
    internal static void Configure(BuildContext build)
    {
        ConfigurationBuilder.Build(build);
        ScriptChecks.Run(build);
        AppChecks.Run(build);
        TemplateBuilder.Read(build);
        // What can't be read would be missed by all that names it.
        build.ThrowErrors();
        ValueChecks.Run(build);
        MapLines.Check(build);
        Whereabouts.Check(build);
        TaskChecks.Run(build);
        ReferenceChecks.Run(build);
        WordChecks.Run(build);
    }

    /// <summary>Changes when somebody takes a file of the result away or writes it.</summary>
    static string Result(BuildOptions options)
    {
        var text = new StringBuilder();
        foreach (string folder in Delivered.Append("Assets"))
            if (new DirectoryInfo(Path.Combine(options.Target, folder)) is { Exists: true } root)
                foreach (var file in root.EnumerateFiles("*", SearchOption.AllDirectories).OrderBy(f => f.FullName, StringComparer.Ordinal))
                    text.Append(CultureInfo.InvariantCulture, $"{file.Name} {file.Length} {file.LastWriteTimeUtc.Ticks}\n");
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())));
    }

    // The assemblies count too: a changed converter or generator makes other files of the same sources.
    static string Hash(BuildOptions options)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        Add($"{options.Release} {options.Missing}");
        Add(CodeMark.OfAll);
        var sources = new SourceTree(options.Sources);
        foreach (string file in sources.Files(""))
        {
            // The gallery reads them where they lie.
            if (file.EndsWith(".sample.lua", StringComparison.Ordinal)) continue;
            Add(file);
            hash.AppendData(SHA256.HashData(File.ReadAllBytes(sources.Find(file)!)));
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset());

        void Add(string text) => hash.AppendData(Encoding.UTF8.GetBytes(text + "\n"));
    }
}
