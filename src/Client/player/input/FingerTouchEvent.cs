namespace Client;

/// <summary>A swipe, with its direction, and a press that was none.</summary>
public static class FingerTouchEvent
{
    public const string GINGER_TOUCH_EVENT = "GINGER_TOUCH_EVENT";
    public const string GINGER_TOUCH_EVENT_FALSE = "GINGER_TOUCH_EVENT_FALSE";
}
