using System.Xml;

namespace Client;

/// <summary>Reads attributes of configuration elements; a malformed number is an error of the configuration.</summary>
public static class XmlAttributes
{
    public static int Int(this XmlElement element, string name) => int.Parse(element.GetAttribute(name));

    public static uint UInt(this XmlElement element, string name) => uint.Parse(element.GetAttribute(name));

    public static byte Byte(this XmlElement element, string name) => ConfigXml.Byte(element.GetAttribute(name));

    public static float Float(this XmlElement element, string name) => ConfigXml.Float(element.GetAttribute(name));

    /// <summary>The number, or the given value when the attribute doesn't exist; an empty one is still an error.</summary>
    public static int IntIfPresent(this XmlElement element, string name, int otherwise = 0) =>
        element.HasAttribute(name) ? element.Int(name) : otherwise;

    public static byte ByteIfPresent(this XmlElement element, string name, byte otherwise = 0) =>
        element.HasAttribute(name) ? element.Byte(name) : otherwise;

    /// <summary>The number, or <paramref name="missing"/> when the attribute is absent or empty.</summary>
    public static int IntOr(this XmlElement element, string name, int missing = 0)
    {
        string text = element.GetAttribute(name);
        return text.Length == 0 ? missing : int.Parse(text);
    }

    public static uint UIntOr(this XmlElement element, string name, uint missing = 0)
    {
        string text = element.GetAttribute(name);
        return text.Length == 0 ? missing : uint.Parse(text);
    }

    /// <summary>A text that may be empty but has to be there.</summary>
    public static string NeedText(this XmlElement element, string name) => element.HasAttribute(name)
        ? element.GetAttribute(name)
        : throw new FormatException($"\"{element.Name}\" has no attribute \"{name}\"");

    public static float FloatOr(this XmlElement element, string name, float missing = 0)
    {
        string text = element.GetAttribute(name);
        return text.Length == 0 ? missing : ConfigXml.Float(text);
    }

    /// <summary>The number, or 0 when the attribute holds none.</summary>
    public static int IntOrZero(this XmlElement element, string name) =>
        int.TryParse(element.GetAttribute(name), out int value) ? value : 0;

    public static uint UIntOrZero(this XmlElement element, string name) =>
        uint.TryParse(element.GetAttribute(name), out uint value) ? value : 0;

    public static float FloatOrZero(this XmlElement element, string name) => ConfigXml.FloatOrZero(element.GetAttribute(name));

    /// <summary>Whether the text is exactly "1".</summary>
    public static bool IsOne(this XmlElement element, string name) => element.GetAttribute(name) == "1";
}
