/*
 * Tallies events by name while the RecordLog bit is set.
 */
namespace Client;

public sealed partial class EventManager
{
    static partial void Count(string eventName)
    {
        if (DataManager.CheckFpsDebug(EDebugFpsMark.RecordLog)) DataManager.AddEventMsgLog(eventName);
    }
}
