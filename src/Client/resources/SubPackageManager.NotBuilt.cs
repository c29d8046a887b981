namespace Client;

public partial class SubPackageManager
{
    static SubPackageManager? instance;

    public static SubPackageManager getInstance() => instance ??= new SubPackageManager();
    [NotBuilt] public bool isInPackage(string abPath) => false;
}
