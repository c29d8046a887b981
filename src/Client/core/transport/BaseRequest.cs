namespace Client;

/// <summary>
/// Base of every command to the server. All requests are encoded into one shared buffer inside <see cref="SendCmd()"/>, on the
/// main thread. A request takes the buffer only when it is encoded, so that one may be created on another thread meanwhile.
/// </summary>
[LuaVisible]
public partial class BaseRequest
{
    const int LengthWord = 4;

    static readonly byte[] _sendByteArray = new byte[5120];
    public static readonly BytesBuffer gloablSendBuffer = new();

    /// <summary>Server time in seconds at the last synchronisation; 0 before the first.</summary>
    public static uint serverStartTime;
    public static DateTime beginSynchroDateTime;
    /// <summary>The next reading of the clock must look at the wall clock again.</summary>
    public static bool forceSynchrunTimeStamp;
    static float lastSynchrunScaledTime;
    static double passSeconds;

    public byte Cmd;
    public byte Para;
    public double timeStamp;
    protected BytesBuffer? sendBuffer;
    int cmdLength;
    bool serializeMark;

    public BytesBuffer? getBuffer => sendBuffer;

    public int getCmdSize() => cmdLength;

    protected void initSendBuffer()
    {
        sendBuffer = gloablSendBuffer;
        sendBuffer.setBytesBuffer(_sendByteArray);
        sendBuffer.resetPosition();
        sendBuffer.writeUint32(0);
    }

    /// <summary>Writes the header, once, and then the fields.</summary>
    public virtual void serialize()
    {
        if (serializeMark) return;
        initSendBuffer();
        write(Cmd);
        write(Para);
        timeStamp = getServerTimeStamp(GameTime.UnscaledNow);
        write((uint)Math.Clamp(timeStamp, 0, uint.MaxValue));
        writeTimeStampMS(timeStamp);
        serializeMark = true;
        Fields(Wire.Write(sendBuffer!));
    }

    /// <summary>The command's own fields in wire order.</summary>
    public virtual void Fields(Wire w) { }

    /// <summary>Called between header and fields with the time that the header carries.</summary>
    protected virtual void writeTimeStampMS(double timeStamp) { }

    public void write(byte value) => sendBuffer!.write(value);
    public void write(bool value) => sendBuffer!.write(value);
    public void write(short value) => sendBuffer!.write(value);
    public void write(ushort value) => sendBuffer!.write(value);
    public void write(int value) => sendBuffer!.write(value);
    public void write(uint value) => sendBuffer!.write(value);
    public void write(long value) => sendBuffer!.write(value);
    public void write(ulong value) => sendBuffer!.write(value);
    public void write(float value) => sendBuffer!.write(value);
    public void write(string value) => sendBuffer!.write(value);
    public void writeString(string value, int size) => sendBuffer!.writeString(value, size);

    /// <summary>Sends on the game connection; false when nothing was sent.</summary>
    public bool SendCmd()
    {
        bool refused = false;
        Check(ref refused);
        if (refused) return false;
        Frame();
        return NetSystem.getInstance().sendCmd(this);
    }

    partial void Check(ref bool refused);

    /// <summary>Sends on another connection, such as the one for reports.</summary>
    public bool SendCmd(Stream? stream)
    {
        if (stream is null) return false;
        Frame();
        try
        {
            stream.Write(_sendByteArray, 0, cmdLength);
            stream.Flush();
            return true;
        }
        catch (Exception e)
        {
            Util.LogError(e.Message);
            return false;
        }
    }

    /// <summary>Lets a request object be sent again.</summary>
    public void ClearBuffer()
    {
        sendBuffer = null;
        serializeMark = false;
    }

    // What is sent again is encoded again: the buffer may have held another request in between.
    void Frame()
    {
        try
        {
            serialize();
            cmdLength = sendBuffer!.position;
            sendBuffer.resetPosition();
            sendBuffer.writeInt32(cmdLength - LengthWord);
        }
        finally
        {
            serializeMark = false;
        }
    }

    /// <summary>The estimated server time in seconds: wall clock since the synchronisation, read every 5 s at most, plus engine time.</summary>
    public static double getServerTimeStamp(float unscaledTime)
    {
        if (serverStartTime == 0) return 0;
        if (forceSynchrunTimeStamp || unscaledTime - lastSynchrunScaledTime > 5)
        {
            lastSynchrunScaledTime = unscaledTime;
            passSeconds = (GameTime.LocalNow - beginSynchroDateTime).TotalSeconds;
            forceSynchrunTimeStamp = false;
        }
        return passSeconds + serverStartTime + (unscaledTime - lastSynchrunScaledTime);
    }

    public static uint getServerMSeconds(double timeStamp) => (uint)((timeStamp - (int)timeStamp) * 1000);
}

/// <summary>A request that a script fills: its header is written at construction, the script appends the fields and sends it.</summary>
[LuaVisible]
public sealed class LuaRequest : BaseRequest
{
    public LuaRequest(byte pCmd, byte pPara)
    {
        Cmd = pCmd;
        Para = pPara;
        serialize();
    }
}
