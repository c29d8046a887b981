namespace Engine;

[Flags]
public enum FontStyle { Normal = 0, Bold = 1, Italic = 2, BoldAndItalic = 3 }

/// <summary>Where something stands in its rectangle, by rows from the top.</summary>
public enum Align { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

public enum HorizontalOverflow { Wrap, Overflow }

public enum VerticalOverflow { Truncate, Overflow }

/// <summary>All that decides how a text is laid out. Area and sizes are in canvas units.</summary>
public struct TextSettings : IEquatable<TextSettings>
{
    public Font Font;
    public int FontSize;
    public FontStyle FontStyle;
    public Color Color;
    public Align Align;
    public float LineSpacing;
    public bool RichText;
    public bool BestFit;
    public int MinSize;
    public int MaxSize;
    public HorizontalOverflow HorizontalOverflow;
    public VerticalOverflow VerticalOverflow;
    /// <summary>Width and height to fill; a width of 0 sets no limit.</summary>
    public Vector2 Area;
    public Vector2 Pivot;
    /// <summary>Pixels of the rasterised size for one canvas unit.</summary>
    public float PixelsPerUnit;

    public TextSettings(Font font, int fontSize)
    {
        Font = font;
        FontSize = fontSize;
        Color = Color.White;
        LineSpacing = 1;
        RichText = true;
        MinSize = 10;
        MaxSize = 40;
        PixelsPerUnit = 1;
        Pivot = new(0.5f, 0.5f);
    }

    public readonly bool Equals(TextSettings o) =>
        ReferenceEquals(Font, o.Font) && FontSize == o.FontSize && FontStyle == o.FontStyle && Color == o.Color && Align == o.Align
        && LineSpacing == o.LineSpacing && RichText == o.RichText && BestFit == o.BestFit && MinSize == o.MinSize && MaxSize == o.MaxSize
        && HorizontalOverflow == o.HorizontalOverflow && VerticalOverflow == o.VerticalOverflow
        && Area == o.Area && Pivot == o.Pivot && PixelsPerUnit == o.PixelsPerUnit;

    public override readonly bool Equals(object? obj) => obj is TextSettings other && Equals(other);
    public override readonly int GetHashCode() => HashCode.Combine(FontSize, FontStyle, Align, Area);
}

/// <summary>A laid-out line: its first character, and its height and upper edge in pixels.</summary>
public readonly record struct TextLine(int FirstCharacter, float Height, float Top);

/// <summary>The pen position before a character, on the baseline, and the way it moves on, in pixels.</summary>
public readonly record struct TextCharacter(Vector2 Pen, float Advance);
