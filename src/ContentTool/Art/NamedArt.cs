/*
 * Checks during a build that art named in the sources can be resolved. Check walks through the
 * listed tables, the effect tables and the XML configuration, turns each name into a path and asks
 * build.Resolve for it. What comes back as null goes to Missing, which either writes a tile in
 * place of a picture or reports an error.
 */
using System.Text.RegularExpressions;

namespace ContentTool;

/// <summary>Models, pictures, effects and sounds that tables and configuration name have to exist: the client would only miss them in play.</summary>
static partial class NamedArt
{
    const string Creatures = "ProjectArt/Creatures/";

    /// <summary>
    /// An entry is one way to make a path from a value, so a field may occur twice, as the skill
    /// icon does for its two sizes. Path gets the row as well because of avt_c: a row with
    /// weaponPos leads to weapon/, otherwise a name with a slash is used as it is, and a bare name
    /// is sought in character/.
    /// </summary>
    static readonly (string Table, string[] Fields, Func<SourceRow, string, string> Path)[] Fields =
    [
        ("ObjBase_c", ["iconName"], (_, v) => $"UITexture/Icons/{v}.png"),
        ("ObjBase_c", ["dropStr"], (_, v) => $"{Creatures}MapDrop/{v.Split(',')[0]}"),
        ("SkillBase_c", ["icon"], (_, v) => $"UITexture/skillIcons/{v}.png"),
        // The game hall's edition has larger buttons.
        ("SkillBase_c", ["icon"], (_, v) => $"UITexture/skillIcons/{v}_Win.png"),
        ("NpcBase_c", ["modelName"], (_, v) => Creatures + v),
        ("NpcBase_c", ["headId"], (_, v) => $"UITexture/npc/{v}_head.png"),
        ("NpcAnimCfg_c",
            [
                "idle", "ui_idle", "fightIdle", "run", "die", "attack", "attack1", "attack2", "attack3", "attack4", "hit", "dance", "spell",
                "hang", "birth", "attackStateChange", "jump", "ui_display",
            ],
            (_, v) => Creatures + v),
        ("ModeBase_c", ["pathVo.assetName", "pathVoScence.assetName", "pathVoShow.assetName"], (_, v) => Creatures + v),
        ("avt_c", ["modelName"], (row, v) => Creatures + (row.Find("weaponPos") != null ? "weapon/" : v.Contains('/') ? "" : "character/") + v),
        ("BufferBase_c", ["imgID"], (_, v) => $"UITexture/stateImages/state{v}.png"),
    ];

    [GeneratedRegex("UITexture/[\\w/]+\\.(png|jpg)")]
    private static partial Regex Picture();

    [GeneratedRegex("fileName=\"([^\"]+)\"")]
    private static partial Regex Sound();

    public static void Check(BuildContext build)
    {
        foreach (var (table, fields, path) in Fields) Rows($"tables/{table}.tbl", fields, path);
        foreach (string file in build.Sources.Files("tables/effects", ".tbl"))
            Rows(file, ["actionSpecialEffects"], (_, v) => "ProjectArt/skill/" + v.Split(';')[0]);
        foreach (string file in build.Sources.Files("config", ".xml"))
        {
            string text = build.Sources.Read(file);
            foreach (Match match in Picture().Matches(text)) Need(match, match.Value);
            if (Path.GetFileName(file) == "sounds.xml")
                foreach (Match match in Sound().Matches(text)) Need(match, "Audio/" + match.Groups[1].Value);

            void Need(Match match, string path)
            {
                // The line number is the count of line breaks before the match plus 1, so a match
                // in the first line gives 1.
                if (build.Resolve(path) == null) Missing($"{file}({text.AsSpan(0, match.Index).Count('\n') + 1}): Nothing makes \"{path}\"", path);
            }
        }

        void Rows(string file, string[] fields, Func<SourceRow, string, string> path)
        {
            // A table that the sources don't have is passed over without an error. So are absent
            // fields and the values "" and "0", which name nothing: an iconName of "12;0;15" leads
            // to two checks.
            if (build.Sources.Find(file) == null) return;
            foreach (var row in build.Rows(file))
                foreach (string field in fields)
                    // An item may have an icon for each job.
                    foreach (string value in row.Find(field)?.Split(field == "iconName" ? ';' : '\n') ?? [])
                        if (value is not ("" or "0") && build.Resolve(path(row, value)) == null)
                            Missing(row.Wrong(field, $"Nothing makes \"{path(row, value)}\", which {field} names").Message, path(row, value));
        }

        // A missing picture may have a stand-in.
        void Missing(string complaint, string path)
        {
            // The option helps with paths under UITexture/ alone; a missing model, effect or sound
            // is an error even then.
            if (build.Options.Missing && path.StartsWith("UITexture/", StringComparison.Ordinal))
                build.Write("Assets/" + path, PictureBuilder.Tile(Path.GetFileNameWithoutExtension(path)));
            else build.Error(complaint);
        }
    }
}
