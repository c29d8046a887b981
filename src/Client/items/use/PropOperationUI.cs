/*
 * Turns a PropOperationVo into a request to use or split a stack. Show checks the operation and
 * setData sets the range and a first count; from then on curNum follows the slider and is what
 * useItem sends. Split looks for a free slot first and can refuse, while Use may put a question
 * before the request. Show also serves updates, so an open window can change to another item.
 */
namespace Client;

/// <summary>Asks on a slider how many of a stack to use, or to split off.</summary>
public sealed class PropOperationUI : UIControllerBase
{
    /// <summary>
    /// The values of operationType that have an effect here. Another value gets a range of 1 to 1,
    /// and the OK button then just closes the window.
    /// </summary>
    const int Using = 1, Splitting = 2;

    EquipGem? propItem;
    Text? propName, curNumTxt;
    Slider? numSlider;
    uint curNum;
    PropOperationVo? curPropOperationVo;

    public override void Init()
    {
        base.Init();
        propItem = Transform.Part<EquipGem>("itemData");
        propName = Transform.Part<Text>("name");
        curNumTxt = Transform.Part<Text>("Slider/Handle Slide Area/Handle/curNum");
        numSlider = Transform.Part<Slider>("Slider");
        if (numSlider != null)
        {
            numSlider.WholeNumbers = true;
            numSlider.OnChanged.Add(sliderNumChange);
        }
        UIMiscUtils.closeUI();
        registerBtnClick("okBtn", _ => useItem());
        registerBtnClick("sub", _ => Step(-1));
        registerBtnClick("add", _ => Step(1));
        registerBtnClick("canselBtn", _ => Close());
        registerBtnClick("CloseButton", _ => Close());
    }

    public override void Show(object? data)
    {
        base.Show(data);
        curPropOperationVo = data as PropOperationVo;
        // A single item has no part that could be split off.
        if (curPropOperationVo is not { propvo: { } item } asked || asked.operationType == Splitting && item.num < 2)
        {
            // Forgets the operation, so that useItem finds nothing to act on.
            curPropOperationVo = null;
            Close();
            return;
        }
        if (TitleOf(asked.operationType) is { } title) Transform.Part<Text>("titleText")?.Value = title;
        setData(asked.operationType, item);
    }

    public override void onUpdate(object? data) => Show(data);

    static string? TitleOf(int operation) => operation switch
    {
        Using => ItemTexts.Use,
        Splitting => ItemTexts.Split,
        _ => null,
    };

    void setData(int operation, PropVo item)
    {
        if (GameTblManager.getInstance().getPropBaseVo(item.propId) is { } definition) propName.OrNull()?.Value = definition.name;
        propItem.OrNull()?.setData(item, ItemRenderParam.CreateDefealtItemRenderParam(this, true));
        // A split leaves at least one piece behind: a stack of 10 allows 1 to 9.
        uint most = operation switch { Using => item.num, Splitting => item.num - 1, _ => 1 };
        if (operation is Using or Splitting) curNum = most;
        // Proposes what the free time holds in whole cards, but at least 1. With 100 free and 30
        // for each card that is 3; with 20 free it is 1. The slider still goes up to the whole
        // stack, and Use asks when the player takes more than fits.
        if (operation == Using && UsefulCards(item) is { } useful) curNum = (uint)Math.Min(most, Math.Max(useful, 1));
        // Written here because the slider is set quietly below and may also be missing.
        if (curNumTxt.Alive()) curNumTxt.Value = curNum.ToString();
        if (!numSlider.Alive()) return;
        (numSlider.Min, numSlider.Max) = (1, most);
        numSlider.SetQuietly(curNum);
    }

    /// <summary>How many cards fit into the time that is still free; null for other items.</summary>
    static long? UsefulCards(PropVo item) =>
        GameTblManager.getInstance().getPropBaseVo(item.propId) is { propType: (int)ItemType.ItemType_GuaJiKa } definition
        && new ScriptManager("guaJiManager").Number("GetCanBuyTime") is { } free
            ? Math.Max(0, free / Math.Max(1, (long)definition.repeatUseValue)) : null;

    void Step(int by)
    {
        // Needs no check of its own, as the range was set to 1 up to the allowed number.
        if (numSlider.Alive()) numSlider.Value += by;
    }

    void sliderNumChange(float value)
    {
        curNum = (uint)value;
        if (curNumTxt.Alive()) curNumTxt.Value = curNum.ToString();
    }

    void useItem()
    {
        if (curPropOperationVo is not { propvo: { } item } asked) return;
        // After a failed split the window stays open with its count.
        if (asked.operationType == Splitting && !Split(item, curNum)) return;
        if (asked.operationType == Using) Use(item, curNum);
        Close();
    }

    static bool Split(PropVo item, uint part)
    {
        var bag = PropManager.getInstance();
        // In the warehouse and the hidden equipment bag the new stack stays in the same grid; for
        // other places the manager names the grid that suits the item.
        uint grid = item.propPos.gridType is (uint)GridType.GRIDTYPE_WAREHOUSE or (uint)GridType.GRIDTYPE_HIDDEN_EQUIP_BAG
            ? item.propPos.gridType : (uint)bag.getPropIntroTragetGrid(item);
        int slot = bag.getNullGridIndexByGridType(grid);
        // A negative index means that the grid has no free slot.
        if (slot < 0)
        {
            UIManager.getInstance().ShowHintMsg(ItemTexts.NoFreeSlot);
            return false;
        }
        // The free slot travels as y of the target position, and num is the part that leaves the
        // old stack.
        new sqItemSplitCmd { thisId = item.thisId, num = part, propPosVo = new() { gridType = grid, y = slot } }.SendCmd();
        return true;
    }

    // The box stays when this window closes, and means the item for which it was opened whatever the window shows by then.
    static void Use(PropVo item, uint count)
    {
        // Items without a time limit give null and are sent at once, as are counts that fit. With
        // room for 3 cards, a count of 5 leads to the question.
        if (UsefulCards(item) is not { } useful || useful >= count)
        {
            Send();
            return;
        }
        // UsefulCards gave a number, so the definition exists.
        string name = GameTblManager.getInstance().getPropBaseVo(item.propId)!.name;
        string question = ItemTexts.UseSome + count + ItemTexts.UseSomeOf + name + ItemTexts.UseThoughNearlyFull;
        // The request waits for the answer and uses the arguments of this call, not curNum or
        // curPropOperationVo, which may have changed meanwhile.
        UIManager.Ask(question, () =>
        {
            UIManager.getInstance().ShowHintMsg(ItemTexts.Used);
            Send();
        }, holds: PropManager.getInstance().Stays(item, count));

        void Send() => new rqUseItemUserCmd { thisId = item.thisId, num = count }.SendCmd();
    }
}
