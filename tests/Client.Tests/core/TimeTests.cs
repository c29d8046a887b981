/*
 * Tests the texts, windows and schedules that TimeUtils derives from the server's time. The
 * constructor replaces the wording by ids in brackets, so an expected text shows which entry was
 * chosen, and sets the time zone to 8. Most tests then call Server to fix the present moment and
 * the opening day before asking anything. The last ones work on DataManager itself, which holds
 * the zone and times that TimeUtils reads.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The server's clock stands still on a chosen second; texts show as their ids in brackets.</summary>
[Collection("Game")]
public class TimeTests : GameTest
{
    /// <summary>
    /// With a running clock, a second could pass between computing a stamp and checking it, and
    /// exact comparisons would fail now and then.
    /// </summary>
    public TimeTests() : base(new StoppedClock())
    {
        // Seven ids, one for each weekday from Sunday on: day 0 is 2892 and day 3 is 2895.
        for (var id = 2892; id < 2899; id++) PrefabTextDatabase.allTexts[id] = $"[{id}]";
        foreach (var id in (int[])[3047, 3048, 3049, 3050, 3389, 3636, 3637, 3638, 3639, 3640, 3642]) PrefabTextDatabase.allTexts[id] = $"[{id}]";
        // This entry is a format with a place for the number, so an id in brackets would lose the
        // count.
        PrefabTextDatabase.allTexts[3641] = "{0} days";
        DataManager.getInstance().serverTimeZone = 8;
    }

    /// <summary>
    /// Unless told otherwise the server opened on 1 January 2025 at midnight, which the day counts
    /// in the tests below rely on.
    /// </summary>
    static void Server(string now, string opened = "20250101 0:0:0")
    {
        DataManager.getInstance().setTestCurServerTime(now);
        DataManager.getInstance().setTestOpenServerTime(opened);
    }

    [Theory]
    [InlineData(0, "00:00:00", "00:00", "[3636]", "00:00:00")]
    [InlineData(-5, "00:00:00", "00:00", "[3636]", "00:00:00")]
    [InlineData(3599, "00:59:59", "<59:59>", "59[3049]", "00:59:59")]
    [InlineData(3725, "01:02:05", "<02:05>", "1[3637]2[3049]", "01:02:05")]
    [InlineData(86400, "24:00:00", "<00:00>", "1[3047]0[3637]0[3049]", "1[3047] 00:00:00")]
    [InlineData(90061, "25:01:01", "<01:01>", "1[3047]1[3637]1[3049]", "1[3047] 01:01:01")]
    public void Spans_have_texts(int seconds, string hours, string minutes, string units, string days)
    {
        // The four forms treat long spans differently. For 90061 seconds, a day, an hour, a minute
        // and a second, the first runs on to 25 hours, the second drops the hours, the third drops
        // the seconds and the fourth splits off the day. Negative spans read like 0.
        Assert.Equal(hours, TimeUtils.time2StringSimple(seconds));
        Assert.Equal(minutes, TimeUtils.time3StringSimple(seconds, ":", "<", ">"));
        Assert.Equal(units, TimeUtils.time4StringSimple(seconds));
        Assert.Equal(days, TimeUtils.time5StringSimple(seconds));
    }

    /// <summary>
    /// Higher precision adds smaller units, and units that are zero are left out: 172805 seconds is
    /// two days with precision 0, and two days and five seconds with 3. For a span of 0 the flag
    /// and the precision select a fixed text. The simple form of 3661 seconds names the hour alone,
    /// with another word for it, 3048 instead of 3637.
    /// </summary>
    [Theory]
    [InlineData(0, false, 0, "[3638]")]
    [InlineData(0, true, 1, "[3639]")]
    [InlineData(0, false, 1, "[3640]")]
    [InlineData(0, false, 3, "[3389]")]
    [InlineData(59, false, 2, "59[3050]")]
    [InlineData(3661, true, 1, "1[3048]")]
    [InlineData(3661, false, 2, "1[3637]1[3049]")]
    [InlineData(3661, false, 3, "1[3637]1[3049]1[3050]")]
    [InlineData(172805, false, 0, "2[3047]")]
    [InlineData(172805, false, 3, "2[3047]5[3050]")]
    public void Spans_are_written_to_a_precision(int seconds, bool simple, int precision, string text) =>
        Assert.Equal(text, TimeUtils.timetoString(seconds, simple, precision));

    [Theory]
    [InlineData(172800, 3, "2[3047]", "2 days")]
    [InlineData(86400, 3, "1[3047]", "1 days")]
    [InlineData(86401, 3, "1[3047]1[3050]", "2 days")]
    [InlineData(86401, 0, "1[3047]", "2 days")]
    [InlineData(7325, 2, "2[3048]2[3049]", "02:02:05")]
    [InlineData(0, 2, "over", "over")]
    [InlineData(-9, 2, "over", "over")]
    public void What_is_left_until_a_stamp_has_a_text(int left, int precision, string units, string days)
    {
        Server("20250105 12:0:0");
        double stamp = TimeUtils.GetTimeStamp() + left;
        // Both overloads return true while time is left and otherwise hand back the given text.
        // The shorter one rounds days up, so 86401 seconds are 2 days, and writes a clock below
        // one day.
        Assert.Equal(left > 0, TimeUtils.GetLeftTimeStr(stamp, precision, "over", out var text));
        Assert.Equal(units, text);
        Assert.Equal(left > 0, TimeUtils.GetLeftTimeStr(stamp, "over", out text));
        Assert.Equal(days, text);
        // A stamp equal to the present is not yet out, although the calls above already say there
        // is nothing left.
        Assert.Equal(left < 0, TimeUtils.IsTimeStampOut(stamp));
    }

    [Theory]
    [InlineData("9:59:59", 0, false, 1)]
    [InlineData("10:0:0", 2, true, 7200)]
    [InlineData("12:0:0", 2, true, 0)]
    [InlineData("12:0:1", 1, false, 43199)]
    [InlineData("23:0:0", 1, false, 3600)]
    public void A_daily_window_says_whether_it_is_open_and_for_how_long(string now, int state, bool inside, int next)
    {
        Server("20250105 " + now);
        // The states are 0 before the window, 2 within it and 1 after it. Both ends belong to it,
        // and "12" is accepted for twelve o'clock.
        Assert.Equal(state, TimeUtils.checkTime("10:0:0", "12"));
        Assert.Equal(inside, TimeUtils.getCheckDayTimeInfo("10:0:0", "12:0:0", out var left));
        // Before the window this is the time until it opens, and inside it the time until it
        // closes. Afterwards it runs to midnight, not to the next opening: at 12:00:01 that is
        // 86400 - 43201 = 43199.
        Assert.Equal(next, left);
        Assert.Equal(inside, TimeUtils.checkTimeInfoBySec(36000, 43200));
    }

    // 5 January 2025 is a Sunday. The server opened four days before it.
    [Theory]
    [InlineData("20250105 12:0:0", "", 0, 0)]
    [InlineData("20250105 12:0:0", "0;3", 0, 1)]
    [InlineData("20250105 12:0:0", "1;3", 0, 2)]
    [InlineData("20250105 12:0:0", "2;3", 0, 0)]
    [InlineData("20250104 12:0:0", "0", 0, 2)]
    [InlineData("20250105 12:0:0", "0", 4, 0)]
    [InlineData("20250105 12:0:0", "1", 4, 2)]
    [InlineData("20250105 12:0:0", "1", 5, 0)]
    public void Weekly_days_count_once_the_server_is_old_enough(string now, string days, int closedDays, int opens)
    {
        Server(now);
        // The result is 1 if today is open, 2 if tomorrow is, and 0 if neither. On 5 January four
        // days have passed, which must exceed closedDays: with 4 only tomorrow qualifies, with 5
        // not even that.
        Assert.Equal(opens, TimeUtils.checkDayOrTomarrowIsOpen(days, closedDays));
        // checkWeek looks at the weekday alone and ignores the server's age, so Sunday stays true
        // with four closed days. An empty list counts as open here, though the call above gives 0
        // for it.
        Assert.Equal(opens == 1 || days == "" || closedDays > 0 && days == "0", TimeUtils.checkWeek(days));
    }

    // Opened on Wednesday, 1 January; each schedule starts with the first such weekday from day 3 on.
    [Theory]
    [InlineData("20250103 12:0:0", 0, 2, "5", 7, true)]
    [InlineData("20250103 12:0:0", 0, 1, "5", 7, false)]
    [InlineData("20250110 12:0:0", 0, 0, "5", 7, true)]
    [InlineData("20250110 12:0:0", 0, 0, "4", 7, false)]
    [InlineData("20250117 12:0:0", 0, 0, "5", 14, false)]
    [InlineData("20250124 12:0:0", 0, 0, "5", 14, true)]
    [InlineData("20250131 12:0:0", 0, 0, "5", 14, false)]
    [InlineData("20250110 12:0:0", 0, 0, "-1", 1, true)]
    [InlineData("20250110 12:0:0", 30, 0, "-1", 1, false)]
    public void A_schedule_is_open_on_its_days(string now, int serverDay, int zoneDay, string days, int period, bool open)
    {
        Server(now);
        // With a period of 14 the Fridays alternate from 10 January on: the 10th and 24th are
        // open, the 17th and 31st closed. A serverDay of 30 keeps the last case shut, as the
        // server is nine days old by then.
        Assert.Equal(open, TimeUtils.checkDayIsOpen(serverDay, zoneDay, 3, days, period));
    }

    [Theory]
    [InlineData("20250103 0:0:0", "5", 7, 86400)]
    [InlineData("20250105 0:0:0", "5", 7, 5 * 86400)]
    [InlineData("20250105 0:0:0", "5;1", 7, 86400)]
    [InlineData("20250111 0:0:0", "5", 7, 6 * 86400)]
    [InlineData("20250120 0:0:0", "5", 0, 0)]
    [InlineData("20250120 6:0:0", "-1", 1, 86400)]
    public void The_next_opening_is_told_in_seconds(string now, string days, int period, double seconds)
    {
        Server(now);
        // From Sunday the 5th to Friday the 10th is five days, and listing Monday as well shortens
        // that to one. A period of 0 gives 0. The case at six in the morning still gets a full
        // 86400, so the hours already gone are not deducted.
        Assert.Equal(seconds, TimeUtils.getNextOpenTime(3, 3, days, period));
    }

    [Fact]
    public void Days_and_weeks_count_from_the_opening_of_the_server()
    {
        Server("20250105 12:0:0");
        // Half days count, as noon on the fifth day gives 4.5. The 3 below is the weekday of the
        // opening, a Wednesday.
        Assert.Equal(4.5, TimeUtils.openDay());
        Assert.Equal(3, TimeUtils.openWeek());
        Assert.Equal(10, TimeUtils.getOpenZoneDayAndWeek(10, 7));
        // The second argument asks for a weekday: counting 1 January as day 1, the first Sunday
        // from day 10 on is day 12. With 7 the day stays as it is.
        Assert.Equal(12, TimeUtils.getOpenZoneDayAndWeek(10, 0));
        Assert.True(TimeUtils.isZoneOpen(3, "10:0:0"));
        Assert.False(TimeUtils.isZoneOpen(4, "10:0:0"));
        Assert.False(TimeUtils.isZoneOpen(5, "0:0:0"));
        Assert.Equal("1[3642]3日", TimeUtils.changeOpenServer(2));
        Assert.Equal("[2892],[2895]", TimeUtils.weekStr("0;3"));
    }

    [Fact]
    public void A_time_sync_sets_the_servers_clock()
    {
        List<string> sent = [];
        // The handlers record the order of the events, and that order is part of what is checked:
        // the change of day is announced before the sync.
        foreach (var name in (string[])[SceneEvent.KUATIAN_EVENT, SceneEvent.SERVER_SYN_TIME])
            EventManager.getInstance().Add(name, (e, _) => { sent.Add(e); return false; });
        var data = DataManager.getInstance();
        // With this value the zone counts as not yet known, and the span is -1.
        data.serverTimeZone = 9999;
        Assert.Equal(-1, TimeUtils.getSpanTime());
        Assert.False(data.isMerageServer());

        const uint now = 1_736_000_000;
        // The zone arrives in seconds with the sign reversed, so -28800 becomes 8 hours.
        // zoneTime_0 lies 86400 seconds back, which makes openDay 1.
        data.setTimeSyncRspd(new stTimeSyncRspdCmd { serverTime = now, timeZone = -28800, zoneTime = now - 100, zoneTime_0 = now - 86400, kuaTian = 1 });
        Assert.Equal([SceneEvent.KUATIAN_EVENT, SceneEvent.SERVER_SYN_TIME], sent);
        Assert.Equal(8, data.serverTimeZone);
        Assert.Equal(-28800, TimeUtils.getSpanTime());
        Assert.Equal(now, TimeUtils.GetTimeStamp());
        Assert.Equal(data.serverDateTime, TimeUtils.GetDateTime(now));
        Assert.Equal(1, TimeUtils.openDay());
        Assert.Equal(1, data.getZoneTime());
        Assert.False(data.isMerageServer());
        Assert.Equal(20u, data.getLeftTime(now + 20));
        // A moment already past gives 0; plain unsigned subtraction would wrap to a huge number.
        Assert.Equal(0u, data.getLeftTime(now - 20));

        // No kuaTian this time, so one event is added and not two. 3599 seconds are less than an
        // hour and give zone 0, and a landMergeTime marks the server as merged.
        data.setTimeSyncRspd(new stTimeSyncRspdCmd { serverTime = now, timeZone = 3599, landMergeTime = now });
        Assert.Equal(3, sent.Count);
        Assert.Equal(0, data.serverTimeZone);
        Assert.Equal(0, data.getZoneTime());
        Assert.True(data.isMerageServer());
    }

    /// <summary>
    /// In zone 8 the time 97445 is 126245 locally; its day begins at 86400, which is 57600 once the
    /// 28800 are taken off again. For time 0 that would be -28800, which the unsigned result can't
    /// hold, and 0 is returned.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(97445, 57600)]
    public void Days_begin_at_the_servers_midnight(uint time, uint midnight) => Assert.Equal(midnight, DataManager.getInstance().getZeroTime(time));
}
