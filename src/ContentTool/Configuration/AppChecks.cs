/*
 * Checks the JSON sources below app/ and reports names given twice in one object, names that the
 * client's assembly doesn't have, and text that can't be parsed. Run gathers the client's member
 * names once, then walks each document recursively. Mistakes go to build.Error, so one bad file
 * doesn't keep the next from being checked.
 */
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using System.Text.Json;
using Client;

namespace ContentTool;

/// <summary>What ships inside the program as it stands: nobody else reads it before a player starts.</summary>
static class AppChecks
{
    static readonly JsonDocumentOptions options = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public static void Run(BuildContext build)
    {
        var members = MembersOfClient();
        foreach (string file in build.Sources.Files("app", ".json"))
            try
            {
                string text = build.Sources.Read(file);
                using var document = JsonDocument.Parse(text, options);
                Names(document.RootElement);

                void Names(JsonElement element)
                {
                    if (element.ValueKind == JsonValueKind.Array)
                        foreach (var entry in element.EnumerateArray()) Names(entry);
                    if (element.ValueKind != JsonValueKind.Object) return;
                    // A new set per object, so the same name may stand in two different objects.
                    // It minds upper and lower case, while the lookup among the client's members
                    // doesn't.
                    var seen = new HashSet<string>();
                    foreach (var entry in element.EnumerateObject())
                    {
                        string place = $"{file}({text.AsSpan(0, Math.Max(text.IndexOf($"\"{entry.Name}\"", StringComparison.Ordinal), 0)).Count('\n') + 1})";
                        if (!seen.Add(entry.Name)) build.Error($"{place}: \"{entry.Name}\" is given twice");
                        // The wordings are kept by the originals that they stand for.
                        if (file != "app/wording.json" && !members.Contains(entry.Name)) build.Error($"{place}: the client reads no \"{entry.Name}\"");
                        Names(entry.Value);
                    }
                }
            }
            catch (JsonException e)
            {
                // JsonException counts lines from zero.
                build.Error($"{file}({e.LineNumber + 1}): {e.Message}");
            }
    }
    static HashSet<string> MembersOfClient()
    {
        // Names come from the assembly's metadata, private members included. They aren't tied to a
        // type: a JSON name passes if any type there has such a field or property. The set is
        // complete before the reader is closed.
        using var file = new PEReader(File.OpenRead(typeof(DataManager).Assembly.Location));
        var reader = file.GetMetadataReader();
        return reader.FieldDefinitions.Select(field => reader.GetFieldDefinition(field).Name)
            .Concat(reader.PropertyDefinitions.Select(property => reader.GetPropertyDefinition(property).Name))
            .Select(reader.GetString).ToHashSet(StringComparer.OrdinalIgnoreCase);
    }
}
