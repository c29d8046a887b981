/*
 * Runs the arena scene from loading to leaving. enterArenaScene prepares the game and loads the
 * stage, onArenaSceneLoaded makes the two fighters, onPlayerCreate counts them in, and StartFight
 * gives each its share of the recorded blows. For a further duel, stageNext joins that path at the
 * defender. LeaveArenaMap tears down with Dismantle, loads the map again and ends in onBackOnMap,
 * while LeaveStage tears down without loading. IsInArenaScene covers the stay on the stage, and
 * returning the way back.
 */
namespace Client;

// The way to the stage, the fighters, and the way back.
public sealed partial class ArenaPkManager
{
    const int ArenaShield = 1;
    const float HudTime = 0.4f, StartDelay = 0.2f, CountDownLead = 0.8f;
    const int ArenaMusic = 215;
    const ushort SubstituteLevel = 100;
    /// <summary>Places whose holders the scripts know.</summary>
    const int KnownPlaces = 3;
    const uint PlainBody = 1120025, PlainWeapon = 1140007;

    MapVo? arenaPkMapVo;
    SceneObject? arenaCameraObj;
    DelayExecute? delayExecute;
    int loadCount;

    void enterArenaScene()
    {
        var game = GameMain.getInstance();
        if (game.currMapVo is not { } map) return;
        CloseWindows();
        Self.StopMoveAndAttack("ArenaPkManager - enterArenaScene", true, false);
        // The check comes before movement is blocked and IsInArenaScene is set, so without a map
        // file no stage is begun.
        if (GameTblManager.getInstance().getMapBaseConfig(arenaMapCfgVo.mapId) is not { mapFileName.Length: > 0 } row)
        {
            Util.LogError("竞技场地图为空");
            return;
        }
        arenaPkMapVo ??= new MapVo { clientMapId = arenaMapCfgVo.mapId };
        // Only clientMapId is turned to the stage. mapId still names the real map, which
        // LeaveArenaMap looks up to load it again, and Dismantle puts clientMapId back to 0.
        map.clientMapId = arenaMapCfgVo.mapId;
        MainPlayer.SetMoveDisabled(EMoveDisabledState.ARENA_PK);
        setGameUIState(false);
        // From here on setArenaPkInfo passes a new duel to stageNext instead of letting it wait.
        IsInArenaScene = true;
        GameDelayOptManager.getInstance().startAreanPK();
        var world = World.getInstance();
        world.setListNodeDontDestroy();
        world.ClearJumpPointDict();
        world.setSceneRootShieldState(ArenaShield, true);
        game.oldMapVo = null;
        loadCount = 0;
        AwaitFighters();
        LoadScene(SceneEvent.ENTER_ARENA_SCENE, row.mapFileName, arenaPkMapVo, onArenaSceneLoaded);
    }

    static void LoadScene(string announcement, string file, MapVo map, OnEvent loaded)
    {
        DataManager.getInstance().m_isSceneLoading = true;
        Events.Send(announcement);
        GameMain.getInstance().loadKernaScene(file, null, false, map);
        Events.Add(SceneEvent.MAPFILE_LOADED, loaded);
    }

    bool onArenaSceneLoaded(string eventName, object? data)
    {
        // Unsubscribing comes first, since the map loaded on the way back raises the same event.
        Events.Rem(SceneEvent.MAPFILE_LOADED, onArenaSceneLoaded);
        arenaCameraObj = SceneObject.Find("JingjichangCamera");
        FinishLoading();
        if (arenaMapCfgVo.soundId > 0) AudioManager.PlaySound(arenaMapCfgVo.soundId, 1);
        GameMain.getInstance().AddEventMgr();
        // The duel is read only now, so one that came in while the scene was loading is the one
        // shown.
        if (arenaPKInfo is not { } duel) return true;
        attackPlayer = MakeFighter(AttackPlayerTempID, DressAsSelf(duel.challengeRoleInfo.roleVo));
        LoadDefender(duel);
        AudioManager.PlaySound(ArenaMusic, 1);
        return true;
    }

    static void FinishLoading()
    {
        Events.Send(SceneEvent.SCENE_INIT_COMPLETE);
        DataManager.getInstance().m_isSceneLoading = false;
    }

    /// <summary>Another duel begins while the stage still stands. The challenger stays, healed.</summary>
    void stageNext(stArenaPkInfoUserCmd duel)
    {
        if (!attackPlayer.Stands()) return;
        UIManager.getInstance().Close(UINameDict.ArenaPKResult);
        const int gridX = 71, gridY = 30, changeEffect = 9999;
        if (Self.getTransformForPos() is { } place)
            place.Position = new(MapLoader.gridToPos3DX(gridX), place.Position.Y, MapLoader.gridToPos3DY(gridY));
        Self.playMagic(changeEffect, false);
        setGameUIState(false);
        GameDelayOptManager.getInstance().startAreanPK();
        defencePlayerAI = null;
        // The challenger is counted already, so the new defender alone brings the count to two and
        // starts the fight.
        loadCount = 1;
        AwaitFighters();
        LoadDefender(duel);
        (attackPlayer.roleVo!.hp, attackPlayer.roleVo.maxHp) = (duel.challengeRoleInfo.roleVo.hp, duel.challengeRoleInfo.roleVo.maxHp);
        attackPlayerAI.OrNull()?.reset();
    }

    /// <summary>
    /// Changes the received role itself and returns it. Body and weapon come from the player's own
    /// role, or are the plain ones while there is none; the hair then stays as received.
    /// </summary>
    static RoleVo DressAsSelf(RoleVo role)
    {
        var own = Self.roleVo;
        role.sculpt.bodyId = own?.sculpt.bodyId ?? PlainBody;
        role.sculpt.handId = own?.sculpt.handId ?? PlainWeapon;
        if (own != null) role.hair = own.hair;
        return role;
    }

    void LoadDefender(stArenaPkInfoUserCmd duel)
    {
        defencPlayer?.Clear();
        if (duel.defenceRoleInfo.type is 0 or > 4) Substitute(duel.defenceRoleInfo);
        defencPlayer = MakeFighter(DefencePlayerTempID, duel.defenceRoleInfo.roleVo);
        UIManager.getInstance().Show(UINameDict.ArenaPKInfo);
    }

    /// <summary>Somebody stands in for a defender whose look isn't kept.</summary>
    static void Substitute(ArenaRoleInfo defender)
    {
        var role = defender.roleVo;
        // Place 0 takes this branch too. When the script knows nobody, the role stays as received,
        // level included.
        if (defender.place <= KnownPlaces)
        {
            if (new ScriptManager("arenaManager").Get<RoleVo>("getTop3ModelInfo", defender.place) is not { } known) return;
            (role.name, role.type, role.hair) = (known.name, known.type, known.hair);
            (role.sculpt.bodyId, role.sculpt.handId) = (known.sculpt.bodyId, known.sculpt.handId);
        }
        else
        {
            // The job depends on the place alone, so a place looks the same each time: 10 gives
            // (10 - 1) % 4 + 1 = 2, thus index 1 with body 1520017 and weapon 1540002.
            int job = getRandomJob(defender.place);
            (role.name, role.type) = (ArenaTexts.NamelessDefender, (ushort)job);
            (role.sculpt.bodyId, role.sculpt.handId) = ((uint)arenaDefaultBodyId[job - 1], (uint)arenaDefaultHandId[job - 1]);
        }
        role.level = SubstituteLevel;
    }

    /// <summary>
    /// The id must be set before Load, because the avatar hangs itself below the scene object
    /// Player{id}, and onPlayerCreate knows the challenger by it. The role passed in is changed: it
    /// loses horse and trump and gets fresh states.
    /// </summary>
    static ArenaPlayer MakeFighter(uint id, RoleVo role)
    {
        (role.tempID, role.states) = (id, new byte[DataManager.MaxStateNum]);
        role.sculpt.dwHorseId = role.sculpt.trumpId = 0;
        var fighter = new ArenaPlayer();
        fighter.setRoleVo(role);
        fighter.setArneaRoleTempId(id);
        fighter.Load();
        return fighter;
    }

    void AwaitFighters()
    {
        // Removing first keeps the handler registered once when another duel arrives while a
        // defender is still loading; registered twice, it could count one fighter double.
        Events.Rem(RoleEvent.PLAYER_CREATE, onPlayerCreate);
        Events.Add(RoleEvent.PLAYER_CREATE, onPlayerCreate);
    }

    bool onPlayerCreate(string eventName, object? data)
    {
        if (data is not ArenaPlayer fighter) return true;
        if (fighter.arenaTempId == AttackPlayerTempID)
        {
            CameraManager.getInstance().onInitMap();
            CameraManager.getInstance().InitMainCamera(null);
        }
        fighter.getTransformForPos()?.Owner.Active = false;
        // Other players were sorted out above, and the two fighters may appear in either order;
        // the second one starts the delay.
        if (++loadCount < 2) return true;
        Events.Rem(RoleEvent.PLAYER_CREATE, onPlayerCreate);
        delayExecute ??= new DelayExecute(StartDelay, StartFight);
        delayExecute.Execute();
        return true;
    }

    void StartFight()
    {
        // Leaving doesn't cancel the delay, so the stage may be gone by now, and what the fight
        // needs is checked again.
        if (!IsInArenaScene || arenaPKInfo is not { } duel || !attackPlayer.Stands() || !defencPlayer.Stands() || !arenaCameraObj.Alive()) return;
        attackPlayerAI = FighterOn(AttackPlayerTempID);
        defencePlayerAI = FighterOn(DefencePlayerTempID);
        var cameras = CameraManager.getInstance();
        if (cameras.getMainCamera() is { } camera && cameras.GetTransformForPos() is { } rig && arenaCameraObj.GetComponent<MovieCamFollow>() is { } follow)
        {
            arenaCameraObj.Active = true;
            var angles = rig.LocalEuler;
            follow.setFollowTransform(arenaCameraObj.Transform, angles.X, angles.Y, angles.Z, camera.FieldOfView, "", "");
        }
        // Lies 0.8 before now: at 50 the value is 49.2. Dismantle sets it back to 0.
        startPkTime = GameTime.Now - CountDownLead;
        Begin(attackPlayerAI, true, attackPlayer, defencPlayer, duel, arenaMapCfgVo.attackerEndPos);
        Begin(defencePlayerAI, false, defencPlayer, attackPlayer, duel, arenaMapCfgVo.defencerEndPos);
    }

    /// <summary>
    /// The component is sought on the scene's own object Player{id}, not on the avatar hung below
    /// it.
    /// </summary>
    static ArenaRoleAICom? FighterOn(uint id) => SceneObject.Find($"Player{id}")?.GetComponent<ArenaRoleAICom>();

    /// <summary>
    /// Each side gets only its own blows, in recorded order: directions 0, 1, 0 give the challenger
    /// the first and third and the defender the second. A side without its component is passed
    /// over.
    /// </summary>
    static void Begin(ArenaRoleAICom? fighter, bool attacks, ArenaPlayer player, ArenaPlayer target, stArenaPkInfoUserCmd duel, Vector3 endPos)
    {
        if (fighter == null) return;
        fighter.isAttacker = attacks;
        fighter.setPkInfo(player, target, new(Array.FindAll(duel.pkRoundInfoList, blow => blow.attDir == (attacks ? 0 : 1))), endPos);
        fighter.StartFight();
    }

    /// <summary>Back to the map where the player is. The fight may still go on.</summary>
    public void LeaveArenaMap()
    {
        var game = GameMain.getInstance();
        if (!IsInArenaScene || game.currMapVo is not { } map) return;
        Dismantle();
        if (GameTblManager.getInstance().getMapBaseConfig(map.mapId) is not { } row)
        {
            Util.LogError($"id为:{map.mapId}的地图配置不存在~~~~");
            return;
        }
        World.getInstance().ClearJumpPointDict();
        DataManager.getInstance().m_isSceneLoading = true;
        // Takes over from IsInArenaScene, which Dismantle has cleared, so TakesMapsPlace stays
        // true and no waiting duel is staged until EndReturn.
        returning = true;
        game.loadKernaScene(row.mapFileName, null, false, map);
        Events.Add(SceneEvent.MAPFILE_LOADED, onBackOnMap);
    }

    bool onReconnected(string eventName, object? data)
    {
        LeaveArenaMap();
        return true;
    }

    // All that doesn't need the map's scene, so that nothing of the duel stays whatever comes next.
    void Dismantle()
    {
        IsInArenaScene = false;
        // A scene or an avatar that finishes loading late must not build up a stage that is being
        // left.
        Events.Rem(SceneEvent.MAPFILE_LOADED, onArenaSceneLoaded);
        Events.Rem(RoleEvent.PLAYER_CREATE, onPlayerCreate);
        var game = GameMain.getInstance();
        if (GameTime.Scale != 1) game.ChangeTimeScale(1);
        if (game.currMapVo is { } map && map.clientMapId == arenaMapCfgVo.mapId) map.clientMapId = 0;
        startPkTime = 0;
        foreach (string window in (ReadOnlySpan<string>)[UINameDict.ArenaPKInfo, UINameDict.ArenaPKResult, UINameDict.ArenaPKSkip])
            UIManager.getInstance().Close(window);
        setGameUIState(true);
        GameDelayOptManager.getInstance().leaveAreanPK();
        attackPlayer?.Clear();
        defencPlayer?.Clear();
        (attackPlayer, defencPlayer, attackPlayerAI, defencePlayerAI) = (null, null, null, null);
    }

    bool onBackOnMap(string eventName, object? data)
    {
        EndReturn();
        FinishLoading();
        // Another map makes the own body anew, and the camera with it.
        if (Self.getTransformForPos() is { } place)
        {
            CameraManager.getInstance().onInitMap();
            CameraManager.getInstance().InitMainCamera(place);
        }
        ScenePlayerManager.getInstance().updateAllPlayerPos();
        SceneNpcManager.getInstance().updateAllNpcPosition();
        Events.Send(RoleEvent.MAINROLE_GRIDCHANGE);
        Events.Send(SceneEvent.LEAVE_ARENA_SCENE);
        GuideManager.getInstance().tryTirrigerGuide();
        if (Self.isDeath()) ReliveManager.getInstance().onMainPlayerRelive(null);
        return true;
    }

    /// <summary>
    /// Undoes what enterArenaScene set for the whole stay: the block on movement and the shield on
    /// the scene root.
    /// </summary>
    void EndReturn()
    {
        returning = false;
        Events.Rem(SceneEvent.MAPFILE_LOADED, onBackOnMap);
        MainPlayer.SetMoveEnable(EMoveDisabledState.ARENA_PK);
        World.getInstance().setSceneRootShieldState(ArenaShield, false);
    }

    /// <summary>Back to the login.</summary>
    public void onClearGameData()
    {
        LeaveStage();
        // Comes after LeaveStage, which can put an unseen duel back into awaited; the next look
        // then finds nothing and stops.
        awaited = null;
    }

    /// <summary>The server sends the player elsewhere, or the game ends.</summary>
    internal void LeaveStage()
    {
        // A duel of which nobody has seen anything is shown there.
        if (IsInArenaScene && attackPlayer == null) AwaitMap(arenaPKInfo);
        // The test for an unseen duel has to come before this, because Dismantle drops the
        // fighters and clears IsInArenaScene. On the way back only EndReturn is left to do, and
        // otherwise nothing.
        if (IsInArenaScene) Dismantle();
        else if (!returning) return;
        EndReturn();
    }

    static void setGameUIState(bool active)
    {
        UIManager.getInstance().m_titleManager.OrNull()?.setTitleRootVisible(active, (int)AvatarTitleManager.ETitleRootVisible.ArenaPk);
        MenuScale.getInstance().setUIHideShow(!active, HudTime);
        // Hints that point at the HUD go with it.
        UIManager.getInstance().GetParentTransform((int)UICanvasType.GuideCanvas)?.Owner.Active = active;
    }
}
