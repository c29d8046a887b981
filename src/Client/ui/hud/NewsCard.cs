namespace Client;

/// <summary>
/// A card at the right edge, below the map and above the skills: the one place for offers and news. The heads of enemies stand in one row above it
/// then, and it makes room for the ways out of a map. It is away while another card stands there that soon leaves.
/// </summary>
public sealed class NewsCard : Component
{
    /// <summary>The windows that go first, between ";".</summary>
    public string After = "";

    string[] first = [];
    Vector2 home;
    FadeGroup? fade;
    PressGuard guard = null!;

    public bool IsCovered { get; private set; }

    static readonly List<NewsCard> shown = [];

    /// <summary>One that stands there.</summary>
    public static RectNode? Shown => shown is [var card, ..] ? (RectNode)card.Transform : null;

    /// <summary>Whether one stands there, or something that the player has got.</summary>
    public static bool IsAnyShown => shown.Count > 0 || UIManager.getInstance().IsShow(UINameDict.GetItemShow);

    /// <summary>How far from its place it stands now.</summary>
    public static Vector2 Aside
    {
        get
        {
            const float toTheHarbour = 180, leave = 126, heads = 52;
            var ui = UIManager.getInstance();
            if (ui.IsShow("SeaUI")) return new(-toTheHarbour, 0);
            if (ui.IsShow("ExitActivityMap")) return new(-leave, 0);
            return new(0, ui.getUICountollerBase(UINameDict.EnemyTargetUI) is EnemyTargetUI { ShowsHeads: true } ? -heads : 0);
        }
    }

    public override void OnCreated()
    {
        home = ((RectNode)Transform).AnchoredPosition;
        first = After.Split(';', StringSplitOptions.RemoveEmptyEntries);
        fade = Owner.GetComponent<FadeGroup>();
        guard = Owner.GetOrAdd<PressGuard>();
        guard.GoesByItself = true;
    }

    // Seen at once where it belongs.
    public override void OnEnabled()
    {
        shown.Add(this);
        OnAfterFrame();
    }

    public override void OnDisabled() => shown.Remove(this);

    // After the windows that it makes room for.
    public override void OnAfterFrame()
    {
        var node = (RectNode)Transform;
        var place = home + Aside;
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
