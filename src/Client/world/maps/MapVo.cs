/*
 * Describes the map instance the player is on, as the server sends it. Fields reads or writes the
 * record, and the properties unpack line, map and country from the packed mapTempId.
 * getMapShowName joins this with the map's table row to find the name for the screen.
 */
namespace Client;

/// <summary>The server's description of the map instance that the player is on.</summary>
[LuaVisible]
public sealed partial class MapVo : IWireRecord
{
    /// <summary>A map that the client shows by itself; 0 takes the id from <see cref="mapTempId"/>.</summary>
    public uint clientMapId;
    /// <summary>Bits 0 to 11 line index, 12 to 23 map id, 28 to 31 country.</summary>
    public uint mapTempId;
    public string showMapName = "";
    public uint tileCol;
    public uint tileRow;
    public string mapName = "";
    public string mapFileName = "";
    public string raceName = "";
    public ushort mainPlayer_x;
    public ushort mainPlayer_y;
    public byte blockMask;
    /// <summary>0 for the map itself, anything else for a mirror copy.</summary>
    public byte mapType;
    public uint mapActID;
    public string npcXmlFileName = "";
    public byte mapFlag;
    public uint moveStarSeq;

    public uint mapId => clientMapId != 0 ? clientMapId : GetMapId(mapTempId);
    public int curLineId => (int)GetMapIDX(mapTempId) + 1;
    public uint curCountryID => getCountryID(mapTempId);

    public static uint GetMapId(uint tempId) => tempId >> 12 & 0xFFF;
    public static uint GetMapIDX(uint tempId) => tempId & 0xFFF;
    public static uint getCountryID(uint tempId) => tempId >> 28;

    public bool isStaticMap() => mapType == 0;

    public bool isBirthMap() => mapFileName == DataManager.getInstance().birthMapFileName;

    public void setShowMapName(string name) => showMapName = name;

    /// <summary>
    /// The name of the arena goes first and is not kept. Any other name is stored in showMapName,
    /// so later calls skip the lookup, and a name given to setShowMapName wins over the table.
    /// </summary>
    public string getMapShowName()
    {
        const int NameForEachCountry = 4;

        if (ArenaPkManager.IsInArenaScene) return WorldTexts.DuelRing;
        if (showMapName.Length > 0) return showMapName;
        if (GameTblManager.getInstance().getMapBaseConfig(mapId) is not { } row) return showMapName = UIMiscUtils.getMapShowName(mapName);
        if (!row.checkMapSpecialMark(NameForEachCountry)) return showMapName = row.mapName;
        string[] names = row.mapName.Split(';');
        // With "A;B;C" country 1 gets B, and country 5, which has no entry, gets A.
        return showMapName = names[curCountryID < names.Length ? curCountryID : 0];
    }

    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    public void Fields(Wire w)
    {
        // Order and text widths are the wire format. Note that mapActID follows npcXmlFileName
        // here, unlike in the declarations above.
        w.Num(ref mapTempId); w.Num(ref tileCol); w.Num(ref tileRow); w.Text(ref mapName, 33); w.Text(ref mapFileName, 33);
        w.Text(ref raceName, 33); w.Num(ref mainPlayer_x); w.Num(ref mainPlayer_y); w.Num(ref blockMask); w.Num(ref mapType);
        w.Text(ref npcXmlFileName, 33); w.Num(ref mapActID); w.Num(ref mapFlag); w.Num(ref moveStarSeq);
        // A description that arrives ends a map shown by the client alone, so mapId follows
        // mapTempId again.
        if (!w.Writing) clientMapId = 0;
    }
}
