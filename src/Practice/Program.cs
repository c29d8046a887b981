using System.Runtime.InteropServices;
using Engine;

namespace Practice;

public static class Program
{
    const string Usage = "Practice DATA [--web DIR] [--home DIR] [--developer] [--quiet]";

    /// <summary>
    /// Runs until its input ends. The home keeps the accounts, and says whether the server lives and who plays: the server holds "server.lock",
    /// "routes.txt" tells where it is met, "hall.txt" with which words the game hall starts the game, "console.sock" takes console lines, every window shares "players.lock", and the world ends with the last one.
    /// </summary>
    public static int Main(string[] args)
    {
        Terminal.MayClose();
        string? After(string name) => Array.IndexOf(args, name) is >= 0 and var i && i + 1 < args.Length ? args[i + 1] : null;
        if (args.Length == 0)
        {
            Console.Error.WriteLine(Usage);
            return 2;
        }
        var home = After("--home");
        PracticeServer server;
        FileStream? living = null;
        try
        {
            if (home is not null)
            {
                living = Claim(Path.Combine(home, "server.lock")) ?? throw new IOException($"Another server plays in {home}");
                File.Delete(Path.Combine(home, "routes.txt"));
            }
            server = PracticeServer.Start(new PracticeOptions
            {
                Folder = args[0], WebFolder = After("--web"), StateFile = home is null ? null : Path.Combine(home, "accounts.json"), FixedPorts = true, KeepsHours = true,
                Developer = args.Contains("--developer"), Say = args.Contains("--quiet") ? null : Console.WriteLine,
            });
            if (home is not null)
            {
                WriteForOwner(Path.Combine(home, "hall.txt"), server.Hall.Words);
                File.WriteAllLines(Path.Combine(home, "routes.txt"), server.Routes);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or System.Net.Sockets.SocketException)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
        // The second to end waits for the first.
        void End()
        {
            lock (server) server.Dispose();
        }

        using var stopped = PosixSignalRegistration.Create(PosixSignal.SIGTERM, _ => End());
        // These mean the window of the terminal that this server was started from: others may play on.
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, signal => signal.Cancel = home is not null);
        using var left = PosixSignalRegistration.Create(PosixSignal.SIGHUP, signal => signal.Cancel = home is not null);
        try
        {
            using var door = home is null ? null : ConsoleDoor.Open(Path.Combine(home, "console.sock"), server.Run);
            Console.WriteLine("ready");
            while (Console.ReadLine() is { } line)
                if (line.Trim().Length > 0) Console.WriteLine(server.Run(line));
            if (home is null) return 0;
            // Kept to the end, so that a new window waits for that and starts a server of its own.
            FileStream? deserted;
            while ((deserted = Claim(Path.Combine(home, "players.lock"))) is null) Thread.Sleep(200);
            End();
            living!.Dispose();
            deserted.Dispose();
        }
        finally
        {
            End();
        }
        return 0;
    }

    /// <summary>A login key is among the lines.</summary>
    static void WriteForOwner(string path, IEnumerable<string> lines)
    {
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        // An older file would keep its rights.
        File.Delete(path);
        using var file = new StreamWriter(path, options);
        foreach (var line in lines) file.WriteLine(line);
    }

    // Null while another process has it.
    static FileStream? Claim(string file)
    {
        try
        {
            return new(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(file))
        {
            return null;
        }
    }
}
