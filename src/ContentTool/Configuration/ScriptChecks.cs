using System.Text;
using Engine;

namespace ContentTool;

/// <summary>The client reads a script when it first needs it, which may be before anything can be said on the screen.</summary>
static class ScriptChecks
{
    public static void Run(BuildContext build)
    {
        foreach (string file in build.Sources.Files("", ".lua"))
            if (LuaState.MistakeIn(Encoding.UTF8.GetBytes(build.Sources.Read(file))) is var (line, text)) build.Error($"{file}({line}): {text}");
    }
}
