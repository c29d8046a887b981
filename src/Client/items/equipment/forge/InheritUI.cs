/*
 * Lets the player pick a worn source and a bag target, then asks the server to pass progress
 * across. Choose sets the source, empties the target through ChooseTarget and rebuilds the
 * candidates; ChooseTarget redraws preview, price and power change. The request itself changes
 * nothing here: onResultBack plays the effect or shows a hint, and an equip event resets the
 * choice through resultBack. Apart from that, initAnimation starts the opening and OnFrame
 * uncovers the arrow bit by bit.
 */
namespace Client;

/// <summary>Passes levels and appraisals of a worn piece on to a better one from the bag: a page of the forge.</summary>
public sealed class InheritUI : UIFrameElementBase
{
    const int Kind = 6;
    const string PowerBefore = "888";
    /// <summary>Units a second.</summary>
    const float ArrowSpeed = 225;

    readonly InheritCmd inheritCmd = new();
    RenderListCreater? equipItemAgent, listItemAgent;
    UIBaseItemRender? itemBaseOut, itemBaseIn;
    Image? costImg;
    Text? costNum, power;
    PowerChange? change;
    ParticleEffectCom? success;
    RectNode? rectMask;
    /// <summary>
    /// orgtMaskWidth is the full width of the arrow mask, w the width reached so far in this
    /// showing.
    /// </summary>
    float orgtMaskWidth, w;
    PropVo? outProp, inProp;
    ushort m_selfJob;
    /// <summary>
    /// Number of cells drawn last time, needed to remove the surplus when the list gets shorter.
    /// </summary>
    int listNum;

    public override void Init()
    {
        base.Init();
        equipItemAgent = this.Part<RenderListCreater>("EquipPanel/equipGroup/equipList");
        equipItemAgent?.SetClickFun(onEquipItemClick);
        listItemAgent = this.Part<RenderListCreater>("ItemGroup/Viewport/Group");
        listItemAgent?.SetClickFun(onListItemClick);
        // Pressing the source cell empties both cells, pressing the target cell just that one.
        itemBaseOut = Cell("mainPanel/equipBg1", () => Choose(null));
        itemBaseIn = Cell("mainPanel/equipBg2", () => ChooseTarget(null));
        costImg = this.Part<Image>("mainPanel/costImg");
        costNum = this.Part<Text>("mainPanel/Text");
        change = this.OptionalPart<Text>("mainPanel/change") is { } text ? new(text) : null;
        registerBtnClick("mainPanel/Button", _ => inheritCmd.sendInherit(outProp, inProp));
        power = this.Part<Text>("EquipPanel/fightGroup/fightNum");
        power.OrNull()?.Value = PowerBefore;
        success = this.Part<ParticleEffectCom>("chuancheng_succ");
        rectMask = this.Part("arrowMask")?.Transform as RectNode;
        // Has to be read before initAnimation sets the width to 0. Without a mask it is 0 and
        // OnFrame has nothing to do.
        orgtMaskWidth = rectMask?.Width ?? 0;
        m_selfJob = (ushort)GameMain.getInstance().m_SelfPlayer.getJob();
    }

    UIBaseItemRender? Cell(string path, Action clear)
    {
        var cell = this.Part<UIBaseItemRender>(path);
        cell?.isShowNum(false);
        cell?.AddClickEventListen(_ => clear());
        return cell;
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(PropEvent.ADD_PROP, onBagChange);
        registEventListen(PropEvent.DELETE_PROP, onBagChange);
        registEventListen(PropEvent.UPDATE_ROLE_EQUIP, (_, _) =>
        {
            ForgePieces.FillWorn(equipItemAgent);
            // The source may be the very piece that was taken off or changed, so the choice is
            // dropped with each equip event.
            resultBack();
            return true;
        });
        registEventListen(RoleEvent.MAINUSER_UPDATE_FIGHT, (_, _) => setFightNum());
        registEventListen(PropEvent.EQUIP_OPERATE_EVENT, onResultBack);
    }

    public override void OnShow(object? data)
    {
        base.OnShow(data);
        ForgePieces.FillWorn(equipItemAgent);
        resultBack();
        setFightNum();
        initAnimation();
    }

    void resultBack() => Choose(null);

    bool setFightNum()
    {
        power.OrNull()?.Value = MainPlayerFightVo.GetFightStrByType(1);
        return true;
    }

    void initAnimation()
    {
        // Back to 0, so that OnFrame uncovers the arrow anew at each showing.
        w = 0;
        rectMask.OrNull()?.Width = 0;
        foreach (string name in new[] { "bg", "itemBg1", "itemBg2" })
            if (this.Part(name) is { } part) UIMiscUtils.alphaTransChange(part.Transform, 0, 1, 0.5f, 0.4f);
        if (this.Part("buttomBg") is { } floor) UIMiscUtils.localMoveTrans(floor.Transform, new(0, 100), 0.3f, 0.2f, true);
        if (this.Part("flyRight") is { } right) UIMiscUtils.rotationTransChange(right.Transform, new(0, 0, 45), default, 0.4f, 0);
        if (this.Part("flyLeft") is { } left) UIMiscUtils.rotationTransChange(left.Transform, new(0, 180, 45), new(0, 180, 0), 0.4f, 0);
        foreach (string name in new[] { "ball", "itemBg1", "itemBg2" }) this.Part<UISimpleEffectCom>(name)?.starPlay(true);
    }

    public override void OnFrame()
    {
        base.OnFrame();
        if (w >= orgtMaskWidth || !rectMask.Alive()) return;
        // Scaled by frame time, so the speed doesn't hang on the frame rate: 0.02 s adds 4.5
        // units. The minimum cuts the last step to the full width, which also ends the growth.
        w = Math.Min(orgtMaskWidth, w + ArrowSpeed * GameTime.Delta);
        rectMask.Width = w;
    }

    void onEquipItemClick(int index, object? data)
    {
        // A worn slot without a piece brings no PropVo, and the press leaves the choice as it is.
        if (data is PropVo piece) Choose(piece);
    }

    void onListItemClick(int index, object? data)
    {
        if (data is PropVo piece) ChooseTarget(piece);
    }

    void Choose(PropVo? source)
    {
        outProp = source;
        itemBaseOut.OrNull()?.SetData(0, source, null, 0);
        // A target was picked to suit the former source, so it can't stay when the source changes.
        ChooseTarget(null);
        refreshItemList();
    }

    void ChooseTarget(PropVo? target)
    {
        inProp = target;
        itemBaseIn.OrNull()?.SetData(0, Preview(target), null, 0);
        InheritPrice.Show(target, costNum, costImg);
        if (outProp != null && target != null) change?.ShowInherited(outProp, target);
        else change?.Clear();
    }

    // The target shows what it will be.
    PropVo? Preview(PropVo? target)
    {
        if (target == null || outProp == null) return target;
        // Raised on a clone, because target comes from the bag's list and has to keep its real
        // levels.
        var after = target.clone();
        // The higher level counts, not the sum: a target at 3 and a source at 7 give 7, and a
        // target at 7 with a source at 3 stays at 7.
        after.addLevel = Math.Max(target.addLevel, outProp.addLevel);
        after.suitLevel = Math.Max(target.suitLevel, outProp.suitLevel);
        return after;
    }

    void refreshItemList()
    {
        this.Part("ItemGroup/hint")?.Active = outProp == null;
        if (!listItemAgent.Alive()) return;
        // CanTakeOver lets no piece without a row through, which is what allows Row()! in the
        // sorting.
        var candidates = ForgePieces.Bag.Where(CanTakeOver).OrderByDescending(piece => piece.Row()!.rankLv).ThenByDescending(piece => piece.Row()!.qualityLv).ToList();
        this.Part("ItemGroup/nothing")?.Active = outProp != null && candidates.Count == 0;
        // Cells are reused by index: after 8 candidates, 5 new ones remove cells 5 to 7 and
        // overwrite 0 to 4.
        for (int i = candidates.Count; i < listNum; i++) listItemAgent.DestroyRenderByIndex(i);
        for (int i = 0; i < candidates.Count; i++) listItemAgent.CreateOrUpdateRender(candidates[i], i, ForgePieces.Listed);
        listNum = candidates.Count;
    }

    /// <summary>
    /// Without a source, own is null and nothing qualifies, so the list becomes empty. Otherwise
    /// job and position have to agree and the player has to meet the row's level and reincarnation.
    /// Being better in quality or rank is enough: quality 5 at rank 3 passes against quality 4 at
    /// rank 4.
    /// </summary>
    bool CanTakeOver(PropVo piece)
    {
        var self = GameMain.getInstance().m_SelfPlayer;
        return outProp.Row() is { } own && piece.Row() is { propType: ForgePieces.Equipment } row && row.needJob == own.needJob && row.pos == own.pos
            && self.level >= row.needLevel && self.getReincarnateLevel() >= row.reincarnateLevel
            && (row.qualityLv > own.qualityLv || row.rankLv > own.rankLv) && EquipDataManager.HasMoreProgress(outProp!, piece);
    }

    bool onBagChange(string eventName, object? data)
    {
        var item = ForgePieces.ItemOf(data);
        // Without a source the list is empty whatever the bag holds, so a rebuild is needed only
        // when one is chosen.
        if (outProp != null && item.Row() is { propType: ForgePieces.Equipment } row && row.canWearByJob(m_selfJob)) refreshItemList();
        return true;
    }

    bool onResultBack(string eventName, object? data)
    {
        // Lets through only answers of the kind that InheritCmd sends, so the two constants have
        // to stay equal.
        if (data is not stResponsePropertyUserCmd { kind: Kind } answer) return true;
        // Status 0 means refusal here, and any other value plays the success effect.
        if (answer.status == 0) UIManager.getInstance().ShowHintMsg(ItemTexts.ChooseTwoPieces);
        else success.OrNull()?.rePlay();
        return true;
    }
}
