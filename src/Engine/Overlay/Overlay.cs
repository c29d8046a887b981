namespace Engine;

public enum OverlayAlign { Left, Center, Right }

/// <summary>How the overlay writes a text.</summary>
public sealed record OverlayStyle(int FontSize = 16, OverlayAlign Align = OverlayAlign.Left)
{
    public Color Color { get; init; } = Color.White;
}

/// <summary>
/// Drawing without objects, for <see cref="Component.OnOverlay"/> only. It runs several times a frame, so it must not count time.
/// Positions are in render pixels, origin top left, y down. A width or height of 0 follows the content.
/// </summary>
public static class Overlay
{
    static OverlayModule State => Runtime.Current.Module<OverlayModule>();

    /// <summary>Colours everything that follows; back to white after each component.</summary>
    public static Color Tint { get => State.Tint; set => State.Tint = value; }

    public static void Label(string text, float width = 0, float height = 0, OverlayStyle? style = null) => State.Label(text, width, height, style);
    /// <summary>True in the pass in which it was pressed and released.</summary>
    public static bool Button(string text, float width = 0, float height = 0) => State.Button(text, width, height);
    /// <summary>Returns the new value.</summary>
    public static bool Toggle(bool value, string text, float width = 0, float height = 0) => State.Toggle(value, text, width, height);
    /// <summary>Returns the edited text.</summary>
    public static string TextField(string text, float width = 0, float height = 0) => State.TextField(text, width, height);
    /// <summary>Keys belong to a text field of the overlay.</summary>
    public static bool Typing => State.Typing;

    public static void Label(Rect place, string text, OverlayStyle? style = null) => State.Label(place, text, style);
    public static bool Button(Rect place, string text) => State.Button(place, text);
    public static void Texture(Rect place, Texture? texture, Color color) => State.Texture(place, texture, color);

    public static void Space(float pixels) => State.Space(pixels, flexible: false);
    /// <summary>Takes what is left of the row or column.</summary>
    public static void FlexibleSpace() => State.Space(0, flexible: true);

    public static void BeginRow(float width = 0, float height = 0) => State.Begin(OverlayModule.Way.Row, width, height);
    public static void EndRow() => State.End(OverlayModule.Way.Row);
    public static void BeginColumn(float width = 0, float height = 0) => State.Begin(OverlayModule.Way.Column, width, height);
    public static void EndColumn() => State.End(OverlayModule.Way.Column);
    public static void BeginArea(Rect place) => State.BeginArea(place);
    public static void EndArea() => State.End(OverlayModule.Way.Area);

    /// <summary>Returns the new scroll position; the caller keeps it.</summary>
    public static Vector2 BeginScroll(Vector2 position, float width = 0, float height = 0) => State.BeginScroll(position, width, height);
    public static void EndScroll() => State.End(OverlayModule.Way.Scroll);

    public static Vector2 Measure(string text, OverlayStyle? style = null, float width = 0) => State.Measure(text, style, width);

    /// <summary>A line between two points of the world, as the main camera sees them.</summary>
    public static void Line(Vector3 from, Vector3 to, Color color, float thickness = 1) => State.Line(from, to, color, thickness);
}
