using ContentTool;
using Engine;

namespace Practice.Tests;

/// <summary>The practice world as the server reads it, with the few goods and prices that the tests count on. Its ground is free everywhere.</summary>
static class World
{
    static readonly Lazy<string> folder = new(() =>
    {
        var made = Path.Combine(AppContext.BaseDirectory, "world");
        ContentBuild.Server(new() { Content = Repository.At("content"), Out = made });
        foreach (var file in new[] { "goods.txt", "forge.txt" }) File.Copy(Path.Combine(AppContext.BaseDirectory, file), Path.Combine(made, "server", file), true);
        return Path.Combine(made, "server");
    });

    public static string Folder => folder.Value;
}
