using Engine;

namespace Client.Tests;

/// <summary>Single widgets, made from a few words of template in the middle of the canvas for pop-up windows.</summary>
public abstract class WidgetTest : WindowTest
{
    protected T Make<T>(string attributes = "", string parts = "", string beside = "", string size = "200,100") where T : Component
    {
        var made = ObjectTemplate.Parse($"""<object name="widget" size="{size}"> {beside} <{typeof(T).Name} {attributes}/> {parts} </object>""")
            .Create<T>(Ui.GetParentTransform((int)UICanvasType.PopupCanvas));
        Steps(1);
        return made;
    }

    /// <summary>Presses at a place counted from the middle of the picture, upwards and to the right.</summary>
    protected void PressAt(float x, float y)
    {
        Input.FeedPointer(new(Screen.Width / 2f + x, Screen.Height / 2f + y));
        Steps(1);
        Input.FeedButton(0, true);
        Steps(1);
        Input.FeedButton(0, false);
        Steps(1);
    }

    protected static void Click(Component widget, params string[] buttons)
    {
        foreach (var button in buttons) widget.Transform.Find(button)!.GetComponent<Button>()!.Click();
    }
}
