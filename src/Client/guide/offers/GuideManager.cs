namespace Client;

/// <summary>What the offers of new items know: their configuration, the one on screen, those that wait, and which equipment is worth putting on.</summary>
[LuaVisible]
public sealed class GuideManager
{
    const int AnyLevel = -1, StarsCountFrom = 300;
    const int RenewedByUse = 122;

    static GuideManager? instance;

    public readonly GuideVo guideVo = new();
    /// <summary>The next offer first.</summary>
    [LuaHidden] public readonly List<GuideBufferVo> guideBufferList = [];
    public List<PropVo>? addPropBagList;
    public float addPropBagRollDuration = 0.6f, addPropBagFlyDuration = 1.5f, addPropBagIconScale = 1;
    public int addPropBagRollRepeat = 3, addPropBagStayTime = 1000;
    /// <summary>In milliseconds.</summary>
    public int priorityCDTime = 2000;
    [LuaHidden] public readonly Dictionary<int, GuideStepVo> guideStepDic = [];

    string[] checkBagArr = [];
    float calmUntil;

    GuideManager() { }

    public static GuideManager getInstance() => instance ??= new GuideManager();

    /// <summary>The waiting offers have begun to show.</summary>
    public bool isTrigger { get; set; }
    /// <summary>A shown offer has just made way for another, and the new one stays for a while.</summary>
    public bool isPriorityCD => GameTime.RealNow < calmUntil;

    public void startPriorityCD() => calmUntil = GameTime.RealNow + priorityCDTime / 1000f;

    public void onLoadConfig()
    {
        foreach (var section in ConfigXml.ParseRoot(ConfigStreams.ReadText("stream/xml/guideConfig"), "Config").Elements())
        {
            switch (section.Name)
            {
                case "bagCheck":
                    checkBagArr = section.GetAttribute("roleLevel").Split(',');
                    break;
                case "addPropBag":
                    addPropBagRollDuration = section.Float("rollDuration");
                    addPropBagFlyDuration = section.Float("flyDuration");
                    addPropBagRollRepeat = section.Int("rollRepeat");
                    addPropBagIconScale = section.Float("iconScale");
                    addPropBagStayTime = section.Int("stayTime");
                    break;
                case "step":
                    var step = new GuideStepVo(section);
                    guideStepDic[step.id] = step;
                    break;
            }
        }
    }

    public void clear()
    {
        clearCurGuide();
        guideBufferList.Clear();
    }

    public void clearCurGuide() => guideVo.clear();
    public void clearGuideBuffByType(int type) => guideBufferList.RemoveAll(offer => offer.type == type);
    public void addPropBagCatch(PropVo item) => (addPropBagList ??= []).Add(item);

    public GuidePropCfgVo? getPropCfgVo(uint propId, GuideUseType use) =>
        guideStepDic.GetValueOrDefault((int)GuideType.GUIDE_PROP_USE)?.EntriesOf(use)?.GetValueOrDefault(propId);

    public GuidePropCfgVo? getTimeOverPropCfgVo(uint propId) =>
        guideStepDic.GetValueOrDefault((int)GuideType.GUIDE_PROP_WILLDUR)?.timeOverPorpVec.GetValueOrDefault(propId);

    public bool hasPropGuide(PropVo item) =>
        UIManager.getInstance().IsShow(UINameDict.GuidePropUI) && guideVo is { guideType: 2 or 3 or 4 or 7, data: [var shown, ..] } && shown.propId == item.propId
        || guideBufferList.Exists(offer => offer.First?.propId == item.propId);

    /// <summary>Shows what has waited for the own player to appear.</summary>
    public void tryTirrigerGuide()
    {
        if (isTrigger) return;
        EventManager.getInstance().Send(GuideEvent.DO_NEXT_GUIDE);
        isTrigger = true;
    }

    internal static GridType WornGridOf(ItemType kind) => kind switch
    {
        ItemType.ItemType_GloryEquip => GridType.GRIDTYPE_GLORY_EQUIP,
        ItemType.ItemType_ThorEquip => GridType.GRIDTYPE_THUNDER_EQUIP,
        ItemType.ItemType_ElementSoul => GridType.GRIDTYPE_ELEMENT_SOUL_EQUIP,
        _ => (GridType)(GearFamily.Of((int)kind)?.WornGrid ?? (uint)GridType.GRIDTYPE_EQUIP),
    };

    /// <summary>Lanterns, wedding rings and hidden weapons have places beside the equipment, which aren't numbered like the pieces for them.</summary>
    internal static PropVo? WornInsteadOf(PropBaseVo definition) => definition.propType == (int)ItemType.ItemType_EquipGuard
        ? PropManager.getInstance().getPropListValueByGridType((uint)GridType.GRIDTYPE_SPECIALITEM)?.Find(worn =>
            GameTblManager.getInstance().getPropBaseVo(worn.propId) is { } its && (its.propType, its.pos) == (definition.propType, definition.pos))
        : PropManager.getInstance().getPropVo((uint)WornGridOf((ItemType)definition.propType), definition.pos - 1);

    /// <summary>Better than what is worn. Of the highest levels on, more stars count before more points.</summary>
    internal static bool IsBetter(PropVo item, PropVo? worn, int level) =>
        worn == null || PowerCalculator.getScore(worn) < PowerCalculator.getScore(item)
        && (level is not AnyLevel and < StarsCountFrom || StarsOf(item) >= StarsOf(worn));

    static int StarsOf(PropVo item) => item.epicProp?.jiPinStar ?? 0;

    public bool isCanEquip(PropVo? item, int selfLv)
    {
        if (item == null || GameTblManager.getInstance().getPropBaseVo(item.propId) is not { pos: > 0 } definition) return false;
        if (definition.useEffect >= 1 && (definition.useEffect == RenewedByUse || !TimeUtils.IsTimeStampOut(item.overDue))) return false;
        return PropManager.getInstance().equipIsCanWear(item) && IsBetter(item, WornInsteadOf(definition), selfLv);
    }

    static MainPlayer? Own => GameMain.getInstance().OrNull()?.m_SelfPlayer;
    static int OwnLevel => Own?.level ?? AnyLevel;

    static IEnumerable<PropVo> Better(int level) =>
        (PropManager.getInstance().getPropListValueByGridType((uint)GridType.GRIDTYPE_COMMON) ?? []).Where(item => getInstance().isCanEquip(item, level));

    static void Offer(PropVo item) => EventManager.getInstance().Send(GuideEvent.ADD_PROP_GUIDE, item);

    /// <summary>With a new level some things can be used, and at some levels the whole bag is looked through.</summary>
    public void tryStarRoleLvPropInfo(int level)
    {
        foreach (var (item, entry) in guideStepDic.GetValueOrDefault((int)GuideType.GUIDE_PROP_USE)?.lvPropVec ?? [])
            if (entry.IsForLevel(level) && PropManager.getInstance().getPropsByPropId(item) is [var first, ..]) Offer(first);
        if (Own == null || !checkBagArr.Contains(level.ToString())) return;
        foreach (var item in Better(OwnLevel)) Offer(item);
    }

    public void onLineCheckEquip()
    {
        foreach (var item in Better(OwnLevel)) Offer(item);
        if (!DataManager.getInstance().isFunctionOpen((int)FunctionOpenID.ElemSoul)) return;
        foreach (var item in PropManager.getInstance().getPropListValueByGridType((uint)GridType.GRIDTYPE_ELEMENT_SOUL_BAG) ?? []) Offer(item);
    }

    /// <summary>Marks the bag while something better lies in it; with an item only when that one is better.</summary>
    public void checkEquipReplace(PropVo? prop)
    {
        if (!GameMain.getInstance().Alive()) return;
        if (prop == null) MarkBetter(Better(OwnLevel).Count());
        else if (isCanEquip(prop, OwnLevel)) MarkBetter(1);
    }

    internal static void MarkBetter(int count) => GamePromptMarkManager.getInstance().setConditionValue("EquipRepalce", count);
}
