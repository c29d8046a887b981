/*
 * Holds the names under which events of scenes and map loading are sent and heard. A sender and
 * its listeners meet through the text alone, so both should take it from the same constant.
 */
namespace Client;

public static partial class SceneEvent
{
    public const string FIRST_ENTER_SCENE = "FirstEnterScene";
    public const string START_LOAD_SCENE = "StartSceneLoad";
    /// <summary>
    /// The texts differ from the constants' names, and START_LOAD_SCENE is another event, so a
    /// listener on one doesn't hear the other.
    /// </summary>
    public const string LOAD_SCENE_START = "MapLoadStart";
    public const string MAPFILE_LOADED = "MapFileLoaded";
    public const string LOAD_SCENE_COMPLETE = "MapLoadCmp";
    public const string AreaEventTriggerEvent = "AreaEventTriggerEvent";
    public const string PREPARE_CHANGEMAP = "PrepareChangeMap";
    public const string LOAD_MIRROR_MAP_START = "StartLoadMirrorMap";
    public const string CHANGE_MIRROR_DUNGEON = "ChangeMirrorDungeon";
    public const string CHANGE_MIRROR_MAP = "ChangeMirrorMap";
    public const string SHOW_MAP_CENTERCD = "ShowMapCenterCD";
    public const string REFRESH_MAP_BLOCK = "refresh_map_block";
    public const string TRIGGER_DOWNLOAD_SCENE = "TRIGGER_DOWNLOAD_SCENE";
    public const string PLAYORPAUSE_DOWNLOAD_MAPFILE = "PlayOrPauseDownLoadMapFile";
    public const string SCENE_INIT_COMPLETE = "SceneIniComplete";
}
