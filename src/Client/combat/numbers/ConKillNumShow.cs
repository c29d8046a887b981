/*
 * Pops up the own player's kill count when it rises and hides it after three seconds or when the
 * count falls to zero; the object starts hidden and is driven by the role's update event.
 */
namespace Client;

/// <summary>The own player's run of kills, which pops up with each of them.</summary>
public sealed class ConKillNumShow : UIControllerBase
{
    const float ShownSeconds = 3;

    Text? killNumText;
    uint lastKillNum;

    public override void Init()
    {
        base.Init();
        killNumText = Transform.Part<Text>("killNum");
    }

    public override void onAddEventListen() => registEventListen(RoleEvent.UPDATE_MAINUSER_ROLEVO, onCount);

    public override void Show(object? data)
    {
        base.Show(data);
        Owner.Active = false;
    }

    bool onCount(string eventName, object? data)
    {
        uint kills = GameMain.getInstance().m_SelfPlayer.tempKillNum;
        Util.Log("更新主角连斩数量" + kills);
        // After 5, another 5 or a 3 changes nothing and 6 pops; 0 resets the mark, so the next run
        // pops from 1 again.
        if (kills == 0) Owner.Active = false;
        else if (kills > lastKillNum) Pop(kills);
        if (kills == 0 || kills > lastKillNum) lastKillNum = kills;
        return true;
    }

    void Pop(uint kills)
    {
        Owner.Active = true;
        // Drops the pending hide of the previous kill, which would otherwise cut this one short.
        CancelCalls();
        CallLater(nameof(onInvoke), ShownSeconds);
        if (killNumText is not { } text) return;
        text.Value = kills.ToString();
        Tweens.Kill(text.Transform, true);
        text.Transform.LocalScale = new(6);
        Tweens.Scale(text.Transform, 1, 0.1f);
    }

    void onInvoke() => Owner.Active = false;
}
