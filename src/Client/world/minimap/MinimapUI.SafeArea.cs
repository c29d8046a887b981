using System.Text.RegularExpressions;

namespace Client;

// Maps whose safe area shrinks show it as a circle that closes in on another one.
public sealed partial class MinimapUI
{
    RectNode? circleCenter;
    /// <summary>Where the safe area ends up.</summary>
    RectNode? circle1;
    /// <summary>The safe area as it is now.</summary>
    RectNode? circle2;
    Vector2 centerPoint;
    // In cells, and in seconds of the scaled clock.
    float startRadius, endRadius, curCurtailStartTime, curCurtailEndTime;
    bool isPlayCurtailSafe;

    [GeneratedRegex(@"(?<x>\d+),(?<y>\d+)-(?<startRadius>\d+)-(?<endRadius>\d+)-(?<startTime>\d+)-(?<endTime>\d+)")]
    private static partial Regex SafeArea { get; }

    /// <summary>The next map has its own one, or none.</summary>
    void clearSafeArea()
    {
        isPlayCurtailSafe = false;
        SetActive(circleCenter?.Owner, false);
        findSafeArea();
    }

    void findSafeArea()
    {
        if (new ScriptManager("excitingWarManager").Get<string>("getSceneSafeRandiusInfo") is { } area) safeAreaDataChange(area);
    }

    /// <summary>"12,34-50-10-100-160": centre, both radii, and the time in which the one becomes the other.</summary>
    bool safeAreaDataChange(string? text)
    {
        if (SafeArea.Match(text ?? "") is not { Success: true } match) return true;
        centerPoint = new(Number("x"), Number("y"));
        (startRadius, endRadius) = (Number("startRadius"), Number("endRadius"));
        (curCurtailStartTime, curCurtailEndTime) = (Number("startTime"), Number("endTime"));
        SetActive(circleCenter?.Owner, true);
        placeSafeArea();
        isPlayCurtailSafe = true;
        return true;

        float Number(string name) => float.Parse(match.Groups[name].ValueSpan);
    }

    void placeSafeArea()
    {
        circleCenter?.AnchoredPosition = gridPtToPixelPt(centerPoint);
        circle1?.SetSize(2 * endRadius * bigMapScale);
        circle2?.SetSize(2 * CurrentRadius(out _) * bigMapScale);
    }

    /// <summary>False once the end is reached.</summary>
    bool updateCurtailSafe()
    {
        float radius = CurrentRadius(out bool ended);
        circle2?.SetSize(2 * radius * bigMapScale);
        return !ended;
    }

    float CurrentRadius(out bool ended)
    {
        float time = curCurtailEndTime - curCurtailStartTime, passed = GameTime.Now - curCurtailStartTime;
        ended = time > 0 && passed >= time;
        return time <= 0 || passed <= 0 ? startRadius : startRadius - Math.Min(passed / time, 1) * (startRadius - endRadius);
    }
}
