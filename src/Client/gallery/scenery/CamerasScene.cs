namespace Client;

/// <summary>Three cameras in one picture: the scene, one that adds to it without clearing, and one in a corner, high above the fog that the others see.</summary>
public sealed class CamerasScene : GalleryScene
{
    public override void Open()
    {
        AddLand(20, new(0.5f, 0.7f, 0.4f));
        (Atmosphere.Fog, Atmosphere.FogColor, Atmosphere.FogStart, Atmosphere.FogEnd) = (true, new(0.75f, 0.8f, 0.85f), 5, 14);
        AddMesh("Red", Mesh.Box(new(2)), Colored("Engine/Lit", new(0.9f, 0.3f, 0.25f), Squares()), new(-3, 1, 2)).Owner.AddComponent<Turning>();
        AddMesh("Blue", Mesh.Box(new(1, 3, 1)), Colored("Engine/Lit", new(0.3f, 0.4f, 0.9f)), new(3, 1.5f, 4));
        AddMesh("Glass", Mesh.Quad(6, 2), Colored("Engine/Transparent", new(0.9f, 0.9f, 0.4f, 0.5f)), new(0, 1.2f, 0));

        var main = AddCamera("MainCamera", new(0, 3.2f, -5.5f), new(0, 1, 2));
        main.Owner.Tag = "MainCamera";
        main.CullingMask = ~(1 << 5);

        // Drawn later, but hidden where the scene is nearer.
        var later = AddMesh("Later", Mesh.Box(new(1.4f)), Colored("Engine/Lit", new(0.9f, 0.7f, 0.2f)), new(0.4f, 0.7f, 3.5f));
        later.Owner.Layer = 5;
        var second = AddCamera("SecondCamera", main.Transform.Position, new(0, 1, 2), 1);
        (second.Clear, second.CullingMask) = (CameraClear.Nothing, 1 << 5);

        var corner = AddCamera("CornerCamera", new(0, 10, 2), new(0, 0, 2.01f), 2);
        (corner.Clear, corner.Background, corner.Viewport) = (CameraClear.Color, new(0.1f, 0.1f, 0.15f), new(0.72f, 0.68f, 0.25f, 0.28f));
        corner.Owner.AddComponent<CameraRenderComponent>();
    }
}
