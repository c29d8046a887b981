/*
 * Passes requests of windows on to the server, the own player and the managers for triggers,
 * clipboard and sound, mostly in a single call. Only the state checks decide something themselves:
 * checkStateLimit walks the states that forbid the wanted one and asks checkHasState about each,
 * which looks up the own player's role and leaves the test to checkHaseState. No state is kept
 * here between calls.
 */
namespace Client;

// Actions of the game that windows start without knowing who carries them out.
public static partial class UIMiscUtils
{
    const int Riding = 16;
    const int SubSkillTips = 7;

    public static void sendBaseRequestCmd(byte par1, byte par2) => new BaseRequest { Cmd = par1, Para = par2 }.SendCmd();

    /// <summary>
    /// Returns once the request is sent, without waiting for an answer. The tips text isn't part of
    /// the request and ends up only in the log line.
    /// </summary>
    public static void goToPosition(uint type, uint mapid, uint x, uint y, string tips)
    {
        new stReqTransToCoordUserCmd
        {
            // Country 0 is sent while the player's main data is missing.
            type = type,
            countryId = GameMain.getInstance().m_SelfPlayer.mainData?.country ?? 0,
            mapId = mapid,
            x = x,
            y = y,
        }.SendCmd();
        UIManager.getInstance().AddUserLogInPhone($"goToPosition type:{type} mapId:{mapid} x,y:{x},{y} tips:{tips}");
    }

    /// <summary>
    /// MustGetOff is asked first: when it says yes, no movement starts and the result is false. The
    /// "is var" only gives the player a short name and tests nothing.
    /// </summary>
    public static bool MoveToTargetAndDoOpt(int gridX, int gridY, uint mapId, uint npcID, int opt, string tip) =>
        GameMain.getInstance().m_SelfPlayer is var self && !self.MustGetOff(mapId) && self.MoveToTargetAndDoOpt(gridX, gridY, mapId, npcID, opt, tip);

    /// <summary>Whether the first of two grid points is nearer to the own player.</summary>
    public static bool nearDisWithMainPlayer(Vector3 pos1, Vector3 pos2)
    {
        var self = GameMain.getInstance().m_SelfPlayer.getPos();
        // Both grid points are converted before they are compared with the player's position.
        // Their Z is ignored, and equal distances give false.
        return Vector3.Distance(self, MapLoader.gridToPos3D(pos1.X, pos1.Y)) < Vector3.Distance(self, MapLoader.gridToPos3D(pos2.X, pos2.Y));
    }

    /// <summary>
    /// Before GameMain exists the role is null, which counts as not having the state.
    /// </summary>
    public static bool checkHasState(int state) => checkHaseState(state, GameMain.getInstance().OrNull()?.m_SelfPlayer.getRoleVo());

    public static bool checkHaseState(int state, SceneElementBaseVo? baseVo)
    {
        // The cast covers both ends of the range in one comparison: -1 becomes 4294967295 and
        // fails like an index that is too large.
        if (baseVo?.states is not { } states || (uint)state >= (uint)states.Length) return false;
        // Riding is told by a horse id other than 0, not by its array entry. The range check above
        // still applies, so an array of 16 entries or fewer gives false for it.
        return state == Riding ? GameMain.getInstance().OrNull()?.m_SelfPlayer.getRoleVo()?.sculpt is { dwHorseId: not 0 } : states[state] != 0;
    }

    /// <summary>Whether a state that the own player has forbids another one; the hint tells which.</summary>
    public static bool checkStateLimit(int state, bool showTips)
    {
        var limits = DataManager.getInstance().stateLimitDic;
        // A state without an entry is forbidden by nothing.
        if (!limits.TryGetValue(state, out var entry)) return false;
        foreach (var other in entry.limitList)
        {
            if (!checkHasState(other)) continue;
            // The hint belongs to the state the player has, not to the one asked for. The first
            // match ends the search, so at most one hint appears; if that state has no entry, the
            // result is still true but no hint shows.
            if (showTips && limits.TryGetValue(other, out var reason)) UIManager.getInstance().ShowHintMsg(reason.tips);
            return true;
        }
        return false;
    }

    public static bool isInCheckTime(string startT, string endT, string repeatTp) => new CheckTimeVo(startT, endT, repeatTp, -1, -1).check();
    public static bool checkAutoTrigger(int triggerId) => AutoTriggerManager.getInstance().checkAutoTrigger(triggerId, false);
    public static bool debugAutoTrigger(int triggerId) => AutoTriggerManager.getInstance().checkAutoTrigger(triggerId, true);
    public static void setActiveCloseCacheDict(int actAvanceType, bool value) => AutoTriggerManager.getInstance().setActiveCloseCacheDict(actAvanceType, value);

    public static string GetChineseNumStr(uint num) => CommonUtils.GetChineseNumStr(num);
    public static void copyToClipboard(string text) => GameClipboardMgr.getInstance().copyToClipboard(text);

    public static void LogErrorMsg(string? msgStr)
    {
        if (!string.IsNullOrEmpty(msgStr)) Util.LogError(msgStr);
    }

    public static void PlaySound(int soundID)
    {
        // Ids of 0 and below are silent, so the results of the sound lookups further down can be
        // passed on unchecked.
        if (soundID > 0) AudioManager.PlaySound(soundID);
    }

    public static void PlaySoundEaseInOut(int soundID, bool isIn)
    {
        PlaySound(soundID);
        // The easing is set after the sound was started, and is left out while there is no audio
        // manager.
        AudioManager.instance.OrNull()?.SetSoundEaseInOut(soundID, isIn);
    }

    public static void PlayPopupUISound(string uiName, int type, int index) => PlaySound(AudioCfgManager.getInstance().getUISoundId(uiName, type, index));
    public static void PlayFrameUISound(int frameId, int type, int index) => PlaySound(AudioCfgManager.getInstance().getUISoundId(frameId, type, index));
}
