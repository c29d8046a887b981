/*
 * Copies text sources into the project folders that the table of folders assigns to them, choosing
 * files by extension.
 */
namespace ContentTool;

/// <summary>Sources that the client reads as they stand: scripts, materials, hand-written clips, fonts, shaders.</summary>
static class TextAssets
{
    static readonly (string Folder, string Target, string[] Extensions)[] Copied =
    [
        ("lua", "Assets/Lua", [".lua"]),
        ("art/Materials", "Assets/Resources/Materials", [".mat"]),
        ("art/Animation", "Assets/Resources/Animation", [".anim", ".animator"]),
        ("art/Font", "Assets/Resources/Font", [".fontsettings"]),
        ("art/Shader", "Assets/Resources/Shader", [".shader"]),
    ];

    public static void Build(BuildContext build)
    {
        foreach (var (folder, target, extensions) in Copied)
            foreach (string file in build.Sources.Files(folder, extensions))
                build.Write(target + file[folder.Length..], build.Sources.Read(file));
    }
}
