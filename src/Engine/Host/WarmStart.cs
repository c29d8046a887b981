using System.Reflection;
using System.Runtime;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// The runtime remembers what a run had to compile, and compiles it beside the start of the next one: a window that opens for the first time, or
/// a first blow, then costs a frame no more than the second.
/// </summary>
public static class WarmStart
{
    internal static void Begin(string folder)
    {
        Directory.CreateDirectory(folder);
        // It reads no record of another build, and doesn't write over one either.
        var name = $"{Environment.Version}-{Build(typeof(WarmStart).Assembly)}-{Build(Assembly.GetEntryAssembly()!)}";
        foreach (var file in Directory.GetFiles(folder))
            if (!Path.GetFileName(file).StartsWith(name, StringComparison.Ordinal)) File.Delete(file);
        KeepFullest(Path.Combine(folder, name), Path.Combine(folder, name + ".most"));
        ProfileOptimization.SetProfileRoot(folder);
        ProfileOptimization.StartProfile(name);
    }

    /// <summary>
    /// Compiles these classes beside the game. A first run has no record, and what it must not stop for is known. No static constructor
    /// runs early: the runtime keeps compiling and running apart, once it records.
    /// </summary>
    public static void Prepare(IEnumerable<Type> classes) => Task.Run(() =>
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        foreach (var type in classes)
            foreach (var method in type.GetMembers(own).OfType<MethodBase>())
                if (method is { IsAbstract: false, ContainsGenericParameters: false }) RuntimeHelpers.PrepareMethod(method.MethodHandle);
    });

    // A short run forgets what a longer one before it has met.
    static void KeepFullest(string last, string fullest)
    {
        if (!File.Exists(last)) return;
        if (!File.Exists(fullest) || new FileInfo(last).Length > new FileInfo(fullest).Length) File.Copy(last, fullest, true);
        else File.Copy(fullest, last, true);
    }

    static string Build(Assembly assembly) => assembly.ManifestModule.ModuleVersionId.ToString("N")[..12];
}
