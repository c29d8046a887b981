using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;
using System.Security.Cryptography;
using System.Text;
using Engine;

namespace ContentTool;

/// <summary>The marks of the methods that kept results come from, remembered for as long as the program is the same.</summary>
sealed class KnownCode(string file)
{
    Dictionary<string, string>? marks;

    public string Of(MethodBase method)
    {
        marks ??= Load();
        string name = $"{method.DeclaringType}.{method.Name}";
        if (marks.TryGetValue(name, out string? known)) return known;
        string mark = marks[name] = CodeMark.Of(method);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllLines(file, marks.Select(pair => $"{pair.Key}={pair.Value}").Prepend(CodeMark.OfAll));
        return mark;
    }

    Dictionary<string, string> Load()
    {
        string[] lines = File.Exists(file) ? File.ReadAllLines(file) : [];
        return lines.Length == 0 || lines[0] != CodeMark.OfAll ? [] : lines.Skip(1).Select(line => line.Split('=')).ToDictionary(pair => pair[0], pair => pair[1]);
    }
}

/// <summary>
/// A checksum over all code of ours that a method can reach, found by following its instructions. Whoever edits a generator, or a class of
/// the engine that it uses, changes the mark; edits elsewhere don't.
/// </summary>
/// <remarks>What is only reached by name, through reflection, is not seen.</remarks>
sealed class CodeMark
{
    const BindingFlags All = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    static readonly Assembly[] Ours = [typeof(ContentBuild).Assembly, typeof(Client.Program).Assembly, typeof(EngineObject).Assembly];
    static readonly OpCode[] Short = new OpCode[256], Long = new OpCode[256];

    readonly HashSet<MethodBase> seen = [];
    readonly HashSet<Type> touched = [], made = [];
    readonly Stack<MethodBase> open = new();
    readonly List<string> lines = [];

    static CodeMark()
    {
        foreach (var field in typeof(OpCodes).GetFields())
            if (field.GetValue(null) is OpCode code) (code.Size == 1 ? Short : Long)[code.Value & 0xFF] = code;
    }

    /// <summary>Differs whenever one of the assemblies was compiled from other sources.</summary>
    public static string OfAll { get; } = string.Join(' ', Ours.Select(a => a.ManifestModule.ModuleVersionId));

    public static string Of(MethodBase method)
    {
        var mark = new CodeMark();
        mark.Reach(method);
        while (mark.open.TryPop(out var next)) mark.Read(next);
        mark.lines.Sort(StringComparer.Ordinal);
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', mark.lines))));
    }

    void Reach(MethodBase method)
    {
        if (method.DeclaringType is not { IsArray: false } type || !Ours.Contains(type.Assembly)) return;
        // All closed forms of a generic method share one body.
        method = method.Module.ResolveMethod(method.MetadataToken)!;
        if (!seen.Add(method)) return;
        open.Push(method);
        Touch(type);
        if (method is ConstructorInfo { IsStatic: false }) Make(method.DeclaringType!);
    }

    void Touch(Type type)
    {
        if (!Ours.Contains(type.Assembly)) return;
        if (type.IsGenericType) type = type.GetGenericTypeDefinition();
        if (touched.Add(type) && type.TypeInitializer is { } initializer) Reach(initializer);
    }

    // An object that exists may be called through any base class or interface.
    void Make(Type type)
    {
        if (!made.Add(type)) return;
        foreach (var method in type.GetMethods(All))
            if (method.IsVirtual) Reach(method);
    }

    void Read(MethodBase method)
    {
        var text = new StringBuilder(method.DeclaringType + " " + method);
        if (method.GetMethodBody() is { } body)
        {
            byte[] code = body.GetILAsByteArray()!;
            var typeArguments = method.DeclaringType!.GetGenericArguments();
            var methodArguments = method.IsGenericMethod ? method.GetGenericArguments() : [];
            for (int at = 0; at < code.Length;)
            {
                var instruction = code[at] == 0xFE ? Long[code[++at]] : Short[code[at]];
                at++;
                text.Append(' ').Append(instruction.Value);
                int size = instruction.OperandType switch
                {
                    OperandType.InlineNone => 0,
                    OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                    OperandType.InlineVar => 2,
                    OperandType.InlineI8 or OperandType.InlineR => 8,
                    OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                    _ => 4,
                };
                // Numbers of members and texts change with every edit, what they stand for doesn't.
                switch (instruction.OperandType)
                {
                    case OperandType.InlineString:
                        text.Append(method.Module.ResolveString(BitConverter.ToInt32(code, at)));
                        break;
                    case OperandType.InlineField or OperandType.InlineMethod or OperandType.InlineTok or OperandType.InlineType:
                        var member = method.Module.ResolveMember(BitConverter.ToInt32(code, at), typeArguments, methodArguments)!;
                        text.Append(member.DeclaringType).Append(member);
                        if (member is MethodBase called) Reach(called);
                        else Touch(member as Type ?? member.DeclaringType!);
                        break;
                    default:
                        text.Append(Convert.ToHexString(code, at, size));
                        break;
                }
                at += size;
            }
        }
        lines.Add(text.ToString());
    }
}
