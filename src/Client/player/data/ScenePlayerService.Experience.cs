/*
 * Takes the own player's experience messages, shows each gain as floating text and measures the
 * kills made in automatic battle. CountKill drives two timers: delayExecute spans a whole run, and
 * expDelayExecute ends it early when kills stop coming. The callbacks of both refresh the
 * interface text and reset comboTimes.
 */
namespace Client;

// Experience, and what a run of kills in automatic battle has brought.
public sealed partial class ScenePlayerService
{
    const float RunLength = 60, RunPause = 10;
    const int ShownFrom = 10;
    const byte FromKill = 1;

    /// <summary>Runs during a series of kills.</summary>
    public DelayExecute? delayExecute;

    DelayExecute? expDelayExecute;
    int comboTimes;

    [LuaHidden]
    public void onMainUserAttackAddExp(stUserAttackAddExpUserCmd message)
    {
        if (ArenaPkManager.IsInArenaScene) return;
        if (OwnData is { } data)
        {
            data.exp = message.dwUserExp;
            MainPlayer.currentMapExp += message.dwExp;
            // The fraction is cut off and the sign only picks the letter: -250 gives (i2%), 250
            // gives (j2%).
            long percent = (long)MathF.Floor(MathF.Abs((float)message.basePerson) / 100);
            string bonus = message.basePerson < 0 ? $"(i{percent}%)" : $"(j{percent}%)";
            ExpFloatWordMgr.getInstance().playerEffect($"jB{message.dwExp}{bonus}", ShowBloodType.SHOWTYPE_EXP);
            if (message.from == FromKill) CountKill(message.dwExp);
        }
        Tell(RoleEvent.UPDATE_MAINUSER_ATTACKEXP);
    }

    void CountKill(ulong experience)
    {
        delayExecute ??= new(RunLength, OnRunFull);
        if (selfPlayer!.isAutoAttacking())
        {
            if (delayExecute.isDelaying())
            {
                MainPlayer.killMonsterExp += experience;
                comboTimes++;
            }
            else
            {
                // The kill that opens a run only starts the timer; its own experience and count
                // are left out.
                MainPlayer.killMonsterExp = 0;
                delayExecute.Execute();
            }
        }
        expDelayExecute ??= new(RunPause, onClearExpDefficiency);
        // Clearing first restarts the pause, so it is measured from the latest kill.
        expDelayExecute.Clear();
        expDelayExecute.Execute();
    }

    void OnRunFull()
    {
        UIManager.getInstance().setExpDefficiencyText();
        // Reset after the text call, so that call can still see the run's count.
        comboTimes = 0;
    }

    public bool isSetExpDefficiency() => delayExecute != null;

    /// <summary>Whether the run is long enough to be shown.</summary>
    public bool canShowExpDefficiency() => selfPlayer?.isAutoAttacking() == true && MainPlayer.killMonsterExp != 0 && comboTimes >= ShownFrom;

    public void onClearExpDefficiency()
    {
        comboTimes = 0;
        MainPlayer.killMonsterExp = 0;
        delayExecute?.Clear();
        UIManager.getInstance().setExpDefficiencyText();
    }
}
