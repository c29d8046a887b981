/*
 * Holds a colour as four floats and converts it to and from hex text and packed bytes. Reading
 * goes through FromBytes, which divides by 255; writing goes through Byte, which clamps and
 * rounds. The operators do not clamp, so parts may leave the range 0 to 1 until they are packed.
 */
using System.Globalization;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A colour with parts from 0 to 1, as stored: nothing converts it to linear light.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Color : IEquatable<Color>
{
    /// <summary>
    /// With the sequential layout the order of these fields is their order in memory, so changing
    /// it changes what raw copies contain.
    /// </summary>
    public float R, G, B, A;

    public Color(float r, float g, float b, float a = 1) { R = r; G = g; B = b; A = a; }
    public Color(Vector4 v) { R = v.X; G = v.Y; B = v.Z; A = v.W; }

    public static Color White => new(1, 1, 1);
    public static Color Black => new(0, 0, 0);
    public static Color Clear => new(0, 0, 0, 0);
    public static Color Red => new(1, 0, 0);
    public static Color Green => new(0, 1, 0);
    public static Color Blue => new(0, 0, 1);
    public static Color Yellow => new(1, 0.92f, 0.016f);
    public static Color Magenta => new(1, 0, 1);
    public static Color Gray => new(0.5f, 0.5f, 0.5f);

    public static Color FromBytes(int r, int g, int b, int a = 255) => new(r / 255f, g / 255f, b / 255f, a / 255f);

    /// <summary>Reads "RRGGBB" or "RRGGBBAA", with or without "#".</summary>
    public static bool TryParseHex(ReadOnlySpan<char> text, out Color color)
    {
        // A failed parse leaves White in the out value, not a transparent colour.
        color = White;
        if (text.Length > 0 && text[0] == '#') text = text[1..];
        // At most eight digits pass, so the number always fits a uint. The hex style accepts no
        // sign, blank or "0x".
        if (text.Length is not (6 or 8)) return false;
        if (!uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var v)) return false;
        // Six digits move up one byte to make room for full alpha: "FF8000" becomes FF8000FF, read
        // as 255, 128, 0, 255.
        if (text.Length == 6) v = v << 8 | 0xFF;
        color = FromBytes((int)(v >> 24), (int)(v >> 16 & 255), (int)(v >> 8 & 255), (int)(v & 255));
        return true;
    }

    /// <summary>
    /// Throws where TryParseHex returns false, so text that may be malformed belongs there.
    /// </summary>
    public static Color FromHex(ReadOnlySpan<char> text) =>
        TryParseHex(text, out var color) ? color : throw new FormatException($"Not a colour: {text}");

    /// <summary>Red in the lowest byte, alpha in the highest: the order of bytes in memory is R, G, B, A.</summary>
    public readonly uint ToRgba() => Byte(R) | Byte(G) << 8 | Byte(B) << 16 | Byte(A) << 24;

    public readonly string ToHex() => $"{Byte(R):X2}{Byte(G):X2}{Byte(B):X2}{Byte(A):X2}";

    /// <summary>
    /// Adding a half before the cast rounds to nearest: 0.5 gives 128. The clamp comes first, so a
    /// part can't spill into its neighbour's bits in ToRgba.
    /// </summary>
    static uint Byte(float part) => (uint)(Math.Clamp(part, 0, 1) * 255 + 0.5f);

    public readonly Color WithAlpha(float a) => new(R, G, B, a);
    public readonly Vector4 ToVector4() => new(R, G, B, A);

    /// <summary>The factor is held between 0 and 1.</summary>
    public static Color Lerp(Color a, Color b, float t)
    {
        t = Math.Clamp(t, 0, 1);
        // The difference may be negative, which works because the operators don't clamp: from 1 to
        // 0 at 0.25 is 1 - 0.25 = 0.75.
        return a + (b - a) * t;
    }

    public static Color operator +(Color a, Color b) => new(a.R + b.R, a.G + b.G, a.B + b.B, a.A + b.A);
    public static Color operator -(Color a, Color b) => new(a.R - b.R, a.G - b.G, a.B - b.B, a.A - b.A);
    public static Color operator *(Color a, Color b) => new(a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A);
    public static Color operator *(Color a, float f) => new(a.R * f, a.G * f, a.B * f, a.A * f);
    /// <summary>
    /// Compares the floats exactly, so two colours with the same hex text can still be unequal.
    /// </summary>
    public static bool operator ==(Color a, Color b) => a.R == b.R && a.G == b.G && a.B == b.B && a.A == b.A;
    public static bool operator !=(Color a, Color b) => !(a == b);

    public readonly bool Equals(Color other) => this == other;
    public override readonly bool Equals(object? obj) => obj is Color other && this == other;
    public override readonly int GetHashCode() => HashCode.Combine(R, G, B, A);
    public override readonly string ToString() => "#" + ToHex();
}
