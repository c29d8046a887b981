/*
 * Answers questions about the machine, partly from the system and partly from a state object kept
 * per runtime. Members that go through that state need the thread that owns the current runtime,
 * since Runtime.Current throws elsewhere; network, processor and memory figures are read afresh
 * without it. Graphics, battery and similar values report whatever was last set. The clipboard
 * goes through registered delegates and keeps its own text besides.
 */
using System.Diagnostics;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;

namespace Engine;

public enum Reachability { None, Carrier, LocalNetwork }

/// <summary>The machine. Properties without an effect here keep what they are given.</summary>
public static class Device
{
    sealed class State : RuntimeModule
    {
        public string? Id;
        public string GraphicsName = "", Clipboard = "";
        public int GraphicsMemory, QualityLevel, Orientation, SleepTimeout;
        public float Battery = 1;
        public bool Vibrating;
        public Func<string>? ReadClipboard;
        public Action<string>? WriteClipboard;
    }

    static State Current => Runtime.Current.Module<State>();

    /// <summary>
    /// Any available network counts as LocalNetwork; the call doesn't tell the kind of connection,
    /// so Carrier is never returned here.
    /// </summary>
    public static Reachability Reachability => NetworkInterface.GetIsNetworkAvailable() ? Reachability.LocalNetwork : Reachability.None;

    /// <summary>Hexadecimal digits without "-"; stays the same on one machine.</summary>
    public static string Id
    {
        get
        {
            // The first read in a runtime settles the id; later ones don't touch the file.
            if (Current.Id is { } known) return known;
            var stored = Storage.ReadText(StorageRoot.Data, "device.txt")?.Trim();
            // A missing text is null and fails the pattern too. Only 32 hexadecimal digits pass,
            // the form that the "N" format gives, so a cut or altered file leads to a new id.
            if (stored is not { Length: 32 } || !stored.All(char.IsAsciiHexDigit))
            {
                stored = Guid.NewGuid().ToString("N");
                var made = stored;
                Storage.TryWrite("device.txt", () => Storage.Write(StorageRoot.Data, "device.txt", made));
            }
            return Current.Id = stored;
        }
    }

    public static string Model => RuntimeInformation.ProcessArchitecture.ToString();
    public static string GraphicsName { get => Current.GraphicsName; set => Current.GraphicsName = value; }
    /// <summary>
    /// Shifting by 20 turns bytes into whole mebibytes, rounded down: 157,286,400 bytes give 150.
    /// </summary>
    public static int UsedMemory => (int)(Environment.WorkingSet >> 20);
    public static int GraphicsMemory { get => Current.GraphicsMemory; set => Current.GraphicsMemory = value; }
    public static int QualityLevel { get => Current.QualityLevel; set => Current.QualityLevel = value; }

    public static string Clipboard
    {
        // Without a reader, or when it returns null, the text last set here is the answer.
        get => Current.ReadClipboard?.Invoke() ?? Current.Clipboard;
        set
        {
            Current.Clipboard = value;
            Current.WriteClipboard?.Invoke(value);
        }
    }

    /// <summary>For the window: the clipboard of the system.</summary>
    internal static void UseClipboard(Func<string> read, Action<string> write) => (Current.ReadClipboard, Current.WriteClipboard) = (read, write);

    public static float Battery { get => Current.Battery; set => Current.Battery = value; }
    public static int Orientation { get => Current.Orientation; set => Current.Orientation = value; }
    public static int SleepTimeout { get => Current.SleepTimeout; set => Current.SleepTimeout = value; }
    public static bool Vibrating { get => Current.Vibrating; set => Current.Vibrating = value; }

    /// <summary>Opens an http or https address outside the program; anything else is refused. Headless it only says whether it would.</summary>
    public static bool OpenAddress(string address)
    {
        // Uri gives the scheme in lower case, so HTTPS in capitals passes too.
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
        {
            EngineLog.Warning($"Not opened, since it is no web address: {address}");
            return false;
        }
        if (App.Headless) return true;
        try
        {
            // The address travels as one argument, so nothing in it reaches a shell.
            var info = OperatingSystem.IsWindows() ? new ProcessStartInfo(uri.AbsoluteUri) { UseShellExecute = true }
                : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [uri.AbsoluteUri]);
            // Disposing frees only the handle; the started program runs on. True means that
            // starting threw nothing, not that a page was shown.
            using var opened = Process.Start(info);
            return true;
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, "opening an address");
            return false;
        }
    }
}
