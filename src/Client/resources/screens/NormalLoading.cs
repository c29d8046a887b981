/*
 * Show sets the picture and a first tip, and Update, called once a frame by the manager, moves
 * both percentages on, changes the tip, fills the bars and writes the progress line. While files
 * are being counted, bar and line follow the file count; otherwise they follow the smoothed
 * percentage. Hiding depends on the smoothed percentage alone, and on the manager no longer
 * waiting. Parts of the screen may be missing, so they are tested before use.
 */
namespace Client;

/// <summary>A picture, a tip, the main bar with its line, and a second bar for downloads.</summary>
public sealed class NormalLoading : LoadingBase
{
    const string defaultImg = "UITexture/bg/Loading/1.jpg";
    const float TipSeconds = 3;
    const int DebugTaps = 10;

    static readonly string[] UpDateInfoTextList =
    [
        "這遊戲怎麼玩？做任務、掛機、挑戰領主，和盟友一起闖天下",
        "升級太慢？賞金任務、星空秘境可以迅速提升等級",
        "裝備哪裡打？世界領主、神諭禁地、領主之家、個人領主",
        "婚禮、酒席、宴請賓客...結婚就是要和朋友一起玩才快樂",
        "離線也能輕鬆拿經驗，升級一刻也不能停",
        "叫上兄弟姐妹，組個戰盟，有福同享有難同當",
        "每週戰盟爭霸排名賽可是證明本盟實力的大好時機",
        "佩戴經驗小惡魔可增加50%的額外經驗獲得",
        "佩戴守護小天使可減免20%傷害，打怪、切磋必備之選",
        "找個心愛的他（她）一起闖蕩世界吧",
        "290級即可開啟海戰，我們的目標是征服星辰與大海",
        "等級達213級就可以結婚啦，尋個伴侶攜手闖天下~",
        "開啟戰艦，揚帆起航！一起去圍剿海盜吧！",
        "轉職之後可穿戴更高階裝備，升級還有額外加成！",
        "90級開啟市場交易，買賣隨心，日賺斗金不是夢！",
    ];

    public readonly PercentInfo percentInfo2 = new();
    /// <summary>The progress line shows the second bar's value.</summary>
    public bool showUpdateNumOfLoading2;
    /// <summary>What the progress line begins with.</summary>
    public string loadInfoTag = "正在登入遊戲";

    readonly Text? LoadingInfo;
    readonly Text? loadingText;
    readonly Image? image;
    Texture? mjbg;
    /// <summary>
    /// So low that the first Update already finds the tip overdue, even if Show was not called.
    /// </summary>
    float lastShowTime = float.MinValue;
    int clickCount;
    /// <summary>What the line says, unless it counts files.</summary>
    (string Tag, int Percent) shownLine;

    public NormalLoading(LoadingManager manager, SceneObject? rootIn) : base(manager, rootIn)
    {
        image = root?.Part<Image>("image");
        LoadingInfo = root?.Part<Text>("Text");
        loadingText = root?.Part<Text>("jindu");
        progressbar = Bar("UIProgressbar");
        progressbar2 = Bar("UIProgressbar2");
        if (progressbar2.Alive() && DeveloperMode.On) PointerDownEventListener.Get(progressbar2.Owner).onPinterDown += OnBarTapped;
    }

    void OnBarTapped(SceneObject bar)
    {
        // Only the tenth tap gets through: the count is not reset, so later taps do nothing.
        if (++clickCount != DebugTaps) return;
        UIMiscUtils.ShowDebugWinInPhone();
        ShowDebugInPhone.setShowLevel(ShowDebugInPhone.ShowLogLevel.ShowLevel_justUserLog);
    }

    public void showLoadBar2(bool show, int minPercentIn)
    {
        // The minimum is a floor for the second bar: with 30 it stands at 30 or more from the next
        // Update on, until a progress of 0 resets it.
        percentInfo2.minPercent = minPercentIn;
        if (progressbar2.Alive()) progressbar2.Owner.Active = show;
    }

    public void Show()
    {
        setAvtive(true);
        ShowBackground();
        ShowTip();
    }

    void ShowBackground()
    {
        if (!image.Alive()) return;
        if (DataManager.getInstance().UseSpecialBgImage() && GameStateMgr.getInstance().m_gameCurState == GameSceneState.STATE_LOGIN)
        {
            // The special picture is downloaded once and kept in mjbg; later calls at the login
            // show it without a new request.
            if (mjbg.Alive()) ShowSpecial();
            else image.StartRoutine(DownLoadGameFileUtil.DownLoad(LoadingImg.SpecialPicture, OnSpecialLoaded));
            return;
        }
        var sprites = UIResManager.getInstance();
        sprites.destroySprite(image);
        sprites.changeImgSprite(image, ChoosePicture(), false, proxy =>
        {
            proxy.setUseageOnlySingleton(true);
            // The picture arrives by callback, and the image may have been destroyed by then.
            if (!image.Alive()) return;
            image.Color = Color.White;
            image.Owner.Active = true;
        });
    }

    void OnSpecialLoaded(UrlLoader www)
    {
        mjbg = www.Texture;
        // Without a texture only a log entry is made and the image stays as it was.
        if (mjbg == null) ShowDebugInPhone.HangleUserLog(www.Error ?? "no picture: " + www.Url);
        else ShowSpecial();
    }

    void ShowSpecial()
    {
        if (!image.Alive()) return;
        image.OverrideSprite = new Sprite(mjbg!);
        image.Color = Color.White;
        image.Owner.Active = true;
    }

    static string ChoosePicture()
    {
        if (GameStateMgr.getInstance().m_gameCurState == GameSceneState.STATE_CHECK_UPDATE) return defaultImg;
        var data = DataManager.getInstance();
        IReadOnlyList<string?>? pictures = data.getCurrentMapLoadingInfo()?.bgImgs;
        // The map's own pictures come first. If it has none and the game is running, the group for
        // the service days is taken, and the one for the player's level only when no group fits
        // the days. An empty list or path ends at defaultImg.
        if (pictures is not { Count: > 0 } && GameMain.getInstance() != null)
            pictures = (data.getLoadIngByServiceOpTime() ?? data.getLoadIngByPlayerLv())?.imagePath;
        return pictures is { Count: > 0 } && pictures[Rng.Int(0, pictures.Count)] is { Length: > 0 } chosen ? chosen : defaultImg;
    }

    void ShowTip(bool download = false)
    {
        lastShowTime = GameTime.Now;
        if (!LoadingInfo.Alive()) return;
        // During a download the map's tips are passed over and the built-in list is used.
        var tips = download ? null : DataManager.getInstance().getCurrentMapLoadingInfo()?.tips;
        LoadingInfo.Value = Wording.Of(tips is { Count: > 0 } ? tips[Rng.Int(0, tips.Count)] : UpDateInfoTextList[Rng.Int(0, UpDateInfoTextList.Length)]);
    }

    public override void Update()
    {
        if (!activate) return;
        percentInfo.Update();
        percentInfo2.Update();
        var download = percentInfo.totalCount >= 1;
        if (GameTime.Now - lastShowTime >= TipSeconds) ShowTip(download);
        if (download)
        {
            // 10 of 40 files give 25; 0 of 40 would give 0 and is raised to 1, so the bar is never
            // quite empty.
            var value = Math.Max(1, (float)percentInfo.curCount / percentInfo.totalCount * 100);
            progressbar.OrNull()?.SetPercentage(value);
            ShowLine(Wording.Of("{0}{1:F2}%【{2}/{3}】【{4:F2}/{5:F2}M】", Wording.Of(loadInfoTag), value, percentInfo.curCount, percentInfo.totalCount,
                percentInfo.curfilesize, percentInfo.totalfilesize));
        }
        else
        {
            progressbar.OrNull()?.SetPercentage(percentInfo.showPercentage);
            if (!showUpdateNumOfLoading2) ShowLine(percentInfo.showPercentage);
        }
        progressbar2.OrNull()?.SetPercentage(percentInfo2.showPercentage);
        // Comes last, so the second bar's value replaces a line that counts files.
        if (showUpdateNumOfLoading2) ShowLine(percentInfo2.showPercentage);
        // isWaiting is asked only at 100, because the question itself starts the time limit.
        if (percentInfo.showPercentage >= 100 && !loadManager.isWaiting()) setAvtive(false);
    }

    void ShowLine(int percent)
    {
        // Text is formatted only when tag or percentage has changed; at 40 % for twenty frames the
        // line is written once.
        if (shownLine == (loadInfoTag, percent)) return;
        ShowLine(Wording.Of("{0}【{1}%】", Wording.Of(loadInfoTag), percent));
        // Must follow the call above, which clears shownLine. That clearing makes the percentage
        // line appear again after a line that counted files.
        shownLine = (loadInfoTag, percent);
    }

    void ShowLine(string line)
    {
        shownLine = default;
        if (loadingText.Alive()) loadingText.Value = line;
    }

    public override void Destroy()
    {
        // The downloaded texture belongs to this object, so it is destroyed here; clearing the
        // field makes a second call harmless.
        if (mjbg.Alive()) Objects.Destroy(mjbg);
        mjbg = null;
    }
}
