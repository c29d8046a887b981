using Engine;

namespace Client.Tests;

/// <summary>Avatars of the practice world on an open map, all in view, with its tables and configuration.</summary>
public abstract class SceneTest : GameTest
{
    readonly IDisposable files;

    protected SceneTest(BuiltContent content)
    {
        files = OpenMap.Enter(Path.Combine(content.Folder, "Assets"));
        World.getInstance().onMapLoadFinish();
        SeeEverything();
        Complaints.Clear();
    }

    public override void Dispose()
    {
        files.Dispose();
        // Tests without a runtime take the store as they find it.
        DataManager.setInstance(new DataManager());
        base.Dispose();
    }

    protected static string Clip(GameAvatar avatar) =>
        avatar.assetGameObject!.getInstObj()!.GetComponent<Animator>() is { } animator ? AniNameMgr.GetNameFromHash(animator.Current().Hash)
            : avatar.assetGameObject.getInstObj()!.GetComponent<BaseAnimation>()!.curAnim;

    protected IEnumerable<string> Errors => Complaints.Where(line => line.Level >= LogLevel.Error).Select(line => line.Text);
}
