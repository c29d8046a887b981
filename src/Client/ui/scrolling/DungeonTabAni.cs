/*
 * Animates the active rows of a scroll view into place. play ends earlier tweens and collects the
 * rows, then onCreateAin works out where each one rests, moves it away by posY and starts a
 * delayed tween back. The layout is off meanwhile, and the end of the last tween turns it on again
 * through complete.
 */
namespace Client;

/// <summary>The rows of a list drop into their places one after another.</summary>
[LuaVisible]
public sealed class DungeonTabAni : Component
{
    public enum Axial { X, Y }

    /// <summary>Rows come from above or below, or from the side.</summary>
    public Axial axial;
    /// <summary>From how far.</summary>
    public float posY;
    public float speed = 0.2f;
    public float timeGap = 0.2f;
    /// <summary>Where the first row rests.</summary>
    public Vector3 startPos;

    readonly List<RectNode> childList = [];
    readonly List<Tween> tweenList = [];
    ScrollView? scrollRect;
    LineLayout? layoutGroup;

    [LuaHidden]
    public override void OnCreated()
    {
        scrollRect = GetComponent<ScrollView>();
        layoutGroup = scrollRect?.Content?.GetComponent<LineLayout>();
    }

    public void play()
    {
        // Without a layout a row knows its place only from its way there.
        Stop(!layoutGroup.Alive());
        childList.Clear();
        foreach (var row in scrollRect.OrNull()?.Content?.Children ?? [])
            if (row is RectNode { Owner.Active: true } shown) childList.Add(shown);
        onCreateAin();
    }

    void Stop(bool arrive)
    {
        foreach (var tween in tweenList) tween.Kill(arrive);
        tweenList.Clear();
    }

    public void onCreateAin()
    {
        if (scrollRect.OrNull()?.Content is not { } content) return;
        if (layoutGroup.Alive())
        {
            // An active layout would put the rows back while they move. The fitter goes off as
            // well, since the content is sized by hand below.
            layoutGroup.Enabled = false;
            if (content.GetComponent<SizeFitter>() is { } fitter) fitter.Enabled = false;
        }
        // posY serves both axes: 100 starts a row 100 above its place with Axial.Y, or 100 to the
        // right with Axial.X.
        var from = axial == Axial.Y ? new Vector3(0, posY, 0) : new(posY, 0, 0);
        var sum = 0f;
        for (var i = 0; i < childList.Count; i++)
        {
            var row = childList[i];
            var target = row.LocalPosition;
            if (layoutGroup.Alive() && layoutGroup is RowLayout)
            {
                // With startPos.X 10, rows 100 wide and spacing 5, the rows rest at 10, 115 and
                // 220.
                target = startPos with { X = startPos.X + sum };
                sum += row.Width + layoutGroup.Spacing;
                content.SetSize(sum, row.Height);
            }
            else if (layoutGroup.Alive())
            {
                target = startPos with { Y = startPos.Y - sum - layoutGroup.Spacing };
                sum += row.Height;
                content.SetSize(row.Width, sum);
            }
            row.LocalPosition = target with { Z = 0 } + from;
            var move = Tweens.LocalMove(row, target, speed).SetDelay(timeGap * i);
            // All tweens last equally long and this one has the longest delay, so every row is at
            // rest when the layout returns.
            if (i == childList.Count - 1) move.OnComplete(complete);
            tweenList.Add(move);
        }
    }

    public void complete() => layoutGroup.OrNull()?.Enabled = true;

    [LuaHidden] public override void OnDestroyed() => Stop(false);
}
