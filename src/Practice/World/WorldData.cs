namespace Practice;

/// <summary>What the server reads at its start: plain text tables, and the ground that the map pictures gave.</summary>
public sealed class WorldData
{
    readonly string folder;
    readonly Dictionary<string, Ground> grounds = [];

    public WorldData(string folder)
    {
        this.folder = folder;
        Maps = Load("maps").ToDictionary(r => r.Int("id"));
        Ways = Load("ways").ToLookup(r => r.Int("from"));
        Npcs = Load("npcs").Select(NpcKind.From).ToDictionary(n => n.Id);
        Skills = Load("skills").ToDictionary(r => (uint)r.Number("id"));
        Items = Load("goods").Concat(Load("items")).GroupBy(r => (uint)r.Number("id")).ToDictionary(item => item.Key, item => item.Aggregate((known, more) => known.With(more)));
        Tasks = Load("tasks").Select(r => new TaskKind(r)).ToDictionary(t => t.Id);
        Wheels = Load("wheels");
        Talks = Load("talk").ToDictionary(r => r["key"]);
        Chatter = Load("chatter");
        Drops = Load("drops").ToLookup(r => r["key"]);
        Shops = Load("shops").ToLookup(r => (uint)r.Number("npc"));
        Forge = Load("forge").ToLookup(r => r["key"]);
        Attributes = Load("attributes");
        Recipes = Load("recipes").ToDictionary(r => (uint)r.Number("from"));
        Robots = Load("robots");
        Mounts = [.. Load("mounts").Select(r => (uint)r.Number("id"))];
        MountsForTwo = [.. Load("mounts").Where(r => r.Int("seats") == 2).Select(r => (uint)r.Number("id"))];
        Ladder = Load("arena");
        Accounts = Load("accounts");
        HallGoods = Load("hall");
        PublisherGoods = Load("publisher");
        Dungeons = Load("dungeons").ToDictionary(r => r.Int("map"));
        Guilds = Load("guilds");
        GuildLevels = Load("guildLevels").ToDictionary(r => r.Int("level"));
        Feats = Load("feats");
        var wire = Load("wire").FirstOrDefault() ?? new Row();
        ItemTail = wire.Int("itemTail", 39);
        DamageFigures = wire.Int("figures", 4);
        DamageStates = wire.Int("states", 2);
        DamageInfos = wire.Int("infos", 1);
        if (Maps.Count == 0) throw new FileNotFoundException($"The practice world has no maps: {Path.Combine(folder, "maps.txt")}");
    }

    public Dictionary<int, Row> Maps { get; }
    /// <summary>Who takes one from a map towards each other one.</summary>
    public ILookup<int, Row> Ways { get; }
    public Dictionary<uint, NpcKind> Npcs { get; }
    public Dictionary<uint, Row> Skills { get; }
    public Dictionary<uint, Row> Items { get; }
    public Dictionary<uint, TaskKind> Tasks { get; }
    /// <summary>The fields of the wheel of things, up to a level.</summary>
    public List<Row> Wheels { get; }
    public Dictionary<string, Row> Talks { get; }
    /// <summary>What robots say, and to which word.</summary>
    public List<Row> Chatter { get; }
    public ILookup<string, Row> Drops { get; }
    public ILookup<uint, Row> Shops { get; }
    /// <summary>What forging and melting cost and give.</summary>
    public ILookup<string, Row> Forge { get; }
    /// <summary>What points of attributes are worth, and their numbers.</summary>
    public List<Row> Attributes { get; }
    /// <summary>What several equal things become, by their kind.</summary>
    public Dictionary<uint, Row> Recipes { get; }
    public List<Row> Robots { get; }
    /// <summary>Those that everybody may ride.</summary>
    public HashSet<uint> Mounts { get; }
    public HashSet<uint> MountsForTwo { get; }
    /// <summary>Whom one meets in the ring, the first first.</summary>
    public List<Row> Ladder { get; }
    public List<Row> Accounts { get; }
    /// <summary>What the game hall sells.</summary>
    public List<Row> HallGoods { get; }
    public List<Row> PublisherGoods { get; }
    public Dictionary<int, Row> Dungeons { get; }
    public List<Row> Guilds { get; }
    public Dictionary<int, Row> GuildLevels { get; }
    /// <summary>The ranks in an alliance, from which score on they hold and what they add.</summary>
    public List<Row> Feats { get; }
    public int ItemTail { get; }
    public int DamageFigures { get; }
    public int DamageStates { get; }
    public int DamageInfos { get; }

    public Ground GroundOf(Row map)
    {
        var name = map["file"].Split('/')[^1];
        if (!grounds.TryGetValue(name, out var ground))
            grounds[name] = ground = new Ground(folder, name);
        return ground;
    }

    public void ReadCells()
    {
        foreach (var ground in grounds.Values) ground.ReadCells();
    }

    /// <summary>What the content tool derives from the client's tables has no list of its fields.</summary>
    List<Row> Load(string name) => Path.Combine(folder, name + ".txt") is var file && ServerFields.Knows(name) ? Row.Table(file) : [.. Row.Load(file)];
}
