/*
 * Keeps an on/off switch per body part in playerPartsActiveDict, and lets attachWeapon and
 * attachWing work only while their switch is on. playDance turns those two switches off and
 * stopDance turns them on again, so a request to attach the weapon or wings during a dance has no
 * effect. The see-through outline is one material, loaded through a static proxy and drawn over
 * skinned meshes of the body and the mount. The setters for shift state, viewers and huanCaiValue
 * send their event only when the value changes.
 */
namespace Client;

// Parts, dances, effects, and the outline that shows the player behind a wall.
public partial class MainPlayer
{
    const string SeeThrough = "ApcShader/XRayEffect";
    const int FeatLevel = 300;

    static AssetGameObjectProxy? roleXMatAssetProxy;

    /// <summary>
    /// The switch is stored before the part is touched, because attachWeapon and attachWing read it
    /// through Shown. Stored afterwards, a change from false to true would still find false and
    /// attach nothing. A part without an entry gets past the first test even for true, the value
    /// that Shown assumes. Parts without a case are only recorded.
    /// </summary>
    public override void setPlyaerPartsActive(EPlyaerParts parts, bool active)
    {
        if (playerPartsActiveDict.TryGetValue(parts, out bool now) && now == active) return;
        playerPartsActiveDict[parts] = active;
        switch (parts)
        {
            case EPlyaerParts.FightSoul when active: attachFightSoul(); break;
            case EPlyaerParts.FightSoul: detachFightSoul(); break;
            case EPlyaerParts.Wing when active: attachWing(); break;
            case EPlyaerParts.Wing: detachWing(); break;
            case EPlyaerParts.Weapon when active: attachWeapon(); break;
            case EPlyaerParts.Weapon: detachWeapon(); break;
        }
    }

    bool Shown(EPlyaerParts part) => playerPartsActiveDict.GetValueOrDefault(part, true);

    public override void attachWeapon()
    {
        if (Shown(EPlyaerParts.Weapon)) base.attachWeapon();
    }

    public override void attachWing()
    {
        if (Shown(EPlyaerParts.Wing)) base.attachWing();
    }

    void addRayXMaterial()
    {
        addRayXMaterialForMesh(assetGameObject);
        addRayXMaterialForMesh(m_sceneHorseObjectRes);
    }

    /// <summary>Draws a model once more where something hides it.</summary>
    public void addRayXMaterialForMesh(AssetGameObjectProxy? proxy)
    {
        if (proxy?.getTransform() is not { } model) return;
        for (int i = 0; i < model.ChildCount; i++)
        {
            // Only direct children are looked at, and the last material alone decides. A missing
            // material or shader gives an empty name, which passes both name tests.
            // OutlineMaterial is asked last, so loading starts only once a mesh needs it.
            if (model.Child(i).Owner.GetComponent<SkinnedRenderer>() is not { } mesh || mesh.Materials is not [.., var last]) continue;
            string shader = last?.Shader?.Name ?? "";
            if (shader.Contains("Particles") || shader == SeeThrough || OutlineMaterial() is not { } outline) continue;
            proxy.DrawOver(mesh, outline);
        }
    }

    static Material? OutlineMaterial()
    {
        // The load is started once and shared. Until the proxy holds a Material the result is null
        // and the caller skips the mesh; a later call asks again without a second load.
        if (roleXMatAssetProxy == null)
        {
            roleXMatAssetProxy = AssetGameObjectProxy.Create();
            roleXMatAssetProxy.LoadRes("Materials/MainRoleRayX", GameAssetType.GameAsset_Materials);
        }
        return roleXMatAssetProxy.getAssetItem() as Material;
    }

    /// <summary>Dances until the player moves.</summary>
    public void playDance(int danceId, uint skillId, float oneDanceTime)
    {
        // The first reason that applies wins, so the player sees a single hint.
        string? refusal = isMorphing ? PlayerTexts.NotTransformed : InActivityBody ? PlayerTexts.NotWithBrick
            : isAutoAttacking() ? PlayerTexts.NotWhileFightingByItself : null;
        if (refusal != null)
        {
            UIManager.getInstance().ShowHintMsg(refusal);
            return;
        }
        if (checkFollowState(EFollowType.Follow)) TellWayDown();
        if (checkFollowState(EFollowType.Follow) || AtSea || !transGameObject.Alive()) return;
        // Walking and riding end before the dance starts.
        if (isMoving()) StopMovePos("playDance", true);
        if (isRideState()) rideOrDown(PRideState.DOWN, true);
        playerDanceCom = transGameObject.GetOrAdd<PlayerLoopDanceCom>();
        playerDanceCom.startPlayDance(danceId, skillId, oneDanceTime);
        setPlyaerPartsActive(EPlyaerParts.Weapon, false);
        setPlyaerPartsActive(EPlyaerParts.Wing, false);
    }

    public void stopDance(bool needIdle)
    {
        // Without this test, a call outside a dance, as from OnDeath, would switch on parts that
        // were hidden for another reason.
        if (!isDanceing()) return;
        playerDanceCom!.stopDance();
        if (needIdle) playIdle(true);
        setPlyaerPartsActive(EPlyaerParts.Weapon, true);
        setPlyaerPartsActive(EPlyaerParts.Wing, true);
    }

    public void startRandomMove(uint lifeTime) => transGameObject.OrNull()?.GetOrAdd<AvatarRandomMove>().startRandomMove(lifeTime);

    public void stopRandomMove()
    {
        StopMoveAndAttack("MainPlayer - stopRandomMove", false, false);
        ClearCurrentTarget();
        // Looks the component up without adding it, unlike startRandomMove: there is nothing to
        // stop on a body that never had one.
        transGameObject.OrNull()?.GetComponent<AvatarRandomMove>()?.stopRandomMove();
    }

    public override void setShiftState(bool value)
    {
        if (isShiftState == value) return;
        base.setShiftState(value);
        Events.Send(RoleEvent.MAINUSER_SHIFTSTATECHANGE);
    }

    public override void setViewers(bool value)
    {
        // Compared before the base call, which may change the field. The base call runs even for
        // an equal value.
        bool changed = _isViewers != value;
        base.setViewers(value);
        if (changed) Events.Send(RoleEvent.MAINUSER_VIEWER_STATECHANGE);
    }

    public void setHuanCaiValue(uint value)
    {
        if (huanCaiValue == value) return;
        huanCaiValue = value;
        Events.Send("onHuanCaiValChange");
    }

    public override string getAlianceFeatStr() =>
        mainData is { level: >= FeatLevel } data ? DataManager.getInstance().getAlianceTitleStrByNum(data.allianceFeat) : "";

    /// <summary>Plays an effect on the player, with its clip.</summary>
    public void playMagic(int magicId, bool playImmediate)
    {
        if (DataManager.getInstance().GetMagicDataById(magicId) is not { } row) return;
        // A row without an action name still plays its effect, only without a clip.
        if (row.actionName is { Length: > 0 }) avatarAni.OrNull()?.PlaySkillAnimation(row, false);
        MagicManager.getInstance().PlayEffect(row, this, this, playImmediate: playImmediate);
    }
}
