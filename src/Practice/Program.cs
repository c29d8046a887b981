using System.Runtime.InteropServices;

namespace Practice;

public static class Program
{
    /// <summary>Runs until its input ends: <c>Practice DATA [--web DIR] [--state FILE] [--free-ports] [--developer] [--quiet]</c>.</summary>
    public static int Main(string[] args)
    {
        string? After(string name) => Array.IndexOf(args, name) is >= 0 and var i && i + 1 < args.Length ? args[i + 1] : null;
        if (args.Length == 0)
        {
            Console.Error.WriteLine("Practice DATA [--web DIR] [--state FILE] [--free-ports] [--developer] [--quiet]");
            return 2;
        }
        PracticeServer server;
        try
        {
            server = PracticeServer.Start(new PracticeOptions
            {
                Folder = args[0], WebFolder = After("--web"), StateFile = After("--state"), FixedPorts = !args.Contains("--free-ports"),
                Developer = args.Contains("--developer"), Say = args.Contains("--quiet") ? null : Console.WriteLine,
            });
        }
        catch (Exception e) when (e is IOException or System.Net.Sockets.SocketException)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
        // Whoever is interrupted keeps the accounts too. The second to end waits for the first.
        void End()
        {
            lock (server) server.Dispose();
        }

        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, _ => End());
        using var stopped = PosixSignalRegistration.Create(PosixSignal.SIGTERM, _ => End());
        try
        {
            foreach (var route in server.Routes) Console.WriteLine($"route {route}");
            Console.WriteLine("ready");
            while (Console.ReadLine() is { } line)
            {
                if (line.Trim() == "quit") break;
                if (line.Trim().Length > 0) Console.WriteLine(server.Run(line));
            }
        }
        finally
        {
            End();
        }
        return 0;
    }
}
