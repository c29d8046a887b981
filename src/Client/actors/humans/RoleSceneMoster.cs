/*
 * Draws a monster with a player's weapon, wings, coloured name and title, taken from a
 * RoleMonsterVo that the NPC row's visitScale selects. OnCreate finds that look, lets the base
 * build the body, then starts pooled loads for the parts. Each load carries a bone name, and its
 * callback hangs the part on that bone of the model. The proxies and the last attached ids are
 * shared between attach, callback and detach, which lets repeated attaches do nothing and late
 * loads be ignored.
 */
namespace Client;

/// <summary>A monster that is drawn as a player, with weapon, wings and a title of its own.</summary>
[LuaVisible]
public sealed class RoleSceneMoster : SceneMonster
{
    const string WeaponPool = "Weapon", WingPool = "Wing", WingBone = "chibangZD";
    const int WingModel = 2;

    AvatarAssetGameObjectProxy? m_weaponLeftObj, m_weaponRightObj, m_sceneWingObjectRes;
    RoleMonsterVo? m_roleData;
    AvatarGuiseCfg? avtWeaponGuiseCfg;
    uint oldWeaponId, oldWindId;

    /// <summary>
    /// A proxy that is no longer the current one is ignored. Without a look the method ends before
    /// the base runs, so neither body setup nor parts follow.
    /// </summary>
    public override void OnCreate(AssetGameObjectProxy proxy)
    {
        if (!ReferenceEquals(proxy, assetGameObject)) return;
        m_roleData = npcCfg is { } row ? DataManager.getInstance().roleMonsterDic.GetValueOrDefault(row.visitScale) : null;
        if (m_roleData == null) return;
        base.OnCreate(proxy);
        attachWeapon();
        attachWing();
    }

    [LuaHidden]
    public override void onAddTitle()
    {
        if (m_roleData is not { } look) return;
        Titles?.AddTitle(ref titleUUid, getAvatarRenderer(), this, getName(), AvatarTitleType.ROLEMOSTER_TITLE, "", "", getHpBarColor(), look.titleId);
    }

    public override string getName() => m_roleData is { } look ? UIMiscUtils.getHtmlColorTxt("#" + look.nameColor, look.nameStr) : "";

    [LuaHidden]
    public override void setBattleTime(bool enterBattleState)
    {
        base.setBattleTime(enterBattleState);
        setHpBarBattleVisible(enterBattleState);
    }

    /// <summary>
    /// Does nothing when the id is unchanged; as the stored id starts at 0, a handId of 0 means no
    /// weapon. The id is stored after detachWeapon, which resets it to 0, and the row before the
    /// loads, because the callback reads its scale.
    /// </summary>
    public void attachWeapon()
    {
        if (m_roleData is not { } look || oldWeaponId == look.handId || Model == null) return;
        detachWeapon();
        oldWeaponId = look.handId;
        avtWeaponGuiseCfg = GameTblManager.getInstance().getAvatarGuiseCfg(look.handId);
        if (avtWeaponGuiseCfg is not { } row) return;
        string path = "weapon/" + row.modelName;
        // The combined place loads the same model twice, once for each hand; any other place fills
        // one hand or none.
        bool both = row.weaponPos == BindBonePosDict.WEAPON_LEFT_RIGHT;
        if (both || row.weaponPos == BindBonePosDict.WeaponRight_BindBoneName)
            Take(path, BindBonePosDict.WeaponRight_BindBoneName, ref m_weaponRightObj, onWeaponCreated);
        if (both || row.weaponPos == BindBonePosDict.WeaponLeft_BindBoneName)
            Take(path, BindBonePosDict.WeaponLeft_BindBoneName, ref m_weaponLeftObj, onWeaponCreated);
    }

    static void Take(string path, string bone, ref AvatarAssetGameObjectProxy? part, AssetGameObjectProxy.OnAssetGameObjectProxyCreate created) =>
        GamePoolManager.getInstance().LoadPooled(ref part, path, created, bone, isImportRes: false);

    /// <summary>
    /// The part is parented first and then given its local scale, position and turn, so these count
    /// from the bone. If the object or the bone is missing, nothing is changed.
    /// </summary>
    void Hang(AssetGameObjectProxy proxy, float scale, Vector3 turn)
    {
        if (proxy.getInstObj().OrNull() is not { } part || UIMiscUtils.findChildTransform(Model?.Transform, (string)proxy.addOnParam!) is not { } bone) return;
        part.Tag = World.TAG_Npc;
        part.Transform.SetParent(bone, false);
        part.Transform.LocalScale = new(scale);
        part.Transform.LocalPosition = default;
        part.Transform.LocalEuler = turn;
        CommonUtils.setObjectLayerId(part, Model!.Layer, true, EngineConfig.effectLayerId);
        PlayerBase.disableCollider(part);
    }

    /// <summary>
    /// Only a proxy still held in one of the hands is hung. The table scale is a percentage: 150
    /// gives 1.5, and a missing row counts as 100, which gives 1.
    /// </summary>
    void onWeaponCreated(AssetGameObjectProxy proxy)
    {
        if (ReferenceEquals(proxy, m_weaponLeftObj) || ReferenceEquals(proxy, m_weaponRightObj)) Hang(proxy, (avtWeaponGuiseCfg?.scale ?? 100) / 100f, default);
    }

    public void detachWeapon()
    {
        GamePoolManager.getInstance().RecycleAssetObjectProxy(ref m_weaponLeftObj, WeaponPool);
        GamePoolManager.getInstance().RecycleAssetObjectProxy(ref m_weaponRightObj, WeaponPool);
        oldWeaponId = 0;
    }

    /// <summary>
    /// Looks up by the stored wing id, so attachWing must set oldWindId before it reads this row,
    /// and the load callback finds the same row later.
    /// </summary>
    ModeBaseVo? WingRow => GameTblManager.getInstance().getModeBaseVoByTypeAndId(WingModel, (int)oldWindId);

    public void attachWing()
    {
        if (m_roleData is not { } look || oldWindId == look.windId) return;
        detachWing();
        oldWindId = look.windId;
        if (WingRow is { } row) Take(row.pathVoScence.assetName, WingBone, ref m_sceneWingObjectRes, onCreateWing);
    }

    void onCreateWing(AssetGameObjectProxy proxy)
    {
        if (ReferenceEquals(proxy, m_sceneWingObjectRes) && WingRow is { } row) Hang(proxy, row.meshScale, new(0, 180, 0));
    }

    public void detachWing()
    {
        GamePoolManager.getInstance().RecycleAssetObjectProxy(ref m_sceneWingObjectRes, WingPool);
        oldWindId = 0;
    }

    // Weapon and wings must leave the body before it goes to its pool.
    public override void Clear()
    {
        detachWeapon();
        detachWing();
        base.Clear();
        m_roleData = null;
    }
}
