using Client;
using Client.Tests;
using ContentTool;
using Engine;

/// <summary>The practice world's avatars and interface on an open map, seen by the game's own camera.</summary>
static class OpenScene
{
    public static (Runtime Run, IDisposable Files) Begin(string folder)
    {
        ContentBuild.Run(new BuildOptions { Content = Path.GetFullPath("content"), Out = folder });
        var run = new Runtime(new RuntimeOptions { Folder = Path.Combine(folder, "run") });
        StaticState.Reset();
        ComponentTypes.RegisterAll(typeof(UIManager).Assembly);
        var files = OpenMap.Enter(Path.Combine(folder, "Assets"));
        // Nobody answers what the player asks for.
        new SceneObject("net").AddComponent<NetSystem>();
        new SceneObject("game").AddComponent<GameMain>().currMapVo = new MapVo { tileCol = 200, tileRow = 200 };
        Assets.Find<ObjectTemplate>("Assets/Resources/Prefab/UI/Base/UIRoot")!.Create().AddComponent<UIRoot>();
        UIManager.getInstance().Init((int)UIType.UI_GAME);
        new SceneObject("MainCamera").AddComponent<Camera>();
        var focus = new SceneObject("focus").Transform;
        // Without a map, everybody stands up here.
        focus.Position = new(30, 1000, 30);
        CameraManager.getInstance().InitMainCamera(focus);
        CameraManager.getInstance().setCameraConfigByID(1, true);
        World.getInstance().onMapLoadFinish();
        return (run, files);
    }
}
