/*
 * Runs the page from the choice of three pieces to the request and its outcome. Init binds the
 * parts and notes where each flying cell belongs; OnShow drops stale choices, fills the lists and
 * starts the opening, and the landing of the cost cell calls Opened, which proposes pieces. The
 * slots, costs and preview are drawn from curOptEquipArr by Refresh, which has to follow a change
 * of the slots. The outcome arrives as item events: delProp empties the slots once a chosen piece
 * is gone.
 */
namespace Client;

/// <summary>Three equal pieces become one of the next rank: a page of the forge.</summary>
public sealed partial class EquipJinJieUI : UIFrameElementBase
{
    const int needQuity = 3, Slots = 3, Diamonds = 0;
    const float bgBoomCostTime = 0.5f, equipBoomCostTime = 0.5f, equipDelayCostTime = 0.1f;

    static readonly ItemRenderParam explained = new((int)UICanvasType.FrameCanvas, true, false, "", null, true, false, true, false);

    readonly EquipJinJieUtils forgeJinJieUtils = new();
    readonly EquipJinJieItem?[] jinJieItemlist = new EquipJinJieItem?[Slots];
    /// <summary>
    /// Home is read once in Init, before any flight, because later the cell may stand at the start
    /// point or somewhere on its way.
    /// </summary>
    readonly List<(Transform Cell, Vector3 Home)> flown = [];
    readonly PropVo?[] curOptEquipArr = new PropVo?[Slots];
    /// <summary>Eligible pieces of the bag by kind, in the order in which each kind was met.</summary>
    readonly Dictionary<uint, List<PropVo>> totalEquipDic = [];
    readonly List<PropFlayItem> propFlyItems = [];
    List<PropVo> curCanOptEquipList = [];

    EquipGemRender? equipRendr;
    RenderListCreater? equipItemAgent;
    EquipGem? nextEquipItem, costItem;
    Text? damionTxt, goldTxt, numTxt, fightPower;
    UISimpleEffectCom? circle;
    ParticleEffectCom? effect;
    ushort m_selfJob;
    /// <summary>A request of this page is on its way.</summary>
    bool asked;

    public override void Init()
    {
        base.Init();
        equipItemAgent = this.Part<RenderListCreater>("equipGroup/equipList");
        equipItemAgent?.SetClickFun(onEquipItemClick);
        equipRendr = this.Part<EquipGemRender>("bagGroup/ItemGroup/Viewport/Group");
        equipRendr?.SetClickFun(onEquipBagClickHandler);
        // When sendOpt refuses, asked becomes false, so losing a chosen piece afterwards doesn't
        // play the success effect.
        registerBtnClick("jinJieOptGroup/btnJinJie", _ => asked = forgeJinJieUtils.sendOpt(curOptEquipArr));
        for (int i = 0; i < Slots; i++)
        {
            if ((jinJieItemlist[i] = this.Part<EquipJinJieItem>("jinJieOptGroup/equip" + i)) is not { } cell) continue;
            cell.index = i;
            cell.AddClickEventListen(onEquipOptClick);
            flown.Add((cell.Transform, cell.Transform.LocalPosition));
        }
        nextEquipItem = this.Part<EquipGem>("jinJieOptGroup/targetEquip");
        costItem = this.Part<EquipGem>("jinJieOptGroup/costProp");
        if (costItem.Alive()) flown.Add((costItem.Transform, costItem.Transform.LocalPosition));
        numTxt = this.Part<Text>("jinJieOptGroup/costProp/num");
        damionTxt = this.Part<Text>("jinJieOptGroup/cost0/numText");
        goldTxt = this.Part<Text>("jinJieOptGroup/cost1/numText");
        circle = this.Part<UISimpleEffectCom>("jinJieOptGroup/circle");
        fightPower = this.Part<Text>("fightGroup/fightNum");
        effect = this.Part<ParticleEffectCom>("effect");
        m_selfJob = (ushort)GameMain.getInstance().m_SelfPlayer.getJob(true);
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(PropEvent.ADD_PROP, addProp);
        registEventListen(PropEvent.DELETE_PROP, delProp);
        registEventListen(PropEvent.UPDATE_ROLE_EQUIP, (_, _) => updateRoleEquip());
        // A changed number can alter the costs and the lack mark but not the piece that would come
        // out, so the preview is left alone.
        registEventListen(PropEvent.UPDATE_PROP_NUM, (_, _) => Refresh(false));
        registEventListen(RoleEvent.MAINUSER_UPDATE_FIGHT, (_, _) => updateData());
    }

    public override void OnShow(object? data)
    {
        base.OnShow(data);
        // What was chosen may have been sold or given away since.
        for (int i = 0; i < Slots; i++)
            if (curOptEquipArr[i] is { } piece && !Has(piece)) curOptEquipArr[i] = null;
        // Has to come before setRightBagData, whose Refresh builds the bag list from these groups.
        updateEquipList();
        updateRoleEquip();
        setRightBagData();
        updateData();
    }

    public override void OnHide()
    {
        base.OnHide();
        circle.OrNull()?.starPlay(false);
        equipItemAgent.OrNull()?.ClearAllRenderData();
        equipRendr.OrNull()?.DestroyAllItem();
        // The groups are dropped but curOptEquipArr is kept, which is why OnShow tests each chosen
        // piece again.
        totalEquipDic.Clear();
        curCanOptEquipList = [];
        // Each flight holds a callback to Refresh, so those still listed are destroyed together
        // with the lists they would redraw.
        foreach (var flight in propFlyItems) flight.Destroy();
        propFlyItems.Clear();
    }

    bool updateData()
    {
        fightPower.OrNull()?.Value = MainPlayerFightVo.GetFightStrByType(1);
        return true;
    }

    bool updateRoleEquip()
    {
        ForgePieces.FillWorn(equipItemAgent);
        return true;
    }

    // The page opens like a flower; then it proposes three pieces.
    void setRightBagData()
    {
        if (this.Part("jinJieOptGroup/bg")?.Transform is { } bg)
        {
            bg.LocalScale = new(0.1f);
            Tweens.Scale(bg, 1, bgBoomCostTime);
        }
        var start = this.Part("jinJieOptGroup/strPos")?.Transform.LocalPosition ?? default;
        foreach (var (cell, home) in flown)
        {
            // A move from an earlier showing may still be running, and two moves on one cell would
            // pull it to and fro.
            Tweens.Kill(cell);
            cell.LocalPosition = start;
            var flight = Tweens.LocalMove(cell, home, equipBoomCostTime).SetDelay(equipDelayCostTime).SetEase(Ease.InOutBack);
            // The cells share one duration, so a single one reports the end: after 0.1 s of delay
            // and 0.5 s of flight, Opened runs at about 0.6 s. Without a cost cell no pieces are
            // proposed.
            if (cell == costItem.OrNull()?.Transform) flight.OnComplete(Opened);
        }
        Refresh(true);
    }

    void Opened()
    {
        circle.OrNull()?.starPlay(true);
        // A proposal overwrites choices kept from the last showing; if none can be made, the slots
        // stay as they are.
        onGuildSelEquip();
        Refresh(true);
    }

    /// <summary>Slots, costs and the bag; with <paramref name="preview"/> also the piece that would come out.</summary>
    bool Refresh(bool preview)
    {
        updateBagData();
        for (int i = 0; i < Slots; i++) jinJieItemlist[i].OrNull()?.setData(curOptEquipArr[i], explained);
        // Slot 0 alone gives the rank and so the material. The page shows just the first one of
        // the price, whereas sendOpt checks the whole list.
        var material = curOptEquipArr[0].Row() is { } row ? EquipDataManager.getInstance().RankUpCost(row.rankLv)?.costPropVo.FirstOrDefault() : null;
        var result = EquipJinJieUtils.getForgeJinJieCostVo(curOptEquipArr);
        var cost = result.inheritCostCfg;
        // The price of carrying progress over goes under its own currency and the other text reads
        // 0: type 0 with a cost of 50 gives 50 and 0, another type gives 0 and 50. Without a price
        // both read 0.
        damionTxt.OrNull()?.Value = cost?.type == Diamonds ? cost.cost.ToString() : "0";
        goldTxt.OrNull()?.Value = cost != null && cost.type != Diamonds ? cost.cost.ToString() : "0";
        if (numTxt.Alive()) UIMiscUtils.setPropText(material, numTxt);
        // The cell shows a single item, but the number is set on a clone because material.num is
        // still needed below as the amount required.
        PropVo? shown = material?.clone();
        shown?.setNum(1);
        costItem.OrNull()?.setData(shown, explained);
        // Owning 4 where 5 are needed marks the cell; owning exactly 5 doesn't.
        if (costItem.OrNull()?.itemBase is UIItemRender cell) cell.MarkLack(material != null && PropManager.getInstance().getPropNumByPropId(material.propId) < material.num);
        if (preview) nextEquipItem.OrNull()?.setData(result.nextPropVo, explained);
        return true;
    }

    bool addProp(string eventName, object? data)
    {
        // Another job's equipment never enters the groups, so it needs no rebuild. The slots are
        // untouched by a new piece, and so are the cells that show them.
        if (ForgePieces.ItemOf(data).Row() is { propType: ForgePieces.Equipment } row && row.canWearByJob(m_selfJob))
        {
            updateEquipList();
            updateBagData();
        }
        return true;
    }

    bool delProp(string eventName, object? data)
    {
        if (ForgePieces.ItemOf(data) is not { } gone || !Array.Exists(curOptEquipArr, piece => piece?.thisId == gone.thisId)) return true;
        // asked tells a piece used up by the request from one that was sold or dropped: the effect
        // plays for the first alone. It is reset so that one request plays it once.
        if (asked) effect.OrNull()?.rePlay();
        asked = false;
        Array.Clear(curOptEquipArr);
        updateEquipList();
        // The piece that has come out stays to be looked at.
        return Refresh(false);
    }

    /// <summary>
    /// Looks in the grid that the piece itself names, so the test serves worn pieces and bag pieces
    /// alike.
    /// </summary>
    static bool Has(PropVo piece) => PropManager.getInstance().getPropVoByTypeAndThisId((int)piece.propPos.gridType, piece.thisId) != null;
}
