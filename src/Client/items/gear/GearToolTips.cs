/*
 * Shows a piece of gear and, if it was clicked in a bag, a second panel for the piece worn in the
 * same position. Show resolves the piece and its GearFamily, fills the panels, and chooses the
 * buttons from the grid in which the piece lies. A click goes to onOptBtnClick, which uses the
 * piece, family and compose hint that Show left in the fields. The subclasses decide which
 * families they explain, where the worn piece lies, and how it is taken off or forged.
 */
namespace Client;

/// <summary>Explains a piece of gear, with the worn one beside it, and offers what can be done with it where it lies.</summary>
public abstract class GearToolTips : UIControllerBase
{
    /// <summary>
    /// These numbers are the button types that Offer asks about and onOptBtnClick receives; Buttons
    /// is their count.
    /// </summary>
    const int Equip = 0, TakeOff = 1, Forge = 2, LeaveCompose = 3, TakeOut = 4, Compose = 5, Buttons = 6;
    const int ForgeMode = 2;
    const float Edge = 5, ButtonLeft = 8;

    OptionButtons? options;
    NormalBaseInfoGroup? mainTipsGroup, compareTipsGroup;
    PropVo? curPropVo;
    GearFamily? family;
    EquipComposeTipsVo? equipComposeTipsVo;

    private protected abstract bool Explains(GearFamily family);
    private protected abstract uint WornGrid(GearFamily family);
    private protected abstract void TakeOffPiece(GearFamily family, PropVo piece);
    private protected abstract void OpenForge(GearFamily family, PropVo piece);

    public override void Init()
    {
        base.Init();
        options = new(this, "selection", Buttons, ButtonLeft, onOptBtnClick);
        if (this.Part("tips") is { } tips) mainTipsGroup = new(tips.Transform);
    }

    public override void onUpdate(object? data) => Show(data);

    /// <summary>An item is only explained; the cell in which it was clicked may offer more.</summary>
    public override void Show(object? data)
    {
        base.Show(data);
        if (mainTipsGroup == null || options?.Panel is not { } selectionPanelRect) return;
        // The copy of an earlier showing must not be copied along, nor the buttons.
        selectionPanelRect.SetParent(Transform, false);
        if (compareTipsGroup != null) Objects.Destroy(compareTipsGroup.baseRoot.Owner);
        compareTipsGroup = null;
        var cell = data as UIItemRender;
        curPropVo = PieceOf(data);
        if (curPropVo == null || GameTblManager.getInstance().getPropBaseVo(curPropVo.propId) is not { } row) return;
        family = GearFamily.Of(row);
        if (family == null || !Explains(family)) return;

        var main = (RectNode)mainTipsGroup.baseRoot;
        float width = main.Size.X;
        // Positions count from 1 in the configuration and from 0 in the worn grid, so position 3
        // looks up key 2. A piece outside its family's bags gets no comparison.
        var worn = cell.Alive() && family.BagGrids.Contains(curPropVo.propPos.gridType)
            ? PropManager.getInstance().getPropListByGridType(WornGrid(family), false)?.GetValueOrDefault(row.pos - 1) : null;
        if (worn != null)
        {
            var copy = Objects.Clone(main.Owner, Transform);
            ((RectNode)copy.Transform).AnchoredPosition = Vector2.Zero;
            compareTipsGroup = new(copy.Transform);
            compareTipsGroup.SetEquipInfo(worn);
        }
        // With a width of 300, the worn piece stays at 0, the main panel moves to 300 and the
        // whole is 600 wide. The buttons hang on the main panel and move with it.
        main.AnchoredPosition = new(worn == null ? 0 : width, 0);
        selectionPanelRect.SetParent(main, false);
        selectionPanelRect.AnchoredPosition = new(width - Edge, 0);
        mainTipsGroup.SetEquipInfo(curPropVo);

        bool canOperate = cell.OrNull()?.paramVo is { CanOperate: true };
        selectionPanelRect.Owner.Active = canOperate;
        if (canOperate)
        {
            // Has to precede setOptButtonGroup, which offers Compose only if there is a hint.
            equipComposeTipsVo = DataManager.getInstance().getEquipComposeTipsVo(row.pos, row.qualityLv, row.rankLv, curPropVo.epicProp?.jiPinStar ?? 0, family.ComposeType);
            setOptButtonGroup(Convert.ToInt32(cell!.paramVo!.exteralData ?? 0));
        }
        // Heights are read only after both groups have been filled.
        float height = Math.Max(mainTipsGroup.getHeight(), compareTipsGroup?.getHeight() ?? 0);
        var size = new Vector2(worn == null ? width : 2 * width, height);
        ((RectNode)Transform).SizeDelta = size;
        ToolTipsManager.setToolTipsShowPos(Transform, size, canOperate ? selectionPanelRect.Size.X : 0);
        UIItemRender.showTipsShowMark(cell);
        regestMonseButtonDownClose([main, compareTipsGroup?.baseRoot, selectionPanelRect]);
    }

    /// <summary>The piece that a panel is opened with, or that lies in the cell it is opened with.</summary>
    internal static PropVo? PieceOf(object? data) => ((data as UIItemRender).OrNull()?.BaseData ?? data) switch
    {
        PropVo item => item,
        ShowPropBase shown => Described(shown),
        _ => null,
    };

    /// <summary>
    /// Gives a displayed item the form of a PropVo, with only its id, binding and number.
    /// </summary>
    static PropVo Described(ShowPropBase shown)
    {
        var item = new PropVo { propId = shown.propId, isBind = shown.isBind };
        item.setNum(shown._num);
        return item;
    }

    void setOptButtonGroup(int mode)
    {
        uint grid = curPropVo!.propPos.gridType;
        bool carried = family!.BagGrids.Contains(grid);
        // The forge mode of the cell wins over the place of the piece. After that the place
        // decides, and -1 matches no button.
        int offered = mode == ForgeMode ? Forge
            : carried ? Equip
            : GearFamily.IsWorn(curPropVo) || PropManager.getInstance().isFightPetEquipGrid(grid) ? TakeOff
            : grid == (uint)GridType.GRIDTYPE_XUNBAO && !family.IsShip ? TakeOut : -1;
        bool composes = curPropVo.composeOn >= 0;
        // A piece already put in for composing, slot 0 included, can only be taken out of it
        // again. Otherwise a carried piece with a hint gets both Equip and Compose.
        options!.Offer(type => composes ? type == LeaveCompose : type == offered || type == Compose && carried && equipComposeTipsVo != null);
    }

    void onOptBtnClick(int type)
    {
        if (curPropVo is not { } piece || family == null || GameTblManager.getInstance().getPropBaseVo(piece.propId) is not { } row) return;
        switch (type)
        {
            case Equip: PropManager.getInstance().SwapProp(piece, (int)WornGrid(family), row.pos - 1); break;
            case TakeOff: TakeOffPiece(family, piece); break;
            case Forge: OpenForge(family, piece); break;
            case LeaveCompose: EventManager.getInstance().Send(ComposeEvent.UPDATE_COMPOSE_DOWN, piece.composeOn); break;
            // The guarded case must stand before the plain one, which takes the piece if it lies
            // in another grid.
            case TakeOut when piece.propPos.gridType == (uint)GridType.GRIDTYPE_XUNBAO: new rqGetXunbaoItemCmd { objID = piece.thisId }.SendCmd(); break;
            case TakeOut: PropManager.getInstance().SwapProp(piece, (int)GridType.GRIDTYPE_COMMON, -1); break;
            // If composing can't be opened, the tooltip stays; every other choice ends in Close.
            case Compose when !OpenCompose(row): return;
        }
        Close();
    }

    bool OpenCompose(PropBaseVo row)
    {
        if (equipComposeTipsVo is not { } hint) return false;
        if (!DataManager.getInstance().isFunctionOpen((int)FunctionOpenID.EquipCompose))
        {
            UIManager.getInstance().ShowHintMsg(ItemTexts.ForgingLocked);
            return false;
        }
        // Gear for job 2 or 4 opens the window with param1, other gear with param2.
        UIManager.getInstance().Show(UINameDict.ComposeUI, row.canWearByJob(2) || row.canWearByJob(4) ? hint.param1 : hint.param2);
        return true;
    }
}

/// <summary>For what mounts and pets wear.</summary>
[LuaVisible]
public sealed class NormalEquipToolTips : GearToolTips
{
    const string FightPetForge = "FightPets/FightPetEquipForge";
    const int Mount = 1, Pet = 2, FightPet = 3;

    /// <summary>Which of the fighting pets is looked at.</summary>
    public static int curSelectFightPetsEquipIndex { get; set; }

    /// <summary>
    /// Carries the piece to the forge, whose Show call passes only the family or the chosen
    /// fighting pet.
    /// </summary>
    static uint toForge;

    /// <summary>The piece for which the forge was opened last, told once; 0 for none.</summary>
    public static uint TakePieceToForge()
    {
        // Reading clears it, so a second call gives 0 until a forge is opened again.
        uint piece = toForge;
        toForge = 0;
        return piece;
    }

    private protected override bool Explains(GearFamily family) => !family.IsShip;
    /// <summary>
    /// Each fighting pet has its own worn grid, counted from the first: index 2 means the family's
    /// grid plus 2.
    /// </summary>
    private protected override uint WornGrid(GearFamily family) => family.WornGrid + (family.EquipType == FightPet ? (uint)curSelectFightPetsEquipIndex : 0);

    private protected override void TakeOffPiece(GearFamily family, PropVo piece)
    {
        var bag = PropManager.getInstance();
        if (family.EquipType == Mount) bag.dumpHorseEquip(piece);
        else if (family.EquipType == Pet) bag.dumpPetEquip(piece);
        else bag.dumpFightPetEquip(piece);
    }

    private protected override void OpenForge(GearFamily family, PropVo piece)
    {
        // Set before the window opens, so that the forge can already take it while opening.
        toForge = piece.thisId;
        if (family.EquipType == FightPet) UIManager.getInstance().Show(FightPetForge, curSelectFightPetsEquipIndex);
        else UIManager.getInstance().Show(UINameDict.NormalEquipForge, family.EquipType);
    }
}

/// <summary>For the parts of ships.</summary>
[LuaVisible]
public sealed class WarshipEquipToolTips : GearToolTips
{
    private protected override bool Explains(GearFamily family) => family.IsShip;
    private protected override uint WornGrid(GearFamily family) => family.WornGrid;
    private protected override void TakeOffPiece(GearFamily family, PropVo piece) => PropManager.getInstance().dumpWarshipEquip(piece);
    /// <summary>
    /// Here the window gets the piece's id directly, without the static field that
    /// NormalEquipToolTips uses.
    /// </summary>
    private protected override void OpenForge(GearFamily family, PropVo piece) => UIManager.getInstance().Show(UINameDict.WarshipEquipForge, piece.thisId);
}
