/*
 * Turns the typed text into the one that is laid out, and notes where its links and pictures will
 * stand. GetOutputText goes from bracket to bracket, and Replace decides on each tag and appends
 * to the shared builder. Positions count the characters of the output, tags included, with four
 * vertices each; building the mesh relies on this.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Client;

public sealed partial class InlineText
{
    readonly StringBuilder textBuilder = new();
    /// <summary>The pictures by the number of the first vertex of their empty box.</summary>
    readonly Dictionary<int, SpriteTagInfo> _SpriteInfo = [];
    readonly List<HrefInfo> _ListHrefInfos = [];

    internal IReadOnlyList<HrefInfo> Links => _ListHrefInfos;

    [GeneratedRegex(@"hyperlk_(\S+)")]
    private static partial Regex _HyperlinkRegex();

    [GeneratedRegex(@"<color=#(\w+?)>")]
    private static partial Regex colorRegex();

    /// <summary>The text that is laid out: links without their brackets, an empty box for each picture.</summary>
    public string GetOutputText()
    {
        _SpriteInfo.Clear();
        _ListHrefInfos.Clear();
        isContainSprite = false;
        var text = Value;
        if (!text.Contains('[')) return text;
        textBuilder.Clear();
        var copied = 0;
        for (var start = text.IndexOf('['); start >= 0; start = text.IndexOf('[', start))
        {
            // A tag holds at least one character and ends at the first bracket behind it. Where none comes, no later tag ends either.
            var end = start + 2 < text.Length ? text.IndexOf(']', start + 2) : -1;
            if (end < 0) break;
            // A refused tag leaves "copied" alone, so it goes out unchanged with the next piece or
            // the tail.
            if (Replace(text, copied, start, end)) copied = end + 1;
            start = end + 1;
        }
        return textBuilder.Append(text, copied, text.Length - copied).ToString();
    }

    bool Replace(string text, int copied, int start, int end)
    {
        var hash = text.IndexOf('#', start + 1, end - start - 1);
        // Refuses a tag without "#" (-1), with nothing before it or with nothing behind it.
        if (hash <= start + 1 || hash == end - 1) return false;
        string head = text[(start + 1)..hash], body = text[(hash + 1)..end];
        if (_HyperlinkRegex().Match(head) is { Success: true } link)
        {
            textBuilder.Append(text, copied, start - copied);
            var first = textBuilder.Length;
            textBuilder.Append(body);
            // In "Hi [hyperlk_7#shop]" the link covers characters 3 to 6 of "Hi shop": startIndex
            // is 12, endIndex 7 * 4 - 2 = 26. Without a color tag in the body, linkColor is empty.
            _ListHrefInfos.Add(new()
            {
                key = link.Groups[1].Value, name = body, linkColor = colorRegex().Match(body).Groups[1].Value,
                startIndex = first * 4, endIndex = textBuilder.Length * 4 - 2,
            });
            return true;
        }
        // Only plain digits pass, without sign or blanks. A picture that the manager doesn't know
        // stays as typed.
        if (!int.TryParse(head, NumberStyles.None, null, out var id) || !_InlineManager.Alive() || _InlineManager.FindGroup(id, body) is not { } group) return false;
        textBuilder.Append(text, copied, start - copied);
        var box = new SpriteTagInfo { _assetID = id, _Tag = body, _Size = new(group.size * group.width, group.size), _UV = group.listSpriteInfor[0].uv };
        // Taken before the box is appended, so the key is the first vertex of its "<". FindBoxes
        // and PlaceSprites would miss their characters if anything were put in front later.
        isContainSprite |= _SpriteInfo.TryAdd(textBuilder.Length * 4, box);
        textBuilder.Append(CultureInfo.InvariantCulture, $"<quad size={group.size:G7} width={group.width:G7} />");
        return true;
    }
}
