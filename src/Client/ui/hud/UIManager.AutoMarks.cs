/*
 * Keeps the state bits and a follow text, and derives from them which mark is active. The setters
 * change one of these and then call refreshAutoMarkState, which hides the marks and activates the
 * one that ranks first: walking, then fighting, then following. Marks are made through HudPart
 * when first needed and hang under autoMarkParent, which can be hidden or moved as a whole.
 * SetAutoMoveMark also steers the camera through setInitiative and sends a move event.
 */
namespace Client;

// The marks "walks by itself", "fights by itself" and "follows somebody" at the foot of the HUD. At most one shows.
public sealed partial class UIManager
{
    const int LookBehindWhileMoving = 1;

    BitStateUtil autoMarkState;
    Transform? autoMarkParent;
    Vector3 autoMarkParentOriPos;
    SceneObject? _autoFightAni;
    SceneObject? _autoMoveAni;
    SceneObject? followMark;
    string followText = "";

    /// <summary>
    /// A destroyed mark counts as absent, so the next read makes a new one. To hide a mark, go
    /// through the field instead, since reading the property would load it.
    /// </summary>
    SceneObject? autoFightAni => _autoFightAni = _autoFightAni.OrNull() ?? HudPart("autoHookAni", autoMarkParent.OrNull());
    SceneObject? autoMoveAni => _autoMoveAni = _autoMoveAni.OrNull() ?? HudPart("autoMoveAni", autoMarkParent.OrNull());

    public void SetAutoMoveMark(bool show)
    {
        autoMarkState.setState(show, (int)EAutoMarkType.Auto_Move);
        refreshAutoMarkState();
        // Stopping must be forced: the Auto_Move bit is already cleared here, and setInitiative
        // would return at once without it.
        if (!show) setInitiative(false, true);
        else if (new ScriptManager("dungeonManager").Is("isInDungeonMap")) setInitiative(true, false);
        EventManager.getInstance().Send(show ? MoveEvent.IS_AUTOMOVE : MoveEvent.IS_STOPMOVE);
    }

    public void SetAutoAttackMark(bool show)
    {
        autoMarkState.setState(show, (int)EAutoMarkType.Auto_Attack);
        refreshAutoMarkState();
    }

    /// <summary>Shows whom the player follows; "" for nobody.</summary>
    public void SetFollowMark(string text)
    {
        followText = text;
        refreshAutoMarkState();
    }

    public void SetAutoMarkActive(bool show)
    {
        autoMarkState.setState(!show, (int)EAutoMarkType.Hide_AutoAni);
        refreshAutoMarkState();
    }

    /// <summary>
    /// Leaves the Hide_AutoAni bit set, so no mark shows until SetAutoMarkActive(true). The follow
    /// text is kept and can show again then.
    /// </summary>
    void ClearAutoMarks()
    {
        SetAutoMoveMark(false);
        SetAutoAttackMark(false);
        SetAutoMarkActive(false);
    }

    void refreshAutoMarkState()
    {
        HideGameTransform(_autoFightAni.OrNull()?.Transform);
        HideGameTransform(_autoMoveAni.OrNull()?.Transform);
        HideGameTransform(followMark.OrNull()?.Transform);
        if (autoMarkState.isBitUse((int)EAutoMarkType.Hide_AutoAni)) return;
        var map = GameMain.getInstance().OrNull()?.currMapVo;
        if (map != null && DataManager.getInstance().isAutoAniHideMaps(map.mapId.ToString())) return;
        if (autoMarkState.isBitUse((int)EAutoMarkType.Auto_Move)) ActiveGameTransform(autoMoveAni?.Transform);
        else if (autoMarkState.isBitUse((int)EAutoMarkType.Auto_Attack)) ActiveGameTransform(autoFightAni?.Transform);
        else if (followText.Length > 0)
        {
            followMark = followMark.OrNull() ?? HudPart("autoMoveAni", autoMarkParent.OrNull());
            followMark?.GetComponent<Text>()?.Value = followText;
            ActiveGameTransform(followMark?.Transform);
        }
    }

    /// <summary>Lets the camera look from behind while the player walks by itself.</summary>
    public void setInitiative(bool show, bool force)
    {
        if (!force && !autoMarkState.isBitUse((int)EAutoMarkType.Auto_Move)) return;
        var player = GameMain.getInstance().OrNull()?.m_SelfPlayer;
        CameraManager.getInstance().GetCameraFollowTargetCom()?.setAutoLookAtPlayerBehindState(LookBehindWhileMoving, show, player?.getTransformForDir());
    }

    public void setAutoMarkParentVisible(bool b)
    {
        if (autoMarkParent.Alive()) autoMarkParent.Owner.Active = b;
    }

    /// <summary>
    /// Counts from the stored position, so offsets do not add up: 10 and then 20 ends at 20.
    /// </summary>
    public void setAutoMarkParentOffset(float offsetY)
    {
        if (autoMarkParent.Alive()) autoMarkParent.LocalPosition = autoMarkParentOriPos + new Vector3(0, offsetY, 0);
    }
}
