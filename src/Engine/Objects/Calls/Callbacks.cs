/*
 * Finds out by reflection what a component class offers and keeps the answer per type. Of makes
 * the entry at the first request; its constructor records the overridden callbacks as bits, along
 * with the types that the class's attributes name. Method looks up further methods by name on
 * demand and caches them in the same entry. Passes reads the bits to choose the lists that a
 * component enters.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

[Flags]
enum Callbacks
{
    None = 0, Created = 1, Enabled = 2, FirstFrame = 4, FixedStep = 8, Frame = 16, AfterFrame = 32, Disabled = 64, Destroyed = 128,
    Paused = 256, QuitAsked = 512, Overlay = 1024, Seen = 2048, Unseen = 4096, TouchEnter = 8192, TouchExit = 16384,
}

/// <summary>What the engine knows about a component class, found out once.</summary>
sealed class ComponentClass
{
    static readonly ConcurrentDictionary<Type, ComponentClass> Known = new();
    /// <summary>
    /// The name ties a flag to its method: Frame stands for Component.OnFrame. A new flag needs a
    /// public method of that name without overloads, or the lookup fails.
    /// </summary>
    static readonly (Callbacks Flag, MethodInfo Method)[] All =
        [.. Enum.GetValues<Callbacks>().Where(f => f != Callbacks.None).Select(f => (f, typeof(Component).GetMethod("On" + f)!))];

    public readonly Callbacks Overridden;
    public readonly Type[] Needed;
    readonly ConcurrentDictionary<string, MethodInfo?> methods = new();
    readonly Type type;

    public static ComponentClass Of(Type type) => Known.GetOrAdd(type, static t => new ComponentClass(t));

    ComponentClass(Type type)
    {
        this.type = type;
        Needed = [.. type.GetCustomAttributes<NeedsAttribute>(true).SelectMany(a => a.Types)];
        foreach (var (flag, method) in All)
        {
            var parameters = Array.ConvertAll(method.GetParameters(), p => p.ParameterType);
            for (var t = type; t != typeof(Component) && t != null; t = t.BaseType)
            {
                var own = t.GetMethod(method.Name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly, parameters);
                // A method that only hides the callback with "new" has another base definition and
                // doesn't count. The walk goes on, since a base class may hold a real override.
                if (own == null || own.GetBaseDefinition() != method) continue;
                Overridden |= flag;
                break;
            }
        }
    }

    /// <summary>A method by name, public or not, with no parameter or one; the most derived class wins.</summary>
    public MethodInfo? Method(string name) => methods.GetOrAdd(name, Search);

    /// <summary>
    /// Going class by class also finds private methods of base classes. A miss is cached as null
    /// too.
    /// </summary>
    MethodInfo? Search(string name)
    {
        const BindingFlags flags = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var t = type; t != null && t != typeof(EngineObject); t = t.BaseType)
        {
            MethodInfo? found = null;
            foreach (var m in t.GetMethods(flags))
            {
                if (m.Name != name || m.IsGenericMethodDefinition || m.GetParameters().Length > 1) continue;
                // Fewer parameters win within one class: Hit() goes before Hit(x).
                if (found == null || m.GetParameters().Length < found.GetParameters().Length) found = m;
            }
            if (found != null) return found;
        }
        return null;
    }
}

/// <summary>Components that are added together with this one. A transform class replaces the plain transform.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = true, AllowMultiple = true)]
public sealed class NeedsAttribute(params Type[] types) : Attribute
{
    public Type[] Types => types;
}
