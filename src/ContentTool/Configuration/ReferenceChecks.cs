/*
 * Gathers the ids that the sources define, by kind, and reports places that name an id outside
 * them. Run reads both tables through Values, which turns a source and a short field expression
 * into pairs of place and value, whichever of maps, documents, scripts or table rows holds them.
 * Its local Check splits a value into ids and looks them up in the sets that Run has filled first.
 * Same then compares ids of the client with rows of the server, Unused looks for drops and talks
 * that nothing leads to, and Twice for ids given more than once. Findings go to build.Error, or to
 * build.Doubt for activities.
 */
using System.Text.RegularExpressions;
using Client;
using Practice;

namespace ContentTool;

/// <summary>What one source says of another: numbers and names that nothing has, and rows that the other side lacks.</summary>
static partial class ReferenceChecks
{
    /// <summary>Where the numbers and names of each kind stand: a source and its field, as <see cref="Values"/> reads them.</summary>
    static readonly (string Kind, string Called, string Source, string Field)[] kinds =
    [
        ("item", "item", "tables/ObjBase_c", "id"), ("being", "person or monster", "tables/NpcBase_c", "npcId"), ("map", "map", "tables/Map_c", "mapId"),
        ("skill", "skill", "tables/SkillBase_c", "skillId"), ("buff", "buff", "tables/BufferBase_c", "id"), ("effect", "effect", "tables/effects", "magicId"),
        ("look", "look in avt_c", "tables/avt_c", "guiseId"), ("mount", "mount in ModeBase_c", "tables/ModeBase_c", "horseId type=1"),
        ("wing", "wing in ModeBase_c", "tables/ModeBase_c", "horseId type=2"), ("light", "light", "tables/modelLight", "lightId"),
        ("find", "find in drops.txt", "server/drops", "key"), ("talk", "word in talk.txt", "server/talk", "key"), ("served", "row in server/npcs.txt for", "server/npcs", "id"),
        ("dungeon", "row in server/dungeons.txt for map", "server/dungeons", "map"),
        ("waves", "row with fights=1 in server/npcs.txt for", "server/npcs", "id fights=1"), ("inside", "row with mapType=2 in tables/Map_c.tbl for map", "tables/Map_c", "mapId mapType=2"),
        ("activity", "activity in lua/Data/activities.lua", "lua/Data/activities", "id"),
        ("task", "task", "config/tasks.xml", "task@id"), ("sound", "sound", "config/sounds.xml", "soundCfg/s@id"), ("camera", "camera", "config/cameras.xml", "camera@id"),
        ("tip", "tip", "config/tooltips.xml", "obj@id"), ("window", "window in config/UIConfig", "config/UIConfig", "PopUIElement/element@uiName"),
        ("trigger", "trigger", "config/triggers.xml", "trigger@triggerId"), ("guide", "guide", "config/guides.xml", "guide@id"),
        ("scene", "map picture", "maps", "map"), ("picture", "map picture", "maps", "name"), ("itemType", "PropType in config/GameConfig", "config/GameConfig", "PropType@type"),
        ("button", "button in config/GameConfig", "config/GameConfig", "GameButton/b@id"),
    ];

    /// <summary>
    /// Who names them. What the server's own tables name stands in the list of their fields. "#1" is the first part of a value such as "1003,3";
    /// without it each entry counts, but not the number of pieces behind it.
    /// </summary>
    static readonly (string Source, string Field, string Kind)[] references =
    [
        ("maps", "npc", "being"), ("maps", "monster", "being"), ("maps", "npc", "served"), ("maps", "monster", "served"), ("maps", "drops", "item"),
        ("tables/SkillBase_c", "effectStr", "effect"), ("tables/SkillBase_c", "hitTriggerSkillID", "skill"),
        ("tables/BufferBase_c", "effectID", "effect"), ("tables/BufferBase_c", "morphModelIdArr", "look"), ("tables/ObjBase_c", "repeatUseValue1", "skill"), ("tables/ObjBase_c", "propType", "itemType"),
        ("tables/ObjectUpBase_c", "needMaterial#1", "item"), ("tables/NpcBase_c", "deathMagicID", "effect"), ("tables/ModeBase_c", "modelLightId", "light"),
        ("tables/avt_c", "lightId", "light"), ("tables/effects", "childMagic", "effect"), ("tables/effects", "soundId", "sound"),
        ("tables/Map_c", "mapFileName", "scene"), ("tables/Map_c", "xmlfile", "picture"), ("tables/Map_c", "mapIcon", "picture"),
        ("tables/Map_c", "cameraID", "camera"), ("tables/Map_c", "assistantCameraID", "camera"), ("tables/Map_c", "iosVerfiyingAssistantCameraID", "camera"),
        ("tables/Map_c", "enterMapPlayMagicId", "effect"), ("tables/Map_c", "leaveMapPlayMagicId", "effect"),
        ("config/GameConfig", "b@hoverTipsId", "tip"), ("config/GameConfig", "childBtn@triggerId", "trigger"), ("config/GameConfig", "opt@ui", "window"),
        ("config/GameConfig", "AllianceFeat@allianceFeatId", "item"), ("config/GameConfig", "job@skillHitEffect", "effect"),
        ("config/GameConfig", "job@defaultWeapon", "look"), ("config/GameConfig", "job@defaultWing", "wing"), ("config/GameConfig", "jobModel@moveBrickModelId", "look"),
        ("config/GameConfig", "jobModel@marryModelId", "look"), ("config/GameConfig", "soft@id", "mount"), ("config/GameConfig", "ship@avatarId", "look"),
        ("config/GameConfig", "WarShipSkill/skill@id", "skill"), ("config/GameConfig", "form@skillIds", "skill"), ("config/GameConfig", "state@magicID", "effect"),
        ("config/UIConfig", "element@openSoundId", "sound"), ("config/UIConfig", "element@openSoundID", "sound"),
        ("config/global", "arenaMapInfo@mapId", "map"), ("config/global", "roleSceneMonster/look@handId", "look"), ("config/global", "roleSceneMonster/look@wingId", "wing"),
        ("config/global", "moveBrickCfg@weaponStr", "look"), ("config/global", "bombMan@weaponid", "look"), ("config/global", "GuildRenameCfg@id", "item"),
        ("config/global", "RenameCfg@id", "item"), ("config/global", "petals@horseId", "mount"), ("config/global", "horseRanks/rank@horseId", "mount"),
        ("config/global", "dye@huanhuaId", "mount"), ("config/global", "dye/element@model", "mount"), ("config/global", "LoginSceneResource@lightID", "light"),
        ("config/global", "showStudyGuideSkills@skillIds", "skill"), ("config/global", "birthMap@fileName", "scene"), ("config/global", "changeMapHidePop@popName", "window"),
        ("config/SkillCameraConfig.xml", "camera@id type=1", "skill"), ("config/SkillCameraConfig.xml", "camera@id type=2", "being"),
        ("config/equip.xml", "obj@id", "item"), ("config/equip.xml", "prop@objID", "item"), ("config/equip.xml", "quality@items", "item"),
        ("config/gifts.xml", "gift@propId", "item"), ("config/gifts.xml", "gift@prop", "item"), ("config/guideConfig.xml", "prop@propId", "item"),
        ("config/guides.xml", "guide@needFinishGuideID", "guide"), ("config/guides.xml", "funGroup", "guide"), ("config/guides.xml", "autoTriggerUI@ui", "window"),
        ("config/guides.xml", "autoTask/ui", "window"), ("config/guildConfig.xml", "baseInfo@createNeedItem", "item"),
        ("config/guildConfig.xml", "baseInfo@exchangeItems", "item"), ("config/guildConfig.xml", "buyCreateGuildItemOpt@ui", "window"),
        ("config/melt.xml", "common@costItem", "item"), ("config/packages.xml", "selectItem/item@id", "item"), ("config/packages.xml", "item/prop@id", "item"),
        ("config/quickBuy.xml", "item@propId", "item"), ("config/quickBuy.xml", "opt@ui", "window"), ("config/shop.xml", "obj@id", "item"),
        ("config/skills.xml", "SkillJob@baseSkillID", "skill"), ("config/skills.xml", "skill@skillID", "skill"), ("config/skills.xml", "skill@subSkillIds", "skill"),
        ("config/skills.xml", "sub@id", "skill"), ("config/skills.xml", "level@needProp#1", "item"), ("config/skills.xml", "rank@skillIds", "skill"),
        ("config/skills.xml", "rank@bodyId", "look"), ("config/skills.xml", "desc@skillId", "skill"), ("config/skills.xml", "near@magicID", "effect"),
        ("config/souls.xml", "fightSoul@avtId", "look"), ("config/souls.xml", "disableMagicEffect@magicId", "effect"),
        ("config/souls.xml", "disableMagicEffect@replaceMagicId", "effect"), ("config/sounds.xml", "m@soundID", "sound"), ("config/sounds.xml", "n@id", "being"),
        ("config/sounds.xml", "n@soundID", "sound"), ("config/sounds.xml", "mapSound/m@name", "tune"), ("config/sounds.xml", "popUI/s@soundId", "sound"), ("config/sounds.xml", "popUI@name", "window"),
        ("config/tasks.xml", "subTask@acceptSound#1", "sound"), ("config/tasks.xml", "subTask@finishSound#1", "sound"), ("config/tasks.xml", "subTask@showPropId#1", "item"),
        ("config/tasks.xml", "goto@mapid", "map"), ("config/tasks.xml", "dungeonTask/npc@npcId", "being"), ("config/tasks.xml", "dungeonTask/npc@dungeon#1", "task"),
        ("config/tasks.xml", "dungeonTask/npc@dungeon#3", "dungeon"), ("config/tasks.xml", "goto@id action=5", "dungeon"), ("config/tasks.xml", "goto@id action=7", "dungeon"),
        ("config/tasks.xml", "challengeTask@id", "task"), ("config/tasks.xml", "challengeTask@items", "item"),
        ("config/tasks.xml", "modelBase@horseId", "being"), ("config/tasks.xml", "taskExtraCfg@taskId", "task"), ("config/tasks.xml", "row@propList", "item"),
        ("config/triggers.xml", "trigger@btnId", "button"), ("config/triggers.xml", "opt@activity", "activity"), ("config/triggers.xml", "timeOutOpt@activity", "activity"),
        ("lua/Data/activities", "map", "map"), ("server/dungeons", "map", "inside"), ("config/uiSkip.xml", "ui@ui", "window"), ("config/uiSkip.xml", "ui@leavesKeys", "window"),
    ];

    /// <summary>
    /// Run adds these names to the known windows, each only if a template of that name exists, so a
    /// reference to a login window whose template is gone is still reported.
    /// </summary>
    static readonly string[] ofLogin = [UINameDict.LoginUI, UINameDict.ServerSelectUI, UINameDict.SelectRoleUI, UINameDict.CreateRole];

    /// <summary>
    /// Cuts the number of pieces from an entry: "1003:5" and "1003x5" both leave "1003". The x has
    /// to follow a digit, so a name such as "box2" stays whole.
    /// </summary>
    [GeneratedRegex(@"(:.*|(?<=\d)x\d+)$")]
    private static partial Regex Count();

    /// <summary>
    /// A run of separators counts as one, so "1003, 1004" gives two entries. A comma always
    /// separates, which is why "1003,3" needs "#1" in its field: otherwise 3 would be looked up as
    /// an id too.
    /// </summary>
    [GeneratedRegex(@"[\s,;/-]+")]
    private static partial Regex Between();

    /// <summary>
    /// The sets in "known" have to be complete before the first loop over references, since Check
    /// looks each kind up there. The comparisons that follow don't use them and read their sources
    /// again.
    /// </summary>
    public static void Run(BuildContext build)
    {
        // One defining value may hold several ids: "101,102" adds both. A table row without the
        // field adds an empty id, which does no harm, as Check passes over empty ids.
        var known = kinds.ToDictionary(kind => kind.Kind, kind => (kind.Called, Ids: Values(build, kind.Source, kind.Field).SelectMany(found => found.Value.Split(',')).ToHashSet()));
        // The client binds the windows of the login by itself.
        known["window"].Ids.UnionWith(ofLogin.Where(name => build.Sources.Find($"templates/Prefab/UI/{name}.xml") != null));
        // These ids come from the client's own class instead of a source: the names of the
        // property fields are what a server row may call an attribute.
        known["attribute"] = ("attribute", new GameBasePropertyVo().Fields.Select(field => field.Name).ToHashSet());
        // The kinds from here to "piles" aren't in the list above and borrow the ids of another
        // kind. The plain assignments share one set with it, so they have to come after that set
        // is made.
        known["seller"] = known["being"];
        known["maps"] = known["map"];
        // A copy, unlike its neighbours: "default" is allowed as the name of a tune, but must not
        // become a valid map picture for the kind "scene", whose set would otherwise gain it.
        known["tune"] = (known["scene"].Called, [.. known["scene"].Ids, "default"]);
        known["piles"] = known["item"];
        // A kind that is misspelt in the list of references ends in a KeyNotFoundException as soon
        // as one value is found for it, because Check indexes the dictionary directly.
        foreach (var (source, field, kind) in references)
            foreach (var (place, value) in Values(build, source, field)) Check(place, field, value, kind);
        // Which fields of a server row name something depends on the row: ServerFields.Of is
        // handed a test for the names that the row has. Kinds without a set here are skipped
        // before Find is called, so such a field isn't marked as asked for by this loop.
        foreach (string name in ServerSource.Names(build))
            foreach (var row in ServerSource.Rows(build, name))
                foreach (var field in ServerFields.Of(name, row.Names.Contains))
                    if (known.ContainsKey(field.Kind) && row.Find(field.Name) is { } value) Check(row.PlaceOf(field.Name), field.Name, value, field.Kind);
        // Takes the ids from the table itself, whether or not anything refers to them: a map that
        // nobody leads to needs its server row as well.
        Same(build, "maps", Values(build, "tables/Map_c", "mapId"));
        // Those that only tell what one could do next are the client's own.
        Same(build, "tasks", Values(build, "config/tasks.xml", "task@id").Where(task => !uint.TryParse(task.Value, out uint id) || !UITaskList.isGuideTask(id)));
        // What is cast has a rest; other skills are learned in a window.
        var learned = Values(build, "config/skills.xml", "skill@skillID").Concat(Values(build, "config/skills.xml", "sub@id")).Select(skill => skill.Value).ToHashSet();
        // Reads rows instead of Values because two fields of the same skill decide: it needs a
        // server row if it has a cdTime or if its id is among the learned ones. A skill with
        // neither is left out. The place reported is that of the row, not of one field.
        Same(build, "skills", Rows(build, "tables/SkillBase_c").Select(skill => (skill, Id: skill.Find("skillId") ?? ""))
            .Where(one => one.skill.Find("cdTime") != null || learned.Contains(one.Id)).Select(one => (one.skill.Place, one.Id)));
        // Two lists of the same document name mounts, so an id that stands in both and is missing
        // on the server is reported at both places.
        Same(build, "mounts", Values(build, "config/global", "horseRanks/rank@horseId").Concat(Values(build, "config/global", "dye/element@model")));
        Unused(build);
        // Only kinds defined in documents are searched for doubles. The split turns
        // "soundCfg/s@id" into the path "soundCfg/s" and the attribute "id", so a kind with a
        // source under "config/" needs an "@" in its field.
        foreach (var (_, _, source, field) in kinds)
            if (source.StartsWith("config/", StringComparison.Ordinal)) Twice(build, source, field.Split('@'));

        // Takes a raw value with all its entries and reports each unknown id by itself.
        // "1003:5;1004x2" becomes "1003" and "1004", and if only 1003 is an item, the message
        // names 1004.
        void Check(string place, string field, string value, string kind)
        {
            // "called" is the wording for the message, so it has to read well after "there is no"
            // and before the id.
            var (called, ids) = known[kind];
            // Small contents of tests lack whole tables.
            if (ids.Count == 0) return;
            // Scripts may have activities of their own.
            Action<string> say = kind == "activity" ? build.Doubt : build.Error;
            // Names of pictures and windows may themselves hold a hyphen, a slash or a space, so
            // these kinds are split at semicolons alone and nothing is cut from their ends. The
            // others go through both patterns.
            string[] named = kind is "scene" or "picture" or "tune" or "window" ? value.Split(';') : [.. Between().Split(value).Select(one => Count().Replace(one, ""))];
            // An empty entry or "0" stands for nothing named and passes. The message shows the
            // field without its instructions: "level@needProp#1" becomes "level@needProp", and
            // "camera@id type=1" becomes "camera@id".
            foreach (string id in named)
                if (id is not ("" or "0") && !ids.Contains(id)) say($"{place}: {field.Split('#', ' ')[0]}: there is no {called} {id}");
        }
    }

    /// <summary>
    /// All that stands in a field, each with its place. Of documents a field is "element@attribute" or "element" for its text, with as many parents
    /// before it as it takes; "type=1" behind it chooses rows. Of scripts it is a name that numbers are given to.
    /// </summary>
    static IEnumerable<(string Place, string Value)> Values(BuildContext build, string source, string field)
    {
        // Takes the field expression apart. "horseId type=1" gives the name "horseId" and the
        // condition "type", "1"; "dungeonTask/npc@dungeon#3" gives the path and the part "3". The
        // condition has to be the second word, behind a single space.
        string[] words = field.Split(' '), parts = words[0].Split('#'), chosen = words.Length > 1 ? words[1].Split('=') : [];
        // The beginning of the source decides who reads it; what is neither "maps" nor under
        // "config/" or "lua/" is taken for table rows. The condition works for documents and rows
        // only: for maps and scripts it would be ignored without a word. A row that lacks the
        // field still yields an empty value.
        var found = source == "maps" ? MapLines.Values(build, parts[0])
            : source.StartsWith("config/", StringComparison.Ordinal) ? ConfigSource.Values(build, source, parts[0], chosen)
            : source.StartsWith("lua/", StringComparison.Ordinal) ? Numbers(build, source + ".lua", parts[0])
            : Rows(build, source).Where(row => chosen.Length == 0 || row.Find(chosen[0]) == chosen[1]).Select(row => (Place: row.PlaceOf(parts[0]), Value: row.Find(parts[0]) ?? ""));
        // Parts are counted from 1 and split at more signs than Between knows, the colon among
        // them: "#3" of "7,0,210" is "210". A value with too few parts gives an empty text, which
        // Check passes over.
        return parts.Length == 1 ? found : found.Select(one => (one.Place, one.Value.Split(',', ';', ':', '-').ElementAtOrDefault(int.Parse(parts[1]) - 1) ?? ""));
    }

    /// <summary>"map = 101" in a script.</summary>
    static IEnumerable<(string Place, string Value)> Numbers(BuildContext build, string file, string name) => build.Scripts.TryGetValue(file, out string? script)
        ? Regex.Matches(script, $@"\b{name} = (\d+)").Select(number => (ScriptChecks.Place(file, script, number), number.Groups[1].Value)) : [];

    /// <summary>
    /// Serves sources from both sides under one form of name, without the ending: "server/npcs" as
    /// well as "tables/Map_c".
    /// </summary>
    static IEnumerable<SourceRow> Rows(BuildContext build, string file)
    {
        // ServerSource takes the bare name, so "server/npcs" is asked for as "npcs".
        if (file.StartsWith("server/", StringComparison.Ordinal)) return ServerSource.Rows(build, file["server/".Length..]);
        // A table is either one file or a folder of several. If the single file exists, the folder
        // of the same name isn't read.
        IEnumerable<string> files = build.Sources.Find(file + ".tbl") != null ? [file + ".tbl"] : build.Sources.Files(file, ".tbl");
        return files.SelectMany(build.Rows);
    }

    /// <summary>Talks and finds that nothing leads to are most likely misspelt.</summary>
    static void Unused(BuildContext build)
    {
        // The key of a find may be named by an npc's "drops" or an item's "finds". Values are
        // compared whole here, not split as in Check.
        var found = Named("npcs", "drops").Concat(Named("items", "finds")).ToHashSet();
        // Wrong only makes the exception; nothing is thrown. Its message is passed on as the
        // finding.
        foreach (var row in ServerSource.Rows(build, "drops").Where(row => !found.Contains(row.Find("key")))) build.Error(row.Wrong($"nothing drops \"{row.Find("key")}\"").Message);
        // Starts with what npcs name and what rules of the server say by themselves. The loop
        // below adds the keys that are put together from task ids, which no field spells out.
        var said = Named("npcs", "talk").Concat(ServerFields.SpokenByRule).ToHashSet();
        foreach (var task in ConfigSource.Elements(build, "config/tasks.xml", "task"))
        {
            string? id = task.Attribute("id")?.Value;
            said.Add($"{id}.accept");
            // Steps are numbered from 1 by the count of subTask elements. Task 12 with two of them
            // may use "12.accept", "12.1", "12.1.busy", "12.2" and "12.2.busy"; a talk "12.3"
            // would be reported.
            for (int step = task.Elements("subTask").Count(); step > 0; step--) said.UnionWith([$"{id}.{step}", $"{id}.{step}.busy"]);
        }
        foreach (var row in ServerSource.Rows(build, "talk").Where(row => !said.Contains(row.Find("key")))) build.Error(row.Wrong($"nobody says \"{row.Find("key")}\"").Message);

        // Gives null for a row without the field, which is why the sets above hold string? and not
        // string.
        IEnumerable<string?> Named(string file, string field) => ServerSource.Rows(build, file).Select(row => row.Find(field));
    }

    /// <summary>Readers take the last one, or fail.</summary>
    static void Twice(BuildContext build, string source, string[] field)
    {
        // The path of the element is part of the key, so the same id below different parents is no
        // double. Elements without the attribute have to be dropped first, as the key reads its
        // value. The first of a group passes and each further one is reported at its own place.
        foreach (var same in ConfigSource.Found(build, source, field[0]).Where(found => found.Element.Attribute(field[1]) != null)
            .GroupBy(found => (ConfigSource.PathOf(found.Element), found.Element.Attribute(field[1])!.Value)))
            foreach (var (file, element) in same.Skip(1)) build.Error($"{ConfigSource.Place(file, element)}: {field[1]}=\"{same.Key.Value}\" is given twice");
    }

    /// <summary>The server has to know what the client leads players to.</summary>
    static void Same(BuildContext build, string file, IEnumerable<(string Place, string Value)> ids)
    {
        // Ids are compared as text, exactly as written: "07" in the client doesn't match a server
        // row with id=7.
        var rows = ServerSource.Rows(build, file).Select(row => row.Find("id")).ToHashSet();
        // As in Check, a table without rows means that there is nothing to compare with, not that
        // all ids are missing.
        if (rows.Count == 0) return;
        foreach (var (place, id) in ids)
            if (!rows.Contains(id)) build.Error($"{place}: server/{file}.txt has no row with id={id}");
    }
}
