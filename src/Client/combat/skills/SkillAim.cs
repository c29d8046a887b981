namespace Client;

/// <summary>Lays an arrow on the ground, however uneven that is, from whoever aims to where the skill will end.</summary>
[LuaVisible]
public sealed class SkillAim : Component
{
    const float Width = 1.6f, Above = 8;

    public void point(Vector3 from, float yaw, float reach)
    {
        if (GetComponent<Projector>() is not { Material: { } arrow } projector) return;
        projector.IgnoredLayers = ~Layers.Mask("Terrain");
        (projector.OrthographicSize, projector.Aspect) = (reach / 2, Width / reach);
        arrow.SetFloat("_Length", reach);
        var way = Vector3.Transform(Vector3.UnitZ, Quaternion.CreateFromAxisAngle(Vector3.UnitY, yaw * Geo.ToRadians));
        Transform.Position = from + way * (reach / 2) + new Vector3(0, Above, 0);
        Transform.Euler = new(90, yaw, 0);
    }
}
