/*
 * Plays an entrance effect on the rows of a scroll view, one time until rePlayShowEffect resets
 * isPlayed. Scale opens the rows in height, Move slides them to places computed here while the
 * layout is off. Both add up row sizes to find out which rows fit the view, and leave the rest
 * unanimated.
 */
namespace Client;

public enum EShowEffectTime { Scale, Move }

/// <summary>The rows of a list grow in, or slide in one after the other, once.</summary>
[LuaVisible]
public sealed class ScrollListItemShowEffCom : Component
{
    const float OutOfSight = 999;

    public EShowEffectTime effectShowType;
    public float speed = 0.2f;
    /// <summary>From how far a sliding row comes.</summary>
    public float offset;
    public float timeGap = 0.2f;
    /// <summary>1 slides along x, 2 along y.</summary>
    public int moveType = 1;
    /// <summary>Where the first row rests.</summary>
    public Vector3 moveStartPos;

    ScrollView? scrollRect;
    LineLayout? layoutGroup;
    Vector2 contentOriginalPos;
    bool isPlayed;

    RectNode? Content => scrollRect.OrNull()?.Content;

    [LuaHidden]
    public override void OnCreated()
    {
        scrollRect = GetComponent<ScrollView>();
        // Kept so that a replay after scrolling slides in from the same content position.
        contentOriginalPos = Content?.AnchoredPosition ?? default;
        layoutGroup = Owner.FindBelow<LineLayout>(true);
    }

    public void PlayShowEffect()
    {
        // Without content isPlayed stays false, so a later call can still play.
        if (Content is not { } content || isPlayed) return;
        if (effectShowType == EShowEffectTime.Move) SlideIn(content);
        else GrowIn(content);
        isPlayed = true;
    }

    public void rePlayShowEffect()
    {
        // Old tweens must end first, or they would work on the same rows as the new ones.
        foreach (var row in Content?.Children ?? []) Tweens.Kill(row);
        isPlayed = false;
        PlayShowEffect();
    }

    float Spacing => layoutGroup.OrNull()?.Spacing ?? 0;

    void GrowIn(RectNode content)
    {
        var room = ((RectNode)Transform).Height;
        var sum = 0f;
        // With a view 300 high, rows of 100 and spacing 10, sum runs 0, 110, 220, 330: three rows
        // grow and the loop stops before the fourth.
        for (var i = 0; i < content.ChildCount && room >= sum; i++)
        {
            var row = (RectNode)content.Child(i);
            if (row.Owner.Active)
            {
                row.LocalScale = new(1, 0, 1);
                Tweens.Scale(row, Vector3.One, speed).SetDelay(timeGap * i);
            }
            sum += row.Height + Spacing;
        }
    }

    void SlideIn(RectNode content)
    {
        // The layout would otherwise pull the rows back to their places during the slide.
        if (layoutGroup.Alive()) layoutGroup.Enabled = false;
        content.AnchoredPosition = contentOriginalPos;
        var room = moveType switch { 1 => ((RectNode)Transform).Width, 2 => ((RectNode)Transform).Height, _ => 0 };
        var sum = 0f;
        var last = false;
        for (var i = 0; i < content.ChildCount; i++)
        {
            var row = (RectNode)content.Child(i);
            if (!row.Owner.Active) continue;
            if (last)
            {
                // The layout fetches it when it is back.
                row.LocalPosition = moveStartPos with { X = moveStartPos.X - OutOfSight, Y = moveStartPos.Y - OutOfSight };
                continue;
            }
            var place = moveStartPos;
            if (moveType == 1)
            {
                place.X += sum;
                row.LocalPosition = place with { X = place.X + offset };
                sum += row.Width + Spacing;
            }
            else if (moveType == 2)
            {
                // y grows upwards, so later rows lie lower. A positive offset brings them in from
                // below here, and from the right when moveType is 1.
                place.Y -= sum;
                row.LocalPosition = place with { Y = place.Y - offset };
                sum += row.Height + Spacing;
            }
            // The row that fills the view is the last to slide, and its end brings the layout
            // back. In a view 300 wide, rows of 100 with spacing 10 reach 330 at the third.
            last = room <= sum;
            // The first two children start together: a timeGap of 0.2 gives delays of 0, 0, 0.2
            // and 0.4.
            var slide = Tweens.LocalMove(row, place, speed).SetDelay(Math.Max(0, timeGap * (i - 1)));
            if (last) slide.OnComplete(() => layoutGroup.OrNull()?.Enabled = true);
        }
    }
}
