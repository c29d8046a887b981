/*
 * Holds the XML text of scenes and templates as a tree of mutable elements, each with the file and
 * line that error messages cite. Parse builds the tree in one pass over an XmlReader with a stack
 * of open elements, and ToText writes a tree back through Write, which calls itself for the
 * children. In between, attributes are read and changed by name through the indexer, and Copy
 * gives a tree that can be changed without touching its source. Malformed text leaves Parse as a
 * TemplateException around a TemplateError.
 */
using System.Text;
using System.Xml;

namespace Engine;

/// <summary>One element of a template's text form, with the file and line it came from.</summary>
public sealed class TemplateElement(string name, string file = "", int line = 0)
{
    public string Name { get; set; } = name;
    public string File => file;
    public int Line => line;
    public List<KeyValuePair<string, string>> Attributes { get; } = [];
    public List<TemplateElement> Children { get; } = [];
    public string Text { get; set; } = "";

    /// <summary>Null takes the attribute away.</summary>
    public string? this[string attribute]
    {
        get
        {
            foreach (var (key, value) in Attributes)
                if (key == attribute) return value;
            return null;
        }
        set
        {
            // An attribute that exists keeps its place in the list and a new one goes to the end,
            // so the order that ToText writes stays stable. Taking away an attribute that isn't
            // there does nothing.
            var at = Attributes.FindIndex(a => a.Key == attribute);
            if (value == null) { if (at >= 0) Attributes.RemoveAt(at); }
            else if (at >= 0) Attributes[at] = new(attribute, value);
            else Attributes.Add(new(attribute, value));
        }
    }

    public TemplateElement Copy()
    {
        var copy = new TemplateElement(Name, file, line) { Text = Text };
        // The pairs are immutable, so copying the list is enough; children are mutable and need a
        // copy of their own.
        copy.Attributes.AddRange(Attributes);
        foreach (var child in Children) copy.Children.Add(child.Copy());
        return copy;
    }

    /// <summary>Raises a <see cref="TemplateException"/> with the line when the text is no well-formed XML.</summary>
    public static TemplateElement Parse(string text, string file = "")
    {
        var settings = new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null, IgnoreComments = true, IgnoreProcessingInstructions = true };
        using var reader = XmlReader.Create(new StringReader(text), settings);
        var place = (IXmlLineInfo)reader;
        TemplateElement? root = null;
        var open = new Stack<TemplateElement>();
        try
        {
            while (reader.Read())
            {
                switch (reader.NodeType)
                {
                    case XmlNodeType.Element:
                        var element = new TemplateElement(reader.Name, file, place.LineNumber);
                        if (open.Count == 0) root = element;
                        else open.Peek().Children.Add(element);
                        // Has to be read before the loop moves the reader on to the attributes,
                        // since it then no longer speaks of the element. A self-closed element
                        // gets no EndElement event, so pushing it would turn its later siblings
                        // into its children.
                        var empty = reader.IsEmptyElement;
                        while (reader.MoveToNextAttribute()) element.Attributes.Add(new(reader.Name, reader.Value));
                        if (!empty) open.Push(element);
                        break;
                    case XmlNodeType.EndElement:
                        open.Pop();
                        break;
                    case XmlNodeType.Text or XmlNodeType.CDATA:
                        // Text split by child elements is trimmed piece by piece and joined
                        // without a gap: "a", a child and "b" give "ab".
                        open.Peek().Text += reader.Value.Trim();
                        break;
                }
            }
        }
        catch (XmlException e)
        {
            throw new TemplateException(new(file, e.LineNumber, Explain(e)));
        }
        return root ?? throw new TemplateException(new(file, 0, "The file is empty"));
    }

    /// <summary>What keeps a document from being read. The reader's own words for the most frequent mistakes help nobody.</summary>
    public static string Explain(XmlException mistake) => mistake.Message switch
    {
        var text when text.Contains("EntityName", StringComparison.Ordinal) => "an \"&\" that stands for itself is written \"&amp;\"",
        var text when text.Contains("attribute character", StringComparison.Ordinal) => "a \"<\" stands in an attribute: a quotation mark is missing before it",
        var text when text.Contains("0x3C", StringComparison.Ordinal) => "a \"<\" stands inside a tag: a \">\" is missing before it",
        var text => text,
    };

    public string ToText()
    {
        var text = new StringBuilder();
        var settings = new XmlWriterSettings { OmitXmlDeclaration = true, Indent = true, IndentChars = " ", NewLineChars = "\n" };
        // The writer buffers, so it has to be disposed before the builder is read.
        using (var writer = XmlWriter.Create(text, settings)) Write(writer);
        return text.Append('\n').ToString();
    }

    void Write(XmlWriter writer)
    {
        writer.WriteStartElement(Name);
        foreach (var (key, value) in Attributes) writer.WriteAttributeString(key, value);
        // Text comes before the children, wherever it stood among them when parsed.
        if (Text.Length > 0) writer.WriteString(Text);
        foreach (var child in Children) child.Write(writer);
        writer.WriteEndElement();
    }

    public override string ToString() => $"<{Name}> {File}:{Line}";
}

public readonly record struct TemplateError(string File, int Line, string Text)
{
    public override string ToString() => $"{File}({Line}): {Text}";
}

public sealed class TemplateException(TemplateError error) : Exception(error.ToString())
{
    public TemplateError Error => error;
}
