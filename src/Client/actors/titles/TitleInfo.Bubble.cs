namespace Client;

// What the avatar says, for some seconds.
public sealed partial class TitleInfo
{
    const float WidestBubble = 447, BubbleMarginX = 40, BubbleMarginY = 35, BubbleLife = 5;

    RectNode? _npcBubbleGroupObj;
    Text? npcBubbleText;

    /// <summary>When it was filled, in game time; 0 while there is none.</summary>
    public float showBubbleTime { get; private set; }

    public bool HasNpcBubbleGroup() => _npcBubbleGroupObj.Alive();

    public void setNpcBubbleGroup(Transform? bubble)
    {
        if (bubble is not RectNode node) return;
        _npcBubbleGroupObj = node;
        if (node.GetComponent<Image>() is { } image) image.Enabled = true;
        npcBubbleText = node.Find("Text")?.GetComponent<Text>();
        if (npcBubbleText != null) npcBubbleText.Enabled = true;
        tryCallLuaFunction("setNpcBubbleGroup", bubble);
    }

    // Whom the player has hidden he doesn't want to hear, and whoever is out of view has no place on the screen.
    internal bool MayBeHeard => rootActave && _gameAvatar is not { IsPutAway: true };

    public void setNpcBubbleContent(string text)
    {
        if (string.IsNullOrEmpty(text) || !npcBubbleText.Alive() || !_npcBubbleGroupObj.Alive()) return;
        showBubbleTime = GameTime.Now;
        UIManager.getInstance().ActiveGameTransform(_npcBubbleGroupObj);
        npcBubbleText.Value = text;
        float width = MathF.Min(npcBubbleText.PreferredWidth + BubbleMarginX, WidestBubble);
        // The height follows from the width: long texts wrap.
        _npcBubbleGroupObj.SetSize(width, _npcBubbleGroupObj.Height);
        _npcBubbleGroupObj.SetSize(width, npcBubbleText.PreferredHeight + BubbleMarginY);
        PlaceBubble(currentPosition);
    }

    public void HideNpcBubbleGroup()
    {
        showBubbleTime = 0;
        UIManager.getInstance().HideGameTransform(_npcBubbleGroupObj.OrNull());
    }

    void DestroyBubble()
    {
        showBubbleTime = 0;
        npcBubbleText = null;
        Drop(ref _npcBubbleGroupObj);
    }
}
