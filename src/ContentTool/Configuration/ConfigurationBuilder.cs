/*
 * Makes the client's configuration streams by feeding source text to the client's own managers,
 * which parse and serialize it. The internal Build runs the pass in a fixed order: wording, a
 * first parse of the documents, tables, texts, lights and effects, then the XML configuration if
 * no error has been counted. Mistakes gather in the BuildContext, whether thrown or logged by the
 * client. The pass works through static state such as the DataManager instance and the EngineLog
 * event, so two passes must not overlap.
 */
using System.Text;
using System.Xml;
using Client;
using Engine;

namespace ContentTool;

/// <summary>Turns configuration, tables, effect rows and texts into the streams that the client reads, with the client's own converters.</summary>
public static class ConfigurationBuilder
{
    /// <summary>One source of the configuration pass. Without a document it gets the form that its reader accepts as empty.</summary>
    sealed record Converted(string Stream, string Source, Action<string> Convert, int EmptySize, params string[] Companions);

    /// <summary>
    /// Source names the file below config/, Stream the output. EmptySize is a count of zero bytes,
    /// so it has to be kept in step with the format that the stream's reader expects. The lambdas
    /// fetch their manager when called, not when this table is made.
    /// </summary>
    static readonly Converted[] streams =
    [
        new("taskConfig", "tasks", text => TaskManager.getInstance().serializeConfig(text), 61, "TaskList_android", "TaskList_ios"),
        new("Equip", "equip", text => EquipDataManager.getInstance().serializeConfig(text), 28),
        new("CelebrationGiftBag", "gifts", text => EquipDataManager.getInstance().serializeCGConfig(text), 4),
        new("SelectItemPackage", "packages", text => MultiPropManager.getInstance().serializeConfig(text), 8),
        new("functionGuideConfig", "guides", text => FunctionGuideModel.getInstance().serializeConfig(text), 20),
        new("functionPrompt_Catalogue", "prompts", text => GamePromptMarkManager.getInstance().serializeConfig(text), 12, "functionPromptConfig"),
        new("treasureShop", "shop", text => TreasureShopManager.getInstance().serializeConfig(text), 4),
        new("MeltEquip", "melt", text => RonglianManager.getInstance().serializeConfig(text), 118),
        new("cameraConfig", "cameras", text => CameraManager.getInstance().serializeGameConfig(text), 8),
        new("AutoTrigger", "triggers", text => AutoTriggerManager.getInstance().serializeGameConfig(text), 1),
        new("guidQuickBuy", "quickBuy", text => GuidQuickBuyManager.getInstance().serializeGameConfig(text), 4),
        new("tooltipsConfig", "tooltips", text => ToolTipsManager.getInstance().serializeGameConfig(text), 4),
        new("SkillConfig", "skills", text => SkillManager.getInstance().serializeGameConfig(text), 60),
        new("SoundCfg", "sounds", text => AudioCfgManager.getInstance().serializeGameConfig(text), 20),
        new("fightSoulCfg", "souls", text => FightSoulDataManager.getInstance().serializeGameConfig(text), 16),
    ];

    /// <summary>Documents that the client reads as they stand.</summary>
    static readonly string[] documents = ["guildConfig", "guideConfig", "SkillCameraConfig", "whiteAccount", "uiSkip", "agreement"];

    /// <summary>Lays the source folders over each other and writes the streams below <paramref name="outFolder"/>/Assets.</summary>
    public static void Build(IReadOnlyList<string> sourceFolders, string outFolder)
    {
        var build = new BuildContext(new(sourceFolders), new() { Out = outFolder });
        Build(build);
        // Errors are thrown together at the end; what was written until then stays in the output
        // folder.
        build.ThrowErrors();
    }

    /// <summary>
    /// Leaves the errors of rows and documents in the context, so a caller has to look there or
    /// call ThrowErrors.
    /// </summary>
    internal static void Build(BuildContext build)
    {
        var sources = build.Sources;
        string project = build.PathOf("Assets");
        // Client code may log a mistake and carry on. Lines of level Error and above therefore
        // become build errors.
        void Collect(LogLine line)
        {
            if (line.Level >= LogLevel.Error) build.Error(line.Text);
        }

        // Declared outside the try, so it is disposed after the finally block:
        // GameTblManager.Reopen still runs while this folder is in use.
        using var folder = ConfigStreams.UseFolder(project);
        EngineLog.Written += Collect;
        try
        {
            // Has to come before the converters, which reach the manager through getInstance; a
            // new one carries over no data from an earlier pass.
            DataManager.setInstance(new DataManager());
            if (sources.Find("app/wording.json") != null)
            {
                WriteText($"{project}/Resources/stream/json/wording.json", sources.Read("app/wording.json"));
                Wording.Add(sources.Read("app/wording.json"));
            }
            // The result is not needed here. The call parses and caches the documents, so that
            // broken XML is counted as an error with its file and line before the check below.
            ConfigSource.All(build);
            // Tables and texts first: converters look items and people up.
            TableBuilder.Build(build, project);
            Texts(build);
            Lights(build);
            Effects(build);
            // Converters look up what the tables hold, so after an error there they would add
            // misleading ones. The count covers the whole build, including steps before this one.
            // The finally block runs on this way out too.
            if (build.ErrorCount > 0) return;
            Convert(build, "GameConfig", () => Joined(sources, "GameConfig", "GameButton"), text => DataManager.getInstance().serializeGameConfig(text));
            Convert(build, "UIConfig", () => Joined(sources, "UIConfig", "OSUIConfig"), text => DataManager.getInstance().serializeUIConfig(text));
            // The client reads this document as it stands, so only its own reader tells whether it can.
            Convert(build, "global", () => XmlFolder.Join(sources, "config/global"), text =>
            {
                // Written first, because InitGlobalXML is given no text and reads the document
                // itself.
                WriteText($"{project}/Resources/stream/xml/global.xml", text);
                DataManager.getInstance().InitGlobalXML();
            });
            // A missing source still writes its stream, which replaces one left by an earlier
            // build.
            foreach (var stream in streams)
                if (sources.Find($"config/{stream.Source}.xml") == null) WriteEmpty(stream);
                else Convert(build, stream.Source, () => sources.Read($"config/{stream.Source}.xml"), stream.Convert);
            foreach (string document in documents)
                WriteText($"{project}/Resources/stream/xml/{document}.xml",
                    sources.Find($"config/{document}.xml") == null ? "<Config/>\n" : sources.Read($"config/{document}.xml"));
            // The game hall's edition asks for a document of its own, which says the same here.
            if (sources.Find("app/GameSundry.json") != null)
                foreach (string name in new[] { "GameSundry", "GameSundry_win" })
                    WriteText($"{project}/Resources/stream/json/{name}.json", sources.Read("app/GameSundry.json"));
        }
        finally
        {
            // A handler left on the static event would keep this context alive and report later
            // log lines into it.
            EngineLog.Written -= Collect;
            GameTblManager.Reopen();
        }
    }

    /// <summary>The section that lives in a manager of its own stands in the document in any case, so that nothing stays there from an earlier build.</summary>
    static string Joined(SourceTree sources, string folder, string section)
    {
        string text = XmlFolder.Join(sources, $"config/{folder}");
        var root = ConfigXml.ParseRoot(text);
        // Looks at direct children of the root only. A GameConfig without GameButton gets an empty
        // GameButton element at its end; otherwise the text goes back unchanged.
        if (root[section] != null) return text;
        root.AppendChild(root.OwnerDocument.CreateElement(section));
        return root.OuterXml;
    }

    /// <summary>
    /// Without tasks.xml, for example, taskConfig gets 61 zero bytes and the two TaskList streams
    /// get none. Companions are used here alone; when a source exists, writing them is left to its
    /// converter.
    /// </summary>
    static void WriteEmpty(Converted stream)
    {
        ConfigStreams.Write(stream.Stream, bw => bw.Write(new byte[stream.EmptySize]));
        foreach (string companion in stream.Companions) ConfigStreams.Write(companion, bw => { });
    }

    /// <summary>Rows of <c>2919 "OK"</c>.</summary>
    static void Texts(BuildContext build)
    {
        // The dictionary is static and may hold texts of an earlier pass. Of two rows with one
        // number the first is kept and the second reported. Bad rows don't end the loop, so one
        // run names them all.
        PrefabTextDatabase.allTexts.Clear();
        foreach (var row in build.Sources.Files("tables/texts", ".tbl").SelectMany(build.Rows))
            if (row.Words is not [var number, var text] || !int.TryParse(number, out int id))
                build.Error(row.Wrong("a text is its number and the wording in quotation marks").Message);
            else if (!PrefabTextDatabase.allTexts.TryAdd(id, text)) build.Error(row.Wrong($"text {id} is given twice").Message);
        PrefabTextDatabase.serializeConfig();
    }

    static void Lights(BuildContext build)
    {
        const string source = "tables/modelLight.tbl";
        var table = DataManager.getInstance().modelLightDataDict;
        table.Clear();
        if (build.Sources.Find(source) != null)
            foreach (var row in build.Rows(source))
                build.Try(row.Place, () =>
                {
                    var light = RecordFiller.Fill(new ModelLightVo(), row);
                    if (!table.TryAdd(light.lightId, light)) throw row.Wrong($"light {light.lightId} is given twice");
                });
        // Runs without a source file as well, and then writes the table just cleared.
        EditModelLightCom.serializeLightConfig();
    }

    /// <summary>Each row ends in a stream of its own; <c>child=1</c> puts it among the rows that only others play.</summary>
    static void Effects(BuildContext build)
    {
        // One set for all effect files and for both target folders: a child effect can't share its
        // number with another effect.
        var known = new HashSet<int>();
        foreach (var row in build.Sources.Files("tables/effects", ".tbl").SelectMany(build.Rows))
            build.Try(row.Place, () =>
            {
                bool child = row.Find("child") == "1";
                // The child column only chooses the folder, so it is taken out before the filler
                // matches names with the fields of MagicData.
                var magic = RecordFiller.Fill(new MagicData(), row.Without("child"));
                if (magic.magicId <= 0) throw row.Wrong("an effect needs its magicId");
                if (!known.Add(magic.magicId)) throw row.Wrong($"effect {magic.magicId} is given twice");
                // With isDelay 500 a lifeTime of 500 is refused and 501 passes. An isDelay of 0
                // passes with any lifeTime.
                if (magic.isDelay >= magic.lifeTime && magic.isDelay > 0) throw row.Wrong("lifeTime has to be well above isDelay");
                ConfigStreams.Write($"{(child ? "magic/childMagic" : "magic")}/{magic.magicId}", magic.serialize);
            });
    }

    /// <summary>
    /// Reads one source and converts it inside build.Try, so a failure costs this source and the
    /// next is still converted. Reading stands outside the inner try, as its errors need no search
    /// for a culprit.
    /// </summary>
    static void Convert(BuildContext build, string source, Func<string> read, Action<string> convert) => build.Try($"config/{source}", () =>
    {
        string text = read();
        try
        {
            convert(text);
        }
        catch (Exception e) when (e is not ContentException)
        {
            // ConfigException and XmlException are used as they are to find the place. For other
            // exceptions Culprit searches for the element to blame; if it finds none, the
            // exception itself is passed on to PlaceOf.
            var mistake = e is ConfigException or XmlException || Culprit(text, convert) is not { } element ? e : new ConfigException(element, e.Message, e);
            throw new ContentException($"{XmlFolder.PlaceOf(mistake, build.Sources, $"config/{source}")}: {mistake.Message}", e);
        }
    });

    /// <summary>The smallest element without which a document can be read, where its reader doesn't tell what it stumbled over.</summary>
    static XmlElement? Culprit(string text, Action<string> convert)
    {
        // Takes out one element at a time and converts the rest again; the first removal that
        // makes the document readable names the culprit. Two independent mistakes give null, since
        // no single removal helps unless one element holds both. Trials run the real converter
        // with its side effects, up to once per element, so this is meant for a source that has
        // already failed.
        var root = ConfigXml.Parse(text);
        return Below(root);

        XmlElement? Below(XmlElement parent)
        {
            // Of two with one number the later one is told, as elsewhere.
            foreach (var element in parent.ChildNodes.OfType<XmlElement>().Reverse().ToList())
            {
                // Children are tried before their parent, which makes the answer the smallest
                // element. The root itself is never tried.
                if (Below(element) is { } smaller) return smaller;
                // Remembered so that the element returns to its old place. For a last child it is
                // null, and InsertBefore then appends.
                var next = element.NextSibling;
                parent.RemoveChild(element);
                bool isSound = Reads(root.OuterXml);
                parent.InsertBefore(element, next);
                if (isSound) return element;
            }
            return null;
        }

        bool Reads(string rest)
        {
            try
            {
                convert(rest);
                return true;
            }
            catch (Exception)
            {
                return false;
            }
        }
    }

    static void WriteText(string path, string text)
    {
        // Writes directly and without a byte order mark. Unlike BuildContext.Write it neither
        // lists the file as made nor lets Resolve find it, and it renews the file's time even if
        // the text is the same.
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text, new UTF8Encoding(false));
    }
}
