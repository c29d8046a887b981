/*
 * Hands out one shared manager, created at the first getInstance, whose rqUIOptAccCollect does
 * nothing.
 */
namespace Client;

public partial class EventTrackingManager
{
    static EventTrackingManager? _instance;

    public static EventTrackingManager getInstance() => _instance ??= new EventTrackingManager();

    [NotBuilt] public void rqUIOptAccCollect(int uiID, int step) { }
}
