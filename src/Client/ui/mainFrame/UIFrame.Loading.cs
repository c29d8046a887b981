namespace Client;

// From the open data to the first page: templates first, then everything is built in one go.
public sealed partial class UIFrame
{
    MultiAssetLoader? loader;

    void LoadUIResList(object? data)
    {
        _speicBgImage = "";
        var templates = getUIResList(data);
        loader?.close();
        isLoading = true;
        // Kept before the load: it may come back inside the call.
        loader = new(data);
        loader.loadResList(templates, OnTemplatesLoaded);
    }

    Dictionary<string, GameAssetType> getUIResList(object? data)
    {
        var templates = new Dictionary<string, GameAssetType>();
        if (data is not int[] { Length: >= 2 } wanted)
        {
            Util.LogError("UIFrame load UI resource list error parameter data " + (data switch
            {
                null => "is null",
                int[] => "length not enough",
                _ => "is not int array",
            }));
            return templates;
        }
        showFrameId = wanted[0];
        if (DataManager.getInstance().GetUIFrameVo(wanted[0]) is not { } frame) return templates;
        if (frame.frameBase is { } under) Add(under.prefabName);
        var tab = getPropmatIndex(wanted[1], frame);
        if (tab >= frame.elementList.Count) tab = 0;
        if (tab >= 0 && tab < frame.elementList.Count) Add(frame.elementList[tab].prefabName);
        else Util.LogError($"UIFrame load UI resource list error openParam[1]:{wanted[1]}_curIndex:{tab}frameVo.elementList.Count:{frame.elementList.Count}");
        return templates;

        // A page whose package isn't on the device yet asks for it when it is shown; waiting for that here would lock the frame.
        void Add(string template)
        {
            if (AssetGameObjectProxy.isResDownloaded(PathOf(template), GameAssetType.GameAsset_Prefab))
                templates.TryAdd(PathOf(template), GameAssetType.GameAsset_Prefab);
        }
    }

    static string PathOf(string template) => "Prefab/UI/" + template;

    void OnTemplatesLoaded(object? data)
    {
        var events = EventManager.getInstance();
        loader = null;
        try
        {
            events.Send(UIEvent.FRAMESHOW_FINISHED, new List<object> { uiName, Owner });
            playUIAnimation(true);
            setElementList(data);
        }
        finally
        {
            // Also after a page that failed: nothing could be opened any more. A page may have asked for another frame.
            isLoading = loader != null;
        }
        initMainUserMoney();
        setGuildContribute();
        if (frameVo is { openSoundId: > 0 } frame) AudioManager.PlaySound(frame.openSoundId);
        events.Send(UIEvent.WIN_OPEN, uiName);
    }

    /// <summary>The tab that is asked for. −1 leaves the choice: the first open one with a red dot, else the first open one.</summary>
    static int getPropmatIndex(int index, UIFrameVo frame)
    {
        if (index != -1) return index;
        if (FunctionGuideModel.getInstance().waitNextGuide) return 0;
        var first = -1;
        for (var i = 0; i < frame.elementList.Count; i++)
        {
            if (!isFunOpen(frame.elementList[i])) continue;
            if (checkFrameElementPropmat(frame.elementList[i])) return i;
            if (first < 0) first = i;
        }
        return Math.Max(first, 0);
    }

    static bool checkFrameElementPropmat(UIFrameElementVo element)
    {
        if (element.promptName.Length == 0) return false;
        if (Lit(element.promptName)) return true;
        return element.promptNameEx.Length > 0 && element.promptNameEx.Split(';').Any(Lit);

        static bool Lit(string name)
        {
            var marks = GamePromptMarkManager.getInstance();
            return marks.getLimitValueToShow(name) < marks.getConditionValue(name);
        }
    }

    void setElementList(object? data)
    {
        if (data is not int[] { Length: >= 2 } wanted) return;
        clearElement();
        _openParam = wanted;
        uiID = wanted[0];
        curIndex = wanted[1];
        frameVo = DataManager.getInstance().GetUIFrameVo(uiID);
        if (frameVo == null) return;
        curIndex = getPropmatIndex(curIndex, frameVo);
        if (ElementAt(curIndex) == null) curIndex = 0;
        if (frameVo.elementList.Count == 0) return;
        if (frameVo.frameBase is { } under) addBaseFrame(under);
        BuildTabs(frameVo);
        showElement();
    }

    /// <summary>Releases tabs and pages.</summary>
    void clearElement()
    {
        ClearTabs();
        elementBase.OrNull()?.OnHide();
        elementBase = null;
        elementBaseUIResProxy?.destroy();
        elementBaseUIResProxy = null;
        var pages = u_loadObjectUIElementList.Values.ToArray();
        u_loadObjectUIElementList.Clear();
        foreach (var page in pages) page.Close();
        foreach (var page in pages) page.destroy();
        uiID = -1;
        loader?.close();
        loader = null;
        isLoading = false;
    }
}
