namespace Client;

/// <summary>Makes its material when it is first asked for; none without a shader.</summary>
[LuaVisible]
public sealed class RadialBasic : Component
{
    public Shader? shader;
    Material? material;

    public Material? _Material => material ??= shader.Alive() ? new Material(shader) : null;
}

/// <summary>A storm for as long as it takes to look at it.</summary>
public sealed class teststorm : Component
{
    public override void OnFirstFrame() => PostEffectMgr.getInstance().enablePE(PEType.PE_Storm, true);
}
