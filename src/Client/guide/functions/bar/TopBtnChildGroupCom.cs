/*
 * Fills and places the panel that hangs below a bar button. Show picks the children that pass
 * IsShown, hands them to the word list or the icon grid, and then moves the panel under the
 * pressed button. Both layouts share Fill, which reuses cloned entries, and setChildBtnData, which
 * dresses one entry. Close is reached by a second Show, by a press outside or by choosing an
 * entry. The static members answer for a button's children without needing an open panel.
 */
namespace Client;

/// <summary>Opens below a button of the function bar and offers what belongs to it, as a list of words or as a grid of icons.</summary>
public sealed class TopBtnChildGroupCom : Component
{
    const int Words = 0, Icons = 1;
    const float WordsWidth = 161, Margin = 24, Gap = 8, IconMargin = 20;
    const string BarWindow = "TopFunction(Clone)", UnknownIcon = "UITexture/MainUI/funcbtn/duanzao_tz.png";
    static readonly Vector3 belowButton = new(0, -30, 0);
    static readonly ScriptManager heavenBook = new("heavenBookTargetManager");

    TopBtnCom? parentBtnCom;
    /// <summary>Hold the list and the grid.</summary>
    RectNode? btnGroupParent1, btnGroupParent2;
    /// <summary>
    /// Template for the entries, kept hidden. It also tells FindParts whether the lookup has been
    /// done.
    /// </summary>
    SceneObject? buttonItem;
    GridLayout? btnGroupParent2Grid;

    RectNode Panel => (RectNode)Transform;

    /// <summary>
    /// Paired with OnDestroyed, because the callback would otherwise go on calling a destroyed
    /// panel.
    /// </summary>
    public override void OnCreated() => GameMain.onUIClickCallBack += onUIClick;
    public override void OnDestroyed() => GameMain.onUIClickCallBack -= onUIClick;

    /// <summary>The children that are offered now.</summary>
    public static void setChildBtnShowList(ButtonData button, out List<ChildButtonData> shown) => shown = button.childBtnList.FindAll(IsShown);

    public static int getShowChildNum(ButtonData button) => button.childBtnList.Count(IsShown);
    /// <summary>
    /// The first child that passes, in the order of the list, or null when none does.
    /// </summary>
    public static ChildButtonData? getOpenButtonData(ButtonData button) => button.childBtnList.Find(IsShown);

    /// <summary>
    /// A child must have its function open and, if it lists triggers, at least one of them met:
    /// with triggers 3 and 7, either is enough. An empty trigger list sets no condition. Login
    /// reward and heaven book also drop out once they are done.
    /// </summary>
    static bool IsShown(ChildButtonData child)
    {
        if (!DataManager.getInstance().isFunctionOpen(child.funID)) return false;
        if (child.triggerIDList.Count > 0 && !child.triggerIDList.Exists(id => AutoTriggerManager.getInstance().checkAutoTrigger(id, false))) return false;
        return (FunctionOpenID)child.funID switch
        {
            FunctionOpenID.LoginRewardFunId => !DataManager.getInstance().hasReceiveAllLoginReward(),
            FunctionOpenID.HeavenBookFunId => !heavenBook.Is("isCompelete"),
            _ => true,
        };
    }

    /// <summary>The conditions of all their red dots, joined by commas.</summary>
    public static string getChildBtnPromptInfo(List<ChildButtonData> children) =>
        string.Join(",", children.Select(child => DotOf(child.btnID)?.getConditionStr()).Where(conditions => !string.IsNullOrEmpty(conditions)));

    /// <summary>
    /// Button id 0 means that no mark is configured, so no lookup is made. Callers must expect
    /// null.
    /// </summary>
    static GamePromptMarkCfgVo? DotOf(int button) => button == 0 ? null : GamePromptMarkManager.getInstance().getGamePromptMarkCfgByBtnID(button);

    /// <summary>A second call for the same button closes it.</summary>
    public void Show(TopBtnCom parentBtn)
    {
        if (parentBtn.getBtnData() is not { isHaveChildBtn: true } button) return;
        if (Owner.Active)
        {
            Close("active true");
            return;
        }
        if (button.childIsShowIconWay is not (Words or Icons)) Util.LogError("错误！，类型配置错误");
        FindParts();
        parentBtnCom = parentBtn;
        setChildBtnShowList(button, out var shown);
        // The panel is still inactive at this point, so leaving here shows nothing.
        if (shown.Count == 0)
        {
            UIManager.getInstance().AddUserLogInPhone("btnShowList.Count == 0");
            return;
        }
        if (button.childIsShowIconWay == Words) setChildBtnList(shown);
        else setChildIconBtnList(shown);
        // Position and scale are relative to the parent, so they are set after the move. The panel
        // turns active last, when it is already filled and sized.
        Transform.SetParent(parentBtn.Transform, true);
        Transform.LocalPosition = belowButton;
        Transform.LocalScale = Vector3.One;
        Owner.Active = true;
    }

    void FindParts()
    {
        // Later calls keep the parts found earlier. As long as the template isn't found, the
        // search is repeated.
        if (buttonItem != null) return;
        btnGroupParent1 = this.Part("btnGroup0")?.Transform as RectNode;
        btnGroupParent2 = this.Part("btnGroup1")?.Transform as RectNode;
        btnGroupParent2Grid = this.Part<GridLayout>("btnGroup1");
        buttonItem = this.Part("button");
        buttonItem?.Active = false;
    }

    void setChildBtnList(List<ChildButtonData> children)
    {
        // Each entry adds its height and a gap, and the gap after the last is taken off again.
        // Three entries of height 30 give 24 + 3 * 38 - 8 = 130.
        var height = Margin;
        foreach (var entry in Fill(btnGroupParent1, btnGroupParent2, children, false)) height += entry.Height + Gap;
        Panel.SetSize(WordsWidth, height - Gap);
    }

    void setChildIconBtnList(List<ChildButtonData> children)
    {
        Fill(btnGroupParent2, btnGroupParent1, children, true);
        if (btnGroupParent2Grid is not { } grid) return;
        // Rounds the rows up: 5 children in 4 columns give (5 + 3) / 4 = 2. At least one column is
        // assumed, which also prevents a division by zero.
        int columns = Math.Max(1, grid.Columns), rows = (children.Count + columns - 1) / columns;
        // The spacing after the last column and row is taken off before the margin is added. With
        // cells of 60, spacing 10 and 4 columns, the width is 70 * 4 - 10 + 20 = 290.
        Panel.SetSize((grid.Cell + grid.Spacing) * new Vector2(columns, rows) - grid.Spacing + new Vector2(IconMargin));
    }

    /// <summary>
    /// Clones only as many entries as are lacking and hides the surplus for later use. A group with
    /// 5 entries and 3 children shows the first three. The result holds just the entries in use,
    /// and is empty when group or template is missing.
    /// </summary>
    List<RectNode> Fill(RectNode? group, RectNode? other, List<ChildButtonData> children, bool isShowIcon)
    {
        var entries = new List<RectNode>();
        other?.Owner.Active = false;
        if (group == null || buttonItem == null) return entries;
        group.Owner.Active = true;
        for (int i = group.ChildCount; i < children.Count; i++) Objects.Clone(buttonItem, group, false);
        for (int i = 0; i < group.ChildCount; i++)
        {
            var entry = (RectNode)group.Child(i);
            entry.Owner.Active = i < children.Count;
            if (i >= children.Count) continue;
            setChildBtnData(entry, children[i], isShowIcon);
            entries.Add(entry);
        }
        return entries;
    }

    void setChildBtnData(RectNode entry, ChildButtonData child, bool isShowIcon)
    {
        entry.Owner.Name = $"childBtn_{child.id}";
        if (entry.Part("Text") is { } label)
        {
            label.Active = !isShowIcon;
            if (!isShowIcon) UIMiscUtils.setText(label, child.label);
        }
        if (isShowIcon) UIResManager.getInstance().changeImgSourceSprite(entry.GetComponent<Image>(), child.icon.Length > 0 ? child.icon : UnknownIcon);
        entry.Part<Text>("caption")?.Value = isShowIcon ? child.label : "";
        if (entry.GetComponent<Button>() is { } button)
        {
            // Entries are reused, so the handler of the child shown before must go, or one click
            // would run both.
            button.OnClick.Clear();
            button.OnClick.Add(() => onBtnClick(child));
        }
        // A child without a button id brings its own conditions; otherwise those of the configured
        // mark replace them.
        var conditions = child.funPromptStr;
        if (child.btnID != 0)
        {
            if (DotOf(child.btnID) is not { } dot) return;
            conditions = dot.getConditionStr();
            if (conditions.Length == 0)
            {
                Util.LogError("角标name为空");
                return;
            }
        }
        GamePromptMarkManager.getInstance().addDynamicLuaPromptMarkCom(entry, BarWindow, entry.Name, conditions, 0, 0);
    }

    void onBtnClick(ChildButtonData child)
    {
        // A child without an operation does nothing, and the panel stays open.
        if (child.opt == null) return;
        EventManager.getInstance().Send(GameOptEvent.EXECUTEOPTEVENT, child.opt);
        Close("onBtnClick");
    }

    // A press elsewhere closes it. The button above does so by its own click, and a tutorial may point at something in here.
    void onUIClick()
    {
        if (!Owner.Active || FunctionGuideModel.getInstance().isFunctionGuideing()) return;
        var ui = UIManager.getInstance();
        // If the panel were closed here first, the button's own click would find it inactive and
        // open it again.
        if (parentBtnCom.Alive() && ui.IsPointerOverUIObject(parentBtnCom.btnTran, null)) return;
        if (!ui.IsPointerOverUIObject(Transform, null)) Close("IsPointerOverUIObject");
    }

    public void Close(string tip)
    {
        btnGroupParent1?.Owner.Active = false;
        btnGroupParent2?.Owner.Active = false;
        Owner.Active = false;
        UIManager.getInstance().AddUserLogInPhone(tip);
    }
}
