namespace Client;

/// <summary>Base of every command from the server. The dispatcher sets the three header fields before <see cref="unserialize"/>.</summary>
[LuaVisible]
public class BaseRespond
{
    public byte Cmd;
    public byte Para;
    public uint dwTime;

    /// <summary>Size of the fixed part; nothing reads it, scripts may.</summary>
    public virtual int getSize() => 6;

    public virtual void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    /// <summary>The command's fields in wire order.</summary>
    public virtual void Fields(Wire w) { }
}

/// <summary>A command whose fields are read one by one: one that can't be read is logged and the rest still counts.</summary>
[LuaVisible]
public class AutoParsRespond : BaseRespond
{
    public override void unserialize(BytesBuffer buffer) => Fields(Wire.ReadTolerant(buffer, this));
}

/// <summary>A command that a script has claimed: the whole body, with the cursor behind the header.</summary>
[LuaVisible]
public sealed class LuaRespond : BaseRespond
{
    public BytesBuffer? buffer;

    public LuaRespond(byte pCmd, byte pPara, uint pDwTime)
    {
        Cmd = pCmd;
        Para = pPara;
        dwTime = pDwTime;
    }

    public override void unserialize(BytesBuffer pBuffer) => buffer = pBuffer;

    public void restBuffer()
    {
        if (buffer is null) return;
        buffer.resetPosition();
        buffer.readByte();
        buffer.readByte();
        buffer.readUInt32();
    }

    public void debug() => Util.Log("debug");
}
