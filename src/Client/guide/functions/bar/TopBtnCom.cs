/*
 * Keeps the data, picture and attachments of one bar button and decides whether it belongs on the
 * bar. setBtnData is the entry point: it fixes the resting place, connects the events, asks
 * IsWanted, switches the node and starts the fade. Until it has run, _data is null and the getters
 * fall back to neutral values. Icon groups are judged by what their children offer, and judged
 * again when one of their triggers changes. Pictures are requested only while the node is active,
 * and again when a package arrives.
 */
namespace Client;

/// <summary>One button of the function bar.</summary>
[LuaVisible]
public sealed partial class TopBtnCom : Component
{
    const int Reincarnation = 6, BossKills = 32, FirstCharge = 136;
    const int FirstChargeLevel = 50;
    /// <summary>
    /// Durations of the fades on placing, opening and folding, then the local x to which a folded
    /// picture slides.
    /// </summary>
    const float PlaceSeconds = 3, OpenSeconds = 1, FoldSeconds = 0.3f, FoldedAt = 70;
    const string BarWindow = "TopFunction(Clone)";
    static readonly Vector2 dotOffset = new(-5, -15);
    static readonly Vector2 labelPlace = new(-1.5f, -13.9f);
    static readonly Vector3 DownScale = new(1.1f), DownScale_Win = new(0.8f);

    /// <summary>Seconds of the press scaling.</summary>
    public float costTime = 0.1f;
    /// <summary>It has nothing to offer in its grid of icons.</summary>
    public bool subBtnEmptyNeedHide;

    ButtonData? _data;
    Image? image;
    /// <summary>
    /// Path of the picture requested last. Empty makes updateImagesSrc request it anew.
    /// </summary>
    string btnImgName = "";
    bool _playAni, isInitEvent, btnClickd;
    /// <summary>What its picture stands at when the button isn't folded.</summary>
    Vector3 ownPlace;
    /// <summary>Triggers on which the buttons inside its group depend.</summary>
    readonly HashSet<int> subBtnTriggerDict = [];
    SceneObject? _eff, _specialImg;
    Text? _text;

    /// <summary>The child that carries picture and red dot; its name tells the button.</summary>
    [LuaHidden] public RectNode? btnTran => field ??= this.Part("BtnImage")?.Transform as RectNode;

    /// <summary>It counts as shown, whether or not it is folded away with the bar.</summary>
    public bool activeState { get; private set; } = true;

    static TopFunctionManager Bar => TopFunctionManager.getInstance();
    /// <summary>
    /// Counts as level 0 as long as there is no GameMain.
    /// </summary>
    static int Level => GameMain.getInstance().OrNull()?.m_SelfPlayer.level ?? 0;

    public ButtonData? getBtnData() => _data;
    public int getButtonDataID() => _data?.id ?? 0;
    public int getButtonDataLayoutID() => _data?.layoutIdx ?? 0;
    public int getButtonFunID() => _data?.funID ?? 0;
    /// <summary>
    /// Without data the threshold is int.MaxValue, which keeps the button from folding.
    /// </summary>
    public bool canHideSelByLevel() => Level >= (_data?.hideSelfLv ?? int.MaxValue);

    public void setBtnData(ButtonData data, bool playAni)
    {
        if (btnTran == null) return;
        // Taken only with the first data. refreshImage puts the picture at ownPlace, so taking it
        // again would add the offset twice: with offset 12, x would go from 0 to 12 and then to
        // 24.
        if (_data == null) ownPlace = btnTran.LocalPosition + new Vector3(data.offset, 0);
        (_data, _playAni) = (data, playAni);
        image = Owner.FindAllBelow<Image>(true).FirstOrDefault();
        // Must come before IsWanted, which for icon groups registers the red dot under this name.
        // btnTran keeps the node it found, so the new name doesn't lose it.
        btnTran.Name = $"FunBtn_{data.id}";
        ListenOnce();
        activeState = IsWanted(data);
        if (data.hoverTipsId > 0) Owner.GetOrAdd<PointToolTipsComponent>().setTipsId((uint)data.hoverTipsId);
        // updateImagesSrc runs inside this call and needs image and _data, so both are set above.
        SwitchNode(activeState);
        refreshImage();
    }

    bool IsWanted(ButtonData data)
    {
        var open = DataManager.getInstance().isFunctionOpen(data.funID) || Bar.hasTopFunBtn(data);
        // Some buttons ignore the open flag. Buttons 10 and 2 need the child panel and at least
        // one child to offer, button 136 appears from level 51, and a group of icons needs an icon
        // to show. The rest follow the flag.
        return data.id switch
        {
            Reincarnation => ReincarnateManager.getInstance().isCanShowReincarnateBtn(),
            BossKills => open && !DataManager.getInstance().bossKillTaskIsCompelete,
            10 or 2 => Bar.childBtnGroupCom.Alive() && TopBtnChildGroupCom.getShowChildNum(data) > 0,
            FirstCharge => Level > FirstChargeLevel,
            _ => data is { childIsShowIconWay: 1, isHaveChildBtn: true } ? HasIcons(data) : open,
        };
    }

    bool HasIcons(ButtonData data)
    {
        // Remembers the triggers of all children, including those hidden now, since a trigger may
        // be what brings them in.
        subBtnTriggerDict.UnionWith(data.childBtnList.SelectMany(child => child.triggerIDList));
        return OfferIcons(data);
    }

    /// <summary>Takes what its group offers now off the bar, and shows that group's red dots on itself.</summary>
    bool OfferIcons(ButtonData data)
    {
        TopBtnChildGroupCom.setChildBtnShowList(data, out var shown);
        Bar.onAddChildButtonList(shown);
        // Also read when the bar unfolds, so that an empty group isn't brought back.
        subBtnEmptyNeedHide = shown.Count == 0;
        GamePromptMarkManager.getInstance().addDynamicLuaPromptMarkCom(btnTran, BarWindow, btnTran!.Name, TopBtnChildGroupCom.getChildBtnPromptInfo(shown), dotOffset.X, dotOffset.Y);
        return !subBtnEmptyNeedHide;
    }

    [LuaHidden]
    public void onAutoTriggerSubBtnChange(AutoTriggerVo trigger)
    {
        // Triggers of other buttons are ignored. The set is filled for icon groups only, so plain
        // buttons don't react.
        if (_data != null && subBtnTriggerDict.Contains(trigger.triggerId)) setActivate(OfferIcons(_data));
    }

    void SwitchNode(bool active)
    {
        if (Owner.Active != active) Owner.Active = active;
        // The node is switched first, because updateImagesSrc does nothing while it is inactive. A
        // hidden button thus requests its picture when it is shown.
        setEffActive(active);
        updateImagesSrc();
    }

    [LuaHidden]
    public void refreshImage()
    {
        if (btnTran == null || _data == null) return;
        btnTran.LocalPosition = ownPlace;
        if (_playAni)
        {
            // Goes transparent at once, then fades in over PlaceSeconds.
            SetCrossFadeAlpha(0, 0, true);
            SetCrossFadeAlpha(1, PlaceSeconds, true);
        }
        else if (!activeState)
        {
            SetCrossFadeAlpha(0, TopFunction.ANI_TIME, true);
        }
    }

    [LuaHidden]
    public void updateImagesSrc()
    {
        if (_data == null || !Owner.Active || !image.Alive()) return;
        // The path is stored as it is requested, so later calls with the same path don't load it
        // again.
        if (_data.getIconName() is var path && path != btnImgName) UIResManager.getInstance().changeImgSprite(image, btnImgName = path, false);
        // Without a picture its package is still to come.
        EventManager.getInstance().Rem(LoadEvent.SUBPACKAGE_LOADED, OnPackageLoaded);
        // An override that is missing or equal to the plain sprite counts as not loaded. The
        // removal above keeps repeated calls from adding the handler twice.
        if (image.OverrideSprite == null || image.OverrideSprite == image.Sprite) EventManager.getInstance().Add(LoadEvent.SUBPACKAGE_LOADED, OnPackageLoaded);
    }

    bool OnPackageLoaded(string eventName, object? data)
    {
        EventManager.getInstance().Rem(LoadEvent.SUBPACKAGE_LOADED, OnPackageLoaded);
        // Without clearing the path, updateImagesSrc would take the picture as already requested.
        // If it still doesn't come, that call listens again.
        btnImgName = "";
        updateImagesSrc();
        return true;
    }

    [LuaHidden] public override void OnDestroyed() => EventManager.getInstance().Rem(LoadEvent.SUBPACKAGE_LOADED, OnPackageLoaded);

    public void setEffect(SceneObject? effect)
    {
        // Effects are told apart by name; one with the same name as the current effect is left
        // where it is.
        if (effect == null || _eff.Alive() && _eff.Name == effect.Name) return;
        effect.Transform.SetParent(Transform, false);
        _eff = effect;
    }

    public SceneObject? getEff() => _eff.OrNull();

    /// <summary>A button that was pressed once glows no more.</summary>
    public void setEffActive(bool active) => _eff.OrNull()?.Active = active && !btnClickd;
    /// <summary>
    /// Passes over btnClickd, so even a pressed button glows until setEffActive is called next.
    /// </summary>
    public void forceShowEffect() => _eff.OrNull()?.Active = true;

    public void setSpecialImg(SceneObject? special, float x, float y, float z)
    {
        if (special == null || _specialImg.Alive() && _specialImg.Name == special.Name) return;
        special.Transform.SetParent(Transform, false);
        special.Transform.LocalScale = Vector3.One;
        special.Transform.LocalPosition = new(x, y, z);
        _specialImg = special;
    }

    public void setSpecialImgActive(bool active) => _specialImg.OrNull()?.Active = active;

    public void setTextTran(Text? label)
    {
        if (label == null) return;
        label.Node.SetParent(Transform, false);
        label.Node.AnchoredPosition = labelPlace;
        _text = label;
    }

    public void setText(string text)
    {
        // Without a label the text is dropped, not kept for a label set later.
        if (!_text.Alive()) return;
        _text.Value = text;
        _text.Owner.Active = true;
    }

    public void tryUpdatePromat() => EventManager.getInstance().Send(UIEvent.WIN_OPEN, UINameDict.TopFunction);
}
