namespace Client;

/// <summary>The parts of a plate.</summary>
[LuaVisible]
public enum TitleShowElementType
{
    /// <summary>The block of texts.</summary>
    Root,
    ProgressBarRoot, ModeTitle, BelongIcon, Fighting, MASIMA, SCOREIMG, NAME_LEFT_ICON, RESHIMG, STAR, WASHITI, BadgeModeTitle, GuildName, MateName,
    PLAT_VIP, MAX,
}

/// <summary>The texts of a plate, named like their nodes.</summary>
[LuaVisible]
public enum TitleTextElementType { title, guild, time, killer, mateName, masimaValue, scoreValue, waShiTi }

/// <summary>Reasons to show an HP bar.</summary>
[LuaVisible]
public enum AvatarTitleHpShowType { SELF_SHOW, MAP_FORCE_SHOW, FIAGHT_STATE, ALL_SHOW }

/// <summary>What a row of stars stands for.</summary>
public enum AvatarTitleStarType { GuildStar = 1, WarcarStar = 2 }
