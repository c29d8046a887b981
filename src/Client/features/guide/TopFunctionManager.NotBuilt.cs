/*
 * Hands out one instance, created on first use. Its button dictionary starts empty, and
 * OpenTopFunction does nothing.
 */
namespace Client;

public partial class TopFunctionManager
{
    static TopFunctionManager? _instance;

    public static TopFunctionManager getInstance() => _instance ??= new TopFunctionManager();

    [NotBuilt] public readonly Dictionary<int, ButtonData> m_buttonDict = [];
    [NotBuilt] public int showActBtnsControlLevel;

    [NotBuilt] public void OpenTopFunction() { }
}
