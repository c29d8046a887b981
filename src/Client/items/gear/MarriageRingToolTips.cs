/*
 * Fills the tooltip window of a marriage ring and carries out the choice made on its buttons. Init
 * finds the blocks and measures the panel; Show takes the piece out of its data, looks up the
 * ring's values by level and writes the blocks. The two blocks about the couple hide themselves
 * when no role is known and report the height they free, which Show takes off the panel before
 * placing it. curPropVo is the shared state: Show sets it, and the other steps and the button
 * click read it.
 */
namespace Client;

/// <summary>The ring of a couple: what it gives by its level, what both get from it, and whose it is.</summary>
[LuaVisible]
public sealed class MarriageRingToolTips : UIControllerBase
{
    /// <summary>
    /// Button numbers run from 0 to 10, which makes 11.
    /// </summary>
    const int GuardType = 29, Buttons = 11, RingSlot = 0;
    const int Expires = 0, Wear = 1, OwnPage = 3, Sell = 4, Store = 8, TakeBack = 9, LeaveCompose = 10;
    /// <summary>
    /// Inside this class the bare name means this number, not the method of object.
    /// </summary>
    const byte Equals = 2;
    const double LastHour = 3600;
    const float ButtonLeft = -55;

    static string[] BaseNames => [ItemTexts.Attack, ItemTexts.Life, ItemTexts.Defence, ItemTexts.Piercing];
    /// <summary>
    /// Life stands before attack here, unlike in BaseNames. The arrays of values are matched to
    /// these names by index and must keep the same order.
    /// </summary>
    static string[] RateNames => [ItemTexts.LifeRate, ItemTexts.AttackRate, ItemTexts.DefenceRate, ItemTexts.PiercingRate];

    OptionButtons? options;
    RectNode? mainTipsGroup, baseAttrGroup, baseAttrGroup1, cpGroup;
    float fullHeight;
    PropVo? curPropVo;

    /// <summary>
    /// A ring at level 0 is looked up and shown as level 1. Needs curPropVo to be set.
    /// </summary>
    int Level => Math.Max(curPropVo!.addLevel, 1);

    public override void Init()
    {
        base.Init();
        const string content = "tips/Scroll View/Viewport/Content/";
        mainTipsGroup = this.Part("tips")?.Transform as RectNode;
        // Measured before Show changes the size; taken later, the panel would shrink further with
        // each showing.
        fullHeight = mainTipsGroup?.SizeDelta.Y ?? 0;
        baseAttrGroup = this.Part(content + "baseAttrGroup")?.Transform as RectNode;
        baseAttrGroup1 = this.Part(content + "baseAttrGroup2")?.Transform as RectNode;
        cpGroup = this.Part(content + "cpGroup")?.Transform as RectNode;
        options = new(this, "tips/selection", Buttons, ButtonLeft, onOptBtnClick);
    }

    public override void onUpdate(object? data) => Show(data);

    /// <summary>An item is only explained; the cell in which it was clicked may offer more.</summary>
    public override void Show(object? data)
    {
        base.Show(data);
        var cell = data as UIItemRender;
        curPropVo = GearToolTips.PieceOf(data);
        // HIddenEquipTips accepts the same type, so this check does not tell a ring from a hidden
        // weapon; the caller has to pick the window.
        if (curPropVo == null || mainTipsGroup == null || GameTblManager.getInstance().getPropBaseVo(curPropVo.propId) is not { propType: GuardType } row) return;
        bool canOperate = cell.OrNull()?.paramVo is { CanOperate: true };
        var selectionPanelRect = options?.Panel;
        SetActive(selectionPanelRect?.Owner, canOperate);
        if (canOperate) setEquipGuardOptButtonGroup();
        // A level without a row ends here: the buttons are set, but texts, size and position stay
        // as they were.
        if (EquipDataManager.getInstance().getMarriageRingVoByLevel(Level) is not { } ring) return;
        setBaseGroup(row, ring);
        // Each part is 0 or the height of a hidden block. With a full height of 600 and hidden
        // blocks of 120 and 80 the panel becomes 400 high.
        float hidden = setRateAttrGroup(ring) + setCpGroup();
        mainTipsGroup.SizeDelta = new(mainTipsGroup.SizeDelta.X, fullHeight - hidden);
        ToolTipsManager.setToolTipsShowPos(Transform, mainTipsGroup.SizeDelta, canOperate ? selectionPanelRect?.Size.X ?? 0 : 0);
        UIItemRender.showTipsShowMark(cell);
        regestMonseButtonDownClose([mainTipsGroup, selectionPanelRect]);
    }

    void setEquipGuardOptButtonGroup()
    {
        uint grid = curPropVo!.propPos.gridType;
        bool carried = grid == (uint)GridType.GRIDTYPE_COMMON;
        var offered = new List<int>();
        // With the warehouse open and the shortcut mode off, a ring can just be moved: stored when
        // carried, taken back when it lies there. Wear and Sell belong to the other case.
        if (DataManager.IsWarehouseOpen && !DataManager.IsStoreShortcutOpt)
        {
            if (carried) offered.Add(Store);
            else if (grid == (uint)GridType.GRIDTYPE_WAREHOUSE) offered.Add(TakeBack);
        }
        else
        {
            // Expires takes the place of Wear, whereas Sell depends on the ring being carried and
            // can stand beside either. A carried ring that does not expire offers Wear and Sell.
            bool expires = TimeUtils.IsTimeStampOut(curPropVo.overDue, LastHour);
            if (expires) offered.Add(Expires);
            else if (carried) offered.Add(Wear);
            if (carried) offered.Add(Sell);
        }
        // A ring that is neither carried nor expiring, such as a worn one, may have nothing to
        // offer; an empty panel is hidden although Show had opened it.
        SetActive(options?.Panel?.Owner, offered.Count > 0);
        // The label tells whether putting the ring on fills an empty slot or replaces the ring in
        // it.
        bool hasOne = PropManager.getInstance().getPropVo((uint)GridType.GRIDTYPE_SPECIALITEM, RingSlot) != null;
        options?.Name(Wear, hasOne ? ItemTexts.Swap : ItemTexts.PutOn);
        options?.Offer(offered.Contains);
    }

    void setBaseGroup(PropBaseVo row, MarriageRingVo ring)
    {
        Write("baseGroup/score", string.Format(ItemTexts.Score, PowerCalculator.getScore(curPropVo!)));
        Write("baseGroup1/rank", string.Format(ItemTexts.Rank, ring.rank));
        Write("baseGroup1/job", ItemTexts.AllJobs);
        // The quality comes from the row of the ring's level, not from the item. Clamping gives a
        // number outside the table the nearest colour.
        string colour = PropDict.qualityColor[Math.Clamp(ring.quality, 0, PropDict.qualityColor.Length - 1)];
        Write("baseGroup/name", $"<color=#{colour}>{row.name}{string.Format(ItemTexts.LevelAdded, Level)}</color>");
        bool reached = GameMain.getInstance().m_SelfPlayer.level >= row.needLevel;
        Write("baseGroup/level", string.Format(reached ? ItemTexts.NeedsLevel : ItemTexts.NeedsMissingLevel, UIMiscUtils.getZhiZunLv(row.needLevel)));
        // At quality 0 the name still gets a colour, but no pictures are chosen and the former
        // ones stay.
        if (ring.quality > 0)
        {
            Picture("baseGroup", $"UITexture/Tooltip/qualityBg_{ring.quality}.png", false);
            Picture("baseGroup/qualityIcon", $"UITexture/gamebase1/qualityGrid_{ring.quality}.png", true);
        }
        Write("baseGroup/rank", string.Format(ItemTexts.RankOf, ring.rank));
        Picture("baseGroup/qualityIcon/icon", $"UITexture/Icons/{row.iconName}.png", false);
        Picture("baseGroup1/fight", PowerCalculator.getForceFightImg(), false);
        Write("baseGroup1/fight/num", PowerCalculator.getEquipBaseFightCapacity(ring.gameBasePropertyVo!).ToString());
        // In the order of BaseNames: attack, life, defence, piercing.
        int[] values = [ring.pdamage, ring.maxhp, ring.pdef, ring.puncture];
        for (int i = 0; i < values.Length; i++) Row(baseAttrGroup, i, $"{BaseNames[i]} : {values[i]}");
        this.Part("tips/baseGroup/isWear")?.Active = curPropVo!.propPos.gridType == (uint)GridType.GRIDTYPE_SPECIALITEM;
    }

    /// <summary>What the couple gets; grey without a partner. Gives back the height that stays empty.</summary>
    float setRateAttrGroup(MarriageRingVo ring)
    {
        // A stored curBottleExp makes getRoleVo turn to the watched player, whose answer may be
        // missing. Then the block hides and its whole height goes back to Show.
        var owner = getRoleVo();
        SetActive(baseAttrGroup1?.Owner, owner != null);
        if (owner == null) return baseAttrGroup1?.Size.Y ?? 0;
        string colour = owner.mateName.Length == 0 ? "6B6B6BFF" : "C47FDEFF";
        // Stored in hundredths of a percent: 1250 is written as 12.50%. The fixed culture keeps
        // the decimal point whatever the system's language.
        int[] rates = [ring.mxhp_rank, ring.damage_rank, ring.defence_rank, ring.puncture_rank];
        for (int i = 0; i < rates.Length; i++)
            Row(baseAttrGroup1, i, string.Create(System.Globalization.CultureInfo.InvariantCulture, $"<color=#{colour}>{RateNames[i]} : {rates[i] / 100d:N2}%</color>"));
        return 0;
    }

    float setCpGroup()
    {
        var owner = getRoleVo();
        SetActive(cpGroup?.Owner, owner != null);
        if (owner == null) return cpGroup?.Size.Y ?? 0;
        // Without a partner the block keeps its place and height, and its rows are not written.
        if (owner.mateName.Length == 0) return 0;
        // Types 1 and 2 put the owner in the first row, other types the partner. With type 2 both
        // rows carry the same title, so the order there says nothing about husband and wife.
        bool equals = owner.relationType == Equals, first = owner.relationType is 1 or Equals;
        Row(cpGroup, 0, Named(equals ? ItemTexts.Partner : ItemTexts.Husband, first ? owner.name : owner.mateName));
        Row(cpGroup, 1, Named(equals ? ItemTexts.Partner : ItemTexts.Wife, first ? owner.mateName : owner.name));
        return 0;

        static string Named(string title, string name) => $"{title} : {UIMiscUtils.getRoleShowName(name)}";
    }

    /// <summary>Only a ring of somebody who is looked at has stored experience.</summary>
    RoleVo? getRoleVo() => curPropVo!.curBottleExp != 0 ? ScenePlayerService.getInstance().watchPlayerRspd?.roleVo : GameMain.getInstance().m_SelfPlayer.getRoleVo();

    void onOptBtnClick(int type)
    {
        if (curPropVo is not { } ring) return;
        // Sent before the switch for each button. Expires has no case below, so for it this event
        // and the closing are all that happens here.
        EventManager.getInstance().Send(GameOptEvent.PROP_OPT + type, ring);
        var bag = PropManager.getInstance();
        switch (type)
        {
            case Wear: PropUseOrEquipManager.getInstance().useProp(ring, 1, true, 0); break;
            case OwnPage: UIManager.getInstance().ShowMainFrame(2, 0, 0); break;
            case Sell: bag.onSellItem(ring); break;
            case Store: bag.SwapProp(ring, (int)GridType.GRIDTYPE_WAREHOUSE, -1); break;
            case TakeBack: bag.SwapProp(ring, (int)GridType.GRIDTYPE_COMMON, -1); break;
            case LeaveCompose: EventManager.getInstance().Send(ComposeEvent.UPDATE_COMPOSE_DOWN, ring.composeOn); break;
        }
        Close();
    }

    static void Row(RectNode? group, int index, string text) => group?.Part<Text>($"baseAttr{index}")?.Value = text;
    void Write(string path, string text) => this.Part<Text>("tips/" + path)?.Value = text;
    void Picture(string path, string file, bool native) => UIResManager.getInstance().changeImgSourceSprite(this.Part<Image>("tips/" + path), file, native);
}
