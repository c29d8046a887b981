using System.Text.RegularExpressions;

namespace Client;

// Levels in their four bands, and the names that players see.
public static partial class UIMiscUtils
{
    public static readonly Color LevelColor1 = new(1, 0, 0);
    public static readonly Color LevelColor2 = new(200 / 255f, 0, 140 / 255f);
    public static readonly Color LevelColor3 = new(1, 132 / 255f, 0);
    public static readonly Color LevelColor4 = new(0, 155 / 255f, 1);

    static readonly int[] bandEnds = [370, 570, 920];

    [GeneratedRegex(@"(\d+)\.(.+)")]
    private static partial Regex ZoneName();

    /// <summary>The band from 1 to 4, and the level inside it.</summary>
    static (int Band, int Level) BandOf(int level)
    {
        for (var i = bandEnds.Length - 1; i >= 0; i--)
            if (level > bandEnds[i]) return (i + 2, level - bandEnds[i]);
        return (1, level);
    }

    [LuaHidden]
    public static string getLevelTextPic(int level, int size)
    {
        var (band, shown) = BandOf(level);
        return band == 1 ? shown.ToString() : $"<quad imagePath=UITexture/common/levelImg{band}.png size={size}/>{shown}";
    }

    [LuaHidden]
    public static string getLevelTextPicAddLv(int level, int turntimes, int size) =>
        BandOf(level).Band == 1 ? "Lv." + level : getLevelTextPic(level, size);

    [LuaHidden]
    public static string getZhiZunLv(int level)
    {
        var (band, shown) = BandOf(level);
        return band switch
        {
            1 => shown.ToString(),
            2 => string.Format(UITexts.PeakLevel, shown),
            3 => UITexts.Star + shown,
            _ => UITexts.Legend + shown,
        };
    }

    public static string getLvStr(int lv) => lv <= bandEnds[0] ? "lv" + lv : UITexts.Peak + (lv - bandEnds[0]);

    public static int getShowLv(RoleVo roleVo) => BandOf(roleVo.level).Level;

    public static Color getLevelColor(RoleVo roleVo) => BandOf(roleVo.level).Band switch
    {
        1 => LevelColor1,
        2 => LevelColor2,
        3 => LevelColor3,
        _ => LevelColor4,
    };

    /// <summary>
    /// How a window, a title or a line shows the name of a player, a team or a guild: what stands behind the first full stop, since its server
    /// stands before it, and without effect of any mark in it. Commands and comparisons take the name as the record has it.
    /// </summary>
    [LuaHidden]
    public static string getRoleShowName(string? name) => PlayerWords.AsName(Piece(name, '.', 1) is { Length: > 0 } own ? own : name ?? "");

    /// <summary>Whether others would see a new name of a player, a team or a guild as it was typed.</summary>
    [LuaHidden]
    public static bool ShowsAsTyped(string name) => !name.Contains('.') && getRoleShowName(name) == name;

    [LuaHidden]
    public static string getRoleServerName(string? name) => Piece(name, '.', 1) == null ? "" : Piece(name, '.', 0)!;

    [LuaHidden]
    public static string getMapShowName(string? name) => Piece(name, '·', 1) ?? name ?? "";

    static string? Piece(string? name, char separator, int index)
    {
        var pieces = name?.Split(separator);
        return pieces?.Length > 1 ? pieces[index] : null;
    }

    /// <summary>"13.x" is the third zone of its continent.</summary>
    [LuaHidden]
    public static string getZoneShowName(string? name)
    {
        if (string.IsNullOrEmpty(name)) return "";
        var match = ZoneName().Match(name);
        var zone = match.Success && Util.IsNumber(match.Groups[1].Value) ? match.Groups[1].Value[^1] - '0' : 0;
        return zone == 0 ? PlayerWords.AsName(name) : zone + UITexts.AfterZone + PlayerWords.AsName(match.Groups[2].Value);
    }

    public static int getZoneID(int zoneID) => zoneID % 10;

    public static string GetPkModelName(uint pkModel) => (byte)pkModel switch
    {
        0 => UITexts.Peace,
        1 => UITexts.Everyone,
        3 => UITexts.Guild,
        4 => UITexts.Camp,
        8 => UITexts.Team,
        19 => UITexts.Force,
        21 => UITexts.Alliance,
        22 => UITexts.Duel,
        _ => "",
    };
}
