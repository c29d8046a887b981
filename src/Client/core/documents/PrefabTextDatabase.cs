namespace Client;

/// <summary>The text table: the wording of every user-facing text by number. It is read at the first request after the update check.</summary>
[LuaVisible]
public sealed partial class PrefabTextDatabase
{
    const string StreamName = "prefabLanguage";

    public static readonly Dictionary<int, string> allTexts = [];
    public int language = 1;

    static ContentFault fault;

    /// <summary>"" when the table lacks the number, isn't loaded yet or is damaged.</summary>
    public static string getText(int keyid)
    {
        if (allTexts.Count == 0 && !fault.Stands)
        {
            try
            {
                loadTextConfig();
            }
            catch (Exception e)
            {
                fault.Report("The text table", e);
            }
        }
        return allTexts.GetValueOrDefault(keyid, "");
    }

    public static void loadTextConfig() => unSerializeConfig();

    /// <summary>Reads the table anew, unless the client isn't ready for it. "\n" in a stored text is a line break.</summary>
    public static void unSerializeConfig()
    {
        bool early = false;
        Check(ref early);
        if (early) return;
        var texts = Read();
        allTexts.Clear();
        foreach (var (id, text) in texts) allTexts.Add(id, text);
    }

    public static string getBytesPath() => ConfigStreams.BinaryPath(StreamName);

    /// <summary>Writes the table. Quotation marks around a text are dropped.</summary>
    public static void serializeConfig() => ConfigStreams.Write(StreamName, bw =>
    {
        bw.Write(allTexts.Count);
        foreach (var (id, text) in allTexts)
        {
            bw.Write(id);
            bw.Write(text.Trim('"'));
        }
    });

    /// <summary>Reads loose files whatever the bundle setting says, and logs every text.</summary>
    public static void loadInEditor()
    {
        bool bundles = AppConst.useABModel;
        AppConst.useABModel = false;
        try
        {
            unSerializeConfig();
            foreach (var (id, text) in allTexts) EngineLog.Info($"{id}   {text}");
        }
        finally
        {
            AppConst.useABModel = bundles;
        }
    }

    // The table changes only after a complete read, so that a damaged stream leaves the texts that were there.
    static Dictionary<int, string> Read()
    {
        using var br = ConfigStreams.Open("stream/binary/" + StreamName);
        var texts = new Dictionary<int, string>();
        for (int count = br.ReadInt32(); count > 0; count--) texts.Add(br.ReadInt32(), br.ReadString().Replace("\\n", "\n"));
        return texts;
    }

    static partial void Check(ref bool early);
}
