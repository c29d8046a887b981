/*
 * Runs the window in which a seal is activated and raised. Init binds parts and buttons, then Show
 * loads the item's row and calls onUpdateEquipAddLv, which settles the state in
 * onRefreshSealEquipVo before the other methods draw it. Events repeat that or just the cost and
 * button parts. When no seal is worn, curSealEquipVo holds a made-up seal at the highest level, so
 * isLock and not a null test tells whether the player wears one.
 */
namespace Client;

/// <summary>The seal: what it gives now and at the next level, and what that level costs. Without one the window shows what a full seal would give.</summary>
public sealed partial class AddEquipSealUI : UIControllerBase
{
    const int sealModelId = 2010213, SealModel = 5, Kind = 14, ModelOrder = 41;

    static readonly string[] inTheWay = ["GodBlessUI", "chat/chatMainUI", "TaskChallengeUI", "UIMall", "EquipGuardDue", "DailyBuyUI"];

    SealCon? curSealCon, nextSealCon;
    PropVo? curSealEquipVo, nextSealEquipVo;
    PropBaseVo? propBaseVo;
    /// <summary>
    /// isLock is true while no seal is worn. canLvUp is worked out in onUpdateCurLvMeta and read by
    /// onEnterClick.
    /// </summary>
    bool isLock = true, canLvUp;
    UI3dModelCreater? ui3dModelCreater;
    ParticleEffectCom? particleEffectCom;

    public override void Init()
    {
        base.Init();
        foreach (string window in inTheWay)
            if (UIManager.getInstance().IsOpen(window)) UIManager.getInstance().Close(window);
        if (this.Part("curProperty") is { } now) curSealCon = new(now.Transform);
        if (this.Part("addProperty") is { } next) nextSealCon = new(next.Transform);
        particleEffectCom = this.Part<ParticleEffectCom>("forgeEffec");
        ui3dModelCreater = this.Part<UI3dModelCreater>("model");
        registerBtnClick("CloseButton", _ => Close());
        registerBtnClick("btnUp", button => onEnterClick(button.GetComponent<Button>()));
        var rules = EquipDataManager.getInstance();
        // The mark is kept by the manager and not by this window, so opening the window again
        // skips the update while it is set.
        if (rules.sealBreakThrouthMark) return;
        rules.sealBreakThrouthMark = true;
        rules.onUpdateSealPromptMark();
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(PropEvent.UPDATE_SPECIALITEM, updateItem);
        foreach (string change in new[] { PropEvent.ADD_PROP, PropEvent.UPDATE_PROP_NUM, PropEvent.DELETE_PROP })
            registEventListen(change, (_, _) =>
            {
                // Bag changes alter how much material is owned. The button depends on the bag only
                // while locked, when its label tells whether a seal lies there.
                onUpdateCurLvMeta();
                if (isLock) onCheckBagSealEquip();
                return true;
            });
        registEventListen(PropEvent.EQUIP_OPERATE_EVENT, onAppraisalResultBack);
        foreach (string change in new[] { UIEvent.WIN_OPEN, UIEvent.WIN_CLOSE })
            registEventListen(change, (_, _) =>
            {
                // IsCovered looks at the siblings behind this window's index: at index 2 of 5 it
                // checks 3 and 4, and one active sibling is enough to hide the model.
                SetActive(ui3dModelCreater.OrNull()?.Owner, !IsCovered);
                return true;
            });
    }

    /// <summary>The model would shine through a window that lies over this one.</summary>
    bool IsCovered => Transform.Parent is { } canvas && Enumerable.Range(Transform.SiblingIndex + 1, canvas.ChildCount - Transform.SiblingIndex - 1).Any(i => canvas.Child(i).Owner.Active);

    public override void Show(object? data)
    {
        base.Show(data);
        // Needed before the update below, which without this row can make neither the preview nor
        // the next level.
        propBaseVo = GameTblManager.getInstance().getPropBaseVo(EquipDataManager.SealId);
        onUpdateEquipAddLv(null);
        onCreateModel();
    }

    bool updateItem(string eventName, object? data)
    {
        // Without an item all of the grid may have changed.
        if (data is not (null or PropVo { propId: EquipDataManager.SealId })) return false;
        onUpdateEquipAddLv(null);
        return true;
    }

    bool onAppraisalResultBack(string eventName, object? data)
    {
        // Answers of another kind are not meant for this window and are passed over.
        if (data is not stResponsePropertyUserCmd { kind: Kind } answer) return true;
        // Here 0 is the status that reports missing material; other values replay the forging
        // effect.
        if (answer.status != 0) particleEffectCom.OrNull()?.rePlay();
        else UIManager.getInstance().ShowHintMsg(ItemTexts.MaterialMissing);
        return true;
    }

    void onUpdateEquipAddLv(PropVo? seal)
    {
        // Has to run first, since the calls after it read isLock, curSealEquipVo and
        // nextSealEquipVo.
        onRefreshSealEquipVo(seal);
        onUpdate();
        onUpdateCurLvMeta();
        onCheckBagSealEquip();
        onRefShowText();
    }

    void onRefreshSealEquipVo(PropVo? seal)
    {
        curSealEquipVo = seal ?? EquipDataManager.WornSeal;
        // Taken before the preview is filled in below; afterwards curSealEquipVo would no longer
        // be null.
        isLock = curSealEquipVo == null;
        if (propBaseVo == null) return;
        curSealEquipVo ??= new PropVo { propId = EquipDataManager.SealId, addLevel = propBaseVo.maxLevel };
        // Cloned so that the new level does not change the seal shown as the current one.
        nextSealEquipVo = curSealEquipVo.clone();
        // With a highest level of 10, level 4 leads to 5 and level 10 stays at 10.
        nextSealEquipVo.addLevel = isLock ? 0 : Math.Min(curSealEquipVo.addLevel + 1, propBaseVo.maxLevel);
    }

    /// <summary>
    /// Also true for the preview of a locked window, so where that matters isLock is asked as well.
    /// Without a seal the comparison with null is false.
    /// </summary>
    bool curSealEquipIsMaxLv() => propBaseVo != null && curSealEquipVo?.addLevel >= propBaseVo.maxLevel;

    /// <summary>
    /// Null while locked, because the preview is not a seal that can be raised.
    /// </summary>
    PropVo? Material => isLock ? null : EquipDataManager.getInstance().getSealMetaPropVo(curSealEquipVo);

    void onUpdate()
    {
        curSealCon?.setItemRender(curSealEquipVo);
        // The current values are forced, so they show without a plus sign and even at 0.
        curSealCon?.setPropertyText(true);
        bool grows = !isLock && !curSealEquipIsMaxLv();
        nextSealCon?.baseTran.Owner.Active = grows;
        if (grows && nextSealCon != null && curSealCon != null)
        {
            nextSealCon.setItemRender(nextSealEquipVo);
            // Turns the next level's totals into gains: 120 now and 150 next shows as +30. An
            // attribute that the current level lacks keeps its full value, which is its gain.
            foreach (var (key, value) in curSealCon.propertyDic)
                if (nextSealCon.propertyDic.TryGetValue(key, out int next)) nextSealCon.onUpdatePropertyValue(key, next - value);
            nextSealCon.setPropertyText(false);
        }
        Write("nameGroup/name", propBaseVo?.name ?? "");
        if (curSealEquipVo == null) return;
        Write("nameGroup/addLv", curSealEquipVo.addLevel > 0 ? string.Format(ItemTexts.Level, curSealEquipVo.addLevel) : "");
        Write("powerText/value", PowerCalculator.getPower(curSealEquipVo, false).ToString());
    }

    void onUpdateCurLvMeta()
    {
        // At the highest level there is nothing left to pay for, so both cost parts are hidden.
        var material = curSealEquipIsMaxLv() ? null : Material;
        SetActive(this.Part("costFrame"), material != null);
        SetActive(this.Part("metaNum"), material?.propId == EquipDataManager.EvolveMaterial);
        // canLvUp keeps its old value here; onEnterClick therefore tests the lock and the highest
        // level before reading it.
        if (material == null) return;
        uint owned = PropManager.getInstance().getPropNumByPropId(material.propId);
        // Owning exactly the amount is enough.
        canLvUp = owned >= material.num;
        if (GameTblManager.getInstance().getPropBaseVo(material.propId) is { } row)
            Write("costFrame/num", $"<color=#{(canLvUp ? "3AFF63FF" : "FF1717FF")}>{row.name} x{material.num}</color>");
        var cell = this.OptionalPart<UIItemPrefabCom>("costFrame/UIItemBase")?.getItemRender();
        // The cell gets a count of one because the amount needed already stands in the text beside
        // it.
        cell?.SetData(0, Single(material), ItemRenderParam.CreateDefealtItemRenderParam(this, true));
        cell?.MarkLack(!canLvUp);
        Write("metaNum/numText", owned.ToString());
    }

    static PropVo Single(PropVo material)
    {
        // setNum works on the clone, so the material's own amount stays as it is.
        var one = material.clone();
        one.setNum(1);
        return one;
    }

    void onCheckBagSealEquip()
    {
        // Null while locked, which matches neither constant below and so hides both material
        // captions.
        uint? material = Material?.propId;
        bool highest = !isLock && curSealEquipIsMaxLv();
        SetActive(this.Part("btnUp"), !highest);
        SetActive(this.Part("maxLvImg"), highest);
        SetActive(this.Part("btnUp/jihuo"), isLock);
        SetActive(this.Part("btnUp/jinhua"), material == EquipDataManager.EvolveMaterial);
        SetActive(this.Part("btnUp/tupo"), material == EquipDataManager.BreakThroughMaterial);
        SetActive(this.Part("btnUp/Label"), isLock);
        if (isLock) Write("btnUp/Label", BagSeal != null ? ItemTexts.Activate : ItemTexts.NoSeal);
        if (material is EquipDataManager.EvolveMaterial or EquipDataManager.BreakThroughMaterial)
            Write("costFrame/costTitle", material == EquipDataManager.EvolveMaterial ? ItemTexts.ToRaise : ItemTexts.ToBreakThrough);
    }

    void onRefShowText()
    {
        Write("word", isLock ? ItemTexts.SealMakesStronger : ItemTexts.RaiseSeal);
        SetActive(this.Part("hintText"), isLock);
        SetActive(this.Part("nameGroup"), !isLock);
    }

    /// <summary>
    /// Looks in the bag, unlike EquipDataManager.WornSeal, which decides isLock.
    /// </summary>
    static PropVo? BagSeal => PropManager.getInstance().getBagPropById((int)EquipDataManager.SealId);

    void onEnterClick(Button? pressed)
    {
        if (isLock)
        {
            if (BagSeal is { } seal)
            {
                UIManager.getInstance().ShowHintMsg(ItemTexts.SealIsYours, "FFFFFFFF");
                PropUseOrEquipManager.getInstance().useProp(seal, 1, true, 0);
                // This is the event that redraws the window through updateItem once the seal has
                // changed.
                SinglePress.Await(pressed, changes: true, PropEvent.UPDATE_SPECIALITEM);
                return;
            }
            UIManager.getInstance().ShowHintMsg(ItemTexts.NoSeal);
            UIManager.getInstance().Show(UINameDict.RechargeFirstUi);
            Close();
        }
        else if (curSealEquipIsMaxLv()) UIManager.getInstance().ShowHintMsg(ItemTexts.HighestSeal);
        else if (canLvUp)
        {
            // curSealEquipVo is not null here, since isLock is false only after a seal was found.
            // The answer comes back under the same Kind to onAppraisalResultBack.
            new stUpgradeEquipPropertyUserCmd { type = Kind, qwThisID = curSealEquipVo!.thisId }.SendCmd();
            SinglePress.Await(pressed, changes: true, PropEvent.EQUIP_OPERATE_EVENT);
        }
        else if (Material is { } material) GuidQuickBuyManager.getInstance().openLinkGuide(material.propId, UINameDict.UIFrame);
    }

    void onCreateModel()
    {
        if (!ui3dModelCreater.Alive() || GameTblManager.getInstance().getModeBaseVoByTypeAndId(SealModel, sealModelId) is not { } model) return;
        ui3dModelCreater.setTagLayerId(EngineConfig.popUILayerId);
        ui3dModelCreater.needPlaySound = true;
        // In front of the window, below what opens over it.
        ui3dModelCreater.setLoadFinishFun(_ =>
        {
            // Runs when loading ends, by which time the creator may be gone, so it is checked
            // again.
            if (ui3dModelCreater.OrNull()?.getObj() is { } body) UIMiscUtils.setParticleEffectSorttingOrder(body, ModelOrder);
        });
        // Layer, sound and callback are set before this call so that they already hold when the
        // model is created.
        ui3dModelCreater.CreateHorseModel(model, true);
        ui3dModelCreater.Transform.LocalPosition = new(model.offsetX, model.offsetY, model.offsetZ);
        ui3dModelCreater.Transform.LocalScale = Vector3.One;
    }

    public override void OnDestroyed()
    {
        base.OnDestroyed();
        ui3dModelCreater.OrNull()?.cleanCatch();
    }

    /// <summary>
    /// Does nothing when the layout has no text at that path.
    /// </summary>
    void Write(string path, string text) => this.Part<Text>(path)?.Value = text;
}
