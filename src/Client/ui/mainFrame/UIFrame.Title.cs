/*
 * Fills the title bar of the frame and chooses the picture behind it. InitTitle looks up the nodes
 * once, from Init, and leaves a field null where the template lacks the node, so later steps go
 * through null checks. Role, guild and prop events then rewrite the numbers, while
 * setCurrencyGroupState and ShowTitlePicture take the settings of a tab and decide what is
 * visible. The background has three possible sources kept in fields, and refreshBgImage sends the
 * strongest one as an event. ResetTitle, called from onClose, puts position and background state
 * back for the next opening.
 */
namespace Client;

// Title picture, money, the time left for fighting offline, and the picture behind the frame.
public sealed partial class UIFrame
{
    const int GuildMoneyWidth = 156;
    const int HiddenEquipFrame = 44;
    const uint HiddenStone = 6901, HiddenCharm = 6902, RuneMoney = 10001;
    const uint HookCard = 6000, HookCardBig = 6001;
    const string HookTimeColor = "64ff54";

    RectNode? titleGroup;
    Image? title_bg, rightBgImage, titleImg;
    Transform? offlineHookTrans;
    MoneyGroup? diamondGroup, moneyGroup, runeGroup, guildContributeGroup, honourGroup, feGroup, sjGroup, hfGroup;
    MoneyGroup?[] currencies = [];
    SceneObject? hiddenGroup;
    /// <summary>
    /// Read once in InitTitle, so that ResetTitle can put the group back there.
    /// </summary>
    Vector2 titleGroupPos;
    /// <summary>
    /// Empty means not set. _speicBgImage outranks _lastBgImage, and both outrank
    /// _lastFrameElement.
    /// </summary>
    string _lastBgImage = "", _speicBgImage = "";
    UIFrameElementVo? _lastFrameElement;
    Color _lastBgColor;

    /// <summary>
    /// Null without a game instance or without data of the own player; the readers then leave the
    /// old numbers standing.
    /// </summary>
    static t_MainUserData? Own => GameMain.getInstance().OrNull()?.m_SelfPlayer.mainData;

    void InitTitle()
    {
        titleGroup = Part<RectNode>("titleGroup");
        titleGroupPos = titleGroup?.AnchoredPosition ?? default;
        title_bg = Part<Image>("titleGroup/title_bg");
        rightBgImage = Part<Image>("titleGroup/rightBg");
        titleImg = Part<Image>("titleGroup/title_bg/titleImg");
        diamondGroup = Money("goldGroup");
        moneyGroup = Money("moneyGroup");
        runeGroup = Money("runeGroup");
        guildContributeGroup = Money("guildContributeGroup");
        honourGroup = Money("honourGroup");
        feGroup = Money("hiddenEquipGroup/feGroup");
        sjGroup = Money("hiddenEquipGroup/sjGroup");
        hfGroup = Money("hiddenEquipGroup/hfGroup");
        // Only these three are hidden, shifted and put back together; honour, guild contribution
        // and the hidden-equip groups are switched on their own.
        currencies = [diamondGroup, moneyGroup, runeGroup];
        hiddenGroup = Part("titleGroup/hiddenEquipGroup");
        SetActive(hiddenGroup, false);
        hfGroup?.addBtn?.OnClick.Add(onBuyHufu);
        runeGroup?.addBtn?.OnClick.Add(() => GuidQuickBuyManager.getInstance().openLinkGuide(RuneMoney, "PopupCanvas"));
        offlineHookTrans = Part("titleGroup/offlineHookTitle")?.Transform;
        if (offlineHookTrans != null) Util.Get<Button>(offlineHookTrans, "buyTimeBtn")?.OnClick.Add(UseHookCard);
        initOfflineHookData();
        updateHiddenValue();

        MoneyGroup? Money(string path) => Part("titleGroup/" + path) is { } root ? new(root) : null;
    }

    void initMainUserMoney()
    {
        updateUserMoney();
        updateHonourValue();
    }

    void updateUserMoney()
    {
        if (Own is not { } own) return;
        diamondGroup?.setNum(own.gold);
        moneyGroup?.setNum(own.bindMoney, true);
        runeGroup?.setNum(own.salary);
        hfGroup?.setNum(Owned(HiddenCharm));
    }

    void setGuildContribute() => guildContributeGroup?.setNum(GuildManager.getInstance().curGuildContribute);

    /// <summary>
    /// False means that there was no player data; the honour listener passes this on as its own
    /// result.
    /// </summary>
    bool updateHonourValue()
    {
        if (Own is not { } own) return false;
        honourGroup?.setNum(own.honorValue);
        return true;
    }

    /// <summary>Honour in the place of money, or money again.</summary>
    public void updateHonourGroupState(object? data)
    {
        // Null or anything but a bool leaves both groups as they are.
        if (data is not bool honour) return;
        SetActive(moneyGroup?.baseRoot, !honour);
        SetActive(honourGroup?.baseRoot, honour);
    }

    void updateHiddenValue()
    {
        if (Own is not { } own) return;
        feGroup?.setNum(own.hiddenXuantie);
        sjGroup?.setNum(PropManager.getInstance().getPropNumByTypeAndPropId(25, HiddenStone));
        hfGroup?.setNum(Owned(HiddenCharm));
    }

    static uint Owned(uint item) => PropManager.getInstance().getPropNumByPropId(item);

    void setCurrencyGroupState(UIFrameElementVo element)
    {
        // The pattern covers both tabs, so the frame is required for either: frame 44 with tab 1
        // gives true, frame 12 with tab 1 gives false. uiID and curIndex must already be those of
        // the tab to show.
        var hidden = uiID == HiddenEquipFrame && curIndex is 0 or 1;
        foreach (var group in currencies)
        {
            SetActive(group?.baseRoot, !element.hideMoneyGroup && !hidden);
            // The 0 matters too: it takes back the 156 of an earlier tab that showed guild
            // contribution.
            group?.setGroupPos(element.showGuildMoneyGroup ? GuildMoneyWidth : 0);
        }
        SetActive(hiddenGroup, hidden);
        SetActive(guildContributeGroup?.baseRoot, element.showGuildMoneyGroup);
        SetActive(offlineHookTrans?.Owner, element.showOfflineHook);
        if (element.showOfflineHook) SetActive(offlineHookTrans?.Find("Text1").OrNull()?.Owner, !element.showGuildMoneyGroup);
        // One visible part is enough: hideMoneyGroup with showOfflineHook still gives
        // frameRightBg, while hideMoneyGroup with neither of the other two gives return_di.
        var filled = !element.hideMoneyGroup || element.showGuildMoneyGroup || element.showOfflineHook;
        UIResManager.getInstance().changeImgSprite(rightBgImage, $"UITexture/common/{(filled ? "frameRightBg" : "return_di")}.png");
    }

    void ShowTitlePicture(UIFrameElementVo element)
    {
        // Without a name the old sprite stays in titleImg, but it lies under title_bg and
        // disappears with it.
        if (element.titleName.Length > 0) UIResManager.getInstance().changeImgSprite(titleImg, $"UITexture/ui_title/{element.titleName}.png");
        SetActive(title_bg?.Owner, element.titleName.Length > 0);
    }

    [LuaVisible]
    public bool updateTitleBgVisible(string eventName, object? data)
    {
        if (data is bool shown) SetActive(title_bg?.Owner, shown);
        return true;
    }

    /// <summary>
    /// The stored position is written after the call on titleGroupAni, so it has the last word. All
    /// three background sources are cleared, because OnEnabled calls refreshBgImage and would
    /// otherwise send the previous frame's picture again.
    /// </summary>
    void ResetTitle()
    {
        titleGroupAni?.SetAnchorsPosition(true);
        titleGroup?.AnchoredPosition = titleGroupPos;
        SetActive(titleGroup?.Owner, true);
        foreach (var group in currencies) group?.resetPos();
        _lastBgImage = _speicBgImage = "";
        _lastFrameElement = null;
    }

    /// <summary>
    /// Events can have hidden either group, so both are switched on before the animation plays.
    /// </summary>
    void justOnlyPlayUIAni()
    {
        SetActive(titleGroup?.Owner, true);
        SetActive(tabGroup?.Owner, true);
        playUIAnimation(true);
    }

    void onBuyHufu()
    {
        OpenShopAt(HiddenCharm, 4);
        UIManager.getInstance().Show(UINameDict.UIMall, null, UINameDict.UIFrame);
    }

    /// <summary>
    /// Stores the item and the tab but opens nothing; callers show the mall afterwards.
    /// </summary>
    static void OpenShopAt(uint item, int tab)
    {
        var shop = GuidQuickBuyManager.getInstance();
        (shop.currPropId, shop.toggleId) = (item, tab);
    }

    static void UseHookCard()
    {
        // The 6000 card goes first if both are owned. With none of 6000 and two of 6001 the result
        // is 6001; with neither it is 0, which leads to the mall.
        var card = Owned(HookCard) != 0 ? HookCard : Owned(HookCardBig) != 0 ? HookCardBig : 0;
        if (card != 0)
        {
            if (PropManager.getInstance().getPropVoByPropID(card, true) is { } item) PropUseOrEquipManager.getInstance().useProp(item, 1, false, 0);
            return;
        }
        OpenShopAt(HookCard, 5);
        UIManager.getInstance().Show(UINameDict.UIMall);
    }

    /// <summary>The handler of its button stays the one from the start: a second one would use two cards at a press.</summary>
    [LuaVisible] public void setOfflineHookData() => initOfflineHookData();

    void updateOfflineHookData() => initOfflineHookData();

    /// <summary>
    /// Runs at the start, at every Show and onUpdate, and on request of events or scripts, so it
    /// only rewrites the label and adds no handler. If the script's answer is not a whole number,
    /// the old text stays.
    /// </summary>
    void initOfflineHookData()
    {
        if (offlineHookTrans == null || !int.TryParse(new ScriptManager("guaJiManager").Text("GetLiftTime"), out var seconds)) return;
        // Whole hours get the short form: 7200 leaves no remainder and shows 2 hours, 5400 leaves
        // 1800 and goes through time4StringSimple. 0 counts as whole hours and is the one value
        // shown without colour.
        var text = seconds % 3600 != 0 ? TimeUtils.time4StringSimple(seconds) : string.Format(UITexts.InHours, seconds / 3600);
        Util.Get<Text>(offlineHookTrans, "leftTime")?.Value = seconds == 0 ? text : $"<color=#{HookTimeColor}>{text}</color>";
    }

    /// <summary>A picture behind the present tab instead of its own.</summary>
    [LuaVisible]
    public void SetCanvasBg(string bgImage)
    {
        // An empty name clears this source and the tab's as well; unless _speicBgImage is set,
        // nothing is sent then.
        _lastBgImage = bgImage;
        _lastFrameElement = null;
        refreshBgImage();
    }

    /// <summary>
    /// The name has to be emptied here, since a picture left from SetCanvasBg would outrank the
    /// tab's own.
    /// </summary>
    void SetCanvasBgInfo(UIFrameElementVo element, Color color)
    {
        (_lastFrameElement, _lastBgColor, _lastBgImage) = (element, color, "");
        refreshBgImage();
    }

    bool updateModelSpeicBGIMG(string eventName, object? data)
    {
        // Null or data that is not a string ends the override, and the refresh falls back to the
        // picture set before it.
        _speicBgImage = data as string ?? "";
        refreshBgImage();
        return true;
    }

    /// <summary>
    /// Takes the first source that is set: with _speicBgImage "a" and _lastBgImage "b" it sends
    /// "a". OnEnabled calls it because OnDisabled has hidden the background. With no source it
    /// sends no event at all, so it can't be used to remove a picture.
    /// </summary>
    void refreshBgImage()
    {
        var request = _speicBgImage.Length > 0 ? ShowBgInfo.Create(_speicBgImage)
            : _lastBgImage.Length > 0 ? ShowBgInfo.Create(_lastBgImage)
            : _lastFrameElement is { } e ? ShowBgInfo.Create(e.bg, _lastBgColor, e.bgRotationY, e.isMaterialBg, e.bgColorAni)
            : null;
        if (request != null) EventManager.getInstance().Send(UIEvent.SHOW_BGIMG, request);
    }
}
