using System.Collections;
using System.Reflection;

namespace Client.Tests;

/// <summary>
/// The switches and singletons of the game belong to the process. This remembers how they were before the first test,
/// and puts them back: values as they were, single instances gone, lists that were empty empty again.
/// </summary>
static class StaticState
{
    static readonly List<(FieldInfo Field, object? Value)> values = [];
    static readonly List<object> emptyLists = [];
    static bool remembered;

    /// <summary>For what changes the state before the first test has begun.</summary>
    public static void RememberNow()
    {
        if (remembered) return;
        var folder = Directory.CreateTempSubdirectory("game-state-");
        using (new Engine.Runtime(new Engine.RuntimeOptions { Folder = folder.FullName })) Reset();
        folder.Delete(true);
    }

    /// <summary>Needs a runtime, since it starts every class that holds state.</summary>
    public static void Reset()
    {
        if (!remembered) Remember();
        remembered = true;
        foreach (var (field, value) in values) field.SetValue(null, value);
        foreach (var list in emptyLists) list.GetType().GetMethod("Clear", [])!.Invoke(list, null);
    }

    static void Remember()
    {
        foreach (var type in typeof(GameMain).Assembly.GetTypes())
        {
            if (type.ContainsGenericParameters || type.IsEnum || type.Name.StartsWith('<')) continue;
            foreach (var field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                if (field.IsLiteral || field.Name.StartsWith("<>", StringComparison.Ordinal)) continue;
                var value = field.GetValue(null);
                if (!field.IsInitOnly)
                {
                    var single = field.FieldType == type;
                    if (single || value is null or ValueType or string) values.Add((field, single ? null : value));
                }
                if (value is IEnumerable list and not string and not Array && !list.Cast<object>().Any() && value.GetType().GetMethod("Clear", []) != null)
                    emptyLists.Add(value);
            }
        }
    }
}
