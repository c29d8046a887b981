using System.Text;
using System.Text.Json;
using Engine;

namespace Practice;

/// <summary>
/// What players have reached lies in one file: whatever ends the server, a piece is in a bag or in the warehouse of a guild, and not in both.
/// The simulation thread only copies it, some ten milliseconds for a thousand accounts; another one waits for the disk.
/// </summary>
public sealed partial class PracticeServer
{
    const double SaveSeconds = 30;
    const double TryAgainSeconds = 5;

    // Refuses null for what is never null; lists are looked through apart.
    static readonly JsonSerializerOptions strict = new() { RespectNullableAnnotations = true };

    double saveAt;
    /// <summary>Brings what stood in the way, null when all is on the disk.</summary>
    Task<string?>? saving;
    bool toldTrouble;

    sealed class KeptWorld
    {
        public required List<Account> Accounts { get; init; }
        /// <summary>Null where they lie in a file of their own, as they once did.</summary>
        public required List<Guild>? Guilds { get; init; }
    }

    void LoadAccounts()
    {
        if (options.StateFile is { } file) Load(file);
        foreach (var account in accounts.Values)
        {
            lastUser = Math.Max(lastUser, account.UserId);
            foreach (var role in account.Roles)
            {
                lastRole = Math.Max(lastRole, role.Id);
                foreach (var thing in role.Items.Select(item => item.ThisId).Concat(role.Leavings.Select(drop => drop.Id))) lastThing = Math.Max(lastThing, thing);
            }
        }
        // Nobody gets the number of a member who is no longer there.
        foreach (var member in guilds.SelectMany(guild => guild.Members)) lastRole = Math.Max(lastRole, member.Id);
        PutBackToNow();
        AddKnownAccounts();
    }

    /// <summary>The clock may have shown more when this was kept, as in another time zone: what was done on a later day counts for today, and nobody was last seen after now.</summary>
    void PutBackToNow()
    {
        var now = Clock.Seconds;
        foreach (var role in accounts.Values.SelectMany(account => account.Roles))
        {
            role.CreatedAt = Math.Min(role.CreatedAt, now);
            role.DuelDay = Math.Min(role.DuelDay, Today);
            role.GuildPaidOn = Math.Min(role.GuildPaidOn, Today);
            role.Daily.Day = Math.Min(role.Daily.Day, Today);
            role.GuildLoop.Day = Math.Min(role.GuildLoop.Day, Today);
            // A lantern that would burn for longer than its oil lasts went out long ago.
            foreach (var item in role.Items.Where(item => item.Due > now + Burns(item))) item.Due = now;
        }
        foreach (var guild in guilds)
        {
            foreach (var member in guild.Members) (member.LeftAt, member.Week) = (Math.Min(member.LeftAt, now), Math.Min(member.Week, Clock.Week));
            guild.Deeds = [.. guild.Deeds.Select(deed => deed with { At = Math.Min(deed.At, now) })];
        }
    }

    void Load(string file)
    {
        var apart = Path.Combine(Path.GetDirectoryName(Path.GetFullPath(file))!, "guilds.json");
        var world = Kept(file, text => text.TrimStart().StartsWith('[') ? new() { Accounts = Parse<List<Account>>(text), Guilds = null } : Parse<KeptWorld>(text));
        if (world is null)
        {
            if (File.Exists(apart)) PutAside(apart, "has lost its players");
            return;
        }
        foreach (var account in world.Accounts) accounts[account.Name] = account;
        if (world.Guilds is null)
        {
            // It was replaced an instant after the accounts, unless the server was killed between the two, or had written half of it.
            if (!File.Exists(file + ".new") && Kept(apart + ".new", Parse<List<Guild>>, false) is not null) HeldFiles.Replace(apart + ".new", apart);
            guilds = Kept(apart, Parse<List<Guild>>) ?? [];
            return;
        }
        guilds = world.Guilds;
        foreach (var old in new[] { apart, apart + ".new" }) HeldFiles.Insist(() => File.Delete(old));
    }

    /// <summary>What an earlier run has written. A file that can't be read is put aside, so that the next save doesn't take its place.</summary>
    T? Kept<T>(string file, Func<string, T> parse, bool isMissed = true) where T : class
    {
        if (!File.Exists(file)) return null;
        try
        {
            var text = "";
            HeldFiles.Insist(() => text = File.ReadAllText(file));
            return parse(text);
        }
        catch (Exception e) when (e is JsonException or UnauthorizedAccessException)
        {
            if (isMissed) PutAside(file, "can't be read", e.Message);
            return null;
        }
    }

    void PutAside(string file, string why, string more = "")
    {
        var aside = $"{file}.{DateTime.Now:yyyy-MM-dd-HHmmss}";
        File.Move(file, aside, true);
        Say($"{file} {why}, so all in it begins anew. It is kept as {Path.GetFileName(aside)}. {more}".TrimEnd());
    }

    static T Parse<T>(string text)
    {
        RefuseGaps(text);
        return JsonSerializer.Deserialize<T>(text, strict) ?? throw new JsonException("Nothing is in it.");
    }

    static void RefuseGaps(string text)
    {
        var json = new Utf8JsonReader(Encoding.UTF8.GetBytes(text));
        for (var last = JsonTokenType.None; json.Read(); last = json.TokenType)
            if (json.TokenType == JsonTokenType.Null && last is not (JsonTokenType.None or JsonTokenType.PropertyName))
                throw new JsonException("A list has a gap.");
    }

    /// <summary>For what must not wait for the next time, as a new role and what was paid for.</summary>
    void SaveSoon() => saveAt = 0;

    void Save()
    {
        if (options.StateFile is not { } file || saving is { IsCompleted: false }) return;
        if (saving is { Result: var trouble })
        {
            saving = null;
            if (trouble is not null) saveAt = Clock.Running + TryAgainSeconds;
            Report(trouble, "It is tried again every few seconds");
        }
        if (Clock.Running < saveAt) return;
        saveAt = Clock.Running + SaveSeconds;
        var copy = Copy();
        saving = Task.Run(() => Write(file, copy));
    }

    /// <summary>The world has ended, and nobody else will save it.</summary>
    void SaveLast()
    {
        if (options.StateFile is not { } file) return;
        saving?.Wait();
        var copy = Copy();
        toldTrouble = false;
        for (var until = Environment.TickCount64 + 60_000; Write(file, copy) is { } trouble; Thread.Sleep(1000))
        {
            Report(trouble, "The world tries for a minute before it ends");
            if (Environment.TickCount64 < until) continue;
            Say("What they have reached since the last time is lost.");
            return;
        }
        Report(null, "");
    }

    void Report(string? trouble, string next)
    {
        if (trouble is not null && !toldTrouble) Say($"What players have reached can't be saved. {next}: {trouble}");
        if (trouble is null && toldTrouble) Say("What players have reached is saved again.");
        toldTrouble = trouble is not null;
    }

    byte[] Copy() => JsonSerializer.SerializeToUtf8Bytes(new KeptWorld { Accounts = [.. accounts.Values], Guilds = guilds });

    static string? Write(string file, byte[] copy)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
            using (var beside = File.Create(file + ".new"))
            {
                beside.Write(copy);
                // The name must not reach the disk before the content.
                beside.Flush(true);
            }
            HeldFiles.Replace(file + ".new", file);
            return null;
        }
        catch (Exception e)
        {
            return e.Message;
        }
    }
}
