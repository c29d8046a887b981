namespace Client;

/// <summary>
/// A card at the right edge, below the map and above the skills: the one place for offers and news. Below the heads of enemies, who then stand in
/// one row, and below the way out of a map it stands a little lower. It is away while another card stands there that soon leaves.
/// </summary>
public sealed class NewsCard : Component
{
    /// <summary>The windows that go first, between ";".</summary>
    public string After = "";

    string[] first = [];
    float home;
    FadeGroup? fade;

    public bool IsCovered { get; private set; }

    static int shown;

    /// <summary>Whether one stands there, or something that the player has got.</summary>
    public static bool IsAnyShown => shown > 0 || UIManager.getInstance().IsShow(UINameDict.GetItemShow);

    /// <summary>How far below its place it stands now.</summary>
    public static float Lowered
    {
        get
        {
            const float aRow = 52;
            var ui = UIManager.getInstance();
            bool isTaken = ui.getUICountollerBase(UINameDict.EnemyTargetUI) is EnemyTargetUI { ShowsHeads: true } || ui.IsShow("SeaUI") || ui.IsShow("ExitActivityMap");
            return isTaken ? aRow : 0;
        }
    }

    public override void OnCreated()
    {
        home = ((RectNode)Transform).AnchoredPosition.Y;
        first = After.Split(';', StringSplitOptions.RemoveEmptyEntries);
        fade = Owner.GetComponent<FadeGroup>();
    }

    // Seen at once where it belongs.
    public override void OnEnabled()
    {
        shown++;
        OnAfterFrame();
    }

    public override void OnDisabled() => shown--;

    // After the windows that it makes room for.
    public override void OnAfterFrame()
    {
        var node = (RectNode)Transform;
        var place = node.AnchoredPosition with { Y = home - Lowered };
        if (node.AnchoredPosition != place) node.AnchoredPosition = place;
        if (first.Length == 0) return;
        IsCovered = Array.Exists(first, static name => UIManager.getInstance().IsShow(name));
        fade?.Alpha = IsCovered ? 0 : 1;
        fade?.TakesHits = !IsCovered;
    }
}
