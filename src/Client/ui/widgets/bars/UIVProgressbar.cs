namespace Client;

/// <summary>The upright bar: the fill's height follows the percentage.</summary>
[LuaVisible]
public sealed class UIVProgressbar : Component
{
    public float Percentage = 100;
    public Image? m_Bar;
    public float m_proHight;
    public float m_barHight;
    public float m_barWidth;
    public bool needAni;
    public float tweenAinTime = 0.1f;

    float oldPercentage = float.MinValue;
    Image? barBg;
    RectNode? m_BarTran;
    Tween? tween;
    Tween? playProgressBarTween;
    Tween? playAniProgressTween;
    SpriteResProxy? barSprite;
    SpriteResProxy? bgSprite;
    float _forceProHeight;
    int _imageType = -1;
    progressAniFunc? func;

    public override void OnCreated()
    {
        m_Bar = Util.Get<Image>(Owner, "Bar");
        m_BarTran = m_Bar?.Node;
        barBg = GetComponent<Image>();
        readMetrics();
    }

    public override void OnFirstFrame()
    {
        if (!m_BarTran.Alive()) return;
        m_BarTran.SizeDelta = new Vector2(((RectNode)Transform).Width, m_BarTran.SizeDelta.Y);
        readMetrics();
    }

    void readMetrics()
    {
        if (!m_BarTran.Alive()) return;
        m_proHight = _forceProHeight > 0 ? _forceProHeight : ((RectNode)Transform).Height;
        m_barHight = m_BarTran.SizeDelta.Y;
        m_barWidth = m_BarTran.SizeDelta.X;
    }

    public void SetPercentage(float _value)
    {
        Percentage = float.IsNaN(_value) ? 0 : _value;
        if (m_Bar.Alive()) draw();
    }

    public override void OnFrame() => draw();

    void draw()
    {
        if (oldPercentage == Percentage) return;
        Percentage = BarSegments.Clamp(Percentage);
        oldPercentage = Percentage;
        m_barHight = m_proHight * Percentage / 100;
        if (!m_BarTran.Alive()) return;
        if (!needAni)
        {
            setHeight(m_barHight);
            return;
        }
        tween?.Kill();
        var height = 0f;
        tween = Tweens.Value(() => height, value => setHeight(height = value), m_barHight, 1, this).SetEase(Ease.InQuint);
    }

    void setHeight(float height) => m_BarTran!.SizeDelta = new Vector2(m_barWidth, height);

    public void complete(progressAniFunc? func) => this.func = func;

    public void onUpdateTween() => func?.Invoke();

    public void PlayProgressBar(float endVal)
    {
        SetPercentage(0);
        playProgressBarTween?.Kill();
        playProgressBarTween = Tweens.Value(() => Percentage, value => Percentage = value, endVal, tweenAinTime, this);
    }

    public void playAniProgress(float value, bool isAddlv)
    {
        playAniProgressTween?.Kill();
        playAniProgressTween = Tweens.Value(() => Percentage, x => Percentage = x, isAddlv ? 100 : value, tweenAinTime, this)
            .OnComplete(() =>
            {
                if (isAddlv) PlayProgressBar(value);
                else func?.Invoke();
            });
    }

    public void setImage(string barResName, string bgResName, Vector2 pos, int type, float forceProHeight)
    {
        _imageType = type;
        _forceProHeight = forceProHeight;
        if (m_Bar.Alive() && !string.IsNullOrEmpty(barResName))
            barSprite = UIResManager.getInstance().changeImgSprite(m_Bar, barResName, true, _ => onSpriteLoaded());
        if (barBg.Alive() && !string.IsNullOrEmpty(bgResName)) bgSprite = UIResManager.getInstance().changeImgSprite(barBg, bgResName);
        if (m_BarTran.Alive()) m_BarTran.AnchoredPosition = pos;
    }

    void onSpriteLoaded()
    {
        readMetrics();
        if (!m_Bar.Alive()) return;
        if (_imageType == 1) m_Bar.Kind = ImageKind.Sliced;
        else if (_imageType == 2) m_Bar.Kind = ImageKind.Tiled;
    }

    public void SetBarColor(Color color)
    {
        if (m_Bar.Alive()) m_Bar.Color = color;
    }

    public void resetBarSize(float width)
    {
        if (m_BarTran.Alive()) m_BarTran.SizeDelta = new Vector2(width, m_BarTran.SizeDelta.Y);
    }

    public override void OnDestroyed()
    {
        tween?.Kill();
        playProgressBarTween?.Kill();
        playAniProgressTween?.Kill();
    }
}
