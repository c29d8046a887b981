namespace Client;

/// <summary>A fight soul that an item lends for a time.</summary>
[LuaVisible]
public sealed class FightSoulBillDataVo
{
    public uint itemId;
    /// <summary>Its end on the scaled game clock.</summary>
    public float time;

    public void unserialize(BytesBuffer buffer)
    {
        itemId = buffer.readUInt32();
        time = GameTime.Now + buffer.readUInt32();
    }
}
