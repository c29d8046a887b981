namespace Client;

public partial class TaskService
{
    static TaskService? _instance;

    public static TaskService getInstance() => _instance ??= new TaskService();

    [NotBuilt] public void ready() { }
    /// <summary>The NPC visited last; 0 for none.</summary>
    [NotBuilt] public ulong oldVisitNpcTempId { get; set; }
}
