/*
 * Turns a clip's field name into something that reads and writes one float on a live object. Make
 * parses the name and finds the component and its member, and MakeTyped picks a Typed<T> for the
 * member's type. Rig keeps the result and calls Blend whenever it applies a clip. Blend works
 * through Value, which Typed<T> maps to a whole float, int or bool, or to one part of a vector or
 * colour.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Sets one number of an object or of one of its components. Common types go through delegates, so that playing allocates nothing.</summary>
abstract class ValueBinding
{
    readonly EngineObject owner;

    protected ValueBinding(EngineObject owner) => this.owner = owner;

    protected abstract float Value { get; set; }

    public void Blend(float value, float weight)
    {
        if (owner.Gone) return;
        // From 2 towards 4 at weight 0.25 gives 2.5; at full weight the old number plays no part.
        Value = weight >= 1 ? value : Value + (value - Value) * weight;
    }

    /// <summary>"Active", or "Class.Member" with a part for vectors and colours: "Image.Color.A".</summary>
    public static ValueBinding? Make(Transform target, string field)
    {
        if (field == "Active") return new Typed<bool>(target.Owner, () => target.Owner.Active, v => target.Owner.Active = v, "");
        var parts = field.Split('.');
        if (parts.Length is 2 or 3 && ComponentTypes.TryGet(parts[0], out var type) && target.Owner.GetComponent(type) is { } component)
        {
            var part = parts.Length == 3 ? parts[2] : "";
            const BindingFlags flags = BindingFlags.Instance | BindingFlags.Public;
            // A property has to be readable too, since blending starts from its value; a public
            // field of that name is tried next.
            var made = component.GetType().GetProperty(parts[1], flags) is { CanRead: true, CanWrite: true } property
                ? MakeTyped(component, property, property.PropertyType, part) : null;
            if (made == null && component.GetType().GetField(parts[1], flags) is { } open) made = MakeTyped(component, open, open.FieldType, part);
            if (made != null) return made;
        }
        EngineLog.Warning($"A clip wants to move \"{field}\" of {target.Owner.Path}, which has no such number.");
        return null;
    }

    static ValueBinding? MakeTyped(Component owner, MemberInfo member, Type type, string part)
    {
        if (type == typeof(float)) return Bind<float>();
        if (type == typeof(int)) return Bind<int>();
        if (type == typeof(bool)) return Bind<bool>();
        if (type == typeof(Vector2)) return Bind<Vector2>();
        if (type == typeof(Vector3)) return Bind<Vector3>();
        if (type == typeof(Vector4)) return Bind<Vector4>();
        return type == typeof(Color) ? Bind<Color>() : null;

        ValueBinding? Bind<T>() where T : struct
        {
            if (!Typed<T>.Knows(part)) return null;
            // A property's accessors become delegates bound to the component, so T isn't boxed; a
            // field has none and goes through reflection.
            return member is PropertyInfo property
                ? new Typed<T>(owner, property.GetMethod!.CreateDelegate<Func<T>>(owner), property.SetMethod!.CreateDelegate<Action<T>>(owner), part)
                : new Typed<T>(owner, () => (T)((FieldInfo)member).GetValue(owner)!, v => ((FieldInfo)member).SetValue(owner, v), part);
        }
    }

    sealed class Typed<T>(EngineObject owner, Func<T> get, Action<T> set, string part) : ValueBinding(owner) where T : struct
    {
        readonly int place = PlaceOf(part);

        static int PlaceOf(string part) => part switch { "X" or "R" => 0, "Y" or "G" => 1, "Z" or "B" => 2, "W" or "A" => 3, _ => -1 };

        static int Parts => default(T) switch { Vector2 => 2, Vector3 => 3, Vector4 or Color => 4, _ => 0 };

        /// <summary>
        /// A single number takes no part, and a vector needs one within its size: "Z" fits a
        /// Vector3 but not a Vector2. Value relies on this when it steps through the struct's
        /// memory.
        /// </summary>
        public static bool Knows(string part) => Parts == 0 ? part.Length == 0 : PlaceOf(part) is >= 0 and var place && place < Parts;

        protected override float Value
        {
            get
            {
                var value = get();
                // Treats the struct as a row of floats, so place 2 is Z or B.
                if (place >= 0) return Unsafe.Add(ref Unsafe.As<T, float>(ref value), place);
                if (typeof(T) == typeof(float)) return (float)(object)value;
                if (typeof(T) == typeof(int)) return (int)(object)value;
                return (bool)(object)value ? 1 : 0;
            }
            // An int is rounded, and a bool is true from 0.5 up.
            set
            {
                if (place >= 0)
                {
                    // The getter hands out a copy, so the whole value is read, changed in one part
                    // and set again; the other parts stay.
                    var whole = get();
                    Unsafe.Add(ref Unsafe.As<T, float>(ref whole), place) = value;
                    set(whole);
                }
                else if (typeof(T) == typeof(float)) set((T)(object)value);
                else if (typeof(T) == typeof(int)) set((T)(object)(int)MathF.Round(value));
                else set((T)(object)(value >= 0.5f));
            }
        }
    }
}
