/*
 * Runs one notice line through a chain of tweens, each started by the end of the one before:
 * slide, stay, shrink, then onClose, which resets the line for reuse and calls func. playTextAni
 * starts the chain on a hidden line; on a visible one it pauses the chain, flashes the graphics
 * and then goes on with a full new stay. The slide and shrink act on the child "Hint", while
 * movePosition shifts the line's own Transform, so stacking doesn't disturb them. setData must run
 * first.
 */
using System.Text.RegularExpressions;

namespace Client;

/// <summary>One line of the notices: slides in, stays, shrinks away. The same text again makes it flash and stay longer.</summary>
public sealed partial class HintMgrCom : UiComponent
{
    public delegate void onHintCompleteFunc();

    const float SlideTo = 90;
    const float SlideTime = 0.2f;
    const float StayTime = 1.5f;
    const float ShrinkTime = 0.5f;
    const float StackTime = 0.3f;
    const float Margins = 40;

    readonly List<Graphic> comsList = [];
    Vector3 startPos;
    Vector3 hintStartPos;
    Transform? hint;
    Text? infoText;
    Image? hintImage;
    string hintStr = "";
    float widest;
    /// <summary>
    /// True from the start of the shrink until onClose; a repeated text no longer pauses the line
    /// then.
    /// </summary>
    bool isTop;
    /// <summary>
    /// The stay alone. It isn't a tween of the hint, so it has to be paused, restarted and killed
    /// separately.
    /// </summary>
    Tween? tween;
    float stayed;
    onHintCompleteFunc? func;

    /// <summary>When the present hint began; 0 while the line is free.</summary>
    public float fTime { get; set; }

    [GeneratedRegex(@"\[\$COLOR(\w+?)\]")]
    private static partial Regex ColorTag();

    public void setData()
    {
        hint = Transform.Part("Hint")?.Transform;
        if (hint == null) return;
        hintImage = hint.GetComponent<Image>();
        infoText = hint.Part<Text>("Text");
        startPos = hint.LocalPosition;
        // Measured before playTextAni narrows the line, as the upper limit for every later text.
        widest = hint is RectNode line ? line.Width : 0;
        hintStartPos = hint.LocalPosition;
        comsList.Clear();
        hint.Owner.FindAllBelow(comsList, true);
    }

    public bool isShowing() => hint.Alive() && hint.Owner.Active;
    public string getHintStr() => hintStr;
    public void setCompleteFunc(onHintCompleteFunc? func) => this.func = func;
    public void initSetIngTime() => fTime = GameTime.Now;
    public float getHeight() => Node.Height;

    public void playTextAni(string textStr)
    {
        // Keeps the colour tag, since HintMgr compares this string to recognise a repeated hint.
        hintStr = textStr;
        if (isShowing())
        {
            if (!isTop) stopHintAni();
            onPlayHintAlpha();
            return;
        }
        replaceHintText();
        // Needs the text already set without its tag. With widest 600, a text of 300 gives 340 and
        // one of 700 gives 600.
        if (infoText.Alive() && hint is RectNode line) line.Width = Math.Min(infoText.PreferredWidth + Margins, widest);
        doPlayHintAni();
    }

    /// <summary>Takes the colour tag out of the text and applies it.</summary>
    public void replaceHintText()
    {
        if (!infoText.Alive()) return;
        // "Hi[$COLORFF0000FF]" shows "Hi" in FF0000FF. Without a tag the colour stays as it is,
        // which is white after onClose.
        var match = ColorTag().Match(hintStr);
        if (!match.Success)
        {
            infoText.Value = hintStr;
            return;
        }
        infoText.Color = UIMiscUtils.HexToColorOr(match.Groups[1].Value, Color.White);
        infoText.Value = hintStr.Replace(match.Value, "");
    }

    void doPlayHintAni()
    {
        if (!hint.Alive()) return;
        hint.Owner.Active = true;
        Tweens.LocalMoveY(hint, SlideTo, SlideTime).OnComplete(onHintComplete);
    }

    void onHintComplete()
    {
        stayed = 0;
        // The value serves only as a clock, running from 0 to 1 during StayTime.
        tween = Tweens.Value(() => stayed, value => stayed = value, 1f, StayTime, this).OnComplete(onHintMovePosEnd);
    }

    void onHintMovePosEnd()
    {
        if (!isTop) doScale(ShrinkTime);
    }

    void doScale(float duration)
    {
        isTop = true;
        if (hint.Alive()) Tweens.Scale(hint, new Vector3(hint.LocalScale.X, 0, 0), duration).OnComplete(onClose);
    }

    public void onClose()
    {
        isTop = false;
        fTime = 0;
        Tweens.Kill(Transform);
        tween?.Kill();
        tween = null;
        if (infoText.Alive()) infoText.Color = Color.White;
        if (hintImage.Alive()) hintImage.Color = Color.White;
        Transform.LocalPosition = startPos;
        // The shrink leaves the height scale at 0, so scale and position are restored here for the
        // next hint.
        if (hint.Alive())
        {
            Tweens.Kill(hint);
            hint.LocalPosition = hintStartPos;
            hint.LocalScale = Vector3.One;
            hint.Owner.Active = false;
        }
        doKillAlpha();
        // Comes last, so that setHintPos already finds this line hidden and lets the others close
        // up.
        func?.Invoke();
    }

    public void stopHintAni()
    {
        if (hint.Alive())
            foreach (var running in Tweens.Of(hint)) running.Pause();
        tween?.Pause();
    }

    public void goOnPlayHintAni()
    {
        if (hint.Alive())
            foreach (var running in Tweens.Of(hint)) running.Resume();
        // The stay begins again from zero. If the hint was still sliding in, tween is null and
        // only the slide resumes.
        tween?.Restart();
    }

    public void doKillAlpha()
    {
        foreach (var graphic in comsList)
        {
            Tweens.Kill(graphic);
            // A fade killed halfway would leave the graphic faint, so full opacity is put back.
            graphic.Color = getObjAlpha(graphic, 1);
        }
    }

    public void onPlayHintAlpha()
    {
        doKillAlpha();
        onComAlpha(0.2f, 0.3f, false);
    }

    public void onComAlpha(float a, float duration, bool needRestart)
    {
        foreach (var graphic in comsList)
        {
            var last = graphic == comsList[^1];
            // Fades to a and back to 1, each way taking duration: with 0.2 and 0.3, a flash lasts
            // 0.6 in all.
            Tweens.Alpha(graphic, a, duration).OnComplete(() =>
            {
                var back = Tweens.Alpha(graphic, 1, duration);
                // Once for the line, not once for each of its graphics.
                if (last) back.OnComplete(onAlphaComplete);
            });
        }
    }

    void onAlphaComplete() => goOnPlayHintAni();

    public Color getObjAlpha(Graphic gp, float a) => gp.Color with { A = a };

    public void movePosition(float offset) => Tweens.LocalMoveY(Transform, startPos.Y + offset, StackTime);
}
