namespace Client;

static class GuildNames
{
    /// <summary>The name of a player or a guild without its server; no mark-up in it takes effect.</summary>
    public static string Shown(string name) => PlayerWords.AsName(UIMiscUtils.getRoleShowName(name));

    /// <summary>A name behind the title of its nobility, which the scripts know.</summary>
    public static string Titled(uint nobility, string name) => TitleOf(nobility) + Shown(name);

    static string TitleOf(uint nobility) => nobility == 0 ? "" : new ScriptManager("nobilityManager").Text("getTitleName", nobility);
}
