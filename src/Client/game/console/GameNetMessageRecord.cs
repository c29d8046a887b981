/*
 * Sums the bytes sent and received and, while recordMark is on, also tallies received messages by
 * key. RecordNetMessage and the two add methods feed the figures; dumpTotaleNetUseInfo logs the
 * sums and DumpLog a table of the tallies.
 */
using System.Globalization;

namespace Client;

/// <summary>Traffic figures that the scripts gather and print.</summary>
[LuaVisible]
public sealed class GameNetMessageRecord
{
    /// <summary>Who handled a message: the client's own classes (0), a script, or nobody.</summary>
    public enum EMessageType { Client = 0, Lua = 1, UnUsed = 2 }

    public sealed class NetMessageVo
    {
        public byte cmd, para;
        public int packageSize;
        public uint count;
        public EMessageType messageType;

        /// <summary>
        /// A number outside the enum also reads as "UnUsed".
        /// </summary>
        public string getMessageTypeStr() => messageType is EMessageType.Client or EMessageType.Lua ? messageType.ToString() : "UnUsed";
    }

    const string Line = "{0},{1},{2},{3},{4},{5}";
    const int Kilobyte = 1024;
    const int Megabyte = Kilobyte * Kilobyte;

    static GameNetMessageRecord? instance;

    public long totalSendMsgSize;
    public long totalGetMsgSize;
    public Dictionary<int, NetMessageVo> messageDict = [];
    /// <summary>Also tallies each key.</summary>
    public bool recordMark;

    public static GameNetMessageRecord getInstance() => instance ??= new GameNetMessageRecord();

    public void RecordNetMessage(int key, byte pCmd, byte pPara, EMessageType messageType, BytesBuffer msgBuffer)
    {
        // Counted before the mark is checked, so the sum is kept even without tallies.
        // addGetBufferSize adds to the same sum.
        totalGetMsgSize += msgBuffer.capacity;
        if (!recordMark) return;
        // Size and handler are taken from the first message of a key; later ones only raise the
        // count.
        if (!messageDict.TryGetValue(key, out NetMessageVo? tally))
            messageDict[key] = tally = new NetMessageVo { cmd = pCmd, para = pPara, packageSize = msgBuffer.capacity, messageType = messageType };
        tally.count++;
    }

    public void addSendBufferSize(int size) => totalSendMsgSize += size;
    public void addGetBufferSize(int size) => totalGetMsgSize += size;

    public void dumpTotaleNetUseInfo() =>
        Util.Log($"<color=#FF00FF>totalSend:{getSizeStr(totalSendMsgSize)} togalGet:{getSizeStr(totalGetMsgSize)}</color>");

    /// <summary>
    /// The limits are exclusive: 1024 gives "1024B", 1536 gives "1.50KB".
    /// </summary>
    public string getSizeStr(long size) => size switch
    {
        > Megabyte => string.Create(CultureInfo.InvariantCulture, $"{(float)size / Megabyte:F2}M"),
        > Kilobyte => string.Create(CultureInfo.InvariantCulture, $"{(float)size / Kilobyte:F2}KB"),
        _ => $"{size}B",
    };

    public void DumpLog()
    {
        Util.LogFormat(Line, "Cmd", "SubCmd", "Size", "Type", "Count", "TotalSize");
        // TotalSize is the first message's size times the count. An int times a uint is computed
        // as long, so it does not wrap at 32 bits.
        foreach (NetMessageVo tally in messageDict.Values)
            Util.LogFormat(Line, tally.cmd, tally.para, tally.packageSize, tally.getMessageTypeStr(), tally.count, getSizeStr(tally.packageSize * tally.count));
    }
}
