namespace Client;

/// <summary>Explains an item wherever a window embeds it. All it shows is its script's.</summary>
[LuaVisible]
public sealed class ItemToolTips : UIControllerBase
{
    public override void Init()
    {
        if (new ScriptManager("luaToolTipsManager").Get<LuaTableRef>("getItemToolTipsController", this) is { } table) bindScript(table);
        base.Init();
    }

    public void setQuickBuy(bool b) => GameLuaClient.callMememberFunc(luaObj, "setQuickBuy", b);
}

/// <summary>All of it is its script's.</summary>
public sealed class HunLingPoTips : UIControllerBase;
