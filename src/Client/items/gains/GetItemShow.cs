/*
 * Queues gained items and shows them singly. Show, an update and the event all lead to star, which
 * enqueues and starts the chain unless it is running. nextAction fills the window and passes
 * itself to the effect as the callback, so each animation's end fetches the next item, and an
 * empty queue closes the window.
 */
namespace Client;

/// <summary>Announces what the player has gained, one item after another, and closes after the last.</summary>
public sealed class GetItemShow : UIControllerBase
{
    readonly Queue<PropVo> showList = [];
    Text? runeName;
    Image? quaIcon, itemIcon;
    GetItemShowEffect? getItemShowEffect;
    bool isPlayEffect;

    public override void Init()
    {
        base.Init();
        runeName = Transform.Part<Text>("item/name");
        quaIcon = Transform.Part<Image>("item/qualivty");
        itemIcon = Transform.Part<Image>("item/qualivty/icon");
        getItemShowEffect = Owner.GetOrAdd<GetItemShowEffect>();
    }

    public override void onAddEventListen()
    {
        base.onAddEventListen();
        registEventListen(PropEvent.UPDATE_GET_ITEM_SHOW, (_, item) =>
        {
            star(item);
            return true;
        });
    }

    public override void Show(object? data)
    {
        base.Show(data);
        star(data);
    }

    public override void onUpdate(object? data) => star(data);

    public void star(object? ob)
    {
        if (ob is not PropVo item) return;
        showList.Enqueue(item);
        playEffect();
    }

    public void playEffect()
    {
        // While the chain runs, a new item only waits in the queue; starting again would cut off
        // the one being shown.
        if (isPlayEffect) return;
        isPlayEffect = true;
        nextAction();
    }

    void nextAction()
    {
        if (!showList.TryDequeue(out var item))
        {
            Close();
            return;
        }
        setData(item);
        getItemShowEffect!.starAni(nextAction);
    }

    void setData(PropVo item)
    {
        var pictures = UIResManager.getInstance();
        // An item without a definition loses its pictures, yet its animation still runs and keeps
        // the chain going.
        if (GameTblManager.getInstance().getPropBaseVo(item.propId) is not { } definition)
        {
            pictures.destroySprite(quaIcon);
            pictures.destroySprite(itemIcon);
            return;
        }
        if (runeName.Alive()) runeName.Value = definition.getNameWithQualityColor(false, "", "");
        pictures.changeImgSprite(quaIcon, $"UITexture/gamebase1/qualityGrid_{definition.qualityLv}.png", false);
        pictures.changeImgSprite(itemIcon, $"UITexture/Icons/{definition.iconName}.png", false);
    }

    public override void onClose()
    {
        base.onClose();
        showList.Clear();
        // Left set, it would make playEffect return at once on the next showing, and nothing would
        // start.
        isPlayEffect = false;
        // Cancels the pending callback, which would otherwise call nextAction on a closed window.
        getItemShowEffect.OrNull()?.clear();
    }
}
