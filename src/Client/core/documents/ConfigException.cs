using System.Xml;

namespace Client;

/// <summary>A mistake in a configuration document. The message begins with the element that it stands in.</summary>
public sealed class ConfigException(XmlElement element, string message, Exception? inner = null) : FormatException($"{TagOf(element)}: {message}", inner)
{
    public XmlElement Element => element;

    static string TagOf(XmlElement element) =>
        $"<{string.Join(' ', element.Attributes.Cast<XmlAttribute>().Select(attribute => $"{attribute.Name}=\"{attribute.Value}\"").Prepend(element.Name))}>";
}
