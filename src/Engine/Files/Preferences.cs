/*
 * Keeps typed settings in memory and mirrors them to a tab-separated text file in the data folder.
 * The static calls go to a module of the running program, which reads the file at its start, or
 * the ".old" spare when the file is missing or incomplete. A change only notes the time; a check
 * at the Present stage later writes the whole table, and the end of the program writes what is
 * still unsaved.
 */
using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>Saved soon after a change and at exit. A value read as another type gives the default.</summary>
public static class Preferences
{
    static PreferenceStore Store => Runtime.Current.Module<PreferenceStore>();

    public static int GetInt(string key, int otherwise = 0) => Store.Values.TryGetValue(key, out var v) && v is int i ? i : otherwise;
    public static float GetFloat(string key, float otherwise = 0) => Store.Values.TryGetValue(key, out var v) && v is float f ? f : otherwise;
    public static string GetString(string key, string otherwise = "") => Store.Values.TryGetValue(key, out var v) && v is string s ? s : otherwise;
    public static void SetInt(string key, int value) => Store.Set(key, value);
    public static void SetFloat(string key, float value) => Store.Set(key, value);
    /// <summary>
    /// Null is stored as an empty string, so the key exists afterwards; only Delete removes it.
    /// </summary>
    public static void SetString(string key, string? value) => Store.Set(key, value ?? "");
    public static bool Has(string key) => Store.Values.ContainsKey(key);

    public static void Delete(string key)
    {
        if (Store.Values.Remove(key)) Store.Changed();
    }

    public static void Save() => Store.Save();
}

sealed class PreferenceStore : RuntimeModule
{
    // The last line; a file without it was cut off while it was written.
    const string End = "end";
    /// <summary>
    /// Seconds from the first unsaved change to the write, and from a failed write to the next try.
    /// </summary>
    const double Patience = 1;

    public readonly Dictionary<string, object> Values = [];
    string file = "";
    /// <summary>
    /// Clock time of the first unsaved change or of the last failed save; negative when nothing
    /// waits to be saved.
    /// </summary>
    double changedAt = -1;
    bool failed;

    protected internal override void OnStart()
    {
        file = Path.Combine(Runtime.Folders.Data, "preferences.txt");
        // Read stores nothing before it has found the end line, so values of a cut-off file never
        // mix with those of the spare.
        if (!Read(file)) Read(file + ".old");
        Runtime.AddStage(FrameStage.Present, () =>
        {
            if (changedAt >= 0 && Runtime.Clock.UnscaledNow - changedAt >= Patience) Save();
        });
    }

    /// <summary>
    /// No later frame will try again, so here the save waits for a held file.
    /// </summary>
    protected internal override void OnEnd() => Save(HeldFiles.Patience);

    public void Set(string key, object value)
    {
        // Boxed values are equal only when their types are too: 1f over a stored 1 counts as a
        // change.
        if (Values.TryGetValue(key, out var old) && old.Equals(value)) return;
        Values[key] = value;
        Changed();
    }

    public void Changed()
    {
        // Keeps the first time, so steady changes can't put the save off: those at 10.0 and 10.9
        // are both written from 11.0 on.
        if (changedAt < 0) changedAt = Runtime.Clock.UnscaledNow;
    }

    bool Read(string from)
    {
        if (!File.Exists(from)) return false;
        string[] lines;
        try
        {
            lines = File.ReadAllText(from).Split('\n');
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            EngineLog.Error($"The preferences can't be read: {e.Message}");
            return false;
        }
        // A whole file ends in "end" and a line break, which Split turns into "end" and an empty
        // string. The loop below leaves these two out.
        if (lines is not [.., End, ""]) return false;
        foreach (var line in lines.AsSpan(0, lines.Length - 2))
        {
            var parts = line.Split('\t');
            if (parts.Length != 3) continue;
            var value = Plain(parts[2]);
            switch (parts[0])
            {
                // A number that doesn't parse matches no case, and its line is skipped.
                case "i" when int.TryParse(value, CultureInfo.InvariantCulture, out var i): Values[Plain(parts[1])] = i; break;
                case "f" when float.TryParse(value, CultureInfo.InvariantCulture, out var f): Values[Plain(parts[1])] = f; break;
                case "s": Values[Plain(parts[1])] = value; break;
            }
        }
        return true;
    }

    /// <summary>While one plays, a file that is held costs no frame: the next try comes soon.</summary>
    public void Save(double patience = 0)
    {
        if (changedAt < 0) return;
        var text = new StringBuilder();
        foreach (var (key, value) in Values)
        {
            // One line is type, key and value: the int 3 under "level" becomes i, tab, level, tab,
            // 3.
            text.Append(value switch { int => 'i', float => 'f', _ => 's' }).Append('\t').Append(Escaped(key)).Append('\t');
            text.Append(Escaped(Convert.ToString(value, CultureInfo.InvariantCulture)!)).Append('\n');
        }
        text.Append(End).Append('\n');
        try
        {
            // The file before this one stays as a spare, for a machine that stops before the new one is on its disk.
            if (File.Exists(file)) HeldFiles.Insist(() => File.Copy(file, file + ".old", true), patience);
            Storage.WriteWhole(file, Encoding.UTF8.GetBytes(text.ToString()), patience);
            (changedAt, failed) = (-1, false);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Tried again until there is room, and told once.
            changedAt = Runtime.Clock.UnscaledNow;
            if (!failed) EngineLog.Exception(e, "saving the preferences");
            failed = true;
        }
    }

    /// <summary>
    /// The backslash must go first, or those added for tabs and line breaks would be doubled.
    /// Escaping keeps each entry on one line with exactly two tabs.
    /// </summary>
    static string Escaped(string s) => s.Replace("\\", "\\\\").Replace("\t", "\\t").Replace("\n", "\\n").Replace("\r", "\\r");

    static string Plain(string s)
    {
        if (!s.Contains('\\')) return s;
        var text = new StringBuilder(s.Length);
        // One pass from the left takes each escape as a pair, so an escaped backslash followed by
        // "t" gives a backslash and a "t", not a tab. A lone backslash at the end stays.
        for (var i = 0; i < s.Length; i++)
            if (s[i] != '\\' || i + 1 == s.Length) text.Append(s[i]);
            else text.Append(s[++i] switch { 't' => '\t', 'n' => '\n', 'r' => '\r', var c => c });
        return text.ToString();
    }
}
