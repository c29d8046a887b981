/*
 * Keeps the information line and the entry for the current activity up to date. InitInfo finds the
 * parts, and writes to those the window lacks are skipped. OnFrame drives two timers, one for net
 * state and debug text every ten seconds, the other for clock, battery and activity on the full
 * minute. Map name, position and activity count follow the events bound in ListenForInfo.
 * refreshTimeActInfo is reached both from the clock and from events.
 */
namespace Client;

// The line with clock, net, battery and place, and the activity of the day.
public sealed partial class TopFunction
{
    const float NetSeconds = 10, Minute = 60;
    const int NoActivities = 10;
    static readonly ScriptManager activities = new("timeIngActiveManager");

    Text? timeText, netTypeText, mapNameText, gridPosText, debugText, timeOpenTimeText, timeActivityNameText, activityNumText;
    SceneObject? wifiImg, timeActicityBtnTran, activityPromaptMark;
    UIProgressbar? batteryBar;
    /// <summary>
    /// Infinity is below no limit, so both updates run on the first frame.
    /// </summary>
    float NetWorkTime = float.PositiveInfinity, InfoTime = float.PositiveInfinity;
    /// <summary>Seconds until the clock is due again; 0 when the window has just opened.</summary>
    float updateTimeGap;

    void InitInfo()
    {
        timeText = this.Part<Text>("gameBaseInfoGroup/TimeText");
        netTypeText = this.Part<Text>("gameBaseInfoGroup/NetType");
        mapNameText = this.Part<Text>("gameBaseInfoGroup/mapName");
        gridPosText = this.Part<Text>("gameBaseInfoGroup/gridPos");
        debugText = this.Part<Text>("gameBaseInfoGroup/DebugMsg");
        wifiImg = this.Part("gameBaseInfoGroup/Wifi");
        batteryBar = this.Part<UIProgressbar>("gameBaseInfoGroup/Battery");
        timeActicityBtnTran = this.Part("TimeActicityBtn");
        timeOpenTimeText = this.Part<Text>("TimeActicityBtn/openTimeText");
        timeActivityNameText = this.Part<Text>("TimeActicityBtn/activityNameText");
        activityPromaptMark = this.Part("TimeActicityBtn/activityImg/promaptMark");
        activityNumText = this.Part<Text>("TimeActicityBtn/activityImg/promaptMark/numText");
        // Stays hidden until onUpdateStartActivities counts more than one running activity.
        SetActive(activityPromaptMark, false);
        registerBtnClick("gameBaseInfoGroup", _ => GameLuaClient.Tell(UIManager.getInstance().luaUIManager, "OpenMapUI"));
        registerBtnClick("TimeActicityBtn/activityBtn", _ => OpenActivities("TimeActivityTips"));
        registerBtnClick("TimeActicityBtn/calendarBtn", _ => OpenActivities(ActivityCalendar));
        // The PC version shows neither net nor battery.
        if (!AppConst.isPzGame()) return;
        foreach (var part in new[] { netTypeText?.Owner, wifiImg, batteryBar?.Owner }) SetActive(part, false);
    }

    const string ActivityCalendar = "TimeActivityListTips";

    void OpenActivities(string window)
    {
        // Opening either window counts as having seen the mark; the next activity update may bring
        // it back.
        SetActive(activityPromaptMark, false);
        UIManager.getInstance().Show(window);
    }

    void ListenForInfo()
    {
        On(SceneEvent.LOAD_SCENE_COMPLETE, _ =>
        {
            setMainRoleMapInfo();
            refreshTimeActInfo();
        });
        On(SceneEvent.LOAD_MIRROR_MAP_START, _ => setMainRoleMapInfo());
        On(RoleEvent.MAINROLE_GRIDCHANGE, _ => updateMainRolePos());
        // Writes the position once the role exists, without waiting for its first step.
        On(WorldEventName.mainRoleCreatedEvent, _ => updateMainRolePos());
        On("ONUPDATETOPLEFTADWEIGH", _ => refreshTimeActInfo());
        On("onUpdateStartActive", _ => onUpdateStartActivities());
        On("ONREMSTARTACTIVITY", _ => onUpdateStartActivities());
    }

    public override void OnEnabled()
    {
        base.OnEnabled();
        // Makes the clock due on the next frame, however long the window was hidden.
        updateTimeGap = 0;
    }

    public override void OnFrame()
    {
        UpdateInternetReachability();
        UpdateInfo();
    }

    void UpdateInternetReachability()
    {
        // Adds up frame time until the limit is reached; the update then runs on the following
        // frame and starts the count anew.
        if (NetWorkTime < NetSeconds)
        {
            NetWorkTime += GameTime.Delta;
            return;
        }
        NetWorkTime = 0;
        // Wifi leaves the text empty, since the picture set below stands for it.
        netTypeText?.Value = Device.Reachability switch { Reachability.None => "OFF", Reachability.Carrier => "3G/4G", _ => "" };
        SetActive(wifiImg, Util.IsWifi && !AppConst.isPzGame());
        debugText?.Value = $"net:{NetSystem.getInstance().IsConnected()} move:{MainPlayer.getMoveDisableState()} moveStop:{MainPlayer.lastStopMoveTip}";
    }

    void UpdateInfo()
    {
        if (InfoTime < updateTimeGap)
        {
            InfoTime += GameTime.Delta;
            return;
        }
        InfoTime = 0;
        var now = Data.serverDateTime;
        timeText?.Value = AppConst.isPzGame() ? Wording.Of("时间    {0:HH:mm}    ", now) : $"{now:HH:mm}";
        // Readings outside 0 to 1 are cut off, so a negative one shows as an empty battery.
        batteryBar?.Percentage = Math.Clamp(Device.Battery, 0, 1) * 100;
        // The first wait after opening runs only to the next full minute: at 12:30:45 it is 15
        // seconds, then 60 each time. Seconds go from 0 to 59, so the wait is at least 1 and never
        // falls back to the opening value 0.
        updateTimeGap = updateTimeGap == 0 ? Minute - now.Second : Minute;
        refreshTimeActInfo();
    }

    void setMainRoleMapInfo()
    {
        if (GameMain.getInstance().OrNull()?.currMapVo is { } map) mapNameText?.Value = map.getMapShowName();
    }

    void updateMainRolePos()
    {
        // Before the role is created the old text stays.
        if (Self is not { } self || !self.IsCreated()) return;
        self.GetGridPos(out var place);
        // Fractions are cut off, so 12.9 shows as 12.
        gridPosText?.Value = $"{(int)place.X},{(int)place.Y}";
    }

    void refreshTimeActInfo()
    {
        if (timeActicityBtnTran == null || World.getInstance().getCurrentMapConfig() is not { } map) return;
        // The script must return at least four values, of which the second is ignored. A shorter
        // or missing answer hides the entry, as does a map that carries the mark.
        if (activities.Call("getTopLeftTimeIngNowActDataCSharp") is not [var name, _, var start, var end, ..] || map.checkMapOptMark(NoActivities))
        {
            // The calendar is closed only when the entry disappears, not on each refresh without
            // an activity.
            if (!timeActicityBtnTran.Active) return;
            timeActicityBtnTran.Active = false;
            UIManager.getInstance().Close(ActivityCalendar);
            return;
        }
        timeActicityBtnTran.Active = true;
        timeActivityNameText?.Value = name?.ToString() ?? "";
        // Both times are needed; if one is empty the text isn't touched.
        if (start?.ToString() is { Length: > 0 } from && end?.ToString() is { Length: > 0 } to) timeOpenTimeText?.Value = StateOf(from, to);
    }

    static string StateOf(string start, string end)
    {
        // The end is checked first, because a finished activity has also passed its start. With
        // exactly 0 seconds left it isn't over yet, and a start 0 seconds away already counts as
        // running.
        if (TimeUtils.getLeftTimeSceonds(end) < 0) return GuideTexts.Over;
        return TimeUtils.getLeftTimeSceonds(start) <= 0 ? GuideTexts.Running : StartText(start);
    }

    /// <summary>When an activity begins, by its hour and minute.</summary>
    [LuaHidden]
    public static string StartText(string start)
    {
        var time = TimeUtils.getDateByStr(start);
        // 20:00 uses the wording with the hour alone, while 20:30 passes 20 and 30.
        return time.Minute == 0 ? string.Format(GuideTexts.StartsAtHour, time.Hour) : string.Format(GuideTexts.StartsAt, time.Hour, time.Minute);
    }

    void onUpdateStartActivities()
    {
        // No answer from the script counts as 0. A single running activity gets no mark; from two
        // on, the mark shows the number.
        var running = activities.Number("getTimeingActivities") ?? 0;
        SetActive(activityPromaptMark, running > 1);
        activityNumText?.Value = running.ToString();
    }

    /// <summary>For the window's template.</summary>
    public void onActiveMapBtnClick(SceneObject? clicked)
    {
        // The window opens only while the script reports the activity as running; otherwise the
        // click has no effect.
        if (new ScriptManager("guildActiveManager").Is("getIsInActive")) UIManager.getInstance().Show("GuildHegemonyMap");
    }
}
