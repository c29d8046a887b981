namespace Client;

/// <summary>Colours of an amount that suffices and of one that doesn't.</summary>
public static class ColorUtils
{
    public const string ENOUGHT_COLOR = "#00FF00FF";
    public const string NOTENOUGHT_COLOR = "#FF0000FF";
}
