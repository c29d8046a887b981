namespace Client;

/// <summary>A record that travels inside a command: one list of its fields, in wire order, serves reader and writer.</summary>
public interface IWireRecord
{
    void Fields(Wire w);
}

/// <summary>Walks a list of fields over a buffer, reading or writing each.</summary>
public readonly ref partial struct Wire
{
    public readonly BytesBuffer Buffer;
    readonly BaseRespond? _tolerant;
    public readonly bool Writing;

    Wire(BytesBuffer buffer, bool writing, BaseRespond? tolerant)
    {
        Buffer = buffer;
        Writing = writing;
        _tolerant = tolerant;
    }

    public static Wire Read(BytesBuffer buffer) => new(buffer, false, null);

    /// <summary>A reader that logs a field that can't be read, with the command's key, and goes on with the next.</summary>
    public static Wire ReadTolerant(BytesBuffer buffer, BaseRespond command) => new(buffer, false, command);

    public static Wire Write(BytesBuffer buffer) => new(buffer, true, null);

    public void Num(ref byte v) { if (Writing) Buffer.writeByte(v); else if (Has(1)) v = Buffer.readByte(); }
    public void Num(ref bool v) { if (Writing) Buffer.writeBool(v); else if (Has(1)) v = Buffer.readBool(); }
    public void Num(ref short v) { if (Writing) Buffer.writeShort(v); else if (Has(2)) v = Buffer.readShort(); }
    public void Num(ref ushort v) { if (Writing) Buffer.writeUShort(v); else if (Has(2)) v = Buffer.readUShort(); }
    public void Num(ref int v) { if (Writing) Buffer.writeInt32(v); else if (Has(4)) v = Buffer.readInt32(); }
    public void Num(ref uint v) { if (Writing) Buffer.writeUint32(v); else if (Has(4)) v = Buffer.readUInt32(); }
    public void Num(ref long v) { if (Writing) Buffer.writeLong(v); else if (Has(8)) v = Buffer.readLong(); }
    public void Num(ref ulong v) { if (Writing) Buffer.writeUlong(v); else if (Has(8)) v = Buffer.readQWORD(); }
    public void Num(ref float v) { if (Writing) Buffer.writeFloat(v); else if (Has(4)) v = Finite(Buffer.readFloat()); }

    // One position that is no number would spread over everything that is computed from it, the camera included.
    static float Finite(float v) => float.IsFinite(v) ? v : throw new InvalidDataException("a place that is no number");

    /// <summary>A value that is held wider than it travels.</summary>
    public void U8(ref int v) { if (Writing) Buffer.writeByte((byte)v); else if (Has(1)) v = Buffer.readByte(); }
    public void U8(ref uint v) { if (Writing) Buffer.writeByte((byte)v); else if (Has(1)) v = Buffer.readByte(); }
    /// <summary>An enumeration over bytes.</summary>
    public void U8<T>(ref T v) where T : unmanaged, Enum => Num(ref System.Runtime.CompilerServices.Unsafe.As<T, byte>(ref v));
    public void I16(ref int v) { if (Writing) Buffer.writeShort((short)v); else if (Has(2)) v = Buffer.readShort(); }
    public void U16(ref int v) { if (Writing) Buffer.writeUShort((ushort)v); else if (Has(2)) v = Buffer.readUShort(); }
    public void U16(ref uint v) { if (Writing) Buffer.writeUShort((ushort)v); else if (Has(2)) v = Buffer.readUShort(); }
    public void U32(ref int v) { if (Writing) Buffer.writeUint32((uint)v); else if (Has(4)) v = (int)Buffer.readUInt32(); }

    /// <summary>A text in a field of fixed size.</summary>
    public void Text(ref string v, int size) { if (Writing) Buffer.writeString(v, size); else if (Has(size)) v = Buffer.readString(size); }

    /// <summary>The same with "\n" spelt out where a line ends.</summary>
    public void Lines(ref string v, int size)
    {
        if (Writing)
        {
            Buffer.writeString(v.Replace("\n", "\\n"), size);
            return;
        }
        Text(ref v, size);
        v = v.Replace("\\n", "\n");
    }

    /// <summary>A text that fills what is left of a block; none when nothing is left.</summary>
    public void Rest(ref string? v, int size)
    {
        if (size < 1) return;
        string text = v ?? "";
        Text(ref text, size);
        v = text;
    }

    public static int BytesOf(string? text) => text is null ? 0 : System.Text.Encoding.UTF8.GetByteCount(text);

    /// <summary>What the scripts read behind the fixed fields.</summary>
    public void ScriptTail(IVariableVo record)
    {
        if (!Writing) ReadTail(record, Buffer);
    }

    static partial void ReadTail(IVariableVo record, BytesBuffer buffer);

    /// <summary>A byte of the format that means nothing to the client.</summary>
    public void Zero8() { byte unused = 0; Num(ref unused); }
    public void Zero32() { uint unused = 0; Num(ref unused); }

    public void Record<T>(ref T? record) where T : class, IWireRecord, new() => (record ??= new T()).Fields(this);

    /// <summary>The number of entries that follows a byte: the list's own when writing.</summary>
    public int Count8(int own) { byte n = (byte)own; Num(ref n); return n; }
    public int Count16(int own) { ushort n = (ushort)own; Num(ref n); return n; }
    public int Count32(int own) { uint n = (uint)own; Num(ref n); return Fit(n, 1); }

    /// <summary>Refuses a number of entries that the rest of the body can't hold, before anything is allocated for it.</summary>
    public int Fit(long count, int leastSize)
    {
        if (Writing || (ulong)count * (uint)leastSize <= (ulong)Buffer.Left) return (int)count;
        string text = $"{count} entries of {leastSize} bytes or more in a rest of {Buffer.Left} bytes";
        if (_tolerant is null) throw new InvalidDataException(text);
        Log(text);
        return Buffer.Left / leastSize;
    }

    public void List<T>(List<T> list, int count) where T : IWireRecord, new()
    {
        if (!Writing) Grow(list, count);
        for (int i = 0; i < count && Goes(i); i++)
        {
            T entry = Writing ? list[i] : new T();
            int start = Buffer.position;
            entry.Fields(this);
            if (Stuck(start)) return;
            if (!Writing) list.Add(entry);
        }
    }

    public void List(List<uint> list, int count)
    {
        if (!Writing) Grow(list, count = Fit(count, 4));
        for (int i = 0; i < count; i++)
        {
            uint v = Writing ? list[i] : 0;
            Num(ref v);
            if (!Writing) list.Add(v);
        }
    }

    public void List(List<int> list, int count)
    {
        if (!Writing) Grow(list, count = Fit(count, 4));
        for (int i = 0; i < count; i++)
        {
            int v = Writing ? list[i] : 0;
            Num(ref v);
            if (!Writing) list.Add(v);
        }
    }

    public void List(List<ulong> list, int count)
    {
        if (!Writing) Grow(list, count = Fit(count, 8));
        for (int i = 0; i < count; i++)
        {
            ulong v = Writing ? list[i] : 0;
            Num(ref v);
            if (!Writing) list.Add(v);
        }
    }

    /// <summary>Pairs of numbers; a key that comes twice fails unless repeats are allowed, when the later value counts.</summary>
    public void Map(Dictionary<uint, uint> map, int count, bool repeats = false)
    {
        if (Writing)
        {
            foreach ((uint key, uint value) in map) { Buffer.writeUint32(key); Buffer.writeUint32(value); }
            return;
        }
        map.EnsureCapacity(count = Fit(count, 8));
        for (int i = 0; i < count; i++)
        {
            uint key = Buffer.readUInt32(), value = Buffer.readUInt32();
            if (repeats) map[key] = value; else map.Add(key, value);
        }
    }

    public void Array<T>(T[] array) where T : IWireRecord, new()
    {
        for (int i = 0; i < array.Length && Goes(i); i++)
        {
            if (array[i] is null) array[i] = new T();
            int start = Buffer.position;
            array[i].Fields(this);
            if (Stuck(start)) return;
        }
    }

    /// <summary>A list held wider than it travels.</summary>
    public void ListU16(List<int> list, int count)
    {
        if (!Writing) Grow(list, count = Fit(count, 2));
        for (int i = 0; i < count; i++)
        {
            int v = Writing ? list[i] : 0;
            U16(ref v);
            if (!Writing) list.Add(v);
        }
    }

    /// <summary>Records one after another until a position in the buffer is reached; the last may cross it.</summary>
    public void ListToEnd<T>(List<T> list, long end) where T : IWireRecord, new()
    {
        if (Writing)
        {
            List(list, list.Count);
            return;
        }
        while (Buffer.position < end)
        {
            var entry = new T();
            entry.Fields(this);
            list.Add(entry);
        }
    }

    /// <summary>The array itself when writing; a new one of the number read otherwise.</summary>
    public T[] NewArray<T>(T[] own, long count, int leastSize) where T : IWireRecord, new()
    {
        if (!Writing) own = new T[Fit(count, leastSize)];
        Array(own);
        return own;
    }

    public void Array(uint[] array)
    {
        foreach (ref uint v in array.AsSpan()) Num(ref v);
    }

    public void Array(byte[] array)
    {
        foreach (ref byte v in array.AsSpan()) Num(ref v);
    }

    // A tolerant reader at the end of the body would log the rest of a long list entry by entry.
    bool Goes(int index) => Writing || _tolerant is null || Buffer.Left > 0 || index == 0;
    // The same where a few bytes are left, too few for the first field of an entry.
    bool Stuck(int start) => !Writing && _tolerant is not null && Buffer.position == start;

    static void Grow<T>(List<T> list, int count) => list.EnsureCapacity(list.Count + Math.Min(count, 256));

    bool Has(int size)
    {
        if (_tolerant is null || Buffer.Left >= size) return true;
        Log($"{size} bytes wanted, {Buffer.Left} left");
        return false;
    }

    void Log(string text) => Util.LogError($"Cmd = {_tolerant!.Cmd} Para = {_tolerant.Para}:{text}");
}
