namespace Client;

/// <summary>A pad of digits that builds a number and tells by events when it has changed and when it is done.</summary>
[LuaVisible]
public class KeyboardCom : Component
{
    public delegate void OnBtnClick(SceneObject key);

    const string Changed = "keyboardValChange", Done = "keyboardValShure";

    public int maxNum = 99_999_999;
    public int minNum;
    /// <summary>How long the keys must rest before the number counts; 0 counts every key.</summary>
    public float spaceTime;

    protected int initNum;
    float synTime;
    bool needAction;

    public override void OnCreated()
    {
        var keys = Transform.Part("key")?.Transform;
        for (var i = 0; i < keys?.ChildCount; i++) registerBtnClick($"key/{i}", onBtnClick);
        registerBtnClick("clear", onBtnClick);
        registerBtnClick("enter", onBtnClick);
    }

    public void registerBtnClick(string childname, OnBtnClick clickdelgate)
    {
        if (Transform.Part<Button>(childname) is { } key) key.OnClick.Add(() => clickdelgate(key.Owner));
    }

    /// <summary>The pad always begins with 0.</summary>
    public void setVisible(bool boo)
    {
        (initNum, needAction) = (0, false);
        Owner.Active = boo;
    }

    public int getNum() => initNum;

    void onBtnClick(SceneObject key)
    {
        if (key.Name == "enter") Confirm();
        else if (key.Name == "clear") setText(initNum / 10);
        else if (long.TryParse(initNum + key.Name, out var number)) setText((int)Math.Min(number, int.MaxValue));
    }

    void Confirm()
    {
        Settle();
        EventManager.getInstance().Send(Done);
        setVisible(false);
    }

    public void setText(int num)
    {
        initNum = num;
        if (spaceTime <= 0)
        {
            action();
            return;
        }
        needAction = true;
        synTime = GameTime.Now + spaceTime;
    }

    /// <summary>Lets the number count, within its bounds.</summary>
    public void action()
    {
        initNum = Math.Max(Math.Min(initNum, maxNum), minNum);
        EventManager.getInstance().Send(Changed);
    }

    public override void OnFrame()
    {
        if (((RectNode)Transform).PressedOutside()) Confirm();
        ActWhenDue();
    }

    protected bool ActWhenDue()
    {
        if (!needAction || GameTime.Now < synTime) return false;
        Settle();
        return true;
    }

    /// <summary>Lets a number count that still waits for its keys to rest.</summary>
    protected void Settle()
    {
        if (!needAction) return;
        needAction = false;
        action();
    }
}

/// <summary>A pad that begins a new number after each one that has counted.</summary>
[LuaVisible]
public sealed class OneKeyboardCom : KeyboardCom
{
    public override void OnFrame()
    {
        if (((RectNode)Transform).PressedOutside())
        {
            Settle();
            setVisible(false);
        }
        if (ActWhenDue()) initNum = 0;
    }
}
