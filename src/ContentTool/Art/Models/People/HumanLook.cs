using Engine;

namespace ContentTool;

/// <summary>What tells one person from another: colours, clothes, hair.</summary>
sealed record HumanLook
{
    public Color Skin { get; init; }
    public Color Eyes { get; init; }
    public Color HairColor { get; init; }
    public Color Top { get; init; }
    public Color Trim { get; init; }
    public Color Legs { get; init; }
    public Color Boots { get; init; }
    public Color Gloves { get; init; }
    public Color? Cape { get; init; }
    public Color? Apron { get; init; }
    public string Hair { get; init; } = "short";
    public string Hat { get; init; } = "";
    public string Shoulders { get; init; } = "";
    public string Back { get; init; } = "";
    public string Beard { get; init; } = "";
    /// <summary>What is painted on the chest.</summary>
    public string Front { get; init; } = "";
    public bool Woman { get; init; }
    public bool WideSleeves { get; init; }
    /// <summary>Length of the lower part of the coat, in lengths of the thigh. 0 is none.</summary>
    public float Skirt { get; init; } = 0.8f;
    /// <summary>Thickness of the body against the usual.</summary>
    public float Bulk { get; init; } = 1;
}
