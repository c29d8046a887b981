namespace Client;

/// <summary>What the gather window is opened with.</summary>
[LuaVisible]
public struct CollectionInfo
{
    public NpcVo? npcVo;
    public bool autoCollection;
}

/// <summary>The area around something that can be gathered: it opens the gather window and closes it again.</summary>
[LuaVisible]
public sealed class SceneCollectionCom : Component
{
    const float CheckSeconds = 3;

    /// <summary>Whom the own player gathers from; the window's scripts set it.</summary>
    public static ulong currColloectNpcID;
    /// <summary>The own player stands in such an area.</summary>
    public static bool isTriggerEnter;

    public int CollectionType;
    [LuaHidden] public CollectionInfo collectionInfo;
    float UpdateTime;
    readonly OwnShapes shapes = new();

    public void setCollectionNpcData(NpcVo npcVo) => collectionInfo = new() { npcVo = npcVo };

    [LuaHidden]
    public override void OnFirstFrame()
    {
        if (GetComponent<BoxShape>() != null) return;
        var box = Owner.AddComponent<BoxShape>();
        (box.Center, box.Size, box.Trigger) = (new(0, 1, 0), new(4), true);
    }

    [LuaHidden]
    public override void OnTouchEnter(SceneObject other)
    {
        if (!shapes.Enter(other)) return;
        isTriggerEnter = true;
        if (collectionInfo.npcVo is { } npc && TaskManager.getInstance().isTaskGatherNpc(npc.baseId))
            UIManager.getInstance().Show(UINameDict.CollectionUI, collectionInfo);
    }

    [LuaHidden]
    public override void OnTouchExit(SceneObject other)
    {
        if (!shapes.Exit(other)) return;
        isTriggerEnter = false;
        if (GameMain.getInstance().OrNull()?.m_SelfPlayer?.isGathering() != true) End();
    }

    // Whoever was gathered from may have left without a word.
    [LuaHidden]
    public override void OnFrame()
    {
        if (UpdateTime < CheckSeconds)
        {
            UpdateTime += GameTime.Delta;
            return;
        }
        UpdateTime = 0;
        if (currColloectNpcID != 0 && SceneNpcManager.getInstance().getNpcByTempId(currColloectNpcID) == null) End();
    }

    [LuaHidden]
    public override void OnDestroyed()
    {
        if (collectionInfo.npcVo is { } npc && npc.tempID == currColloectNpcID) End();
    }

    static void End()
    {
        currColloectNpcID = 0;
        UIManager.getInstance().Close(UINameDict.CollectionUI);
    }
}
