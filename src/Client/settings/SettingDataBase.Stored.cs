using System.Globalization;

namespace Client;

// What belongs to the fight is kept for each role, the rest for the device.
public sealed partial class SettingDataBase
{
    static string Stored(string key, bool ofRole) => ofRole ? UIMiscUtils.GetString(key) : UIMiscUtils.GetStringByNoUserID(key);

    static void Keep(string key, bool ofRole, string value)
    {
        if (Stored(key, ofRole) == value) return;
        if (ofRole) UIMiscUtils.SetString(key, value);
        else UIMiscUtils.SetStringByNoUserID(key, value);
    }

    static string Text(string key, bool ofRole, string otherwise)
    {
        if (Stored(key, ofRole) is { Length: > 0 } text) return text;
        Keep(key, ofRole, otherwise);
        return otherwise;
    }

    // A damaged value counts as none: it would keep all settings behind it from loading, for good.
    static int Number(string key, bool ofRole, int otherwise)
    {
        if (int.TryParse(Stored(key, ofRole), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)) return number;
        Keep(key, ofRole, otherwise.ToString(CultureInfo.InvariantCulture));
        return otherwise;
    }

    public void setDefaultSeting() => setCacheSeting();

    /// <summary>Loads and applies everything. What was never set gets the configured value.</summary>
    public void setCacheSeting()
    {
        guajiRect = Number("2_1", true, defultValue.guajiRect);
        autoCollectStr = Text("2_2", true, defultValue.autoCollectStr);
        autoRonglian = Number("2_3", true, defultValue.autoRonglian);
        autoShiShen = Number("2_4", true, 0);
        autoHidden = Number("2_5", true, 0);
        autoPetSkill = Number("2_6", true, 1);
        autoFenjie = Number("hiddenAuto", true, 0);
        autoSuitSkill = Number("2_7", true, 1);
        autoFightPetSkill = Number("2_8", true, 1);
        autoNewJobSkill = Number("2_9", true, 1);
        autoSummonFightSoul = Number("2_10", true, 1);
        // Loaded anew whenever the own data change.
        if (!isLowered) frameQuialy = Number("1_1", false, defultValue.frameQuialy);
        playerNum = Number("1_3", false, defultValue.playerNum);
        LoadHidden();
        if (Stored("isHideMyIncarnation", false).Length == 0) Keep("isHideMyIncarnation", false, "0");
        else isHideMyIncarnation = Number("isHideMyIncarnation", false, 0);
        LoadVolumes();
    }

    void LoadVolumes()
    {
        yinyueValue = Number("1_4", false, defultValue.yinyueValue);
        yinxiaoValue = Number("1_5", false, defultValue.yinxiaoValue);
    }

    /// <summary>How loud the device is, which holds from the login on: all else waits for the role.</summary>
    internal void LoadSound()
    {
        LoadVolumes();
        shieldStr = Stored("1_2", false) is { Length: > 0 } hidden ? hidden : defultValue.shieldStr;
        EventManager.getInstance().Send("SETTING_SOUND_VOLUME_STOP");
    }

    /// <summary>How loud music may be before there is any configuration.</summary>
    internal static float EarlyMusic()
    {
        if (Stored("1_2", false).Split('-').Contains($"{AudioManager.ShieldSound}")) return 0;
        return (int.TryParse(Stored("1_4", false), out var volume) ? volume / 100f : 1) * AudioManager.MusicShare;
    }

    void LoadHidden()
    {
        var known = Stored("1_2", false).Length > 0;
        shieldStr = Text("1_2", false, defultValue.shieldStr);
        if (!known) return;
        foreach (var change in (ReadOnlySpan<string>)["SETTING_EVENT_HIDE_PLAYER", "SETTING_EVENT_HIDE_MONSTER", "SETTING_SOUND_VOLUME_STOP"])
            EventManager.getInstance().Send(change);
    }
}
