namespace Client;

/// <summary>What a trigger area of the scene announces; the object's name is empty when something else did.</summary>
[LuaVisible]
public sealed class AreaEventParamVo(string pTriggerEventName, string pTarggerObjectName)
{
    public string triggerEventName = pTriggerEventName;
    public string targgerObjectName = pTarggerObjectName;
}
