namespace Client;

/// <summary>Lets a text with the difference rise whenever a watched number changes.</summary>
[LuaVisible]
public sealed class UIRiseAnimation : Component
{
    const float Height = 60;
    const int None = -1;

    static readonly Color green = new(0, 1, 0);

    public int rogTemp = None;

    Transform? t;
    int temp = None;
    string str = "";

    public override void OnCreated() => t = Transform.Find("Text");

    /// <summary>Stands before every number.</summary>
    public void setDesc(string desc) => str = desc;

    /// <summary>The next value is the first one again.</summary>
    public void reset() => temp = rogTemp = None;

    public void setValue(int value)
    {
        var before = temp;
        temp = value;
        if (before != None && before != value) Rise(value > before ? value - before : value, true);
    }

    /// <summary>Shows an amount without a watched number.</summary>
    public void setRogValue(int value, bool isSetColor)
    {
        if (value > 0) Rise(value, isSetColor);
    }

    void Rise(int number, bool colored)
    {
        t ??= Transform.Find("Text");
        if (!t.Alive()) return;
        var copy = Objects.Clone(t.Owner, t.Parent);
        copy.Active = true;
        var text = copy.GetOrAdd<Text>();
        text.Value = str + number;
        if (colored) text.Color = green;
        Tweens.LocalMoveY(copy.Transform, t.LocalPosition.Y + Height, 1).SetEase(Ease.Linear).OnComplete(() => Objects.Destroy(copy));
    }
}
