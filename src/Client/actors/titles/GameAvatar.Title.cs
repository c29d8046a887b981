/*
 * Ties an avatar to the manager that draws the plates. The avatar keeps only an id, titleUUid, and
 * the methods here pass that id on together with the current name, colours, HP or text. addTitle
 * is the way in: onAddTitle hands the id over by ref, and refreshBlood then uses it to give the
 * bar its pictures. ClearTitle removes the plate and sets the id back to NoTitle. Titles is looked
 * up anew at each use and may be null, and then nothing reaches a plate.
 */
namespace Client;

// The plate above the head, and what the own player thinks of this avatar.
public partial class GameAvatar
{
    const string EnemyColor = "cc2020FF", OtherColor = "E3E6E7FF";

    protected uint titleUUid = NoTitle;
    // Shown in place of the name.
    protected string? aliasName;
    // It is in a fight, and its plate shows so.
    bool showsFight;

    public uint avaterTitleUUid => titleUUid;

    protected static AvatarTitleManager? Titles => UIManager.getInstance().m_titleManager.OrNull();

    /// <summary>The dead have none.</summary>
    [LuaHidden]
    public virtual void onAddTitle()
    {
        // Leaving here keeps titleUUid as it was, so refreshBlood, which addTitle calls next,
        // works with the old id.
        if (!Model.Alive() || _isDeath) return;
        string name = string.IsNullOrEmpty(aliasName) ? getName() : UIMiscUtils.getRoleShowName(aliasName);
        Titles?.AddTitle(ref titleUUid, getAvatarRenderer(), this, Colored(name), getAvtarTitleType(), getGuildName(true), getMateName(),
            getHpBarColor(), getTitle());
        // setHpBarBattleVisible may have run before there was a plate, so the remembered state is
        // passed on again to the new one.
        if (showsFight) Titles?.UpdateGameAvatarBattleState(titleUUid, true);
    }

    /// <summary>
    /// With "cc2020FF" the name Bo becomes &lt;color=#cc2020FF&gt;Bo&lt;/color&gt;. A null or empty
    /// colour leaves the name bare.
    /// </summary>
    string Colored(string name) => getNameColor() is { Length: > 0 } color ? $"<color=#{color}>{name}</color>" : name;

    [LuaHidden]
    public void addTitle()
    {
        onAddTitle();
        refreshBlood();
    }

    /// <summary>Gives the HP bar its pictures, and forgets the known bones.</summary>
    [LuaHidden]
    public void refreshBlood()
    {
        int key = getProgressBarShowType();
        // Avatars without a bar end here, before the lookup, so they cause no error entry and keep
        // their bone dictionary.
        if (key == -1) return;
        if (DataManager.getInstance().progressBarDic.TryGetValue(key, out var pictures))
        {
            Titles?.RefreshBlood(titleUUid, pictures);
            bindBoneDict = null;
        }
        else EngineLog.Error("type:" + key + " 在血条配置中不存在");
    }

    public void ClearTitle()
    {
        if (Titles is not { } titles) return;
        titles.RemoveTitle(titleUUid);
        titleUUid = NoTitle;
    }

    public virtual void setTitleActive(bool b) => Titles?.setTitleActive(titleUUid, b);
    public void setNameTextAcitve(bool isSelect) => Titles?.ShowSelNameText(titleUUid);

    public virtual void SetGuildNameText(string guildName)
    {
        if (titleUUid != NoTitle) Titles?.SetGuildNameText(titleUUid, guildName);
    }

    [LuaHidden]
    public virtual void updateHpBarAndNameColor()
    {
        if (Titles is not { } titles) return;
        titles.SetNameTxt(titleUUid, Colored(getName()));
        titles.SetHpBarColor(titleUUid, getHpBarColor());
    }

    public void setAliasName(string? name)
    {
        aliasName = name;
        updateHpBarAndNameColor();
    }

    public virtual void setHp(ulong curHp, ulong maxHp)
    {
        // The record takes the new values even while no plate exists, and getMaxHp reads them from
        // there.
        if (getElementBaseVo() is { } record) (record.hp, record.maxHp) = (curHp, maxHp);
        // A dead avatar's bar gets 0, whatever curHp says.
        if (titleUUid != NoTitle) Titles?.SetHp(titleUUid, _isDeath ? 0 : curHp, maxHp);
    }

    /// <summary>
    /// Without a record the answer is 1, not 0.
    /// </summary>
    public ulong getMaxHp() => getElementBaseVo()?.maxHp ?? 1;

    public virtual void setHpBarBattleVisible(bool visible)
    {
        showsFight = visible;
        Titles?.UpdateGameAvatarBattleState(titleUUid, visible);
    }

    public virtual void setGatherFight(bool enterBattleState) => Titles?.UpdateAvatarFightImageState(titleUUid, enterBattleState);
    [LuaHidden] public virtual void setBattleTime(bool enterBattleState) { }
    public virtual void showChatBubble(string content) => Titles?.SetBubbleText(titleUUid, content);
    public void updateScoreTitle(uint score) => Titles?.UpdateScoreText(titleUUid, score);

    /// <summary>Key of the HP bar's pictures; −1 for no bar.</summary>
    [LuaHidden] public virtual int getProgressBarShowType() => -1;
    [LuaHidden] public virtual Color getHpBarColor() => white_color;
    public virtual AvatarTitleType getAvtarTitleType() => AvatarTitleType.NPC_TITLE;
    public virtual bool forceShowTitle() => false;

    [LuaHidden]
    public virtual string getNameColor() =>
        GameMain.getInstance().OrNull()?.m_SelfPlayer is { } self ? self.isEnemy(this) ? EnemyColor : OtherColor : "";

    /// <summary>The ring below the selected avatar: red for what the own player may attack.</summary>
    public virtual string getSelectedRes()
    {
        // Asked only while the state is unknown, and then remembered. Without an own player it
        // stays UnKnow, the ring for the not attackable is returned, and the next call asks again.
        if (m_enemyState == EEnemyState.UnKnow && GameMain.getInstance().OrNull()?.m_SelfPlayer is { } self)
            m_enemyState = self.isCanAttackTarget(this) ? EEnemyState.Enemy : EEnemyState.NotEnemy;
        return m_enemyState == EEnemyState.Enemy ? "1000041" : "1000042";
    }

    public bool isDeathState() => StateManager.HasState(this, (int)StateDict.USTATE_DEATH);
}
