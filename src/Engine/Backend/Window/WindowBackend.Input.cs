/*
 * Reads the window's mouse and keyboard and feeds the changes to the InputModule as events. Poll
 * does the work in a fixed order: recorded clicks, pointer, buttons, wheel, then text and keys
 * woven together. Point, Button and Key compare with the remembered state and report only
 * differences, so the recorded events and the present state can both pass through them without
 * doubling. ForgetInput drops that state.
 */
using Raylib_cs;

namespace Engine;

sealed unsafe partial class WindowBackend
{
    static readonly (KeyboardKey Key, KeyCode Code)[] Keys = MakeKeys();

    /// <summary>
    /// Must stay below Keys: static fields are set in the order of the text, and MakeCodes reads
    /// Keys.
    /// </summary>
    static readonly int[] Codes = MakeCodes();

    readonly bool[] keyDown = new bool[Codes.Length];
    readonly bool[] buttonDown = new bool[3];
    const float Nowhere = -10_000;
    /// <summary>
    /// NaN equals nothing, not even itself, so the first place is always reported.
    /// </summary>
    Vector2 pointer = new(float.NaN);
    /// <summary>
    /// Stays true once the pointer has been in the window; until then the library's place is passed
    /// on as it is.
    /// </summary>
    bool wasInside;

    public void Poll()
    {
        Raylib.PollInputEvents();
        closeWished |= Raylib.WindowShouldClose();

        var input = runtime.Module<InputModule>();
        float wheel = 0;
        // Recorded clicks come first, each at its own place, so a press and release between two
        // polls still gives both events.
        foreach (var click in Clicks.Take())
        {
            wheel += click.Wheel;
            if (click.Wheel != 0) continue;
            Point(click.At);
            Button(click.Button, click.Down);
        }
        // Of a pointer that has left the window the library keeps the last place.
        bool inside = Raylib.IsCursorOnScreen();
        // The pointer is sent far away only after it has left the window with no button held, so a
        // drag goes on outside.
        Point(wasInside && !inside && !Array.Exists(buttonDown, down => down) ? new(Nowhere) : Raylib.GetMousePosition());
        wasInside |= inside;
        for (int b = 0; b < buttonDown.Length; b++) Button(b, Raylib.IsMouseButtonDown((MouseButton)b));
        // The library's wheel is asked only if the recorded steps add up to nothing; otherwise the
        // same turn would count twice.
        if (wheel == 0) wheel = Raylib.GetMouseWheelMove();
        if (wheel != 0) input.Feed(new(InputKind.Wheel, 0, new(0, wheel)));
        string text = "";
        // Zero ends the queue. A character beyond 16 bits becomes two units here, and Tell feeds
        // them one by one.
        for (int c = Raylib.GetCharPressed(); c != 0; c = Raylib.GetCharPressed()) text += char.ConvertFromUtf32(c);
        bool told = false;
        // The queue knows the keys that went down and up again since the last frame. Ctrl and the key that it goes with may both be up again.
        bool command = keyDown[(int)KeyboardKey.LeftControl] || keyDown[(int)KeyboardKey.RightControl]
            || Raylib.IsKeyDown(KeyboardKey.LeftControl) || Raylib.IsKeyDown(KeyboardKey.RightControl);
        while ((KeyboardKey)Raylib.GetKeyPressed() is not KeyboardKey.Null and var pressed)
        {
            bool control = pressed is KeyboardKey.LeftControl or KeyboardKey.RightControl, held = Raylib.IsKeyDown(pressed);
            // A letter that came as text went without Ctrl.
            command = control || command && !text.Contains(Input.LabelOf((KeyCode)Codes[(int)pressed]), StringComparison.OrdinalIgnoreCase);
            // In a long frame Return must not overtake the text that it ends, nor that text a shortcut before it.
            if (!control && !(command && pressed is >= KeyboardKey.A and <= KeyboardKey.Z)) Tell();
            if (control || TakesTwoFrames(Codes[(int)pressed], command))
            {
                // Letting go first turns a repeated press into a new one even if the key still
                // counts as down; if it is already up, this does nothing.
                Key(pressed, false);
                Key(pressed, true);
                // Before Ctrl is let go.
                if (!control && !held) Key(pressed, false);
            }
            else if (!held && Codes[(int)pressed] is not 0 and var code)
            {
                // The key is up again already, so one Tap stands for the whole press. A key that
                // is still held gets its Down from the loop at the end.
                Key(pressed, false);
                input.Feed(new(InputKind.Tap, code, default));
            }
        }
        // Feeds the text if no key in the queue has done so; the flag keeps it from being sent
        // twice.
        Tell();
        // Ctrl is let go only here, after the whole queue, so a shortcut still finds it down when
        // both keys are up again.
        foreach (var (key, _) in Keys) Key(key, Raylib.IsKeyDown(key));

        void Tell()
        {
            if (told) return;
            told = true;
            foreach (char unit in text) input.Feed(new(InputKind.Character, unit, default));
        }
    }

    // So that each press counts. What is typed arrives as text and must not wait for them.
    static bool TakesTwoFrames(int code, bool command) =>
        code is < (int)KeyCode.Space or >= (int)KeyCode.Delete and < (int)KeyCode.NumLock || (command && code < (int)KeyCode.Delete);

    void Point(Vector2 inWindow)
    {
        var at = InPicture(inWindow);
        if (at == pointer) return;
        pointer = at;
        runtime.Module<InputModule>().Feed(new(InputKind.Pointer, 0, at));
    }

    void Button(int button, bool down)
    {
        if (down == buttonDown[button]) return;
        buttonDown[button] = down;
        runtime.Module<InputModule>().Feed(new(down ? InputKind.Down : InputKind.Up, InputModule.Button(button), default));
    }

    /// <summary>
    /// Keys without a code in the table are dropped.
    /// </summary>
    void Key(KeyboardKey key, bool down)
    {
        int code = Codes[(int)key];
        if (code == 0 || down == keyDown[(int)key]) return;
        keyDown[(int)key] = down;
        runtime.Module<InputModule>().Feed(new(down ? InputKind.Down : InputKind.Up, code, default));
    }

    // The picture fills the window, so both are the same up to a scale.
    Vector2 InPicture(Vector2 at)
    {
        // The size is at least 1, so a window without an area can't cause a division by zero.
        // Window y counts down and picture y counts up: in a window of 800 by 600 with a picture
        // of 1600 by 1200, (200, 150) becomes (400, 900).
        float width = Math.Max(1, Raylib.GetScreenWidth()), height = Math.Max(1, Raylib.GetScreenHeight());
        var render = runtime.Module<RenderModule>();
        return new(at.X / width * render.Width, (height - at.Y) / height * render.Height);
    }

    /// <summary>
    /// Sends no Up events; whoever calls this must not count on the InputModule hearing of the
    /// release. The NaN makes the next pointer place count as new.
    /// </summary>
    void ForgetInput()
    {
        Array.Clear(keyDown);
        Array.Clear(buttonDown);
        pointer = new(float.NaN);
    }

    static int[] MakeCodes()
    {
        // Indexed by the library's key number; entries left at 0 mean that the key has no code.
        var codes = new int[512];
        foreach (var (key, code) in Keys) codes[(int)key] = (int)code;
        return codes;
    }

    static (KeyboardKey, KeyCode)[] MakeKeys()
    {
        List<(KeyboardKey, KeyCode)> keys =
        [
            (KeyboardKey.Backspace, KeyCode.Backspace), (KeyboardKey.Tab, KeyCode.Tab), (KeyboardKey.Enter, KeyCode.Return), (KeyboardKey.Escape, KeyCode.Escape),
            (KeyboardKey.Space, KeyCode.Space), (KeyboardKey.Apostrophe, KeyCode.Quote), (KeyboardKey.Comma, KeyCode.Comma), (KeyboardKey.Minus, KeyCode.Minus),
            (KeyboardKey.Period, KeyCode.Period), (KeyboardKey.Slash, KeyCode.Slash), (KeyboardKey.Semicolon, KeyCode.Semicolon), (KeyboardKey.Equal, KeyCode.Equals),
            (KeyboardKey.LeftBracket, KeyCode.LeftBracket), (KeyboardKey.Backslash, KeyCode.Backslash), (KeyboardKey.RightBracket, KeyCode.RightBracket),
            (KeyboardKey.Grave, KeyCode.BackQuote), (KeyboardKey.Delete, KeyCode.Delete), (KeyboardKey.KpDecimal, KeyCode.PadPeriod), (KeyboardKey.KpDivide, KeyCode.PadDivide),
            (KeyboardKey.KpMultiply, KeyCode.PadMultiply), (KeyboardKey.KpSubtract, KeyCode.PadMinus), (KeyboardKey.KpAdd, KeyCode.PadPlus),
            (KeyboardKey.KpEnter, KeyCode.PadEnter), (KeyboardKey.KpEqual, KeyCode.PadEquals), (KeyboardKey.Up, KeyCode.UpArrow), (KeyboardKey.Down, KeyCode.DownArrow),
            (KeyboardKey.Right, KeyCode.RightArrow), (KeyboardKey.Left, KeyCode.LeftArrow), (KeyboardKey.Insert, KeyCode.Insert), (KeyboardKey.Home, KeyCode.Home),
            (KeyboardKey.End, KeyCode.End), (KeyboardKey.PageUp, KeyCode.PageUp), (KeyboardKey.PageDown, KeyCode.PageDown), (KeyboardKey.NumLock, KeyCode.NumLock),
            (KeyboardKey.CapsLock, KeyCode.CapsLock), (KeyboardKey.ScrollLock, KeyCode.ScrollLock), (KeyboardKey.RightShift, KeyCode.RightShift),
            (KeyboardKey.LeftShift, KeyCode.LeftShift), (KeyboardKey.RightControl, KeyCode.RightControl), (KeyboardKey.LeftControl, KeyCode.LeftControl),
            (KeyboardKey.RightAlt, KeyCode.RightAlt), (KeyboardKey.LeftAlt, KeyCode.LeftAlt), (KeyboardKey.RightSuper, KeyCode.RightSuper),
            (KeyboardKey.LeftSuper, KeyCode.LeftSuper), (KeyboardKey.PrintScreen, KeyCode.Print), (KeyboardKey.Pause, KeyCode.Pause), (KeyboardKey.KeyboardMenu, KeyCode.Menu),
        ];
        // Letters, digits and function keys are paired by counting, which relies on both enums
        // numbering them in unbroken runs.
        for (int i = 0; i < 26; i++) keys.Add((KeyboardKey.A + i, KeyCode.A + i));
        for (int i = 0; i < 10; i++)
        {
            keys.Add((KeyboardKey.Zero + i, KeyCode.D0 + i));
            keys.Add((KeyboardKey.Kp0 + i, KeyCode.Pad0 + i));
        }
        for (int i = 0; i < 12; i++) keys.Add((KeyboardKey.F1 + i, KeyCode.F1 + i));
        return [.. keys];
    }
}
