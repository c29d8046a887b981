using System.Xml;

namespace Client;

/// <summary>Reads attributes of configuration elements; a malformed number is an error of the configuration.</summary>
public static class XmlAttributes
{
    public static int Int(this XmlElement element, string name) => Number(element, name, int.Parse);

    public static uint UInt(this XmlElement element, string name) => Number(element, name, uint.Parse);

    public static byte Byte(this XmlElement element, string name) => Number(element, name, ConfigXml.Byte);

    public static float Float(this XmlElement element, string name) => Number(element, name, ConfigXml.Float);

    static T Number<T>(XmlElement element, string name, Func<string, T> parse)
    {
        try
        {
            return parse(element.GetAttribute(name));
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            throw new ConfigException(element, element.HasAttribute(name) ? $"{name} can't be \"{element.GetAttribute(name)}\"" : $"{name} is missing", e);
        }
    }

    /// <summary>The number, or the given value when the attribute doesn't exist; an empty one is still an error.</summary>
    public static int IntIfPresent(this XmlElement element, string name, int otherwise = 0) =>
        element.HasAttribute(name) ? element.Int(name) : otherwise;

    public static byte ByteIfPresent(this XmlElement element, string name, byte otherwise = 0) =>
        element.HasAttribute(name) ? element.Byte(name) : otherwise;

    /// <summary>The number, or <paramref name="missing"/> when the attribute is absent or empty.</summary>
    public static int IntOr(this XmlElement element, string name, int missing = 0) => element.GetAttribute(name).Length == 0 ? missing : element.Int(name);

    public static uint UIntOr(this XmlElement element, string name, uint missing = 0) => element.GetAttribute(name).Length == 0 ? missing : element.UInt(name);

    /// <summary>A text that may be empty but has to be there.</summary>
    public static string NeedText(this XmlElement element, string name) => element.HasAttribute(name)
        ? element.GetAttribute(name)
        : throw new ConfigException(element, $"{name} is missing");

    public static float FloatOr(this XmlElement element, string name, float missing = 0) => element.GetAttribute(name).Length == 0 ? missing : element.Float(name);

    /// <summary>The number, or 0 when the attribute holds none.</summary>
    public static int IntOrZero(this XmlElement element, string name) =>
        int.TryParse(element.GetAttribute(name), out int value) ? value : 0;

    public static uint UIntOrZero(this XmlElement element, string name) =>
        uint.TryParse(element.GetAttribute(name), out uint value) ? value : 0;

    public static float FloatOrZero(this XmlElement element, string name) => ConfigXml.FloatOrZero(element.GetAttribute(name));

    /// <summary>Whether the text is exactly "1".</summary>
    public static bool IsOne(this XmlElement element, string name) => element.GetAttribute(name) == "1";
}
