/*
 * Plays one configured effect in a window of its own. Show and onUpdate hand the id to Play, which
 * finds the row and runs ShowEffect at once or after the row's delay; TimeOut later removes the
 * effect and closes the window. onClose drops pending calls, the row and the loaded object.
 */
namespace Client;

/// <summary>Shows one effect over the whole screen for a while, and closes itself.</summary>
public sealed class SkillScreenEffect : UIControllerBase
{
    Transform? paricleEffRoot;
    ScreenEffectCfgVo? screenEffectVo;
    AssetGameObjectProxy? particleEffObjRes;

    public override void Init()
    {
        base.Init();
        paricleEffRoot = Transform.Part("effectRoot")?.Transform;
    }

    public override void Show(object? data)
    {
        base.Show(data);
        Play(data);
    }

    public override void onUpdate(object? data)
    {
        base.onUpdate(data);
        // Also passes when no row is set; a row that can't be overridden keeps its place until the
        // window closes.
        if (screenEffectVo is not { canOverride: false }) Play(data);
    }

    void Play(object? data)
    {
        if (!ConfigXml.TryInt(data?.ToString() ?? "", out int id) || !SkillManager.getInstance().skillScreenEffectCfgDict.TryGetValue(id, out var row)) return;
        // Without this the timeout of the previous row would close the window under the new
        // effect. An unknown id has returned before and leaves the running effect alone.
        CancelCalls();
        screenEffectVo = row;
        if (row.delayShowTime > 0) CallLater(nameof(ShowEffect), row.delayShowTime);
        else ShowEffect();
    }

    void ShowEffect()
    {
        RemoveEffect();
        if (screenEffectVo is not { } row) return;
        particleEffObjRes = AssetGameObjectProxy.Create();
        particleEffObjRes.LoadRes(row.resPath, GameAssetType.GameAsset_Prefab);
        if (particleEffObjRes.getTransform() is { } effect)
        {
            effect.SetParent(paricleEffRoot.OrNull() ?? Transform, false);
            (effect.LocalPosition, effect.LocalScale) = (row.offsetPos, new(row.scale));
            effect.Owner.SetLayerBelow(Owner.Layer);
            UIMiscUtils.setParticleEffectSorttingOrder(effect.Owner, (Owner.FindAbove<Canvas>()?.SortingOrder ?? 0) + 1);
        }
        // Set even when no object could be placed, so the window still closes.
        CallLater(nameof(TimeOut), row.showDur);
    }

    void TimeOut()
    {
        RemoveEffect();
        Close();
    }

    void RemoveEffect()
    {
        particleEffObjRes?.destroy();
        particleEffObjRes = null;
    }

    public override void onClose()
    {
        CancelCalls();
        screenEffectVo = null;
        RemoveEffect();
        base.onClose();
    }
}
