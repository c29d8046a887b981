namespace Client;

/// <summary>Whose head a title floats above.</summary>
public enum AvatarTitleType
{
    UNKNOW, MAINPLAYER_TITLE, PLAYER_TITLE, NPC_TITLE, FUNNPC_TITLE, GRAVEINFO_TITLE, DROPITEM_TITLE, PET_TITLE, NPC_NORMAL,
    BOSS_TITLE, RES_TITLE, HUMANNPC_TITLE, ROLEMOSTER_TITLE = 999,
}
