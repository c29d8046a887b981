using System.Diagnostics.CodeAnalysis;

namespace Client;

// The close button leads back through overlay tabs and earlier frames before the window goes.
public sealed partial class UIFrame
{
    const float SlideSeconds = 0.3f, SlideDelay = 0.2f;
    /// <summary>Far enough for a page to leave the picture.</summary>
    const float SlideOut = 1000;

    readonly List<object> m_historyData = [];
    UIAnchorsPosAni? titleGroupAni;
    /// <summary>The frame that is being opened comes from the history.</summary>
    bool revertMark;
    /// <summary>A page has something to do before the window goes.</summary>
    bool needDelayClose;
    Tween? closing;
    (Transform Page, float X) slidingPage;

    void onCloseBtnClick()
    {
        EventManager.getInstance().Send("UIFRAME_CLOSEBTN_CLICK");
        if (!needDelayClose) onRealCloseBtnClick();
    }

    void onRealCloseBtnClick()
    {
        if (closing != null) return;
        if (waiteRevertIndex != -1)
        {
            // Forgotten first: were that tab locked by now, the window could never be closed.
            var below = waiteRevertIndex;
            waiteRevertIndex = -1;
            OnTabIndexChange(below);
            return;
        }
        if (u_loadObjectUIElementList.TryGetValue(curIndex, out var page)) page.getUIFrameElementBase().OrNull()?.onCloseBtnClick();
        if (m_historyData.Count == 0)
        {
            revertMark = false;
            frameData = null;
            closeUIFrame();
            return;
        }
        var last = (int[])m_historyData[^1];
        revertMark = true;
        onUpdate(last);
        revertMark = false;
        m_historyData.Remove(last);
        Util.LogFormat("Frame remove last history :{0} count:{1}", last[0], m_historyData.Count);
    }

    void closeUIFrame() => playUIAnimation(false);

    /// <summary>Remembers the frame that another one replaces, with the tab that shows now.</summary>
    bool addFramemHistoryData(int[] data)
    {
        if (frameVo is not { ignoreSaveHistory: false } || m_historyData.Exists(known => ((int[])known)[0] == data[0])) return false;
        data[1] = curIndex;
        m_historyData.Add(data);
        Util.LogFormat("Frame add history {0} count:{1}", data[0], m_historyData.Count);
        return true;
    }

    static void Slide([NotNull] ref UIAnchorsPosAni? slide, RectNode panel, UIAnchorsPosAni.EAnchorsType axis, float offset)
    {
        if (slide is not null) return;
        slide = panel.Owner.GetOrAdd<UIAnchorsPosAni>();
        slide.SetAniInfo((int)axis, offset, SlideSeconds, SlideDelay, Ease.Linear);
    }

    // The title bar is laid out above the picture and slides down into it.
    void playUIAnimation(bool isShow)
    {
        if (titleGroup != null) Slide(ref titleGroupAni, titleGroup, UIAnchorsPosAni.EAnchorsType.vertical, -titleGroup.Height);
        if (isShow)
        {
            titleGroupAni?.ResetPos();
            titleGroupAni?.PlayAni(false);
            return;
        }
        if (closing != null) return;
        SetActive(tabGroup?.Owner, false);
        titleGroupAni?.PlayAni(true);
        HideBackground();
        if (!u_loadObjectUIElementList.TryGetValue(curIndex, out var page))
        {
            Close();
            return;
        }
        SetActive(elementBase.OrNull()?.Owner, false);
        page.getUIFrameElementBase().OrNull()?.CloseOperation();
        if (frameVo is { dontPlayCloseAni: true } || page.getTransform() is not { } sliding)
        {
            Close();
            return;
        }
        slidingPage = (sliding, sliding.LocalPosition.X);
        closing = Tweens.LocalMoveX(sliding, slidingPage.X + SlideOut, SlideSeconds).OnComplete(Close);
    }

    /// <summary>Whoever opens the frame while it slides out keeps it. False when it wasn't closing.</summary>
    bool CancelClosing()
    {
        if (closing == null) return false;
        closing.Kill();
        closing = null;
        if (slidingPage.Page.Alive()) slidingPage.Page.LocalPosition = slidingPage.Page.LocalPosition with { X = slidingPage.X };
        return true;
    }
}
