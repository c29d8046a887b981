/*
 * Keeps one shared instance that shows nothing: playerEffect and onClearGameData have empty
 * bodies, and disEnable merely holds its value.
 */
namespace Client;

public partial class ExpFloatWordMgr : IGameDataManager
{
    static ExpFloatWordMgr? _instance;

    public static ExpFloatWordMgr getInstance() => _instance ??= new ExpFloatWordMgr();

    /// <summary>Words wait while a full window shows.</summary>
    [NotBuilt] public bool disEnable { get; set; }
    [NotBuilt] public void playerEffect(string text, ShowBloodType type) { }
    [NotBuilt] public void onClearGameData() { }
}
