/*
 * Checks the guild's rules on data alone, without a window or a server. The tests fill the shared
 * GuildManager or a single config object by hand, call one method and compare what it leaves
 * behind. Since the manager outlives a test, each one sets the fields that it relies on.
 */
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class GuildRuleTests : GameTest
{
    [Fact]
    public void Members_stand_by_presence_then_absence_then_office_and_power()
    {
        var guild = GuildManager.getInstance();
        guild.memberList =
        [
            new() { memberName = "long gone", lastOfflineTime = 100 }, new() { memberName = "plain", byOnline = 1, equipValue = 9, tempID = 1 },
            new() { memberName = "never", lastOfflineTime = 0, rank = 4 }, new() { memberName = "strong", byOnline = 1, equipValue = 10, tempID = 2 },
            new() { memberName = "elder", byOnline = 1, rank = 2, tempID = 3 }, new() { memberName = "just gone", lastOfflineTime = 300 },
        ];
        guild.sortMemberList();
        // Those present come first: the elder by office, then power 10 before 9. Of the absent,
        // 300 is more recent than 100. A time of 0 goes last, even with rank 4.
        Assert.Equal("elder, strong, plain, just gone, long gone, never", string.Join(", ", guild.memberList.Select(m => m.memberName)));
    }

    [Fact]
    public void A_new_member_who_is_told_of_twice_counts_once()
    {
        var guild = GuildManager.getInstance();
        (guild.guildBaseInfo, guild.memberList) = (new() { userNum = 1 }, [new() { memberName = "Bo", byOnline = 1 }]);
        // The first telling adds Ann and raises the number from 1 to 2. The second only replaces
        // her power, so the number stays 2.
        for (var told = 1; told <= 2; told++)
            guild.updateMemberInfo((int)GuildMemberStatus.GUILD_MEMBER_STATUS_NEWMEMBER, new() { memberName = "Ann", equipValue = (ulong)told });
        Assert.Equal(("Ann 2, Bo 0", 2), (string.Join(", ", guild.memberList.Select(m => $"{m.memberName} {m.equipValue}")), guild.guildBaseInfo.userNum));
    }

    [Fact]
    public void The_rules_come_from_their_document()
    {
        // Configs are read from the test's own folder until this is disposed, so the file has to
        // be written before onLoadConfig runs.
        using var folder = ConfigStreams.UseFolder(Folder);
        var path = Path.Combine(Folder, "Resources/stream/xml/guildConfig.xml");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, """
            <Config><baseInfo createNeedItem="1" createNeedMoney="2" maxGuildLevel="3" warehousecond="4-5-6" warehousenum="7" setnoteneedlev="8" setnotefreecount="9"
              exchangeItems="101;;103">One\nTwo</baseInfo></Config>
            """);
        var guild = GuildManager.getInstance();
        guild.onLoadConfig();
        // The gap between the two semicolons isn't dropped but read as 0, so later entries keep
        // their index.
        Assert.Equal([101, 0, 103], guild.exchangeItems);
        // In the document the notice holds a backslash and an n, which loading turns into a line
        // break. The cost of a notice isn't written there and reads as 0, and "4-5-6" is split
        // into rank, lowest and highest quality.
        Assert.Equal(("One\nTwo", 0, (4, 5, 6)), (guild.defaultNotice, guild.setNoteCost, (guild.donateNeedRank, guild.donateNeedMinQuality, guild.donateNeedMaxQuality)));
    }

    [Fact]
    public void Skills_and_gift_bags_are_read_as_they_are_written()
    {
        var skill = new GuildSkillCfgVo();
        skill.readFromXml(ConfigXml.Parse("""<s id="1" openlev="2" rate="2" isPercent="1" baseValue="250" addValue="50"/>"""));
        // With isPercent set the values are divided by 100: 250 becomes 2.5 and 50 becomes 0.5.
        Assert.Equal((2.5f, 0.5f, true, 4300), (skill.baseValue, skill.addValue, skill.IsMaxLevel, skill.getSkillUpLevelContribute(10)));
        var bag = new GuildWeekbagCfg();
        bag.readXml(ConfigXml.Parse("""<b limitweek="3" cost="7" originalPrice="9"><bag><i id="1001" num="2"/></bag></b>"""));
        // A single number in limitweek serves as both ends of the range, here 3 to 3.
        Assert.Equal((3, 3, 0, 1, 2u), (bag.minWeek, bag.maxWeek, bag.bagPrice, bag.propList.Count, bag.propList[0].num));
    }
}
