namespace Client;

/// <summary>Stiffness, lift and fading of a body that was hit, for a second after the last hit that asked for them.</summary>
public sealed class StiffEffectCom : Component
{
    const uint Stiff = 1, Hang = 2, Fade = 4;
    const float KeepTime = 1;

    GameAvatar? avatar;
    uint curEffect;
    float hangHeight, starttime;
    // The first frame of a new effect applies the lift.
    bool begun;

    public void setGameAvatar(GameAvatar? avatarIn) => avatar = avatarIn;

    /// <param name="effectCoff">The speed of the stiff body, the height of the lift, or the seconds of the fading.</param>
    public void playEffect(uint addeffect, float effectCoff)
    {
        if (avatar == null) return;
        if (!Enabled) (Enabled, begun) = (true, false);
        if ((curEffect & addeffect) != 0)
        {
            reset();
            return;
        }
        if (curEffect == 0) starttime = GameTime.Now;
        curEffect |= addeffect;
        if ((addeffect & Hang) != 0) hangHeight = effectCoff;
        if ((addeffect & Stiff) != 0)
        {
            if (avatar.canChangeAniSpeed()) avatar.setAvatarAniSpeed(effectCoff);
        }
        else if ((addeffect & (Hang | Fade)) == Fade) avatar.FadeOut(effectCoff);
    }

    public void reset()
    {
        starttime = GameTime.Now;
        if ((curEffect & Hang) != 0) avatar?.onHang(hangHeight);
    }

    public override void OnFrame()
    {
        if (!begun)
        {
            begun = true;
            reset();
        }
        if (GameTime.Now - starttime > KeepTime) End();
    }

    /// <summary>The body is as it was.</summary>
    public void End()
    {
        foreach (uint effect in (ReadOnlySpan<uint>)[Stiff, Hang, Fade])
            if ((curEffect & effect) != 0) clearEffect(effect);
        Enabled = false;
    }

    public void clearEffect(uint deleffect)
    {
        if (avatar == null) return;
        curEffect &= ~deleffect;
        if ((deleffect & Stiff) != 0) avatar.setAvatarAniSpeed(1);
        if ((deleffect & Hang) != 0) avatar.onHang(0);
        if ((deleffect & Fade) != 0) avatar.EndFadeOut();
    }
}
