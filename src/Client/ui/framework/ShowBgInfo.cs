/*
 * Carries a request for a background picture from scripts to the handlers of UIEvent.SHOW_BGIMG.
 * ShowBgImage turns the colour text into a Color, fills the shared request through Create and
 * sends it with the event.
 */
namespace Client;

public sealed partial class UIManager
{
    /// <summary>Who asks for the background picture. The same numbers name hide reasons of canvases.</summary>
    public enum EBgActiveType
    {
        /// <summary>
        /// The numbers come from the order, UIFrame 0 to ChapterHint 10, so a new member belongs at
        /// the end.
        /// </summary>
        UIFrame,
        Movie,
        ReConnect,
        ModelShow,
        IgnoeStatic,
        FunctionGuide,
        PlayEnterMapEffect,
        Loading,
        isLowConsumptionState,
        SkillStudyGuide,
        ChapterHint,
    }
}

/// <summary>Asks for a picture behind the windows. All Create forms fill and return one shared request.</summary>
[LuaVisible]
public sealed class ShowBgInfo
{
    public static string DefaultBg = "UITexture/bg/mainBg.jpg";
    /// <summary>
    /// The next Create overwrites this object, so a receiver that needs the values later has to
    /// copy them.
    /// </summary>
    static readonly ShowBgInfo instance = new();

    public string bg = "";
    public Color color = Color.White;
    public float bgRotationY;
    public bool isMaterial;
    public string colorAni = "";
    public int activeType;

    /// <summary>
    /// Sets every instance field, so that nothing of the request before stays in the shared object.
    /// </summary>
    public void setBgInfo(int activeType, string bg, Color color, float bgRotationY, bool isMaterial, string colorAni)
    {
        this.activeType = activeType;
        this.bg = bg;
        this.color = color;
        this.bgRotationY = bgRotationY;
        this.isMaterial = isMaterial;
        this.colorAni = colorAni;
    }

    public static ShowBgInfo Create(int activeType, string bg, Color color, float bgRotationY, bool isMaterial, string colorAni)
    {
        instance.setBgInfo(activeType, bg, color, bgRotationY, isMaterial, colorAni);
        return instance;
    }

    /// <summary>
    /// Without a type the request carries 0, the number of UIFrame.
    /// </summary>
    public static ShowBgInfo Create(string bg, Color color, float bgRotationY, bool isMaterial, string colorAni) =>
        Create(0, bg, color, bgRotationY, isMaterial, colorAni);

    public static ShowBgInfo Create(int activeType, string bg) => Create(activeType, bg, Color.White, 0, false, "");
    public static ShowBgInfo Create(string bg) => Create(0, bg);

    /// <summary>What scripts call: the colour is text, white when empty.</summary>
    public static void ShowBgImage(int activeType, string bg, string bgColor, float bgRotationY, bool isMaterial, string colorAni) =>
        EventManager.getInstance().Send(UIEvent.SHOW_BGIMG,
            Create(activeType, bg, string.IsNullOrEmpty(bgColor) ? Color.White : UIMiscUtils.HexToColor(bgColor), bgRotationY, isMaterial, colorAni));

    /// <summary>
    /// Goes through the longer form, so an empty colour means white here too.
    /// </summary>
    public static void ShowBgImage(string bg, string bgColor, float bgRotationY, bool isMaterial, string colorAni) =>
        ShowBgImage(0, bg, bgColor, bgRotationY, isMaterial, colorAni);
}
