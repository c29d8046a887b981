namespace Client;

// A panel hangs from its upper left corner and lies beside the last click.
public sealed partial class ToolTipsManager
{
    const float WithoutPlace = 100;
    const float BelowEdge = 20;

    /// <summary>In screen pixels.</summary>
    public static Vector3 clickMousePos;
    public static float offsetWidth = 40;

    /// <summary>Moves the next panel only.</summary>
    public static Vector2 offsetPos { get; set; }

    public void setClickMousePos(Vector3 position) => clickMousePos = position;

    /// <summary>The next panel stands at the left of this, whose buttons stay free.</summary>
    public static RectNode? Beside { get; set; }

    /// <summary>An offer or news stands above the skills.</summary>
    public static bool IsNewsShown => NewsCard.Shown != null;

    /// <summary>The next panel explains a skill. It covers neither skills nor fight: it stands above them, beside a card or the heads of enemies that are there.</summary>
    public void StandAtSkills()
    {
        const float place = 0.615f, besideHeads = 0.87f;
        bool heads = UIManager.getInstance().getUICountollerBase(UINameDict.EnemyTargetUI) is EnemyTargetUI { ShowsHeads: true };
        clickMousePos = new(Screen.Width * (heads ? besideHeads : 1), Screen.Height * place, 0);
        Beside = NewsCard.Shown;
    }

    public static void setToolTipsShowPos(Transform? tips, Vector2 tipsSize, float optBtnWidth)
    {
        if (tips.OrNull() is not RectNode panel) return;
        var beside = Beside;
        Beside = null;
        if (beside.Alive() && panel.Parent is RectNode whole)
        {
            var corner = Vector3.Transform(beside.WorldCorners()[1], whole.WorldToLocal);
            panel.AnchoredPosition = new(Math.Max(corner.X - whole.Rect.XMin - tipsSize.X, 0), Math.Max(corner.Y, whole.Rect.YMin + tipsSize.Y) - whole.Rect.YMax);
            return;
        }
        var design = AppConst.MAX_RESOLUTION;
        var wider = Math.Max(design.Y / design.X - (float)Screen.Height / Screen.Width, 0);
        var x = (wider + design.X / Screen.Width) * clickMousePos.X;
        var y = design.Y / Screen.Height * (clickMousePos.Y - Screen.Height);
        if (x + tipsSize.X + optBtnWidth + offsetWidth > design.X)
        {
            x -= tipsSize.X + offsetWidth;
            if (x <= 0) x = WithoutPlace;
        }
        else
        {
            x += offsetWidth;
        }
        var beyond = tipsSize.Y + Math.Abs(y) - design.Y;
        if (beyond > 0) y += beyond + BelowEdge;
        panel.AnchoredPosition = new Vector2(x, y) + offsetPos;
        offsetPos = default;
    }
}
