/*
 * Lines up pairs of pillars that run off into fog, with coloured lamps between the nearest ones.
 * Everything is built once in Open. The small box in front sits on a layer of its own, which the
 * sun is limited to, so the pillars and the ground get their light from the lamps and the ambient
 * colour.
 */
namespace Client;

/// <summary>Point and spot lights, fog, and a light that reaches one layer only.</summary>
public sealed class LightsScene : GalleryScene
{
    public override void Open()
    {
        Atmosphere.Ambient = new(0.3f, 0.32f, 0.42f);
        (Atmosphere.Fog, Atmosphere.FogColor, Atmosphere.FogStart, Atmosphere.FogEnd) = (true, new(0.25f, 0.3f, 0.4f), 10, 40);
        AddMesh("Ground", Mesh.Ground(80, 80, 110), Colored("Engine/Lit", Color.White), default);
        var box = Mesh.Box(new(1.5f, 4, 1.5f));
        var stone = Colored("Engine/Lit", new(0.8f, 0.8f, 0.8f));
        // The pairs reach from 0 to 76 in depth, well past the fog's end at 40, so the last ones
        // fade out fully.
        for (int i = 0; i < 20; i++)
        {
            AddMesh("Left", box, stone, new(-4, 2, i * 4));
            AddMesh("Right", box, stone, new(4, 2, i * 4));
        }
        AddLamp(LightType.Point, new(-2, 2, 3), Color.Red);
        AddLamp(LightType.Point, new(2, 2, 7), Color.Green);
        AddLamp(LightType.Point, new(-2, 2, 11), new(0.3f, 0.5f, 1));
        // The range of 11 that AddLamp gives is replaced by 14; hanging at 8, the spot reaches the
        // ground.
        var spot = AddLamp(LightType.Spot, new(0, 8, 4), Color.Yellow);
        (spot.SpotAngle, spot.Range) = (50, 14);
        spot.Transform.Forward = -Vector3.UnitY;

        var chosen = AddMesh("Chosen", Mesh.Box(new(1)), stone, new(0, 0.5f, 0));
        chosen.Owner.Layer = 6;
        chosen.Owner.AddComponent<Turning>();
        AddSun(new(0.5f, -1, 1), Color.White).CullingMask = 1 << 6;

        // Clearing to the fog's colour lets distant pillars melt into the background without an
        // edge.
        var camera = AddCamera("MainCamera", new(0, 4.6f, -7), new(0, 1, 6));
        (camera.Clear, camera.Background) = (CameraClear.Color, Atmosphere.FogColor);
    }

    static Light AddLamp(LightType type, Vector3 at, Color color)
    {
        var light = new SceneObject("Lamp").AddComponent<Light>();
        (light.Type, light.Color, light.Range, light.Intensity) = (type, color, 11, 1.6f);
        light.Transform.Position = at;
        return light;
    }
}
