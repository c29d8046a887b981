namespace Client;

/// <summary>Lets the own player's steps be heard, on foot and in the saddle.</summary>
[LuaVisible]
public sealed class PlaySoundOnRoleRun : Component
{
    const string Method = nameof(onTriggerStart), Riding = "run_ride", OnFoot = "run";
    const int Steps = 403, Hooves = 407;

    // By job; the advanced ones run like those that they come from.
    static readonly string[] runNameArr = ["", "man_run", "woman_run", "man_run", "woman_run"];

    public bool isMainPlayer;

    public override void OnFirstFrame()
    {
        if (GetComponent<Animator>() is not { } animator) return;
        int job = GameMain.getInstance().OrNull()?.m_SelfPlayer.job ?? 0;
        string run = job < runNameArr.Length ? runNameArr[job] : OnFoot;
        // Clips are shared: each gets the event once.
        foreach (var clip in animator.Clips)
            if ((clip.Name == run || clip.Name is Riding or OnFoot) && clip.Events.All(known => known.Method != Method)) clip.AddEvent(0, Method);
    }

    public void onTriggerStart()
    {
        // A clip that fades out still calls.
        if (isMainPlayer && GameMain.getInstance().OrNull()?.m_SelfPlayer.avatarAni.OrNull()?.getCurAniState() == LoopAnimationState.Loop_Run)
            AudioManager.PlaySound(GameMain.getInstance().OrNull()?.m_SelfPlayer.isRideHorse() == true ? Hooves : Steps, 1);
    }
}
