/*
 * Folds the XML files of a source folder into one document text, and leads a mistake found in an
 * element back to a source file and line. Join parses each file, lets Merge unite sections of
 * equal name, and has Write turn the result into text. PlaceOf goes the other way, searching the
 * raw sources for an opening tag that IsTagOf accepts.
 */
using System.Text;
using System.Xml;
using Client;

namespace ContentTool;

/// <summary>Joins the small documents of a folder into one, in name order. Sections of one name become one.</summary>
static class XmlFolder
{
    public static string Join(SourceTree sources, string folder)
    {
        var joined = new XmlDocument();
        var root = (XmlElement)joined.AppendChild(joined.CreateElement("root"))!;
        foreach (string file in sources.Files(folder, ".xml"))
        {
            XmlElement part;
            try
            {
                part = ConfigXml.ParseRoot(sources.Read(file));
            }
            catch (Exception e) when (e is XmlException or FormatException)
            {
                throw new ContentException($"{file}: {e.Message}", e);
            }
            // Only the children of a file's root are taken over; its own attributes are dropped.
            // Nodes belong to their document, so they must be imported first.
            for (var node = part.FirstChild; node != null; node = node.NextSibling)
                if (node is XmlElement section && root[section.Name] is { } earlier) Merge(earlier, section, file);
                else root.AppendChild(joined.ImportNode(node, true));
        }
        return Write(joined);
    }

    /// <summary>File and line of the element that a mistake stands in; the given source where neither is known.</summary>
    public static string PlaceOf(Exception mistake, SourceTree sources, string source)
    {
        if (mistake is not ConfigException { Element: var element }) return source;
        // True sorts after false, so descending order tries the files whose path starts with the
        // source first.
        foreach (string file in sources.Files("config", ".xml").OrderByDescending(file => file.StartsWith(source, StringComparison.Ordinal)))
        {
            string text = sources.Read(file), tag = "<" + element.Name;
            for (int at = text.IndexOf(tag, StringComparison.Ordinal); at >= 0; at = text.IndexOf(tag, at + 1, StringComparison.Ordinal))
                if (text.IndexOf('>', at) is > 0 and var end && IsTagOf(element, text[at..end])) return $"{file}({text.AsSpan(0, at).Count('\n') + 1})";
        }
        return source;
    }

    /// <summary>
    /// Cuts name and known attributes out of the tag; whatever is left rejects it. Searching
    /// "&lt;item" also hits "&lt;items&gt;", where the "s" remains. A tag lacking some attributes
    /// passes, as when a merged section got them from several files.
    /// </summary>
    static bool IsTagOf(XmlElement element, string tag)
    {
        string rest = tag[(element.Name.Length + 1)..];
        foreach (XmlAttribute attribute in element.Attributes)
            foreach (char mark in "\"'") rest = rest.Replace($"{attribute.Name}={mark}{attribute.Value}{mark}", "");
        return rest.Trim(' ', '\n', '\t', '/').Length == 0;
    }

    static void Merge(XmlElement target, XmlElement section, string file)
    {
        foreach (XmlAttribute attribute in section.Attributes)
        {
            // Even an equal value is refused.
            if (target.HasAttribute(attribute.Name))
                throw new ContentException($"{file}: {attribute.Name} of \"{section.Name}\" stands in an earlier file too");
            target.SetAttribute(attribute.Name, attribute.Value);
        }
        // Children are appended without merging them by name.
        for (var node = section.FirstChild; node != null; node = node.NextSibling) target.AppendChild(target.OwnerDocument.ImportNode(node, true));
    }

    static string Write(XmlDocument document)
    {
        var text = new StringBuilder();
        var settings = new XmlWriterSettings { Indent = true, NewLineChars = "\n", OmitXmlDeclaration = true };
        // The writer buffers, so it must be disposed before the text is read.
        using (var writer = XmlWriter.Create(text, settings)) document.Save(writer);
        return text.Append('\n').ToString();
    }
}
