namespace Client;

/// <summary>A ring that fills in equal steps up to its target.</summary>
[LuaVisible]
public sealed class CircleProcess : Component
{
    /// <summary>Percent for each step.</summary>
    public float speed = 1;
    /// <summary>Carries the picture of the ring.</summary>
    public Transform? process;
    /// <summary>Seconds from step to step.</summary>
    public float repeatRate = 0.01f;
    public float currentAmout;

    Image? proImg;

    [NotStored] public int targetProcess { get; set; } = 100;

    public override void OnFirstFrame() => proImg = process.OrNull()?.GetComponent<Image>();

    public void startProcess()
    {
        if (!HasCall(nameof(tick))) CallEvery(nameof(tick), 0, repeatRate);
    }

    /// <summary>How many seconds a full ring takes.</summary>
    public void setSpeed(float s) => speed = 100 / (s / repeatRate);

    void tick()
    {
        if (currentAmout >= targetProcess) return;
        currentAmout += speed;
        if (proImg.Alive()) proImg.FillAmount = currentAmout / 100;
    }
}
