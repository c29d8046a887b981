namespace Engine;

public enum LightType { Spot, Directional, Point, Area }
public enum LightShadows { None, Hard, Soft }

/// <summary>On a renderer shine the directional lights whose mask has its layer, up to three, and the four nearest point lights.</summary>
public sealed partial class Light : Component, IColored
{
    public LightType Type { get; set; } = LightType.Directional;
    public Color Color { get; set; } = Color.White;
    public float Intensity { get; set; } = 1;
    public float Range { get; set; } = 10;
    /// <summary>Whole opening of a spot light, in degrees.</summary>
    public float SpotAngle { get; set; } = 30;
    public int CullingMask { get; set; } = -1;
    public LightShadows Shadows { get; set; }
}

/// <summary>Light, fog and sky of the scene.</summary>
public static class Atmosphere
{
    public static Color Ambient { get => State.Ambient; set => State.Ambient = value; }
    public static float AmbientIntensity { get => State.AmbientIntensity; set => State.AmbientIntensity = value; }
    public static bool Fog { get => State.Fog; set => State.Fog = value; }
    public static Color FogColor { get => State.FogColor; set => State.FogColor = value; }
    /// <summary>Distances from the camera where the fog begins and where it hides all.</summary>
    public static float FogStart { get => State.FogStart; set => State.FogStart = value; }
    public static float FogEnd { get => State.FogEnd; set => State.FogEnd = value; }
    /// <summary>The sky near the horizon has the fog's colour, so nothing misses what lies wholly beyond the fog's end: cameras leave it out.</summary>
    public static bool FogHides { get => State.FogHides; set => State.FogHides = value; }
    public static Material? Sky { get => State.Sky.OrNull(); set => State.Sky = value; }
    public static List<Texture?> LightMaps => State.LightMaps;

    /// <summary>Back to a scene without fog and sky.</summary>
    public static void Reset() => Runtime.Current.Module<RenderModule>().Atmosphere = new();

    static AtmosphereState State => Runtime.Current.Module<RenderModule>().Atmosphere;
}

sealed class AtmosphereState
{
    public Color Ambient = new(0.4f, 0.4f, 0.4f), FogColor = Color.Gray;
    public float AmbientIntensity = 1, FogStart, FogEnd = 300;
    public bool Fog, FogHides;
    public Material? Sky;
    public readonly List<Texture?> LightMaps = [];
}

/// <summary>Lays a material over everything that lies in its box or cone, except on ignored layers. It looks along its +z.</summary>
public sealed partial class Projector : Component
{
    public Material? Material { get; set; }
    public int IgnoredLayers { get; set; }
    public bool Orthographic { get; set; }
    public float OrthographicSize { get; set; } = 10;
    public float FieldOfView { get; set; } = 60;
    public float Aspect { get; set; } = 1;
    public float Near { get; set; } = 0.1f;
    public float Far { get; set; } = 100;
}

/// <summary>Detail values of a terrain mesh. The active one is the youngest that runs.</summary>
public sealed partial class TerrainSettings : Component
{
    public float BaseMapDistance { get; set; } = 100;
    public float PixelError { get; set; } = 5;
    public int MaximumHeightMapLevel { get; set; }
    public float DetailDistance { get; set; } = 80;

    public static TerrainSettings? ActiveTerrain => Runtime.Current.Module<RenderModule>().Terrains is [.., var last] ? last : null;
}
