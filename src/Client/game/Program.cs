/*
 * Starts either the gallery or the game and turns failures into exit codes: 1 when there is no
 * window, 2 for a bad command line, otherwise what the run returns.
 */
namespace Client;

public static class Program
{
    public static int Main(string[] args)
    {
        Terminal.MayClose();
        try
        {
            return args.Contains("--gallery") ? Gallery.Run(args) : Play(args);
        }
        catch (NoWindowException e)
        {
            System.Console.Error.WriteLine(e.Message);
            return 1;
        }
    }

    static int Play(string[] args)
    {
        // Parsing comes before the runtime, so a wrong option ends the program before a window
        // opens.
        StartOptions options;
        try
        {
            options = StartOptions.Parse(args);
        }
        catch (FormatException e)
        {
            System.Console.Error.WriteLine(e.Message + "\n" + StartOptions.Usage);
            return 2;
        }
        return Runtime.RunProgram(new RuntimeOptions
        {
            Window = options.Headless ? null : new WindowOptions("Harbour"),
            Folder = options.Folder,
            StreamingFolder = options.App,
            Arguments = args,
        }, () =>
        {
            options.Start();
            FirstBlow.Prepare();
        });
    }
}
