using System.Globalization;

namespace Client;

/// <summary>
/// What the player has set: how to fight alone, what to hide, picture and sound. Each value acts on its part of the game when it is set.
/// The settings window keeps what it changes, under the keys that stand here; loading applies it all.
/// </summary>
[LuaVisible]
public sealed partial class SettingDataBase
{
    const int OwnIncarnation = 17;

    static SettingDataBase? _instance;

    int guajiRect;
    int hideBits;
    int shownQuality;
    bool isLowered;

    public static SettingDataBase getInstance() => _instance ??= new SettingDataBase();

    SettingDataBase()
    {
        // A new map brings cameras and lights of its own, a new body its shadow.
        foreach (var moment in (ReadOnlySpan<string>)[SceneEvent.LOAD_SCENE_COMPLETE, WorldEventName.mainRoleCreatedEvent])
            EventManager.getInstance().Add(moment, (_, _) =>
            {
                ApplyQuality();
                return false;
            });
    }

    /// <summary>1 fights around a fixed point.</summary>
    public int autoAttackRangType
    {
        get => guajiRect;
        set
        {
            if (guajiRect == value) return;
            guajiRect = value;
            EventManager.getInstance().Send(GameEvent.UPDATE_AUTOATTACK_RANGETYPE);
        }
    }

    /// <summary>The kinds of things that are collected by themselves, between "-"; null for all.</summary>
    public string? autoCollectStr;

    public int autoRonglian
    {
        get => Number("2_3", true, defultValue.autoRonglian);
        set => Keep("2_3", true, value.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Whether the rage skill is used by itself.</summary>
    public int autoShiShen
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Keep("2_4", true, value.ToString(CultureInfo.InvariantCulture));
            EventManager.getInstance().Send("AutoShiShenChange");
        }
    }

    public int autoHidden { get; set => Assist(field = value, EAssistSkillType.Hidden); }
    public int autoPetSkill { get; set => Assist(field = value, EAssistSkillType.PetOut, EAssistSkillType.PetHelp, EAssistSkillType.PetOnArray); } = 1;
    public int autoFightPetSkill { get; set => Assist(field = value, EAssistSkillType.FightPet); } = 1;
    public int autoNewJobSkill { get; set => Assist(field = value, EAssistSkillType.NewJob); } = 1;

    static void Assist(int value, params ReadOnlySpan<EAssistSkillType> skills)
    {
        foreach (var skill in skills) SkillManager.getInstance().SetAssistSkillAutoUse(skill, value == 1);
    }

    public int autoSuitSkill
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            SkillManager.getInstance().refreshSuitAutoSkill();
        }
    } = -1;

    public int autoFenjie;
    public int autoFenjieQuality = 4;
    public int autoSummonFightSoul = 1;

    /// <summary>1 is the best picture, 3 the fastest.</summary>
    public int frameQuialy
    {
        get => shownQuality;
        set
        {
            (shownQuality, isLowered) = (value, false);
            ApplyQuality();
            Keep("1_1", false, value.ToString(CultureInfo.InvariantCulture));
        }
    }

    /// <summary>A faster picture until the next start, which begins with what the player chose.</summary>
    internal void LowerQuality(int quality)
    {
        if (shownQuality == quality) return;
        (shownQuality, isLowered) = (quality, true);
        ApplyQuality();
        EventManager.getInstance().Send("PictureLowered");
    }

    void ApplyQuality()
    {
        const int best = 1, medium = 2;
        // The best one leaves view and light as they are: after the fastest these would stay poor.
        if (shownQuality == best) EngineConfig.setEngineProfile(medium);
        if (shownQuality != 0) EngineConfig.setEngineProfile(shownQuality);
    }

    /// <summary>The numbers of all that is hidden, between "-".</summary>
    public string? shieldStr
    {
        get;
        set
        {
            field = value;
            hideBits = 0;
            foreach (var part in value?.Split('-', StringSplitOptions.RemoveEmptyEntries) ?? [])
                hideBits |= 1 << (int.TryParse(part, out var bit) ? bit : 0);
        }
    }

    /// <summary>How many others are shown at most.</summary>
    public int playerNum
    {
        get;
        set
        {
            field = value;
            refreshPlayerVisable();
        }
    } = 10;

    public int isHideMyIncarnation
    {
        get;
        set
        {
            field = value;
            Keep("isHideMyIncarnation", false, value.ToString(CultureInfo.InvariantCulture));
            World.getInstance().setPetListChildShieldState(OwnIncarnation);
        }
    }

    /// <summary>Volume of the music, 0 to 100.</summary>
    public int yinyueValue
    {
        get;
        set
        {
            field = value;
            AudioManager.instance.OrNull()?.setMusicVolume(value / 100f);
        }
    }

    /// <summary>Volume of everything else.</summary>
    public int yinxiaoValue
    {
        get;
        set
        {
            field = value;
            AudioManager.instance.OrNull()?.setSoundVolume(value / 100f);
        }
    }

    public bool isShield(int type) => (hideBits >> type & 1) != 0;

    public bool isAtuoCollect(string type) => autoCollectStr == null || autoCollectStr.Split('-').Contains(type);

    /// <summary>Without an answer of the scripts everybody is one.</summary>
    public bool isMyFriend(ulong tempId) =>
        new ScriptManager("settingManager").Truth("isMyFrend", tempId.ToString(CultureInfo.InvariantCulture)) != false;

    public void showOrHidePet(ulong tempId, bool show) => ScenePlayerManager.getInstance().getPlayerPetInfo(tempId, false)?.setActive(show);
}
