namespace Client;

public static class Program
{
    public static int Main(string[] args)
    {
        if (args.Contains("--gallery")) return Gallery.Run(args);
        return 0;
    }
}
