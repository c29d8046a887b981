namespace Client;

/// <summary>Lets its window slide in, stay and slide out again for one item. The fades keep real time, the stages that of the game.</summary>
public sealed class GetItemShowEffect : Component
{
    const float SlideDelay = 0.4f, Rest = 0.2f, GroundGoesEarlier = 0.1f;

    /// <summary>Where an item comes from and goes to, in units to the side of its place.</summary>
    public short enterInstance = 300, leaveInstance = -300;
    public float enterTime = 0.5f, leaveTime = 0.5f;
    /// <summary>From the beginning until it leaves.</summary>
    public float holdItemShow = 1.6f;

    Action? aniCompelete;
    Tween? slide;
    Vector2? home;

    RectNode Node => (RectNode)Transform;

    /// <summary>The way to the side of its place, which makes room as a card does.</summary>
    float Place
    {
        get => Node.AnchoredPosition.X - home.GetValueOrDefault().X - NewsCard.Aside.X;
        set => Node.AnchoredPosition = home.GetValueOrDefault() + NewsCard.Aside + new Vector2(value, 0);
    }

    Tween SlideTo(float place, float seconds) => Tweens.Value(() => Place, value => Place = value, place, seconds, Transform);

    Transform? Ground => Transform.Find("bg");
    Transform? Item => Transform.Find("item");

    public void starAni(Action? whenOver)
    {
        clear();
        aniCompelete = whenOver;
        foreach (var part in new[] { Ground, Item })
            if (part.Alive()) UIMiscUtils.alphaTransChange(part, 0, 1, enterTime, 0.1f);
        home ??= Node.AnchoredPosition;
        Transform.LocalPosition = Transform.LocalPosition with { Z = 0 };
        Place = enterInstance;
        slide = SlideTo(0, enterTime).SetDelay(SlideDelay);
        CallLater(nameof(endEffect), holdItemShow);
    }

    public void endEffect()
    {
        crossFade(Ground, 0, leaveTime - GroundGoesEarlier);
        crossFade(Item, 0, leaveTime);
        slide = SlideTo(leaveInstance, leaveTime);
        CallLater(nameof(endAni), leaveTime + Rest);
    }

    public void endAni() => aniCompelete?.Invoke();

    public void crossFade(Transform? trans, float destAlph, float duration) => UIMiscUtils.delayEffect(trans, destAlph, duration);

    /// <summary>Also ends the stages that are still to come: they would cut the next item short.</summary>
    public void clear()
    {
        CancelCalls();
        slide?.Kill();
        slide = null;
    }
}
