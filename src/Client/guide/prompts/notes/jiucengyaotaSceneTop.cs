namespace Client;

/// <summary>Tells the floor of a tower. It closes with the end of its animation.</summary>
public sealed class jiucengyaotaSceneTop : UIControllerBase
{
    public override void Show(object? data)
    {
        base.Show(data);
        if (data == null) return;
        UIResManager.getInstance().changeImgSourceSprite(this.Part<Image>("sceneTopImg/num"), $"UITexture/ui_dungeon/dongeonReward/c{data}.png", true);
        registEventListen(UIEvent.ANIMATION_KEY_EVENT_TRIGGER, (_, _) =>
        {
            Close();
            return true;
        });
    }

    public override void onUpdate(object? data) => Show(data);
}
