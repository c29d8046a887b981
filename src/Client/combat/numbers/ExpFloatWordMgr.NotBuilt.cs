namespace Client;

public partial class ExpFloatWordMgr : IGameDataManager
{
    static ExpFloatWordMgr? _instance;

    public static ExpFloatWordMgr getInstance() => _instance ??= new ExpFloatWordMgr();

    [NotBuilt] public void playerEffect(string text, ShowBloodType type) { }
    [NotBuilt] public void onClearGameData() { }
}
