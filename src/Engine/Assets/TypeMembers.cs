using System.Collections.Concurrent;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Keeps a member out of templates and copies.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NotStoredAttribute : Attribute;

/// <summary>Templates may write the member, but a copy leaves it alone: another member holds the same value.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class NotCopiedAttribute : Attribute;

/// <summary>A public field or property that templates can write.</summary>
sealed class TypeMember
{
    readonly FieldInfo? field;
    readonly PropertyInfo? property;

    public string Name { get; }
    public Type Type { get; }
    public bool CanWrite { get; }
    /// <summary>Part of a copy. Properties of game classes may do anything when they are set, so only plain ones count there.</summary>
    public bool Copied { get; }

    public TypeMember(FieldInfo field)
    {
        this.field = field;
        (Name, Type, CanWrite) = (field.Name, field.FieldType, true);
        Copied = !typeof(Delegate).IsAssignableFrom(Type);
    }

    public TypeMember(PropertyInfo property)
    {
        this.property = property;
        (Name, Type, CanWrite) = (property.Name, property.PropertyType, property.SetMethod is { IsPublic: true });
        var plain = property.DeclaringType!.Assembly == typeof(TypeMember).Assembly
            || property.GetMethod?.IsDefined(typeof(CompilerGeneratedAttribute)) == true;
        Copied = CanWrite && plain && !property.IsDefined(typeof(NotCopiedAttribute)) && property.GetMethod is { IsPublic: true } && !typeof(Delegate).IsAssignableFrom(Type);
    }

    public object? Get(object? target) => field != null ? field.GetValue(target) : property!.GetValue(target);

    public void Set(object? target, object? value)
    {
        if (field != null) field.SetValue(target, value);
        else property!.SetValue(target, value, BindingFlags.DoNotWrapExceptions, null, null, null);
    }
}

/// <summary>The members of a class that templates see, by exact name, inherited ones included.</summary>
sealed class TypeMembers
{
    static readonly ConcurrentDictionary<Type, TypeMembers> Known = new();

    public IReadOnlyDictionary<string, TypeMember> ByName { get; }
    public TypeMember[] Copied { get; }

    public static TypeMembers Of(Type type) => Known.GetOrAdd(type, static t => new TypeMembers(t));

    /// <summary>A static class shows its static properties.</summary>
    TypeMembers(Type type)
    {
        var all = new Dictionary<string, TypeMember>();
        var order = new List<TypeMember>();
        var chain = new List<Type>();
        for (var t = type; t != null && t != typeof(object) && t != typeof(EngineObject) && t != typeof(Component); t = t.BaseType) chain.Add(t);
        chain.Reverse();
        var own = BindingFlags.Public | BindingFlags.DeclaredOnly | (type is { IsAbstract: true, IsSealed: true } ? BindingFlags.Static : BindingFlags.Instance);
        foreach (var t in chain)
        {
            foreach (var field in t.GetFields(own))
                if (!field.IsInitOnly && !field.IsDefined(typeof(NotStoredAttribute))) Add(new(field));
            foreach (var property in t.GetProperties(own))
            {
                if (property.GetIndexParameters().Length > 0 || property.IsDefined(typeof(NotStoredAttribute))) continue;
                var member = new TypeMember(property);
                // A list without a setter is filled in place.
                if (member.CanWrite || TemplateValues.ElementOf(member.Type) != null) Add(member);
            }
        }
        ByName = all;
        Copied = order.Where(m => m.Copied && all[m.Name] == m).ToArray();

        void Add(TypeMember member)
        {
            all[member.Name] = member;
            order.Add(member);
        }
    }
}
