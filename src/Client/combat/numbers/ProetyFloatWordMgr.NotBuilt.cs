/*
 * Keeps one shared instance whose playerEffect takes a text and shows nothing.
 */
namespace Client;

public partial class ProetyFloatWordMgr
{
    static ProetyFloatWordMgr? _instance;

    public static ProetyFloatWordMgr getInstance() => _instance ??= new ProetyFloatWordMgr();

    [NotBuilt] public void playerEffect(string text) { }
}
