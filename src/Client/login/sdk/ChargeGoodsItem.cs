namespace Client;

/// <summary>One kind of payment goods.</summary>
[LuaVisible]
public sealed class ChargeGoodsItem
{
    public string id = "";
    public string typeName = "";
}
