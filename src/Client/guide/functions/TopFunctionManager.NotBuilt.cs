/*
 * Hands out one TopFunctionManager, made on first request; its OpenTopFunction does nothing.
 */
namespace Client;

public partial class TopFunctionManager
{
    static TopFunctionManager? _instance;

    public static TopFunctionManager getInstance() => _instance ??= new TopFunctionManager();

    [NotBuilt] public void OpenTopFunction() { }
}
