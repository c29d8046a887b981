/*
 * Shows short coloured messages by cloning a hidden template text and reusing the clones. Init
 * must run first, since ShowMsg does nothing without the template. ShowMsg finds or makes a line,
 * pushes the visible ones up and puts the new text below them. OnFrame only hides a line whose
 * time is up, so it stays in msgItemList for a later message.
 */
namespace Client;

/// <summary>Up to three lines in the middle of the screen, the newest lowest.</summary>
public sealed class GameCentreMsg : Component
{
    const int MaxLines = 3;
    const float ShowTime = 3;
    const float LineStep = 38;

    sealed class MessageItem
    {
        public required Text msgTxt;
        public float createTime;

        public void moveUp() => msgTxt.Node.AnchoredPosition += new Vector2(0, LineStep);
    }

    readonly List<MessageItem> msgItemList = [];
    Text? tipTxt;

    public void Init()
    {
        msgItemList.Clear();
        tipTxt = Transform.Part<Text>("msgTxt");
        if (tipTxt != null) tipTxt.Owner.Active = false;
    }

    public void ShowMsg(string msg, string color)
    {
        if (!tipTxt.Alive()) return;
        // Puts the oldest at index 0, the line taken over below when all three are visible.
        msgItemList.Sort(sortItem);
        var item = msgItemList.Find(free => !free.msgTxt.Owner.Active);
        if (item == null && msgItemList.Count == MaxLines)
        {
            item = msgItemList[0];
            // Hidden before moveItemUp, which skips hidden lines. With A at 76, B at 38 and C at
            // 0, a fourth message takes over A, B goes to 76 and C to 38.
            item.msgTxt.Owner.Active = false;
        }
        moveItemUp();
        if (item != null)
        {
            item.msgTxt.Transform.Position = tipTxt.Transform.Position;
        }
        else
        {
            var copy = Objects.Clone(tipTxt.Owner);
            copy.Transform.SetParent(Transform, false);
            copy.Transform.LocalScale = Vector3.One;
            item = new MessageItem { msgTxt = copy.GetComponent<Text>()! };
            item.msgTxt.Node.AnchoredPosition = default;
            msgItemList.Add(item);
        }
        item.msgTxt.Value = $"<color=#{color}>{msg}</color>";
        item.msgTxt.Owner.Active = true;
        item.createTime = GameTime.Now;
    }

    /// <summary>The earliest first; of two from one moment, the higher one.</summary>
    static int sortItem(MessageItem a, MessageItem b)
    {
        // List.Sort isn't stable, so height settles equal times: a line at Y 38 sorts before one
        // at Y 0, which came after it.
        var order = a.createTime.CompareTo(b.createTime);
        return order != 0 ? order : b.msgTxt.Transform.Position.Y.CompareTo(a.msgTxt.Transform.Position.Y);
    }

    void moveItemUp()
    {
        foreach (var item in msgItemList)
            if (item.msgTxt.Owner.Active) item.moveUp();
    }

    public override void OnFrame()
    {
        foreach (var item in msgItemList)
            if (item.msgTxt.Owner.Active && GameTime.Now - item.createTime >= ShowTime) item.msgTxt.Owner.Active = false;
    }
}
