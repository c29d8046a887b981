/*
 * Hands the arguments to Gallery when --gallery is anywhere among them, before any parsing.
 * Otherwise the parsed options become the RuntimeOptions of the program, and a FormatException
 * from parsing ends in the usage text and exit code 2.
 */
namespace Client;

public static class Program
{
    public static int Main(string[] args)
    {
        if (args.Contains("--gallery")) return Gallery.Run(args);
        StartOptions options;
        try
        {
            options = StartOptions.Parse(args);
        }
        catch (FormatException e)
        {
            Console.Error.WriteLine(e.Message + "\n" + StartOptions.Usage);
            return 2;
        }
        return Runtime.RunProgram(new RuntimeOptions
        {
            Window = options.Headless ? null : new WindowOptions(),
            Folder = options.Folder,
            StreamingFolder = options.App,
            Arguments = args,
        }, options.Start);
    }
}
