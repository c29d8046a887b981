/*
 * Lets callers move the camera in three ways, and manages the shadow prefab. A flight loads a
 * PathAnimator that moves the rig while the follow component is off; it finishes through
 * OnFlightEnded or SkipKurvolaAnimator, and both release the loaded asset. A film puts a
 * MovieCamFollow on the rig until restoreFollowCamera removes it. A shake moves the main camera
 * inside the rig and leaves the rig itself alone.
 */
namespace Client;

// What scripts and states do with the camera, and the player's shadow.
public partial class MainPlayer
{
    const float FollowYaw = 225, RadialSpread = 0.2f;

    protected PathAnimator? kurvolaAnimator;
    protected MovieCamFollow? movieCamFollowCom;
    AssetGameObjectProxy? cameraAniProxy, shadowProxyOwn;
    // The last view of a flight stays.
    bool compeleteKeep = true;

    /// <summary>The shadow that follows the body's outline.</summary>
    public void updateShadow(bool show)
    {
        // The prefab is loaded once, by the first call that passes this check, even if that call
        // hides the shadow. Later calls only switch it.
        if (!EngineConfig.isShadowProfile() || !transGameObject.Alive()) return;
        if (shadowProxyOwn == null)
        {
            shadowProxyOwn = AssetGameObjectProxy.Create();
            shadowProxyOwn.LoadRes("Prefab/ShadowCast", GameAssetType.GameAsset_Prefab);
            if (shadowProxyOwn.getInstObj() is { } made)
            {
                made.Name = "ProjectShadowCast";
                made.Transform.SetParent(transGameObject.Transform, false);
            }
        }
        shadowProxyOwn.SetActive(show);
    }

    public void forceTriggerAreaCamera(int cameraId, bool immediately) => CameraManager.getInstance().setCameraConfigByID(cameraId, immediately);
    public void restoreAreaCamera() => CameraManager.getInstance().InitMapCameraConfig();

    /// <summary>Blurs the picture from its middle in state 1, and clears it in every other.</summary>
    public void forceTriggerCameraRadial(int state, float blur, float lerp, float protectTime)
    {
        PostEffectMgr.getInstance().enablePE(PEType.PE_RadialBlurEffect, state == 1);
        if (state != 1 || SceneObject.Find("MainCamera")?.GetComponent<RadialBlurEffect>() is not { } effect) return;
        effect.setSpeicProtectTime(protectTime);
        effect.setParamFactor(blur, lerp, RadialSpread);
    }

    /// <summary>Flies the camera along a path of that name.</summary>
    public void playKurvolaAnimator(string animationName, Transform? target, bool backFollowTarget, bool keepAtEnd)
    {
        compeleteKeep = keepAtEnd;
        // A living animator is played again without loading. The flag then keeps the closing point
        // below from being added to its path a second time.
        bool loaded = !kurvolaAnimator.Alive();
        if (loaded && !LoadFlight(animationName)) return;
        var flight = kurvolaAnimator!;
        var cameras = CameraManager.getInstance();
        var rig = cameras.GetTransformForPos().OrNull();
        flight.Transform.SetParent(rig?.Parent, true);
        cameras.SetCameraFollowTarget(false);
        flight.Moved = rig;
        if (target.Alive()) (flight.Look, flight.LookTarget) = (PathLook.Target, target);
        if (backFollowTarget && loaded && rig != null && flight.Path is { } path)
        {
            // This runs before Play, so the rig still stands where it was before the flight, and
            // the added point leads back there with the follow camera's pitch.
            float pitch = cameras.GetCameraFollowTargetCom().OrNull()?.cameraPitchAngle ?? 0;
            path.Add(rig.Position, Geo.FromEuler(new(pitch, FollowYaw, 0)));
        }
        flight.Enabled = true;
        flight.Stop();
        // Removing the handler first leaves one subscription when the same animator is played
        // again.
        flight.Ended -= OnFlightEnded;
        flight.Ended += OnFlightEnded;
        flight.Play();
    }

    /// <summary>
    /// Drops the asset of the previous flight before it loads the next. It returns false when the
    /// asset is not found or carries no PathAnimator; the caller then stops before it has touched
    /// the rig or the follow component.
    /// </summary>
    bool LoadFlight(string animationName)
    {
        cameraAniProxy?.destroy();
        cameraAniProxy = AssetGameObjectProxy.Create();
        cameraAniProxy.LoadRes(animationName, GameAssetType.GameAsset_SceneCameraAni);
        if (cameraAniProxy.getAssetItemAsGameObject() is not { } made)
        {
            Util.LogError(animationName + "相机动画文件未找到");
            return false;
        }
        kurvolaAnimator = made.GetComponent<PathAnimator>();
        return kurvolaAnimator.Alive();
    }

    /// <summary>What the flying camera looks at.</summary>
    public void ChangeCameraTarget(Transform? target)
    {
        if (kurvolaAnimator.Alive()) kurvolaAnimator.LookTarget = target;
    }

    /// <summary>
    /// Ends the flight with the same clean-up as OnFlightEnded, but sends no
    /// CAMERAANIMATOR_COMPLETE itself.
    /// </summary>
    public void SkipKurvolaAnimator()
    {
        if (!kurvolaAnimator.Alive()) return;
        kurvolaAnimator.Stop();
        kurvolaAnimator.Ended -= OnFlightEnded;
        removeKurvolaAnimator();
        destroyKurvolaAnimator();
    }

    void removeKurvolaAnimator()
    {
        // With compeleteKeep the follow component stays off and the rig keeps its last view until
        // other code turns it on, as the end of a film does.
        if (!compeleteKeep) CameraManager.getInstance().SetCameraFollowTarget(true);
    }

    void OnFlightEnded()
    {
        if (!kurvolaAnimator.Alive()) return;
        kurvolaAnimator.Ended -= OnFlightEnded;
        removeKurvolaAnimator();
        // The next one may be another.
        destroyKurvolaAnimator();
        // Sent last, so that a listener which starts another flight at once does not have it
        // destroyed by the clean-up above.
        Events.Send(SceneEvent.CAMERAANIMATOR_COMPLETE);
    }

    /// <summary>
    /// Releases the flight but leaves the follow component as it is; turning that on is the work of
    /// removeKurvolaAnimator.
    /// </summary>
    public void destroyKurvolaAnimator()
    {
        if (kurvolaAnimator.Alive()) kurvolaAnimator.Stop();
        kurvolaAnimator = null;
        Release(ref cameraAniProxy);
    }

    /// <summary>A film carries the camera.</summary>
    public void playMoiveCameraFollow(Transform? target, float eulerX, float eulerY, float eulerZ, float fieldOfView, string cameraBindPath, string lookAtPath)
    {
        // One film holds the rig at a time: further calls do nothing until restoreFollowCamera has
        // cleared the field.
        if (movieCamFollowCom.Alive() || CameraManager.getInstance().GetTransformForPos() is not { } rig) return;
        movieCamFollowCom = rig.Owner.AddComponent<MovieCamFollow>();
        movieCamFollowCom.setFollowTransform(target, eulerX, eulerY, eulerZ, fieldOfView, cameraBindPath, lookAtPath);
    }

    public void restoreFollowCamera()
    {
        if (!movieCamFollowCom.Alive()) return;
        movieCamFollowCom.restoreFollowCamera();
        Objects.Destroy(movieCamFollowCom);
        movieCamFollowCom = null;
    }

    /// <summary>A strong effect shakes the camera.</summary>
    bool onShakeCamera(string eventName, object? data)
    {
        // Without a follow camera the left side is null, which is not true, so the shake still
        // happens.
        if (data is MagicData magic && CameraManager.getInstance().GetCameraFollowTargetCom().OrNull()?.isUseDethSkillCamera() != true)
            shakeCamera((float)magic.shakeCameraDuration, (float)magic.shakeCameraStrenglen, magic.shakeCameraVibrate, (float)magic.shakeCameraRandomness);
        return true;
    }

    public void shakeCamera(float duration, float strengthlen, int vibrate, float random)
    {
        const int noShaking = 5;
        if (SettingDataBase.getInstance().isShield(noShaking) || CameraManager.getInstance().getMainCamera().OrNull()?.Transform is not { } camera) return;
        // The local position returns to zero because InitMainCamera creates the rig at the
        // camera's own place, which makes zero its resting point.
        Tweens.ShakePosition(camera, duration, new(strengthlen), vibrate, random).SetEase(Ease.Linear).OnComplete(() => camera.LocalPosition = default);
    }
}
