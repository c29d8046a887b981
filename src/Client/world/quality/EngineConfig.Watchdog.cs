/*
 * Gathers frame-rate samples at least a second apart and lowers the quality when the average of a
 * full set is too low. The update method drives this, while checkChangePixelRate starts or stops
 * the sampling and throws away what was gathered.
 */
namespace Client;

// On the first map: thirty slow seconds drop the device to the lowest quality until the next start.
public static partial class EngineConfig
{
    const int Samples = 30;
    const float TooSlow = 20;

    public static readonly FpsCount fpsCount = new();

    static bool enableCheckChangePixelRate;
    static float checkChangePixelRateBeginTime;
    static readonly List<float> fpsStats = [];

    public static void checkChangePixelRate(bool enable)
    {
        enableCheckChangePixelRate = enable;
        if (enable) checkChangePixelRateBeginTime = GameTime.UnscaledNow;
        fpsStats.Clear();
    }

    public static void update()
    {
        fpsCount.Update();
        if (!enableCheckChangePixelRate || GameTime.UnscaledNow - checkChangePixelRateBeginTime < 1) return;
        checkChangePixelRateBeginTime = GameTime.UnscaledNow;
        fpsStats.Add(fpsCount.f_Fps);
        if (fpsStats.Count < Samples) return;
        // The average decides, not the single sample: 29 readings of 19 and one of 60 give about
        // 20.4, which passes, and a new set begins.
        if (fpsStats.Average() < TooSlow)
        {
            SettingDataBase.getInstance().LowerQuality(LowProfile);
            enableCheckChangePixelRate = false;
        }
        fpsStats.Clear();
    }
}
