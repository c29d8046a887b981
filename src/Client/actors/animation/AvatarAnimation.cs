namespace Client;

/// <summary>
/// Plays the clips of an avatar or of a model in a window. It keeps one current state, lets a request interrupt it only by
/// priority, and holds the latest request back until the model is ready.
/// </summary>
[LuaVisible]
public sealed partial class AvatarAnimation : Component
{
    /// <summary>What a model plays first.</summary>
    public enum EFirstPlayAniState { Idle, Brith, Display }

    /// <summary>The pose in which a model rests.</summary>
    public enum IDLE_TYPE { NOMARL, FIGHT }

    const float DefaultFixedTime = 0.15f;

    ClipPlayer? ani;
    Animator? animator;
    BaseAnimation? baseAni;
    bool _isAnimMapTex;
    GameAvatar? _gameAvatar;
    LoopAnimationState _lastAniState = LoopAnimationState.Loop_Idle;
    LoopAnimationState _curAniState = LoopAnimationState.Loop_Idle;
    int curAnimHasId = AniNameMgr.idleAniNameHash;
    int idleAnimNameHash = AniNameMgr.idleAniNameHash;
    int overrideDisplayAniHash;
    bool isInitFinish;
    bool isAnimationVisible = true;
    bool comInited;

    // The request that came before the model was ready.
    LoopAnimationState tempAnimationState;
    int tempAnimationAnimHasId;
    AnimatorCulling? tempCullingMode;

    string initModelName = "";
    EFirstPlayAniState firstPlayAni;
    bool aniSynchro;

    /// <summary>The own player's model, which animates off-screen too.</summary>
    public bool isMainPlayer;
    public bool isRideState;
    public bool addSpeedState;
    /// <summary>A clip that plays once falls back to idle; off for the actors of films.</summary>
    public bool needUpdate = true;
    public bool isUIModel;

    /// <summary>Called with the last and the new state.</summary>
    [LuaHidden] public Action<LoopAnimationState, LoopAnimationState>? aniSwitchCallBack;
    /// <summary>Called when the model's own clips are there.</summary>
    [LuaHidden] public Action? aniInitFinish;

    public GameAvatar? gameAvatar => _gameAvatar;

    public LoopAnimationState curAniState
    {
        get => _curAniState;
        set
        {
            var last = _lastAniState;
            _lastAniState = value;
            if (value == _curAniState) return;
            _curAniState = value;
            aniSwitchCallBack?.Invoke(last, value);
        }
    }

    /// <summary>The model's movement is baked into a texture.</summary>
    public bool isAnimMapTex
    {
        get => _isAnimMapTex;
        set
        {
            if (value == _isAnimMapTex) return;
            _isAnimMapTex = value;
            baseAni = value ? GetComponent<BaseAnimation>() : null;
        }
    }

    public override void OnCreated() => isMainPlayer = Owner.Name == "playMesh";

    public override void OnFirstFrame()
    {
        isAnimMapTex = GetComponent<BaseAnimation>() is not null;
        initAnimation();
        comInited = true;
    }

    /// <summary>Names the model, whose row says which clips it plays.</summary>
    public void Init(string modelname, EFirstPlayAniState firstPlayAni, bool pIsUIModel, bool pAniSynchro)
    {
        ResetData();
        initModelName = modelname;
        this.firstPlayAni = firstPlayAni;
        isUIModel = pIsUIModel;
        aniSynchro = pAniSynchro;
        setAnimatorCullingMode(AnimatorCulling.Always);
        if (!comInited) return;
        if (firstPlayAni == EFirstPlayAniState.Brith) PlayBirth();
        else if (firstPlayAni == EFirstPlayAniState.Display) playUIDisplay();
        else PlayIdle(true, true);
    }

    /// <summary>A reused model keeps its clips and its player.</summary>
    public void ResetData()
    {
        _lastAniState = _curAniState = LoopAnimationState.Loop_None;
        needUpdate = true;
        curAnimHasId = 0;
        tempAnimationState = LoopAnimationState.Loop_None;
        tempAnimationAnimHasId = 0;
        tempCullingMode = null;
        isUIModel = false;
        overrideDisplayAniHash = 0;
        idleAnimNameHash = AniNameMgr.idleAniNameHash;
    }

    public void setGameAvatar(GameAvatar? avatar)
    {
        _gameAvatar = avatar;
        Enabled = true;
    }

    public void setIsUIModel(bool flag) => isUIModel = flag;
    public void setDisplayAniName(string aniName) => overrideDisplayAniHash = AniNameMgr.getHashFromName(aniName);

    public LoopAnimationState getCurAniState() => _curAniState;
    public int getCurAniHasId() => curAnimHasId;
    public bool isAttackState() => _curAniState == LoopAnimationState.Loop_Skill;

    void initAnimation()
    {
        if (!_isAnimMapTex)
        {
            animator = GetComponent<Animator>();
            if (animator == null) ani = GetComponent<ClipPlayer>();
            if (!bindAnimation(initModelName)) aniInitFinish?.Invoke();
        }
        if (animator.Alive())
        {
            initOverrideController();
            if (tempCullingMode is { } mode) setAnimatorCullingMode(mode);
        }
        tempCullingMode = null;
        isInitFinish = true;
        if (firstPlayAni == EFirstPlayAniState.Brith) PlayBirth();
        else if (firstPlayAni == EFirstPlayAniState.Display) playUIDisplay();
        else PlayParked();
    }

    void PlayParked()
    {
        var state = tempAnimationState;
        int hash = tempAnimationAnimHasId;
        if (state == LoopAnimationState.Loop_None)
        {
            if (hash == 0 || hash == AniNameMgr.idleAniNameHash)
            {
                PlayIdle(true, true);
                aniSwitchCallBack?.Invoke(LoopAnimationState.Loop_None, LoopAnimationState.Loop_Idle);
                return;
            }
            tempAnimationAnimHasId = 0;
            PlayAnimation(AniNameMgr.GetNameFromHash(hash), false, LoopAnimationState.Loop_None);
            return;
        }
        // Before the model was there, nobody knew what it lacks.
        if (!Knows(hash)) PlayIdle(true, true);
        if (!Knows(hash) || !checkPlayAnim(state, hash, false)) return;
        if (state != LoopAnimationState.Loop_Die)
        {
            if (isNeedAlwaysAnimateState(state)) setAnimatorCullingMode(AnimatorCulling.Always);
            playAnimation(state, hash, 0);
        }
        // It died before it could be seen: it lies there.
        else if (_isAnimMapTex) playAnimationAnimMap(hash);
        else if (animator.Alive() && animator.HasState(0, hash)) animator.Play(hash, -1, 1);
    }

    // Switching the model off sends its animator back to the start, so the current clip begins anew.
    public override void OnEnabled()
    {
        if (!isAnimationVisible && !isUIModel) RePlayCurAni();
        isAnimationVisible = true;
    }

    public override void OnDisabled()
    {
        if (Enabled && _gameAvatar?.isMovieElement() != true) isAnimationVisible = false;
    }

    public override void OnDestroyed()
    {
        resetOverrideController();
        unInitAnimation();
    }
}
