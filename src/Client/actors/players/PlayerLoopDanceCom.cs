/*
 * Starting a dance plays its skill at once and notes when the next round is due, and OnFrame
 * starts another round once that time has come. Stopping, or destroying the component, clears the
 * state and removes the effect.
 */
namespace Client;

/// <summary>Repeats a dance of the own player, with its effect, until it is stopped.</summary>
[LuaVisible]
public sealed class PlayerLoopDanceCom : Component
{
    const int DanceEffect = 15001, DanceLayer = 9;

    int curDanceId;
    uint curSkillId;
    float oneDanceTime, nextDanceTime;
    Magic? danceMagic;

    public void startPlayDance(int danceId, uint skillId, float oneTime)
    {
        // Only dance and skill are compared: the same pair with another length keeps running with
        // the old one.
        if ((danceId, skillId) == (curDanceId, curSkillId)) return;
        (curDanceId, curSkillId, oneDanceTime) = (danceId, skillId, oneTime);
        playDance();
    }

    public void stopDance()
    {
        curDanceId = 0;
        curSkillId = 0;
        oneDanceTime = nextDanceTime = 0;
        danceMagic?.destory();
        danceMagic = null;
    }

    /// <summary>
    /// A dance id of 0 is still played once by startPlayDance, but not repeated.
    /// </summary>
    public bool isDanceing() => curDanceId > 0 && curSkillId != 0 && nextDanceTime > 0;

    public override void OnFrame()
    {
        if (isDanceing() && nextDanceTime <= GameTime.Now) playDance();
    }

    void playDance()
    {
        SkillManager.getInstance().playDanceSkill(curSkillId);
        nextDanceTime = GameTime.Now + oneDanceTime;
        var self = GameMain.getInstance().OrNull()?.m_SelfPlayer;
        // It may be shorter than the dance.
        if (danceMagic?.isDied() != false)
            danceMagic = MagicManager.getInstance().PlayEffect(DataManager.getInstance().GetMagicDataById(DanceEffect), self, self, 0, DanceLayer);
    }

    public override void OnDestroyed() => stopDance();
}
