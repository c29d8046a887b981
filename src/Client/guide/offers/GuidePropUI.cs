/*
 * Presents the offer held in GuideManager.guideVo as an item, a label and one button. Show,
 * onUpdate and the refresh event lead to Refresh, which copies the offer into the cur fields and
 * restarts the countdown that OnFrame runs down. A press or the end of the countdown reaches
 * useItem, which asks GuideService whether the item still helps, lets Take act on it and requests
 * the next offer. GuideService answers that request by showing another offer or closing the
 * window.
 */
namespace Client;

/// <summary>Offers an item to the player. The button puts it on or uses it, and presses itself when its time has run out.</summary>
public sealed class GuidePropUI : UIControllerBase
{
    const int OwnCanvasOrder = 90;
    const uint SealMaterial = 9763, SealCrystal = 9764, TimeCard = 6002, TimeCardInShop = 6000;
    const int ShopTab = 5, HiddenWeaponSlot = 2;

    UIItemRender? propItem;
    Text? propName, btnTxt, desTxt;
    float needTime;
    PropVo? curPropVo;
    GuideType curType;
    PropBaseVo? curPropBaseVo;
    bool isAutoClick;
    NewsCard? card;
    /// <summary>
    /// Stays -1 without a canvas of its own, and setData then leaves the render option at its
    /// default.
    /// </summary>
    int addQualityEffSortOrder = -1;

    static GuideVo Offer => GuideManager.getInstance().guideVo;

    public override void Init()
    {
        base.Init();
        propItem = Transform.Part<UIItemPrefabCom>("itemData/UIItemBase")?.getItemRender();
        propName = Transform.Part<Text>("name");
        btnTxt = Transform.Part<Text>("btn/Label");
        desTxt = Transform.Part<Text>("des");
        card = GetComponent<NewsCard>();
        if (Owner.GetComponent<Canvas>() != null) addQualityEffSortOrder = OwnCanvasOrder;
        registerBtnClick("CloseButton", _ => closeUI());
        registerBtnClick("btn", _ => useItem(true));
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        On(GuideEvent.REFRESH_GUIDE_UI, Refresh);
        On(UIEvent.SCENE_LOADINGUISTATRT, () => ShowItem(false));
        On(UIEvent.SCENE_LOADINGUIFINISH, () => ShowItem(true));
        On(UIEvent.WIN_OPEN, onWinChange);
        On(UIEvent.WIN_CLOSE, onWinChange);
    }

    void On(string name, Action handler) => registEventListen(name, (_, _) =>
    {
        handler();
        return true;
    });

    public override void Show(object? data)
    {
        base.Show(data);
        Refresh();
        Transform.SiblingIndex = 0;
        // A loading screen already up may have sent its start event before this window listened,
        // so the item is hidden here; the finish event brings it back.
        if (UIManager.getInstance().m_LoadIngMgr?.isProgressShowing() == true) ShowItem(false);
    }

    public override void onUpdate(object? data) => Show(data);

    /// <summary>
    /// Also runs when another item joins the offer on screen, so the countdown starts again from
    /// the full closeTime. setTxt comes last because it reads what setData fills.
    /// </summary>
    void Refresh()
    {
        needTime = Offer.closeTime;
        setData();
        setTxt();
    }

    void ShowItem(bool shown) => SetActive(propItem.OrNull()?.Owner, shown);

    void onWinChange()
    {
        if (!propItem.Alive()) return;
        if (UIManager.getInstance().CanvasHasActiveUI(bindInfo.type)) propItem.setQualityEffVisible(false);
        else propItem.recoverQualityEffVisible();
    }

    void setData()
    {
        desTxt.OrNull()?.Value = "";
        isAutoClick = false;
        curType = (GuideType)Offer.guideType;
        (curPropVo, curPropBaseVo) = (null, null);
        if (Offer.data is not [var first, ..] all) return;
        curPropVo = first.clone();
        curPropVo.propPos.gridType = (uint)GridType.GRIDTYPE_NONE;
        curPropBaseVo = GameTblManager.getInstance().getPropBaseVo(first.propId);
        var kind = (ItemType)(curPropBaseVo?.propType ?? 0);
        if (curPropBaseVo != null) propName.OrNull()?.Value = curPropBaseVo.getNameWithQualityColor(false, kind == ItemType.ItemType_RuneItem ? " LV.1" : "", "");
        // Expiry offers show the text of the threshold reached. For others, except equipment and
        // runes, the count is the offer's sum capped by what is owned: 3 and 4 offered with 5 left
        // gives 5.
        if (curType is GuideType.GUIDE_PROP_WILLDUR or GuideType.GUIDE_EQUIP_DUR)
            desTxt.OrNull()?.Value = GuideManager.getInstance().getTimeOverPropCfgVo(first.propId)?.ThresholdOf(first)?.des ?? "";
        else if (kind is not (ItemType.Equip_Item or ItemType.ItemType_RuneItem))
            curPropVo.num = (uint)Math.Min(all.Where(item => item.propId == first.propId).Sum(item => item.num), PropManager.getInstance().getAllPropNumById(first.propId));
        var options = ItemRenderParam.CreateDefealtItemRenderParam(this, true);
        options.isShowCompare = true;
        options.Offer = Transform as RectNode;
        if (addQualityEffSortOrder != -1) options.addQualityEffSortOrder = addQualityEffSortOrder;
        propItem.OrNull()?.SetData(0, curPropVo, options);
    }

    void setTxt()
    {
        string text = (ItemType)(curPropBaseVo?.propType ?? 0) switch
        {
            ItemType.ItemType_RuneItem => GuideTexts.SetIn,
            ItemType.Equip_Item or ItemType.ItemType_GloryEquip => GuideTexts.Wear,
            ItemType.ItemType_EquipGuard when curType != GuideType.GUIDE_EQUIP_DUR && curType != GuideType.GUIDE_PROP_WILLDUR => GuideTexts.Wear,
            ItemType.ItemType_EquipGuard => GuideTexts.Renew,
            _ => curType == GuideType.GUIDE_PROP_WILLDUR ? GuideTexts.Renew : GuideTexts.Use,
        };
        // Adding 1 before the cut keeps the last second from showing as 0s: 0.3 left shows 1s, 2.4
        // shows 3s.
        btnTxt.OrNull()?.Value = Offer.isShowTime && needTime > 0 ? $"{text}({(int)(needTime + 1)}s)" : text;
    }

    public override void OnFrame()
    {
        // Exactly zero means no countdown, as GuideService sets it for offers that wait for the
        // player. While the card is covered the time stands still.
        if (needTime == 0 || card.OrNull()?.IsCovered == true) return;
        int before = (int)needTime;
        needTime -= GameTime.Delta;
        // The second test matters at the end: 0.02 and -0.01 both cut to 0, and the count would
        // stay on the label.
        if ((int)needTime != before || needTime <= 0) setTxt();
        if (needTime > 0 || isAutoClick) return;
        // Set before the call, because useItem requests the next offer and its setData clears the
        // flag; set afterwards, it could mark the new offer as pressed already.
        isAutoClick = true;
        useItem(false);
    }

    void closeUI() => EventManager.getInstance().Send(GuideEvent.DO_NEXT_GUIDE);

    void useItem(bool pressed)
    {
        needTime = 0;
        if (curPropVo is not { } item || curPropBaseVo is not { } definition) return;
        var ui = UIManager.getInstance();
        if (pressed) ui.Close(UINameDict.VisitNpc);
        if (!GuideService.IsWorthWearing(item, curType))
        {
            closeUI();
            return;
        }
        // A timed press asks again, since the level may have risen meanwhile: a box whose
        // countdown began at level 149 stays unopened at 150, yet the offer still goes.
        if (pressed || GuideService.PressesItself(item, definition, curType)) Take(item, definition, pressed);
        ui.Close("ActiveRewardTips/ActiveRewardTips");
        ui.Close("GiftRewardTips");
        closeUI();
    }

    void Take(PropVo item, PropBaseVo definition, bool pressed)
    {
        switch ((ItemType)definition.propType)
        {
            case ItemType.ItemType_RuneItem:
                GuideRuneUI.SetIn(item);
                break;
            case ItemType.ItemType_ElementSoul or ItemType.Equip_Item:
                Use(item);
                break;
            case ItemType.ItemType_EquipGuard when curType != GuideType.GUIDE_PROP_WILLDUR:
                if (definition.pos == HiddenWeaponSlot) UseHiddenWeapon(item);
                else Use(item);
                break;
            // Only the timed press opens the whole stack. With 7 boxes it uses 7, while the
            // player's press falls to UseOther and uses 1.
            case ItemType.Box_Item when !pressed:
                Use(item, item.num);
                break;
            default:
                UseOther(item, definition);
                break;
        }
    }

    /// <summary>
    /// PutsOn remembers the item for two seconds, so that offers for the same place that score no
    /// higher are dropped before the worn equipment has changed.
    /// </summary>
    static void Use(PropVo item, uint count = 1)
    {
        PropUseOrEquipManager.getInstance().useProp(item, count, true, 0);
        GuideService.PutsOn(item);
    }

    static void UseHiddenWeapon(PropVo item)
    {
        if (PropManager.getInstance().getPropVoByTypeAndThisId((int)GridType.GRIDTYPE_HIDDEN_EQUIP_BAG, item.thisId) == null)
        {
            UIManager.getInstance().ShowHintMsg(GuideTexts.HiddenWeaponGone);
            return;
        }
        DataManager.getInstance().hiddenEquipInhert = new ScriptManager("hiddenWeaponManager").Is("canInhert", item.thisId);
        Use(item);
    }

    void UseOther(PropVo item, PropBaseVo definition)
    {
        var ui = UIManager.getInstance();
        if (curType == GuideType.GUIDE_PROP_WILLDUR)
        {
            // Renewal runs the configured operation and doesn't use the item. Without one nothing
            // happens here; the time card needs one too, but then opens the mall instead.
            if (GuideManager.getInstance().getTimeOverPropCfgVo(item.propId)?.commonOptVo is not { } operation) return;
            if (item.propId != TimeCard)
            {
                EventManager.getInstance().Send(GameOptEvent.EXECUTEOPTEVENT, operation);
                return;
            }
            ui.Close("GuaJiProfit");
            var shop = GuidQuickBuyManager.getInstance();
            (shop.currPropId, shop.toggleId) = (TimeCardInShop, ShopTab);
            ui.Show("UIMall");
        }
        else if (item.propId is SealMaterial or SealCrystal)
        {
            ui.Show("AddEquipSealUI");
        }
        else if (DragonBallManager.getInstance().isDragonBallProp(item.propId))
        {
            if (DragonBallManager.getInstance().funOpen()) ui.Show("DragonBall/DragonBallUI", item.propId);
        }
        else
        {
            if (definition.propType == (int)ItemType.ItemType_HuaHuan) ui.Close("treasureHouse");
            Use(item);
        }
    }

    public override void onClose()
    {
        base.onClose();
        ToolTipsManager.getInstance().hideToolTips();
    }
}
