namespace Client;

public sealed partial class GameMain
{
    public delegate void OnUIClickCallBack();

    const float ClickRange = 500, SeenThrough = 4.5f;
    /// <summary>Whoever presses on does so within this time, and within this share of the picture's height.</summary>
    const float PressesOnSeconds = 0.8f, SamePlace = 0.02f;

    /// <summary>Called on every press in the game.</summary>
    public static OnUIClickCallBack? onUIClickCallBack;

    public bool selectedAgain;

    // Whom the player means while he presses on, null for the ground, and where and when he pressed last.
    GameAvatar? pressed;
    Vector2 pressedAt;
    float pressedTime;

    void OnPressed()
    {
        EventManager.getInstance().Send(GameEvent.GameClick);
        PutOffRest();
        UIItemRender.showTipsShowMark(null);
        UIManager.getInstance().onTestUIClick();
        HideOnClickOutside();
        onUIClickCallBack?.Invoke();
    }

    /// <summary>Whoever presses or types something isn't absent.</summary>
    void PutOffRest()
    {
        m_SelfPlayer.clearAbScenceExcuTime();
        if (m_SelfPlayer.lastAniType == PMoveState.IDEL) m_SelfPlayer.startAbScenceExcuTime();
    }

    /// <summary>A press on the world that was no swipe: selects what was hit, or walks there.</summary>
    bool clickEventCheck(string eventName, object? data)
    {
        if (CameraManager.getInstance().getMainCamera() is not { } camera || !isGameState()) return true;
        m_SelfPlayer.clearAbScenceExcuTime();
        if (!HitsWorld(camera, Input.PointerPosition, out var hit)) return true;

        SkillManager.getInstance().setSkillTargetPos(hit.Point);
        var world = World.getInstance();
        var before = world.curSelAvatar;
        var met = world.gameObjectToAvatars.GetValueOrDefault(hit.Object!);
        var meant = MeantBy(met);
        // A press on whoever has just fallen doesn't mean the next one.
        if (meant?.isDeath() == true) return true;
        if (meant != null)
        {
            if (meant == met) world.onHit(hit.Object!);
            selectedAgain = world.curSelAvatar != null && world.curSelAvatar == before;
            if (selectedAgain) EventManager.getInstance().Send(SceneEvent.UPDATE_SELECT_TARGET_AGAIN);
            onClickGameAvatar();
        }
        else if (MainPlayer.MayMoveSoon && !world.isInSeasMap())
        {
            OnGroundClicked(hit.Point);
        }
        else m_SelfPlayer.MustGetOff(0);
        return true;
    }

    /// <summary>The camera runs along with the player: whoever presses on in one place still means whom he has pressed there first, though the ground lies there by now, or somebody has stepped into a fight.</summary>
    GameAvatar? MeantBy(GameAvatar? met)
    {
        bool pressesOn = GameTime.UnscaledNow - pressedTime < PressesOnSeconds && Vector2.Distance(Input.PointerPosition, pressedAt) < SamePlace * Screen.Height;
        // Whoever runs by pressing on the ground means nobody who comes in his way, and nothing is to be done with a friend.
        if (!pressesOn || pressed != null && !IsStillMeant(pressed, met)) pressed = met is SceneMonster || met != null && m_SelfPlayer.isCanAttackTarget(met) ? met : null;
        var meant = pressed ?? met;
        if (meant?.isDeath() != true) (pressedAt, pressedTime) = (Input.PointerPosition, GameTime.UnscaledNow);
        return meant;
    }

    /// <summary>Whoever has fallen makes room for the next one, and what has been gathered is gone. A hand that has gone over to somebody means him.</summary>
    bool IsStillMeant(GameAvatar pressed, GameAvatar? met) => (pressed.isDeath() || pressed == World.getInstance().curSelAvatar)
        && (met == null || m_SelfPlayer.isCanAttackTarget(pressed) && AvatarAt(pressedAt) == met);

    bool HitsWorld(Camera camera, Vector2 place, out RayHit hit)
    {
        var layers = Layers.Mask("Terrain", "Npc", "enemy");
        if (!needIgnoreRaycastRoleLayer) layers |= Layers.Mask("Role");
        var ray = camera.ScreenRay(place);
        bool hits = Physics.Ray(ray.Origin, ray.Direction, ClickRange, layers, out hit) && hit.Object != null;
        // Scenery thins out right before the eye, and one clicks through it. The ground stays, however near the camera comes.
        if (hits && hit.Distance < SeenThrough && hit.Object!.Layer == Layers.Of("Terrain") && !IsGround(hit.Point)
            && Physics.Ray(ray.Origin + ray.Direction * SeenThrough, ray.Direction, ClickRange, layers, out var behind) && behind.Object != null) hit = behind;
        // An enemy goes before the signs and names over people's heads, also when he has just fallen.
        if (hits && World.getInstance().gameObjectToAvatars.TryGetValue(hit.Object!, out var met) && (met.isDeath() || m_SelfPlayer.isCanAttackTarget(met))) return true;
        if (!hits) hit = hit with { Distance = ClickRange };
        foreach (var npc in SceneNpcManager.getInstance().monsterObjDict.Values) hits |= npc.IsHitBySign(ray, place, ref hit);
        return hits;
    }

    /// <summary>Whom a press on the world would mean here.</summary>
    internal GameAvatar? AvatarUnderPointer() => AvatarAt(Input.PointerPosition);

    internal GameAvatar? AvatarAt(Vector2 place) =>
        CameraManager.getInstance().getMainCamera() is { } camera && HitsWorld(camera, place, out var hit) ? World.getInstance().gameObjectToAvatars.GetValueOrDefault(hit.Object!) : null;

    static bool IsGround(Vector3 point)
    {
        const float rough = 0.3f;
        var ground = point;
        World.getGridHeight(ref ground);
        return Math.Abs(point.Y - ground.Y) < rough;
    }

    void OnGroundClicked(Vector3 point)
    {
        const string tip = "GameMain - clickEvent";
        if (m_SelfPlayer.moveProtected)
        {
            m_SelfPlayer.moveProtected = false;
            UIManager.getInstance().ShowHintMsg(PlayerTexts.ClickOnceMoreToWalk);
            return;
        }
        if (AppConst.isPzGame() && m_SelfPlayer.isAutoAttacking())
        {
            m_SelfPlayer.StopMoveAndAttack(tip, true, false);
            return;
        }
        m_SelfPlayer.StopMoveAndAttack(tip, false, false);
        m_SelfPlayer.setAutoPickUpPropEnable(false);
        m_SelfPlayer.OnUserOptionMove();
        m_SelfPlayer.GoWhenFree(point);
        if (SceneObject.Find("MouseCube") is { } cube)
        {
            cube.Transform.Position = point;
            cube.Active = false;
        }
        SkillManager.getInstance().clearQuickNearInfo();
        EventManager.getInstance().Send(MoveEvent.CLICK_MOVE_TERRAIN, point);
    }

    /// <summary>Talks to, gathers or attacks the selected avatar.</summary>
    public void onClickGameAvatar()
    {
        var world = World.getInstance();
        var avatar = world.curSelAvatar;
        if (avatar == null || avatar.isDeath()) return;
        AutoFindTarget.ForgetKind(avatar);
        if (avatar is SceneMonster { npcCfg: { } npc } && (npc.isFunctionNpc() || npc.isResourceNpc()))
        {
            if (m_SelfPlayer.MustGetOff(0)) return;
            TaskManager.IsClickVisitNpc = true;
            // Whoever picks things up by himself would take up no other way.
            if (m_SelfPlayer.isAutoPickUpIng())
            {
                m_SelfPlayer.StopMoveAndAttack("ClickGameAvatar", true, false);
                m_SelfPlayer.setAutoPickUpPropEnable(false);
            }
            if (!m_SelfPlayer.IsOnWayTo(npc.npcId)) m_SelfPlayer.OnUserOptionMove();
            // Whoever presses again what he gathers for his task doesn't leave it.
            TaskManager.getInstance().TakeUpGathering(npc.npcId);
            var move = AutoMoveVo.getAutoMoveToGameAvatar(AutoMoveType.MOVE_TYPE_BY_NPCID, avatar.getPos(), avatar);
            // Whoever gathers by himself goes on so after the plant that he has chosen.
            if (m_SelfPlayer.MoveToTarget(move, "ClickGameAvatar") && !(npc.isResourceNpc() && m_SelfPlayer.isAutoGathering())) m_SelfPlayer.StopAutoAttackTarget();
            world.setSelectAvatar(avatar, true);
            return;
        }
        if (world.isInSeasMap() || m_SelfPlayer.isViewers()) return;
        if (m_SelfPlayer.getAutoAttackState() == AutoAttackTarget.EAutoAttackState.AutoAttack) return;
        // The first click selects and the second attacks; in the game hall one click does both.
        if (!AppConst.isPzGame() && !selectedAgain) return;
        // Whoever presses a friend again means nobody else.
        if (!m_SelfPlayer.isCanAttackTarget(out int reason, avatar))
        {
            SkillManager.getInstance().ShowAttackErrorMsg(reason);
            return;
        }
        var skillId = SkillManager.getInstance().getCanUseSkillId();
        if (skillId != 0) SkillManager.getInstance().AutoUseSkill(skillId, false);
    }
}
