using System.Net.Sockets;

namespace Practice;

/// <summary>Lets the terminals of further windows reach the console: a socket in the world's home, which only this user can open.</summary>
sealed class ConsoleDoor : IDisposable
{
    readonly string path;
    readonly Func<string, string> run;
    readonly Socket listener = new(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);

    ConsoleDoor(string path, Func<string, string> run)
    {
        (this.path, this.run) = (path, run);
        File.Delete(path);
        listener.Bind(new UnixDomainSocketEndPoint(path));
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite);
        listener.Listen();
        new Thread(Answer) { IsBackground = true }.Start();
    }

    /// <summary>Null where the home's path is too long for a socket: then only the first terminal has the console.</summary>
    public static ConsoleDoor? Open(string path, Func<string, string> run)
    {
        try
        {
            return new(path, run);
        }
        catch (Exception e) when (e is ArgumentException or SocketException)
        {
            return null;
        }
    }

    void Answer()
    {
        try
        {
            while (true)
            {
                var caller = new NetworkStream(listener.Accept(), true);
                new Thread(() => Talk(caller)) { IsBackground = true }.Start();
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            // The world ends.
        }
    }

    void Talk(NetworkStream caller)
    {
        try
        {
            using var lines = new StreamReader(caller);
            using var answers = new StreamWriter(caller) { AutoFlush = true };
            while (lines.ReadLine() is { } line)
                if (line.Trim().Length > 0) answers.WriteLine(run(line));
        }
        catch (IOException)
        {
            // That window has ended.
        }
    }

    public void Dispose()
    {
        listener.Dispose();
        File.Delete(path);
    }
}
