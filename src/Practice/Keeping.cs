using System.Text;
using System.Text.Json;
using Engine;

namespace Practice;

/// <summary>
/// What players have reached lies in two files. The simulation thread only copies it, some ten milliseconds for a thousand accounts; another one waits for the disk.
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

    string? GuildsFile => options.StateFile is { } file ? Path.Combine(Path.GetDirectoryName(Path.GetFullPath(file))!, "guilds.json") : null;

    void LoadAccounts()
    {
        foreach (var account in Kept<Account>(options.StateFile))
        {
            accounts[account.Name] = account;
            lastUser = Math.Max(lastUser, account.UserId);
            foreach (var role in account.Roles)
            {
                lastRole = Math.Max(lastRole, role.Id);
                foreach (var item in role.Items) lastThing = Math.Max(lastThing, item.ThisId);
            }
        }
        AddKnownAccounts();
    }

    /// <summary>What an earlier run has written. A file that can't be read is put aside, so that the next save doesn't take its place.</summary>
    List<T> Kept<T>(string? file)
    {
        if (!File.Exists(file)) return [];
        try
        {
            var text = "";
            HeldFiles.Insist(() => text = File.ReadAllText(file));
            RefuseGaps(text);
            return JsonSerializer.Deserialize<List<T>>(text, strict) ?? [];
        }
        catch (Exception e) when (e is JsonException or UnauthorizedAccessException)
        {
            var aside = $"{file}.{DateTime.Now:yyyy-MM-dd-HHmmss}";
            File.Move(file, aside, true);
            Say($"{file} can't be read, so all in it begins anew. It is kept as {Path.GetFileName(aside)}. {e.Message}");
            return [];
        }
    }

    static void RefuseGaps(string text)
    {
        var json = new Utf8JsonReader(Encoding.UTF8.GetBytes(text));
        for (var last = JsonTokenType.None; json.Read(); last = json.TokenType)
            if (json.TokenType == JsonTokenType.Null && last is not (JsonTokenType.None or JsonTokenType.PropertyName))
                throw new JsonException("A list has a gap.");
    }

    /// <summary>For what must not wait for the next time, as a new role.</summary>
    void SaveSoon() => saveAt = 0;

    void Save()
    {
        if (options.StateFile is null || saving is { IsCompleted: false }) return;
        if (saving is { Result: var trouble })
        {
            saving = null;
            if (trouble is not null) saveAt = Clock.Running + TryAgainSeconds;
            Report(trouble, "It is tried again every few seconds");
        }
        if (Clock.Running < saveAt) return;
        saveAt = Clock.Running + SaveSeconds;
        var copies = Copies();
        saving = Task.Run(() => Write(copies));
    }

    /// <summary>The world has ended, and nobody else will save it.</summary>
    void SaveLast()
    {
        if (options.StateFile is null) return;
        saving?.Wait();
        var copies = Copies();
        toldTrouble = false;
        for (var until = Environment.TickCount64 + 60_000; Write(copies) is { } trouble; Thread.Sleep(1000))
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

    List<(string File, byte[] Bytes)> Copies() =>
        [(options.StateFile!, JsonSerializer.SerializeToUtf8Bytes(accounts.Values.ToList())), (GuildsFile!, JsonSerializer.SerializeToUtf8Bytes(guilds))];

    static string? Write(List<(string File, byte[] Bytes)> copies)
    {
        try
        {
            foreach (var (file, bytes) in copies)
            {
                Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
                using var beside = File.Create(file + ".new");
                beside.Write(bytes);
                // The name must not reach the disk before the content.
                beside.Flush(true);
            }
            foreach (var (file, _) in copies) HeldFiles.Replace(file + ".new", file);
            return null;
        }
        catch (Exception e)
        {
            return e.Message;
        }
    }
}
