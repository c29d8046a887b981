namespace Client;

static class GuildNames
{
    /// <summary>A name behind the title of its nobility, which the scripts know.</summary>
    public static string Titled(uint nobility, string name) => TitleOf(nobility) + UIMiscUtils.getRoleShowName(name);

    static string TitleOf(uint nobility) => nobility == 0 ? "" : new ScriptManager("nobilityManager").Text("getTitleName", nobility);
}
