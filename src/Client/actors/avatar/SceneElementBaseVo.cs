namespace Client;

/// <summary>The common head of what the server says about a player or an NPC.</summary>
[LuaVisible]
public partial class SceneElementBaseVo
{
    public ulong tempID;
    public string name = "";
    /// <summary>One entry for each state number, 1 while it is active; none until a record was read.</summary>
    public byte[]? states;
    public ulong tribeID;
    public float x;
    public float y;
    public ushort movespeed;
    public ushort level;
    public ulong hp;
    public ulong maxHp;
    public ushort rotation;
    public byte country;
    public byte allianceID;
    public bool isMovieElement;

    public virtual object? expandData { get; set; }

    public virtual void DisposeExpandData()
    {
        DataManager.getInstance().DisposeExpandData(expandData);
        expandData = null;
    }

    /// <summary>Puts another record in an avatar's hands; one without a script table takes over that of the old one. False when it is the same.</summary>
    internal static bool Replace<T>(ref T? held, T? next) where T : SceneElementBaseVo
    {
        if (ReferenceEquals(held, next)) return false;
        if (held != null && next is { expandData: null }) (next.expandData, held.expandData) = (held.expandData, null);
        else held?.DisposeExpandData();
        held = next;
        return true;
    }

    protected byte[] NewStates() => states = new byte[DataManager.MaxStateNum];

    protected byte ActiveStates()
    {
        int active = 0;
        foreach (byte state in states ?? []) active += state;
        return (byte)active;
    }

    /// <summary>The numbers of the active states; one beyond the configured table is passed over.</summary>
    protected void StateNumbers(Wire w, byte count)
    {
        if (w.Writing)
        {
            for (int i = 0; i < states?.Length; i++) if (states[i] != 0) w.Buffer.writeUShort((ushort)i);
            return;
        }
        byte[] table = NewStates();
        int unknown = -1;
        for (int i = 0; i < count; i++)
        {
            int state = w.Buffer.readUShort();
            if (state < table.Length) table[state] = 1;
            else unknown = state;
        }
        // One unknown state must not cost the whole list of entities.
        if (unknown >= 0) Util.LogError("state id=" + unknown + "超出最大长度");
    }
}
