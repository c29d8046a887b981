/*
 * Checks that FightSoulDataManager gives the right answers from the file it has written itself.
 * The document is serialized into the test's folder, the manager is emptied, and onLoadConfig
 * reads the file back before the questions are asked.
 */
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class FightSoulTests : GameTest
{
    const string Document = """
        <Config>
          <HideTitleElement>2,35</HideTitleElement> <HidePlayerParts>3</HidePlayerParts> <HideFollowObj>1</HideFollowObj>
          <fightSoul id="7" avtId="301" bindPointOffset="1,2">
            <disableMagicEffect magicId="13" replaceMagicId="61"/> <disableMagicEffect magicId="14" disablePlayerEffect="true"/>
            <disableMagicEffect magicId="15" disablePlayerEffect="1"/>
          </fightSoul>
        </Config>
        """;

    [Fact]
    public void What_the_tool_writes_answers_the_avatars()
    {
        using var files = ConfigStreams.UseFolder(Folder);
        FightSoulDataManager.getInstance().serializeGameConfig(Document);
        // Empties the manager. Otherwise the answers below could come from memory instead of the
        // file.
        FightSoulDataManager.getInstance().loadXml("<Config/>");
        var souls = FightSoulDataManager.getInstance();
        Assert.Null(souls.getFightSoulVo(7));
        souls.onLoadConfig();
        // Numbers from 32 up count round.
        Assert.Equal("2 3 34 35", string.Join(' ', Enumerable.Range(0, 36).Where(souls.needHideTitleElement)));
        Assert.Equal((true, false, true), (souls.needHidePlayerParts(3), souls.needHidePlayerParts(2), souls.needHideFollowObj(1)));
        Assert.Equal((301u, new(1, 2, 0)), (souls.getFightSoulVo(7)!.avtId, souls.getFightSoulVo(7)!.bindPointOffset));
        // For this attribute "1" counts as yes and "true" doesn't. A rule without a replacement
        // answers 0.
        Assert.Equal("61 False, 0 False, 0 True", string.Join(", ", new[] { 13, 14, 15 }.Select(id => souls.getReplaceMagicVo(7, id)!).Select(rule => $"{rule.replaceMagicId} {rule.disableEffect}")));
        // A soul or a magic without an entry gives null, not an empty rule.
        Assert.Null(souls.getReplaceMagicVo(0, 13));
        Assert.Null(souls.getReplaceMagicVo(7, 99));
    }
}
