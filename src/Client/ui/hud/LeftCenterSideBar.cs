/*
 * Drives a side column with two tabs, one for hosted windows and one for the team, and a button
 * that slides the column out and in. Show and onUpdate pass their data to Host, which fills the
 * panels; onClose empties them. The tabs lead to ShowTab and the button to SetShown, and both keep
 * isSVShow and the arrow in step. Parts that the layout lacks stay null and are skipped.
 */
namespace Client;

/// <summary>A column at the left that shows small windows, told as "name;name-caption", and beside them the team.</summary>
public sealed class LeftCenterSideBar : UIControllerBase
{
    const float SlideTime = 0.3f, SlideWay = 700;

    Transform? contentList, teamList;
    HostedWindows? panels;
    Vector3 originalPos;
    Toggle? dungeonBtn, teamBtn;
    Image? turnImg;
    Text? memberNumTxt, nameNormal, nameSelect;
    /// <summary>The column is slid in.</summary>
    bool isSVShow = true;

    public override void Init()
    {
        base.Init();
        contentList = this.Part("content")?.Transform;
        teamList = this.Part("team")?.Transform;
        // Taken before any slide, since both lists return to this one place.
        originalPos = contentList?.LocalPosition ?? default;
        if (contentList != null) panels = new(contentList);
        turnImg = this.Part<Image>("dirBk/dirBtn");
        dungeonBtn = this.Part<Toggle>("tabGroup/dungeon");
        teamBtn = this.Part<Toggle>("tabGroup/team");
        nameNormal = this.Part<Text>("tabGroup/dungeon/normalImg/Text");
        nameSelect = this.Part<Text>("tabGroup/dungeon/selectImg/Text");
        memberNumTxt = this.Part<Text>("MemberNum");
        registerBtnClick("dirBk", _ => SetShown(!isSVShow));
        SetActive(teamList?.Owner, false);
        // Switched on before the listeners are added, so ShowTab doesn't run here; that is why the
        // team list is hidden by hand above.
        dungeonBtn?.On = true;
        dungeonBtn?.OnChanged.Add(on => ShowTab(on, contentList, teamList));
        teamBtn?.OnChanged.Add(on => ShowTab(on, teamList, contentList));
        UITaskList.ShowTeamSize(memberNumTxt);
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        // Init writes the size once; after that this event keeps it current.
        registEventListen("TeamInfoChange", (_, _) => UITaskList.ShowTeamSize(memberNumTxt));
    }

    public override void Show(object? data)
    {
        base.Show(data);
        Host(data);
    }

    public override void onUpdate(object? data)
    {
        base.onUpdate(data);
        // Null leaves the hosted windows as they are, while other data replaces them.
        if (data == null) return;
        panels?.Clear();
        Host(data);
    }

    void Host(object? data)
    {
        if (data?.ToString() is not { } text) return;
        // "a;b-Boss" hands "a;b" to the panels and writes "Boss" on both states of the tab.
        // Without a caption the old one stays.
        var parts = text.Split('-');
        if (parts.Length > 1 && parts[1].Length > 0)
        {
            nameNormal?.Value = parts[1];
            nameSelect?.Value = parts[1];
        }
        panels?.Add(parts[0]);
    }

    public override void onClose()
    {
        base.onClose();
        panels?.Clear();
    }

    void ShowTab(bool on, Transform? shown, Transform? hidden)
    {
        // A chosen tab appears at its home place, so the column counts as slid in again.
        isSVShow = true;
        DrawArrow();
        // A tab that goes off changes no list; the one that goes on swaps both.
        if (!on) return;
        SetActive(hidden?.Owner, false);
        SetActive(shown?.Owner, true);
        // Undoes an earlier slide: a list left 700 to the left would otherwise come back out
        // there.
        shown?.LocalPosition = originalPos;
    }

    void SetShown(bool shown)
    {
        isSVShow = shown;
        DrawArrow();
        // Only the list of the chosen tab moves. The target is counted from originalPos and not
        // from the current place, so repeated clicks don't add up.
        if ((dungeonBtn is { On: true } ? contentList : teamList) is { } list)
            UIAnimationUtils.DOOpenHideShow(list, shown ? originalPos.X : originalPos.X - SlideWay, 2, SlideTime, () => { });
    }

    void DrawArrow() => UIResManager.getInstance().changeImgSprite(turnImg, $"UITexture/MainUI/task/{(isSVShow ? "dirclose" : "diropen")}.png", false);
}
