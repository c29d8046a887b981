namespace Client;

/// <summary>
/// The upper layer of a boss's health, which is many bars thick: it drains after a hit, and behind it stands the colour of the next layer.
/// </summary>
[LuaVisible]
public sealed class progressbarAnim : Component
{
    const float DrainPerSecond = 70;
    const string Layer = "UITexture/ui_hpbar/BossHPTopBar/bosshp_fg{0}.png";

    /// <summary>What shows now.</summary>
    public float Percentage;
    public UIProgressbar? uiprogressbar;
    public Image? bg;

    int percentage;
    bool isAdd;

    /// <summary>Goes to a value, with the colours for so many layers left.</summary>
    public void init(int value, int lessHaeamlNum, int _lessnum, bool isAdd)
    {
        uiprogressbar ??= GetComponent<UIProgressbar>();
        bg ??= uiprogressbar.OrNull()?.GetComponent<Image>();
        this.isAdd = isAdd;
        var last = lessHaeamlNum == 4;
        var index = last ? 4 : _lessnum == 2 ? 3 : lessHaeamlNum == 3 ? 0 : lessHaeamlNum;
        if (bg.Alive())
        {
            bg.Enabled = !last;
            if (!last) Paint(bg, index + 1);
        }
        Paint(Transform.Part<Image>("Bar/Bar"), index);
        percentage = value;
    }

    static void Paint(Image? image, int layer) => UIResManager.getInstance().changeImgSprite(image, string.Format(Layer, layer), false);

    /// <summary>Shows a value at once.</summary>
    public void SetPercentage(float value)
    {
        Percentage = value;
        uiprogressbar.OrNull()?.SetPercentage(value);
    }

    public override void OnFrame()
    {
        if (Percentage == percentage) return;
        if (percentage < (int)Percentage) Percentage = isAdd ? percentage : Math.Max(Percentage - DrainPerSecond * GameTime.Delta, percentage);
        // The hit went through to the next layer, which is full.
        if ((int)Percentage < percentage) Percentage = isAdd ? percentage : 100;
        uiprogressbar.OrNull()?.SetPercentage((int)Percentage);
    }
}
