using System.Text.RegularExpressions;
using System.Xml;

namespace Client;

/// <summary>How a time window comes back. Weeks go from Monday 1 to Sunday 7, but for the days of the fourth, where Sunday is 0.</summary>
public enum ErepeatType
{
    EVERY_SINGLE,
    EVERY_DAY,
    /// <summary>One stretch, from a time on the first weekday to a time on the last.</summary>
    EVERY_WEEK,
    EVERY_MONTH,
    EVERY_WEEK_MULTI_DAY,
    EVERY_MONTH_MULTI_DAY,
    /// <summary>On weekdays, each so many days after it came first.</summary>
    EVERY_ROUND_NEXT_WEEK,
}

/// <summary>When something of the game is open: between two times, again and again, or for some days after the server has opened.</summary>
[LuaVisible]
public sealed partial class CheckTimeVo : IStreamRecord
{
    /// <summary>Which part of them counts depends on how the window comes back.</summary>
    public DateTime startTime, endTime;
    public int repeatType;
    /// <summary>Weekdays, or days of the month.</summary>
    public HashSet<int> daySet = [];
    [LuaHidden] public ServerDayConditionInfo serverDayCondition = new();
    /// <summary>Days from one round to the next.</summary>
    [LuaHidden] public int zRoundDay = -1;

    [GeneratedRegex(@"\d{8} \d+:\d+:\d+")]
    private static partial Regex DateAndTime { get; }

    /// <summary>For a stream to fill.</summary>
    public CheckTimeVo() { }

    [LuaHidden]
    public CheckTimeVo(XmlElement xmlElement)
    {
        startTime = TimeOf("startTime");
        endTime = TimeOf("endTime");
        repeatType = xmlElement.Int("repeatType");
        serverDayCondition.Fields(new(xmlElement));
        zRoundDay = xmlElement.IntOr("zRoundDay", -1);
        AddDays(xmlElement.GetAttribute("days"));
        zWeeks = xmlElement.GetAttribute("weekDay");

        DateTime TimeOf(string name) => DateAndTime.Match(xmlElement.GetAttribute(name)) is { Success: true } match
            ? TimeUtils.getDateTimeByStr(match.Value) : throw new FormatException($"{name} of a time window is no \"YYYYMMDD H:M:S\"");
    }

    public CheckTimeVo(string startT, string endT, string repeatTp, int pOpenServerDay, int pNeedOpenServer)
        : this(startT, endT, repeatTp, pOpenServerDay, pNeedOpenServer, "") { }

    public CheckTimeVo(string startT, string endT, string repeatTp, int pOpenServerDay, int pNeedOpenServer, string daysStr)
        : this(startT, endT, repeatTp, pOpenServerDay, pNeedOpenServer, -1, -1, -1, -1, daysStr) { }

    public CheckTimeVo(string startT, string endT, string repeatTp, int pOpenServerDay, int pNeedOpenServer, int pMergeServerDay,
        int pNeedMergeServerDay, int pMergeSpeicServerDay, int pMergeRoundServerDay, string daysStr)
    {
        (startTime, endTime, repeatType) = (TimeUtils.getDateTimeByStr(startT), TimeUtils.getDateTimeByStr(endT), ConfigXml.Int(repeatTp));
        serverDayCondition = new()
        {
            openServerDay = pOpenServerDay, needOpenServer = pNeedOpenServer, mergeServerDay = pMergeServerDay, needMergeServerDay = pNeedMergeServerDay,
            mergeSpeicOpenServer = pMergeSpeicServerDay, mergeRoundServerDay = pMergeRoundServerDay,
        };
        AddDays(daysStr);
    }

    public void setZoneData(int zNeedOpenServer, int roundDay, string weeks, int zServerDay, int zSpeicOpenServer, int zRoundServerDay)
    {
        var days = serverDayCondition;
        (days.needZoneServerDay, days.zoneServerDay, days.zoneSpeicOpenServer, days.zoneRoundServerDay) = (zNeedOpenServer, zServerDay, zSpeicOpenServer, zRoundServerDay);
        zRoundDay = roundDay;
        zWeeks = weeks;
    }

    /// <summary>Adds weekdays, joined by ";": Sunday is 0 or 7, and "-1" all of them.</summary>
    public string zWeeks
    {
        set
        {
            AddDays(value == "-1" ? "1;2;3;4;5;6;7" : value, 7);
        }
    }

    void AddDays(string days, int sunday = 0)
    {
        foreach (var piece in days.Split(';'))
            if (ConfigXml.TryInt(piece, out var day)) daySet.Add(day == 0 ? sunday : day);
    }

    /// <summary>Scripts of an older day call it.</summary>
    public void setNeedUseLangOpenServer(bool state) { }

    public int getErepeatType() => repeatType;

    [LuaHidden]
    public void Fields(StreamFields s)
    {
        s.Other(bw => DataSerializeUtils.serialize(startTime, bw), br => DataSerializeUtils.unSerialize(br, out startTime));
        s.Other(bw => DataSerializeUtils.serialize(endTime, bw), br => DataSerializeUtils.unSerialize(br, out endTime));
        s.Field(ref repeatType);
        serverDayCondition.Fields(s);
        s.All(daySet, s.Field);
        s.Field(ref zRoundDay);
    }
}

/// <summary>Days since the server, its zone or the merged server has opened; -1 where a condition isn't set.</summary>
public sealed class ServerDayConditionInfo : IStreamRecord
{
    /// <summary>The window begins that many days after the opening, whatever its dates are, and is as long as they say.</summary>
    public int openServerDay = -1, zoneServerDay = -1, mergeServerDay = -1;
    /// <summary>Closed before.</summary>
    public int needOpenServer = -1, needZoneServerDay = -1, needMergeServerDay = -1;
    /// <summary>The rounds begin on that day.</summary>
    public int zoneRoundServerDay = -1, mergeRoundServerDay = -1;
    /// <summary>The one day before the rounds on which it is open.</summary>
    public int zoneSpeicOpenServer = -1, mergeSpeicOpenServer = -1;

    public void Fields(StreamFields s)
    {
        Day(ref openServerDay, nameof(openServerDay));
        Day(ref needOpenServer, nameof(needOpenServer));
        Day(ref zoneServerDay, nameof(zoneServerDay));
        Day(ref needZoneServerDay, nameof(needZoneServerDay));
        Day(ref zoneRoundServerDay, nameof(zoneRoundServerDay));
        Day(ref zoneSpeicOpenServer, nameof(zoneSpeicOpenServer));
        Day(ref mergeServerDay, nameof(mergeServerDay));
        Day(ref needMergeServerDay, nameof(needMergeServerDay));
        Day(ref mergeRoundServerDay, nameof(mergeRoundServerDay));
        Day(ref mergeSpeicOpenServer, nameof(mergeSpeicOpenServer));

        void Day(ref int value, string name) => s.Field(ref value, xml => xml.IntOr(name, -1));
    }
}
