using System.Text;
using Engine;

namespace ContentTool;

/// <summary>
/// A step that takes long. It runs when something that it was made of has changed, its code included, or when a file of its result is gone or
/// was touched; otherwise its result stays. It may only depend on sources, since it remembers which it read.
/// </summary>
/// <param name="begin">What it can do in the background while the steps before it run.</param>
sealed class KeptStep(string name, Action<BuildContext> make, Action<BuildContext>? begin = null)
{
    /// <summary>What the step left behind besides its files, for the steps after it.</summary>
    readonly Dictionary<string, TemplateElement> templates = [];
    readonly Dictionary<string, List<TemplateElement>> sceneParts = [];
    List<(string Path, string Stamp)> files = [];

    string RecordOf(BuildContext build) => build.PathOf($"kept/{name}");

    /// <summary>The files of the last result if it still stands, else none.</summary>
    public IEnumerable<string> Standing(BuildContext build)
    {
        try
        {
            if (!File.Exists(RecordOf(build)) || !Read(build)) files = [];
        }
        catch (Exception e) when (e is IOException or FormatException or TemplateException)
        {
            // A record that was cut short means as much as none.
            files = [];
        }
        return files.Select(file => file.Path);
    }

    public void Begin(BuildContext build)
    {
        if (files.Count == 0) begin?.Invoke(build);
    }

    public void Run(BuildContext build)
    {
        if (files.Count == 0)
        {
            Make(build);
            return;
        }
        foreach (var (path, _) in files)
        {
            build.Place(path);
            if (path.StartsWith("Assets/", StringComparison.Ordinal) && !path.EndsWith(".set", StringComparison.Ordinal)) build.Announce(path);
        }
        foreach (var (path, template) in templates) build.MadeTemplates[path] = template;
        foreach (var (scene, parts) in sceneParts) build.SceneParts[scene] = parts;
    }

    void Make(BuildContext build)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(RecordOf(build))!);
        File.Delete(RecordOf(build));
        var (errors, first) = (build.ErrorCount, build.Made.Count);
        var (templatesBefore, scenesBefore) = (build.MadeTemplates.Keys.ToHashSet(), build.SceneParts.Keys.ToHashSet());
        var questions = build.Sources.Watch();
        make(build);
        if (build.ErrorCount > errors) return;
        using var file = new BinaryWriter(File.Create(RecordOf(build)));
        file.Write(build.Code.Of(make.Method));
        Each(questions.ToList(), pair =>
        {
            file.Write(pair.Key);
            file.Write(pair.Value);
        });
        Each(build.Made.Skip(first).Distinct().ToList(), path =>
        {
            file.Write(path);
            file.Write(Stamp(build.PathOf(path)));
        });
        Each(build.MadeTemplates.Where(pair => !templatesBefore.Contains(pair.Key)).ToList(), pair =>
        {
            file.Write(pair.Key);
            Write(pair.Value);
        });
        Each(build.SceneParts.Where(pair => !scenesBefore.Contains(pair.Key)).ToList(), pair =>
        {
            file.Write(pair.Key);
            Each(pair.Value, Write);
        });

        void Each<T>(List<T> all, Action<T> write)
        {
            file.Write(all.Count);
            foreach (var one in all) write(one);
        }

        void Write(TemplateElement element)
        {
            file.Write(element.File);
            file.Write(element.ToText());
        }
    }

    bool Read(BuildContext build)
    {
        using var file = new BinaryReader(File.OpenRead(RecordOf(build)), Encoding.UTF8);
        if (file.ReadString() != build.Code.Of(make.Method)) return false;
        for (int i = file.ReadInt32(); i > 0; i--)
            if (!build.Sources.StillAnswers(file.ReadString(), file.ReadString())) return false;
        files = [];
        for (int i = file.ReadInt32(); i > 0; i--)
        {
            files.Add((file.ReadString(), file.ReadString()));
            if (Stamp(build.PathOf(files[^1].Path)) != files[^1].Stamp) return false;
        }
        for (int i = file.ReadInt32(); i > 0; i--) templates.Add(file.ReadString(), Element());
        for (int i = file.ReadInt32(); i > 0; i--)
        {
            string scene = file.ReadString();
            sceneParts[scene] = [.. Enumerable.Range(0, file.ReadInt32()).Select(_ => Element())];
        }
        return true;

        TemplateElement Element()
        {
            string from = file.ReadString();
            return TemplateElement.Parse(file.ReadString(), from);
        }
    }

    /// <summary>Changes whenever somebody writes the file.</summary>
    public static string Stamp(string file) => new FileInfo(file) is { Exists: true } info ? $"{info.Length} {info.LastWriteTimeUtc.Ticks}" : "";
}
