/*
 * Fills one of two bubble groups from a MovieChatBubbleVo and hides both when its time is over.
 * Show and onUpdate both lead to ShowBubble, which picks the group, sizes it to its text and sets
 * closeTime; OnFrame compares that with the clock. Init must have found the groups before, or
 * there is nothing to fill.
 */
namespace Client;

/// <summary>Shows what is said in a film for some time: in an ordinary bubble, or in that of a wedding beside somebody's head.</summary>
public sealed class MovieChatBubble : UIControllerBase
{
    const int Normal = 1, Wedding = 2;
    const float Margin = 20, Widest = 427, HeadWidth = 80, WeddingHeight = 64;

    RectNode? normalBubbleGroup, weddingBubbleGroup;
    /// <summary>0 while nothing is to be hidden.</summary>
    float closeTime;

    public override void Init()
    {
        base.Init();
        normalBubbleGroup = this.Part("normalBubbleGroup")?.Transform as RectNode;
        weddingBubbleGroup = this.Part("weddingBubbleGroup")?.Transform as RectNode;
    }

    public override void Show(object? data)
    {
        base.Show(data);
        ShowBubble(data);
    }

    public override void onUpdate(object? data)
    {
        base.onUpdate(data);
        ShowBubble(data);
    }

    void ShowBubble(object? data)
    {
        // Null or data of another kind closes the controller instead of showing a bubble.
        if (data is not MovieChatBubbleVo bubble)
        {
            Close();
            return;
        }
        if (bubble.type is Normal or Wedding)
        {
            bool wedding = bubble.type == Wedding;
            // Both groups are set each time, so a bubble of the other type still on show
            // disappears.
            SetActive(normalBubbleGroup?.Owner, !wedding);
            SetActive(weddingBubbleGroup?.Owner, wedding);
            if ((wedding ? weddingBubbleGroup : normalBubbleGroup) is { } group) Fill(group, bubble, wedding);
        }
        // A new bubble replaces the end time of the one before. Shown at 10 with a duration of 3,
        // it goes on the first frame at 13 or later.
        closeTime = GameTime.Now + bubble.showDurTime;
    }

    static void Fill(RectNode group, MovieChatBubbleVo bubble, bool wedding)
    {
        if (group.Part<InlineText>("Text") is not { } text) return;
        text.SetText(bubble.bubbleStr);
        group.AnchoredPosition = bubble.showPos;
        // A text 200 wide gives 220; one of 500 is held at 427.
        float width = MathF.Min(text.PreferredWidth + Margin, Widest);
        if (!wedding)
        {
            // How high the lines are depends on where they break.
            group.SizeDelta = group.SizeDelta with { X = width };
            group.SizeDelta = new(width, text.PreferredHeight + Margin);
            return;
        }
        // The head takes its 80 on top of the text's width, so this bubble can be 507 wide; its
        // height is fixed.
        group.SizeDelta = new(width + HeadWidth, WeddingHeight);
        UIResManager.getInstance().changeImgSpriteSync(group.Part<Image>("head/icon"), $"UITexture/MainUI/head/headicon{bubble.param}.png", false);
    }

    public override void OnFrame()
    {
        if (closeTime == 0 || GameTime.Now < closeTime) return;
        closeTime = 0;
        SetActive(normalBubbleGroup?.Owner, false);
        SetActive(weddingBubbleGroup?.Owner, false);
    }
}
