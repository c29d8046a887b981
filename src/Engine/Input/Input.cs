namespace Engine;

/// <summary>What the player does, fixed for a frame. Positions are in render pixels, origin bottom left.</summary>
public static class Input
{
    static InputModule State => Runtime.Current.Module<InputModule>();

    public static Vector2 PointerPosition => State.Position;
    /// <summary>Steps of the wheel in this frame, up is positive.</summary>
    public static float Wheel => State.Wheel;

    /// <summary>Button 0 is the left one, 1 the right one, 2 the middle one.</summary>
    public static bool ButtonDown(int button) => State.Went(InputModule.Button(button), true);
    public static bool Button(int button) => State.Held(InputModule.Button(button));
    public static bool ButtonUp(int button) => State.Went(InputModule.Button(button), false);

    /// <summary>Hides the press of the left button that is under way, up to its release.</summary>
    internal static void Withhold() => State.Withhold();

    public static bool KeyDown(KeyCode key) => State.Went((int)key, true);
    public static bool Key(KeyCode key) => State.Held((int)key);
    public static bool KeyUp(KeyCode key) => State.Went((int)key, false);
    /// <summary>True when the key goes down and again while it stays down, at the pace of typing.</summary>
    public static bool KeyTyped(KeyCode key) => State.Typed((int)key);
    /// <summary>Also true when letters come without a key.</summary>
    public static bool AnyKeyDown => State.AnyDown;

    /// <summary>While it is set, only <see cref="AnyKeyDown"/> tells of keys and letters. A key that goes down meanwhile is heard by nobody up to its release.</summary>
    public static bool Resting { get => State.Resting; set => State.Resting = value; }

    /// <summary>The letter printed on a letter's key. The codes name places, by what an American keyboard has there.</summary>
    public static string LabelOf(KeyCode place) =>
        State.ReadLabel?.Invoke(place) is { } label && char.IsAsciiLetter(label) ? char.ToUpperInvariant(label).ToString() : place.ToString();

    /// <summary>The key that has this letter printed on it.</summary>
    public static KeyCode KeyLabelled(KeyCode letter)
    {
        for (var place = KeyCode.A; place <= KeyCode.Z; place++)
            if (LabelOf(place) == letter.ToString()) return place;
        return letter;
    }

    /// <summary>The characters that were typed since the last frame.</summary>
    public static string Text => State.Text;

    /// <summary>"Mouse X", "Mouse Y", "Mouse ScrollWheel", "Vertical" or "Horizontal"; any other is 0.</summary>
    public static float Axis(string name) => State.Axis(name);

    /// <summary>The mouse as one touch: 1 from the press to the frame of the release.</summary>
    public static int TouchCount => State.Touch is null ? 0 : 1;
    public static Touch GetTouch(int index) =>
        index == 0 && State.Touch is { } touch ? touch : throw new ArgumentOutOfRangeException(nameof(index));

    /// <summary>Takes part in the same queue as the window's reports. They show from the next frame on.</summary>
    public static void Feed(in InputReport report) => State.Feed(report);
    public static void FeedPointer(Vector2 position) => Feed(new(InputKind.Pointer, 0, position));
    public static void FeedButton(int button, bool down) => Feed(new(down ? InputKind.Down : InputKind.Up, InputModule.Button(button), default));
    public static void FeedKey(KeyCode key, bool down) => Feed(new(down ? InputKind.Down : InputKind.Up, (int)key, default));
    /// <summary>A key that went down and up again between two frames: it is held for one frame, and what comes after it doesn't wait.</summary>
    public static void FeedTap(KeyCode key) => Feed(new(InputKind.Tap, (int)key, default));
    public static void FeedWheel(float steps) => Feed(new(InputKind.Wheel, 0, new(0, steps)));
    public static void FeedText(string text)
    {
        foreach (char c in text) Feed(new(InputKind.Character, c, default));
    }
}

public enum InputKind { Pointer, Down, Up, Tap, Wheel, Character }

/// <summary>One report of the window or of a test, in the order in which things happened.</summary>
public readonly record struct InputReport(InputKind Kind, int Code, Vector2 Value);
