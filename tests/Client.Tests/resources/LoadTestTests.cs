/*
 * Runs the built-in load test for 1000 frames over three registered bundles and a picture folder,
 * then checks how many references it holds and that stopping it removes its pictures.
 */
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class LoadTestTests : BundleTest
{
    [Fact]
    public void The_load_test_opens_bundles_and_pictures_with_a_bounded_number_of_handles()
    {
        EventManager.getInstance();
        AppConst.useLua = false;
        for (var i = 0; i < 3; i++) Bundle($"assets@resources@projectart@{i}.ab");
        Bundle("assets@uitexture@none.ab", "", "Assets/UITexture/none/a.txt");
        // It is in the manifest but in no registered package, so the load test must never open it.
        Bundle("assets@resources@projectart@outside.ab");
        List();
        for (var i = 0; i < 3; i++) SubPackageManager.getInstance().registerAb(1, $"assets@resources@projectart@{i}.ab", 1, true);
        new SceneObject("StaticCanvas");

        ResTestor.loadOthers();
        TestSpriteResLoader.testLoad();
        EngineConfig.runTest = true;
        for (var i = 0; i < 1000; i++)
        {
            ResTestor.updateResTest();
            Steps(1);
        }
        var users = Enumerable.Range(0, 3).Sum(i => Cache.Find($"assets@resources@projectart@{i}.ab")!.getCount());
        // References are summed over the three bundles. Staying near 150 after 1000 updates shows
        // that older handles are released as new ones come.
        Assert.InRange(users, 150, 152);
        Assert.Null(Cache.Find("assets@resources@projectart@outside.ab"));
        ResTestor.stopRunTest();
        Assert.False(EngineConfig.runTest);
        Assert.Null(SceneObject.Find("testimg0"));
    }
}
