/*
 * Runs one cooldown at a time, from a start time and a length, against GameTime.Now. StartCdEffect
 * shows the image and sets the state to Playing; OnFrame then works out what is left, updates fill
 * and text, and at zero clears the cooldown and calls the handler. ClearCDEffect called from
 * elsewhere ends a cooldown without that call.
 */
namespace Client;

/// <summary>A cooldown: the image "cdImage" empties, with the seconds left beside it.</summary>
[LuaVisible]
public sealed class CdEffect : Component
{
    public delegate void CDEffectOverEvent();

    public enum EffectState
    {
        None,
        Playing,
        Stoped,
    }

    const int FromTop = 2;

    public Text? cd_text;
    public int decimalNum = 1;

    Image? cd_image;
    CDEffectOverEvent? overEvent;
    float cd_startTime;
    float cd_maxTime;
    float shownSeconds;

    public EffectState CurrState { get; set; }
    public LuaTableRef? overLuaTable { get; set; }
    public string overLuaFun { get; set; } = "";

    public override void OnCreated()
    {
        cd_image = Transform.Part<Image>("cdImage");
        if (cd_image != null)
        {
            cd_image.Owner.Active = false;
            cd_image.Kind = ImageKind.Filled;
            cd_image.FillOrigin = FromTop;
            cd_image.FillClockwise = false;
        }
        showText(false);
    }

    /// <summary>Passed over while a cooldown runs.</summary>
    public void StartCdEffect(float max_time)
    {
        if (!cd_image.Alive() || IsPlaying()) return;
        cd_image.Owner.Active = true;
        showText(true);
        cd_maxTime = max_time;
        cd_startTime = GameTime.Now;
        // No time left can equal -1, so the first frame writes the text.
        shownSeconds = -1;
        CurrState = EffectState.Playing;
    }

    public override void OnFrame()
    {
        if (!IsPlaying() || !cd_image.Alive()) return;
        var left = cd_maxTime - (GameTime.Now - cd_startTime);
        if (left <= 0)
        {
            // Cleared before the handler runs, so that the handler can start the next cooldown; in
            // the state Playing, StartCdEffect would return at once.
            ClearCDEffect();
            overEvent?.Invoke();
            return;
        }
        // With 6 of 10 seconds left the fill is 0.6. A length of 0 has ended above, so it never
        // divides here.
        cd_image.FillAmount = left / cd_maxTime;
        if (!cd_text.Alive()) return;
        showText(true);
        // MathF.Round throws for digits outside 0 to 6. The rounded value is compared, so the text
        // is written only when its number changes.
        var seconds = MathF.Round(left, Math.Clamp(decimalNum, 0, 6));
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        cd_text.Value = seconds.ToString("f" + decimalNum);
    }

    public void ClearCDEffect()
    {
        CurrState = EffectState.None;
        cd_startTime = 0;
        cd_maxTime = 0;
        if (cd_image.Alive())
        {
            cd_image.FillAmount = 1;
            cd_image.Owner.Active = false;
        }
        showText(false);
    }

    void showText(bool shown)
    {
        if (cd_text.Alive() && cd_text.Owner.Active != shown) cd_text.Owner.Active = shown;
    }

    public bool IsPlaying() => CurrState == EffectState.Playing;

    public void SetCDOverEvent(CDEffectOverEvent? overEvent) => this.overEvent = overEvent;
}
