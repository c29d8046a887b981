/*
 * Starts an effect: playMagicEffect sets off animation, camera shake, recoil, rim light and sound,
 * then makes the shape, the screen effect and the children. A row with a delay passes through
 * playMagicEffect twice, first to wait and then, called by Update, to begin. What is started here
 * is kept in effect, clip and childMagics, which Update drives and die undoes.
 */
namespace Client;

// What begins with an effect.
public sealed partial class Magic
{
    /// <summary>At this distance the effects of others are no longer heard, and darken nothing.</summary>
    const float nineMaxDistance = 40;
    /// <summary>
    /// LoudestOther caps the volume of others even at close range. UnknownDistance is the volume
    /// when either position is still the default.
    /// </summary>
    const float LoudestOther = 0.6f, UnknownDistance = 0.2f;

    // Shapes, by the row's number.
    const int Circle = 1, Fly = 2, Simple = 3, Line = 4, Connect = 5, Trajectory = 6;
    // What an effect does to the screen.
    const int SceneBlack = 1, CollideTest = 2;

    public void playMagicEffect()
    {
        // Without a row or either side nothing starts, and startTime and status stay as they were.
        if (cfgData is not { } row || attackAvatar is not { } attacker || dstAvatar is not { } target) return;
        startTime = GameTime.Now;
        // initData leaves the status at Playing, so the first call goes to Waiting. Update calls
        // again once showTime is reached, and the Waiting status lets that call pass. startTime is
        // then set anew, so the life counts from the showing, not from the delay.
        if (row.delayShowTime > 0 && status == Status.Playing)
        {
            status = Status.Waiting;
            showTime = startTime + row.delayShowTime;
            return;
        }
        status = Status.Playing;
        // A child plays its own action; for a top-level effect the attacker has begun it already.
        // The clip count is taken again afterwards, because die stops the animation only if no
        // other clip has begun since.
        if (isChildMagic && row.actionName is { Length: > 0 } action && !attacker.isDeath())
        {
            attacker.PlayAnimation(action, false);
            clip = CurrentClip;
        }
        // With shakeMask 0 the camera shakes only for effects of the own player.
        if (row.shakeCameraStrenglen != 0 && row.shakeCameraDuration != 0 && (row.shakeMask != 0 || attacker.isMainRole()))
            EventManager.getInstance().Send(RoleEvent.MAINUSER_SHAKECAMERA, row);
        if (row.playRecoil) attacker.playRecoil(target.getPos());
        if (row.rimPower != 0) target.changeRimColor(row.getRimColor(), (float)row.rimPower, row.getRimMask(), uuid);
        if (row.soundId > 0) AudioManager.PlaySound(row.soundId, Loudness(attacker));
        if (!disableEffect) effect = CreateShape(row, attacker, target);
        // Darkening needs a shown effect and an attacker or target that concerns the viewer: the
        // own player attacks, or one of the two is in view. Other triggers are passed on even when
        // disableEffect is set.
        if (row.triggerEffect != SceneBlack || !disableEffect && (attacker.isMainRole() || IsSeen(attacker) || IsSeen(target))) TriggerScreen(row);
        if (!disableEffect) PlayChildren(row, attacker, target);
    }

    /// <summary>Others are heard from where they stand.</summary>
    static float Loudness(IMagicProxy attacker)
    {
        if (attacker.isMainRole() || attacker is PlayerBase player && player.isArenaPlayer()) return 1;
        var here = GameMain.getInstance().OrNull()?.m_SelfPlayer?.getPos() ?? default;
        var there = attacker.getPos();
        // At distance 10 the formula gives 0.75, which is capped to 0.6; at 30 it gives 0.25, and
        // at 40 it reaches 0.
        return here == default || there == default ? UnknownDistance : Math.Min(1 - Vector3.Distance(here, there) / nineMaxDistance, LoudestOther);
    }

    /// <summary>
    /// Shapes come from pools, and die gives them back through Destroy. An unknown effectType gives
    /// null, and the effect then runs without a shape until its lifeTime is over.
    /// </summary>
    IMagicEffect? CreateShape(MagicData row, IMagicProxy attacker, IMagicProxy target)
    {
        switch (row.effectType)
        {
            case Circle:
                var circle = Pool<MagicCircleEffect>.Get();
                // The circle gets the target's place at this moment, not the target itself.
                circle.setParam(row, target.getPos(), layerId, playImmediate);
                return circle;
            case Fly:
                var fly = Pool<MagicFlyEffect>.Get();
                fly.setParam(attacker, target, row, layerId, playImmediate);
                return fly;
            case Simple:
                var simple = Pool<MagicSimpleEffect>.Get();
                simple.setParam(attacker, target, row, layerId, playImmediate);
                return simple;
            case Line:
                var line = Pool<MagicLineEffect>.Get();
                line.setParam(attacker, row, layerId, playImmediate);
                return line;
            case Connect:
                var beam = Pool<MagicConnectEffect>.Get();
                beam.setParam(attacker, target, row, playImmediate);
                return beam;
            case Trajectory:
                var trajectory = Pool<MagicTrajectory>.Get();
                // The trajectory gets the skill id and die itself, since Update leaves the delayed
                // hit of this shape alone.
                trajectory.setParam(attacker, target, row, layerId, playImmediate, delaySkillId, die);
                return trajectory;
            default:
                return null;
        }
    }

    /// <summary>Whether somebody stands in the picture, or close to its edge, and not far away.</summary>
    static bool IsSeen(IMagicProxy avatar) => CameraManager.getInstance().getMainCamera()?.WorldToViewport(avatar.getPos()) is
        { X: > -0.2f and < 1.2f, Y: > -0.2f and < 1.2f, Z: > 0 and < nineMaxDistance };

    void TriggerScreen(MagicData row)
    {
        if (row.triggerEffect == 0) return;
        // A collide test goes on for as long as the effect that asked for it.
        object param = row.triggerEffect == CollideTest ? this : new MagicSceneBlackParam(row);
        // The row's number is appended to the event name, so each kind of trigger has its own
        // event.
        EventManager.getInstance().Send(MagicEvent.MAGIC_TRIGGEREFFECT + row.triggerEffect, param);
    }

    void PlayChildren(MagicData row, IMagicProxy attacker, IMagicProxy target)
    {
        // A listener called earlier in playMagicEffect may have ended this effect. Children made
        // after that would be missed by die.
        if (row.childDatas is not { Count: > 0 } rows || status == Status.Dead) return;
        childMagics = new(rows.Count);
        foreach (var childRow in rows)
        {
            var child = new Magic();
            // Children share both sides, the layer and disableEffect with the parent, but carry no
            // attTempID. A child with its own delayShowTime starts by waiting, counted from the
            // moment the parent is shown.
            child.initData(attacker, target, childRow, delaySkillId, layerId, playImmediate, 0, true, disableEffect);
            child.playMagicEffect();
            childMagics.Add(child);
        }
    }
}
