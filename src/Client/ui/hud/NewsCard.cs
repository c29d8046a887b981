namespace Client;

/// <summary>
/// A card at the right edge, below the map and above the skills: the one place for offers and news. It makes room for the heads of enemies and
/// the ways out of a map, and is away while another card stands there that soon leaves.
/// </summary>
public sealed class NewsCard : Component
{
    /// <summary>The windows that go first, between ";".</summary>
    public string After = "";

    string[] first = [];
    float home;
    FadeGroup? fade;
    PressGuard guard = null!;

    public bool IsCovered { get; private set; }

    /// <summary>How far from its place it stands now.</summary>
    public static float Aside
    {
        get
        {
            const float toTheHarbour = 180, leave = 126;
            var ui = UIManager.getInstance();
            var heads = ui.getUICountollerBase(UINameDict.EnemyTargetUI) is EnemyTargetUI enemies ? enemies.WidthOfHeads : 0;
            return Math.Max(heads, ui.IsShow("SeaUI") ? toTheHarbour : ui.IsShow("ExitActivityMap") ? leave : 0);
        }
    }

    public override void OnCreated()
    {
        home = ((RectNode)Transform).AnchoredPosition.X;
        first = After.Split(';', StringSplitOptions.RemoveEmptyEntries);
        fade = Owner.GetComponent<FadeGroup>();
        guard = Owner.GetOrAdd<PressGuard>();
        guard.GoesByItself = true;
    }

    // Seen at once where it belongs.
    public override void OnEnabled() => OnAfterFrame();

    // After the windows that it makes room for.
    public override void OnAfterFrame()
    {
        var node = (RectNode)Transform;
        var place = node.AnchoredPosition with { X = home - Aside };
        bool wasCovered = IsCovered;
        IsCovered = Array.Exists(first, static name => UIManager.getInstance().IsShow(name));
        if (node.AnchoredPosition != place || wasCovered && !IsCovered) guard.Renew();
        node.AnchoredPosition = place;
        if (first.Length == 0) return;
        fade?.Alpha = IsCovered ? 0 : 1;
        // The news of what one has got let presses through: one that was meant for the offer reaches neither that nor the ground.
        fade?.Interactable = !IsCovered;
        fade?.TakesHits = !Array.Exists(first, static name => name != UINameDict.GetItemShow && UIManager.getInstance().IsShow(name));
    }
}
