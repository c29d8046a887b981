/*
 * Holds one explanation, filled from an XML element by From or through a StreamFields by Fields.
 */
using System.Xml;

namespace Client;

/// <summary>One fixed explanation. A size with a 0 in it means: as large as its text.</summary>
[LuaVisible]
public sealed class TooltipsCfg : IStreamRecord
{
    public int id;
    public string title = "";
    public string content = "";
    public Vector2 size;
    public int textAnchor;

    /// <summary>
    /// A missing title or text becomes empty, and a backslash followed by n in the text becomes a
    /// real line break.
    /// </summary>
    internal static TooltipsCfg From(XmlElement entry) => new()
    {
        id = entry.Int("id"),
        title = entry["title"]?.InnerText ?? "",
        content = (entry["text"]?.InnerText ?? "").Replace("\\n", "\n"),
        size = new(entry.FloatOr("width"), entry.FloatOr("height")),
        textAnchor = entry.IntOr("textAnchor"),
    };

    /// <summary>
    /// The order of these calls is the order of the fields in the stream, so reader and writer must
    /// agree on it.
    /// </summary>
    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref id);
        s.Field(ref title);
        s.Field(ref content);
        s.Field(ref size);
        s.Field(ref textAnchor);
    }
}
