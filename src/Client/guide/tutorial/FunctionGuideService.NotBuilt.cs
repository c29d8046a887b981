/*
 * Hands out one instance, created on first use, whose ready does nothing.
 */
namespace Client;

public partial class FunctionGuideService
{
    static FunctionGuideService? _instance;

    public static FunctionGuideService getInstance() => _instance ??= new FunctionGuideService();

    [NotBuilt] public void ready() { }
}
