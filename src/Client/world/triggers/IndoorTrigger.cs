namespace Client;

/// <summary>Fades a roof or an outer wall away while the own player is inside.</summary>
public sealed class IndoorTrigger : Component
{
    const float FadeSeconds = 1;

    /// <summary>Name or path of what fades.</summary>
    public string indoorNodeName = "";

    readonly AlphaFadeHelper alphaHelper = new();
    SceneObject? indoorNode;
    Tween? aniTween;
    readonly OwnShapes shapes = new();

    public override void OnTouchEnter(SceneObject other)
    {
        if (!shapes.Enter(other)) return;
        if (!indoorNode.Alive()) indoorNode = SceneObject.Find(indoorNodeName);
        if (indoorNode == null) return;
        alphaHelper.attachObject(indoorNode);
        aniTween?.Kill(true);
        aniTween = alphaHelper.fadeOut(0, FadeSeconds);
    }

    public override void OnTouchExit(SceneObject other)
    {
        if (!shapes.Exit(other) || !indoorNode.Alive()) return;
        aniTween?.Kill(true);
        aniTween = alphaHelper.fadeIn(FadeSeconds);
    }
}

/// <summary>Marks where a map's way out leads.</summary>
public sealed class TransportPoint : Component
{
    public int TransMapId;
}
