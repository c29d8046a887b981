/*
 * Holds the single state service, created by the first getInstance call.
 */
namespace Client;

public partial class StateService
{
    static StateService? _instance;

    public static StateService getInstance() => _instance ??= new StateService();

    [NotBuilt] public void ready() { }
}
