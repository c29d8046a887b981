/*
 * Queues commands and runs them one at a time from the frame loop. OnAfterFrame polls the running
 * command, completes it when it is done, and in that same frame starts the next one that has not
 * been removed. CommandBase supplies defaults that a command overrides as needed, and CommandBatch
 * groups commands that need no waiting. The manager also keeps a key-value context that commands
 * can share until clear empties it.
 */
namespace Client;

/// <summary>Work that spans frames: started once, polled until it is done, then completed.</summary>
public interface ICommand
{
    void rem();
    bool isRem();
    void Execute();
    void update();
    void complete();
    float progress();
    bool isDone();
}

public delegate void CommandUpdateFunction(ICommand command);
public delegate void CommandCompleteFunction(ICommand command);

/// <summary>
/// By default done at once, so the manager executes such a command in one frame and completes it in
/// the next without calling update. A command that takes time must override isDone.
/// </summary>
public class CommandBase : ICommand
{
    public CommandUpdateFunction? updateFunction;
    public CommandCompleteFunction? completeFunction;
    bool _isRem;

    public virtual void rem() => _isRem = true;
    public virtual bool isRem() => _isRem;
    public virtual void Execute() { }
    public virtual void update() => updateFunction?.Invoke(this);
    public virtual void complete() => completeFunction?.Invoke(this);
    public virtual float progress() => 0;
    public virtual bool isDone() => true;
}

/// <summary>Starts all its commands at once, and looks at none of them afterwards.</summary>
public sealed class CommandBatch : CommandBase
{
    readonly Queue<ICommand> queue = new();

    public void addCommand(ICommand command) => queue.Enqueue(command);

    /// <summary>
    /// Empties the queue as it goes, so a second Execute starts nothing unless commands were added
    /// in between.
    /// </summary>
    public override void Execute()
    {
        while (queue.TryDequeue(out var command)) command.Execute();
    }
}

/// <summary>Runs queued commands strictly one after another; at most one starts in a frame.</summary>
public sealed class CommandManager : Component
{
    static CommandManager? _instance;

    readonly Dictionary<string, object?> context = [];
    readonly Queue<ICommand> queue = new();
    ICommand? curCommand;

    /// <summary>Only remembered: the queue goes on all the same.</summary>
    public bool isStop { get; private set; }

    public static CommandManager? Instance
    {
        get
        {
            if (_instance != null) return _instance;
            // A node of this name without a registered instance gives null and an error instead of
            // a second manager, so callers must be ready for null.
            if (SceneObject.Find("CommandManager") != null)
            {
                Util.LogError("Error!!! CommandManager is already exist!");
                return null;
            }
            var node = new SceneObject("CommandManager");
            Objects.Stay(node);
            return _instance = node.AddComponent<CommandManager>();
        }
    }

    public static CommandManager initForGameObject(SceneObject node)
    {
        // The first manager wins: when one exists, the node passed in is left untouched.
        if (_instance == null) _instance = node.AddComponent<CommandManager>();
        return _instance;
    }

    public void add(ICommand command) => queue.Enqueue(command);

    public void rem(ICommand command)
    {
        // Only marks the command, which stays in the queue and in count() until next() reaches and
        // drops it. The running command has already left the queue, so it is not affected.
        if (queue.Contains(command)) command.rem();
    }

    public int count() => queue.Count;

    public void clear()
    {
        // The running command is marked as removed but never completed; those still queued are
        // dropped without a mark.
        curCommand?.rem();
        curCommand = null;
        StopRoutines();
        context.Clear();
        queue.Clear();
    }

    public void stop() => isStop = true;
    public void run() => isStop = false;
    public float curProgress() => curCommand?.progress() ?? 0;
    public void setData(string key, object? data) => context[key] = data;
    public object? getData(string key) => context.GetValueOrDefault(key);

    public ICommand? next()
    {
        while (queue.TryDequeue(out var command))
            if (!command.isRem()) return command;
        return null;
    }

    public override void OnAfterFrame()
    {
        if (curCommand is { } running)
        {
            if (!running.isDone())
            {
                running.update();
                return;
            }
            // Forgotten before it completes: a completion that fails must not be repeated in every frame.
            curCommand = null;
            running.complete();
        }
        // Set before Execute, so a command that throws while starting is polled in the next frame
        // and not started again. Commands added by the completion above can already be picked
        // here.
        curCommand = next();
        curCommand?.Execute();
    }
}
