/*
 * Moves, scales and fades the cell with tweens. playFlyItem picks a motion by flayType; the two
 * kinds that rise first go on into secendAni, and a finished flight reaches onPlayComplete, which
 * reports the item and destroys the job. Flights share moveTween and scaleTween, which StopFlight
 * ends together, so a new flight replaces the one before. The breathing light keeps its own
 * alphaTweener and can be ended without touching a flight.
 */
namespace Client;

// An item that flies into the bag, and a cell that lights up slowly.
public partial class UIItemRender
{
    const float SmallEnd = 0.2f, BreathSeconds = 2;

    Tween? moveTween, scaleTween, alphaTweener;

    void StopFlight()
    {
        moveTween?.Kill();
        scaleTween?.Kill();
        moveTween = scaleTween = null;
    }

    public void playFlyItem(PropFlayItem job)
    {
        // Brings the graphics back to full alpha almost at once, since secendAni leaves those of a
        // flown object at 0.5.
        foreach (var graphic in Owner.FindAllBelow<Graphic>(true)) graphic.FadeTo(1, 0.01f, true);
        Owner.Active = true;
        StopFlight();
        switch ((FlayType)job.flayType)
        {
            case FlayType.MOVE_SCALE:
                moveTween = Tweens.Move(Transform, job.targetPos, job.duration).SetEase(Ease.InQuart);
                // Both tweens last equally long and only this one carries the callback, so the job
                // is completed once.
                scaleTween = Tweens.Scale(Transform, SmallEnd, job.duration).SetEase(Ease.InQuart).OnComplete(() => onPlayComplete(job));
                break;
            case FlayType.MOVE_SCALE1:
                moveTween = Tweens.Move(Transform, job.targetPos, job.duration).SetEase(Ease.InQuart);
                // Starts at zero and grows to full size, where MOVE_SCALE shrinks to SmallEnd.
                Transform.LocalScale = default;
                scaleTween = Tweens.Scale(Transform, 1, job.duration).SetEase(Ease.InQuart).OnComplete(() => onPlayComplete(job));
                break;
            case FlayType.JUST_MOVE:
                moveTween = Tweens.Move(Transform, job.targetPos, job.duration).SetEase(job.easeType).OnComplete(() => onPlayComplete(job));
                break;
            case FlayType.JUST_SCALE:
                scaleTween = Tweens.Scale(Transform, SmallEnd, job.duration).SetEase(Ease.InQuart).OnComplete(() => onPlayComplete(job));
                break;
            case FlayType.Drop_Item:
                Rise(job, job.srcPos.Y + 80, 0.3f);
                break;
            case FlayType.JUST_BAG_MOVE:
                Rise(job, Transform.LocalPosition.Y + 50, 0.1f);
                break;
        }
    }

    /// <summary>
    /// The target is a local height, not a distance: Drop_Item adds 80 to srcPos.Y, so 100 gives
    /// 180, while JUST_BAG_MOVE adds 50 to the cell's present height.
    /// </summary>
    void Rise(PropFlayItem job, float to, float seconds)
    {
        Transform.LocalScale = job.scaleVec;
        moveTween = Tweens.LocalMoveY(Transform, to, seconds).OnComplete(() => secendAni(job, false));
    }

    /// <summary>The way to the bag, half faded.</summary>
    public void secendAni(PropFlayItem job, bool isLocal)
    {
        // What flies here is the instance held by the job, not this cell's Transform as in
        // playFlyItem; the tween is still kept in moveTween, so StopFlight reaches it.
        if (job.itemObjProxy?.getInstObj() is not { } flying) return;
        foreach (var graphic in flying.FindAllBelow<Graphic>(true)) graphic.FadeTo(0.5f, job.duration);
        StopFlight();
        var way = isLocal ? Tweens.LocalMove(flying.Transform, job.targetPos, job.duration) : Tweens.Move(flying.Transform, job.targetPos, job.duration);
        moveTween = way.SetEase(Ease.InQuart).OnComplete(() => onPlayComplete(job));
    }

    static void onPlayComplete(PropFlayItem job)
    {
        // The listener runs before the job is destroyed, and is passed over when the job has no
        // item.
        if (job.propVo != null) job.onFlayComplete?.Invoke(job.propVo);
        job.Destroy();
    }

    /// <summary>From nothing to full light, the quality effect last.</summary>
    public void playRespireLightEffect(int loops, int loopMode, float delay)
    {
        // Gathered once for the whole tween: graphics added later are not lit, and Light has to
        // skip those that have died meanwhile.
        var graphics = Owner.FindAllBelow<Graphic>(true);
        var gradients = Owner.FindAllBelow<Gradient>(true);
        var light = 0f;
        Light(graphics, gradients, 0);
        setQualityEffVisible(false);
        alphaTweener?.Kill();
        // The tween drives the local light from 0 to 1; being linear, it stands at 0.5 one second
        // after the delay. The quality effect returns on completion, thus after the last loop.
        alphaTweener = Tweens.Value(() => light, value => Light(graphics, gradients, light = value), 1, BreathSeconds, this)
            .SetEase(Ease.Linear).SetDelay(delay).SetLoops(loops, loopMode).OnComplete(() => setQualityEffVisible(true));
    }

    public void clearRespireLightEffect()
    {
        // Without a breathing light since the last reset the colours stay untouched.
        if (alphaTweener == null) return;
        alphaTweener.Kill();
        alphaTweener = null;
        Light(Owner.FindAllBelow<Graphic>(true), Owner.FindAllBelow<Gradient>(true), 1);
    }

    /// <summary>
    /// Graphics become white with the given alpha, whatever tint they had; gradients keep their
    /// colours and change only in alpha.
    /// </summary>
    static void Light(Graphic[] graphics, Gradient[] gradients, float alpha)
    {
        foreach (var graphic in graphics)
            if (graphic.Alive()) graphic.Color = Color.White with { A = alpha };
        foreach (var gradient in gradients)
        {
            if (!gradient.Alive()) continue;
            gradient.colorTop = gradient.colorTop with { A = alpha };
            gradient.colorBottom = gradient.colorBottom with { A = alpha };
        }
    }
}
