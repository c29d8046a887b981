/*
 * Passes changes of an avatar on to its plate, which is found by number in the list of live
 * plates. Most methods hand their values straight to TitleInfo; the HP percentage, the side
 * picture and the fight icon are worked out here first. UpdateGameAvatar takes a whole record
 * instead and refreshes the parts that depend on it before the scripts are told. Its HP rule is
 * the one that single pushes and new plates use too.
 */
namespace Client;

// What avatars push to their plates. A number without a plate changes nothing.
public sealed partial class AvatarTitleManager
{
    const int SimpleTime = 1;
    const float LeastBar = 0.03f;

    /// <summary>
    /// The plate gets a whole percentage: 50 of 200 gives 25, and 250 of 200 is cut to 100. 1 of
    /// 1000 is lifted to 3, while 0 stays 0. A maximum of 0 counts as a full bar for anyone with HP
    /// left, which also avoids the division.
    /// </summary>
    public void SetHp(uint id, ulong curHp, ulong maxHp)
    {
        if (getTitleInfo(id) is { } title) SetHp(title, curHp, maxHp);
    }

    /// <summary>Who lives shows at least a sliver.</summary>
    static void SetHp(TitleInfo title, ulong curHp, ulong maxHp) =>
        title.setProgressPercentage(curHp == 0 ? 0 : (int)(MathF.Max(maxHp == 0 ? 1 : MathF.Min((float)curHp / maxHp, 1), LeastBar) * 100));

    public void SetHpBarColor(uint id, Color color) => getTitleInfo(id)?.setProgressBarColor(color);
    public void RefreshBlood(uint id, TitleInfo.ProgressBarImageVo images) => getTitleInfo(id)?.setProgressBarInfo(images);
    public void UpdateGameAvatarBattleState(uint id, bool inBattle) => getTitleInfo(id)?.SetHpBarMark(AvatarTitleHpShowType.FIAGHT_STATE, inBattle);
    public void SetNameTxt(uint id, string text) => getTitleInfo(id)?.setNameText(text);
    public void SetGuildNameText(uint id, string text) => getTitleInfo(id)?.setGuildText(text);
    public void setKiller(uint id, string text) => getTitleInfo(id)?.setKillerText(text);
    public void setTimeDown(uint id, int seconds) => getTitleInfo(id)?.setTimeDownInfo(seconds, SimpleTime, "", default, "ec1c1cff");
    public void setReshBossImg(uint id, uint npcId) => getTitleInfo(id)?.setRreshBossImg(npcId);
    public void setReshBossWaShiTiImg(uint id, uint npcId, uint num, uint totalNum) => getTitleInfo(id)?.setRreshWaShiTiImg(npcId, num, totalNum);
    public void setBelongTitleActive(uint id, bool active) => getTitleInfo(id)?.setBelongImgActive(active);
    public void setMasimaTitleActive(uint id, bool active, uint number) => getTitleInfo(id)?.setMasimaActive(active, number);
    public void setNameLeftIconImg(uint id, bool visible, string imagePath) => getTitleInfo(id)?.setNameLeftIconImgActive(visible, imagePath);
    public void setPlatVipIconInfo(uint id, string imagePath, bool yearly) => getTitleInfo(id)?.setPlatVipIconInfo(imagePath, yearly);
    public void setTitleActive(uint id, bool active) => getTitleInfo(id)?.setActive(active);
    public void UpdateTitleMode(uint id, int titleId) => getTitleInfo(id)?.setTitleMode(titleId);
    /// <summary>
    /// A level of 0 or less hides the stars.
    /// </summary>
    public void SetStarImageInfo(uint id, int level, int starType) => getTitleInfo(id)?.setStarImgActive(level > 0, level, starType);
    public void UpdateScoreText(uint id, uint score) => getTitleInfo(id)?.setScoreText(score, OnRankingMap);

    /// <summary>
    /// As long as there is no GameMain, this is false.
    /// </summary>
    static bool OnRankingMap => GameMain.getInstance().OrNull()?.isToBeNumberOneMap == true;

    /// <summary>Some names show only while their avatar is selected.</summary>
    public void ShowSelNameText(uint id)
    {
        // The old name goes off before the new one comes on, so selecting the same avatar twice
        // leaves its name showing.
        getTitleInfo(lastSelTitleUUID)?.setShowNameText(false);
        lastSelTitleUUID = id;
        getTitleInfo(id)?.setShowNameText(true);
    }

    public void setGuildBattleSideImgActive(uint id, bool show, int side)
    {
        var players = ScenePlayerManager.getInstance();
        // The type of the activity picks the folder and the side picks the picture: type 2 with
        // side 1 gives group1.png. Any other type gives an empty path.
        string path = players.getDefendActivitySideShowType() switch
        {
            3 => $"UITexture/TitleTribeIcon/Tribe{side}.png",
            2 => $"UITexture/ui_topLeague/group{side}.png",
            1 => $"UITexture/ui_guildBattle/tribe{side}.png",
            _ => "",
        };
        // Outside the activity the icon is hidden, whatever the caller asked for.
        setNameLeftIconImg(id, show && players.isInDefendActivity(), path);
    }

    /// <summary>
    /// The only types of plate with a fight icon. AddTitle asks this too, before it looks up the
    /// battle states.
    /// </summary>
    static bool ShowsFight(AvatarTitleType type) => type is AvatarTitleType.FUNNPC_TITLE or AvatarTitleType.GRAVEINFO_TITLE or AvatarTitleType.HUMANNPC_TITLE;

    public void UpdateAvatarFightImageState(uint id, bool show)
    {
        if (getTitleInfo(id) is { } title) UpdateAvatarFightState(title, show);
    }

    [LuaHidden]
    public void UpdateAvatarFightState(TitleInfo title, bool state)
    {
        if (!ShowsFight(title.getTitleType())) return;
        // Both incarnation kinds of pet go without the icon even in a fight. A human without data
        // counts as pet type 0.
        bool incarnation = title.GetGameAvatar() is HumanNpc human
            && (PetType)(human.getHumanData()?.getPetType() ?? 0) is PetType.PET_INCARNATION1 or PetType.PET_INCARNATION2;
        title.setFightingImgActive(state && !incarnation);
    }

    [LuaHidden]
    public void RefreshElementActive(GameAvatar? avatar)
    {
        if (avatar != null) getTitleInfo(avatar.avaterTitleUUid)?.refreshElementActive();
    }

    /// <summary>The avatar has a new record.</summary>
    [LuaHidden]
    public void UpdateGameAvatar(GameAvatar? avatar)
    {
        if (avatar == null || getTitleInfo(avatar.avaterTitleUUid) is not { } title) return;
        // HumanNpc is a PlayerBase as well but skips this block. The HP bar and the script call
        // below still apply to it.
        if (avatar is PlayerBase player and not HumanNpc)
        {
            ShowNames(title, avatar);
            title.setTitleMode(avatar.getTitle());
            if (player.roleVo is { } role)
            {
                title.setScoreText(role.shiftKingCityScore, OnRankingMap);
                player.getAvatarTitleStarInfo(out int type, out int stars);
                title.setStarImgActive(stars > 0, stars, type);
            }
        }
        // Without a record the bar keeps its last value.
        if (avatar.getElementBaseVo() is { } record) SetHp(title, record.hp, record.maxHp);
        // The scripts come last, so they find the plate already refreshed and can still change it.
        if (avatar is PlayerBase) title.tryCallLuaFunction("UpdatePlayerBase", avatar);
        else if (avatar is SceneMonster) title.tryCallLuaFunction("UpdateSceneMonster", avatar);
    }

    public void UpdateTitleText(GameAvatar? avatar)
    {
        if (avatar == null || getTitleInfo(avatar.avaterTitleUUid) is not { } title) return;
        ShowNames(title, avatar);
        title.tryCallLuaFunction("UpdateTitleText", avatar);
    }

    static void ShowNames(TitleInfo title, GameAvatar avatar)
    {
        avatar.updateHpBarAndNameColor();
        title.setGuildText(avatar.getGuildName(true));
        title.setMateNameText(avatar.getMateName());
    }

    public void SetTitleEffectVisible(bool visible)
    {
        // The same value again costs no walk over the plates.
        if (visible == effectVisible) return;
        effectVisible = visible;
        // Only live plates are told; those waiting in the free queue are not in this list.
        foreach (var title in m_titleList.Values) title.SetTitleEffectVisible(visible);
    }

    public void SetBubbleText(uint id, string text)
    {
        // An empty text leaves a bubble as it is and does not clear it.
        if (string.IsNullOrEmpty(text) || getTitleInfo(id) is not { MayBeHeard: true } title) return;
        // The bubble is copied at the first words of a plate and used again for later ones. It has
        // to exist before the content is set.
        if (!title.HasNpcBubbleGroup()) title.setNpcBubbleGroup(Copy(BubbleTemplate, m_npcBubbleRoot));
        title.setNpcBubbleContent(text);
    }
}
