/*
 * Fits a design size to the window's shape and applies the result only when it differs from the
 * current screen size.
 */
namespace Client;

public static partial class EngineConfig
{
    /// <summary>Renders in the smallest size of the window's own shape that holds the design size; 0 takes the window's.</summary>
    public static void setScreenResolution(int designWidth, int designHeight)
    {
        var window = Screen.WindowSize;
        var (width, height) = FitResolution((int)window.X, (int)window.Y, designWidth, designHeight);
        if (width == Screen.Width && height == Screen.Height) return;
        Util.LogFormat("{0}*{1}", width, height);
        Screen.SetResolution(width, height);
    }

    internal static (int Width, int Height) FitResolution(int deviceWidth, int deviceHeight, int width, int height)
    {
        if (height == 0) height = deviceHeight;
        if (width == 0) width = deviceWidth;
        if (width == deviceWidth && height == deviceHeight) return (width, height);
        float shape = (float)deviceWidth / deviceHeight;
        // A 2000 by 1000 window has shape 2; a 1280 by 720 design is narrower at about 1.78, so
        // the width grows to 1440 and the height stays.
        if ((float)width / height < shape) width = (int)(shape * height);
        else height = (int)(width / shape);
        // Odd results drop by one to become even.
        return (width & ~1, height & ~1);
    }
}
