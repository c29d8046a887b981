/*
 * Creates the one shared service on the first call and hands it out afterwards.
 */
namespace Client;

public partial class GuideService
{
    static GuideService? _instance;

    public static GuideService getInstance() => _instance ??= new GuideService();

    [NotBuilt] public void ready() { }
}
