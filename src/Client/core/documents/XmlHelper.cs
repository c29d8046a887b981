/*
 * Writes objects as XML and reads them back, in memory or in files. Both writing methods go
 * through XmlSerializeInternal, and reading a file ends in XmlDeserialize. The object's runtime
 * type shapes the document, so reading needs a T that matches it, and both directions need the
 * same encoding.
 */
using System.Text;
using System.Xml;
using System.Xml.Serialization;

namespace Client;

/// <summary>Whole objects as indented XML documents and back.</summary>
public static class XmlHelper
{
    static void XmlSerializeInternal(Stream stream, object o, Encoding encoding)
    {
        ArgumentNullException.ThrowIfNull(o);
        ArgumentNullException.ThrowIfNull(encoding);
        var settings = new XmlWriterSettings { Indent = true, IndentChars = "    ", NewLineChars = "\r\n", Encoding = encoding };
        using var writer = XmlWriter.Create(stream, settings);
        new XmlSerializer(o.GetType()).Serialize(writer, o);
    }

    public static string XmlSerialize(object o, Encoding encoding)
    {
        using var stream = new MemoryStream();
        // The writer is disposed on return, which flushes it but leaves the stream open; only then
        // can the stream be rewound and read.
        XmlSerializeInternal(stream, o, encoding);
        stream.Position = 0;
        using var reader = new StreamReader(stream, encoding);
        return reader.ReadToEnd();
    }

    public static void XmlSerializeToFile(object o, string path, Encoding encoding)
    {
        if (string.IsNullOrEmpty(path)) throw new ArgumentNullException(nameof(path));
        // Empties an existing file before anything is written, so the earlier document is gone
        // even if serialization fails.
        using var file = new FileStream(path, FileMode.Create, FileAccess.Write);
        XmlSerializeInternal(file, o, encoding);
    }

    public static T? XmlDeserialize<T>(string s, Encoding encoding)
    {
        if (string.IsNullOrEmpty(s)) throw new ArgumentNullException(nameof(s));
        ArgumentNullException.ThrowIfNull(encoding);
        using var stream = new MemoryStream(encoding.GetBytes(s));
        // Decoding through a reader makes the given encoding count, whatever the XML declaration
        // names.
        using var text = new StreamReader(stream, encoding);
        // A document with a DOCTYPE is refused.
        using var reader = XmlReader.Create(text, new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null });
        return (T?)new XmlSerializer(typeof(T)).Deserialize(reader);
    }

    public static T? XmlDeserializeFromFile<T>(string path, Encoding encoding)
    {
        if (string.IsNullOrEmpty(path)) throw new ArgumentNullException(nameof(path));
        ArgumentNullException.ThrowIfNull(encoding);
        // An empty file ends in the ArgumentNullException for s.
        return XmlDeserialize<T>(File.ReadAllText(path, encoding), encoding);
    }
}
