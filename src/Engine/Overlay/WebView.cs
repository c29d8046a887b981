namespace Engine;

/// <summary>Stands in for a page inside the program: a panel with a close button that opens the address outside.</summary>
public sealed class WebView : Component
{
    /// <summary>Distances from the screen's edges in pixels: left, top, right, bottom.</summary>
    public Vector4 Margins { get; set; }
    public string Address { get; private set; } = "";
    public bool Shown { get; set; }
    public event Action<WebView>? Closed;
    readonly Dictionary<string, Action<string>> callbacks = new();

    /// <summary>What a page would call by name. The panel itself calls "Close" from its button.</summary>
    public void AddCallback(string name, Action<string> callback) => callbacks[name] = callback;

    public void SetMargins(int left, int top, int right, int bottom) => Margins = new(left, top, right, bottom);

    /// <summary>Shows the panel and opens an http or https address outside the program.</summary>
    public bool Load(string address)
    {
        Address = address;
        Shown = true;
        return Device.OpenAddress(address);
    }

    public void Close()
    {
        if (!Shown) return;
        Shown = false;
        Closed?.Invoke(this);
        if (callbacks.TryGetValue("Close", out var callback)) callback("");
    }

    public override void OnOverlay()
    {
        if (!Shown) return;
        Rect place = new(Margins.X, Margins.Y, Math.Max(0, Screen.Width - Margins.X - Margins.Z), Math.Max(0, Screen.Height - Margins.Y - Margins.W));
        Overlay.Texture(place, null, new(0.95f, 0.95f, 0.95f));
        Overlay.Label(new Rect(place.X + 20, place.Y + 60, place.Width - 40, place.Height - 80), Address, new(20, OverlayAlign.Center) { Color = Color.Black });
        if (Overlay.Button(new Rect(place.XMax - 50, place.Y + 10, 40, 40), "X")) Close();
    }
}
