/*
 * Runs the tool from the command line: Main checks the command, Read turns the remaining words
 * into options, and ContentBuild does the work. The map command runs the build too, and then
 * MapTool with the same options. The exit code is 0 for success, 1 for a content or file error and
 * 2 for a wrong call; doubts are printed but leave it at 0.
 */
using System.Diagnostics;
using System.Globalization;
using Engine;

namespace ContentTool;

public static class Program
{
    const string Usage = """
        build [--overlay DIR] [--release N] [--out DIR] [--missing]   turns content/ into what client and server load
        check [--overlay DIR]                                         reads the sources and reports what is wrong
        map NAME [--fill]                                             finds the roads of a map ("harbour_town") between its marks
          --fill          lets paths avoid what stands below walls, and blocks cells without ground
          --overlay DIR   lays a second source folder over the first
          --release N     builds a further release beside the first
          --out DIR       writes elsewhere than to "out"
          --missing       draws a grey tile for each picture that no rule makes
          --content DIR   takes the sources from elsewhere than "content"
        """;

    public static int Main(string[] args)
    {
        Terminal.MayClose();
        // The default covers threads started later, so that numbers are written and read with a
        // dot there too, whatever the system's language.
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
        if (args.Length == 0 || args[0] is not ("build" or "check" or "map") || args is ["map"])
        {
            Console.Error.WriteLine(Usage);
            return 2;
        }
        try
        {
            bool map = args[0] == "map", fill = args.Contains("--fill");
            bool isDoubtful = false;
            // Read knows no "--fill", so it is taken out first. Dropping "map" puts the name at
            // index 0, which Read doesn't treat as an option.
            var options = Read(map ? [.. args.Skip(1).Where(arg => arg != "--fill")] : args) with
            {
                Doubts = text =>
                {
                    isDoubtful = true;
                    Console.WriteLine($"This looks wrong: {text}");
                },
            };
            var watch = Stopwatch.StartNew();
            bool changed = ContentBuild.Run(options);
            if (map)
            {
                // The name is the word right after "map", so options have to follow it.
                Console.WriteLine(MapTool.Run(options, args[1], fill));
                return 0;
            }
            // After a doubt, a check only says that all else is sound.
            if (!changed) Console.WriteLine("The content is up to date.");
            else Console.WriteLine(options.CheckOnly ? isDoubtful ? "All else is sound." : "The content is sound." : $"Content built in {watch.Elapsed.TotalSeconds:0.0} s.");
            return 0;
        }
        catch (Exception e) when (e is ContentException or IOException)
        {
            // The disk may be full.
            Console.Error.WriteLine(e.Message);
            return 1;
        }
    }

    static BuildOptions Read(string[] args)
    {
        var options = new BuildOptions { CheckOnly = args[0] == "check", Begins = () => Console.WriteLine("Building the content ...") };
        for (int i = 1; i < args.Length; i++)
        {
            // Moves i on to the value, so the loop doesn't take that for an option. With "build
            // --out" i becomes 2, past the end, and the message names args[1], "--out".
            string Next() => ++i < args.Length ? args[i] : throw new ContentException($"{args[i - 1]} needs a value");
            // Each option copies the record with one value changed, so if one is given twice the
            // last counts.
            options = args[i] switch
            {
                "--overlay" => options with { Overlay = Next() },
                "--out" => options with { Out = Next() },
                "--content" => options with { Content = Next() },
                "--missing" => options with { Missing = true },
                "--release" => options with { Release = ReleaseOf(Next()) },
                _ => throw new ContentException($"\"{args[i]}\" is no option\n{Usage}"),
            };
        }
        return options;
    }
    /// <summary>
    /// Refuses 0, negative numbers, words and whatever is too large for an int.
    /// </summary>
    static int ReleaseOf(string text) =>
        int.TryParse(text, out int number) && number > 0 ? number : throw new ContentException("--release needs a number from 1 up");
}
