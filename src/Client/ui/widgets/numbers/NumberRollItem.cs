/*
 * Ties one digit's picture to its node and moves that node vertically, either to a set height or
 * by a step.
 */
namespace Client;

/// <summary>A digit on a reel.</summary>
[LuaVisible]
public sealed class NumberRollItem
{
    public Transform? BaseRoot { get; set; }
    public int ItemIndex { get; set; }

    public void Init(Transform parent, int index)
    {
        (BaseRoot, ItemIndex) = (parent, index);
        // Index 3 puts moneyNum3.png on the part called "num".
        UIResManager.getInstance().changeImgSprite(parent.Part<Image>("num"), $"UITexture/ui_task/moneyNum{index}.png");
    }

    public void SetItemPosition(float y)
    {
        // The node has to be a RectNode, or the cast throws.
        if (BaseRoot.Alive()) ((RectNode)BaseRoot).AnchoredPosition = ((RectNode)BaseRoot).AnchoredPosition with { Y = y };
    }

    /// <summary>Moves it on.</summary>
    public void SetRollPosition(float y)
    {
        if (BaseRoot.Alive()) ((RectNode)BaseRoot).AnchoredPosition += new Vector2(0, y);
    }
}
