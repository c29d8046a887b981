/*
 * Shows the picture behind full windows and turns the scene camera off meanwhile. Event handlers
 * pick a picture through changeBgImage and set or clear a reason in bgActiveState, from which
 * setBgObjectActive derives whether the group shows and whether three canvases give way. A picture
 * sits either on a sprite, which loads through assetProxy and appears in a callback, or on a
 * plane, whose material is filled at once. The low health rim keeps reasons of its own in the same
 * manner. OnCreated has to find the scene objects before events can have an effect.
 */
namespace Client;

// The picture behind full windows, which also switches the scene off, and the red rim of low health.
public sealed partial class UIRoot
{
    const float ChatSpreadOffset = 70;
    const string LowBloodTween = "1";

    SpriteRenderer? bgImage;
    SceneObject? bgObject;
    string oldBg = "";
    /// <summary>
    /// Path that was current when the last show event came in; the reset event goes back to it.
    /// </summary>
    string restBg = "";
    Image? lowBloodImage;
    BitStateUtil bgActiveState;
    AssetGameObjectProxy? assetProxy;
    MeshRenderer? planeBg;
    bool IsChatMiniUISpread;
    SceneObject? bgGroup;
    BitStateUtil lowBloodEffectShowState;

    public SceneObject? getBgObject() => bgObject.OrNull();
    public SceneObject? getBgGroup() => bgGroup.OrNull();

    public void setBgObjectActive(bool active, int type)
    {
        bgActiveState.setState(active, type);
        var shown = bgActiveState.isUse();
        setBgGroupActive(shown);
        // A film brings its own picture; but when it was the last reason, the canvases come back all the same.
        if (type == (int)UIManager.EBgActiveType.Movie && shown) return;
        var manager = UIManager.getInstance();
        SwitchCanvas((int)UICanvasType.StaticCanvas);
        SwitchCanvas((int)UICanvasType.StaticCanvasTop);
        if (SwitchCanvas((int)UICanvasType.SceneCanvas)) manager.ClearAllBloodEffect();

        bool SwitchCanvas(int canvas)
        {
            // A canvas needs switching when its active state equals shown: with shown true an
            // active one goes off, with shown false an inactive one comes on. In other cases the
            // false result also keeps the blood effects from being cleared.
            if (manager.GetParentTransform(canvas) is not { } transform || transform.Owner.Active != shown) return false;
            manager.SetCanvasActive(canvas, !shown, (int)UIManager.EBgActiveType.UIFrame);
            return true;
        }
    }

    public void clearBgObjectState()
    {
        // Resets the group and the scene camera only; unlike setBgObjectActive, this leaves the
        // canvases as they are.
        bgActiveState.clearAllState();
        setBgGroupActive(false);
    }

    public void setBgGroupActive(bool active)
    {
        if (bgGroup.Alive()) bgGroup.Active = active;
        CameraManager.getInstance().setSceneCameraEnable(!active);
    }

    /// <summary>Changes the picture; a new tint for the one that shows already is passed over.</summary>
    public void changeBgImage(string bg, float r, float g, float b, float a, float bgRotation, bool isMaterial, string colorAni)
    {
        if (string.IsNullOrEmpty(bg) || (bg == oldBg && HasPicture)) return;
        oldBg = bg;
        var color = new Color(r, g, b, a);
        if (isMaterial)
        {
            if (planeBg.Alive() && planeBg.Material is { } material)
            {
                material.SetTexture("_MainTex", BuiltIn.Load<Texture>(bg));
                material.SetColor("_TintColor", color);
            }
            ShowPlane(true);
            return;
        }
        // The field holds one proxy, so the previous one is destroyed before it is replaced. Tint
        // and rotation are set below without waiting for the sprite, which onBgAssetProxyCreate
        // puts in.
        assetProxy?.destroy();
        assetProxy = AssetGameObjectProxy.Create();
        assetProxy.LoadRes(bg, GameAssetType.GameAsset_SpriteDynamics, onBgAssetProxyCreate);
        if (bgImage.Alive())
        {
            bgImage.Color = color;
            bgImage.Transform.LocalEuler = new Vector3(0, bgRotation, 0);
            bgImage.GetComponent<UIBgAnimation>()?.setAnimation(colorAni);
        }
        if (planeBg.Alive()) planeBg.Owner.Active = false;
    }

    /// <summary>False after the old view of a map has stood in the picture's place.</summary>
    bool HasPicture => (bgObject.Alive() && bgObject.Active) || (planeBg.Alive() && planeBg.Owner.Active);

    void onBgAssetProxyCreate(AssetGameObjectProxy proxy)
    {
        if (proxy.getAssetItem() is not Sprite sprite || !bgImage.Alive()) return;
        bgImage.Sprite = sprite;
        bgImage.Owner.Active = true;
    }

    void ShowPlane(bool shown)
    {
        if (bgObject.Alive()) bgObject.Active = !shown;
        if (planeBg.Alive()) planeBg.Owner.Active = shown;
    }

    bool OnShowBgImg(string eventName, object? data)
    {
        // Saved before the change: with "a" current, a request for "b" leaves restBg at "a" and
        // oldBg at "b", so a reset asks for "a" again.
        restBg = oldBg;
        if (data is ShowBgInfo info)
        {
            changeBgImage(info.bg, info.color.R, info.color.G, info.color.B, info.color.A, info.bgRotationY, info.isMaterial, info.colorAni);
            setBgObjectActive(true, info.activeType);
        }
        else
        {
            setBgObjectActive(true, NoReason);
        }
        return true;
    }

    bool OnHideBgImg(string eventName, object? data)
    {
        // The reason is read from the payload's text: 3 or "3" clears reason 3, while null or text
        // that is no number clears NoReason.
        setBgObjectActive(false, int.TryParse(data?.ToString(), out var reason) ? reason : NoReason);
        return true;
    }

    bool OnResetBgImg(string eventName, object? data)
    {
        changeBgImage(restBg, 1, 1, 1, 1, 0, false, "");
        setBgObjectActive(true, NoReason);
        return true;
    }

    bool OnSetBgActivate(string eventName, object? data)
    {
        if (data is ActiveTypeData state) setBgObjectActive(state.active, state.activeType);
        return true;
    }

    bool OnAddLowBlood(string eventName, object? data) => SetLowBlood(true, data);
    bool OnDelLowBlood(string eventName, object? data) => SetLowBlood(false, data);

    bool SetLowBlood(bool add, object? data)
    {
        // A null payload converts to reason 0; text that is no number throws.
        lowBloodEffectShowState.setState(add, Convert.ToInt32(data));
        var shown = lowBloodEffectShowState.isUse();
        // Goes on only when visibility flips, so a further reason does not start the running tween
        // again.
        if (!lowBloodImage.Alive() || lowBloodImage.Owner.Active == shown) return true;
        lowBloodImage.Owner.Active = shown;
        if (lowBloodImage.GetComponent<TweenPlayer>() is not { } tween) return true;
        if (shown) tween.Play(LowBloodTween);
        else tween.Pause();
        return true;
    }

    bool onChatMiniUIOpenStateChange(string eventName, object? data)
    {
        // Repeated states and payloads other than bool are dropped, so the offset is set only on a
        // real change.
        if (data is not bool spread || spread == IsChatMiniUISpread) return true;
        IsChatMiniUISpread = spread;
        UIManager.getInstance().setAutoMarkParentOffset(spread ? ChatSpreadOffset : 0);
        return true;
    }
}
