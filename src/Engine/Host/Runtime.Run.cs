using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine;

public sealed partial class Runtime
{
    /// <summary>Runs frames at <see cref="App.TargetFrameRate"/> until the program quits.</summary>
    public void Run()
    {
        var last = Stopwatch.GetTimestamp();
        double owed = 0;
        while (!App.Quitting)
        {
            var length = 1.0 / App.TargetFrameRate;
            while (true)
            {
                Window?.Poll();
                var left = length - owed - Stopwatch.GetElapsedTime(last).TotalSeconds;
                if (left <= 0) break;
                // Sleep is only exact to about a millisecond; the last part is waited out.
                if (left > 0.0015) Thread.Sleep(1);
                else Thread.SpinWait(50);
            }
            var now = Stopwatch.GetTimestamp();
            var passed = Stopwatch.GetElapsedTime(last, now).TotalSeconds;
            last = now;
            // What a frame came late is taken off the next one, as long as it is a matter of rounding.
            owed = Math.Clamp(owed + passed - length, 0, length / 4);
            if (Window != null)
            {
                Engine.App.SetPaused(Window.Minimised);
                if (Window.TakeCloseWish()) Engine.App.Quit();
            }
            Step((float)passed);
        }
    }

    /// <summary>
    /// The whole life of a program: start, frames, end, and the new start that <see cref="App.Restart"/> asks for. That one takes the place
    /// of this process where the system can do it. Elsewhere this one waits for it, so that whoever started the program sees one that went on.
    /// </summary>
    public static int RunProgram(RuntimeOptions options, Action start)
    {
        EngineLog.ConsoleLevel = LogLevel.Info;
        var data = new StorageFolders(options).Data;
        CrashFile.Install(data);
        Storage.TryWrite("what was compiled", () => WarmStart.Begin(Path.Combine(data, "compiled")));
        return RunOnce(options, start) == QuitReason.Restart ? StartAgain(options.Arguments) : Environment.ExitCode;
    }

    static QuitReason RunOnce(RuntimeOptions options, Action start)
    {
        AppState? app = null;
        IHostWindow? window;
        var over = new ManualResetEventSlim();

        // Whoever ends the process closes the window, unless nobody there listens any more.
        void Close(PosixSignalContext signal)
        {
            if (app == null) return;
            app.Quitting = true;
            signal.Cancel = over.Wait(TimeSpan.FromSeconds(3));
        }

        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Close);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Close);
        using (var runtime = new Runtime(options))
        {
            app = runtime.App;
            start();
            runtime.Run();
            window = runtime.Window;
        }
        // There is one window, and from here on it is the new one's.
        if (app.QuitReason == QuitReason.Restart) window?.Close();
        over.Set();
        return app.QuitReason;
    }

    static int StartAgain(string[] arguments)
    {
        var file = Environment.ProcessPath!;
        // Started through the runtime's own host, the program file is the first argument.
        string[] words = Path.GetFileNameWithoutExtension(file) == "dotnet" ? [Environment.GetCommandLineArgs()[0], .. arguments] : arguments;
        if (!OperatingSystem.IsWindows())
        {
            nint[] all = [.. words.Prepend(file).Select(Marshal.StringToCoTaskMemUTF8), 0];
            _ = Replace(all[0], all);
            EngineLog.Warning($"The system can't replace this process (error {Marshal.GetLastPInvokeError()}): it waits for the new one.");
        }
        using var next = Process.Start(new ProcessStartInfo(file, words) { UseShellExecute = false })!;
        void PassOn(PosixSignalContext signal)
        {
            signal.Cancel = true;
            if (!OperatingSystem.IsWindows()) Process.Start("kill", [next.Id.ToString()]).Dispose();
        }

        using var ended = PosixSignalRegistration.Create(PosixSignal.SIGTERM, PassOn);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, PassOn);
        // What the game has held isn't needed for waiting.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive);
        next.WaitForExit();
        return next.ExitCode;
    }

    /// <summary>Returns only when it has failed.</summary>
    [DllImport("libc", EntryPoint = "execv", SetLastError = true)]
    static extern int Replace(nint file, nint[] arguments);
}
