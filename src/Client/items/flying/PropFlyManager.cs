/*
 * Queues flying icons and starts at most one per Update, once more than the gap has passed since
 * the last start. playFlyItem loads the cell, places it on the canvas of the job and hands the job
 * to the cell, which plays it. The job owns the loaded object from then on, so its Destroy must
 * run to release it.
 */
namespace Client;

/// <summary>Sends item icons across the screen, one after another.</summary>
public sealed class PropFlyManager : IUpdate, IGameDataManager
{
    static PropFlyManager? _instance;

    /// <summary>
    /// Shared by all flights, so canvas and effect are set anew before each SetData.
    /// </summary>
    readonly ItemRenderParam flayItemParam = ItemRenderParam.CreateDefealtItemRenderParam((int)UICanvasType.TopPopupCanvas, false);
    readonly Queue<PropFlayItem> flyItemList = [];
    float _updateGapTime = 0.05f;
    float lastTime;

    PropFlyManager() => DataManager.getInstance().addGameDataManager(this);

    public static PropFlyManager getInstance() => _instance ??= new PropFlyManager();

    public float GetSpace() => 0;

    /// <summary>The gap holds for all that wait.</summary>
    public void addFlyProp(PropFlayItem? item, float updateGapTime)
    {
        if (item == null) return;
        _updateGapTime = updateGapTime;
        flyItemList.Enqueue(item);
    }

    public void Update()
    {
        if (flyItemList.Count == 0 || GameTime.Now - lastTime <= _updateGapTime) return;
        lastTime = GameTime.Now;
        playFlyItem(flyItemList.Dequeue());
    }

    public void playFlyItem(PropFlayItem job)
    {
        var ui = UIManager.getInstance();
        job.itemObjProxy = AssetGameObjectProxy.Create();
        job.itemObjProxy.LoadRes(UIManager.UIItemBasePath, GameAssetType.GameAsset_Prefab);
        // Without an instance at this moment, or without its UIItemRender, the flight is dropped.
        // Destroy also clears onFlayComplete, so the callback isn't called.
        if (job.itemObjProxy.getInstObj() is not { } flying || flying.GetComponent<UIItemRender>() is not { } cell)
        {
            job.Destroy();
            return;
        }
        flying.Transform.SetParent(ui.GetParentTransform((int)job.canvas), false);
        if (job.isUseLocalPos) flying.Transform.LocalPosition = job.srcPos;
        else flying.Transform.Position = job.srcPos;
        flying.Transform.LocalScale = job.scaleVec;
        flying.GetOrAdd<FadeGroup>().TakesHits = false;
        flayItemParam.setUICanvasType((int)job.canvas);
        // Particles of a flying icon would shine through an open window.
        flayItemParam.isShowQuityEffect = !ui.CanvasHasActiveUI((int)UICanvasType.PopupCanvas);
        cell.SetData(1, job.propVo, flayItemParam);
        cell.playFlyItem(job);
    }

    /// <summary>Forgets those that have not begun.</summary>
    public void setFlyObjVisibleFalse()
    {
        while (flyItemList.TryDequeue(out var job)) job.Destroy();
    }

    /// <summary>
    /// Flights that have already left the queue are not touched.
    /// </summary>
    public void onClearGameData() => setFlyObjVisibleFalse();
}
