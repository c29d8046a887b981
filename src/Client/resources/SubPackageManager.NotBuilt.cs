/*
 * A singleton made on first use, for which no path counts as being in a package.
 */
namespace Client;

public partial class SubPackageManager
{
    static SubPackageManager? instance;

    public static SubPackageManager getInstance() => instance ??= new SubPackageManager();
    [NotBuilt] public void onConfirmLoad(SubPackageLoadSaveParam data) { }
    [NotBuilt] public bool isInPackage(string abPath) => false;
}
