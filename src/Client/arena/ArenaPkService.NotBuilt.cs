/*
 * Creates one shared service on first use; its ready does nothing.
 */
namespace Client;

public partial class ArenaPkService
{
    static ArenaPkService? _instance;

    public static ArenaPkService getInstance() => _instance ??= new ArenaPkService();

    [NotBuilt] public void ready() { }
}
