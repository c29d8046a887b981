/*
 * Takes over once a model stands on the stage: it places the camera for the job, then follows the
 * entrance animation until the role rests. onCreateModel calls SetCamera and raises needUpdate,
 * without which OnFrame does nothing. OnFrame polls the animator; a finished entrance goes to
 * EndEntrance, which may schedule PlayCool, and a finished pose goes back to rest.
 */
namespace Client;

public sealed partial class SelectRoleModelShow
{
    const float PoseEvery = 10;

    void SetCamera(Transform model)
    {
        switchCamera(roleIndex == RigJob);
        // Job index 0 is filmed by the animated camera switched on above, so the plain camera
        // stays as it is.
        if (roleIndex == RigJob || !cameraPosition.Alive()) return;
        if (model.Find("CamPos").OrNull() is { } place)
        {
            cameraPosition.SetParent(place, false);
            cameraPosition.LocalPosition = default;
            cameraPosition.LocalRotation = Quaternion.Identity;
            cameraPosition.LocalScale = Vector3.One;
        }
        if (model.Find("Bip01/CamLookAtPos").OrNull() is { } goal) cameraPosition.LookAt(goal.Position);
        if (!cameraTrans.Alive()) return;
        bool film = roleIndex == FilmJob || selectRoleVo?.sculpt.bodyId == FilmBody;
        cameraTrans.LocalPosition = film ? cameraPos : orginCameraPos;
        cameraTrans.LocalRotation = film ? Quaternion.Identity : orginCameraRota;
    }

    public void playJob1CameraAni() => switchCamera(true);

    void switchCamera(bool on)
    {
        if (!cameraAniObj.Alive()) return;
        if (cameraAniObj.Transform.Find("camera").OrNull()?.GetComponent<Camera>() is { } camera) camera.Enabled = on;
        if (on) cameraAniObj.GetComponent<Animator>()?.Play(0, 0, 0);
    }

    // The model that the camera hangs on is about to go.
    void ResetCameraParent()
    {
        if (cameraPosition.Alive()) cameraPosition.SetParent(parentRoot.OrNull(), true);
    }

    [LuaHidden]
    public override void OnFrame()
    {
        if (!needUpdate || selectRoleVo == null || !roleAnimator.Alive()) return;
        StateInfo state = roleAnimator.Current();
        if (state.Loops || state.Time < 1) return;
        if (state.Is(Entrance)) EndEntrance();
        else if (state.Is(Pose)) roleAnimator.Play(Rest, 0);
    }

    void EndEntrance()
    {
        playCoolTime = 1.5f;
        roleAnimator!.Play(Rest, 0);
        roleModel.playWingAni("idle");
        roleModel.enableDissoveEffect(false);
        int layer = roleAnimator.LayerOf("create_role");
        if (layer >= 0) roleAnimator.Play("CreatRoleEX", layer);
        // Of the six entries only index 1 holds an effect, so the other jobs just rest; an index
        // of 6 would lie beyond the array.
        if (roleIndex < 0 || roleIndex >= randomPlayMagicEffects.Length || randomPlayMagicEffects[roleIndex] < 1) return;
        CancelCalls();
        CallLater(nameof(PlayCool), playCoolTime);
        // Set after the first call was scheduled with 1.5 seconds, so only the repeats that
        // PlayCool schedules wait 10.
        playCoolTime = PoseEvery;
    }

    void PlayCool()
    {
        // With the animator gone the chain ends here, as no further call is scheduled.
        if (!roleAnimator.Alive()) return;
        roleAnimator.Play(Pose, 0);
        roleModel.playMagic(randomPlayMagicEffects[roleIndex]);
        CallLater(nameof(PlayCool), playCoolTime);
    }
}
