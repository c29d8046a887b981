namespace Client;

/// <summary>Draws all that stands below its object as copies of the first one, each with its own patch of the light map.</summary>
public sealed class Custom : Component
{
    readonly MaterialValues block = new();
    Matrix4x4[] matrix = [];
    Mesh? mesh;

    public Material? material;
    public Texture? lightmapTexture;
    public Texture? grassTexture;

    public override void OnFirstFrame()
    {
        MeshRenderer[] renderers = [.. Owner.FindAllBelow<MeshRenderer>(false)];
        if (renderers.Length == 0 || !material.Alive()) return;
        mesh = renderers[0].Mesh;
        matrix = Array.ConvertAll(renderers, r => r.Transform.LocalToWorld);
        foreach (var renderer in renderers) renderer.Owner.Active = false;
        material.SetKeyword("LIGHTMAP_ON", true);
        material.SetTexture("_MainTex", grassTexture);
        block.SetTexture("_LightMap", lightmapTexture);
        block.SetVectors("_LightmapST", Array.ConvertAll(renderers, r => r.LightMapScaleOffset));
    }

    public override void OnFrame()
    {
        if (mesh.Alive() && material.Alive()) Draw.Instanced(mesh, 0, material, matrix, matrix.Length, block);
    }
}
