using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>The released practice world in play: what is missing at first, and what is given back.</summary>
public class PlayedContentTests(BuiltContent content) : EnteringTest(content)
{
    const uint Town = 100, Field = 101, Ring = 102;

    static MainPlayer Own => GameMain.getInstance().m_SelfPlayer;

    void Play()
    {
        LaunchFromBundles();
        Enter("go");
        UntilThere(Town);
    }

    void UntilThere(uint map) => Until(() => GameMain.getInstance().OrNull()?.currMapVo?.mapId == map && Own.isLoaded() && !Own.isChangeSceneing() && !DataManager.getInstance().m_isSceneLoading,
        $"the player stands on map {map}", 60);

    [Fact]
    public void A_journey_to_a_place_that_is_missing_begins_when_its_files_are_there()
    {
        Server.Run("web /content/ring_other.ab stall 0");
        Play();
        Server.Run($"map {Ring}");
        Until(() => Shows(Window(UINameDict.LoadMapHint), "card"), "the player is asked");
        Server.Run("web * ok");
        Click(Window(UINameDict.LoadMapHint), "card/load");
        UntilThere(Ring);
    }
}
