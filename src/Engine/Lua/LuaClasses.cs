/*
 * Lets Lua scripts reach members of C# classes by name. LuaClasses.Find looks a member up by
 * reflection, keeps what the attributes or the lists given to Show allow, and compiles an
 * expression tree that reads arguments from the Lua stack, does the access and pushes the results;
 * the invoker returns how many it pushed. Found members and misses are both cached for the
 * process, so Show has to run before the first lookup it should affect. A name with several
 * methods becomes a LuaOverloads, which at each call asks its LuaOverload entries for their
 * distance and runs the nearest.
 */
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;
using System.Xml;

namespace Engine;

/// <summary>
/// The numbers matter: Overloads computes a kind as the number of results, capped at 2, plus 1, and
/// keeps the highest among several methods.
/// </summary>
enum LuaMemberKind { Nothing = 1, One = 2, Many = 3, Value = 4 }

/// <summary>One member as scripts use it. Made once for the process, at its first use.</summary>
sealed record LuaMember(LuaMemberKind Kind, LuaInvoker Invoke);

/// <summary>Which members of C# classes scripts see, and the code that reaches them.</summary>
static class LuaClasses
{
    /// <summary>
    /// DeclaredOnly, because Chain visits each base type itself and Sees judges a member by the
    /// type that declares it.
    /// </summary>
    const BindingFlags Own = BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Generic types stand here by their definition, as Sees looks them up. An empty list shows
    /// every public member that isn't hidden.
    /// </summary>
    static readonly ConcurrentDictionary<Type, string[]> Shown = new();
    static readonly ConcurrentDictionary<(Type, string, bool Write), LuaMember?> Members = new();
    static readonly ConcurrentDictionary<Type, LuaMember?> Constructors = new();

    static LuaClasses()
    {
        string[] counted = ["Count", "Contains", "Clear", "Add", "Remove"];
        Show(typeof(List<>), [.. counted, "Insert", "RemoveAt", "IndexOf", "Reverse", "AddRange"]);
        // Array is the base class of every array type, so Chain gets here from int[] as well.
        Show(typeof(Array), "Length");
        Show(typeof(Dictionary<,>), "Count", "ContainsKey", "Clear", "Remove", "Keys", "Values", "TryGetValue", "Add");
        Show(typeof(HashSet<>), counted);
        Show(typeof(Queue<>), "Count", "Clear", "Enqueue", "Dequeue", "Peek");
        // Reached through the interfaces, this gives Count to collections with no entry of their
        // own, such as the Keys of a Dictionary.
        Show(typeof(IReadOnlyCollection<>), "Count");
        Show(typeof(KeyValuePair<,>), "Key", "Value");
        Show(typeof(DateTime), "Year", "Month", "Day", "Hour", "Minute", "Second", "DayOfWeek", "DayOfYear", "Date", "Ticks", "AddDays", "AddHours", "AddMinutes", "AddSeconds", "ToString");
        Show(typeof(TimeSpan), "Days", "Hours", "Minutes", "Seconds", "TotalDays", "TotalHours", "TotalMinutes", "TotalSeconds", "Ticks");
        Show(typeof(XmlNode), "Name", "Attributes", "ChildNodes", "FirstChild", "NextSibling", "ParentNode", "InnerText", "Value", "HasChildNodes", "SelectSingleNode", "SelectNodes");
        // What XmlElement overrides, such as Name, is not listed here and is passed over; the
        // search goes on to XmlNode, and the virtual call still ends in the override.
        Show(typeof(XmlElement), "GetAttribute", "HasAttribute");
        Show(typeof(XmlNodeList), "Count", "Item");
        Show(typeof(XmlNamedNodeMap), "Count", "GetNamedItem", "Item");
        Show(typeof(Bounds));
    }

    public static void Show(Type type, params string[] members) => Shown[type] = members;

    public static bool IsShown(Type type) => type.IsDefined(typeof(LuaVisibleAttribute), false) || Shown.ContainsKey(type);

    /// <summary>
    /// LuaHidden on the member wins over everything else. Attributes are read without inheritance,
    /// so one on a base class or an overridden member doesn't count here.
    /// </summary>
    static bool Sees(Type declaring, MemberInfo member)
    {
        if (member.IsDefined(typeof(LuaHiddenAttribute), false)) return false;
        if (member.IsDefined(typeof(LuaVisibleAttribute), false) || declaring.IsDefined(typeof(LuaVisibleAttribute), false)) return true;
        var definition = declaring.IsGenericType ? declaring.GetGenericTypeDefinition() : declaring;
        return Shown.TryGetValue(definition, out var names) && (names.Length == 0 || names.Contains(member.Name));
    }

    /// <summary>
    /// Goes from the type itself up to object and only then to the interfaces, so that Search meets
    /// the nearest declaration first.
    /// </summary>
    static IEnumerable<Type> Chain(Type type)
    {
        for (var t = type; t != null; t = t.BaseType) yield return t;
        foreach (var t in type.GetInterfaces()) yield return t;
    }

    /// <summary>
    /// Null means that nothing visible has this name or, for writing, that it can't be set. That
    /// answer is cached like any other.
    /// </summary>
    public static LuaMember? Find(Type type, string name, bool write) =>
        Members.GetOrAdd((type, name, write), static key => Search(key.Item1, key.Item2, key.Write));

    /// <summary>
    /// The first visible field or property ends the search, unless methods of that name were found
    /// nearer to the type; methods are gathered along the chain. Writing gathers none, so the name
    /// of a method gives null there.
    /// </summary>
    static LuaMember? Search(Type type, string name, bool write)
    {
        var methods = new List<MethodInfo>();
        foreach (var declaring in Chain(type))
        {
            foreach (var member in declaring.GetMember(name, Own))
            {
                if (!Sees(declaring, member)) continue;
                switch (member)
                {
                    case FieldInfo field when methods.Count == 0:
                        // A readonly field or a constant gives null at once; base classes are not
                        // asked for another member of the name.
                        return write ? field.IsInitOnly || field.IsLiteral ? null : Setter(field, field.FieldType, field.IsStatic) : Getter(field, field.IsStatic);
                    case PropertyInfo property when methods.Count == 0 && property.GetIndexParameters().Length == 0 && !property.PropertyType.IsByRefLike:
                        if (write) return property.SetMethod is { IsPublic: true } set ? Setter(property, property.PropertyType, set.IsStatic) : null;
                        return property.GetMethod is { IsPublic: true } get ? Getter(property, get.IsStatic) : null;
                    // An override and the method it replaces turn up at different steps of the
                    // chain; comparing parameters keeps only the nearest.
                    case MethodInfo method when !write && Callable(method) && !methods.Exists(m => SameParameters(m, method)):
                        methods.Add(method);
                        break;
                }
            }
            // Overloads of base classes join in; an interface only helps where the class itself shows nothing.
            if (declaring == typeof(object) && methods.Count > 0) break;
        }
        return methods.Count == 0 ? null : Overloads(type, name, [.. methods]);
    }

    /// <summary>
    /// Arguments and results go through generic methods of LuaState, and pointers and ref structs
    /// such as Span can't be their type arguments here. By-ref parameters are accepted, because
    /// Caller gives them a variable of the bare type.
    /// </summary>
    static bool Callable(MethodBase method) => !method.IsGenericMethodDefinition
        && Array.TrueForAll(method.GetParameters(), p => !Bare(p.ParameterType).IsByRefLike && !Bare(p.ParameterType).IsPointer)
        && (method is not MethodInfo m || !m.ReturnType.IsByRefLike && !m.ReturnType.IsByRef && !m.ReturnType.IsPointer);

    static bool SameParameters(MethodInfo a, MethodInfo b) =>
        a.GetParameters().Select(p => p.ParameterType).SequenceEqual(b.GetParameters().Select(p => p.ParameterType));

    static Type Bare(Type type) => type.IsByRef ? type.GetElementType()! : type;

    public static LuaMember? Constructor(Type type) => Constructors.GetOrAdd(type, static t =>
    {
        if (t.IsAbstract || typeof(Component).IsAssignableFrom(t)) return null;
        var all = t.GetConstructors().Where(c => Callable(c) && Sees(t, c)).ToArray<MethodBase>();
        if (all.Length > 0) return Overloads(t, t.Name, all);
        // Reflection lists no constructor for a struct that declares none, so it is made as its
        // default value. The same happens when Sees turns its constructors down, as for DateTime,
        // whose list names none.
        if (!t.IsValueType) return null;
        return new(LuaMemberKind.One, Compile((s, l, _) => Expression.Block(PushResult(s, l, Expression.Default(t)), Expression.Constant(1))));
    });

    // ---- Code. The compiled functions have the parameters (state, stack, number of arguments).

    static readonly ParameterExpression State = Expression.Parameter(typeof(LuaState)), Stack = Expression.Parameter(typeof(nint)), Count = Expression.Parameter(typeof(int));

    /// <summary>
    /// Expression trees bind parameters by identity, not by name, so the lambda and all code built
    /// for its body must use these same three objects.
    /// </summary>
    static LuaInvoker Compile(Func<Expression, Expression, Expression, Expression> body) =>
        new LuaCode(Expression.Lambda<LuaInvoker>(body(State, Stack, Count), State, Stack, Count)).Invoke;

    static readonly MethodInfo PushMethod = Method(nameof(LuaState.Push)), ArgumentMethod = Method(nameof(LuaState.Argument)),
        SelfMethod = Method(nameof(LuaState.Self)), RestMethod = Method(nameof(LuaState.Rest));

    /// <summary>
    /// Each name must stand for exactly one non-public instance method: a second overload makes
    /// GetMethod throw, and a public method isn't found.
    /// </summary>
    static MethodInfo Method(string name) => typeof(LuaState).GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic)!;

    /// <summary>
    /// The type argument of Push is the declared type of the expression, not the type the object
    /// has at run time.
    /// </summary>
    static Expression PushResult(Expression state, Expression l, Expression value) => Expression.Call(state, PushMethod.MakeGenericMethod(value.Type), l, value);

    static Expression Self(Type declaring)
    {
        // Unbox refers to the value inside the box instead of copying it, so setters and methods
        // that change a struct work on the very box that LuaState.Self returned.
        if (declaring.IsValueType) return Expression.Unbox(Expression.Call(State, SelfMethod.MakeGenericMethod(typeof(object)), Stack), declaring);
        return Expression.Call(State, SelfMethod.MakeGenericMethod(declaring), Stack);
    }

    static LuaMember Getter(MemberInfo member, bool isStatic)
    {
        var access = Expression.MakeMemberAccess(isStatic ? null : Self(member.DeclaringType!), member);
        return new(LuaMemberKind.Value, Compile((s, l, _) => Expression.Block(PushResult(s, l, access), Expression.Constant(1))));
    }

    static LuaMember Setter(MemberInfo member, Type type, bool isStatic)
    {
        var access = Expression.MakeMemberAccess(isStatic ? null : Self(member.DeclaringType!), member);
        // The value is read from place 2 for static members too, unlike the arguments of static
        // methods, which start at place 1.
        var value = Expression.Call(State, ArgumentMethod.MakeGenericMethod(type), Stack, Expression.Constant(2), Expression.Constant(0));
        return new(LuaMemberKind.Value, Compile((_, _, _) => Expression.Block(Expression.Assign(access, value), Expression.Constant(0))));
    }

    static LuaMember Overloads(Type type, string name, MethodBase[] methods)
    {
        var kind = LuaMemberKind.Nothing;
        foreach (var method in methods)
        {
            // Dictionary.TryGetValue returns a bool and has one out parameter: 2 results, so the
            // kind is 3, Many. A constructor counts as 1, and an in parameter adds nothing.
            var results = (method is MethodInfo { ReturnType: var r } && r == typeof(void) ? 0 : 1) + method.GetParameters().Count(p => p.ParameterType.IsByRef && !p.IsIn);
            kind = (LuaMemberKind)Math.Max((int)kind, Math.Min(results, 2) + 1);
        }
        if (methods.Length == 1) return new(kind, Caller(methods[0]));
        // Each form is compiled only when it is first chosen, since choosing needs just the
        // parameter types.
        var group = new LuaOverloads($"{type.Name}.{name}", Array.ConvertAll(methods, m => new LuaOverload(m, new Lazy<LuaInvoker>(() => Caller(m)))));
        return new(kind, group.Invoke);
    }

    static LuaInvoker Caller(MethodBase method)
    {
        // For an instance method place 1 holds the object, so its arguments start at 2.
        var first = method.IsStatic || method.IsConstructor ? 1 : 2;
        var variables = new List<ParameterExpression>();
        var steps = new List<Expression>();
        var arguments = new List<Expression>();
        var outputs = new List<ParameterExpression>();
        foreach (var parameter in method.GetParameters())
        {
            var place = first + parameter.Position;
            var type = Bare(parameter.ParameterType);
            Expression value;
            if (parameter.IsDefined(typeof(ParamArrayAttribute)) && type.IsArray)
            {
                // Takes all arguments from this place on, which is why it needs the number of
                // arguments.
                value = Expression.Call(State, RestMethod.MakeGenericMethod(type.GetElementType()!), Stack, Expression.Constant(place), Count);
            }
            else
            {
                value = Expression.Call(State, ArgumentMethod.MakeGenericMethod(type), Stack, Expression.Constant(place), Expression.Constant(parameter.Position + 1));
                // The default is used only when the script gave too few arguments: with a place of
                // 3 and a count of 2. A default of null isn't handled here and leaves the reading
                // to LuaState.Argument.
                if (parameter.HasDefaultValue && parameter.DefaultValue is { } given)
                    value = Expression.Condition(Expression.LessThan(Count, Expression.Constant(place)), Default(given, type), value);
            }
            if (!parameter.ParameterType.IsByRef) { arguments.Add(value); continue; }
            // By-ref parameters need a variable to point to. A ref is read and handed back, an out
            // only handed back, an in only read.
            var variable = Expression.Variable(type);
            variables.Add(variable);
            if (!parameter.IsOut) steps.Add(Expression.Assign(variable, value));
            if (!parameter.IsIn) outputs.Add(variable);
            arguments.Add(variable);
        }
        Expression call = method switch
        {
            ConstructorInfo make => Expression.New(make, arguments),
            MethodInfo m when m.IsStatic => Expression.Call(m, arguments),
            _ => Expression.Call(Self(method.DeclaringType!), (MethodInfo)method, arguments),
        };
        var results = outputs.Count;
        if (call.Type == typeof(void))
        {
            steps.Add(call);
        }
        else
        {
            // The arguments are read before anything is pushed over them.
            var result = Expression.Variable(call.Type);
            variables.Add(result);
            steps.Add(Expression.Assign(result, call));
            steps.Add(PushResult(State, Stack, result));
            results++;
        }
        // Outputs follow the return value in the order of the parameters: TryGetValue pushes the
        // bool, then the value, and returns 2.
        foreach (var output in outputs) steps.Add(PushResult(State, Stack, output));
        steps.Add(Expression.Constant(results));
        return Compile((_, _, _) => Expression.Block(variables, steps));
    }

    /// <summary>
    /// The default may come as the plain number of an enum, so it is made an enum value first;
    /// Convert then also lifts it to a nullable type. For a DayOfWeek? parameter, 1 becomes Monday.
    /// </summary>
    static Expression Default(object given, Type type)
    {
        var bare = Nullable.GetUnderlyingType(type) ?? type;
        var value = bare.IsEnum ? Enum.ToObject(bare, given) : given;
        return Expression.Convert(Expression.Constant(value), type);
    }
}

sealed class LuaOverload
{
    readonly Lazy<LuaInvoker> invoke;
    readonly Type[] parameters;
    /// <summary>
    /// Here results counts only the out parameters at the end; one that stands before an ordinary
    /// parameter stays among parameters.
    /// </summary>
    readonly int needed, results;
    readonly bool open;

    public LuaOverload(MethodBase method, Lazy<LuaInvoker> invoke)
    {
        this.invoke = invoke;
        var all = method.GetParameters();
        // What only comes back is no argument. Scripts hand over nothing for it, or something that only holds its place.
        while (all.Length > 0 && all[^1].IsOut) (all, results) = (all[..^1], results + 1);
        parameters = Array.ConvertAll(all, p => p.ParameterType.IsByRef ? p.ParameterType.GetElementType()! : p.ParameterType);
        needed = all.Count(p => !p.HasDefaultValue && !p.IsDefined(typeof(ParamArrayAttribute)));
        open = all.Length > 0 && all[^1].IsDefined(typeof(ParamArrayAttribute));
        // The number of stack places before the first argument, which the count of a call
        // includes.
        Self = !method.IsStatic && !method.IsConstructor ? 1 : 0;
    }

    public int Self { get; }
    public LuaInvoker Invoke => invoke.Value;

    /// <summary>The lowest fits best: first the number of arguments counts, then how close their types are. Negative: impossible.</summary>
    public int Distance(LuaState state, nint l, int count)
    {
        var given = count - Self;
        // Surplus arguments may be place holders for the out parameters cut off above. TryGetValue
        // with two arguments has 1 parameter and 1 such result, so given becomes max(1, 2 - 1) = 1
        // and costs nothing.
        if (!open && given > parameters.Length) given = Math.Max(parameters.Length, given - results);
        // A wrong number is dear but not impossible. With two parameters, the second optional, one
        // argument costs 100, none costs 1100 and three cost 2100. An open form that has enough
        // starts at 500, so an exact count goes before it.
        var distance = given < needed ? 1000 + (needed - given) * 100
            : given > parameters.Length && !open ? 2000 + (given - parameters.Length) * 100
            : open ? 500 : (parameters.Length - given) * 100;
        for (var i = 0; i < parameters.Length && i < given; i++)
        {
            // The first argument for a params array is compared with the element type and, if that
            // fails, with the array type itself. Those after it are not compared.
            var type = open && i == parameters.Length - 1 ? parameters[i].GetElementType()! : parameters[i];
            var step = state.Distance(l, i + 1 + Self, type);
            if (step < 0 && type != parameters[i]) step = state.Distance(l, i + 1 + Self, parameters[i]);
            if (step < 0) return -1;
            distance += step;
        }
        return distance;
    }
}

sealed class LuaOverloads(string name, LuaOverload[] all)
{
    public int Invoke(LuaState state, nint l, int count)
    {
        LuaOverload? best = null;
        var least = int.MaxValue;
        foreach (var overload in all)
        {
            var distance = overload.Distance(state, l, count);
            // On a tie the earlier form stays. Search lists methods of the nearest class first, so
            // those win over base classes.
            if (distance < 0 || distance >= least) continue;
            (best, least) = (overload, distance);
        }
        if (best == null) throw new LuaException($"No form of {name} takes ({state.Describe(l, count)})");
        return best.Invoke(state, l, count);
    }
}
