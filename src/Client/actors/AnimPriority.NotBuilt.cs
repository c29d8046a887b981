/*
 * Offers registerAnimPrioritys with an empty body: calling it registers nothing.
 */
namespace Client;

public static partial class AnimPriority
{
    [NotBuilt] public static void registerAnimPrioritys() { }
}
