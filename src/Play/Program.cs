using System.Diagnostics;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Engine;

namespace Play;

/// <summary>Prepares the practice content, starts the practice server and opens the client; what it does not know goes to the client.</summary>
public static class Program
{
    const string ServerIsGone = "The server has ended. Close this window with quit, and start the game again.";

    /// <summary>The window has ended; asked by the threads that show what the server says.</summary>
    static volatile bool closed;

    public static int Main(string[] args)
    {
        Terminal.MayClose();
        try
        {
            return Run(Root(), args);
        }
        catch (UnauthorizedAccessException e)
        {
            Console.Error.WriteLine($"{e.Message} Somebody else has started this checkout first: give yourself the folders \"run\" and \"out\", or delete them.");
            return 1;
        }
        catch (IOException e)
        {
            // As on a full disk.
            Console.Error.WriteLine(e.Message);
            return 1;
        }
    }

    static int Run(string root, string[] args)
    {
        if (args.Contains("--help"))
        {
            Console.Write(File.ReadAllText(Path.Combine(root, "src", "Play", "usage.txt")));
            return 0;
        }
        var content = Path.Combine(root, "out");
        var run = Path.Combine(root, "run");
        Directory.CreateDirectory(run);
        // One after another: the second finds the content built and the server started.
        using var turn = Turn(Path.Combine(run, "start.lock"));
        if (Wait(Start(root, "ContentTool", ["build", "--out", content])) is not 0 and var failed) return failed;
        // Each window of a checkout has files of its own.
        var window = 1;
        FileStream? own;
        while ((own = Claim(Path.Combine(run, $"window{window}.lock"))) is null) window++;
        using var held = own;
        var folder = Path.Combine(run, window == 1 ? "client" : $"client{window}");
        TakeNewContent(content, folder);
        List<string> client = ["--folder", folder, "--app", Path.Combine(content, "app"), .. args];
        if (args.Contains("--developer")) client.AddRange(["--project", root]);
        if (args.Contains("--menu")) client.AddRange(["--assets", Path.Combine(content, "Assets")]);
        if (args.Contains("--gallery")) client.AddRange(["--content", Path.Combine(root, "content")]);
        if (args.Contains("--gallery") || args.Contains("--offline"))
        {
            turn.Dispose();
            var alone = Start(root, "Client", client);
            Listen(() => null, alone, "This window is alone, without a server.");
            return Wait(alone);
        }

        // Shared by all who play. A server that finds nobody left holds it until it has ended.
        var players = Path.Combine(run, "players.lock");
        using var playing = Turn(players, FileShare.Read);
        var joins = Lives(run);
        if (joins && File.GetLastWriteTimeUtc(Path.Combine(content, "built.txt")) > File.GetLastWriteTimeUtc(Path.Combine(run, "routes.txt")))
            Console.WriteLine("The content has changed since this world began: its server still has the old one. Close all windows to begin it anew.");
        using var practice = joins ? null : StartServer(root, run, content, args);
        if (practice is { HasExited: true }) return practice.ExitCode;
        turn.Dispose();
        // The game hall starts the game with what it knows of the player. Words that follow take their place.
        if (args.Contains("hall")) client.InsertRange(0, [$"ID=hall{window}", .. File.ReadLines(Path.Combine(run, "hall.txt"))]);
        var game = Start(root, "Client", [.. client, .. File.ReadLines(Path.Combine(run, "routes.txt")).SelectMany(r => new[] { "--route", r })]);
        if (practice is not null) new Thread(() => Show(practice.StandardOutput)) { IsBackground = true }.Start();
        Listen(() => practice?.StandardInput ?? Join(Path.Combine(run, "console.sock")), game, "This window joined a world whose console is in another terminal.");
        var code = Wait(game);
        closed = true;
        if (practice is null) return code;
        playing.Dispose();
        var last = Claim(players);
        last?.Dispose();
        Leave(practice);
        if (last is null) Console.WriteLine("The world goes on for the other window.");
        else while (!practice.WaitForExit(3000) && Ends(players)) {}
        return code;
    }

    /// <summary>The server holds the file of those who play alone until it has saved what they have reached.</summary>
    static bool Ends(string players)
    {
        using var joined = Claim(players, FileShare.Read);
        return joined is null;
    }

    static bool Lives(string run)
    {
        using var free = Claim(Path.Combine(run, "server.lock"));
        return free is null;
    }

    /// <summary>Ready to be joined, or ended: then it has said why.</summary>
    static Process StartServer(string root, string run, string content, string[] args)
    {
        List<string> options = [Path.Combine(content, "server"), "--web", Path.Combine(content, "web"), "--home", run];
        if (args.Contains("--developer")) options.Add("--developer");
        var practice = Start(root, "Practice", options, true);
        while (practice.StandardOutput.ReadLine() is { } line)
            if (line == "ready") return practice;
            else Console.WriteLine(line);
        practice.WaitForExit();
        return practice;
    }

    static FileStream Turn(string file, FileShare share = FileShare.None)
    {
        while (true)
        {
            if (Claim(file, share) is { } turn) return turn;
            Thread.Sleep(50);
        }
    }

    // Held until this process ends; null while another one holds it.
    static FileStream? Claim(string file, FileShare share = FileShare.None)
    {
        try
        {
            return new(file, FileMode.OpenOrCreate, share == FileShare.None ? FileAccess.ReadWrite : FileAccess.Read, share);
        }
        catch (IOException) when (File.Exists(file))
        {
            return null;
        }
    }

    // New content counts as newly installed: the client copies it at once and does not ask whether to download it.
    static void TakeNewContent(string content, string folder)
    {
        const string version = "wexoVersion.ver";
        var installed = new FileInfo(Path.Combine(folder, "persistent", version));
        if (installed.Exists && installed.LastWriteTimeUtc < File.GetLastWriteTimeUtc(Path.Combine(content, "app", "Android", "firstPackage", version)))
            installed.Delete();
    }

    static void Show(StreamReader lines)
    {
        try
        {
            while (lines.ReadLine() is { } line) Console.WriteLine(line);
        }
        catch (IOException)
        {
            // The world has ended.
        }
        // It goes on behind the last window, unless somebody has killed it.
        if (!closed) Console.WriteLine(ServerIsGone);
    }

    static void Leave(Process practice)
    {
        try
        {
            practice.StandardInput.Close();
        }
        catch (IOException)
        {
            // It has ended, with a line that it never read.
        }
    }

    /// <summary>The console of a server that was started from another terminal; its answers show here.</summary>
    static StreamWriter? Join(string console)
    {
        try
        {
            var socket = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
            socket.Connect(new UnixDomainSocketEndPoint(console));
            var stream = new NetworkStream(socket, true);
            new Thread(() => Show(new(stream))) { IsBackground = true }.Start();
            return new(stream) { AutoFlush = true };
        }
        catch (Exception e) when (e is ArgumentException or SocketException)
        {
            return null;
        }
    }

    /// <summary>What is typed in the terminal goes to the server's console.</summary>
    static void Listen(Func<StreamWriter?> open, Process game, string withoutConsole) =>
        new Thread(() => Forward(open(), game, withoutConsole)) { IsBackground = true }.Start();

    static void Forward(StreamWriter? console, Process game, string withoutConsole)
    {
        try
        {
            while (Console.ReadLine() is { } line)
                if (line.Trim() == "quit") Close(game);
                else if (console is null) Console.WriteLine(withoutConsole + " quit closes the window.");
                else Tell(console, line);
        }
        catch (Exception e) when (e is IOException or InvalidOperationException)
        {
            // The server or the window has ended.
        }
    }

    static void Tell(StreamWriter console, string line)
    {
        try
        {
            console.WriteLine(line);
        }
        catch (IOException)
        {
            Console.WriteLine(ServerIsGone);
        }
    }

    static Process Start(string root, string program, IEnumerable<string> arguments, bool talks = false)
    {
        var flavour = new DirectoryInfo(AppContext.BaseDirectory);
        var file = Path.Combine(root, "src", program, "bin", flavour.Parent!.Name, flavour.Name, program + ".dll");
        // Windows ends all that belongs to a terminal as soon as its window is closed. Whoever talks to this program needs none.
        var info = new ProcessStartInfo("dotnet") { WorkingDirectory = root, RedirectStandardInput = talks, RedirectStandardOutput = talks, CreateNoWindow = talks };
        info.ArgumentList.Add(file);
        foreach (var argument in arguments) info.ArgumentList.Add(argument);
        return Process.Start(info)!;
    }

    /// <summary>Lets the program end by itself where the system has a way to ask for it.</summary>
    static void Close(Process process)
    {
        if (OperatingSystem.IsWindows())
        {
            // After the game's own restart the window belongs to a process below this one.
            if (!process.CloseMainWindow()) process.Kill(true);
        }
        else Process.Start("kill", [process.Id.ToString()]).Dispose();
    }

    static int Wait(Process process)
    {
        using (process)
        {
            // Whoever ends this process means the window too.
            using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, _ => Close(process));
            process.WaitForExit();
            return process.ExitCode;
        }
    }

    static string Root()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (File.Exists(Path.Combine(folder.FullName, "Game.slnx"))) return folder.FullName;
        throw new DirectoryNotFoundException("This program runs inside a checkout of the project.");
    }
}
