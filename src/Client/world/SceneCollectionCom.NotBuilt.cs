namespace Client;

/// <summary>The area around something that can be gathered.</summary>
public partial class SceneCollectionCom : Component
{
    [NotBuilt] public void setCollectionNpcData(NpcVo? npcVo) { }
}
