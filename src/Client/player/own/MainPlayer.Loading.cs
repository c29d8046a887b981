/*
 * Builds the player's body on each map and takes it down again. OnLoadRes starts or skips a load,
 * OnCreate accepts the result only while the node lives, and OnInitBodyResLoad hangs the
 * components for walking, fighting and picking up on transGameObject, joins their callbacks and
 * starts the arrival. The getters for mover, walk body and keyboard reuse what the node has and
 * add what is missing, so they work in any order once the node exists. Clear undoes this:
 * handlers, locks, cached components and saved intentions go, while the constructor's scene events
 * stay to announce the next map.
 */
namespace Client;

// The body and what walks, fights and searches for the player. All of it is made anew on every map.
public partial class MainPlayer
{
    const float BodyRadius = 0.3f;
    static readonly Vector3 BodyCenter = new(0, 2, 0);

    protected AutoAttackTarget? autoAttackCom;
    protected AutoMoveTo? autoMoveCom;
    protected AutoFindTarget? autoFindTarget;
    protected PickUpProp? pickUpProp;
    protected AutoPickUpProp? autoPickUpProp;
    protected CharacterControlHelper? characterControlHelp;
    protected WalkBody? characterControl;
    protected MyKeyBoardCharacterController? keyBoardControllerCom;
    protected JoystickPlayerDirController? joystickCom;
    protected ShipJoystickPlayerDirController? shipJoystickCom;

    // Chosen before there was anything to choose for.
    int savedAttackType;

    static EventManager Events => EventManager.getInstance();

    /// <summary>
    /// These handlers belong to the player, not to a body, so they are left out of Listen, which
    /// Clear switches off. EXECUT_JOYSTICK_OPT also comes from the keyboard controller when a walk
    /// by keys begins.
    /// </summary>
    public MainPlayer()
    {
        Events.Add(SceneEvent.CAMERA_INIT_FINISH, onCameraInitFinish);
        Events.Add(SceneEvent.LOAD_SCENE_START, onLoadSceneStart);
        Events.Add(SceneEvent.MAPFILE_LOADED, onMapFileLoadFinish);
        Events.Add(SceneEvent.LOAD_SCENE_COMPLETE, OnMapEntered);
        Events.Add(GameOptEvent.EXECUT_JOYSTICK_OPT, onUserManualMove);
        delayEnableWaitCmd = new DelayExecute(WaitForJumpSeconds, SetWaitCmdEnableMove);
    }

    /// <summary>Both the body and the map are there.</summary>
    public override bool isLoaded() => isRoleCreace() && GameMain.getInstance().getMapLoader().scendAndXmlAllLoaded;
    public bool isRoleCreace() => IsCreated();

    [LuaHidden]
    public override void chectAvatarGameNode(enumLoadCause cause)
    {
        // A living node is kept, so a repeated call changes nothing. getCharacterController below
        // needs the node and returns null without it.
        if (transGameObject.Alive()) return;
        transGameObject = World.getInstance().getMainPlayerObject();
        getCharacterController();
        dirGameObject = new SceneObject("MainPlayerDir");
        dirGameObject.Transform.SetParent(transGameObject.Transform, false);
        dirGameObject.Transform.LocalScale = new(DataManager.getInstance().playerModleScale);
    }

    [LuaHidden]
    public override void OnLoadRes(enumLoadCause cause)
    {
        updateTitlePosition();
        // Init keeps a body that exists, ending at most its morph, and leaves a load under way
        // alone. Other causes go straight on and load again even over a finished body.
        if (cause == enumLoadCause.Init)
        {
            if (IsCreated())
            {
                if (isMorphing && morphBodyId != 0 && checkMorphState() == 0) EndMorph();
                return;
            }
            if (IsCreating()) return;
            GetKeyBoardControllerCom();
        }
        LeaveBody();
        base.OnLoadRes(cause);
    }

    public override void OnCreate(AssetGameObjectProxy proxy)
    {
        if (IsCreated() || !transGameObject.Alive()) return;
        base.OnCreate(proxy);
        addRayXMaterial();
    }

    [LuaHidden]
    public override void onInitGameObjectInfo()
    {
        if (Model is not { } model) return;
        model.Name = MAINPLAYER_NAME;
        model.Transform.LocalPosition = default;
        model.Tag = World.TAG_Player;
        updateTitlePosition();
    }

    [LuaHidden]
    public override void onAddTitle()
    {
        base.onAddTitle();
        updateTitlePosition();
    }

    /// <summary>The body is there: everything that belongs to it is added, and the player has arrived on the map.</summary>
    [LuaHidden]
    public override void OnInitBodyResLoad(AssetGameObjectProxy proxy)
    {
        base.OnInitBodyResLoad(proxy);
        if (!transGameObject.Alive()) return;
        var node = transGameObject;
        var game = GameMain.getInstance();
        // Whoever left the game dead comes back dead.
        if (!isDeathState()) SetMoveEnable(EMoveDisabledState.DEATH);
        SetMoveEnable(EMoveDisabledState.SKILL);
        // Only a change of maps can have an effect: the mark is set further down, near the end of
        // this method, so the first body reads it unset and gets id 0. Setting it before this line
        // would make that test pass for the first body too.
        enterMapPlayMagicId = sceneInitMark.isBitUse((int)ESceneInit.MainPlayerCreated) && game.oldMapVo != null ? game.getEnterMapPlayMagicId() : 0;
        isPlayEnterMapMagicWaiting = enterMapPlayMagicId != 0;

        moveSender = node.GetOrAdd<MainPlayerMoveSender>();
        moveSender.setOwner(this);
        AddAutoAttack(node);
        autoMoveCom = node.GetOrAdd<AutoMoveTo>();
        createUpdatePlayerBaseInfo();
        CameraManager.getInstance().InitMainCamera(node.Transform);
        pickUpProp = node.GetOrAdd<PickUpProp>();
        autoPickUpProp = node.GetOrAdd<AutoPickUpProp>();
        pickUpProp.Enabled = autoPickUpProp.Enabled = false;
        autoFindTarget = node.GetOrAdd<AutoFindTarget>();
        // A body can be loaded again without Clear in between; taking the handlers off first keeps
        // each of them registered once.
        Listen(false);
        Listen(true);
        if (GetCharacterControlHelp() is { } mover)
        {
            // Takes out an own handler left from an earlier body and puts it in front of the rest:
            // x, onAni becomes onAni, x. Adding alone would call it twice on a mover that was
            // kept.
            mover.onAni = onAni + (mover.onAni - onAni);
            mover.onMoveUpdate = updateMove + (mover.onMoveUpdate - updateMove);
        }
        AimJoystick();

        game.setEnterGameFinishState((int)EnterGameState.ENTERGAME_MYROLE_DATA);
        attachSceneEffect();
        updateShadow(true);
        tryPlayFirstEnterCaraEffect();
        GuideManager.getInstance().tryTirrigerGuide();
        SkillManager.getInstance().onMainRoleCreated();
        Events.Send(WorldEventName.mainRoleCreatedEvent, node);
        FixMainPlayerGridPos();
        UIManager.getInstance().moveJoystickClear();
        initDisableAddSpeedState();
        if (EngineConfig.recordAbLoad && game.isGameState() && game.getCurMapFileName() is { Length: > 0 } map)
            Events.Send(LoadEvent.ABLoadEvent, ABNameGetter.getSceneABPathFromNoAb(map, false));
        // Clear had set this to false, so a player who is still dead gets the state again here.
        setIsDeath(isDeathState());
        // Needs enterMapPlayMagicId from above; with 0 it just puts screen and movement into their
        // normal state.
        StartArrival();
        setSceneInitMark(ESceneInit.MainPlayerCreated);
        delayEnableWaitCmd.Execute();
        // Does nothing until setAbScenceExcuTime has created the timer.
        startAbScenceExcuTime();
        updateGuardPropState();
        UIManager.getInstance().SetAutoMarkActive(true);
    }

    void AddAutoAttack(SceneObject node)
    {
        // A component still on the node keeps its state. A new one starts stopped and then takes
        // the type chosen earlier; 0 means none was chosen, and the note is cleared so that it
        // counts once.
        if (node.TryGet(out autoAttackCom)) return;
        autoAttackCom = node.AddComponent<AutoAttackTarget>();
        autoAttackCom.setAutoAttackState(AutoAttackTarget.EAutoAttackState.StopAuto);
        if (savedAttackType > 0) setAutoAttackType((AutoAttackTarget.EAutoAttackType)savedAttackType);
        savedAttackType = 0;
    }

    void createUpdatePlayerBaseInfo()
    {
        jumpTargetGridPt = default;
        UpdatePlayerBaseInfo(true);
        tryCallLuaFunction("createUpdatePlayerBaseInfo");
    }

    // A map's snow falls around the player.
    void attachSceneEffect() => SceneObject.Find("Snow")?.Transform.SetParent(transGameObject!.Transform, false);

    void Listen(bool on)
    {
        // The keyboard controller sends this when one step of a path walk ends.
        Listen(on, MoveEvent.MOVE_TO_NEXT, onMoveToNext);
        Listen(on, RoleEvent.MAINUSER_SHAKECAMERA, onShakeCamera);
        Listen(on, FingerTouchEvent.GINGER_TOUCH_EVENT, onFingerRideDown);
        Listen(on, GameEvent.GAME_LOST_FOCUS, onGameFocusStateCange);
        Listen(on, GameEvent.GAME_GET_FOCUS, onGameFocusStateCange);
        Listen(on, GameEvent.LowConsumptionStateChange, onGameFocusStateCange);
    }

    static void Listen(bool on, string name, OnEvent handler)
    {
        if (on) Events.Add(name, handler);
        else Events.Rem(name, handler);
    }

    static bool onGameFocusStateCange(string eventName, object? data)
    {
        SetMoveEnable(EMoveDisabledState.SKILL);
        return true;
    }

    public MyKeyBoardCharacterController? GetKeyBoardControllerCom()
    {
        if (!keyBoardControllerCom.Alive()) keyBoardControllerCom = transGameObject.OrNull()?.GetOrAdd<MyKeyBoardCharacterController>();
        return keyBoardControllerCom;
    }

    /// <summary>What walks the player.</summary>
    public CharacterControlHelper? GetCharacterControlHelp()
    {
        // Looks in the field, then on the node, then adds a mover. Only a newly added one is
        // handed this player here.
        if (characterControlHelp.Alive()) return characterControlHelp;
        if (!transGameObject.Alive()) return null;
        if (transGameObject.TryGet(out characterControlHelp)) return characterControlHelp;
        characterControlHelp = transGameObject.AddComponent<CharacterControlHelper>();
        characterControlHelp.setTargetTrans(this);
        return characterControlHelp;
    }

    public WalkBody? getCharacterController()
    {
        // The settings below are written only when the component is fetched, so later changes to
        // them last while it lives.
        if (characterControl.Alive() || !transGameObject.Alive()) return characterControl.OrNull();
        characterControl = transGameObject.GetOrAdd<WalkBody>();
        // A short frame makes a short step.
        (characterControl.Center, characterControl.Radius, characterControl.ShortestMove) = (BodyCenter, BodyRadius, 0);
        return characterControl;
    }

    /// <summary>The scene is left: the player's node goes, and with it all that drove the player.</summary>
    public override void Clear()
    {
        base.Clear();
        LeaveBody();
        delayAddSpeedBuffer?.Clear();
        Release(ref shadowProxyOwn);
        Listen(false);
        ForgetArrival();
        ClearMoveDisabledState(false);
        jumpTargetGridPt = default;
        // Forgotten so that the getters look on the next node instead of keeping what hung on this
        // one.
        keyBoardControllerCom = null;
        characterControlHelp = null;
        characterControl = null;
        moveToAttackMonster = gatherState = false;
        // The next body dies anew, if the player is still dead.
        setIsDeath(false);
        // Goes through the property, whose setter also stops the idle timer; writing the field
        // alone would let it run out after the scene is left.
        lastAniType = PMoveState.NONE;
        Release(ref pathPointProxy);
        isInFightState = false;
        rideOrDownGather = rideOrDownAttack = false;
        rideAskedFor = PRideState.NONE;
        savedGatherNpcID = 0;
        savedAttackType = 0;
        willPaths = null;
        gotoDestPt = default;
        AudioManager.instance.OrNull()?.stopPlayerAniLoopSound();
    }

    /// <summary>The next body may be somebody else's, and takes nothing of this player along.</summary>
    void LeaveBody()
    {
        ReleaseJumpEffects();
        EndRamTest();
    }

    /// <summary>
    /// Takes the field by ref, so it is emptied too and a second release does nothing.
    /// </summary>
    static void Release(ref AssetGameObjectProxy? proxy)
    {
        proxy?.destroy();
        proxy = null;
    }
}
