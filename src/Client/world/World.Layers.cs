namespace Client;

public sealed partial class World
{
    public const string TAG_Player = "Player";
    public const string TAG_Role = "Role";
    public const string TAG_Npc = "Npc";

    /// <summary>Moves an object and all below it to a layer; its effects go to a layer of their own.</summary>
    public static void setObjectLayerId(SceneObject? obj, int dstLayer, int effectLayer, int effectDstLayer)
    {
        if (!obj.Alive()) return;
        if (obj.Layer == effectLayer) obj.Layer = effectDstLayer;
        else if (obj.Layer != effectDstLayer) obj.Layer = dstLayer;
        var node = obj.Transform;
        for (int i = 0; i < node.ChildCount; i++) setObjectLayerId(node.Child(i).Owner, dstLayer, effectLayer, effectDstLayer);
    }
}
