namespace Client;

/// <summary>Takes hits and draws nothing.</summary>
public sealed class Empty4Raycast : Graphic
{
    protected override void OnBuildMesh(MeshBuilder mesh) { }
}
