namespace Client;

/// <summary>A speech bubble of a cut-scene: 1 an ordinary one, 2 one of a wedding with a head icon.</summary>
public sealed class MovieChatBubbleVo
{
    public int type;
    public string bubbleStr = "";
    /// <summary>Where the bubble stands on its canvas.</summary>
    public Vector2 showPos;
    public float showDurTime;
    public int param;

    public void clear()
    {
        type = 0;
        bubbleStr = "";
        showPos = default;
        showDurTime = 0;
        param = 0;
    }
}
