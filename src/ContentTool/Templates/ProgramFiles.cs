/*
 * Puts configuration, pictures and film frames where the program has them without a bundle. Build
 * copies what it finds and passes over a source or picture that is missing; the pictures are read
 * through build.PathOf, so they have to be made before it runs. Take is called by TemplateBuilder
 * for the launcher's scenes and follows references from asset to asset until none is left.
 */
using System.Text;
using Engine;

namespace ContentTool;

/// <summary>What ships inside the program and is there before any bundle.</summary>
static class ProgramFiles
{
    public const string Folder = "app/BuiltIn/";

    public static void Build(BuildContext build)
    {
        Copy("app/update_server_list.json", Folder + "MyBuildIn/Config/update_server_list.json");
        Copy("app/hall.json", Folder + "MyBuildIn/Config/hall.json");
        Copy("app/wording.json", Folder + "MyBuildIn/Config/wording.json");
        // SourceTree.Read turns all line ends into \n, so this file gets its \r\n here.
        if (build.Sources.Find("app/cfg.txt") != null)
            build.WriteFile("app/Android/cfg/cfg.txt", Encoding.UTF8.GetBytes(build.Sources.Read("app/cfg.txt").ReplaceLineEndings("\r\n")));
        if (build.Resolve("UITexture/bg/Loading/1.jpg") is { } picture)
        {
            foreach (string name in new[] { "specialLoad.jpg", "specialLoginBg.jpg" })
                build.WriteFile("app/Android/mkbundle/" + name, File.ReadAllBytes(build.PathOf(picture)));
        }

        if (build.Resolve("UITexture/ui_login/specialLogo.png") is { } special) build.WriteFile("app/Android/mkbundle/specialLogo.png", File.ReadAllBytes(build.PathOf(special)));
        if (build.Sources.Find("scenes/Launcher.xml") != null) BuildFilm(build);

        // What the publisher's edition asks the web for.
        foreach (var (name, path) in new[] { ("1000004_1", "UITexture/ui_login/logo.png"), ("age", "UITexture/ui_login/age.png") })
            if (build.Resolve(path) is { } logo) build.WriteFile($"web/logo/{name}.png", File.ReadAllBytes(build.PathOf(logo)));

        void Copy(string from, string to)
        {
            if (build.Sources.Find(from) is { } file) build.WriteFile(to, File.ReadAllBytes(file));
        }
    }

    /// <summary>What moves behind the start menu: light that comes and goes over the sea. It is soft, so small pictures do.</summary>
    static void BuildFilm(BuildContext build)
    {
        const int frames = 100;
        Color night = Color.FromHex("0C1626"), sea = Color.FromHex("1F4A63"), dawn = Color.FromHex("E8A868");
        for (int frame = 0; frame < frames; frame++)
        {
            // One full wave: 0 at frame 0, 0.5 at frame 25, 1 at frame 50. Frame 100 would equal
            // frame 0, so the film can repeat without a jump.
            float light = 0.5f - 0.5f * MathF.Cos(frame * MathF.Tau / frames);
            var painter = new Painter(64, 36);
            painter.Each(p =>
            {
                float up = p.Y / painter.Height;
                // The dawn is a band around up = 0.45. Its share is at most 0.6, at full light,
                // and falls to about 0.3 at a distance of 0.1.
                return Color.Lerp(Color.Lerp(sea, night, up), dawn, light * 0.6f * MathF.Exp(-MathF.Abs(up - 0.45f) * 7));
            });
            build.WriteFile($"app/iOS/movie/iostest/{frame:000}.png", painter.ToPng());
        }
    }

    /// <summary>Copies the assets that a scene of the program names, and those that they name in turn.</summary>
    public static void Take(BuildContext build, TemplateElement scene)
    {
        var open = new Stack<string>(References.In(scene.ToText()));
        while (open.TryPop(out string? path))
        {
            string from = build.PathOf(path);
            // Passing over what is already made also ends the walk when assets name each other in
            // a circle. A file that isn't there is left out without an error.
            if (build.HasMade(Folder + path) || !File.Exists(from)) continue;
            build.WriteFile(Folder + path, File.ReadAllBytes(from));
            if (File.Exists(from + ".set")) build.WriteFile(Folder + path + ".set", File.ReadAllBytes(from + ".set"));
            if (!References.MayHold(path)) continue;
            foreach (string next in References.In(File.ReadAllText(from))) open.Push(next);
        }
    }
}
