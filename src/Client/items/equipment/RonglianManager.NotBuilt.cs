namespace Client;

public partial class RonglianManager
{
    static RonglianManager? _instance;

    public static RonglianManager getInstance() => _instance ??= new RonglianManager();

    [NotBuilt] public void onLoadConfig() { }
    [NotBuilt] public void rqRongLianInfo() { }
}
