/*
 * Checks when windows of time are open, how long they last and what they report, with the server's
 * time set by hand. Window builds a CheckTimeVo from attributes as they stand in the
 * configuration, and At sets the time, drops the kept answers and asks. The StoppedClock handed to
 * the base class holds the time still between two settings, so the minutes and seconds come out
 * exactly. The time, the server's opening and its merge are set on the one DataManager, so a test
 * sets them before it asks.
 */
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Time windows against the server's clock. 1 January 2024 is a Monday.</summary>
[Collection("Game")]
public class TimeWindowTests() : GameTest(new StoppedClock())
{
    /// <summary>
    /// Two hours on a Monday; the caller adds the kind of repetition and the conditions.
    /// </summary>
    const string Morning = """startTime="20240101 10:00:00" endTime="20240101 12:00:00" """;

    static DataManager data => DataManager.getInstance();

    static CheckTimeVo Window(string attributes) => new(ConfigXml.Parse($"<w {attributes}/>"));

    /// <summary>Whether it is open, and the minutes until it ends.</summary>
    static (bool, double) At(string now, CheckTimeVo window)
    {
        data.setTestCurServerTime(now);
        // A window keeps its answer for a while, so it is dropped here; otherwise a test that asks
        // one window at several times would get the first answer again.
        CheckTimeVo.ClearCheckResultInfo();
        // Rounding to minutes hides single seconds: at 09:59:59 there are 7201 left, which gives
        // 120. The time left is also asked of a closed window, which counts to its end as well.
        return (window.check(), Math.Round(window.getLeftTime() / 60));
    }

    /// <summary>
    /// The last moment belongs to the window: at 12:00:00 it is open, a second later it isn't. Type
    /// 1 comes daily, type 4 on days of the week and type 5 on days of the month. 7 January 2024 is
    /// a Sunday, which is 0 in the list and not 7. An entry that is no number, such as x, is passed
    /// over, and an unknown type stays closed.
    /// </summary>
    [Theory]
    [InlineData(0, "", "20240101 09:59:59", false, 120)]
    [InlineData(0, "", "20240101 11:00:00", true, 60)]
    [InlineData(0, "", "20240102 11:00:00", false, 0)]
    [InlineData(1, "", "20240606 09:00:00", false, 180)]
    [InlineData(1, "", "20240606 12:00:00", true, 0)]
    [InlineData(1, "", "20240606 12:00:01", false, 0)]
    [InlineData(4, "0;6", "20240107 10:30:00", true, 90)]
    [InlineData(4, "7", "20240107 10:30:00", false, 90)]
    [InlineData(4, "0;6", "20240108 10:30:00", false, 90)]
    [InlineData(5, "3;x;9", "20240609 10:30:00", true, 90)]
    [InlineData(9, "", "20240101 10:30:00", false, 0)]
    public void Windows_come_back(int repeat, string days, string now, bool open, double left) =>
        Assert.Equal((open, left), At(now, Window($"{Morning} repeatType=\"{repeat}\" days=\"{days}\"")));

    /// <summary>
    /// Type 2 repeats the stretch weekly, from Monday 10:00 to Friday 20:00, and type 3 monthly,
    /// from the 1st to the 5th. The hours bound only the whole: Wednesday 21:00 is open and has 47
    /// hours to go, Monday 09:00 is closed and has 107. After the end nothing is left, although the
    /// stretch will return.
    /// </summary>
    [Theory]
    [InlineData(2, "20240103 21:00:00", true, 47 * 60)]
    [InlineData(2, "20240101 09:00:00", false, 107 * 60)]
    [InlineData(2, "20240107 12:00:00", false, 0)]
    [InlineData(3, "20240203 21:00:00", true, 47 * 60)]
    [InlineData(3, "20240206 00:00:00", false, 0)]
    public void A_stretch_of_days_ends_on_its_last_one(int repeat, string now, bool open, double left) =>
        Assert.Equal((open, left), At(now, Window($"startTime=\"20240101 10:00:00\" endTime=\"20240105 20:00:00\" repeatType=\"{repeat}\"")));

    [Theory]
    // Two hours from the opening on, whatever the dates say.
    [InlineData("openServerDay=\"0\"", "20240301 02:00:00", true)]
    [InlineData("openServerDay=\"0\"", "20240301 11:00:00", false)]
    [InlineData("zoneServerDay=\"2\"", "20240302 01:00:00", false)]
    [InlineData("zoneServerDay=\"2\"", "20240303 01:00:00", true)]
    [InlineData("needOpenServer=\"3\"", "20240303 11:00:00", false)]
    [InlineData("needOpenServer=\"3\"", "20240304 11:00:00", true)]
    [InlineData("needMergeServerDay=\"0\"", "20240304 11:00:00", false)]
    public void Young_servers_have_days_of_their_own(string condition, string now, bool open)
    {
        // The opening day is day 0, so zoneServerDay 2 means 3 March, and needOpenServer 3 lets
        // the usual hours begin on 4 March. No merge is set here, and a condition on one keeps the
        // window closed.
        data.setTestOpenServerTime("20240301 00:00:00");
        Assert.Equal(open, At(now, Window($"{Morning} repeatType=\"1\" {condition}")).Item1);
    }

    [Fact]
    public void A_merge_begins_new_days_and_lets_old_ones_end()
    {
        data.setTestOpenServerTime("20240301 00:00:00");
        data.setTestMergeServerTime("20240310 00:00:00");
        // The dates give only the length, one day. Day 1 after the merge of 10 March runs from the
        // 11th to the 12th at midnight, so of the three noons the middle one is open.
        var merged = Window("""startTime="20240101 00:00:00" endTime="20240102 00:00:00" repeatType="0" mergeServerDay="1" """);
        Assert.Equal([false, true, false], new[] { "20240310 12:00:00", "20240311 12:00:00", "20240312 12:00:00" }.Select(now => At(now, merged).Item1));
        // Open by the days of the old server when the two became one.
        var old = Window("""startTime="20240101 00:00:00" endTime="20240106 00:00:00" repeatType="0" openServerDay="0" """);
        // Five days from 7 March end on the 12th at midnight. Counted from 1 March they would have
        // been over on the 6th, so the open noon of the 11th shows which opening counts.
        data.serverDateInfoLast.openServerTime = new(2024, 3, 7);
        Assert.Equal([true, false], new[] { "20240311 12:00:00", "20240312 12:00:00" }.Select(now => At(now, old).Item1));
    }

    [Theory]
    [InlineData("20240302", false)]
    [InlineData("20240303", true)]
    [InlineData("20240304", false)]
    [InlineData("20240310", true)]
    [InlineData("20240317", false)]
    [InlineData("20240324", true)]
    public void Every_other_Sunday_counts_from_the_first(string day, bool open)
    {
        // The opening is a Friday. Day 2 is Sunday 3 March, which opens on its own. The round of
        // 14 days begins with the first Sunday after day 5, on the 10th, and so leaves out the
        // 17th and takes the 24th.
        data.setTestOpenServerTime("20240301 00:00:00");
        Assert.Equal(open, At(day + " 11:00:00", Window($"{Morning} repeatType=\"6\" weekDay=\"0\" zRoundDay=\"14\" zoneRoundServerDay=\"5\" zoneSpeicOpenServer=\"2\"")).Item1);
    }

    [Fact]
    public void An_answer_holds_until_it_can_change_or_the_clock_is_set()
    {
        var window = new CheckTimeVo("20240101 10:00:00", "20240101 12:00:00", "1", -1, -1);
        Assert.Equal((false, 180), At("20240101 09:00:00", window));
        data.setTestCurServerTime("20240101 10:30:00");
        // Setting the time alone doesn't drop the kept answer from nine o'clock.
        Assert.False(window.check());
        // At nine the window was 3600 seconds from opening, and the answer is kept that long in
        // game time. This step is one second longer. The server's clock stays at 10:30 meanwhile,
        // so 90 minutes are left and not 30.
        Steps(1, 3601);
        Assert.Equal((true, 90), (window.check(), Math.Round(window.getLeftTime() / 60)));
    }

    [Fact]
    public void Windows_stand_in_streams_as_they_were()
    {
        var window = Window($"{Morning} repeatType=\"6\" days=\"3\" weekDay=\"-1\" zRoundDay=\"7\" openServerDay=\"1\" mergeSpeicOpenServer=\"9\"");
        var stream = new MemoryStream();
        window.serialize(new BinaryWriter(stream));
        // 32 values of four bytes, 128 in all. A change to the format shows here even if writing
        // and reading still agree with each other.
        Assert.Equal(4 * (6 + 6 + 1 + 10 + 1 + 7 + 1), stream.Length);
        // Reading starts where the stream stands, which is its end after the writing.
        stream.Position = 0;
        var read = new CheckTimeVo();
        read.unSerialize(new BinaryReader(stream));
        Assert.Equivalent(window, read, strict: true);
        // A date that can't be read throws when the window is built, not when it is first asked.
        Assert.ThrowsAny<FormatException>(() => Window("""startTime="soon" endTime="20240101 12:00:00" repeatType="1" """));
    }

    /// <summary>On Wednesday, 3 January 2024.</summary>
    [Theory]
    [InlineData(0, "", "1")]
    [InlineData(1, "", "1 2 3 4 5 6 7")]
    [InlineData(2, "", "1")]
    [InlineData(3, "", "1")]
    [InlineData(4, "0;6", "6 7")]
    [InlineData(5, "2;7;8;31", "2 7")]
    public void Windows_know_their_days_of_the_week(int repeat, string days, string open)
    {
        data.setTestCurServerTime("20240103 09:00:00");
        var window = Window($"{Morning} repeatType=\"{repeat}\" days=\"{days}\"");
        // Here Sunday is 7, though the configuration writes 0: "0;6" gives 6 and 7. Of the days of
        // the month 2, 7, 8 and 31 only the 2nd, a Tuesday, and the 7th, a Sunday, lie in this
        // week. They are sorted first, as their order isn't promised.
        Assert.Equal(open, string.Join(' ', window.getCurWeekOpenDays()!.Order()));
        Assert.True(window.checkWeekIsTrigger());
        // A window shares its own days, so it excludes itself.
        Assert.True(window.checkMutualExclusion(window, (int)CheckTimeVo.MutualExclusionType.CurWeekDay));
    }

    [Theory]
    [InlineData(1, "", "20240103 09:30:00", false, 1800, false, 0)]
    [InlineData(1, "", "20240103 11:30:00", true, 0, false, 1800)]
    [InlineData(1, "", "20240103 12:30:00", true, 0, true, 0)]
    [InlineData(0, "", "20231231 10:00:00", false, 86400, false, 0)]
    [InlineData(4, "3", "20240103 11:30:00", true, 0, false, 1800)]
    [InlineData(4, "3", "20240104 11:30:00", true, 0, true, 0)]
    [InlineData(5, "5", "20240103 10:00:00", false, 172800, false, 0)]
    public void Windows_tell_what_comes_next(int repeat, string days, string now, bool begun, double toStart, bool over, double toEnd)
    {
        data.setTestCurServerTime(now);
        // The time to the start counts only before the start and the time to the end only while
        // the window is open; otherwise they are 0. From 3 January 10:00 to the 5th at the same
        // hour it is 172800 seconds.
        Window($"{Morning} repeatType=\"{repeat}\" days=\"{days}\"").getTimeOutInfo(out var started, out var startLeft, out var ended, out var endLeft);
        Assert.Equal((begun, toStart, over, toEnd), (started, Math.Round(startLeft), ended, Math.Round(endLeft)));
    }

    [Theory]
    [InlineData(1, "20:00:00", "20240103 19:30:00", 1800)]
    [InlineData(1, "20:00:00", "20240103 21:00:00", -3600)]
    [InlineData(2, "10:00:00", "20240103 10:00:00", 5 * 86400)]
    public void Time_points_come_back(int repeat, string time, string now, double left)
    {
        data.setTestCurServerTime(now);
        // A daily point that has passed today gives a negative number, an hour after it -3600. A
        // weekly one goes on to the next week: from Wednesday the 3rd to Monday the 8th are five
        // days.
        Assert.Equal(left, Math.Round(new TimePointVo("20240101 " + time, repeat.ToString(), -1, -1, "").getLeftSeconds()));
    }

    [Fact]
    public void The_hour_before_midnight_belongs_to_the_day()
    {
        data.setTestCurServerTime("20240103 23:00:00");
        // 3400 seconds after 23:00 it is 23:56:40, which still counts as today. With 3570 it is
        // 23:59:30, and that no longer does, so the border lies a little before midnight.
        TimePointVo.getDayTimeShowStrByLeftTime(3400, out var isToday);
        Assert.True(isToday);
        TimePointVo.getDayTimeShowStrByLeftTime(3570, out isToday);
        Assert.False(isToday);
    }
}
