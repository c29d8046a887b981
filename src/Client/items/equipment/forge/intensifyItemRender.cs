/*
 * Shows one worn piece as a list cell: an item icon, a level label, a picture for the highest
 * level and a red point. SetData and UpdateData pass the data to the base and then call
 * setItemInfo, which reads it from baseData, looks up the table rows and draws the enhancing view.
 * setZuan and refreshMark redraw the label and the red point for another tab, from the piece and
 * the rows that setItemInfo kept.
 */
namespace Client;

/// <summary>A worn piece in the lists of the forge, with how far it has come there.</summary>
[LuaVisible]
public sealed class intensifyItemRender : UIRenderBase, IPointerClick
{
    const int Enhancing = 0, Refining = 1, Carving = 2, StarsOfTier = 10;

    Text? nameText, selText;
    UIItemPrefabCom? uiitemRender;
    PropVo? propvo;
    ItemRenderParam? paramVo;
    Image? redPoint, maxLvImg;
    Transform? gridImage;
    PropBaseVo? propBaseVo;
    PropUpBaseVo? propUpBaseVo;

    public override void Init()
    {
        base.Init();
        nameText = this.Part<Text>("Text");
        selText = this.OptionalPart<Text>("selText");
        uiitemRender = this.Part<UIItemPrefabCom>("UIItemBase");
        redPoint = this.Part<Image>("redPoint");
        maxLvImg = this.Part<Image>("maxLvImg");
        gridImage = this.OptionalPart("gridImage")?.Transform;
    }

    public override void SetData(int index, object? data, object? otherParam)
    {
        base.SetData(index, data, otherParam);
        // When a call brings another type, the error is logged and the options of an earlier call
        // stay in use.
        if (otherParam is ItemRenderParam param) paramVo = param;
        else Util.LogError("intensifyItemRender SetData 参数不能为Null");
        if (uiitemRender.OrNull()?.getItemRender() is { } cell && paramVo is { } options)
        {
            options.isShowQuityEffect = false;
            cell.SetData(index, data, options);
            cell.setGridBgRaycast(false);
        }
        setItemInfo();
    }

    public override void UpdateData(object? data)
    {
        base.UpdateData(data);
        setItemInfo();
    }

    public override void SetSelectState(bool state) => this.OptionalPart("select")?.Active = state;

    public void OnPointerClick(PointerEvent eventData) => onClickDown?.Invoke(Owner);

    public void setItemInfo()
    {
        if (baseData is not PropVo item)
        {
            Clear();
            return;
        }
        var (table, rules) = (GameTblManager.getInstance(), EquipDataManager.getInstance());
        propBaseVo = table.getPropBaseVo(item.propId);
        propUpBaseVo = propBaseVo == null ? null : table.getPropUpBaseVo(0, rules.getIntensifyEquipPos(item), item.addLevel, (int)PropUpType.UPTYPE_QH);
        if (propUpBaseVo == null) return;
        // The red point comes before the equality check, since the player's money can change while
        // the piece stays the same.
        refreshMark(Enhancing);
        // An equal piece ends here, so the label keeps the tab that setZuan last drew.
        if (item.EqualPropVo(propvo)) return;
        propvo = item;
        if (GetComponent<Toggle>() is { } toggle && Transform.Parent.OrNull()?.GetComponent<ToggleGroup>() is { } group) toggle.Group = group;
        setZuan(Enhancing);
        selText.OrNull()?.Value = "";
        gridImage.OrNull()?.Owner.Active = false;
    }

    public void setZuan(int tab)
    {
        if (propvo is not { } item) return;
        var rules = EquipDataManager.getInstance();
        // Refining restarts its number every ten levels: level 10 gives (10 + 9) % 10 + 1 = 10 and
        // level 11 gives 1. Level 0 would also give 10, but its label is hidden below.
        var (text, level, highest) = tab switch
        {
            Carving => ($"<color=#e3e6e7>+{item.engraveLev}</color>", item.engraveLev, rules.getMingkeMaxLv()),
            Refining => ($"<color=#FCFF04FF>{string.Format(getStarName(rules.getStarType()), (item.jingZhuLev + StarsOfTier - 1) % StarsOfTier + 1)}</color>",
                item.jingZhuLev, rules.getJingzhuMaxLv()),
            _ => ($"<color=#e3e6e7>+{item.addLevel}</color>", item.addLevel, propBaseVo?.maxLevel ?? 0),
        };
        maxLvImg.OrNull()?.Enabled = level == highest;
        if (!nameText.Alive()) return;
        nameText.Owner.Active = tab != Refining || level > 0;
        nameText.Value = text;
        // At the highest level only the text component is switched off, and maxLvImg shows in its
        // place.
        nameText.Enabled = level != highest;
    }

    /// <summary>
    /// A level whose tier needs a higher starType gets an empty name, such as 15 with starType 0;
    /// so does a missing piece.
    /// </summary>
    public string getStarName(int starType) => propvo?.jingZhuLev switch
    {
        <= 10 => ItemTexts.Refined,
        <= 20 when starType >= 1 => ItemTexts.FinelyRefined,
        > 20 and <= 30 when starType >= 2 => ItemTexts.PerfectlyRefined,
        _ => "",
    };

    public void refreshMark(int type)
    {
        var rules = EquipDataManager.getInstance();
        if (type is not (Refining or Carving) && propUpBaseVo == null) return;
        // Comparisons with null are false, so missing player data or a missing table row turns the
        // enhancing mark off.
        redPoint.OrNull()?.Owner.Active = type switch
        {
            Carving => rules.equipCanMingKe(propvo),
            Refining => rules.equipCanJingzhu(propvo, rules.getAllJIngZhuLv()),
            _ => GameMain.getInstance().m_SelfPlayer.mainData?.bindMoney >= propUpBaseVo!.costPrice && (baseData as PropVo)?.addLevel < propBaseVo?.maxLevel,
        };
    }

    public override void Clear()
    {
        base.Clear();
        // With the piece forgotten, the same one is drawn in full when it is set again.
        propvo = null;
        nameText.OrNull()?.Owner.Active = false;
    }
}
