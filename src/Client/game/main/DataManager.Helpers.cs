/*
 * Gives scripts a bitwise or, where 6 and 3 make 7, and stored preferences that read as empty when
 * missing.
 */
namespace Client;

// Small helpers for scripts.
public sealed partial class DataManager
{
    public int getAorB(int a, int b) => a | b;
    public static void setKestoryString(string key, string value) => Preferences.SetString(key, value);
    public static string getKestoryString(string key) => Preferences.GetString(key, "");

    static bool Holds(string[]? list, string text) => list != null && Array.IndexOf(list, text) >= 0;
}
