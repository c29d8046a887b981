/*
 * Reaches the components of one object in two ways: Tell finds a method by name and invokes it by
 * reflection, while TellSeen and TellTouch send fixed callbacks through Runtime.Call. Either way
 * an exception is logged for its component and the loop goes on to the next.
 */
using System.Reflection;

namespace Engine;

public sealed partial class SceneObject
{
    /// <summary>Calls a method by name, public or not, on all components of this object. Returns whether one had it.</summary>
    public bool Tell(string method, object? argument = null, bool mustBeHeard = false)
    {
        var heard = false;
        for (var i = 0; i < Components.Count; i++)
        {
            var c = Components[i];
            if (!Has(c) || c.Class.Method(method) is not { } target) continue;
            // Set before the invocation, so a method that throws still counts as heard.
            heard = true;
            Invoke(c, target, argument);
        }
        if (!heard && mustBeHeard) EngineLog.Error($"Nobody on {Path} has a method \"{method}\".");
        return heard;
    }

    static void Invoke(Component c, MethodInfo method, object? argument)
    {
        try
        {
            var parameters = method.GetParameters();
            // Without wrapping, the log shows the method's own exception and not a
            // TargetInvocationException around it.
            if (parameters.Length == 0) method.Invoke(c, BindingFlags.DoNotWrapExceptions, null, null, null);
            else method.Invoke(c, BindingFlags.DoNotWrapExceptions, null, [Fit(argument, parameters[0])], null);
        }
        catch (Exception e)
        {
            EngineLog.Exception(e, $"{c.GetType().Name}.{method.Name} of {c.Owner.Path}");
        }
    }

    /// <summary>
    /// Makes the argument suit the parameter: an int 3 becomes 3f for a float, and null becomes the
    /// declared default, or 0 for an int without one. A failed conversion throws inside Invoke's
    /// try and is logged there.
    /// </summary>
    static object? Fit(object? argument, ParameterInfo parameter)
    {
        var type = parameter.ParameterType;
        if (argument == null) return parameter.HasDefaultValue ? parameter.DefaultValue : type.IsValueType ? Activator.CreateInstance(type) : null;
        if (type.IsInstanceOfType(argument)) return argument;
        if (type.IsEnum) return Enum.ToObject(type, argument);
        return argument is IConvertible && typeof(IConvertible).IsAssignableFrom(type) ? Convert.ChangeType(argument, type) : argument;
    }

    /// <summary>Tells all components that a camera began or ceased to see the object.</summary>
    internal void TellSeen(bool seen) => TellAll(seen ? Callbacks.Seen : Callbacks.Unseen, null);
    internal void TellTouch(bool enter, SceneObject other) => TellAll(enter ? Callbacks.TouchEnter : Callbacks.TouchExit, other);

    void TellAll(Callbacks callback, SceneObject? other)
    {
        var runtime = Runtime.Current;
        for (var i = 0; i < Components.Count; i++)
        {
            var c = Components[i];
            // Components that are not created yet, or are already destroyed, hear nothing.
            if (c.Created && !c.Gone) runtime.Call(c, callback, other);
        }
    }
}
