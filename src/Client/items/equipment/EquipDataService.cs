namespace Client;

/// <summary>The scripts answer the server's commands about equipment, so there is nothing to register.</summary>
public sealed class EquipDataService
{
    static EquipDataService? _instance;

    public static EquipDataService getInstance() => _instance ??= new();

    public void ready() { }
}
