/*
 * Decides by button number whether certain buttons show, glow or carry a mark.
 * refreshSpecialBtnState runs the whole set after the first frame, on a level-up and on a few
 * other events, while single rules also answer events of their own. Each rule finds its button
 * through ButtonOf and passes over one that is not on the bar, so the buttons must be made first.
 * PassesRule only answers a question, which lets onEventFunctionInit use it too.
 */
namespace Client;

// Buttons with rules of their own, known by their numbers.
public sealed partial class TopFunction
{
    const int Reincarnation = 6, BossKills = 32, TreasureHunt = 12, DailyCharge = 17, TotalPay = 134, FirstCharge = 136;
    const int DailyChargeFunction = 1200, DailyChargeAfterDays = 7, FirstChargeLevel = 50;
    const string DoubleMark = "Prefab/UI/commonPrefabs/findTreasureMarkImg";
    static readonly Vector3 doubleMarkPlace = new(19.8f, 6.8f, 0);

    /// <summary>
    /// Not null once the mark has been asked for, which keeps it from being loaded twice; onClose
    /// destroys and clears it.
    /// </summary>
    AssetGameObjectProxy? findDoubleMark;

    /// <summary>Which of the three invitations to pay may show.</summary>
    readonly record struct Charges(bool Daily, bool Total, bool First)
    {
        public bool Allow(int button) => button switch { DailyCharge => Daily, TotalPay => Total, FirstCharge => First, _ => true };
    }

    /// <summary>
    /// The day count must exceed 7, so day 8 is the first that qualifies.
    /// </summary>
    static bool IsDailyCharge => Data.isFunctionOpen(DailyChargeFunction) && TimeUtils.openDay() > DailyChargeAfterDays;

    static Charges ShownCharges()
    {
        bool daily = IsDailyCharge, total = Data.getOperSerTotalPayBtnState();
        // The first charge needs both others off and level 51 or more.
        return new(daily, total, !daily && !total && Level > FirstChargeLevel);
    }

    static bool PassesRule(int button) => button switch
    {
        Reincarnation => ReincarnateManager.getInstance().isCanShowReincarnateBtn(),
        BossKills => !Data.bossKillTaskIsCompelete,
        _ => true,
    };

    void refreshSpecialBtnState()
    {
        onUpdateReincarnation();
        onUpdateBossKills();
        onUpdateOffer();
        // Only the effect and the list entry go; the button is not deactivated here.
        if (ButtonOf(31) is { } titles && new ScriptManager("titleSetManager").Is("getSanShengTitleState"))
        {
            titles.setEffActive(false);
            topBtnList.Remove(titles);
        }
        onUpdateChargeBtnState();
        onUpdateDouble();
        onUpdateKaiFuActive();
        onUpdateRetuenBackBtnActive();
    }

    /// <summary>The bar may be older than the own record.</summary>
    void onUpdateReincarnation()
    {
        // Switching off applies whether the bar is folded or not. Switching on a button that can
        // fold needs rightTopState, and nothing is called when the state already matches.
        bool ready = PassesRule(Reincarnation);
        // One that is folded away comes with the bar.
        if (ButtonOf(Reincarnation) is { } button && button.activeState != ready && (!ready || rightTopState || !button.canHideSelByLevel())) button.setActivate(ready);
    }

    /// <summary>It glows again at every tenth level from 130 to 200.</summary>
    void onUpdateBossKills()
    {
        const int first = 130, last = 200;
        if (ButtonOf(BossKills) is not { } button) return;
        if (Data.bossKillTaskIsCompelete) button.setActivate(false);
        // Whole-number division compares tens: from 138 to 139 is 13 against 13 and stays quiet,
        // from 138 to 140 is 14 against 13 and glows. A jump from 128 to 131 counts too, though it
        // skips 130.
        if (Level is < first or > last || Level / 10 <= preRoleLv / 10) return;
        button.forceShowEffect();
        preRoleLv = Level;
    }

    void onUpdateOffer()
    {
        if (ButtonOf(24) is not { } button) return;
        // The fuller answer is asked first: with all received the button goes, with some received
        // it only loses its effect.
        if (new ScriptManager("businessActivityManager").Is("lingYuanGouHasAllReceived")) hideBtn(button.getBtnData()!);
        else if (new ScriptManager("businessActivityManager").Is("lingYuanGouHasReceived")) button.setEffActive(false);
    }

    void onUpdateChargeBtnState()
    {
        // Without a configured first charge button the other two are left alone as well.
        if (Model.getButtonData(FirstCharge) == null) return;
        // Daily goes before total, and total before first: with daily on, both others come out
        // false.
        bool daily = IsDailyCharge, total = !daily && Data.getOperSerTotalPayBtnState();
        Apply(DailyCharge, daily);
        if (!daily) Apply(TotalPay, total);
        Apply(FirstCharge, !daily && !total && Level > FirstChargeLevel);

        void Apply(int id, bool active)
        {
            if (ButtonOf(id) is not { } button) return;
            // On a folded bar a button that can fold is refreshed as folded, so that it does not
            // pop out.
            if (rightTopState || !button.canHideSelByLevel()) button.setActivate(active);
            else button.refeshActiveState(false, false);
        }
    }

    void onUpdateDouble()
    {
        // When the script gives no answer, the mark stays as it is.
        if (ButtonOf(TreasureHunt) is not { } button || new ScriptManager("findTreasureManager").Truth("isInDouble") is not { } isDouble) return;
        // Loaded at the first double time only; afterwards it is just switched on and off.
        if (isDouble && findDoubleMark == null)
        {
            findDoubleMark = AssetGameObjectProxy.Create();
            findDoubleMark.LoadRes(DoubleMark, GameAssetType.GameAsset_Prefab,
                mark => button.setSpecialImg(mark.getInstObj(), doubleMarkPlace.X, doubleMarkPlace.Y, doubleMarkPlace.Z));
        }
        button.setSpecialImgActive(isDouble);
    }

    /// <summary>Two buttons hide while their groups have nothing to offer.</summary>
    void onUpdateKaiFuActive()
    {
        // This only switches off; a group that has something to offer again is not shown from
        // here.
        foreach (var id in (ReadOnlySpan<int>)[10, 2])
            if (ButtonOf(id) is { } button && TopBtnChildGroupCom.getShowChildNum(button.getBtnData()!) == 0) button.setActivate(false);
    }

    void onUpdateRetuenBackBtnActive()
    {
        foreach (var (id, function) in (ReadOnlySpan<(int, int)>)[(121, 1121), (122, 1122)]) ButtonOf(id)?.setActivate(Data.isFunctionOpen(function));
    }
}
