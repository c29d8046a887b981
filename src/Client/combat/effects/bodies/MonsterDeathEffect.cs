/*
 * Plays an optional effect on a dying monster and ends its death phase by a delayed call timed to
 * the clip's length. Forget cancels that call, so an early cut leaves no late one behind.
 */
namespace Client;

/// <summary>Shows a monster's death effect until its death clip has ended.</summary>
public sealed class MonsterDeathEffect : DyingEffect
{
    const string UsualClip = "die";

    protected override NpcDeleteState Mark => NpcDeleteState.MonsterDeathEffect;

    public bool playDeathEffect(SceneMonster monster, int magicId, string modelName)
    {
        Begin(monster);
        if (magicId != 0) MagicManager.getInstance().PlayEffectByMagicID(magicId, monster, monster);
        // Keeps what follows the last slash; without one, LastIndexOf gives -1 and the whole text
        // stays.
        string clip = GameTblManager.getInstance().getNpcAnimCfg(modelName) is { die.Length: > 0 } row ? row.die[(row.die.LastIndexOf('/') + 1)..] : UsualClip;
        CallLater(nameof(onDeathAniComp), monster.getAvatarAniTime(clip));
        return true;
    }

    public void onDeathAniComp() => Over();
    public void killDelayOption() => CancelCalls(nameof(onDeathAniComp));

    protected override void Forget()
    {
        killDelayOption();
        base.Forget();
    }
}
