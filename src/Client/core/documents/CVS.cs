/*
 * Keeps parsed tables by name and, apart from that, writes tables as Lua source. ReadFromString
 * fills the shared instance's tables, which getFile returns and loadCVS prefers to built-in
 * content. The CSVPlexar methods bypass those tables: they go from the text straight to Lua
 * through ToLua, which has splitting rules of its own.
 */
using System.Text;

namespace Client;

/// <summary>Loads comma-separated tables and turns them into Lua tables. Comma, semicolon and tab all separate; quotes protect nothing.</summary>
public sealed class CVS
{
    public delegate void OnEvent();

    const string Folder = "stream/config/";

    static CVS? _instance;

    readonly Dictionary<string, CSVFile> files = [];
    readonly List<string> _csv_name_list = [];

    public static CVS Instance => _instance ??= new CVS();

    public void LoadConfigList(OnEvent? _event) { }

    public void LoadAllCsv(OnEvent? _event)
    {
        foreach (var name in _csv_name_list)
        {
            if (ConfigStreams.Find(Folder + NameOf(name)) is { } bytes) ReadFromString(Encoding.UTF8.GetString(bytes), name);
            else Util.LogError("CSVFile:" + Folder + name + " is load fail!");
        }
        // Runs even when tables failed to load; failures are only logged.
        _event?.Invoke();
        Util.Log("加载all csv成功");
    }

    /// <summary>
    /// Keys lack ".csv", and getFile takes its name as given. A second text of the same name
    /// replaces the table, but holders of the earlier CSVFile keep that one.
    /// </summary>
    public void ReadFromString(string _text, string _fileName) => files[NameOf(_fileName)] = formatToCsvFile(_text);

    /// <summary>
    /// A table from built-in content isn't added to the kept ones, so the next call parses it
    /// again.
    /// </summary>
    public CSVFile? loadCVS(string fileName) =>
        getFile(fileName) ?? (BuiltIn.Load<string>(Folder + NameOf(fileName)) is { } text ? formatToCsvFile(text) : null);

    public CSVFile? getFile(string fileName) => files.GetValueOrDefault(fileName);

    /// <summary>
    /// Quotes go before the split, so 1,"a,b" becomes the three cells 1, a and b.
    /// </summary>
    public CSVFile formatToCsvFile(string content) => new()
    {
        Array = [.. content.Trim().Replace(',', ';').Replace("\"", "").Split('\n').Select(line => line.Trim().Split('\t', ';'))],
    };

    /// <summary>A table of the program's own content as the text of a Lua table.</summary>
    public static string CSVPlexar(string fileName) => ToLua(BuiltIn.Load<string>(fileName) ?? "", fileName, false);

    public static string CSVPlexarByStr(string str, string fileName) => ToLua(str, fileName, true);

    static string ToLua(string text, string fileName, bool report)
    {
        // Column names become bare Lua keys, and repeat is a reserved word there. It is replaced
        // throughout the text, cells included; type only between two commas, hence before commas
        // turn into semicolons. Tabs don't separate here.
        var lines = text.Trim().Replace(",type,", ",_type,").Replace("repeat", "_repeat").Replace(',', ';').Replace("\"", "").Split('\n');
        var head = lines[0].Trim().Split(';');
        var lua = new StringBuilder();
        lua.Append(fileName.Replace('/', '_').Replace('\\', '_')).Append(" = {\n");
        for (var i = 1; i < lines.Length; i++)
        {
            var cells = lines[i].Trim().Split(';');
            if (report && cells.Length != head.Length)
                Util.LogError($"fileName = {fileName} line = {i} headArr----------->>>{cells.Length} column----------->>>{head.Length}");
            if (i >= 2) lua.Append(',');
            // The id is a string key: file x/y with the lines "id,name" and "1,a" gives x_y = {
            // ["1"] = {id="1",name="a"} }.
            lua.Append('[').Quoted(cells[0]).Append("] = {");
            // Surplus cells are dropped, and columns that a short row lacks stay nil in Lua.
            for (var j = 0; j < Math.Min(cells.Length, head.Length); j++)
            {
                if (j >= 1) lua.Append(',');
                lua.Append(head[j]).Append('=').Quoted(cells[j]);
            }
            lua.Append("}\n");
        }
        lua.Append('}');
        Util.Log(lua.ToString());
        return lua.ToString();
    }

    static string NameOf(string file) => file.Replace(".csv", "");
}

static class LuaText
{
    /// <summary>A Lua string that means the text, whatever it holds: quotes can't occur in a cell, backslashes can.</summary>
    public static StringBuilder Quoted(this StringBuilder lua, string text) =>
        lua.Append('"').Append(text.Replace("\\", "\\\\").Replace("\r", "\\r")).Append('"');
}
