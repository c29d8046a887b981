/*
 * Shows the selected monster's health as a stack of bars, 100 steps to a bar, with its name,
 * level, head and owner. Show and onUpdate bring the row that sets the number of bars, while
 * events bring changes of selection, health and owner. These paths, except the one for the owner,
 * meet in setSelectTargetInfo, which closes the window for a dead target or passes the health on
 * to ShowHealth. lastBlood links one drawing to the next, so that the animation learns whether
 * health rose.
 */
namespace Client;

/// <summary>The selected boss: its health as bars that lie one over the other, and whose it is.</summary>
public sealed class bossSelectInfo : UIControllerBase
{
    const string Layer = "UITexture/ui_hpbar/BossHPTopBar/bosshp_fg{0}.png";
    /// <summary>The colours of the upper bars take turns; the last bar has one of its own.</summary>
    const int Colours = 4;

    Text? nameText, HpNum, bloneName, masimaValue;
    Image? fg, headImg;
    SceneObject? bloneTrans, masimaTrans;
    UIProgressbar? hpBar1;
    progressbarAnim? barAnim;
    /// <summary>
    /// bar_num is written only in onUpdateEnemy, from the row; itemPercent is what remains of the
    /// top bar, 1 to 100 once drawn.
    /// </summary>
    int bar_num, itemPercent;
    ulong lastBlood;

    static SceneMonster? Selected => World.getInstance().curSelAvatar as SceneMonster;

    public override void Init()
    {
        base.Init();
        nameText = this.Part<Text>("Name");
        HpNum = this.Part<Text>("HpNum");
        hpBar1 = this.Part<UIProgressbar>("HPProgressbar1");
        fg = this.Part<Image>("HPProgressbar1/Bar/Bar");
        barAnim = this.Part("HPProgressbar2")?.GetOrAdd<progressbarAnim>();
        headImg = this.Part<Image>("Panel/head");
        bloneTrans = this.Part("blone");
        bloneName = this.Part<Text>("blone/name");
        masimaTrans = this.Part("masima");
        masimaValue = this.Part<Text>("masima/value");
        SetActive(bloneTrans, false);
        SetActive(masimaTrans, false);
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(SceneEvent.UPDATE_SELECT_TARGET, updateSelectTargetInfo);
        registEventListen(NpcEvent.UPDATE_NPCHP, updateSelectTargetHp);
        registEventListen(NpcEvent.UPDATE_BOSS_OWEN, updateBossBlone);
    }

    public override void Show(object? data)
    {
        base.Show(data);
        bloneName?.Value = getNullStr();
        SetActive(masimaTrans, GameMain.getInstance().isMasima);
        onUpdateEnemy(data);
    }

    public override void onUpdate(object? data)
    {
        base.onUpdate(data);
        onUpdateEnemy(data);
    }

    void onUpdateEnemy(object? data)
    {
        if (data is not NpcBaseCfgData row) return;
        // The count must be set before setSelectTargetInfo, because ShowHealth divides the health
        // by it; itemPercent is up to date only after that call.
        bar_num = row.npchaemal;
        setSelectTargetInfo();
        barAnim?.SetPercentage(itemPercent);
    }

    bool updateSelectTargetInfo(string eventName, object? data)
    {
        if (Selected is { npcData: { } npc })
        {
            // Taking the new target's health as the last one keeps the difference between two
            // monsters from counting as healing.
            lastBlood = npc.hp;
            bloneName?.Value = getNullStr();
            setSelectTargetInfo();
        }
        else Close();
        return true;
    }

    bool updateSelectTargetHp(string eventName, object? data)
    {
        if (data is not ulong tempId) return false;
        if (SceneNpcManager.getInstance().getNpcByTempId(tempId) == null) Close();
        else if (Selected?.npcData?.tempID == tempId) setSelectTargetInfo();
        return true;
    }

    bool updateBossBlone(string eventName, object? data)
    {
        if (data is not ObjLockOwner owner || Selected?.npcData?.baseId != owner.npcId) return false;
        bloneName?.Value = owner.killNmae.Length > 0 ? UIMiscUtils.getRoleShowName(owner.killNmae) : getNullStr();
        return true;
    }

    void setSelectTargetInfo()
    {
        if (World.getInstance().curSelAvatar == null)
        {
            Close();
            return;
        }
        // A selected avatar that is no SceneMonster, or lacks its row or data, leaves the window
        // as it is.
        if (Selected is not { npcCfg: { } row, npcData: { } npc }) return;
        if (GameMain.getInstance().isMasima)
            masimaValue?.Value = new ScriptManager("wildBossManager").Text("getBossMiasmaByNpcId", npc.baseId);
        bool isBoss = row.type == (int)NPCTYPE.NpcType_BigBoss;
        SetActive(bloneTrans, isBoss && !GameMain.getInstance().isHideBlone);
        UIResManager.getInstance().changeImgSprite(headImg, isBoss ? $"UITexture/npc/{row.headId}_head.png" : "UITexture/npc/1.png", false);
        if (npc.hp == 0)
        {
            Close();
            return;
        }
        nameText?.Value = string.Format(CombatTexts.NameAndLevel, row.name, npc.level);
        var data = DataManager.getInstance();
        ShowHealth(npc.hp, row.npcId == data.bogieTruckNpcID ? data.bogieTruckNpcMaxHp : npc.maxHp);
    }

    /// <summary>
    /// Counts the loss in hundredths of a bar. With 5 bars and 750 of 1000 health, all is 500 and
    /// lost is 125: one bar is gone and 25 of the next, so left is 4, colour 1, itemPercent 75 and
    /// the label x4. Health above the maximum counts as no loss.
    /// </summary>
    void ShowHealth(ulong hp, ulong maxHp)
    {
        float all = bar_num * 100;
        // Who lives has something left of the last bar.
        int lost = Math.Min((int)MathF.Max(0, all - (float)hp / maxHp * all), Math.Max(bar_num * 100 - 1, 0));
        // Colours 0 to 3 repeat as bars are lost, and 4 is kept for the last. The cap on lost, 499
        // with 5 bars, lets the last bar end at 1 percent instead of left reaching 0.
        int left = bar_num - lost / 100, colour = left <= 1 ? Colours : lost / 100 % Colours;
        itemPercent = 100 - lost % 100;
        UIResManager.getInstance().changeImgSprite(fg, string.Format(Layer, colour), false);
        hpBar1?.SetPercentage(itemPercent);
        barAnim?.init(itemPercent, colour, left, hp > lastBlood);
        HpNum?.Value = left >= 2 ? "x" + left : "";
        lastBlood = hp;
    }

    /// <summary>Whose the boss is as long as the server has named nobody.</summary>
    static string getNullStr()
    {
        // The order decides: a mark in the row wins over the map, and the map over the monster's
        // own lock.
        if (Selected?.npcCfg is { } row)
        {
            if (row.checkNpcSpecialMark(NpcBaseCfgData.ESpecialMark.ShareBoss)) return CombatTexts.SharedByAllFighters;
            if (row.checkNpcSpecialMark(NpcBaseCfgData.ESpecialMark.ALLPICKBOSS)) return UITexts.Everyone;
        }
        var data = DataManager.getInstance();
        if (GameMain.getInstance().currMapVo?.mapId == data.bossFirstMapId) return data.roleMonsterDic.GetValueOrDefault(1)?.nameStr ?? "";
        if (Selected is not { npcData: { } npc } monster) return "";
        if (monster.objLockOwner is { } owner) return owner.type != 0 ? UIMiscUtils.getRoleShowName(owner.killNmae) : UITexts.Nobody;
        return ScenePlayerManager.getInstance().getBlonePlayerName(npc.baseId);
    }
}
