/*
 * A singleton made on first use, whose start, stop and update calls return without effect.
 */
namespace Client;

public partial class ResTestor
{
    static ResTestor? instance;

    public static ResTestor getInstance() => instance ??= new ResTestor();
    [NotBuilt] public void startRunTest() { }
    [NotBuilt] public void stopRunTest() { }
    [NotBuilt] public void updateResTest() { }
}
