/*
 * Holds what the plate says and writes it into text nodes that may not exist yet. The setters
 * store their value first, and Say does nothing without a node; BindTexts later says it all again.
 * Single texts are hidden by writing "", while RefreshTextRoot shows or hides the block as a
 * whole. Stored values thus outlast hiding, until ForgetTexts clears them for the next avatar.
 */
namespace Client;

// Name, guild, partner, score, and what a grave says.
public sealed partial class TitleInfo
{
    /// <summary>A count-down that waits for its text.</summary>
    readonly record struct CdTimeVo(float endTime, int timeFomat, string timeEndStr, TimeLimitVo timeLimitVo, string color);

    const int HideTitles = 3;

    /// <summary>
    /// Indexed by the enum's value, so the values must run from 0 without gaps.
    /// </summary>
    readonly Text?[] texts = new Text?[Enum.GetValues<TitleTextElementType>().Length];
    string name = "", guidName = "", mateName = "", killerTxt = "";
    uint masiaValue, scoreValue;
    bool scoreShow;
    CdTimeVo? cdTimeInfo;
    UITimeDown? uiTimeDown;

    Text? TextOf(TitleTextElementType kind) => texts[(int)kind].OrNull();

    void RefreshTextRoot()
    {
        // An NPC_NORMAL that the player can attack says its name only while selected; without a
        // GameMain it counts as not attackable. The result is kept apart from makesRoom because
        // HasName needs it.
        saysName = rootActave && (isSelectNpc || avatarTitleType != AvatarTitleType.NPC_NORMAL
            || GameMain.getInstance().OrNull()?.m_SelfPlayer.isCanAttackTarget(_gameAvatar) != true);
        bool show = saysName && !makesRoom;
        var root = Of(TitleShowElementType.Root);
        // Without a node, showing asks for one to be made; |= keeps a request that another part
        // has already raised.
        if (root.Node.Alive()) Util.SetRenderActive(root.Node, show);
        else needCreateNewElement |= show;
        root.Shown = show;
        setShowElementMark(show, TitleShowElementType.Root);
    }

    void BindTexts(RectNode root)
    {
        // Children are found by the enum's names, so renaming either side loses the text. A
        // missing child leaves null, which Say and Says allow for.
        foreach (var kind in Enum.GetValues<TitleTextElementType>()) texts[(int)kind] = root.Find(kind.ToString())?.GetComponent<Text>();
        tryCallLuaFunction("setTextRoot", root.Owner);
        // Has to come before the waiting count-down is started below, or setTimeDownInfo would
        // only store it again.
        uiTimeDown = TextOf(TitleTextElementType.time)?.Owner.GetOrAdd<UITimeDown>();
        setNameText(name);
        RefreshGuildText();
        RefreshMateText();
        RefreshScoreText();
        RefreshPoints();
        RefreshDigging();
        // The end is stored, not the length, so waiting uses up time: 30 seconds told at 100 end
        // at 130, and a node bound at 112 starts with 18. A count-down that has run out meanwhile
        // is dropped.
        if (cdTimeInfo is { } waiting && waiting.endTime > GameTime.Now)
            setTimeDownInfo((int)(waiting.endTime - GameTime.Now), waiting.timeFomat, waiting.timeEndStr, waiting.timeLimitVo, waiting.color);
        cdTimeInfo = null;
        RefreshTimeAndKiller();
    }

    void Say(TitleTextElementType kind, string text)
    {
        if (TextOf(kind) is not { } node) return;
        // A node is switched on for its first text but not off for an empty one.
        if (text.Length > 0 && !node.Owner.Active) node.Owner.Active = true;
        node.Value = text;
    }

    /// <summary>
    /// Asks the node, not the stored value: a guild name that is hidden counts as empty and takes
    /// no width.
    /// </summary>
    bool Says(TitleTextElementType kind) => TextOf(kind) is { Value.Length: > 0 };

    public void setNameText(string text)
    {
        name = text;
        Say(TitleTextElementType.title, text);
    }

    public void setGuildText(string text)
    {
        // An equal text returns early and spares working out the position again.
        if (text == guidName) return;
        guidName = text;
        RefreshGuildText();
        refreshSelfPosition();
    }

    public void setMateNameText(string text)
    {
        if (text == mateName) return;
        mateName = text;
        RefreshMateText();
        refreshSelfPosition();
    }

    void RefreshGuildText() => Say(TitleTextElementType.guild, rootActave && !Hidden(TitleShowElementType.GuildName) ? guidName : "");

    void RefreshMateText() => Say(TitleTextElementType.mateName,
        rootActave && !SettingDataBase.getInstance().isShield(HideTitles) && !Hidden(TitleShowElementType.MateName) ? mateName : "");

    public void setScoreText(uint score, bool show)
    {
        scoreValue = score;
        scoreShow = show;
        RefreshScoreText();
        Want(TitleShowElementType.SCOREIMG, show);
    }

    void RefreshScoreText() =>
        Say(TitleTextElementType.scoreValue, rootActave && scoreShow && !Hidden(TitleShowElementType.SCOREIMG) ? scoreValue.ToString() : "");

    public void setMasimaActive(bool show, uint number)
    {
        Want(TitleShowElementType.MASIMA, show);
        setMasiaText(number);
    }

    public void setMasiaText(uint number)
    {
        masiaValue = number;
        RefreshPoints();
    }

    /// <summary>
    /// 0 leaves the text empty, whereas a score of 0 is written as "0" while it is to be shown.
    /// </summary>
    void RefreshPoints() => Say(TitleTextElementType.masimaValue, masiaValue == 0 ? "" : masiaValue.ToString());

    public void setKillerText(string text)
    {
        killerTxt = text;
        RefreshTimeAndKiller();
    }

    public void setTimeDownInfo(int seconds, int timeFormat, string timeEndStr, TimeLimitVo timeLimitVo, string color)
    {
        // The timer sits on the time text and exists only after BindTexts; until then the latest
        // count-down waits in cdTimeInfo.
        if (!uiTimeDown.Alive())
        {
            cdTimeInfo = new(GameTime.Now + seconds, timeFormat, timeEndStr, timeLimitVo, color);
            return;
        }
        uiTimeDown.tTimeDownColor = color;
        uiTimeDown.setNowTime(seconds, timeLimitVo, timeFormat, timeEndStr);
    }

    /// <summary>Count-down and killer: graves have them, and whoever a script gives them.</summary>
    void RefreshTimeAndKiller()
    {
        bool show = rootActave && GameMain.getInstance().OrNull()?.is3v3ActMap != true;
        // Parked: the count-down goes on while it is hidden.
        if (TextOf(TitleTextElementType.time) is { } time) Park(time.Transform, show);
        Say(TitleTextElementType.killer, show ? killerTxt : "");
    }

    /// <summary>
    /// Empties the values but keeps the nodes and the timer for the next avatar. The timer is
    /// closed before the texts are emptied. The fields of icons and boss counts are cleared here as
    /// well.
    /// </summary>
    void ForgetTexts()
    {
        uiTimeDown.OrNull()?.onClose();
        foreach (var text in texts)
            if (text.Alive()) text.Value = "";
        name = guidName = mateName = killerTxt = nameLeftIconRes = platVipIconRes = "";
        masiaValue = scoreValue = reshBossId = waShiTiNum = waShiTiBossId = waShiTiTotalNum = 0;
        scoreShow = isYearVip = false;
        cdTimeInfo = null;
    }
}
