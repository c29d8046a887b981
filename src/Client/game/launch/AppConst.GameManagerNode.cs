namespace Client;

public static partial class AppConst
{
    /// <summary>Creates the object that carries the managers through all scene loads; does nothing when it exists.</summary>
    public static void initGameManagerNode()
    {
        if (SceneObject.Find(GameManagerGO) != null) return;
        var node = CreateNode();
        node.AddComponent<CheckBackApp>();
        node.AddComponent<SDKLoginProxy>();
        if (debugShow) node.AddComponent<ShowDebugInPhone>();
    }
}
