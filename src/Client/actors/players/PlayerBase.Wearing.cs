/*
 * Puts on and takes off the wing, the fight soul, the effect at the feet and the wake of a ship.
 * Each has a handle and a note of what was last put on. An attach method returns when that note
 * already matches, otherwise takes the old part off, notes the new one and loads it; the matching
 * create method hangs it up on arrival. The note has to be written after the detach, which clears
 * it, and before the load, because a pooled part may arrive at once and its create method may read
 * the note.
 */
namespace Client;

// Wing, fight soul, the effect below the feet, and the wake of a ship.
public partial class PlayerBase
{
    const int FeetEffectModel = 10;
    /// <summary>
    /// Names of places in the body model: the wing hangs on the first, the wake on the second.
    /// </summary>
    const string WingBone = "chibangZD", ShipBone = "gd_x1";

    protected AvatarAssetGameObjectProxy? m_sceneWingObjectRes, m_sceneFightSoulObjectRes, m_sceneMKEffectObjectRes, m_shipRunTrackRes;
    /// <summary>
    /// What was last asked for, even if no table row was found for it; 0 after a detach.
    /// </summary>
    protected uint oldWingId, oldMKId, oldFightSoulId;
    protected FightSoulVo? fightSoulVo;
    protected string oldShipRunTrackRes = "";

    public virtual void attachWing()
    {
        if (roleVo is not { } role) return;
        // The own player skips this test, so its wing is put on even while it is hidden.
        if (!isMainRole() && (!isVisible() || needHidePlayerParts((int)EPlyaerParts.Wing)))
        {
            detachWing();
            return;
        }
        uint id = role.sculpt.dwBattleFlagEffect;
        if (oldWingId == id || !transGameObject.Alive()) return;
        // Left before oldWingId changes, so the refresh after the morph still sees a difference
        // and puts the wing on.
        if (isMorphing)
        {
            EngineLog.Info("变身中，无法穿戴翅膀");
            return;
        }
        detachWing();
        oldWingId = id;
        if (ModelRow(WingModel, id) is { } row)
            LoadPart(ref m_sceneWingObjectRes, row.pathVoScence.assetName, onCreateWing, getWingProxyResModelName(role.type, false));
        tryCallLuaFunction("attachWing");
    }

    public virtual void onCreateWing(AssetGameObjectProxy proxy)
    {
        if (Arrived(proxy, m_sceneWingObjectRes) is not { } wing) return;
        // The load carries no note, so the row is found again through oldWingId.
        if (ModelRow(WingModel, oldWingId) is not { } row || Model?.Transform is not { } body
            || (body.Find(WingBone) ?? UIMiscUtils.findChildTransform(body, WingBone)) is not { } back)
        {
            // oldWingId stays, so the same wing is not loaded again for a body without the bone
            // until detachWing clears it. Plain ReturnPart is enough, as the wing is not
            // registered for hits yet.
            ReturnPart(ref m_sceneWingObjectRes);
            return;
        }
        World.getInstance().registerHitObject(wing, this);
        // The model is turned half round on the upright axis. meshScale is used as it is, not as
        // percent.
        Hang(wing, back, row.meshScale, turn: new(0, 180, 0));
        RefreshPart(EPlyaerParts.Wing);
        tryCallLuaFunction("onCreateWing", proxy);
    }

    public void detachWing()
    {
        ReturnClickable(ref m_sceneWingObjectRes);
        oldWingId = 0;
        tryCallLuaFunction("detachWing");
    }

    public void refreshWingVisible() { }

    public void attachFightSoul()
    {
        if (roleVo is not { } role || oldFightSoulId == role.sculpt.fightSoulId || !transGameObject.Alive()) return;
        detachFightSoul();
        // The old soul is gone and the id is 0 by now, so a hidden player gets its soul at the
        // next refresh after it shows.
        if (!isVisible()) return;
        Titles?.RefreshElementActive(this);
        updateAvatarFollowObjVisable();
        oldFightSoulId = role.sculpt.fightSoulId;
        fightSoulVo = FightSoulDataManager.getInstance().getFightSoulVo(oldFightSoulId);
        if (fightSoulVo == null || GameTblManager.getInstance().getAvatarGuiseCfg(fightSoulVo.avtId) is not { } look) return;
        LoadPart(ref m_sceneFightSoulObjectRes, look.modelName, onCreateFightSoul, getWingProxyResModelName(role.type, false));
        m_sceneFightSoulObjectRes?.playAni("birth", AnimatorCulling.Stops);
    }

    public virtual void onCreateFightSoul(AssetGameObjectProxy proxy)
    {
        if (Arrived(proxy, m_sceneFightSoulObjectRes) is not { } soul || !dirGameObject.Alive()) return;
        World.getInstance().registerHitObject(soul, this);
        var look = fightSoulVo == null ? null : GameTblManager.getInstance().getAvatarGuiseCfg(fightSoulVo.avtId);
        // Scale is in percent, so 150 gives 1.5. Without a table row the soul takes scale 1 and no
        // offset. It hangs on the direction node and not on a bone, so it needs no body model.
        Hang(soul, dirGameObject.Transform, look?.scale / 100f ?? 1, look == null ? default : fightSoulVo!.bindPointOffset);
        RefreshPart(EPlyaerParts.FightSoul);
    }

    public void detachFightSoul()
    {
        fightSoulVo = null;
        oldFightSoulId = 0;
        // Also ends the hit registration that onCreateFightSoul made.
        ReturnClickable(ref m_sceneFightSoulObjectRes);
    }

    /// <summary>The effect below the feet; not while riding.</summary>
    public void attachMKEffect()
    {
        // A rider is turned away before oldMKId changes, so the effect can still come once
        // dwHorseId is 0.
        if (roleVo is not { } role || oldMKId == role.sculpt.MKModeId || !transGameObject.Alive() || Model == null || role.sculpt.dwHorseId != 0) return;
        if (isMorphing)
        {
            EngineLog.Info("变身中，无法穿戴翅膀");
            return;
        }
        detachMKEff();
        oldMKId = role.sculpt.MKModeId;
        if (ModelRow(FeetEffectModel, oldMKId) is { } row)
            LoadPart(ref m_sceneMKEffectObjectRes, row.pathVoScence.assetName, onCreateMKEffect, important: isMainRole());
        tryCallLuaFunction("attachMKEffect");
    }

    public virtual void onCreateMKEffect(AssetGameObjectProxy proxy)
    {
        if (Arrived(proxy, m_sceneMKEffectObjectRes) is not { } effect || !transGameObject.Alive()) return;
        World.getInstance().registerHitObject(effect, this);
        // Overrides the layers that Arrived has set: all of this part belongs on an effect layer,
        // not on the role's.
        setTagLayer(isVisible() ? EngineConfig.effectLayerId : EngineConfig.hideEffectLayerId, effect);
        // Hangs on the player's node, 0.1 above its origin, and keeps the scale of its own model.
        Hang(effect, transGameObject.Transform, at: new(0, 0.1f, 0));
        tryCallLuaFunction("onCreateMKEffect", proxy);
    }

    public void detachMKEff()
    {
        ReturnClickable(ref m_sceneMKEffectObjectRes);
        oldMKId = 0;
        tryCallLuaFunction("detachMKEff");
    }

    public void attachShipRunTrac()
    {
        // Compared by resource and not by rank, so a new rank with the same wake keeps the one
        // that is there.
        if (!transGameObject.Alive() || roleVo is not { } role || DataManager.getInstance().getWarShipData(role.shipRank) is not { } ship
            || ship.runTrackRes == oldShipRunTrackRes) return;
        detachShipRunTrac();
        oldShipRunTrackRes = ship.runTrackRes;
        LoadPart(ref m_shipRunTrackRes, ship.runTrackRes, onCreateShipRunTrack, important: isMainRole(), type: GameAssetType.GameAsset_Prefab);
        tryCallLuaFunction("attachShipRunTrac");
    }

    [LuaHidden]
    public void onCreateShipRunTrack(AssetGameObjectProxy proxy)
    {
        if (!ReferenceEquals(proxy, m_shipRunTrackRes)) return;
        // The move may have begun while the wake was loading, so its state is taken from isMoving.
        // Where the bone is missing the detach clears the name, and a later refresh tries again,
        // unlike with the wing.
        if (assetGameObjectProxyAttchBone(proxy, ShipBone)) setShipTrackActive(isMoving());
        else detachShipRunTrac();
        tryCallLuaFunction("onCreateShipRunTrack", proxy);
    }

    /// <summary>Hangs a loaded effect on a place of the body; false where there is none.</summary>
    public bool assetGameObjectProxyAttchBone(AssetGameObjectProxy proxy, string boneName)
    {
        // Takes only what Find gives for the name, without the deeper search that wing and weapons
        // fall back on.
        if (Model?.Transform.Find(boneName) is not { } bone || proxy.getTransform() is not { } effect) return false;
        effect.SetParent(bone, false);
        effect.LocalPosition = default;
        effect.LocalRotation = Quaternion.Identity;
        tryCallLuaFunction("assetGameObjectProxyAttchBone", proxy, boneName);
        return true;
    }

    /// <summary>
    /// Without a wake this does nothing, so playRun and playIdle can call it for any player.
    /// </summary>
    public void setShipTrackActive(bool active) => m_shipRunTrackRes?.SetActive(active);

    public void detachShipRunTrac()
    {
        // The wake was never registered for hits, so it goes back without ReturnClickable.
        ReturnPart(ref m_shipRunTrackRes);
        oldShipRunTrackRes = "";
    }
}
