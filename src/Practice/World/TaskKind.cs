namespace Practice;

/// <summary>
/// What one step wants: of whom, how many, and who hears of it. Where that is nobody, the player reports with a tap. Of a thing that is brought
/// to somebody counts what the player has with him.
/// </summary>
public sealed record TaskStep(string Kind, uint Who, uint Count, uint Hears, uint Thing)
{
    /// <summary>Reads "slay:2001:5>1005" and "gather:3001:3:1002>1005". One always speaks to whom one is sent to.</summary>
    public static TaskStep Read(string text)
    {
        var halves = text.Split('>');
        var cut = halves[0].Split(':');
        var who = uint.Parse(cut[1]);
        return new(cut[0], who, cut.Length > 2 ? uint.Parse(cut[2]) : cut[0] == "money" ? 1u : 0, cut[0] == "talk" ? who : halves.Length > 1 ? uint.Parse(halves[1]) : 0,
            cut.Length > 3 ? uint.Parse(cut[3]) : 0);
    }
}

/// <summary>A task as the server knows it; its steps come from what the client shows.</summary>
public sealed class TaskKind(Row row)
{
    public const int Main = 1, Branch = 3, Guild = 4, Daily = 6, Challenge = 16;

    public uint Id { get; } = (uint)row.Number("id");
    public string Name { get; } = row["name"];
    public string Text { get; } = row["text"];
    public int Type { get; } = row.Int("type", Main);
    public int Level { get; } = row.Int("level", 1);
    /// <summary>The task that must be done before.</summary>
    public uint After { get; } = (uint)row.Number("after");
    /// <summary>Who gives it; 0 when it begins by itself.</summary>
    public uint Start { get; } = (uint)row.Number("start");
    /// <summary>Whoever has done it may do it again.</summary>
    public bool Again { get; } = row.Has("again");
    readonly uint exp = (uint)row.Number("exp");
    readonly bool grows = row.Has("grows");

    /// <summary>What it teaches somebody of a level: to most as much, with "grows" so many times what that level's row rewards.</summary>
    public uint ExpAt(int level) => grows ? exp * (uint)PracticeServer.RewardFor(level) : exp;
    public uint Money { get; } = (uint)row.Number("money");
    public string[] Items { get; } = row["item"].Split(' ', StringSplitOptions.RemoveEmptyEntries);
    public TaskStep[] Steps { get; } = [.. row["steps"].Split(' ').Select(TaskStep.Read)];
}
