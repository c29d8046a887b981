namespace Client;

public partial class BuffManager
{
    static BuffManager? _instance;

    public static BuffManager getInstance() => _instance ??= new BuffManager();

    /// <summary>The first buff row that puts its owner into this state.</summary>
    public BuffBaseVo? getBuffBaseVoByState(int state)
    {
        GameTblManager.getInstance().ForEachBuffListByRoleState((uint)state, _ => true, out object? row);
        return row as BuffBaseVo;
    }
}
