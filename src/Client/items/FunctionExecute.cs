namespace Client;

/// <summary>
/// Two buttons that repeat one operation of a window, such as forging: one runs it once, the other again after each answer until it is pressed
/// again. With the box "buy what is missing" ticked, a step first buys its material.
/// </summary>
[LuaVisible]
public sealed class FunctionExecute : LuaBehaviour
{
    public delegate void OnItemClickDown();

    const float ArrivalTime = 0.1f;
    const float PatienceTime = 1;

    [NotStored] public Button? executeBtn;
    [NotStored] public Button? autoExecuteBtn;
    /// <summary>What the second button shows while the operation repeats: a text, or the path of a picture.</summary>
    [NotStored] public string autoExecuteStopLabel = "";
    [NotStored] public string autoExecuteOriginalLabel = "";
    [NotStored] public OnItemClickDown? executeFun;
    [NotStored] public Toggle? checkBox;
    /// <summary>The material of the next step.</summary>
    [NotStored] public PropVo? pvo;
    [NotStored] public Image? btnLabel;

    readonly DelayExecute delayDoExe;
    readonly DelayExecute delayDoExe2;

    public FunctionExecute()
    {
        delayDoExe = new(0, realityExecuteFun);
        delayDoExe2 = new(PatienceTime, stopAutoExecute);
    }

    public bool isAutoing { get; private set; }

    bool Buys => checkBox.Alive() && checkBox.On;
    bool Lacks => pvo != null && PropManager.getInstance().getPropNumByPropId(pvo.propId) < pvo.num;

    /// <summary>The second button shows a text when it has one, else a picture: its child <paramref name="imgWinName"/> or "Image".</summary>
    public void registerBtn(Button? executeBtn, Button? autoExecuteBtn, string autoExecuteStopLabel, OnItemClickDown? executeFun, string noneSelTips,
        string imgWinName, string normalLabelImg, string exeLabelImg, bool needAddBtnEvent)
    {
        this.executeBtn = executeBtn;
        this.autoExecuteBtn = autoExecuteBtn;
        this.autoExecuteStopLabel = autoExecuteStopLabel;
        this.executeFun = executeFun;
        if (needAddBtnEvent && executeBtn.Alive()) executeBtn.OnClick.Add(onExecuteBtnClick);
        if (!autoExecuteBtn.Alive()) return;
        if (Label is { Value.Length: > 0 } label)
        {
            autoExecuteOriginalLabel = label.Value;
        }
        else
        {
            if (!string.IsNullOrEmpty(imgWinName)) btnLabel = Util.Get<Image>(autoExecuteBtn.Transform, imgWinName);
            setLabelImg(normalLabelImg, exeLabelImg);
        }
        if (needAddBtnEvent) autoExecuteBtn.OnClick.Add(onAutoExecuteBtnClick);
    }

    Text? Label => autoExecuteBtn.Alive() ? Util.Get<Text>(autoExecuteBtn.Transform, "Text").OrNull() : null;

    public void setLabelImg(string normalLabelImg, string exeLabelImg) => (autoExecuteOriginalLabel, autoExecuteStopLabel) = (normalLabelImg, exeLabelImg);

    public void setAutoBuyCheckBox(Toggle? checkBox) => this.checkBox = checkBox;

    void ShowLabel(string label)
    {
        if (!autoExecuteBtn.Alive()) return;
        if (Label is { Value.Length: > 0 } text) text.Value = label;
        else if ((btnLabel.OrNull() ?? Util.Get<Image>(autoExecuteBtn.Transform, "Image").OrNull()) is { } image)
            UIResManager.getInstance().changeImgSprite(image, label);
    }

    public void onExecuteBtnClick() => doExecuteBtn();

    public void doExecuteBtn()
    {
        if (!isAutoing) realityExecuteFun();
    }

    public void onAutoExecuteBtnClick() => doAutoExecuteBtn();

    public void doAutoExecuteBtn()
    {
        if (isAutoing)
        {
            stopAutoExecute();
            return;
        }
        if (!autoExecuteBtn.Alive()) return;
        ShowLabel(autoExecuteStopLabel);
        isAutoing = true;
        if (Buys) realityExecuteFun();
        else onExecuteFun();
    }

    public void onExecuteFun() => executeFun?.Invoke();

    void realityExecuteFun()
    {
        StopWaiting();
        if (Buys)
        {
            // What is bought and used up at once doesn't fly into the bag.
            DataManager.getInstance().needFlyProp = false;
            if (Lacks)
            {
                EventManager.getInstance().Send("BUY_MALLITEMS", pvo);
                CallEvery(nameof(onBought), ArrivalTime, ArrivalTime);
                delayDoExe2.Execute();
                return;
            }
        }
        onExecuteFun();
        if (!isAutoing) DataManager.getInstance().needFlyProp = true;
    }

    // A purchase takes as long as the line does. Once it is there, the answer to its use has a second of its own.
    void onBought()
    {
        if (Lacks) return;
        CancelCalls(nameof(onBought));
        delayDoExe2.Clear();
        delayDoExe2.Execute();
        onExecuteFun();
    }

    /// <summary>The script's answer to a step: what the next one needs, and after how many milliseconds it may run; after 0 it doesn't.</summary>
    public void setAutoBuyData(PropVo? pvo, int time)
    {
        this.pvo = pvo;
        if (isAutoing) repeatExpend(time);
    }

    public void repeatExpend(int time)
    {
        delayDoExe.Reset(time / 1000f, realityExecuteFun);
        if (time != 0) delayDoExe.Execute();
    }

    public void stopAutoExecute()
    {
        StopWaiting();
        DataManager.getInstance().needFlyProp = true;
        ShowLabel(autoExecuteOriginalLabel);
        isAutoing = false;
        EventManager.getInstance().Send(GameOptEvent.AUTO_FUNEXECUTE_STOP);
    }

    void StopWaiting()
    {
        delayDoExe.Clear();
        delayDoExe2.Clear();
        CancelCalls(nameof(onBought));
    }

    [LuaHidden]
    public override void OnDestroyed()
    {
        base.OnDestroyed();
        UIMiscUtils.DisposeLuaDelegate(executeFun);
        executeFun = null;
        delayDoExe.Destroy();
        delayDoExe2.Destroy();
        // The window may go while it still repeats.
        DataManager.getInstance().needFlyProp = true;
    }
}
