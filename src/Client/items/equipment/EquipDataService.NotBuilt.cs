/*
 * Hands out one lazily created instance whose ready method does nothing.
 */
namespace Client;

public partial class EquipDataService
{
    static EquipDataService? _instance;

    public static EquipDataService getInstance() => _instance ??= new EquipDataService();

    [NotBuilt] public void ready() { }
}
