namespace Client;

/// <summary>Counters of the current role, and which monsters it may see.</summary>
public sealed partial class DataManager
{
    readonly Dictionary<int, int> fatigueDict = [];
    Dictionary<uint, uint> _npcDayCollectDic = [];
    readonly Dictionary<uint, string> onlyOneShowMonsterDic = [];
    BitStateUtil monsetrLimitShowMark;

    /// <summary>Kills by map and NPC.</summary>
    public Dictionary<uint, Dictionary<uint, uint>> mapKillNpcDic = [];

    public uint getMapNpcKillNum(uint mapId, uint npcId) => mapKillNpcDic.GetValueOrDefault(mapId)?.GetValueOrDefault(npcId) ?? 0;

    public uint getMapNpcKillNumByNpcType(uint mapId, int type)
    {
        uint sum = 0;
        foreach (var (npc, count) in mapKillNpcDic.GetValueOrDefault(mapId) ?? [])
            if (GameTblManager.getInstance().getNpcBaseCfgData(npc)?.type == type) sum += count;
        return sum;
    }

    /// <summary>1 for an NPC that nothing is known of.</summary>
    public uint getNpcCollectUseNum(uint npcId) => _npcDayCollectDic.GetValueOrDefault(npcId, 1u);
    public void setNpcCollectUseNum(uint npcId, uint num) => _npcDayCollectDic[npcId] = num;
    public void cleanNpcCollectUseDic() => _npcDayCollectDic = [];

    public int getFatigueValue(int type) => fatigueDict.GetValueOrDefault(type);

    public void setFatigueValue(int type, int value)
    {
        if (value == getFatigueValue(type)) return;
        fatigueDict[type] = value;
        EventManager.getInstance().Send(GameEvent.FatigueChange + type, value);
    }

    /// <summary>A limited monster shows while its mark is set.</summary>
    public bool isShowMonster(uint npcId) => !limitShowMonsterDic.TryGetValue(npcId, out byte mark) || monsetrLimitShowMark.isBitUse(mark);
    public void addLimitMonsterShowMark(int mark) => monsetrLimitShowMark.addState(mark);
    public void removeLimitMonsterShowMark(int mark) => monsetrLimitShowMark.clearState(mark);

    /// <summary>A monster of the single kind shows only at the place that was named for it, or anywhere when the text is empty.</summary>
    public bool isOnlyOneShowMonster(uint npcId, float x, float y)
    {
        if (!onlyOneShowMonsterIdDic.ContainsKey(npcId)) return true;
        if (!onlyOneShowMonsterDic.TryGetValue(npcId, out var place)) return false;
        return place.Split(',') is not [var atX, var atY, ..] || x == ConfigXml.Float(atX) && y == ConfigXml.Float(atY);
    }

    public void addOnlyOneMonsterStr(uint id, string infoStr) => onlyOneShowMonsterDic[id] = infoStr;

    public void removeOnlyOneMonsterStr(uint id)
    {
        if (onlyOneShowMonsterDic.Remove(id)) SceneNpcManager.getInstance().deleteNpcByNpcId(id);
    }

    public void dailyScoreEffect(int num) => ExpFloatWordMgr.getInstance().playerEffect("Aj" + num, ShowBloodType.SHOWTYPE_DAILYSCORE);

    public void alianFeatEffect(int num)
    {
        if (num >= 1) ExpFloatWordMgr.getInstance().playerEffect("Dj" + num, ShowBloodType.SHOWTYPE_ALIANFEAT);
    }
}
