/*
 * Accepts a collect step with its priority and does nothing with them.
 */
namespace Client;

public static partial class DeviceCollectInfo
{
    [NotBuilt] public static void reportCollectInfo(int step, int priority) { }
}
