namespace Client;

public delegate void OnCollideCallBack(CollideTestCom com, GameAvatar avatar, object? param);

/// <summary>Tells which avatars its object touches.</summary>
public sealed partial class CollideTestCom : Component
{
    OnCollideCallBack? collideCallBack;
    object? param;
    List<string> testTags = [];

    public void setCollideTestParam(OnCollideCallBack callBack, object? param, List<string> tags)
    {
        (collideCallBack, this.param, testTags) = (callBack, param, tags);
        Owner.GetOrAdd<TouchBody>();
        Enabled = true;
    }

    /// <summary>A body that stayed would know whom it touches, and the next test would never hear of them.</summary>
    public override void OnDestroyed() => Objects.Destroy(GetComponent<TouchBody>());

    public bool isValidTriggerTag(SceneObject obj) => testTags.Contains(obj.Tag);

    public override void OnTouchEnter(SceneObject other)
    {
        if (Enabled && isValidTriggerTag(other) && other.GetComponent<AvatarAnimation>()?.gameAvatar is { } avatar) collideCallBack?.Invoke(this, avatar, param);
    }
}
