/*
 * Holds a colour as four bytes, reads it from a name or hex digits, and converts implicitly to and
 * from Color. TryParse looks in the name table first and then lets the count of digits decide the
 * layout. Converting from Color clamps and rounds each part, so finer steps are lost, while bytes
 * sent through Color and back return unchanged.
 */
using System.Globalization;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A colour of four bytes, as vertices and pictures hold it.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Color32(byte r, byte g, byte b, byte a = 255) : IEquatable<Color32>
{
    public byte R = r, G = g, B = b, A = a;

    /// <summary>
    /// The lookup ignores case. "green" is half bright here, unlike Color.Green; the full one is
    /// "lime".
    /// </summary>
    static readonly Dictionary<string, Color32> Names = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = new(255, 255, 255), ["black"] = new(0, 0, 0), ["red"] = new(255, 0, 0), ["green"] = new(0, 128, 0),
        ["blue"] = new(0, 0, 255), ["yellow"] = new(255, 255, 0), ["cyan"] = new(0, 255, 255), ["aqua"] = new(0, 255, 255),
        ["magenta"] = new(255, 0, 255), ["fuchsia"] = new(255, 0, 255), ["grey"] = new(128, 128, 128), ["gray"] = new(128, 128, 128),
        ["orange"] = new(255, 165, 0), ["purple"] = new(128, 0, 128), ["brown"] = new(165, 42, 42), ["lime"] = new(0, 255, 0),
        ["maroon"] = new(128, 0, 0), ["navy"] = new(0, 0, 128), ["olive"] = new(128, 128, 0), ["silver"] = new(192, 192, 192),
        ["teal"] = new(0, 128, 128), ["darkblue"] = new(0, 0, 160), ["lightblue"] = new(173, 216, 230), ["clear"] = new(0, 0, 0, 0),
    };

    /// <summary>Reads "#RGB", "#RGBA", "#RRGGBB" or "#RRGGBBAA", with or without "#", or a colour name.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Color32 color)
    {
        text = text.Trim();
        // Looks up the span without making a string, which needs a comparer that supports spans,
        // as OrdinalIgnoreCase does. The "#" is cut off only afterwards, so "#red" is not a name
        // and fails as hex.
        if (Names.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(text, out color)) return true;
        if (text.Length > 0 && text[0] == '#') text = text[1..];
        if (text.Length is not (3 or 4 or 6 or 8) || !uint.TryParse(text, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out uint v))
        {
            // The failed lookup or parse ends with all four bytes 0, alpha included.
            color = default;
            return false;
        }
        // A single digit is doubled by multiplying by 17, since F is 15 and 15 * 17 = 255: "#F80"
        // gives 255, 136, 0. In the long forms the byte cast keeps the lowest eight bits, and
        // three or six digits get alpha 255 from the constructor.
        color = text.Length switch
        {
            3 => new((byte)((v >> 8 & 15) * 17), (byte)((v >> 4 & 15) * 17), (byte)((v & 15) * 17)),
            4 => new((byte)((v >> 12 & 15) * 17), (byte)((v >> 8 & 15) * 17), (byte)((v >> 4 & 15) * 17), (byte)((v & 15) * 17)),
            6 => new((byte)(v >> 16), (byte)(v >> 8), (byte)v),
            _ => new((byte)(v >> 24), (byte)(v >> 16), (byte)(v >> 8), (byte)v),
        };
        return true;
    }

    public static implicit operator Color(Color32 c) => new(c.R / 255f, c.G / 255f, c.B / 255f, c.A / 255f);
    public static implicit operator Color32(Color c) => new(Part(c.R), Part(c.G), Part(c.B), Part(c.A));
    /// <summary>
    /// The clamp keeps the cast within a byte and the added half rounds to nearest, so 0.5 becomes
    /// 128.
    /// </summary>
    static byte Part(float f) => (byte)(Math.Clamp(f, 0, 1) * 255 + 0.5f);

    public static bool operator ==(Color32 a, Color32 b) => a.Equals(b);
    public static bool operator !=(Color32 a, Color32 b) => !a.Equals(b);
    public readonly bool Equals(Color32 o) => R == o.R && G == o.G && B == o.B && A == o.A;
    public override readonly bool Equals(object? o) => o is Color32 c && Equals(c);
    /// <summary>
    /// The four bytes fill the int exactly, so different colours have different hash codes.
    /// </summary>
    public override readonly int GetHashCode() => R << 24 | G << 16 | B << 8 | A;
    public override readonly string ToString() => $"#{R:X2}{G:X2}{B:X2}{A:X2}";
}
