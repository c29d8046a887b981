using System.Globalization;
using System.Text.RegularExpressions;

namespace Practice;

/// <summary>
/// What the rows of content/server/*.txt may hold. The content tool and the server read these files through this one list, so that a new field is
/// one more word here, and a new file one more line.
/// </summary>
static class ServerFields
{
    /// <summary>
    /// A paragraph for each form of a file's rows; a row has the first form whose first field it has. "*" marks the fields that make up its key,
    /// which no other row may have, "!" those that have to be there as well. Behind ":" stands what a field holds, see <see cref="Kinds"/>.
    /// </summary>
    const string Forms = """
        accounts    refuse*:whole account*:text
        accounts    account*:text role*:text job:1..6 level:1..999 money:whole gold:whole full:1 direct:1 gives:piles
        arena       place*:whole name!:text job!:1..4 level!:1..999
        attributes  kind*:whole name!:attribute worth!:number times:whole
        attributes  name*:attribute worth!:number
        chatter     hears*:text say*:text
        chatter     say*:text
        drops       key*:text item*:item count:1..999 chance:chance
        dungeons    map*:map waves!:waves
        guilds      name*:text master!:text job!:1..6 level!:1..99 members!:1..200 alliance:1..9 group:1..9 notice:text take:1..999 power:whole
        guilds      store*:item
        guilds      sells*:item points!:whole
        hall        product*:text cash!:whole gold!:whole
        items       id*:item heal:whole gold:whole gives:piles costs:whole vip:1..15 soul:whole finds:find buried:being lends:skill state:1..199 lasts:whole
                    burns:whole hand:look body:whole stars:1..9 inborn:ranges spirit:ranges adds:whole twice:whole throws:skill
        maps        id*:map x!:whole y!:whole type:whole flag:whole name:text file:text level:whole shown:whole marks:whole
        mounts      id*:mount name:text seats:1..2
        npcs        id*:being name:text type:whole level:1..999 hp:whole damage:whole speed:1..60000 skill:skill exp:whole drops:find talk:talk
                    fights:0..1 to:maps wakes:being radius:number
        publisher   product*:text cash!:whole gold!:whole
        recipes     from*:item count!:2..99 makes!:item price!:whole
        robots      name*:text job!:1..6 level!:1..999 map!:map at:place walk:places tour:places horse:mount jumps:0..1 member:whole
        shops       gold!:whole npc*:seller item*:item
        shops       price!:whole npc*:seller item*:item
        skills      id*:skill level:whole reach:number cool:number damage:whole after:number area:number line:number push:number health:whole
                    aimed:1 dash:1 rage:1 dance:1 brick:1 all:1 buff:buff stun:1..199 rams:skill of:1..9 place:0..9 wider:number broader:number
                    harder:number heals:number hardy:number plain:number
        talk        key*:text text!:speech say:speech answer:speech
        tasks       id*:task name:text text!:text type:1..99 level:whole after:task start:being again:1 grows:1 exp!:whole money:whole item:piles steps:text
        wire        itemTail*:whole figures!:whole states!:whole infos!:whole
        """;

    /// <summary>What people say by rule, besides what npcs.txt and the steps of tasks have them say.</summary>
    public static readonly string[] SpokenByRule = ["daily.accept", "mason.gives", "mason.busy", "builder.waits", "builder.pays"];

    /// <summary>How a value has to look, and what it is called. Ranges such as "1..6" need no line; all that isn't here is the number of a row elsewhere.</summary>
    static readonly Dictionary<string, (Regex Form, string Called)> Kinds = new()
    {
        ["text"] = (new("^[^\"]+$"), "text without quotation marks"),
        ["speech"] = (new("^[^\"()]+$"), "text without brackets and quotation marks"),
        ["find"] = (new(@"^\w+$"), "word"),
        ["talk"] = (new(@"^\w+$"), "word"),
        ["attribute"] = (new(@"^\w+$"), "word"),
        ["whole"] = (new(@"^\d{1,9}$"), "whole number from 0 up"),
        ["seller"] = (new(@"^\d{1,9}$"), "whole number from 0 up"),
        ["number"] = (new(@"^\d{1,9}(\.\d+)?$"), "number from 0 up"),
        ["chance"] = (new(@"^(1|0?\.\d*[1-9]\d*)$"), "chance above 0 and up to 1, such as 0.25"),
        ["maps"] = (new(@"^[1-9]\d{0,8}( [1-9]\d{0,8})*$"), "map, or list of maps such as 100 101"),
        ["piles"] = (new(@"^[1-9]\d*(/[1-9]\d*)*x[1-9]\d{0,3}( [1-9]\d*(/[1-9]\d*)*x[1-9]\d{0,3})*$"), "list of things with their number, such as 1001x3"),
        ["waves"] = (new(@"^[1-9]\d*x[1-9]\d?( [1-9]\d*x[1-9]\d?)*$"), "list of monsters with their number, such as 2001x4"),
        ["place"] = (new(@"^\d{1,4}(\.\d+)?,\d{1,4}(\.\d+)?$"), "place such as 83,164"),
        ["places"] = (new(@"^\d{1,4}(\.\d+)?,\d{1,4}(\.\d+)?( \d{1,4}(\.\d+)?,\d{1,4}(\.\d+)?)+$"), "list of places such as 80,160 100,160"),
        ["ranges"] = (new(@"^\d+:\d+-\d+( \d+:\d+-\d+)*$"), "list of attributes with their least and most, such as 5:10-40"),
    };

    static readonly Regex Id = new("^[1-9][0-9]{0,9}$");

    static readonly ILookup<string, Form> files = Read();

    sealed record Form(string File, List<Field> Fields);

    /// <summary>What a row may say under a name.</summary>
    public sealed record Field(string Name, string Kind, bool IsKey, bool IsNeeded);

    static ILookup<string, Form> Read()
    {
        var forms = new List<Form>();
        foreach (var line in Forms.Split('\n'))
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (line[0] != ' ') forms.Add(new(words[0], []));
            foreach (var word in words.Skip(line[0] == ' ' ? 0 : 1))
                if (word.Split(':') is [var name, var kind]) forms[^1].Fields.Add(new(name.TrimEnd('*', '!'), kind, name[^1] == '*', name[^1] is '*' or '!'));
        }
        return forms.ToLookup(form => form.File);
    }

    public static bool Knows(string file) => files.Contains(file);

    /// <summary>What the row with these names may say.</summary>
    public static IReadOnlyList<Field> Of(string file, Func<string, bool> has) => (files[file].FirstOrDefault(form => has(form.Fields[0].Name)) ?? files[file].Last()).Fields;

    /// <summary>All that is wrong with a row; <paramref name="known"/> holds the keys of the rows before it.</summary>
    public static IEnumerable<string> Mistakes(string file, IReadOnlyCollection<string> words, IReadOnlyCollection<string> names, Func<string, string> value, HashSet<string> known)
    {
        var fields = Of(file, names.Contains);
        if (words.Count > 0) yield return $"\"{words.First()}\" belongs to no field: a text with blanks needs quotation marks";
        foreach (var name in names)
            if (fields.FirstOrDefault(field => field.Name == name) is not { } field)
                yield return files[file].Any(form => form.Fields.Exists(f => f.Name == name)) ? $"such a row has no \"{name}\"" : $"{file}.txt has no field \"{name}\"; {nameof(ServerFields)}.cs lists all that it has";
            else if (Wrong(field.Kind, value(name)) is { } called) yield return $"{name}={value(name)} is no {called}";
        foreach (var field in fields)
            if (field.IsNeeded && !names.Contains(field.Name)) yield return $"{field.Name} is missing";
        var keys = fields.Where(field => field.IsKey).Select(field => $"{field.Name}={value(field.Name)}").ToList();
        if (!known.Add(string.Join(' ', keys.Prepend(fields[0].Name)))) yield return $"{string.Join(' ', keys)} is given twice";
    }

    /// <summary>What a field has to hold, if a value from elsewhere is nothing of the kind.</summary>
    public static string? Wrong(string file, string name, string? value) =>
        value is { Length: > 0 } ? Wrong(files[file].SelectMany(form => form.Fields).First(field => field.Name == name).Kind, value) : null;

    static string? Wrong(string kind, string value)
    {
        if (Kinds.TryGetValue(kind, out var known)) return known.Form.IsMatch(value) ? null : known.Called;
        if (!char.IsAsciiDigit(kind[0])) return Id.IsMatch(value) ? null : $"number of a {kind}";
        var ends = kind.Split("..");
        return int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out var number) && number >= int.Parse(ends[0]) && number <= int.Parse(ends[^1])
            ? null : ends.Length == 1 ? $"{kind}, the only value that it can have" : $"number from {ends[0]} to {ends[1]}";
    }
}
