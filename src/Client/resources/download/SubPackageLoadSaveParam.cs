namespace Client;

/// <summary>A request for a sub-package.</summary>
[LuaVisible]
public sealed class SubPackageLoadSaveParam
{
    /// <summary>0 asks for nothing.</summary>
    public int packageId;
    public string abpath = "";
    public GameResProgressPrinter? printer;
    public OnEvent? callback;

    public bool isValid() => packageId != 0;
}
