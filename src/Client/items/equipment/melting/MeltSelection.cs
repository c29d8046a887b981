/*
 * Keeps the list of things that can be melted, fills its cells, and chooses among them by stars,
 * rank and quality. A window calls Build, Restore and Preselect in that order when it opens, and
 * Clear when it leaves. What is chosen is stored only in the cells, which match baseShowList by
 * index; Selected turns that into ids. Confirm hands the ids to the window's callback, if need be
 * after a question, and the callback uses Send and Fly. RongLianItemRender flips the choice of a
 * cell when it is pressed.
 */
namespace Client;

/// <summary>What a list of meltable things differs in from window to window.</summary>
record MeltListOptions(GridType[] Grids, UICanvasType Canvas, int Cells, int Ranks);

/// <summary>The things that can be melted, with the filters that choose among them.</summary>
sealed class MeltSelection
{
    /// <summary>
    /// LowestQuality is added to the index of the quality filter, MostFree is the highest number of
    /// stars that doesn't make a piece precious, and MostNamed limits the names in the question.
    /// </summary>
    const int MeltOnly = 93, LowestQuality = 4, MostFree = 1, MostNamed = 4, MeltSound = 106;
    const string CheckMark = "UITexture/common/FrameImage/checkMark.png";
    const string StarKey = "3_1", QualityKey = "3_2", RankKey = "3_3";

    readonly MeltListOptions options;
    readonly Toggle? starCheck;
    readonly Dropdown? equipRankCheck, equipQualityCheck;
    readonly RenderListCreater? equipItemList;
    readonly ItemRenderParam param;
    List<PropVo> baseShowList = [];
    int lastEquipNum;

    /// <summary>After the filters have chosen anew, or the player has.</summary>
    public Action? Changed;

    public MeltSelection(Component window, string folder, MeltListOptions options)
    {
        this.options = options;
        starCheck = window.Part<Toggle>(folder + "checkBox");
        equipRankCheck = window.Part<Dropdown>(folder + "equipRank");
        equipQualityCheck = window.Part<Dropdown>(folder + "equipQuality");
        equipItemList = window.Part<RenderListCreater>(folder + "equipList/Viewport/Content");
        Fill(equipRankCheck, ItemTexts.Ranks.Take(options.Ranks));
        Fill(equipQualityCheck, ItemTexts.Qualities);
        starCheck?.OnChanged.Add(on =>
        {
            Preselect();
            UIMiscUtils.SetString(StarKey, on ? "1" : "0");
        });
        // Subscribed after Fill, so filling the dropdowns can't overwrite the stored index.
        Keep(equipRankCheck, RankKey);
        Keep(equipQualityCheck, QualityKey);
        param = ItemRenderParam.CreateDefealtItemRenderParam((int)options.Canvas, false, window.Part(folder + "equipList"));
        param.CanOperate = true;
        equipItemList?.setMutex(false);
        equipItemList?.SetClickFun((_, data) =>
        {
            if (data != null) Changed?.Invoke();
        });
        equipItemList?.PreCreateRenderList(options.Cells, param);
    }

    static void Fill(Dropdown? list, IEnumerable<string> names)
    {
        list?.ClearOptions();
        list?.AddOptions(names);
        list?.RefreshCaption();
    }

    void Keep(Dropdown? list, string key) => list?.OnChanged.Add(index =>
    {
        UIMiscUtils.SetString(key, index.ToString());
        Preselect();
    });

    /// <summary>The better pieces first, each group with the precious ones in front. What was chosen stays so, and nothing else.</summary>
    public void Build()
    {
        // Read before baseShowList is replaced, because Selected matches the cells to the old list
        // by index.
        var selected = Selected;
        var (bag, melting) = (PropManager.getInstance(), RonglianManager.getInstance());
        // isCanPutin gets false, so pieces better than the worn ones are listed too. It also
        // rejects things without a table row, which the sort relies on.
        baseShowList = [.. options.Grids.SelectMany(grid => bag.getPropListValueByGridType((uint)grid) ?? []).Where(item => melting.isCanPutin(item, false))
            .OrderByDescending(melting.checkIsBatter).ThenByDescending(item => item.Row()!.qualityLv).ThenByDescending(item => item.Row()!.rankLv)];
        if (!equipItemList.Alive()) return;
        // Going from 10 things to 7 clears the cells 7, 8 and 9.
        for (int i = baseShowList.Count; i < lastEquipNum; i++) equipItemList.ClearRenderByIndex(i);
        for (int i = 0; i < baseShowList.Count; i++)
        {
            equipItemList.CreateOrUpdateRender(baseShowList[i], i, param);
            if (Cell(i) is not { } cell) continue;
            cell.setSelectImage(CheckMark);
            cell.setSpecialSelcet(true);
            cell.setGridBgVisible(true);
            // Cells are reused by index, so the state is set even when it is false; otherwise a
            // check mark would pass to another thing.
            cell.SetSelectState(selected.Contains(baseShowList[i].thisId));
        }
        lastEquipNum = baseShowList.Count;
    }

    /// <summary>The filters as the player left them.</summary>
    public void Restore()
    {
        if (UIMiscUtils.GetString(StarKey) is { Length: > 0 } star) starCheck.OrNull()?.On = star == "1";
        Set(equipQualityCheck, QualityKey);
        Set(equipRankCheck, RankKey);

        static void Set(Dropdown? list, string key)
        {
            // Both windows store the rank under one key but may offer different numbers of ranks:
            // a stored 17 becomes 15 where there are 16.
            if (list.Alive() && ConfigXml.TryInt(UIMiscUtils.GetString(key), out int index)) list.Value = Math.Clamp(index, 0, list.Options.Count - 1);
        }
    }

    /// <summary>
    /// Replaces the whole choice, including what the player picked by hand, and chooses nothing
    /// once the highest level is reached. Changed is raised here once, after the last cell.
    /// </summary>
    public void Preselect()
    {
        for (int i = 0; i < baseShowList.Count; i++)
            Cell(i)?.SetSelectState(RonglianManager.getInstance().CanGrow && Fits(baseShowList[i]) && !IsPrecious(baseShowList[i]));
        Changed?.Invoke();
    }

    bool Fits(PropVo item)
    {
        int rank = equipRankCheck.OrNull()?.Value ?? 0, quality = equipQualityCheck.OrNull()?.Value ?? 0, stars = starCheck.OrNull()?.On == true ? 1 : 0;
        // Things of type MeltOnly pass whatever the filters say. Others need epicProp and must
        // meet all three limits: rank index 0 means no limit, and quality index 2 lets qualityLv
        // through up to 2 + 4 = 6.
        return item.Row() is { } row && (row.propType == MeltOnly
            || item.epicProp is { } epic && epic.jiPinStar <= stars && (rank == 0 || row.rankLv <= rank) && row.qualityLv <= quality + LowestQuality);
    }

    UIItemRender? Cell(int index) => equipItemList.OrNull()?.GetRenderCompent(index) as UIItemRender;

    /// <summary>By their ids: the list may be another by the time that they go.</summary>
    public List<uint> Selected => [.. baseShowList.Where((_, i) => Cell(i)?.getSelectImageActiveState() == true).Select(item => item.thisId)];

    public void DeselectAll()
    {
        for (int i = 0; i < baseShowList.Count; i++) Cell(i)?.SetSelectState(false);
    }

    /// <summary>What the filters never choose: it is better than what one wears, has been worked on or has stars.</summary>
    static bool IsPrecious(PropVo item) => item.epicProp?.jiPinStar > MostFree || PropManager.getInstance().isPrecious(item);

    /// <summary>Asks once more when something precious is among them, and names it.</summary>
    public void Confirm(Action<List<uint>> melt)
    {
        if (!RonglianManager.getInstance().CanGrow)
        {
            UIManager.getInstance().ShowHintMsg(ItemTexts.HighestLevel);
            return;
        }
        var selected = Selected;
        var precious = baseShowList.FindAll(item => selected.Contains(item.thisId) && IsPrecious(item));
        if (precious.Count == 0)
        {
            melt(selected);
            return;
        }
        // Stays returns a check that is run later, by holds. The question holds only while the
        // chosen ids are all in baseShowList and these checks pass, so Clear, which empties that
        // list, makes it fail as well.
        var stay = precious.ConvertAll(item => PropManager.getInstance().Stays(item));
        string names = string.Join(", ", precious.Take(MostNamed).Select(item => item.Row()!.getNameWithQualityColor(false, item.addLevel > 0 ? $" +{item.addLevel}" : "", "")));
        UIManager.Ask($"{ItemTexts.MeltPrecious}\n{names}{(precious.Count > MostNamed ? " …" : "")}", () => melt(selected),
            holds: () => selected.TrueForAll(id => baseShowList.Exists(item => item.thisId == id)) && stay.TrueForAll(stays => stays()));
    }

    public void Send(List<uint> selected)
    {
        new stRequestMeltEquipCmd { list = [.. selected] }.SendCmd();
        AudioManager.PlaySound(MeltSound, 1);
    }

    /// <summary>The chosen things fly into the furnace.</summary>
    public IEnumerable<PropFlayItem> Fly(IEnumerable<uint> selected, Vector3 target, float seconds, float gap)
    {
        // Runs only while the result is enumerated and takes its start positions from the cells,
        // so it has to be enumerated before Clear. An id that is no longer listed, or has no cell,
        // is skipped.
        foreach (uint id in selected)
            if (baseShowList.FindIndex(item => item.thisId == id) is >= 0 and var i && Cell(i) is { } cell)
                yield return UIMiscUtils.setPropFlay(baseShowList[i], cell.Transform.Position, target, seconds, (int)FlayType.MOVE_SCALE, null, Ease.InQuart, gap);
    }

    /// <summary>A question that is still open goes with the list.</summary>
    public void Clear()
    {
        equipItemList.OrNull()?.ClearAllRenderData();
        (baseShowList, lastEquipNum) = ([], 0);
    }

    public static string VipNote => GameMain.getInstance().getSelfVipLv() >= 4 ? ItemTexts.MembershipBringsMore : ItemTexts.MembersGetMore;
}

/// <summary>A thing in such a list: a press chooses it or leaves it out.</summary>
[LuaVisible]
public sealed class RongLianItemRender : UIItemRender
{
    public override void OnPointerClick(PointerEvent e)
    {
        if (getPropVo() == null) return;
        bool selected = getSelectImageActiveState();
        // Flipped before the base handles the press, so whatever that sets off reads the new
        // choice.
        SetSelectState(!selected);
        base.OnPointerClick(e);
    }
}
