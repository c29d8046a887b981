/*
 * Numbers the keys and describes a touch. InputModule uses a key's number directly as an index
 * into its state arrays, where mouse buttons start at 380, so the numbers of keys have to stay
 * below that.
 */
namespace Engine;

/// <summary>The character code where a key has one, else a number from 256 on. Configuration holds these numbers.</summary>
public enum KeyCode
{
    None = 0, Backspace = 8, Tab = 9, Return = 13, Escape = 27, Space = 32,
    Quote = 39, Comma = 44, Minus = 45, Period = 46, Slash = 47,
    D0 = 48, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    Semicolon = 59, Equals = 61, LeftBracket = 91, Backslash = 92, RightBracket = 93, BackQuote = 96,
    A = 97, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Delete = 127,
    /// <summary>
    /// Counting runs on from 256 to F12: UpArrow is 273, F1 282. A name put in between would shift
    /// those after it.
    /// </summary>
    Pad0 = 256, Pad1, Pad2, Pad3, Pad4, Pad5, Pad6, Pad7, Pad8, Pad9,
    PadPeriod, PadDivide, PadMultiply, PadMinus, PadPlus, PadEnter, PadEquals,
    UpArrow, DownArrow, RightArrow, LeftArrow, Insert, Home, End, PageUp, PageDown,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    NumLock = 300, CapsLock, ScrollLock, RightShift, LeftShift, RightControl, LeftControl, RightAlt, LeftAlt,
    RightSuper = 309, LeftSuper, Print = 316, Pause = 319, Menu = 320,
}

public enum TouchPhase { Began, Moved, Stationary, Ended, Canceled }

public readonly record struct Touch(int Finger, Vector2 Position, Vector2 Delta, TouchPhase Phase);
