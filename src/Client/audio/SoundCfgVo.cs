namespace Client;

/// <summary>One sound of the configuration.</summary>
[LuaVisible]
public sealed class SoundCfgVo : IStreamRecord
{
    public int soundId;
    /// <summary>The sound's own volume. One at or below 0.01 never plays.</summary>
    public float initVolume;
    /// <summary>The clip below "Audio/".</summary>
    public string resName = "";
    public bool isLoop;
    public float speed = 1;
    /// <summary>Sounds as long as the own player keeps moving the same way.</summary>
    public bool isPlayerLoopAniSound;
    /// <summary>One of them follows the first pass of a player's loop.</summary>
    public int[]? randomSoundIdArr;
    // The part of the music that plays, in seconds.
    public float playStartFrame;
    public float playEndFrame;

    public bool isMusic => resName.Contains("Music", StringComparison.Ordinal);
    public bool isTalkSound => resName.Contains("Talk", StringComparison.Ordinal);

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Field(ref soundId);
        s.Field(ref initVolume);
        s.Field(ref resName);
        s.Field(ref isLoop);
        s.Field(ref speed);
        s.Field(ref isPlayerLoopAniSound);
        s.Nullable(ref randomSoundIdArr);
        s.Field(ref playStartFrame);
        s.Field(ref playEndFrame);
    }
}

/// <summary>The sounds that code plays by number.</summary>
public static class SoundType
{
    public const int FUNCTION_OPEN = 1;
    public const int UIOPEN = 3;
    public const int UICLOSE = 4;
    public const int DUNGEON_SUCC = 5;
    public const int TOUCHBTN = 6;
    public const int DUNGEON_FAIL = 11;
    public const int TAB_CHANGE = 12;
    public const int UI_UPLEVEL = 14;
    public const int EQUIPGUARD_PICKUP_ITEM = 104;
    public const int RUNE_RESOLUTION = 106;
    public const int ANGERY_STATE = 146;
    public const int USE_ANGERY_SKILL = 147;
    public const int SELECT_CREATE_ROLE = 205;
    public const int LOGIN = 206;
    public const int ARENAMAP_MUSIC = 215;
    public const int ITEMDROP_MULTIPLE = 402;
    public const int ROLE_RUN = 403;
    public const int SHIP_RUN = 404;
    public const int HORSE_RUN = 407;
    public const int ITEMDROP_SINGLE = 411;
    public const int PICKUP_ITEM = 412;
    public const int LOGIN_SCENE_SHOOT = 435;
    public const int GATHER = 436;
    public const int WANMOTA_UI = 454;
}
