/*
 * Works out the texts, colours and small pictures of a player's head title from roleVo, the
 * current map's marks and the scripts. The getters return text or colour and change no role data;
 * the refresh and set methods push pictures to Titles under titleUUid. Scripts can supply the
 * name, guild, spouse and feat texts through AskText, mostly when the built-in rules leave room
 * for them. Without a role the name getters return an empty string.
 */
namespace Client;

// What the head title says. Players choose their names, so no tag in one reaches the plate.
public partial class PlayerBase
{
    const string PkTimeColor = "ff1e65ff", PeacefulColor = "E3E6E7FF";
    const int FeatTitleLevel = 300;

    /// <summary>
    /// Filled on the first call of getMateName and indexed by relationType: 0 spouse, 1 husband, 2
    /// wife.
    /// </summary>
    static string[]? relationNameArr;

    /// <summary>Bits of <see cref="EBloneMarketState"/>.</summary>
    protected BitStateUtil bloneBossMarket;

    /// <summary>
    /// Values outside the table take its nearest end, so -1 reads entry 0. The table must hold at
    /// least one colour, since Math.Clamp throws when the upper bound is below the lower.
    /// </summary>
    static string QualityColor(long quality) => PropDict.qualityColor[Math.Clamp(quality, 0, PropDict.qualityColor.Length - 1)];

    /// <summary>
    /// The first rule that fits wins: war car, body effect, map marks, nobility, then the script's
    /// answer, then the plain name.
    /// </summary>
    public override string getName()
    {
        if (roleVo is not { } role) return "";
        string shown = UIMiscUtils.getRoleShowName(role.name);
        var look = role.sculpt;
        if (isInWarcarState()) return $"<color=#{QualityColor(role.warcarQuality + 1)}>{Wording.Of("【{0}阶】", UIMiscUtils.GetChineseNumStr(role.warcarRank))}</color>{shown}";
        // The colour index is the effect divided by 100 as whole numbers, so 350 reads entry 3.
        if (look.bodyEffect != 0) return $"<color=#{QualityColor(look.bodyEffect / 100)}>{Wording.Of("【{0}】", new ScriptManager("mechaManager").Text("getTitleName", look.mapUseModelId))}</color>{shown}";
        string prefix = look.nobility != 0 ? new ScriptManager("nobilityManager").Text("getTitleName", look.nobility) : "";
        if (World.getInstance().getCurrentMapConfig() is { } map)
        {
            bool country = map.checkMapOptMark((int)EMapOptMark.TitleShowCountry), alliance = map.checkMapOptMark((int)EMapOptMark.TitleShowAlliance);
            var ship = map.checkMapOptMark((int)EMapOptMark.TitleShowWarShipStar) ? DataManager.getInstance().getWarShipData(role.shipRank) : null;
            // Stays empty unless the map shows ship stars and the role's rank has a ship; where it
            // is shown, it takes the place of the nobility prefix.
            string rank = ship == null ? "" : Filled(ship.titleFormat, role.shipRank, role.shipStar);
            if (ship != null && country && DataManager.getInstance().getCountryVo(role.country) is { } land) return land.titleName + rank + shown;
            if (ship != null && alliance && DataManager.getInstance().getAllianceVo(role.allianceID) is { } union) return union.titleName + rank + shown;
            // A country that isn't found adds nothing, as null joins to a string as empty.
            if (country) return DataManager.getInstance().getCountryVo(role.country)?.titleName + prefix + shown;
            if (ship != null) return rank + shown;
            if (alliance) return DataManager.getInstance().getAllianceVo(role.allianceID)?.titleName + prefix + shown;
        }
        // The script is asked only when there is no nobility title.
        return prefix.Length > 0 ? prefix + shown : AskText("getName") ?? shown;
    }

    /// <summary>
    /// No role, model id 0 and an id without a row all give false.
    /// </summary>
    public bool isInWarcarState() =>
        roleVo?.sculpt.mapUseModelId is { } id and not 0 && GameTblManager.getInstance().getAvatarGuiseCfg(id)?.CheckResType(AvatarGuiseCfg.EResType.WarCar) == true;

    /// <summary>On one of the two maps where everybody counts as a rival.</summary>
    public bool isInSpeicActive() => GameMain.getInstance().OrNull() is { } game && (game.isToBeNumberOneMap || game.isKingBattleMap);

    /// <summary>
    /// Off the two rival maps, remaining PK time is checked first and colours the name even on a
    /// peaceful map, unless the map ignores it. PK maps without such time, and the rival maps, use
    /// the base's colour.
    /// </summary>
    [LuaHidden]
    public override string getNameColor()
    {
        if (!isInSpeicActive())
        {
            if (roleVo is { leftPKTime: not 0 } && !MapHasMark(EMapOptMark.IgnorePKTime)) return PkTimeColor;
            if (ScenePlayerManager.getInstance().curentMapShowType != (int)MapCfgVo.EMapShowType.PK) return PeacefulColor;
        }
        return base.getNameColor();
    }

    /// <summary>
    /// Red needs both a PK map in the base table and an enemy; without a current map the bar is
    /// green.
    /// </summary>
    [LuaHidden]
    public override Color getHpBarColor()
    {
        var map = GameMain.getInstance().OrNull()?.currMapVo;
        bool fights = map != null && GameTblManager.getInstance().getMapBaseConfig(map.mapId)?.showMapType == (int)MapCfgVo.EMapShowType.PK;
        return fights && isEnemyPlayer() ? red_color : green_color;
    }

    /// <summary>
    /// Judged from the local player's side: false when there is none, for the player himself, for
    /// the same tribe and for film actors; only then does the PK rule decide.
    /// </summary>
    public bool isEnemyPlayer() =>
        GameMain.getInstance().OrNull()?.m_SelfPlayer is { } self && !ReferenceEquals(self, this)
        && !self.isSameTribe(this) && !isMovieElement() && self.checkPkRule(this);

    public override string getGuildName(bool needShowAlliance)
    {
        if (roleVo is not { } role) return "";
        // On maps with the legion mark a legion name replaces guild and alliance, even for a role
        // without a guild.
        if (role.legionName.Length > 0 && World.getInstance().getCurrentMapConfig()?.checkMapSpecialMark((int)EMapSpecialMark.TitleShowLegionName) == true)
            return PlayerWords.AsName(role.legionName);
        if (role.dwGuildID == 0) return "";
        string guild = UIMiscUtils.getRoleShowName(role.guildname);
        if (!needShowAlliance) return guild;
        string alliance = ActorTexts.NoAlliance, feat = "";
        if (role.allianceID != 0)
        {
            // An alliance id that finds no record keeps the no-alliance text.
            alliance = DataManager.getInstance().getAllianceVo(role.allianceID)?.name ?? alliance;
            feat = getAlianceFeatStr();
        }
        // Reached only with a guild and when the alliance is wanted, so a script can't change the
        // short form.
        if (AskText("guildname") is { } own) return own;
        return feat.Length > 0
            ? Filled(ActorTexts.FeatAllianceAndGuild, feat, alliance, guild)
            : Filled(ActorTexts.AllianceAndGuild, alliance, guild);
    }

    /// <summary>
    /// From level 300 the feat number gives the title; at 299 only a script can supply one.
    /// </summary>
    public virtual string getAlianceFeatStr() =>
        roleVo is { level: >= FeatTitleLevel } role ? DataManager.getInstance().getAlianceTitleStrByNum(role.allianceFeat) : AskText("getAlianceFeatStr") ?? "";

    public override string getMateName()
    {
        if (roleVo is not { mateName.Length: > 0 } role) return "";
        // The comparison is strict: with a limit of 7 days, day 7 still shows the role form and
        // day 8 the zone form.
        string name = TimeUtils.openDay() > DataManager.getInstance().crossServerMarriageNeedDay
            ? UIMiscUtils.getZoneShowName(role.mateName) : UIMiscUtils.getRoleShowName(role.mateName);
        relationNameArr ??= [ActorTexts.Spouse, ActorTexts.Husband, ActorTexts.Wife];
        // A relationType past the three words gives an empty relation instead of an index error.
        string relation = role.relationType < relationNameArr.Length ? relationNameArr[role.relationType] : "";
        return AskText("getMateName") ?? Filled(ActorTexts.SpouseOf, name, relation);
    }

    /// <summary>The picture of whoever owns a boss.</summary>
    public void refreshBelongTitle(bool boo, EBloneMarketState bloneMarketState)
    {
        bloneBossMarket.setState(boo, (int)bloneMarketState);
        // The picture follows isUse over the stored states, not boo, so switching one state off
        // need not hide it.
        Titles?.setBelongTitleActive(titleUUid, bloneBossMarket.isUse());
        if (hasLuaFunction("refreshBelongTitle")) tryCallLuaFunction("refreshBelongTitle", boo, (int)bloneMarketState);
    }

    /// <summary>Membership of the game hall.</summary>
    public void refresPlatVipImg()
    {
        if (!AppConst.isPzGame()) return;
        string path = UIMiscUtils.getGlimraIcon(roleVo?.ptVip ?? 0, out bool yearly);
        Titles?.setPlatVipIconInfo(titleUUid, path, yearly);
    }

    public void setTitleStarInfo()
    {
        if (roleVo == null) return;
        getAvatarTitleStarInfo(out int type, out int count);
        // Count goes before type here, the reverse of the order in which the script returns them.
        Titles?.SetStarImageInfo(titleUUid, count, type);
    }

    public void getAvatarTitleStarInfo(out int starType, out int starNum)
    {
        starType = starNum = 0;
        // Needs at least two results with the first not null: 3 and 5 give type 3 and five stars.
        // A shorter answer leaves both at 0, and a value that isn't a number counts as 0.
        if (tryCallLuaFunction("getAvatarTitleStarInfo") is [{ } type, var count, ..]) (starType, starNum) = (AsNumber(type) ?? 0, AsNumber(count) ?? 0);
    }

    /// <summary>The side that the player fights for in the defence of a city.</summary>
    public virtual void refreshGuildBattleSideImg()
    {
        if (titleUUid != NoTitle && roleVo is { } role)
        {
            var players = ScenePlayerManager.getInstance();
            // Type 3 shows the tribe's number, type 2 shows 0 for tribe 2 and 1 for other tribes,
            // and the rest show tempCamp. During the activity, a type below 1, or tribe 0 under
            // types 2 and 3, leaves the picture as it was.
            int type = players.isInDefendActivity() ? players.getDefendActivitySideType() : 0;
            if (!players.isInDefendActivity()) Titles?.setGuildBattleSideImgActive(titleUUid, false, 0);
            else if (type >= 1 && (type is not (2 or 3) || role.tribeID != 0))
                Titles?.setGuildBattleSideImgActive(titleUUid, true, type switch { 3 => (int)role.tribeID, 2 => role.tribeID == 2 ? 0 : 1, _ => role.tempCamp });
        }
        tryCallLuaFunction("refreshGuildBattleSideImg");
    }
}
