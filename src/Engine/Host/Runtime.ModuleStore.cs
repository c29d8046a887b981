namespace Engine;

public sealed partial class Runtime
{
    static int slots;

    // Each module class has a fixed place, so finding one costs an array access.
    static class Slot<T>
    {
        public static readonly int Index = Interlocked.Increment(ref slots) - 1;
    }

    RuntimeModule?[] modules = new RuntimeModule?[32];
    readonly List<RuntimeModule> started = [];

    /// <summary>The module of that class; created at first use.</summary>
    public T Module<T>() where T : RuntimeModule, new()
    {
        var i = Slot<T>.Index;
        if (i < modules.Length && modules[i] is { } known) return (T)known;
        if (i >= modules.Length) Array.Resize(ref modules, i + 16);
        var module = new T { Runtime = this };
        modules[i] = module;
        started.Add(module);
        module.OnStart();
        return module;
    }
}
