namespace Client;

/// <summary>What the model preview shows.</summary>
[LuaVisible]
public sealed class ModelShow
{
    public int modelId;
    public int type;
    public int rankLv;
    public Vector3 param;
    public Vector3 param1;
    public Vector3 param2;
    public string param3 = "";
    public object? objParam1;
    public object? objParam2;
    public bool attrShow = true;

    /// <summary>The copy shows the attributes, whatever the source does.</summary>
    public ModelShow clone()
    {
        var copy = (ModelShow)MemberwiseClone();
        copy.attrShow = true;
        return copy;
    }
}
