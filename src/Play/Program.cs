using System.Diagnostics;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;

namespace Play;

/// <summary>Prepares the practice content, starts the practice server and opens the client; what it does not know goes to the client.</summary>
public static class Program
{
    static readonly int[] FixedPorts = [20409, 20410, 20411, 20480];

    public static int Main(string[] args)
    {
        var root = Root();
        var content = Path.Combine(root, "out");
        var run = Path.Combine(root, "run");
        Directory.CreateDirectory(run);
        FileStream? building, own;
        while ((building = Claim(Path.Combine(run, "build.lock"))) is null) Thread.Sleep(100);
        using (building)
            if (Wait(Start(root, "ContentTool", ["build", "--out", content])) is not 0 and var failed) return failed;
        // Each window of a checkout has files of its own.
        var window = 1;
        while ((own = Claim(Path.Combine(run, $"window{window}.lock"))) is null) window++;
        using var held = own;
        var folder = Path.Combine(run, window == 1 ? "client" : $"client{window}");
        TakeNewContent(content, folder);
        List<string> client = ["--folder", folder, "--app", Path.Combine(content, "app"), .. args];
        if (args.Contains("--gallery")) client.AddRange(["--content", Path.Combine(root, "content")]);
        if (args.Contains("--gallery") || args.Contains("--offline")) return Wait(Start(root, "Client", client));
        var routes = Path.Combine(run, "routes.txt");
        using var first = Claim(Path.Combine(run, "server.lock"));
        if (first is null)
        {
            // A server runs already: its roles are met in this window too.
            for (var i = 0; i < 100 && !File.Exists(routes); i++) Thread.Sleep(100);
            return Wait(Start(root, "Client", [.. client, .. File.ReadLines(routes).SelectMany(r => new[] { "--route", r })]));
        }
        File.Delete(routes);
        List<string> server =
        [
            Path.Combine(content, "server"), "--web", Path.Combine(content, "web"), "--state", Path.Combine(run, "accounts.json"),
            .. args.Contains("--developer") ? ["--developer"] : Array.Empty<string>(),
            .. PortsTaken() ? ["--free-ports"] : Array.Empty<string>(),
        ];
        using var practice = Start(root, "Practice", server, true);
        try
        {
            List<string> told = [];
            string? line;
            while ((line = practice.StandardOutput.ReadLine()) is not (null or "ready"))
                if (line.StartsWith("route ", StringComparison.Ordinal)) told.Add(line[6..]);
            if (line is null)
            {
                // It could not start, and has said why.
                practice.WaitForExit();
                return practice.ExitCode;
            }
            File.WriteAllLines(routes, told);
            // Its lines go to the terminal; what is typed there goes to its console, until the window closes.
            new Thread(() => Show(practice)) { IsBackground = true }.Start();
            new Thread(() => Forward(practice)) { IsBackground = true }.Start();
            return Wait(Start(root, "Client", [.. client, .. told.SelectMany(r => new[] { "--route", r })]));
        }
        finally
        {
            practice.StandardInput.Close();
            if (!practice.WaitForExit(3000)) practice.Kill(true);
        }
    }

    // Held until this process ends; null while another one holds it.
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

    // New content counts as newly installed: the client copies it at once and does not ask whether to download it.
    static void TakeNewContent(string content, string folder)
    {
        const string version = "wexoVersion.ver";
        var installed = new FileInfo(Path.Combine(folder, "persistent", version));
        if (installed.Exists && installed.LastWriteTimeUtc < File.GetLastWriteTimeUtc(Path.Combine(content, "app", "Android", "firstPackage", version)))
            installed.Delete();
    }

    static void Show(Process practice)
    {
        while (practice.StandardOutput.ReadLine() is { } line) Console.WriteLine(line);
    }

    static void Forward(Process practice)
    {
        try
        {
            while (Console.ReadLine() is { } line) practice.StandardInput.WriteLine(line);
        }
        catch (IOException)
        {
            // The server has ended.
        }
    }

    static bool PortsTaken()
    {
        var used = IPGlobalProperties.GetIPGlobalProperties().GetActiveTcpListeners().Select(e => e.Port).ToHashSet();
        return FixedPorts.Any(used.Contains);
    }

    static Process Start(string root, string program, IEnumerable<string> arguments, bool talks = false)
    {
        var flavour = new DirectoryInfo(AppContext.BaseDirectory);
        var file = Path.Combine(root, "src", program, "bin", flavour.Parent!.Name, flavour.Name, program + ".dll");
        var info = new ProcessStartInfo("dotnet") { WorkingDirectory = root, RedirectStandardInput = talks, RedirectStandardOutput = talks };
        info.ArgumentList.Add(file);
        foreach (var argument in arguments) info.ArgumentList.Add(argument);
        return Process.Start(info)!;
    }

    static int Wait(Process process)
    {
        using (process)
        {
            // Whoever ends this process means the window too.
            using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, _ => process.Kill());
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
