/*
 * Stores configured items in binary form as id, count and blessing, with no marks between them.
 * Writer and reader must therefore keep the same order and widths, and the list methods and
 * PropConfig both rely on that one pair.
 */
namespace Client;

public static partial class DataSerializeUtils
{
    public static void serialize(List<PropVo>? value, BinaryWriter bw) => WriteAll(value, bw, item => serializePropConfig(item, bw));
    public static void unSerialize(BinaryReader br, out List<PropVo> value) => value = ReadList(br, () =>
    {
        var item = new PropVo();
        unSerializePropConfig(br, item);
        return item;
    });

    /// <summary>The same form as a field of a record.</summary>
    public static void PropConfig(StreamFields s, ref PropVo item)
    {
        // A lambda can't capture a ref parameter, so a local stands in and is assigned back, which
        // also replaces a null item.
        var record = item ?? new PropVo();
        s.Other(bw => serializePropConfig(record, bw), br => unSerializePropConfig(br, record));
        item = record;
    }

    /// <summary>A configured item: id, count and blessing.</summary>
    public static void serializePropConfig(PropVo value, BinaryWriter bw)
    {
        bw.Write(value.propId);
        // The cast fixes the width at the eight bytes that ReadUInt64 takes back.
        bw.Write((ulong)value.num);
        bw.Write(value.bless);
    }

    public static void unSerializePropConfig(BinaryReader br, PropVo value)
    {
        value.propId = br.ReadUInt32();
        value.setNum(br.ReadUInt64());
        value.bless = br.ReadUInt32();
    }
}
