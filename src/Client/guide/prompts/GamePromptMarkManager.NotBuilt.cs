/*
 * Creates one shared instance on first use; its two [NotBuilt] methods have empty bodies.
 */
namespace Client;

public partial class GamePromptMarkManager
{
    static GamePromptMarkManager? _instance;

    public static GamePromptMarkManager getInstance() => _instance ??= new GamePromptMarkManager();

    [NotBuilt] public void enterGame() { }
    [NotBuilt] public void onLoadConfig() { }
}
