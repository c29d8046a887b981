/*
 * Runs a loading panel from Show to Close. Show puts the parts back to where they stood at
 * construction and arms the opening; Update feeds the bars until the percentage reaches 100 and
 * the manager no longer waits, then starts the opening once. A timer tween moves the locks first
 * and the doors later, and the end of a door's move hides the panel.
 */
namespace Client;

/// <summary>Two panels with a bar each, locked together, that open like doors when everything is loaded.</summary>
public sealed class DungeonLoading : LoadingBase
{
    /// <summary>
    /// The order is fixed, since Move takes an index: 0 and 1 are the doors, 2 and 3 the locks. A
    /// part that wasn't found stays null and is skipped.
    /// </summary>
    readonly Transform?[] parts;
    readonly Vector3[] starts;
    readonly SceneObject? loadingEffect;
    bool isNeedShow;
    bool isFirstMove = true;
    Tween? tween;

    public DungeonLoading(LoadingManager manager, SceneObject rootIn) : base(manager, rootIn)
    {
        progressbar = Bar("leftMove/UIProgressbar");
        progressbar2 = Bar("rightMove/UIProgressbar");
        parts = [.. new[] { "leftMove", "rightMove", "LeftlockImg", "rightlockImg" }.Select(name => rootIn.Part(name)?.Transform)];
        starts = [.. parts.Select(part => part?.LocalPosition ?? default)];
        loadingEffect = rootIn.Part("3000057");
    }

    public void Show()
    {
        percentInfo.init();
        isNeedShow = true;
        isFirstMove = true;
        tween?.Kill();
        for (var i = 0; i < parts.Length; i++)
        {
            if (!parts[i].Alive()) continue;
            // A move left from the last opening would pull the part away again after the reset.
            Tweens.Kill(parts[i]);
            parts[i]!.LocalPosition = starts[i];
        }
        if (loadingEffect.Alive()) loadingEffect.Active = false;
        setAvtive(true);
    }

    public override void Update()
    {
        if (!activate) return;
        percentInfo.Update();
        progressbar.OrNull()?.SetPercentage(percentInfo.showPercentage);
        progressbar2.OrNull()?.SetPercentage(percentInfo.showPercentage);
        if (percentInfo.showPercentage < 100 || !isNeedShow || loadManager.isWaiting()) return;
        // Cleared first, so that later frames don't start the opening again; only Show arms it
        // anew.
        isNeedShow = false;
        if (loadingEffect.Alive()) loadingEffect.Active = true;
        OpenDoors();
    }

    void OpenDoors()
    {
        var progress = 0f;
        tween = Tweens.Value(() => progress, value => progress = value, 1, 1, root)
            .OnStart(() =>
            {
                Move(2, -600, 2);
                Move(3, 600, 2);
            })
            .OnUpdate(() =>
            {
                // This runs on every step of the timer, but the doors may start only once, from
                // the half on.
                if (progress < 0.5f || !isFirstMove) return;
                isFirstMove = false;
                // Offsets count from the start position, not from the last stop: -100 and then
                // -700 means 600 more in the second, faster move.
                Move(0, -100, 0.7f)?.SetEase(Ease.Linear).OnComplete(() => Move(0, -700, 0.2f)?.SetEase(Ease.Linear).OnComplete(Close));
                Move(1, 100, 0.7f)?.SetEase(Ease.Linear).OnComplete(() => Move(1, 700, 0.2f)?.SetEase(Ease.Linear).OnComplete(Close));
            });
    }

    Tween? Move(int part, float by, float seconds) =>
        parts[part].OrNull() is { } moved ? Tweens.LocalMoveX(moved, starts[part].X + by, seconds) : null;

    /// <summary>
    /// Comes once per door; the second call finds the panel hidden and the timer gone, and changes
    /// nothing.
    /// </summary>
    void Close()
    {
        setAvtive(false);
        isFirstMove = true;
        tween?.Kill();
        tween = null;
    }

    public override void Destroy() => tween?.Kill();
}
