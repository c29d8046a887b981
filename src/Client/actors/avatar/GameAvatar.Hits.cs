namespace Client;

// What hits, death and revival do to an avatar.
public partial class GameAvatar
{
    const string RecoilPath = "Animation/Prefabs/RecoilRootNode";
    const string RecoilPool = "RecoilRootNode";

    protected AssetGameObjectProxy? recoilGameObject;

    /// <summary>The flash of a hit.</summary>
    public virtual void onMagicHit()
    {
        if (Model is not { } model)
        {
            EngineLog.Warning("删除了还在onMagicHit");
            return;
        }
        if (_isDeath) return;
        if (model.GetComponent<HitEffectCom>() is { } flash) flash.reset();
        else model.AddComponent<HitEffectCom>();
    }

    public virtual void onMagicHitTarget(uint skillId, IMagicProxy? dstAvatar) { }

    public virtual void onHit(int hitEffectID)
    {
        if (avatarAni.Alive() && !isHang() && !_isDeath) avatarAni.PlayHit();
    }

    /// <summary>Stiffness, lift or fading of the body, by bits.</summary>
    public virtual void onStiffOrHang(uint effect, float effectPara)
    {
        if (Model is not { } model) return;
        var stiff = model.GetOrAdd<StiffEffectCom>();
        stiff.setGameAvatar(this);
        stiff.playEffect(effect, effectPara);
    }

    /// <summary>Whoever falls by the blow that lifts stays down.</summary>
    public virtual void OnHang()
    {
        if (!_isDeath) avatarAni.OrNull()?.PlayLevitate();
    }

    public void onHang(float height)
    {
        if (Model is not { } model || !transGameObject.Alive()) return;
        var at = model.Transform.Position;
        var ground = getPos(at.X, at.Z);
        Tweens.Move(transGameObject.Transform, ground with { Y = ground.Y + height }, 0.2f).SetEase(Ease.OutQuart);
    }

    /// <summary>Throws the body back for a moment.</summary>
    [LuaHidden]
    public void playRecoil(Vector3 targetPos)
    {
        ReturnRecoil();
        if (Model.Alive()) GamePoolManager.getInstance().LoadPooled(ref recoilGameObject, RecoilPath, GameAssetType.GameAsset_Prefab, OnRecoilAniCreated, targetPos);
    }

    [LuaHidden]
    public void OnRecoilAniCreated(AssetGameObjectProxy proxy)
    {
        if (!ReferenceEquals(proxy, recoilGameObject)) return;
        if (!Model.Alive()) ReturnRecoil();
        else if (proxy.addOnParam is Vector3 target) proxy.getInstObj().OrNull()?.GetComponent<RecoilAniCom>()?.playRecoilAni(this, target);
    }

    // The model hangs below the recoil node while it plays, and must come back before that node goes.
    void ReturnRecoil()
    {
        recoilGameObject?.getInstObj().OrNull()?.GetComponent<RecoilAniCom>()?.finish();
        GamePoolManager.getInstance().RecycleAssetObjectProxy(ref recoilGameObject, RecoilPool);
    }

    public virtual void OnDeath()
    {
        m_enemyState = EEnemyState.UnKnow;
        setHp(0, getMaxHp());
        if (_isDeath) return;
        setIsDeath(true);
        if (m_MoveController.Alive()) m_MoveController.stopMove();
        avatarAni.OrNull()?.PlayDeath();
        ClearTitle();
    }

    /// <summary>The title that death removed comes back.</summary>
    public virtual void OnRelive()
    {
        bool wasDead = _isDeath;
        m_enemyState = EEnemyState.UnKnow;
        setIsDeath(false);
        if (assetGameObject?.isLoaded() != true) return;
        if (wasDead) addTitle();
        if (Model is { } model) model.Transform.LocalRotation = Quaternion.Identity;
    }
}
