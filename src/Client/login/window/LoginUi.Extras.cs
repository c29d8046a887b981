/*
 * Loads the login window's optional pictures and handles the clicks on its version line. The logo
 * comes from a copy in local storage and is downloaded when the remembered file name differs from
 * the configured one. The age button is a clone of the notice button, built when the publisher's
 * service has sent an address and the picture behind it has loaded. The special background is read
 * by a coroutine. The decoded textures stay in fields until ReleasePictures destroys them.
 */
using System.Collections;

namespace Client;

// The channel's logo, the age button, the special background, the version line and its two hidden switches.
public sealed partial class LoginUi
{
    const string LocalIconFileName = "LocalIcon";
    const string localLoginIconName = "localLoginIcon.png";
    /// <summary>
    /// Upper limits for the part of a logo that is shown.
    /// </summary>
    const int LogoWidth = 928, LogoHeight = 431;
    const int ClicksToRepair = 5;
    const int ClicksToPlayAlone = 7;

    Image? loginIcon;
    Image? bgImg;
    Texture? loginIconTexture2D, ageUrlTexture2d, mjbg;
    int clickNum;
    int clickRepairResTime;
    DelayExecute? clickRepairResTimeOut;

    /// <summary>
    /// Ids 5 and 12 give "5_12"; this completes the logo's address and keeps the failure marks of
    /// different ids apart.
    /// </summary>
    static string Ids => $"{AppConst.getGID()}_{AppConst.getPID()}";

    void tryInitLoginIcon()
    {
        if (!loginIcon.Alive()) return;
        // Without the publisher's service or without an apk_mark the logo in the template shows at
        // once. Otherwise it stays hidden until a kept or downloaded picture replaces it, or until
        // the download fails.
        bool own = !AppConst.packWithSDK || string.IsNullOrEmpty(DataManager.getInstance().getUpdateServerConfig().apk_mark);
        loginIcon.Owner.Active = own;
        if (!own && Storage.ReadBytes(StorageRoot.Persistent, localLoginIconName) is { } bytes) setLoginIcon(bytes, true);
    }

    static string getLoadIconFailMark() => Ids + "LoadFail";

    void initLoadLoginIcon()
    {
        if (AppConst.getGID() == 0 || AppConst.isPzGame()) return;
        // A failed request is remembered in the preferences, so later starts show the logo that is
        // there and don't ask again for these ids.
        if (Preferences.GetInt(getLoadIconFailMark()) == 1)
        {
            SetActive(loginIcon?.Owner, true);
            return;
        }
        if (DataManager.getInstance().getGameSundryConfig().login_icon_path is not { Length: > 0 } format) return;
        string address = string.Format(format, Ids);
        // Only the file name is compared, so a changed logo has to come under a new name to be
        // loaded.
        if (Preferences.GetString(LocalIconFileName) != Path.GetFileName(address))
            StartCoroutineCom.getInstance().DoStartCoroutine(address, onLoadIconEndAction, this, 1);
    }

    void onLoadIconEndAction(bool ok, byte[]? bytes, string address)
    {
        if (!ok || bytes == null)
        {
            SetActive(loginIcon?.Owner, true);
            Preferences.SetInt(getLoadIconFailMark(), 1);
        }
        else if (setLoginIcon(bytes, false)) Preferences.SetString(LocalIconFileName, Path.GetFileName(address));
    }

    /// <summary>False for what is no picture or isn't kept: the next start asks again.</summary>
    bool setLoginIcon(byte[] bytes, bool local)
    {
        if (Texture.Decode(bytes, localLoginIconName) is not { } picture) return false;
        // Destroyed only after the new picture could be decoded, so bad bytes leave the present
        // logo as it is.
        Objects.Destroy(loginIconTexture2D);
        loginIconTexture2D = picture;
        if (loginIcon.Alive())
        {
            // Cuts without scaling: of a picture of 1000 by 400 a part of 928 by 400 is used, and
            // a smaller one is taken whole.
            loginIcon.Sprite = new Sprite(picture, new(0, 0, Math.Min(LogoWidth, picture.Width), Math.Min(LogoHeight, picture.Height)), new(0.5f));
            loginIcon.Owner.Active = true;
        }
        // A picture that came from local storage is kept already and isn't written again.
        return local || UIMiscUtils.writeBytesToLocal(bytes, localLoginIconName);
    }

    void requestSDKAgeAppropriateUrl()
    {
        if (AppConst.sdkVersion <= 33) return;
        // The address comes back as an event, so the handler has to be there before the request.
        EventManager.getInstance().Add(GameEvent.SDK_RETURN_AGEURL, OnReturnAgeUrlFromSDK);
        SDKMgr.getInstance().requestAgeAppropriateUrl();
    }

    bool OnReturnAgeUrlFromSDK(string eventName, object? data)
    {
        if (data is string { Length: > 0 } address) StartCoroutineCom.getInstance().DoStartCoroutine(address, onLoadAgeUrlIcon, this, 1);
        return true;
    }

    /// <summary>
    /// The button stands 10 to the right of the notice button and keeps its height, while the width
    /// follows the picture: 200 by 100 at a height of 60 becomes 120 wide. Without a notice button
    /// there is nothing to clone, and no age button appears.
    /// </summary>
    void onLoadAgeUrlIcon(bool ok, byte[]? bytes, string address)
    {
        if (!ok || bytes == null || Texture.Decode(bytes, "ageBtn") is not { } picture)
        {
            EngineLog.Info("LoadAgeurl error:" + address);
            return;
        }
        if (Transform.Part<RectNode>("NoticeBtn") is not { } notice) return;
        SceneObject button = CloneShown(notice);
        button.Name = "ageBtn";
        button.Transform.LocalPosition = notice.LocalPosition + new Vector3(notice.Size.X + 10, 0, 0);
        ageUrlTexture2d = picture;
        // The copy's own look and words don't go with the picture.
        foreach (var label in button.FindAllBelow<Text>(true)) label.Owner.Active = false;
        ((RectNode)button.Transform).SizeDelta = new(notice.Size.Y * picture.Width / picture.Height, notice.Size.Y);
        if (button.GetComponent<Image>() is { } image) (image.Sprite, image.Kind, image.Color) = (new Sprite(picture), ImageKind.Simple, Color.White);
        button.GetComponent<Button>()?.OnClick.Add(onAgeUrlClicked);
    }

    // Parts that hide themselves during a review would take the copy for one of them.
    static SceneObject CloneShown(RectNode original)
    {
        // The flag is shared, so it is lowered for the clone call only and then gets its former
        // value back.
        bool reviewed = AppConst.iosVerfiying;
        AppConst.iosVerfiying = false;
        SceneObject copy = Objects.Clone(original.Owner, original.Parent);
        AppConst.iosVerfiying = reviewed;
        // Panels lie over both.
        copy.Transform.SiblingIndex = original.SiblingIndex + 1;
        // Otherwise the copy could still be hidden later, when the flag is up again.
        if (copy.GetComponent<IosCfgComp>() is { } hider) Objects.Destroy(hider);
        return copy;
    }

    void onAgeUrlClicked()
    {
        EngineLog.Info("onAgeUrlClicked");
        SDKMgr.getInstance().onClickAgeAppropriate();
    }

    void initLoginBg()
    {
        bool special = DataManager.getInstance().UseSpecialBgImage();
        if (GetComponent<Animator>() is { } animator && !AppConst.quickToGame) animator.Enabled = !special;
        if (special && bgImg.Alive()) StartRoutine(LoadSpecialBackground());
    }

    IEnumerator LoadSpecialBackground()
    {
        var request = new UrlLoader($"file://{Storage.StreamingPath}/{AppConst.GetOS()}/mkbundle/specialLoginBg.jpg");
        yield return request;
        // The window may have gone while the picture was loading.
        if (!bgImg.Alive()) yield break;
        if (request.Texture is not { } picture)
        {
            UserLog("specialLoginBg: " + request.Error);
            yield break;
        }
        mjbg = picture;
        bgImg.Sprite = new Sprite(picture);
        bgImg.Owner.Active = true;
        bgImg.Enabled = true;
        UserLog($"w:{picture.Width},h:{picture.Height})");
    }

    void ReleasePictures()
    {
        // The window had these textures made itself, so it has to destroy them; the sprites built
        // on them can't be shown afterwards.
        Objects.Destroy(loginIconTexture2D);
        Objects.Destroy(ageUrlTexture2d);
        Objects.Destroy(mjbg);
    }

    public static string getLoalResVersion()
    {
        // A version that is known already wins, and without the file the empty one is returned.
        // From the file the fourth field counts: "a;b;c;12" gives "12", and fewer than four fields
        // give "1".
        if (AppConst.resourceVersion.Length > 0 || Storage.ReadText(StorageRoot.Persistent, "wexoZppVersion.txt") is not { } text) return AppConst.resourceVersion;
        return text.Split(';') is { Length: > 3 } fields ? fields[3].Trim() : "1";
    }

    /// <summary>The version line was clicked; the window's template leads here.</summary>
    public void onVersionInfoClick()
    {
        // Developer mode is tested first, so clicks without it aren't counted. No time limit
        // applies: every seventh click switches over.
        if (!DeveloperMode.On || ++clickNum < ClicksToPlayAlone) return;
        clickNum = 0;
        AppConst.singlePlayer = !AppConst.singlePlayer;
        if (gameStateText.Alive()) gameStateText.Value = AppConst.singlePlayer ? LoginTexts.PlayingAlone : "";
    }

    /// <summary>Five clicks, each within a second of the one before, offer to repair the game's files.</summary>
    void onRepairRes()
    {
        // Each click stops the running timer and starts it anew, so only a pause of a second gets
        // to reset the count. The fifth click leaves the timer stopped and resets the count
        // itself.
        clickRepairResTimeOut ??= new DelayExecute(1, onClickRepairResTimeOut);
        clickRepairResTimeOut.Clear();
        if (++clickRepairResTime < ClicksToRepair)
        {
            clickRepairResTimeOut.Execute();
            return;
        }
        clickRepairResTime = 0;
        DataManager.getInstance().onRepairRes();
    }

    void onClickRepairResTimeOut() => clickRepairResTime = 0;
}
