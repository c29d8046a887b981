namespace Client;

/// <summary>Zones of a map; their cells carry the bit of the zone's number.</summary>
[LuaVisible]
public enum TitleRectType
{
    ZONE_PK_SAFE,
    ZONE_ABSOLUTE_SAFE,
    ZONE_RELIVE,
    ZONE_NEWBIE,
    ZONE_SPORTS,
    ZONE_FOREIGN_RELIVE,
    ZONE_COMMIT_GUARD,
    ZONE_MOVETONPC_FINDPOS,
    ZONE_SIT_DOWN,
    ZONE_USE_TASK_OBJ,
    ZONE_ZHENGXIE_RELIVE1,
    ZONE_ZHENGXIE_RELIVE2,
    ZONE_WATER,
    ZONE_GUOZHAN_RELIVE1,
    ZONE_GUOZHAN_RELIVE2,
}
