/*
 * Keeps integers and strings in the preferences under keys made of the application's prefix and
 * the account's id. The key is built anew on each call, so AppConst.UserId must be set first; a
 * change of account switches to other entries.
 */
namespace Client;

// Values that each account has for itself.
public static partial class Util
{
    public static string GetKey(string key) => AppConst.AppPrefix + AppConst.UserId + "_" + key;
    public static int GetInt(string key) => Preferences.GetInt(GetKey(key));
    public static bool HasKey(string key) => Preferences.Has(GetKey(key));
    public static string GetString(string key) => Preferences.GetString(GetKey(key));
    public static void RemoveData(string key) => Preferences.Delete(GetKey(key));

    public static void SetInt(string key, int value)
    {
        RemoveData(key);
        Preferences.SetInt(GetKey(key), value);
    }

    public static void SetString(string key, string value)
    {
        RemoveData(key);
        Preferences.SetString(GetKey(key), value);
    }
}
