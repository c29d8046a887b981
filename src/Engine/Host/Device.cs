namespace Engine;

public enum Reachability { None, Carrier, LocalNetwork }

public static class Device
{
    public static Reachability Reachability { get; set; } = Reachability.LocalNetwork;
    /// <summary>Hexadecimal digits without "-"; stays the same on one machine.</summary>
    public static string Id => "";
    public static string Model => "";
    public static string SystemName => "";
    public static string GraphicsName { get; set; } = "";
    /// <summary>In megabytes.</summary>
    public static int SystemMemory => 0;
    public static int GraphicsMemory { get; set; }
    public static int Processors => 1;
    public static int QualityLevel { get; set; }
    public static string Clipboard { get; set; } = "";
    public static float Battery { get; set; } = 1;
    public static int Orientation { get; set; }
    public static int SleepTimeout { get; set; }
    public static bool Vibrating { get; set; }
    /// <summary>Opens an http or https address outside the program; anything else is refused.</summary>
    public static bool OpenAddress(string address) => false;
}
