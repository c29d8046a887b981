/*
 * Lets a tester switch features by bit, block message numbers and count traffic. The state is
 * static, so the switches and tallies are shared by the whole client and can be used without a
 * DataManager instance. Other code asks CheckFpsDebug or HasDisableState and reports through
 * AddNetMsgLog or AddEventMsgLog; PrintDebugLog then shows the totals, which grow until
 * ClearDebugLog.
 */
using System.Text;

namespace Client;

/// <summary>Costly features that a tester can switch off, and what is counted meanwhile.</summary>
[LuaVisible]
public enum EDebugFpsMark { RecordLog, Magic, BloodEffect, AutoAttack, TitleShow, SomeMessage, DropPropUpdate, Max }

public sealed class DebugNetMsgVo(int id)
{
    public int id = id;
    public int count;
}

public sealed class DebugEventMsgVo(string eventName)
{
    public string eventName = eventName;
    public int count;
}

public sealed partial class DataManager
{
    static BitStateUtil DebugFpsMark;
    static readonly HashSet<int> DisableSet = [];
    public static Dictionary<int, DebugNetMsgVo> netMessageCountDict = [];
    public static Dictionary<string, DebugEventMsgVo> eventCountDict = [];
    /// <summary>
    /// Limits messages and events separately, so at 10 up to twenty lines are printed before the
    /// marks.
    /// </summary>
    public static int ShowLogCount = 10;

    public static bool CheckFpsDebug(int mark) => DebugFpsMark.isBitUse(mark);
    [LuaHidden]
    public static bool CheckFpsDebug(EDebugFpsMark mark) => CheckFpsDebug((int)mark);
    public static void SetDebugFpsMark(int value) => DebugFpsMark.setStateValue(value);

    /// <summary>Command numbers separated by ","; anything else in the text is passed over.</summary>
    public static void setDisableMessage(string cmds)
    {
        // Each call replaces the former set, so a text without numbers unblocks everything.
        DisableSet.Clear();
        foreach (var part in cmds.Split(','))
            if (ConfigXml.TryInt(part, out int command)) DisableSet.Add(command);
    }

    public static bool HasDisableState(int cmdId) => DisableSet.Contains(cmdId);

    public static void AddNetMsgLog(int msgId)
    {
        // The first sighting stores a record with count 0, which the next line raises to 1.
        if (!netMessageCountDict.TryGetValue(msgId, out var record)) netMessageCountDict.Add(msgId, record = new DebugNetMsgVo(msgId));
        record.count++;
    }

    public static void AddEventMsgLog(string eventName)
    {
        if (!eventCountDict.TryGetValue(eventName, out var record)) eventCountDict.Add(eventName, record = new DebugEventMsgVo(eventName));
        record.count++;
    }

    /// <summary>The most frequent messages and events, and the marks, in the log on the device.</summary>
    public static void PrintDebugLog()
    {
        var log = UIManager.getInstance();
        // The id is shown in two parts, split at the thousands: 12034 prints as 12_34, without
        // leading zeros.
        foreach (var message in netMessageCountDict.Values.OrderByDescending(record => record.count).Take(ShowLogCount))
            log.AddUserLogInPhone($"收到消息:{message.id / 1000}_{message.id % 1000} 数量:{message.count}");
        foreach (var sent in eventCountDict.Values.OrderByDescending(record => record.count).Take(ShowLogCount))
            log.AddUserLogInPhone($"发送事件:{sent.eventName} 数量:{sent.count}");
        var marks = new StringBuilder();
        // Max is only the end of the loop, so a new mark must stand before it to be printed. A set
        // bit prints as "disable"; for RecordLog a set bit is what lets events be counted.
        for (var mark = EDebugFpsMark.RecordLog; mark < EDebugFpsMark.Max; mark++)
            marks.Append(marks.Length > 0 ? "," : "").Append(mark).Append(':').Append(CheckFpsDebug(mark) ? "disable" : "enable");
        log.AddUserLogInPhone(marks.ToString());
    }

    public static void ClearDebugLog()
    {
        // Only the tallies go; the marks and the blocked commands stay in force.
        netMessageCountDict.Clear();
        eventCountDict.Clear();
    }

    public void setPropVoDebugState(int state) => PropManager.propVoDebugState.setStateValue(state);
}
