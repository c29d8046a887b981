/*
 * Runs component callbacks and plain delegates so that an exception ends only that piece of code
 * and goes to EngineLog. Call turns a Callbacks flag into the matching virtual method of a
 * component, and Guard gives delegates the same protection, for instance the due calls in
 * TimedCalls.Run. Both return normally after a failure, so a caller's loop goes on with its next
 * item.
 */
namespace Engine;

public sealed partial class Runtime
{
    /// <summary>Calls a callback when the class overrides it. A failure ends only that callback.</summary>
    internal bool Call(Component c, Callbacks callback, SceneObject? other = null, bool flag = false)
    {
        // Overridden is a bit mask, so a class without the override costs only this test. True
        // also means consent to quit, so such a component refuses nothing.
        if ((c.Class.Overridden & callback) == 0) return true;
        try
        {
            switch (callback)
            {
                case Callbacks.Frame: c.OnFrame(); break;
                case Callbacks.AfterFrame: c.OnAfterFrame(); break;
                case Callbacks.FixedStep: c.OnFixedStep(); break;
                case Callbacks.Created: c.OnCreated(); break;
                case Callbacks.Enabled: c.OnEnabled(); break;
                case Callbacks.FirstFrame: c.OnFirstFrame(); break;
                case Callbacks.Disabled: c.OnDisabled(); break;
                case Callbacks.Destroyed: c.OnDestroyed(); break;
                case Callbacks.Paused: c.OnPaused(flag); break;
                case Callbacks.QuitAsked: return c.OnQuitAsked();
                case Callbacks.Overlay: DrawOverlay(c); break;
                case Callbacks.Seen: c.OnSeen(); break;
                case Callbacks.Unseen: c.OnUnseen(); break;
                // The touch cases need other, which is null by default; SceneObject.TellTouch
                // passes it.
                case Callbacks.TouchEnter: c.OnTouchEnter(other!); break;
                case Callbacks.TouchExit: c.OnTouchExit(other!); break;
            }
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, $"{c.GetType().Name}.On{callback} of {c.Owner.Path}");
        }
        // OnQuitAsked comes here only by throwing, so a failure counts as consent to quit.
        return true;
    }

    partial void DrawOverlay(Component c);

    /// <summary>Runs somebody's callback: a failure is logged with what was being done, and the caller goes on.</summary>
    public static void Guard(Action? action, string doing)
    {
        if (action == null) return;
        try
        {
            action();
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, $"{doing}: {action.Method.DeclaringType?.Name}.{action.Method.Name}");
        }
    }

    public static void Guard<T>(Action<T>? action, T argument, string doing)
    {
        if (action == null) return;
        try
        {
            action(argument);
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, $"{doing}: {action.Method.DeclaringType?.Name}.{action.Method.Name}");
        }
    }
}
