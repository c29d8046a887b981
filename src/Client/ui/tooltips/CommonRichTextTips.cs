/*
 * Shows one record's title and text and fits the panel around them. Show and onUpdate both end in
 * Draw, so new data for an open panel goes the same way as the first. Draw fills in the text,
 * measures it, sizes the panel and only then has it placed.
 */
namespace Client;

/// <summary>The panel with a fixed explanation, as large as its record says or as its text needs.</summary>
public sealed class CommonRichTextTips : UIControllerBase
{
    const float BelowText = 25;
    const float AroundText = 90;

    TooltipsCfg? tipsCfg;
    Text? titleText;
    InlineText? contentText;

    public override void Init()
    {
        base.Init();
        titleText = Util.Get<Text>(Transform, "title/Text");
        contentText = Util.Get<InlineText>(Transform, "content");
        regestMonseButtonDownClose([Transform]);
    }

    public override void Show(object? data)
    {
        base.Show(data);
        Draw(data);
    }

    public override void onUpdate(object? data)
    {
        base.onUpdate(data);
        Draw(data);
    }

    void Draw(object? data)
    {
        if (!contentText.Alive()) return;
        // A record is used as it is; other data is read as a number through its text and looked
        // up.
        tipsCfg = data as TooltipsCfg
            ?? (ConfigXml.TryInt(data?.ToString() ?? "", out var id) ? ToolTipsManager.getInstance().getTooltipsCfg(id) : null);
        if (tipsCfg == null)
        {
            contentText.Value = UITexts.NothingWrittenAboutThis;
            return;
        }
        titleText.OrNull()?.Value = tipsCfg.title;
        contentText.Value = tipsCfg.content;
        contentText.Align = (Align)Math.Clamp(tipsCfg.textAnchor, 0, (int)Align.BottomRight);
        var text = contentText.Node;
        // Measured after text and alignment are set, since the height follows from the content.
        var height = contentText.PreferredHeight;
        text.SizeDelta = new(text.SizeDelta.X, height + BelowText);
        var panel = (RectNode)Transform;
        // The record's size counts only if both sides are given: 300 by 0 falls back to the
        // present width and, for a text 60 high, a height of 150.
        panel.SizeDelta = tipsCfg.size is { X: not 0, Y: not 0 } ? tipsCfg.size : new(panel.SizeDelta.X, height + AroundText);
        ToolTipsManager.setToolTipsShowPos(panel, panel.SizeDelta, 0);
    }
}
