namespace Client;

/// <summary>Slides a panel between its own place and a hidden one beside it.</summary>
[LuaVisible]
public sealed class UIAnchorsPosAni : Component
{
    public enum EAnchorsType { horizontal, vertical }

    public EAnchorsType type;
    public float time, delay;
    /// <summary>From the own place to the hidden one, along the axis.</summary>
    public float offset;
    public Ease easeType = Ease.Linear;
    /// <summary>Slides in on the first frame.</summary>
    public bool playStart;
    /// <summary>The own place is where the panel stands when it is created.</summary>
    public bool awarkInit = true;

    Vector2 srcAnchorsPos, targetAnchorsPos;
    bool inited, targetInited;
    LuaTableRef? luaObj;
    string lfunc = "";
    object? param;
    Tween? tween;

    /// <summary>The direction of the last slide.</summary>
    public bool isShow { get; private set; }

    RectNode Panel => (RectNode)Transform;

    [LuaHidden]
    public override void OnCreated()
    {
        if (awarkInit) RecordOwnPlace();
    }

    [LuaHidden] public override void OnFirstFrame() => playEffect();

    public void playEffect()
    {
        if (playStart) PlayAni(true);
    }

    void RecordOwnPlace()
    {
        if (inited) return;
        srcAnchorsPos = Panel.AnchoredPosition;
        inited = true;
    }

    public void initAnchorsInfo()
    {
        RecordOwnPlace();
        if (targetInited) return;
        targetAnchorsPos = srcAnchorsPos + (type == EAnchorsType.horizontal ? new Vector2(offset, 0) : new Vector2(0, offset));
        targetInited = true;
    }

    public void SetAniInfo(int pType, float pOffset, float pTime, float pDelay, Ease ease)
    {
        (type, offset, time, delay, easeType) = ((EAnchorsType)pType, pOffset, pTime, pDelay, ease);
        targetInited = false;
        initAnchorsInfo();
    }

    public void SetAniInfo(int pType, float pOffset, float pTime, Ease ease) => SetAniInfo(pType, pOffset, pTime, 0, ease);
    public void SetAniInfo(int pType, float pOffset, float pTime) => SetAniInfo(pType, pOffset, pTime, 0, Ease.Unset);
    public void SetLuaAniInfo(int type, float offset, float pTime, float pDelay) => SetAniInfo(type == 0 ? 0 : 1, offset, pTime, pDelay, Ease.Linear);

    /// <summary>Slides to the own place, or away from it.</summary>
    public void PlayAni(bool show)
    {
        initAnchorsInfo();
        tween?.Kill();
        isShow = show;
        var (from, to) = show ? (targetAnchorsPos, srcAnchorsPos) : (srcAnchorsPos, targetAnchorsPos);
        if (delay > 0) Panel.AnchoredPosition = from;
        float progress = 0;
        tween = Tweens.Value(() => progress, value =>
        {
            progress = value;
            Panel.AnchoredPosition = Vector2.Lerp(from, to, value);
        }, 1, time, this).SetDelay(delay).SetEase(easeType).OnComplete(OnSlid);
    }

    /// <summary>The function of the table is called after this slide and all later ones.</summary>
    public void PlayAni(bool show, LuaTableRef? luaObj, string lfunc, object? param)
    {
        PlayAni(show);
        this.luaObj?.Release();
        (this.luaObj, this.lfunc, this.param) = (luaObj, lfunc, param);
    }

    void OnSlid()
    {
        tween = null;
        GameLuaClient.callMememberFunc(luaObj, lfunc, param);
    }

    public void ResetPos() => SetAnchorsPosition(true);

    /// <summary>Stands at the own place, or at the hidden one, without a slide.</summary>
    public void SetAnchorsPosition(bool show)
    {
        tween?.Kill();
        tween = null;
        initAnchorsInfo();
        Panel.AnchoredPosition = show ? srcAnchorsPos : targetAnchorsPos;
    }

    [LuaHidden]
    public override void OnDestroyed()
    {
        tween?.Kill();
        luaObj?.Release();
        luaObj = null;
    }
}
