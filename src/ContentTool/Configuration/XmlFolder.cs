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
            for (var node = part.FirstChild; node != null; node = node.NextSibling)
                if (node is XmlElement section && root[section.Name] is { } earlier) Merge(earlier, section, file);
                else root.AppendChild(joined.ImportNode(node, true));
        }
        return Write(joined);
    }

    static void Merge(XmlElement target, XmlElement section, string file)
    {
        foreach (XmlAttribute attribute in section.Attributes)
        {
            if (target.HasAttribute(attribute.Name))
                throw new ContentException($"{file}: {attribute.Name} of \"{section.Name}\" stands in an earlier file too");
            target.SetAttribute(attribute.Name, attribute.Value);
        }
        for (var node = section.FirstChild; node != null; node = node.NextSibling) target.AppendChild(target.OwnerDocument.ImportNode(node, true));
    }

    static string Write(XmlDocument document)
    {
        var text = new StringBuilder();
        var settings = new XmlWriterSettings { Indent = true, NewLineChars = "\n", OmitXmlDeclaration = true };
        using (var writer = XmlWriter.Create(text, settings)) document.Save(writer);
        return text.Append('\n').ToString();
    }
}
