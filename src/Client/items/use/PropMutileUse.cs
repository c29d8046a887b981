/*
 * Runs a window around the list in the shared guideVo. Show stores the list and the waiting time
 * there and in needTime, then setData takes the first item as the kind and adds up the stacks of
 * that kind. The slider and the two step buttons end in sliderNumChange, which keeps curNum and
 * the texts in step. The button and the countdown in OnFrame both end in useItem, which checks the
 * diamonds and sends one request.
 */
namespace Client;

/// <summary>Offers all new items of one kind for use at once. When nobody answers in time it uses them by itself, unless that costs something.</summary>
public sealed class PropMutileUse : UIControllerBase
{
    EquipGem? propItem;
    Text? propName, des, havaNumTxt, curNumTxt, btnTxt;
    Slider? numSlider;
    uint curNum;
    /// <summary>In diamonds, for each; 0 for most things.</summary>
    uint price;
    string useLabel = "";
    /// <summary>Seconds until then; 0 is never.</summary>
    float needTime;

    static GuideVo Guide => GuideManager.getInstance().guideVo;

    public override void Init()
    {
        base.Init();
        propItem = Transform.Part<EquipGem>("itemData");
        propName = Transform.Part<Text>("name");
        des = Transform.Part<Text>("des");
        havaNumTxt = Transform.Part<Text>("titleNum");
        curNumTxt = Transform.Part<Text>("curNum");
        btnTxt = Transform.OptionalPart<Text>("btn/Text");
        // Keeps the label from the layout, since sliderNumChange overwrites it with a price and
        // has to put it back for free items.
        useLabel = btnTxt?.Value ?? "";
        numSlider = Transform.Part<Slider>("Slider");
        if (numSlider != null)
        {
            numSlider.WholeNumbers = true;
            numSlider.OnChanged.Add(sliderNumChange);
        }
        registerBtnClick("CloseButton", _ => Close());
        registerBtnClick("btn", _ => useItem());
        registerBtnClick("sub", _ => Step(-1));
        registerBtnClick("add", _ => Step(1));
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        // Draws the current list again without starting the countdown anew.
        registEventListen(GuideEvent.REFRESH_GUIDE_UI, (_, _) =>
        {
            setData();
            return true;
        });
    }

    public override void Show(object? data)
    {
        base.Show(data);
        // Must come before setData, which sets the time back to 0 for an item that costs
        // something.
        needTime = Guide.closeTime;
        Guide.data = data as List<PropVo>;
        Guide.guideType = (int)GuideType.GUIDE_PROP_USE;
        setData();
    }

    public override void onUpdate(object? data) => Show(data);

    void setData()
    {
        // Null and an empty list both fail this pattern, and the window then keeps what it showed.
        if (Guide.data is not [var item, ..]) return;
        price = EquipDataManager.getInstance().getCelebrationGift(item.propId)?.costMoney ?? 0;
        if (price > 0) needTime = 0;
        propItem.OrNull()?.setData(item, ItemRenderParam.CreateDefealtItemRenderParam(this, true));
        // Stacks of 5 and 3 with the first item's id and one of 2 with another id give 8.
        uint all = 0;
        foreach (var stack in Guide.data)
            if (stack.propId == item.propId) all += stack.num;
        Write(havaNumTxt, all.ToString());
        if (numSlider.Alive())
        {
            // The limit goes first, so that the new value lies within the range.
            numSlider.Max = all;
            numSlider.SetQuietly(all);
        }
        // Called by hand after the quiet set, so that curNum and the texts follow. It needs the
        // price from above.
        sliderNumChange(all);
        if (GameTblManager.getInstance().getPropBaseVo(item.propId) is not { } definition) return;
        Write(propName, definition.name);
        Write(des, definition.desc);
    }

    static void Write(Text? text, string value)
    {
        if (text.Alive()) text.Value = value;
    }

    void Step(int by)
    {
        // A step from 1 down to 0 is ignored; the upper end is left to the slider.
        if (numSlider.Alive() && numSlider.Value + by >= 1) numSlider.Value += by;
    }

    void sliderNumChange(float value)
    {
        curNum = (uint)value;
        Write(curNumTxt, curNum.ToString());
        Write(btnTxt, price > 0 ? string.Format(ItemTexts.ForDiamonds, price * curNum) : useLabel);
    }

    public override void OnFrame()
    {
        // Exactly 0 means that no countdown runs.
        if (needTime == 0) return;
        needTime -= GameTime.Delta;
        if (needTime <= 0) useItem();
    }

    void useItem()
    {
        // Stops the countdown first, so that it can't fire a second time, even when the purchase
        // ends below for want of diamonds.
        needTime = 0;
        if (Guide.data is not [var item, ..]) return;
        // The product is taken in 64 bits: 3,000,000 times 2,000 is 6,000,000,000, more than a
        // uint holds. Without main data the player counts as having 0, which still lets free items
        // pass.
        if (price * (ulong)curNum > (GameMain.getInstance().m_SelfPlayer.mainData?.gold ?? 0))
        {
            UIMiscUtils.showGoldNotEnoughTips(null);
            return;
        }
        // Names the first stack, but num counts across the stacks of the kind and may be more than
        // that stack holds.
        new rqUseItemUserCmd { thisId = item.thisId, num = curNum }.SendCmd();
        EventManager.getInstance().Send(GuideEvent.DO_NEXT_GUIDE);
    }
}
