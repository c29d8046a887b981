/*
 * Holds the values of the HP bar and the small pictures and brings them onto their nodes. Setters
 * store a value first and touch the node only if it is there; BindProgressBar and the Load methods
 * repeat that from the stored values when tryCreateElement has made the node. Most pictures become
 * visible through Want, while the bar and the digging sign work out their own condition and call
 * SetShown themselves.
 */
namespace Client;

// The HP bar and the small pictures.
public sealed partial class TitleInfo
{
    const string NothingLeft = "#EC1C1CFF";

    /// <summary>
    /// One bit for each AvatarTitleHpShowType. If SELF_SHOW and FIAGHT_STATE are both set and the
    /// fight ends, the other bit still holds the bar up.
    /// </summary>
    BitStateUtil _hpBarMark;
    Progressbar? _progressbar;
    ProgressBarImageVo? barImages;
    Color barColor = new(0, 0, 1, 1);
    int barPercentage, currentBarType;
    string nameLeftIconRes = "", curNameLeftIconRes = "", platVipIconRes = "", curPlatVipIconRes = "";
    bool isYearVip;
    uint reshBossId, waShiTiBossId, waShiTiNum, waShiTiTotalNum;

    public SceneObject? _progressbarObj
    {
        get => Of(TitleShowElementType.ProgressBarRoot).Node.OrNull()?.Owner;
        set => Of(TitleShowElementType.ProgressBarRoot).Node = value.OrNull()?.Transform as RectNode;
    }

    public void SetHpBarMark(AvatarTitleHpShowType reason, bool set)
    {
        _hpBarMark.setState(set, (int)reason);
        RefreshProgressBar();
    }

    /// <summary>
    /// Only empties the reasons. The bar itself changes with the next RefreshProgressBar.
    /// </summary>
    public void ClearHpBarMark() => _hpBarMark.clearAllState();

    /// <summary>
    /// One reason or the global switch is enough, but pets and bosses get no bar here even then.
    /// </summary>
    void RefreshProgressBar() => SetShown(TitleShowElementType.ProgressBarRoot,
        rootActave && (_hpBarMark.isUse() || GameMain.getInstance().OrNull()?.isForceShowHp == true)
        && avatarTitleType is not (AvatarTitleType.PET_TITLE or AvatarTitleType.BOSS_TITLE) && !Hidden(TitleShowElementType.ProgressBarRoot));

    void BindProgressBar(RectNode node)
    {
        _progressbar = node.GetComponent<Progressbar>();
        // The setters may have run before the bar existed, so pictures, percentage and colour are
        // all applied now.
        if (barImages != null) setProgressBarInfo(barImages);
        _progressbar?.SetPercentage(barPercentage);
        _progressbar?.SetBarColor(barColor);
    }

    public void setProgressBarInfo(ProgressBarImageVo images)
    {
        // Remembered before the test, so that BindProgressBar finds the pictures later. Those of
        // the type already on the bar are not set again.
        barImages = images;
        if (!_progressbar.Alive() || images.type == currentBarType) return;
        currentBarType = images.type;
        _progressbar.setImage(images.barResName, images.bgResName, images.pos, images.type, images.forceProWidth);
    }

    public void setProgressPercentage(int percentage)
    {
        if (percentage == barPercentage) return;
        barPercentage = percentage;
        _progressbar.OrNull()?.SetPercentage(percentage);
    }

    public void setProgressBarColor(Color color)
    {
        barColor = color;
        _progressbar.OrNull()?.SetBarColor(color);
    }

    void ForgetProgressBar()
    {
        _hpBarMark.clearAllState();
        barImages = null;
        currentBarType = barPercentage = 0;
    }

    public void setBelongImgActive(bool show) => Want(TitleShowElementType.BelongIcon, show);
    public void setFightingImgActive(bool show) => Want(TitleShowElementType.Fighting, show);

    public void setNameLeftIconImgActive(bool show, string path)
    {
        // Has to come first: LoadIcon does nothing for a part that isn't shown.
        Want(TitleShowElementType.NAME_LEFT_ICON, show);
        setNameLeftIconImg(path);
    }

    public void setNameLeftIconImg(string path)
    {
        nameLeftIconRes = path;
        LoadNameLeftIcon();
    }

    void LoadNameLeftIcon() => LoadIcon(TitleShowElementType.NAME_LEFT_ICON, nameLeftIconRes, ref curNameLeftIconRes, true);

    /// <summary>No picture, no icon.</summary>
    public void setPlatVipIconInfo(string path, bool yearly)
    {
        platVipIconRes = path;
        isYearVip = yearly;
        Want(TitleShowElementType.PLAT_VIP, path.Length > 0);
        LoadPlatVipIcon();
    }

    void LoadPlatVipIcon()
    {
        LoadIcon(TitleShowElementType.PLAT_VIP, platVipIconRes, ref curPlatVipIconRes, false);
        // The icon's first child marks the yearly membership. PlaceVip reads whether it is active
        // to find the icon's place.
        if (NodeOf(TitleShowElementType.PLAT_VIP) is { ChildCount: > 0 } icon) icon.Child(0).Owner.Active = isYearVip;
    }

    void LoadIcon(TitleShowElementType kind, string path, ref string current, bool nativeSize)
    {
        // The path becomes current only when an image is there to take it, so a call that came too
        // early doesn't block the next one. The same path twice loads once.
        if (!Of(kind).Shown || path.Length == 0 || path == current || NodeOf(kind)?.GetComponent<Image>() is not { } image) return;
        current = path;
        UIResManager.getInstance().changeImgSpriteSync(image, path, nativeSize);
    }

    /// <summary>A card that calls a boss back; 0 for none.</summary>
    public void setRreshBossImg(uint npcId)
    {
        reshBossId = npcId;
        Want(TitleShowElementType.RESHIMG, npcId != 0);
    }

    public void OnBossReshImgClick(SceneObject icon) => EventManager.getInstance().Send(NpcEvent.USER_BOSS_CARD, reshBossId);

    /// <summary>How often the own player has dug here.</summary>
    public void setRreshWaShiTiImg(uint npcId, uint num, uint totalNum)
    {
        waShiTiBossId = npcId;
        waShiTiNum = num;
        // A total of 0 means that none was sent, and the known one stays.
        if (totalNum != 0) waShiTiTotalNum = totalNum;
        // Set directly and not through Want, since RefreshDigging has a rule of its own, without
        // Hidden, and must write the text as well.
        Of(TitleShowElementType.WASHITI).Wanted = npcId != 0;
        RefreshDigging();
    }

    void RefreshDigging()
    {
        bool show = rootActave && Of(TitleShowElementType.WASHITI).Wanted;
        SetShown(TitleShowElementType.WASHITI, show);
        // With a total of 5 and 2 used it says 3/5, with 5 used 0/5 in red. Comparing first keeps
        // the unsigned subtraction from wrapping round when more was used than the total. A hidden
        // sign gets an empty text.
        Say(TitleTextElementType.waShiTi, !show ? "" : waShiTiNum < waShiTiTotalNum ? $"{waShiTiTotalNum - waShiTiNum}/{waShiTiTotalNum}"
            : UIMiscUtils.getHtmlColorTxt(NothingLeft, "0/" + waShiTiTotalNum));
    }

    public void OnBossWaShiTiImgClick(SceneObject icon)
    {
        // The same comparison as in the text, so a sign that reads 0 gives the hint and sends no
        // event.
        if (waShiTiNum < waShiTiTotalNum) EventManager.getInstance().Send(NpcEvent.USER_BOSS_WASHITI, waShiTiBossId);
        else UIManager.getInstance().ShowHintMsg(ActorTexts.NothingLeftToDigUp, "FF0000FF");
    }
}
