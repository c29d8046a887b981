namespace Client;

/// <summary>Counts a text up to its new value: after a delay, in steps that depend on how much is added.</summary>
[LuaVisible]
public abstract class CountingText<T> : Component where T : struct, INumber<T>
{
    const float StepSeconds = 0.04f;

    public float delayTime = 1;
    /// <summary>The step when no other applies.</summary>
    public T defaultNum = T.CreateChecked(10);

    Text? numTxt;
    T currNum, maxNum, rateNum;
    float timeDelay, deltaTime;
    bool startPlay;

    /// <summary>From the first number, up by the second.</summary>
    public void playEff(T num1, T num2)
    {
        numTxt = GetComponent<Text>();
        (currNum, maxNum, rateNum) = (num1, num1 + num2, getRateNum(num2));
        Show(num1);
        timeDelay = GameTime.Now + delayTime;
        startPlay = true;
    }

    public abstract T getRateNum(T num);

    public override void OnFrame()
    {
        if (!startPlay || GameTime.Now < timeDelay) return;
        deltaTime += GameTime.Delta;
        if (deltaTime < StepSeconds) return;
        deltaTime = 0;
        // What is left may be less than a step, and the sum more than the type holds.
        startPlay = currNum < maxNum && maxNum - currNum > rateNum;
        currNum = startPlay ? currNum + rateNum : maxNum;
        Show(currNum);
    }

    void Show(T number)
    {
        if (numTxt.Alive()) numTxt.Value = number.ToString("0.######", null);
    }
}

/// <summary>For numbers with a fraction.</summary>
[LuaVisible]
public sealed class UINumberEffectCom : CountingText<float>
{
    /// <summary>Above x the step is y; the highest x below the amount counts.</summary>
    public List<Vector2> stepList = [];

    public override float getRateNum(float num)
    {
        var kept = Vector2.Zero;
        var found = false;
        foreach (var step in stepList)
            if (step.X < num && (!found || step.X > kept.X)) (kept, found) = (step, true);
        return kept == Vector2.Zero ? defaultNum : kept.Y;
    }
}

[Serializable]
public sealed class StepVo
{
    public ulong x, y;
}

/// <summary>For whole numbers.</summary>
[LuaVisible]
public sealed class UINumberEffectComNew : CountingText<ulong>
{
    /// <summary>Above x the step is y; the highest x below the amount counts, and 0 never does.</summary>
    public List<StepVo> stepList_long = [];

    public override ulong getRateNum(ulong num)
    {
        StepVo? kept = null;
        foreach (var step in stepList_long)
            if (step.x < num && step.x > (kept?.x ?? 0)) kept = step;
        return kept?.y ?? defaultNum;
    }
}
