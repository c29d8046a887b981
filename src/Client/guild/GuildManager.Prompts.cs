/*
 * Sets the guild's red dots from the manager's state and names the messages tied to them.
 * updatePromptMark works out each condition afresh, then lets the Lua side do its own.
 */
namespace Client;

// The red dots of the guild.
public sealed partial class GuildManager
{
    string[]? respondCmdArr;

    /// <summary>
    /// Built once and kept; 8 becomes "19_8", the pair of stGuildBaseInfoCmd.
    /// </summary>
    [LuaHidden] public string[] getRespondCmdArr() => respondCmdArr ??= [.. new[] { 123, 8, 121, 20, 22, 13, 68 }.Select(para => $"19_{para}")];
    [LuaHidden] public int getFunctionId() => (int)FunctionOpenID.Guild;
    [LuaHidden] public int[] getSubFunctionId() => [];
    [LuaHidden] public bool checkPropNeedUpdate(uint propId) => false;

    public void updatePromptMark()
    {
        var marks = GamePromptMarkManager.getInstance();
        var member = Own is { dwGuildID: not 0 };
        marks.setConditionValue(PromptMarkConditonNameDict.JoinGuild, !member && !IsClickQuickJoin ? 1 : 0);
        marks.setConditionValue(PromptMarkConditonNameDict.GetGuildMoney, member && !isGetDailyAward ? 1 : 0);
        // Passes the number of waiting requests, or 0 for a player who may not handle them.
        marks.setConditionValue(PromptMarkConditonNameDict.GuildRequestList, canChangeGuildData(GuildOptType.JOINREQUEST) ? requestUserList.Count : 0);
        new ScriptManager("luaGuildManager").Call("updateLuaPromptMark");
    }
}
