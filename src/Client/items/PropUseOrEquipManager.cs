namespace Client;

/// <summary>Uses items and puts equipment on; the scripts know what each kind of item asks for.</summary>
[LuaVisible]
public sealed class PropUseOrEquipManager
{
    static readonly ScriptManager scripts = new("luaPropUseOrEquipManager");
    static PropUseOrEquipManager? instance;

    PropUseOrEquipManager() { }

    public static PropUseOrEquipManager getInstance() => instance ??= new PropUseOrEquipManager();

    /// <summary>With <paramref name="needOpenUI"/> an item may open its window instead.</summary>
    public bool useProp(PropVo item, uint useNum, bool needOpenUI, int useType) => scripts.Is("useProp", item, useNum, needOpenUI, useType);

    public void usePropItem(uint thisId, uint useNum, int type, uint useArg) => scripts.Call("usePropItem", thisId, useNum, type, useArg);

    /// <summary>Whether the function behind the item is open; without an answer it is.</summary>
    public bool checkFunActivate(uint propId) => scripts.Truth("checkFunActivate", propId) != false;
}
