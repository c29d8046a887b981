/*
 * Hands out one instance, created on first use; ready does nothing.
 */
namespace Client;

public partial class TaskService
{
    static TaskService? _instance;

    public static TaskService getInstance() => _instance ??= new TaskService();

    [NotBuilt] public void ready() { }
}
