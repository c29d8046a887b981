namespace Client;

/// <summary>The developer's console: a line goes to the scripts, to the client's own commands, and else to the server.</summary>
public sealed partial class GmCmd : UIControllerBase
{
    static LuaTableRef? luaGmCmdTable;
    static GmCmd? current;

    public AssetGameObjectProxy? testProxy;
    InputField? input;
    int endedInFrame = -1;

    /// <summary>Return ends a line here, also when the line has lost the focus by it already.</summary>
    internal static bool TakesReturn => current.OrNull() is { } console && (console.input is { Focused: true } || console.endedInFrame == GameTime.Frame);

    public override void Init()
    {
        base.Init();
        current = this;
        input = Transform.Part<InputField>("input");
        input?.OnEnd.Add(_ => endedInFrame = GameTime.Frame);
        registerBtnClick("send", _ => SendCmd());
        registerBtnClick("close", _ => OnCloseClick());
    }

    public override void Show(object? _data)
    {
        base.Show(_data);
        Transform.SetAsLast();
        input.OrNull()?.Focus();
    }

    public void OnCloseClick() => Owner.Active = false;

    public void SendCmd()
    {
        Run(input?.Value);
        input.OrNull()?.Focus();
    }

    /// <summary>Handles one line.</summary>
    internal void Run(string? line)
    {
        if (!DeveloperMode.On || string.IsNullOrEmpty(line)) return;
        luaGmCmdTable?.Release();
        luaGmCmdTable = (LuaTableRef?)GameLuaClient.require("Manage/LuaGmCmd");
        GameLuaClient.callMememberFunc(luaGmCmdTable, "OnCMD", (object)line);

        RunRawCommands(line);
        var parser = new ParamParser();
        parser.parseStr(line);
        var commands = parser.getCmdList();
        if (commands.Count == 0) ToServer(line);
        foreach (var name in commands)
        {
            var command = Array.Find(commandTable, command => command.Exact ? name == command.Text : name.Contains(command.Text));
            if (command.Run == null) ToServer(line);
            else command.Run(this, new Arguments(parser, name));
        }
    }

    internal static void ToServer(string line) => new ScriptManager("chatManager").Call("sendGmCmd", line);

    /// <summary>The properties of one command.</summary>
    readonly struct Arguments(ParamParser parser, string name)
    {
        /// <summary>0 when it is missing.</summary>
        public uint UInt(string property) => parser.getCmdPropertyValueAsUInt(name, property);
        public string? Text(string property) => parser.getCmdPropertyValue(name, property);
        /// <summary>An error when it is missing.</summary>
        public int Int(string property) => int.Parse(Text(property) ?? throw new FormatException($"{name} needs {property}=number"));
    }

    readonly record struct Command(string Text, Action<GmCmd, Arguments>? Run, bool Exact = false);
}
