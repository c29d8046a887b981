/*
 * Shows one dropped item from its record, which has to be set before loading because model, cells
 * and glow come from it. OnLoadRes asks for the model, and OnCreate either sends it flying from
 * the monster's cell or, without such a cell, lays it down at once. Both ways end in
 * onMoveCompelete, which adds the title and loads the glow; the arrival of the glow tells the
 * creator that the item is finished. Each load callback compares its proxy with the current one,
 * so a late answer for a replaced proxy changes nothing.
 */
namespace Client;

/// <summary>An item that lies on the map. The scripts make it; it flies from the monster that dropped it to its cell.</summary>
[LuaVisible]
public partial class MapPropActor : GameAvatar
{
    public delegate void OnMapPropActorCreate(MapPropActor actor);

    const string Layer = "avatar", DefaultModel = "2010138", Glow = "1000050", PlainGlow = "1000050_a";
    const int Equipment = 1, Currency = 19, GlowQuality = 4;
    const float High = 1000.6f;

    /// <summary>
    /// Shared by all items, and used only to number the names of their nodes.
    /// </summary>
    static uint npcId;

    AssetGameObjectProxy? m_assetEffectObjRes;
    float creatTime;

    public MapPropVo? propInfo;
    /// <summary>Called once the item lies there.</summary>
    public OnMapPropActorCreate? onMapPropActorCreateFun;
    /// <summary>How far it came, for the diagnostic text.</summary>
    public string step = "";
    public bool canPicked { get; set; }

    DropBagVo? Bag => propInfo?.dropBagVo;
    /// <summary>
    /// Looked up again at each use. It is null without a bag, so every reader needs an answer for
    /// that case.
    /// </summary>
    PropBaseVo? Row => Bag is { } bag ? GameTblManager.getInstance().getPropBaseVo(bag.propId) : null;

    /// <summary>
    /// Without a row this is 0. A currency counts as 4 even where its row says 1.
    /// </summary>
    internal int Quality => Row is not { } row ? 0 : isSepeic(row) ? GlowQuality : row.qualityLv;

    /// <summary>What somebody else has won is worth nothing to the player.</summary>
    internal int Worth => propInfo is { ownerId: not 0 and var owner } && owner != GameMain.getInstance().OrNull()?.m_SelfPlayer.tempId ? -1 : Quality;

    public void setMapPropVo(MapPropVo record)
    {
        propInfo = record;
        creatTime = GameTime.Now;
        canPicked = true;
    }

    /// <summary>
    /// An age, not a point in time: a record set at 100 and asked about at 130 gives 30.
    /// </summary>
    public float getCreateTime() => GameTime.Now - creatTime;
    public void updateInfo(MapPropVo record) { }
    public virtual void setFreshVisible() => refreshVisibleState();

    [LuaHidden] public override bool useAvatarAnim() => false;
    public override AvatarTitleType getAvtarTitleType() => AvatarTitleType.DROPITEM_TITLE;
    [LuaHidden] public override string getPosErrorInfo() => ActorTexts.ThingOffTheMap;

    public override string getName()
    {
        // A missing or nameless row falls back to the bare prop id, and a missing bag to an empty
        // text.
        if (Row is not { name.Length: > 0 } row) return Bag?.propId.ToString() ?? "";
        // A currency carries its amount right behind the name: "Gold" with a num of 500 reads
        // "Gold500". A row exists only with a bag, so propInfo is not null here.
        return $"<size=14>{row.name}{(isSepeic(row) ? propInfo!.num.ToString() : "")}</size>";
    }

    [LuaHidden]
    public override string getNameColor()
    {
        // The clamp keeps a quality beyond the colour table on its last entry: with five colours,
        // 7 takes index 4.
        if (Row != null) return PropDict.qualityColor[Math.Clamp(Quality, 0, PropDict.qualityColor.Length - 1)];
        EngineLog.Error($"道具ID:{Bag?.propId}配置不存在");
        return "";
    }

    [LuaHidden] public static bool isSepeic(PropBaseVo row) => row.propType == Currency;

    [LuaHidden]
    public bool isHaveEffect()
    {
        if (Row is not { } row) return false;
        // Equipment glows by quality alone, from 5 upwards. For other items the second field of
        // dropStr decides: "2010138,1" glows, while "2010138,0" and "2010138" do not.
        if (row.propType == Equipment) return row.qualityLv > GlowQuality;
        return row.dropStr.Split(',') is [_, var glows, ..] && ConfigXml.TryInt(glows, out int value) && value == 1;
    }

    [LuaHidden]
    public override void chectAvatarGameNode(enumLoadCause cause)
    {
        // While the outer node lives, a further call makes nothing and uses up no number.
        if (transGameObject.Alive()) return;
        uint number = npcId++;
        transGameObject = new SceneObject($"MapPropPos{number}");
        transGameObject.Transform.SetParent(World.getInstance().mapPropListTransform.OrNull(), true);
        dirGameObject = new SceneObject($"MapPropDir{number}");
        dirGameObject.Transform.SetParent(transGameObject.Transform, true);
    }

    [LuaHidden]
    public override void OnLoadRes(enumLoadCause cause)
    {
        base.OnLoadRes(cause);
        // The first field of dropStr names the model, so "2010138,1" loads 2010138. An empty text
        // or a missing row takes the default.
        string model = Row is { dropStr.Length: > 0 } row ? row.dropStr.Split(',')[0] : DefaultModel;
        string path = AssetManager.getMapDropDir(model);
        step = "begin Load" + model;
        if (GameMain.checkDebugState(EDebugStateMark.Disable_MapDrop))
        {
            GamePoolManager.getInstance().RecycleAssetObjectProxy(ref assetGameObject, "MapPropActor");
            // The pool fills the field before OnCreate runs, which compares its argument with that
            // field. With nothing in the pool, the normal load below follows.
            if (GamePoolManager.getInstance().GetPoolAssetObjectProxy(path, out assetGameObject))
            {
                OnCreate(assetGameObject);
                return;
            }
        }
        assetGameObject ??= AvatarAssetGameObjectProxy.Create();
        assetGameObject.LoadRes(path, GameAssetType.GameAsset_Prefab, OnCreate);
    }

    public override void OnCreate(AssetGameObjectProxy proxy)
    {
        step = "OnCreate 0";
        if (!ReferenceEquals(proxy, assetGameObject) || Model is not { } model) return;
        foreach (var renderer in model.FindAllBelow<Renderer>()) renderer.SortingLayerName = Layer;
        if (dirGameObject.Alive()) model.Transform.SetParent(dirGameObject.Transform, false);
        step = "OnCreate 1";
        // A monster cell of (0, 0) stands for no flight.
        if (Bag is not { } bag || (bag.npcX, bag.npcY) == (0, 0))
        {
            onMoveCompelete();
            return;
        }
        var from = Cell(bag.npcX, bag.npcY);
        var to = Cell(bag.x, bag.y);
        // The outer node waits at the start while the model moves inside it by the difference:
        // from X 10 to X 13, its local X runs to 3. Height is not animated; the landing sets it.
        Put(from);
        assetGameObject.playAni("birth", AnimatorCulling.Stops);
        float seconds = DataManager.getInstance().mapActorEffectCostTime;
        // Only this tween reports the end. The one for Z has the same length and needs no callback
        // of its own.
        Tweens.LocalMoveX(model.Transform, to.X - from.X, seconds).SetEase(Ease.Linear).OnComplete(onMoveCompelete);
        Tweens.LocalMoveZ(model.Transform, to.Z - from.Z, seconds).SetEase(Ease.Linear);
        step = "OnCreate 3";
    }

    // The middle of a cell, on the ground.
    Vector3 Cell(int x, int y)
    {
        const float middle = 0.5f;
        // Half a cell is added before the conversion, so cell 5 is taken at 5.5. The height given
        // here is only what getSelfHeight starts with; it may write another into the vector.
        var at = new Vector3(MapLoader.gridToPos3DX(x + middle), High, MapLoader.gridToPos3DY(y + middle));
        getSelfHeight(ref at);
        return at;
    }

    // In its list, which stands elsewhere during a film.
    void Put(Vector3 place)
    {
        if (transGameObject.Alive()) transGameObject.Transform.LocalPosition = place;
    }

    void onMoveCompelete()
    {
        step = "onMoveCompelete 0";
        // The model may have gone during the flight.
        if (Model is not { } model) return;
        if (Bag is { } bag)
        {
            // The tweens have to end before the offset is cleared, or one still running could move
            // the model away again. Node and offset then change together: 10 plus 3 becomes 13
            // plus 0, so the item does not jump sideways.
            Tweens.Kill(model.Transform);
            Put(Cell(bag.x, bag.y));
            model.Transform.LocalPosition = default;
        }
        createState = enumLoadState.LoadState_Loaded;
        addTitle();
        assetGameObject!.playAni("idle", AnimatorCulling.Stops);
        m_assetEffectObjRes ??= AssetGameObjectProxy.Create();
        string effect = AssetManager.getSkilResourceDir(isHaveEffect() ? Glow : PlainGlow);
        step = "onMoveCompelete 6 " + effect;
        m_assetEffectObjRes.LoadRes(effect, GameAssetType.GameAsset_Avatar, OnEffectCreate);
    }

    void OnEffectCreate(AssetGameObjectProxy proxy)
    {
        step = "OnEffectCreate 0";
        if (!ReferenceEquals(proxy, m_assetEffectObjRes) || proxy.getTransform() is not { } glow) return;
        if (Model is { } model)
        {
            glow.SetParent(model.Transform, false);
            glow.LocalPosition = Vector3.UnitY;
        }
        step = "OnEffectCreate 3";
        // This comes after the glow is in place, not at the landing, and also when the model has
        // gone meanwhile.
        onMapPropActorCreateFun?.Invoke(this);
    }

    public override void Clear()
    {
        base.Clear();
        m_assetEffectObjRes?.destroy();
        // With the field null, a glow that arrives later fails the comparison in OnEffectCreate
        // and is ignored.
        m_assetEffectObjRes = null;
    }

    public string getDebugLog()
    {
        string text = $"step:{step} shieldState:{getShieldState()} created:{Model != null}";
        if (Model is not { } model) return text;
        text += $" info:{model.Transform.Position} {model.Transform.LocalScale} {model.Active}-{model.ActiveInScene} layer:{model.Layer}";
        if (model.Transform.ChildCount > 0 && model.Transform.Child(0).Owner is var child)
            text += $" child info:{child.Transform.LocalPosition} {child.Transform.LocalScale} {child.Active} layer:{child.Layer}";
        return text;
    }
}
