/*
 * Stacks a panel's option buttons and sizes the panel to fit them. The constructor finds the panel
 * and its children optBtn0, optBtn1 and so on by path, and ties each click to its index; Offer
 * then hides or places each button.
 */
namespace Client;

/// <summary>The buttons beside a panel that explains a piece. Those on offer stand one above the other, the last one lowest.</summary>
sealed class OptionButtons
{
    const float First = 12, Step = 50;

    readonly SceneObject?[] buttons;
    readonly float left;

    public RectNode? Panel { get; }

    public OptionButtons(UIControllerBase window, string path, int count, float left, Action<int> press)
    {
        this.left = left;
        Panel = window.Part(path)?.Transform as RectNode;
        buttons = new SceneObject?[count];
        for (int i = 0; i < count; i++)
        {
            // A copy for each turn, as the click handlers would otherwise share one loop variable
            // and report its last value.
            int type = i;
            buttons[i] = window.Part($"{path}/optBtn{i}");
            window.registerBtnClick($"{path}/optBtn{i}", _ => press(type));
        }
    }

    public void Offer(Func<int, bool> isOffered)
    {
        // Grows from the bottom: three offered buttons land at 112, 62 and 12, and the panel
        // becomes 162 high.
        float height = First;
        for (int i = buttons.Length - 1; i >= 0; i--)
        {
            bool shown = isOffered(i);
            buttons[i].OrNull()?.Active = shown;
            if (!shown) continue;
            if (buttons[i]?.Transform is RectNode button) button.AnchoredPosition = new(left, height);
            height += Step;
        }
        Panel?.SizeDelta = new(Panel.SizeDelta.X, height);
    }

    public void Name(int type, string text) => buttons[type]?.Part<Text>("Text")?.Value = text;
}
