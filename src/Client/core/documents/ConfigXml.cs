using System.Globalization;
using System.Xml;

namespace Client;

/// <summary>Opens configuration documents, walks them, and reads the numbers that texts hold. Numbers are strict unless a name says "OrZero".</summary>
public static class ConfigXml
{
    static readonly XmlReaderSettings settings = new() { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null };

    /// <summary>The document element; insignificant white space is dropped, comments stay as nodes.</summary>
    public static XmlElement Parse(string text)
    {
        var document = new XmlDocument { XmlResolver = null };
        using var reader = XmlReader.Create(new StringReader(text), settings);
        document.Load(reader);
        return document.DocumentElement!;
    }

    public static XmlElement ParseRoot(string text, string name = "root")
    {
        var root = Parse(text);
        return root.Name == name ? root : throw new FormatException($"The document element is \"{root.Name}\", not \"{name}\"");
    }

    /// <summary>Every child node, each of which has to be an element.</summary>
    public static IEnumerable<XmlElement> Elements(this XmlElement parent)
    {
        for (var node = parent.FirstChild; node != null; node = node.NextSibling)
            yield return node as XmlElement ?? throw new FormatException($"\"{parent.Name}\" holds a {node.NodeType}; only elements may stand there");
    }

    public static IEnumerable<XmlElement> Children(this XmlElement parent, string name)
    {
        foreach (XmlNode child in parent.ChildNodes)
            if (child is XmlElement found && found.Name == name) yield return found;
    }

    public static XmlElement Need(this XmlElement parent, string name) =>
        parent[name] ?? throw new ConfigException(parent, $"\"{name}\" is missing in it");

    /// <summary>One record for each element, read by the record itself.</summary>
    public static IEnumerable<T> Records<T>(this IEnumerable<XmlElement> elements, Action<T, XmlElement> read) where T : new()
    {
        foreach (var element in elements)
        {
            var record = new T();
            try
            {
                read(record, element);
            }
            catch (Exception e) when (e is not ConfigException)
            {
                throw new ConfigException(element, e.Message, e);
            }
            yield return record;
        }
    }

    /// <summary>Puts the records in place of what the map holds. A key that comes twice is an error, which leaves the records before it.</summary>
    public static void Refill<K, V>(this Dictionary<K, V> map, IEnumerable<V> records, Func<V, K> key) where K : notnull
    {
        map.Clear();
        foreach (var record in records) map.Add(key(record), record);
    }

    /// <summary>The same with one record for each element of a section.</summary>
    public static void Refill<K, V>(this Dictionary<K, V> map, XmlElement section, Action<V, XmlElement> read, Func<V, K> key) where K : notnull where V : new() =>
        map.Refill(section.Elements().Records(read), key);

    public static int Int(string text) => int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);
    public static uint UInt(string text) => uint.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);
    public static ushort UShort(string text) => ushort.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);
    public static byte Byte(string text) => byte.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);

    /// <summary>Sign, point and exponent, but no thousands separators.</summary>
    public static float Float(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);

    public static bool TryInt(string text, out int value) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);

    public static float FloatOrZero(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : 0;

    /// <summary>Every piece as a number; an empty piece is an error.</summary>
    public static void AddUInts(this ICollection<uint> list, string text, char separator)
    {
        foreach (var piece in text.Split(separator)) list.Add(UInt(piece));
    }

    /// <summary>Three numbers joined by a character; fewer parts are an error, further ones are passed over.</summary>
    public static Vector3 Vector(string text, char separator)
    {
        var parts = text.Split(separator);
        if (parts.Length < 3) throw new FormatException($"\"{text}\" does not hold three numbers");
        return new(Float(parts[0]), Float(parts[1]), Float(parts[2]));
    }

    /// <summary>The same, where an empty part stands for 0.</summary>
    public static Vector3 VectorWithGaps(string text, char separator)
    {
        var parts = text.Split(separator);
        if (parts.Length < 3) throw new FormatException($"\"{text}\" does not hold three numbers");
        return new(Part(0), Part(1), Part(2));

        float Part(int index) => parts[index].Length == 0 ? 0 : Float(parts[index]);
    }
}
