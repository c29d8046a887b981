/*
 * Runs a two-state clock for one bubble: hidden until changeMsgTime, shown until closeTime. While
 * hidden, OnFrame waits, then asks DataManager for a line and hands it to SetMessage; while shown,
 * it fits the frame to the text and keeps the bubble over the pet. Without an owner from setOwner
 * the clock isn't looked at.
 */
namespace Client;

/// <summary>Lets the own player's pet say a line now and then, in a bubble above its head.</summary>
[LuaVisible]
public sealed class FaBaoBubbleCom : Component
{
    public float xOffset = 20, yOffset = 30;
    /// <summary>Above the pet, in canvas units.</summary>
    public float height = 30;
    public float showKeepTime = 10, showSpace = 20;

    RectNode? group, msgTextTransform;
    SceneObject? bgObject;
    Text? msgText;
    SceneMonster? monster;
    float changeMsgTime, closeTime;
    bool isShow = true;
    int currLv = 1;

    static int OwnLevel => GameMain.getInstance().OrNull()?.m_SelfPlayer.level ?? 0;

    public override void OnCreated()
    {
        group = Transform as RectNode;
        msgTextTransform = Transform.Find("Text") as RectNode;
        msgText = msgTextTransform?.GetComponent<Text>();
        bgObject = Transform.Find("bg")?.Owner;
        setBubbleActivate(false);
        WaitFor(currLv);
    }

    void WaitFor(int level)
    {
        // The pause looked up for the level replaces the value in showSpace, also the one it
        // starts with.
        showSpace = DataManager.getInstance().getFaBaoBubbleSpaceTime(level);
        changeMsgTime = GameTime.Now + showSpace;
    }

    public void setOwner(SceneMonster? owner)
    {
        monster = owner;
        setBubbleActivate(false);
    }

    public void setBubbleActivate(bool activate)
    {
        isShow = activate;
        if (activate)
        {
            UIManager.getInstance().ActiveGameTransform(group);
            if (bgObject.Alive()) bgObject.Active = true;
            if (msgText.Alive()) msgText.Owner.Active = true;
        }
        else
        {
            if (msgText.Alive()) msgText.Value = "";
            UIManager.getInstance().HideGameTransform(group);
        }
    }

    public void SetMessage(string msg)
    {
        if (msg.Length == 0) return;
        // Placed before it is shown, so that it doesn't appear for a moment where it last stood.
        updatePosition();
        if (msgText.Alive()) msgText.Value = msg;
        setBubbleActivate(true);
        closeTime = GameTime.Now + showKeepTime;
    }

    public void updatePosition()
    {
        if (monster?.getTransformForDir() is { } pet && group.Alive())
            group.LocalPosition = UIManager.getInstance().WorldPointToCanvasPos(pet.Position) + new Vector3(0, height, 0);
    }

    public bool updateData(string eventName, object? param)
    {
        currLv = OwnLevel;
        return true;
    }

    public override void OnFrame()
    {
        if (monster == null || !group.Alive()) return;
        if (monster.IsPutAway)
        {
            // The wait goes on while the pet is away, so a line that fell due meanwhile is said on
            // its return.
            if (isShow) setBubbleActivate(false);
            return;
        }
        if (!isShow)
        {
            if (GameTime.Now < changeMsgTime) return;
            SetMessage(DataManager.getInstance().getFaBaoBubble(OwnLevel));
            // The pause counts from the opening: opened at 100 with a pause of 20 and showKeepTime
            // 10, the bubble closes at 110 and the next is due at 120. An empty line shows nothing
            // but starts the pause as well.
            WaitFor(OwnLevel);
            return;
        }
        if (msgTextTransform.Alive())
        {
            // By default a text of 100 by 20 gets a frame of 120 by 50.
            var size = msgTextTransform.Rect.Size + new Vector2(xOffset, yOffset);
            if (group.Rect.Size != size) group.SizeDelta = size;
        }
        updatePosition();
        if (GameTime.Now >= closeTime) setBubbleActivate(false);
    }

    public override void OnDestroyed() => UIManager.getInstance().RemoveGameTransform(group);
}
