namespace Client;

/// <summary>
/// A text with links and small pictures. "[hyperlk_KEY#shown]" is a link that shows what stands behind "#", "[12#smile]" the picture "smile" of
/// the sprite asset 12, where an <see cref="InlineManager"/> above knows it. All other brackets show as typed.
/// </summary>
[LuaVisible]
public sealed partial class InlineText : Text, IPointerClick
{
    public delegate void HrefClickEvent(SceneObject go, string key, string name);
    public delegate void SpriteTagClickEvent(int assetID, string tag);
    public delegate void VoidDelegate(SceneObject go);

    public HrefClickEvent? OnHrefClick;
    public SpriteTagClickEvent? OnSpriteTagClick;
    /// <summary>A click beside all links and pictures.</summary>
    public VoidDelegate? onClick;
    /// <summary>The first line has another height than before.</summary>
    public VoidDelegate? onLayoutNotify;
    /// <summary>At least one picture has another place than before.</summary>
    public VoidDelegate? onSpriteSetPos;

    InlineManager? _InlineManager;
    HyperLink? _hyperLink;
    string _OutputText = "", _lastSetText = "";
    float _firstLineHeight;
    bool needNotifyLayout;

    /// <summary>The text holds pictures.</summary>
    public bool isContainSprite { get; private set; }

    protected override string Shown => _OutputText;

    public void SetText(string text)
    {
        if (Value == text) return;
        Value = text;
        _firstLineHeight = 0;
    }

    public string GetText() => Value;

    public void ActiveText()
    {
        RichText = true;
        SetVerticesDirty();
    }

    public override void OnCreated()
    {
        _hyperLink = Owner.FindAbove<HyperLink>();
        ActiveText();
    }

    /// <summary>Also reads the text anew if it has changed.</summary>
    public override void SetVerticesDirty()
    {
        base.SetVerticesDirty();
        if (!_InlineManager.Alive()) _InlineManager = Owner.FindAbove<InlineManager>();
        if (Value == _lastSetText) return;
        if (_InlineManager.Alive())
            foreach (var id in DataManager.getInstance().needClearSpriteAssetIDs) _InlineManager.RemoveTextMeshInfo(id, this);
        _lastSetText = Value;
        _OutputText = GetOutputText();
    }

    public float getFirstLineHeight() => _firstLineHeight;

    /// <summary>The middle of the first picture from that asset.</summary>
    public Vector2 getSpritePos(int assetID)
    {
        foreach (var sprite in _SpriteInfo.Values)
            if (sprite._assetID == assetID) return new((sprite._Pos[0].X + sprite._Pos[1].X) / 2, (sprite._Pos[0].Y + sprite._Pos[2].Y) / 2);
        return default;
    }

    public override void OnFrame()
    {
        if (!needNotifyLayout || onLayoutNotify is not { } notify) return;
        needNotifyLayout = false;
        notify(Owner);
    }

    public void OnPointerClick(PointerEvent e)
    {
        RectNode.ScreenToLocal(Node, e.Position, e.PressCamera, out var point);
        if (OnHrefClick != null && LinkAt(point) is { } link) OnHrefClick(Owner, link.key, link.name);
        else if (OnSpriteTagClick != null && SpriteAt(point) is { } sprite)
        {
            Util.Log($"_assetID == {sprite._assetID}_Tag == {sprite._Tag}");
            OnSpriteTagClick(sprite._assetID, sprite._Tag);
        }
        else onClick?.Invoke(Owner);
    }

    HrefInfo? LinkAt(Vector2 point)
    {
        foreach (var link in _ListHrefInfos)
            foreach (var box in link.boxes)
                if (box.Contains(point)) return link;
        return null;
    }

    SpriteTagInfo? SpriteAt(Vector2 point)
    {
        foreach (var sprite in _SpriteInfo.Values)
            if (sprite._Pos[0].X <= point.X && point.X <= sprite._Pos[1].X && sprite._Pos[2].Y <= point.Y && point.Y <= sprite._Pos[0].Y) return sprite;
        return null;
    }

    /// <summary>Takes away the lines below the links that a <see cref="HyperLink"/> draws.</summary>
    public void Destroy()
    {
        if (_hyperLink.Alive()) _hyperLink.deleteUIVertex(this);
    }

    public override void OnDestroyed()
    {
        Destroy();
        if (_InlineManager.Alive()) _InlineManager.Forget(this);
        foreach (var script in (Delegate?[])[OnHrefClick, OnSpriteTagClick, onClick, onLayoutNotify, onSpriteSetPos]) UIMiscUtils.DisposeLuaDelegate(script);
    }
}

/// <summary>A link of the present text.</summary>
public sealed class HrefInfo
{
    public string key = "", name = "";
    /// <summary>Numbers of vertices: the first one of the shown text, and the second one of its last character.</summary>
    public int startIndex, endIndex;
    /// <summary>Hexadecimal digits, or empty.</summary>
    public string linkColor = "";
    /// <summary>Where it can be clicked, one for each line that it lies on.</summary>
    public readonly List<Rect> boxes = [];
}

/// <summary>A picture of the present text, in the text's own space. Corners go round from the upper left one.</summary>
public sealed class SpriteTagInfo
{
    public int _assetID;
    public string _Tag = "";
    public Vector2 _Size;
    public readonly Vector3[] _Pos = new Vector3[4];
    public Vector2[] _UV = [];
}
