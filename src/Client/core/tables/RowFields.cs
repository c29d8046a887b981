namespace Client;

/// <summary>A record of a typed table.</summary>
public interface ITblData
{
    /// <summary>Reads one record from the buffer's position and leaves the position behind it.</summary>
    void fromByteArray(BytesBuffer buffer);
}

/// <summary>A table record with one list of its stored fields, in file order, which serves the client's reader and the writer of table files.</summary>
public interface IRowRecord : ITblData
{
    void readFields(RowFields row);
}

/// <summary>The usual record: behind its own fields stand ten numbers and a text that only scripts read.</summary>
[LuaVisible]
public abstract class TableRow : IRowRecord
{
    public const int extendIntCount = 10;

    public int[] extend_ints = new int[extendIntCount];
    public string extend_str = "";

    [LuaHidden]
    public void fromByteArray(BytesBuffer buffer) => readFields(new StoredRow(buffer));

    [LuaHidden]
    public void readFields(RowFields row)
    {
        Read(row);
        row.Ints(nameof(extend_ints), extend_ints);
        extend_str = row.Text(nameof(extend_str));
    }

    protected abstract void Read(RowFields row);
}

/// <summary>The stored fields of one row, asked for one after another. Numbers are the stored ones.</summary>
public abstract class RowFields
{
    public abstract int Int(string field);
    public abstract uint UInt(string field);
    public abstract ulong ULong(string field);
    public abstract string Text(string field);
    public abstract void Ints(string field, int[] values);

    /// <summary>A signed number in hundredths.</summary>
    public float Hundredths(string field) => Int(field) / 100f;

    /// <summary>An unsigned number in ten-thousandths.</summary>
    public float TenThousandths(string field) => (float)UInt(field) / 10000f;

    public BitStateUtil Bits(string field)
    {
        var bits = new BitStateUtil();
        bits.setStateValue(Int(field));
        return bits;
    }
}

/// <summary>Reads the rows of a table file.</summary>
public sealed class StoredRow(BytesBuffer buffer) : RowFields
{
    public override int Int(string field) => buffer.readInt32();
    public override uint UInt(string field) => buffer.readUInt32();
    public override ulong ULong(string field) => buffer.readQWORD();
    public override string Text(string field) => buffer.readString();

    public override void Ints(string field, int[] values)
    {
        for (int i = 0; i < values.Length; i++) values[i] = buffer.readInt32();
    }
}
