/*
 * Writes the text files that the practice server reads, and the Lua tables that let the client
 * show the same prices, recipes and worth of attributes. Build is the entry: it runs ServerTables
 * and Whereabouts, then writes the result of one method for each of the larger files and puts the
 * short ones together itself. The sources are table rows, the server's own rows and XML documents
 * from the config folder. Each text file holds one entry a line, as name=value pairs, with lists
 * inside quotes and parted by spaces.
 */
using System.Globalization;
using System.Text;
using System.Xml;
using Client;

namespace ContentTool;

/// <summary>What the practice server reads: its own tables as they stand, and of the client's items what both have to agree on.</summary>
static class ServerFiles
{
    public const string Folder = "server/";

    /// <summary>
    /// Left the column of ObjBase_c, right the name it gets in goods.txt. A column that isn't
    /// listed here or in worn doesn't reach that file.
    /// </summary>
    static readonly (string Field, string Name)[] shared =
    [
        ("id", "id"), ("name", "name"), ("maxNum", "stack"), ("needJob", "jobs"), ("needLevel", "level"), ("propType", "type"), ("qualityLv", "quality"),
        ("selPrice", "sells"), ("rankLv", "rank"), ("maxLevel", "most"), ("propLv", "grade"), ("pos", "place"), ("repeatUseValue1", "teaches"),
    ];

    /// <summary>
    /// The same for ObjectUpBase_c and the step lines of forge.txt. Here maxhp becomes mxhp, the
    /// name that worn uses for goods, so both files call it alike.
    /// </summary>
    static readonly (string Field, string Name)[] steps =
    [
        ("upType", "type"), ("equipPos", "pos"), ("addLevel", "level"), ("costPrice", "price"), ("damage", "damage"), ("defence", "defence"), ("maxhp", "mxhp"),
        ("puncture", "puncture"), ("bang", "bang"), ("flex", "flex"), ("hurtBoss", "hurtBoss"),
    ];

    /// <summary>
    /// Columns of Property_c that are added to an item's line under their own names.
    /// </summary>
    static readonly string[] worn = ["damage", "defence", "mxhp", "puncture", "bang", "flex", "bang_rank", "dodge_rank"];

    public static void Build(BuildContext build)
    {
        ServerTables.Build(build);
        Whereabouts.Build(build);
        // Both sides of the game hall have to know its keys.
        if (build.Sources.Find("app/hall.json") is { } hall) build.WriteFile(Folder + "hall.json", File.ReadAllBytes(hall));
        build.WriteFile(Folder + "goods.txt", Encoding.UTF8.GetBytes(Goods(build)));
        build.WriteFile(Folder + "forge.txt", Encoding.UTF8.GetBytes(Forge(build)));
        build.Write("Assets/Lua/Data/goods.lua", Prices(build));
        build.Write("Assets/Lua/Data/recipes.lua", Recipes(build));
        build.Write("Assets/Lua/Data/worth.lua", Worth(build));
        // One line for each guild level, in the order of the table.
        build.WriteFile(Folder + "guildLevels.txt", Encoding.UTF8.GetBytes(string.Concat(TableText.Rows(build, "GuildLevelBase_c")
            .Select(row => $"level={row.Find("level")} most={row.Find("maxUserNum")} price={row.Find("upLevelNeedMoney")}\n"))));
        // The values come parted by semicolons and leave parted by spaces. Without an AllianceFeat
        // element the file is written empty.
        build.WriteFile(Folder + "feats.txt", Encoding.UTF8.GetBytes(string.Concat((ConfigXml.ParseRoot(XmlFolder.Join(build.Sources, "config/GameConfig"))["AllianceFeat"]?.Elements() ?? [])
            .Select(rank => $"from={rank.GetAttribute("maxExp")} values=\"{rank.GetAttribute("attrValues").Replace(';', ' ')}\"\n"))));
    }

    /// <summary>What each shop sells and for how much: the windows show what the server asks for.</summary>
    static string Prices(BuildContext build)
    {
        var lines = new StringBuilder("-- What each person sells; 0 is nobody: the mall and the counting house.\n\nreturn {\n");
        foreach (var shop in ServerSource.Rows(build, "shops").GroupBy(row => row.Find("npc")))
        {
            lines.Append(CultureInfo.InvariantCulture, $"    [{shop.Key}] = {{\n");
            // Gold goes before price: an offer that has both is written with its gold alone.
            foreach (var offer in shop)
                lines.Append(CultureInfo.InvariantCulture, $"        {{ item = {offer.Find("item")}, {(offer.Find("gold") is { } gold ? $"gold = {gold}" : $"price = {offer.Find("price")}")} }},\n");
            lines.Append("    },\n");
        }
        return lines.Append("}\n").ToString();
    }

    /// <summary>Both sides reckon power alike.</summary>
    static string Worth(BuildContext build)
    {
        var lines = new StringBuilder("-- What a point of each attribute is worth in power, and what some numbers of attributes count as: the attribute, and how many of its points.\n\n");
        var rows = ServerSource.Rows(build, "attributes");
        lines.Append("return {\n    worth = {\n");
        // An attribute may have several rows, for instance one for each kind that counts as it.
        // Its worth is taken from the first of them, and a different worth in a later row has no
        // effect.
        foreach (var row in rows.DistinctBy(row => row.Find("name"))) lines.Append(CultureInfo.InvariantCulture, $"        {row.Find("name")} = {row.Find("worth")},\n");
        lines.Append("    },\n    counted = {\n");
        // Only rows with times go in here, keyed by their kind: kind=7 name=damage times=10
        // becomes [7] = { "damage", 10 }.
        foreach (var row in rows.Where(row => row.Find("times") != null))
            lines.Append(CultureInfo.InvariantCulture, $"        [{row.Find("kind")}] = {{ \"{row.Find("name")}\", {row.Find("times")} }},\n");
        lines.Append("    },\n    -- What skills add to all health, in percent.\n    hardy = {\n");
        foreach (var skill in ServerSource.Rows(build, "skills").Where(skill => skill.Find("hardy") != null))
            lines.Append(CultureInfo.InvariantCulture, $"        [{skill.Find("id")}] = {skill.Find("hardy")},\n");
        return lines.Append("    },\n}\n").ToString();
    }

    /// <summary>What becomes what, in the order in which it stands there.</summary>
    static string Recipes(BuildContext build)
    {
        var lines = new StringBuilder("-- How many of a kind become one of another, and what that costs.\n\nreturn {\n");
        foreach (var recipe in ServerSource.Rows(build, "recipes"))
            lines.Append(CultureInfo.InvariantCulture, $"    {{ from = {recipe.Find("from")}, count = {recipe.Find("count")}, makes = {recipe.Find("makes")}, price = {recipe.Find("price")} }},\n");
        return lines.Append("}\n").ToString();
    }

    static string Goods(BuildContext build)
    {
        // Items point to their attributes by type and id together: type 1 and id 20 make the key
        // "1_20", which an item has as its attrKey. The pair has to be unique, as ToDictionary
        // throws on a second one.
        var attributes = TableText.Rows(build, "Property_c").ToDictionary(row => $"{row.Find("type")}_{row.Find("id")}");
        var packages = Packages(build);
        var lines = new StringBuilder();
        // Each item gives one line, made of three parts: its own fields, the gains found through
        // attrKey, and the choices of a package with the same id. Empty fields of its own are left
        // out, and so is a part for which nothing is found.
        foreach (var item in TableText.Rows(build, "ObjBase_c"))
        {
            foreach (var (field, name) in shared)
                if (item.Find(field) is { Length: > 0 } value) lines.Append(CultureInfo.InvariantCulture, $"{name}=\"{value}\" ");
            if (attributes.GetValueOrDefault(item.Find("attrKey") ?? "") is { } gains)
                foreach (string gain in worn)
                    if (gains.Find(gain) is { } value) lines.Append(CultureInfo.InvariantCulture, $"{gain}={value} ");
            if (packages.GetValueOrDefault(item.Find("id") ?? "") is { } choice) lines.Append(CultureInfo.InvariantCulture, $"choose=\"{choice}\" ");
            lines.Append('\n');
        }
        return lines.ToString();
    }

    /// <summary>Prices, chances and gains of the forge and the furnace, from where the client has them.</summary>
    static string Forge(BuildContext build)
    {
        var lines = new StringBuilder();
        foreach (var step in TableText.Rows(build, "ObjectUpBase_c"))
        {
            lines.Append("key=step ");
            foreach (var (field, name) in steps)
                if (step.Find(field) is { Length: > 0 } value) lines.Append(CultureInfo.InvariantCulture, $"{name}={value} ");
            // The parts are materials, chance and other materials, which serve when the first part
            // is empty. "1001:3,1002:1;80" gives needs="1001x3 1002x1" chance=80, and ";;1001:2"
            // gives needs="1001x2" chance=100. Each row therefore needs this field with at least
            // two parts, and with three if the first is empty.
            string[] parts = step.Find("needMaterial")!.Split(';');
            lines.Append(CultureInfo.InvariantCulture, $"needs=\"{Piles(parts[0].Length > 0 ? parts[0] : parts[2])}\" chance={(parts[1].Length > 0 ? parts[1] : "100")}\n");
        }
        if (Document(build, "equip") is { } forge)
        {
            // The cost is a currency and an amount: "0-500" becomes gold=500, while any other
            // currency becomes price. A text that doesn't split into just two parts gives no line.
            foreach (XmlElement cost in forge.SelectNodes("equipinherit/*")!)
                if (cost.GetAttribute("costmoney").Split('-') is [var currency, var price])
                    lines.Append(CultureInfo.InvariantCulture, $"key=inherit rank={cost.GetAttribute("rank")} {(currency == "0" ? "gold" : "price")}={price}\n");
            foreach (XmlElement rank in forge.SelectNodes("equipuprank/*")!)
                lines.Append(CultureInfo.InvariantCulture, $"key=rankUp rank={rank.GetAttribute("rank")} needs=\"{string.Join(' ', rank.GetElementsByTagName("obj").Cast<XmlElement>()
                    .Select(item => $"{item.GetAttribute("id")}x{item.GetAttribute("num")}"))}\"\n");
            foreach (XmlElement suit in forge.SelectNodes("equipaddlevsuit/*")!)
                lines.Append(CultureInfo.InvariantCulture, $"key=suit level={suit.GetAttribute("lev")} values=\"{suit.GetAttribute("attrvalues").Replace(';', ' ')}\"\n");
            // One text holds the prices of several ranks, and each becomes its own line:
            // "2-100;3-250" gives rank=2 price=100 and then rank=3 price=250.
            foreach (XmlElement group in forge.SelectNodes("equipappraisal/*")!)
                foreach (string price in group.GetAttribute("costmoney").Split(';'))
                    if (price.Split('-') is [var rank, var money]) lines.Append(CultureInfo.InvariantCulture, $"key=appraisal rank={rank} price={money}\n");
            foreach (XmlElement left in forge.SelectNodes("ResolveEquip/*/quality")!)
            {
                // The rule around a quality holds what its qualities share, rank and places, so
                // these are repeated on the line of each quality.
                var rule = (XmlElement)left.ParentNode!;
                lines.Append(CultureInfo.InvariantCulture, $"key=apart type={rule.IntOr("equipType", 1)} rank={rule.GetAttribute("rank")} quality={left.GetAttribute("lv")}");
                lines.Append(CultureInfo.InvariantCulture, $" places=\"{rule.GetAttribute("pos").Replace(';', ' ')}\" gives=\"{Piles(left.GetAttribute("items"))}\"\n");
            }
            foreach (XmlElement rolls in forge.SelectNodes("equipappraisal/*/*/material")!)
                lines.Append(CultureInfo.InvariantCulture,
                    $"key=roll pos={((XmlElement)rolls.ParentNode!).GetAttribute("pos")} rank={rolls.GetAttribute("rank")} values=\"{rolls.GetAttribute("attrvalues").Replace(';', ' ')}\"\n");
            // The key of an inborn value is spread over the elements around it: pos comes from the
            // parent, class from the one above, and of from the type at the top. Each value gets a
            // line with all three.
            foreach (XmlElement born in forge.SelectNodes("jipinprops/props/pos/attrvalue")!)
            {
                var place = (XmlElement)born.ParentNode!;
                var kind = (XmlElement)place.ParentNode!;
                lines.Append(CultureInfo.InvariantCulture, $"key=inborn of={((XmlElement)kind.ParentNode!).GetAttribute("type")} class={kind.GetAttribute("id")} pos={place.GetAttribute("id")}");
                // The colon is turned into the start of the list, and with it the opening quote:
                // "3:10-20" becomes kind=3 values="10 20". The closing quote is added here, so the
                // text has to contain exactly one colon.
                lines.Append(CultureInfo.InvariantCulture, $" kind={born.GetAttribute("values").Replace(":", " values=\"").Replace('-', ' ')}\"\n");
            }
        }
        // Without a melt document there are simply no such lines.
        foreach (XmlElement level in Document(build, "melt")?.SelectNodes("property")?.Cast<XmlElement>() ?? [])
            lines.Append(CultureInfo.InvariantCulture, $"key=melt level={level.GetAttribute("level")} exp={level.GetAttribute("exp")} damage={level.GetAttribute("damage")}\n");
        return lines.ToString();
    }

    /// <summary>
    /// Null when there is no such document, which Forge takes as nothing to add.
    /// </summary>
    static XmlElement? Document(BuildContext build, string name) =>
        build.Sources.Find($"config/{name}.xml") == null ? null : ConfigXml.Parse(build.Sources.Read($"config/{name}.xml"));

    /// <summary>"1001:3,1002:1" as the server writes it.</summary>
    static string Piles(string materials) => materials.Replace(',', ' ').Replace(':', 'x');

    /// <summary>What each package offers, as "1001x3 1002x1".</summary>
    static Dictionary<string, string> Packages(BuildContext build)
    {
        const string source = "config/packages.xml";
        // Without the document no item offers a choice, and the goods are written all the same.
        if (build.Sources.Find(source) == null) return [];
        // The packages of all selectItem sections go into one dictionary, so an id may appear only
        // once across them; a second one makes ToDictionary throw.
        return ConfigXml.ParseRoot(build.Sources.Read(source), "Config").Children("selectItem").SelectMany(section => section.Elements())
            .ToDictionary(package => package.GetAttribute("id"),
                package => string.Join(' ', package.Elements().Select(item => $"{item.GetAttribute("id")}x{item.GetAttribute("num")}")));
    }
}
