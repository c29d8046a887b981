namespace Client;

/// <summary>Shows one percentage after another. One that comes with a new level first fills the bar and begins again from empty.</summary>
[LuaVisible]
public sealed class UIAniProgressBar : Component
{
    public enum SubTimeType { Fixation, SpeedRate }

    public sealed class ProgressBar
    {
        public int value;
        /// <summary>Fill up and begin from empty before going to the value.</summary>
        public bool isSunEnd;
    }

    /// <summary>Every step lasts <see cref="playTime"/>, or the longer the further it goes.</summary>
    public SubTimeType subTimeType;
    public float playTime = 1;
    /// <summary>Seconds that each waiting value takes off a step.</summary>
    public float acceleration;

    readonly Queue<ProgressBar> valueList = [];
    RectNode? barTran;
    Tween? tween;
    progressAniFunc? func;
    float lastValue, barWidth;
    bool isPlayed = true;

    public override void OnCreated()
    {
        barTran = Transform.Part("Bar")?.Transform as RectNode;
        upDateTween(0);
    }

    /// <summary>Called after each value that was reached.</summary>
    public void complete(progressAniFunc? func) => this.func = func;

    public void SetPercentage(int value, bool isTrue)
    {
        valueList.Enqueue(new() { value = value, isSunEnd = isTrue });
        PlayNext();
    }

    /// <summary>Forgets what waits and stands at 0.</summary>
    public void InitPercentage()
    {
        valueList.Clear();
        tween?.Kill();
        isPlayed = true;
        upDateTween(0);
    }

    public override void OnFrame()
    {
        // Bars of the HUD are as wide as the window.
        if (barWidth != ((RectNode)Transform).Width) upDateTween(lastValue);
        PlayNext();
    }

    void PlayNext()
    {
        if (isPlayed && valueList.Count > 0) Play(valueList.Peek());
    }

    void Play(ProgressBar pb)
    {
        isPlayed = false;
        var filling = pb.isSunEnd;
        var goal = filling ? 100 : Math.Clamp(pb.value, 0, 100);
        tween?.Kill();
        tween = Tweens.Value(() => lastValue, upDateTween, goal, getAinTime(valueList.Count, goal - lastValue), this)
            .SetEase(Ease.Linear).OnComplete(() => onCollectComplete(pb, filling));
    }

    public float getAinTime(int subs, float value)
    {
        var time = subTimeType == SubTimeType.Fixation ? playTime : value / (barWidth / playTime);
        return acceleration > 0 ? time - acceleration * subs : time;
    }

    public void upDateTween(float value)
    {
        if (!barTran.Alive()) return;
        lastValue = value;
        barWidth = ((RectNode)Transform).Width;
        barTran.SizeDelta = new(barWidth * value / 100, barTran.Height);
    }

    public void onCollectComplete(ProgressBar pb, bool isSubEnd)
    {
        isPlayed = true;
        if (isSubEnd)
        {
            pb.isSunEnd = false;
            upDateTween(0);
            return;
        }
        valueList.Dequeue();
        func?.Invoke();
    }

    /// <summary>A script that waits for its own bar would keep both for ever.</summary>
    public override void OnDestroyed()
    {
        tween?.Kill();
        func = null;
    }
}
