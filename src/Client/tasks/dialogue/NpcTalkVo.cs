namespace Client;

/// <summary>What an NPC and the player say to each other, and the answer that ends it.</summary>
[LuaVisible]
public sealed class NpcTalkVo
{
    public List<TalkContentVo> talkContentList = [];
    /// <summary>The label of the answer; empty when there is none.</summary>
    public string btnStr = "";
    public bool isDailyTask;
}

/// <summary>One line of a dialogue.</summary>
[LuaVisible]
public record struct TalkContentVo
{
    /// <summary>The player says it.</summary>
    public bool isSelf;
    public string content;
    /// <summary>Rewards that the line names; null when it names none.</summary>
    public List<PropVo>? awardList;
}
