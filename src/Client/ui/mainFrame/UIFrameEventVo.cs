namespace Client;

/// <summary>Tells which page of the main frame has opened or closed.</summary>
[LuaVisible]
public sealed class UIFrameEventVo(UIFrameElementBase element)
{
    public readonly string uiName = element.uiName;
    public readonly Transform transform = element.Transform;
}
