using System.Collections.Concurrent;
using System.Linq.Expressions;

namespace Engine;

/// <summary>
/// The code behind a member. Compiling it takes a millisecond, and a window that opens for the first time uses dozens: so it is interpreted until
/// the compiled form is there.
/// </summary>
sealed class LuaCode
{
    // The main thread adds, the compiler's thread takes.
    static readonly BlockingCollection<(LuaCode, Expression<LuaInvoker>)> waiting = [];

    volatile LuaInvoker form;

    static LuaCode() => new Thread(static () =>
    {
        foreach (var (code, text) in waiting.GetConsumingEnumerable())
            try { code.form = text.Compile(); }
            catch (Exception e) { EngineLog.Error("What scripts use stays slow", e); }
    }) { IsBackground = true, Name = "Script members", Priority = ThreadPriority.BelowNormal }.Start();

    // Whoever only asks whether there is such a member never calls it.
    public LuaCode(Expression<LuaInvoker> text) => form = (state, l, count) =>
    {
        form = text.Compile(preferInterpretation: true);
        waiting.Add((this, text));
        return form(state, l, count);
    };

    public int Invoke(LuaState state, nint l, int count) => form(state, l, count);
}
