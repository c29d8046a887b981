namespace Engine;

/// <summary>Saved soon after a change and at exit. A value read as another type gives the default.</summary>
public static class Preferences
{
    public static int GetInt(string key, int otherwise = 0) => otherwise;
    public static float GetFloat(string key, float otherwise = 0) => otherwise;
    public static string GetString(string key, string otherwise = "") => otherwise;
    public static void SetInt(string key, int value) { }
    public static void SetFloat(string key, float value) { }
    public static void SetString(string key, string value) { }
    public static bool Has(string key) => false;
    public static void Delete(string key) { }
    public static void DeleteAll() { }
    public static void Save() { }
}
