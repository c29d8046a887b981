/*
 * Shows one offered item with a button and a countdown. Show writes the items and the kind into
 * the guideVo shared through GuideManager, starts the clock and draws the first item. A press and
 * a run-out clock both end in btnClickHandler, which hands that item to the subclass's Take and
 * then sends DO_NEXT_GUIDE. Subclasses supply the kind, the name and what taking means.
 */
namespace Client;

/// <summary>A plain offer: one item and one button, which presses itself when its time has run out.</summary>
public abstract class GuideItemUI : UIControllerBase
{
    EquipGem? cell;
    Text? nameText;
    /// <summary>
    /// Time left until the button presses itself; exactly 0 means that no clock is running.
    /// </summary>
    float needTime;

    protected static GuideVo Offer => GuideManager.getInstance().guideVo;

    protected abstract GuideType Kind { get; }
    protected abstract string NameOf(PropVo item, PropBaseVo definition);
    /// <summary>
    /// May decline and do nothing; the next guide is asked for all the same.
    /// </summary>
    protected abstract void Take(PropVo item);

    public override void Init()
    {
        base.Init();
        cell = Transform.Part<EquipGem>("itemData");
        nameText = Transform.Part<Text>("name");
        registerBtnClick("btn", _ => btnClickHandler());
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        // Redraws from the shared offer, which may have changed meanwhile, without restarting the
        // clock.
        registEventListen(GuideEvent.REFRESH_GUIDE_UI, (_, _) =>
        {
            Draw();
            return true;
        });
    }

    /// <summary>
    /// Data that is no list of items leaves the offer null: nothing is drawn, and a press only
    /// stops the clock.
    /// </summary>
    public override void Show(object? data)
    {
        base.Show(data);
        (Offer.data, Offer.guideType) = (data as List<PropVo>, (int)Kind);
        needTime = Offer.closeTime;
        Draw();
    }

    /// <summary>
    /// New data counts as a new offer, so the clock starts again.
    /// </summary>
    public override void onUpdate(object? data) => Show(data);

    void Draw()
    {
        if (Offer.data is [var item, ..]) setData(item, GameTblManager.getInstance().getPropBaseVo(item.propId));
    }

    /// <summary>
    /// Without a definition the item is still drawn, but the name keeps its former text.
    /// </summary>
    protected virtual void setData(PropVo item, PropBaseVo? definition)
    {
        cell.OrNull()?.setData(item, ItemRenderParam.CreateDefealtItemRenderParam(this, true));
        if (definition != null) nameText.OrNull()?.Value = NameOf(item, definition);
    }

    public override void OnFrame()
    {
        if (needTime == 0) return;
        needTime -= GameTime.Delta;
        // With 0.05 left and frames of 0.03 it goes to 0.02, then to -0.01 and presses. The
        // handler sets 0, so the next frame returns at the top and nothing is pressed twice.
        if (needTime <= 0) btnClickHandler();
    }

    void btnClickHandler()
    {
        needTime = 0;
        // With no item left, nothing is taken and no next guide is asked for.
        if (Offer.data is not [var item, ..]) return;
        Take(item);
        EventManager.getInstance().Send(GuideEvent.DO_NEXT_GUIDE);
    }
}

/// <summary>Offers a piece of equipment.</summary>
public sealed class GuideEquipUI : GuideItemUI
{
    Text? des, fightPower;

    protected override GuideType Kind => GuideType.GUIDE_WEAR_EQUIP;

    public override void Init()
    {
        base.Init();
        des = Transform.Part<Text>("des");
        fightPower = Transform.Part<Text>("fightPower");
    }

    protected override string NameOf(PropVo item, PropBaseVo definition) => definition.name;

    protected override void setData(PropVo item, PropBaseVo? definition)
    {
        base.setData(item, definition);
        // The power comes from the item itself, so it is shown even when the definition is
        // missing.
        fightPower.OrNull()?.Value = PowerCalculator.getPower(item, false).ToString();
        if (definition != null) des.OrNull()?.Value = definition.desc;
    }

    protected override void Take(PropVo item)
    {
        // Asked again at the press, since better equipment may have been put on while the offer
        // stood.
        if (!GuideService.IsWorthWearing(item, Kind)) return;
        PropUseOrEquipManager.getInstance().useProp(item, 1, true, 0);
        GuideService.PutsOn(item);
    }
}

/// <summary>Offers a rune, and sets it into the first free slot.</summary>
public sealed class GuideRuneUI : GuideItemUI
{
    protected override GuideType Kind => GuideType.GUIDE_WEAR_RUNEEQUIP;

    protected override string NameOf(PropVo item, PropBaseVo definition) => definition.getNameWithQualityColor(false, $" LV.{item.addLevel}", "");

    protected override void Take(PropVo item) => SetIn(item);

    /// <summary>Another rune may have taken the last slot since this one was offered.</summary>
    internal static void SetIn(PropVo rune)
    {
        // Slot 0 is valid; a negative index means there is no slot, and the rune stays where it
        // is.
        if (PropManager.getInstance().getCanXQRuneIndex(rune) is >= 0 and var slot) PropManager.getInstance().SwapProp(rune, (int)GridType.GRIDTYPE_RUNEEQUIP, slot);
    }
}
