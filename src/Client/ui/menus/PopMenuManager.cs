namespace Client;

/// <summary>The list of actions that opens at the pointer, at a player's name for instance. The scripts fill it; this side closes it.</summary>
[LuaVisible]
public sealed class PopMenuManager : Component
{
    static readonly ScriptManager scripts = new("luaPopMenuManager");

    public static PopMenuManager? instance;

    [NotStored] public Image? popMenuBg;
    [NotStored] public Canvas? canvas;
    /// <summary>The last press, as the background counts.</summary>
    [NotStored] public Vector2 pos;

    public PopMenuManager()
    {
        if (instance.Alive()) throw new InvalidOperationException("multi PopMenuManager");
        instance = this;
    }

    public static PopMenuManager? getInstance() => instance.OrNull() ?? UIManager.getInstance().m_popMenuUI;

    [LuaHidden] public static bool IsOpen => instance.OrNull()?.popMenuBg is { Owner.Active: true };

    /// <summary>Closes the menu where one was ever opened.</summary>
    [LuaHidden]
    public static void Hide() => instance.OrNull()?.clearPopupMenu();

    public void Init()
    {
        scripts.Call("Init", Transform);
        popMenuBg = Util.Get<Image>(Transform, "popMenu");
        canvas = UIManager.getInstance().GetParentCanvas((int)UICanvasType.ToolTipsCanvas);
    }

    public void clearMenuState() => scripts.Call("clearMenuState");

    /// <summary>Adds the entries of these <see cref="PopMenuType"/> ids for one player.</summary>
    public void addMenu(string playerName, ulong tempID, int[] s) => scripts.Call("addMenu", playerName, tempID, s);

    public void changePopBg(string _path, string _btnPath) => scripts.Call("changePopBg", _path, _btnPath);

    /// <summary>The position is in screen pixels.</summary>
    public void showMenu(Vector3 mousePos, int width, int dir)
    {
        scripts.Call("showMenu", mousePos, width, dir);
        Transform.SetAsLast();
    }

    public void clearPopupMenu() => scripts.Call("clearPopupMenu");
    public void setMaskSize(float maskW, float maskY) => scripts.Call("setMaskSize", maskW, maskY);

    [LuaHidden]
    public override void OnFrame()
    {
        if (!Input.ButtonDown(0) || !popMenuBg.Alive()) return;
        if (!RectNode.ScreenToLocal(popMenuBg.Node, Input.PointerPosition, canvas.OrNull()?.ShownBy, out pos)) return;
        if (!popMenuBg.Node.Rect.Contains(pos)) scripts.Call("close");
    }

    [LuaHidden]
    public override void OnDestroyed() => scripts.Call("OnDestroy");
}
