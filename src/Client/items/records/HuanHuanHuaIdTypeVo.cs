/*
 * Pairs an id with its type and passes both through the stream, id first.
 */
namespace Client;

/// <summary>Which transformation of which kind.</summary>
public sealed class HuanHuanHuaIdTypeVo : IStreamRecord
{
    public int huanhuaId;
    public int huanhuaType;

    public void Fields(StreamFields s)
    {
        s.Field(ref huanhuaId);
        s.Field(ref huanhuaType);
    }
}
