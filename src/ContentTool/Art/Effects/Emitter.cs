using System.Globalization;
using System.Numerics;
using System.Text;
using Engine;

namespace ContentTool;

/// <summary>
/// One emitter of an effect, in the terms of the component <see cref="Particles"/>. Lengths and speeds are those of an effect of size 1.
/// </summary>
sealed record Emitter(string Texture)
{
    /// <summary>Lies over what is behind it, as smoke does; otherwise it adds its light.</summary>
    public bool Covers { get; init; }
    /// <summary>The shared mesh that each particle shows.</summary>
    public string? Mesh { get; init; }
    public Vector3 At { get; init; }
    public Vector3 Turn { get; init; }
    /// <summary>The effect's own, unless it is named.</summary>
    public string? Layer { get; init; }

    public bool Loop { get; init; } = true;
    public float Duration { get; init; } = 5;
    public float Delay { get; init; }
    /// <summary>Particles a second.</summary>
    public float Rate { get; init; }
    /// <summary>Particles at the beginning of each round.</summary>
    public int Burst { get; init; }
    /// <summary>The particles stay where they came out when the effect moves on.</summary>
    public bool StaysBehind { get; init; }

    public EmitterShape Shape { get; init; }
    public float Radius { get; init; } = 1;
    /// <summary>How far a cone opens, in degrees.</summary>
    public float Angle { get; init; } = 25;
    public Vector3 Box { get; init; } = Vector3.One;

    // From the least to the greatest.
    public Vector2 Life { get; init; }
    public Vector2 Speed { get; init; }
    public Vector2 Size { get; init; } = Vector2.One;
    public Vector2 Rotation { get; init; }
    public Vector2 Spin { get; init; }

    /// <summary>Downwards. Less than 0 rises.</summary>
    public float Gravity { get; init; }
    public ParticleLook Look { get; init; }
    public float Stretch { get; init; } = 0.1f;
    /// <summary>How near a camera has to be to what is too small from afar; 0 sets no limit.</summary>
    public float SeenWithin { get; init; }

    public (float At, float Value)[] Sizes { get; init; } = [];
    public (float At, float Value)[] Speeds { get; init; } = [];
    public (float At, Color Color)[] Colors { get; init; } = [];

    /// <summary>Shows one particle, which stands still, and ends.</summary>
    public static Emitter Once(string texture, float seconds) =>
        new(texture) { Loop = false, Duration = 0.1f, Burst = 1, Life = new(seconds) };

    /// <summary>Shows one particle for as long as the effect lasts. Its changes begin anew after so many seconds.</summary>
    public static Emitter Always(string texture, float seconds) =>
        new(texture) { Duration = seconds, Burst = 1, Life = new(seconds) };

    /// <summary>One colour that comes and goes.</summary>
    public static (float At, Color Color)[] Fade(Color color, params (float At, float Light)[] keys) =>
        [.. keys.Select(k => (k.At, color.WithAlpha(k.Light)))];

    /// <param name="folder">Where the textures' materials lie.</param>
    public void Write(StringBuilder text, string name, float size, string folder)
    {
        string material = Texture == "solid" ? EffectBuilder.Shared + "solid.mat" : $"{folder}{Texture}_{(Covers ? "mix" : "add")}.mat";
        string layer = Layer == null ? "" : $" layer=\"{Layer}\"";
        text.Append($"""<object name="{name}"{layer} at="{N(At * size)}" turn="{N(Turn)}"> <Particles SharedMaterial="@{material}" """);
        if (Mesh != null) text.Append($"""Look="Mesh" Mesh="@{EffectBuilder.Shared}{Mesh}.mesh" """);
        else Put("Look", Look.ToString(), "Billboard");
        Put("Stretch", N(Stretch), "0.1");
        Put("Loop", Loop ? "true" : "false", "true");
        Put("Duration", N(Duration), "5");
        Put("StartDelay", N(Delay), "0");
        Put("LocalSpace", StaysBehind ? "false" : "true", "true");
        Put("Rate", N(Rate), "10");
        Put("Shape", Shape.ToString(), "Cone");
        Put("Radius", N(Radius * size), "1");
        Put("Angle", N(Angle), "25");
        Put("Box", N(Box * size), "1,1,1");
        Put("Life", N(Life), "5,5");
        Put("Speed", N(Speed * size), "5,5");
        Put("Size", N(Size * size), "1,1");
        Put("Rotation", N(Rotation), "0,0");
        Put("Spin", N(Spin), "0,0");
        Put("Gravity", N(Gravity), "0");
        Put("SeenWithin", N(SeenWithin), "0");
        text.Append('>');
        if (Burst > 0) text.Append($"""<Bursts><burst Time="0" Count="{Burst}"/></Bursts>""");
        Keys("SizeOverLife", Sizes, "Value", N);
        Keys("SpeedOverLife", Speeds, "Value", N);
        Keys("ColorOverLife", Colors, "Color", c => "#" + c.ToHex());
        text.Append("</Particles> </object>\n");

        // What the component has anyway is left out.
        void Put(string field, string value, string usual)
        {
            if (value != usual) text.Append($"""{field}="{value}" """);
        }

        void Keys<T>(string list, (float At, T Value)[] keys, string field, Func<T, string> write)
        {
            if (keys.Length == 0) return;
            text.Append($"<{list}>");
            foreach (var (at, value) in keys) text.Append($"""<key At="{N(at)}" {field}="{write(value)}"/>""");
            text.Append($"</{list}>");
        }
    }

    static string N(float number) => number.ToString("0.####", CultureInfo.InvariantCulture);
    static string N(Vector2 v) => $"{N(v.X)},{N(v.Y)}";
    static string N(Vector3 v) => $"{N(v.X)},{N(v.Y)},{N(v.Z)}";
}
