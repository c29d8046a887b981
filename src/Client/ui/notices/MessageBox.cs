namespace Client;

/// <summary>The shared message box. The OK and cancel callbacks leave it open; closing it is their business.</summary>
[LuaVisible]
public sealed class MessageBox : Component
{
    /// <summary>The usual alignment of a message.</summary>
    public const int Centred = (int)Align.Center;

    public delegate void CommonEvent(object? data);

    /// <summary>How far the buttons stand from the middle when there are two.</summary>
    const float ButtonDistance = 95;

    Text? m_message_text;
    Button? m_cancel_btn;
    Button? m_ok_btn;
    Button? m_close_btn;
    Text? m_okBtn_text;
    Text? m_cancelBtn_text;
    SceneObject? blackBackGroud;
    Toggle? checkBox;
    Transform? checkBoxFrame;
    float closeTime;
    CommonEvent? _closeCancel;
    bool answering;
    /// <summary>What was asked while a question stood that it may not replace.</summary>
    readonly LinkedList<(string? Question, Action Show)> later = [];
    /// <summary>Whether what the open question is about is still so.</summary>
    Func<bool>? holds;
    /// <summary>Shows the open question again, if somebody else asked it.</summary>
    (string? Question, Action Show)? fromOthers;

    [LuaHidden] public bool IsFromOthers => fromOthers != null;

    /// <summary>The open question is the player's only way on: it has no close button, and what is asked meanwhile waits.</summary>
    public bool MustBeAnswered { get; private set; }

    /// <summary>Whether this showing has its check box; writing changes only what the callbacks get.</summary>
    public bool checkBoxVisable { get; set; }

    [LuaHidden] public bool Asks(string question) => Owner.Active && m_message_text?.Value == Wording.Of(question);

    public void Init()
    {
        m_message_text = Transform.Part<Text>("Text");
        m_cancel_btn = Transform.Part<Button>("CancelBtn");
        m_ok_btn = Transform.Part<Button>("OkBtn");
        m_close_btn = Transform.Part<Button>("CloseButton");
        m_okBtn_text = Transform.Part<Text>("OkBtn/Text");
        m_cancelBtn_text = Transform.Part<Text>("CancelBtn/Text");
        blackBackGroud = Transform.OptionalPart("blackBackGroud");
        checkBoxFrame = Transform.OptionalPart("checkBox")?.Transform;
        checkBox = checkBoxFrame?.GetComponent<Toggle>();
        Owner.GetOrAdd<PressGuard>().GoesByItself = true;
        m_cancel_btn?.OnClick.Add(OnCancel);
        m_close_btn?.OnClick.Add(onCloseBtnClick);
    }

    public void Show(MessageBoxType _type, string? _text, int _alignment, string? _ok_btn_name, string? _cancel_btn_name,
        CommonEvent? _onClick, CommonEvent? _onCancel, object? parameter, float durTime = 0)
    {
        if (Waits(() => Show(_type, _text, _alignment, _ok_btn_name, _cancel_btn_name, _onClick, _onCancel, parameter, durTime))) return;
        holds = null;
        // The box may show its next question in the very frame in which the last one was answered.
        PressGuard.Renew(Owner);
        if (fromOthers != null && isShow()) later.AddFirst(fromOthers.Value);
        fromOthers = null;
        EventManager.getInstance().Send(UIEvent.UI_MESSAGEBOX_OPEN);
        closeTime = durTime > 0 ? GameTime.Now + durTime : 0;
        _closeCancel = _onCancel;
        // The login screen has windows and buttons that would answer a click beside the question.
        if (GameStateMgr.getInstance().m_gameCurState == GameSceneState.STATE_LOGIN) showBlackGroud(true);
        Owner.Active = true;
        if (m_message_text.Alive())
        {
            m_message_text.Value = Wording.Of(_text);
            m_message_text.Align = (Align)_alignment;
        }
        SetCheckBox(false);
        ClearButtons();
        if (m_ok_btn is not { } ok || m_cancel_btn is not { } cancel) return;
        ok.Owner.Active = false;
        cancel.Owner.Active = false;

        CommonEvent? accept = _onClick == null ? null : _ => _onClick(checkBoxVisable ? answer(parameter) : parameter);
        if (_type == MessageBoxType.EN_OK_AND_CANCEL)
        {
            place(ok, m_okBtn_text, _ok_btn_name, ButtonDistance, ok.Transform.LocalPosition.Y);
            place(cancel, m_cancelBtn_text, _cancel_btn_name, -ButtonDistance, ok.Transform.LocalPosition.Y);
            if (accept != null) ok.OnClick.Add(() => Answer(() => accept(null)));
            else ok.OnClick.Add(OnCancel);
            if (_onCancel != null) cancel.OnClick.Add(() => Answer(() => _onCancel(answer(parameter))));
            else cancel.OnClick.Add(OnCancel);
        }
        else if (_type == MessageBoxType.EN_OK)
        {
            place(ok, m_okBtn_text, _ok_btn_name, 0, cancel.Transform.LocalPosition.Y);
            if (accept != null) ok.OnClick.Add(() => Answer(() => accept(null)));
            else ok.OnClick.Add(OnCancel);
        }
    }

    object?[] answer(object? parameter) => [parameter, checkBox.Alive() && checkBox.On];

    static void place(Button button, Text? label, string? name, float x, float y)
    {
        button.Owner.Active = true;
        button.Transform.LocalPosition = new Vector3(x, y, 0);
        if (label.Alive()) label.Value = Wording.Of(name);
    }

    public void ShowCheckMsg(MessageBoxType _type, string? _text, int _alignment, string? _ok_btn_name, string? _cancel_btn_name,
        CommonEvent? _onClick, CommonEvent? _onCancel, object? parameter, Func<bool>? _holds = null)
    {
        if (_holds?.Invoke() == false ||
            Waits(() => ShowCheckMsg(_type, _text, _alignment, _ok_btn_name, _cancel_btn_name, _onClick, _onCancel, parameter, _holds))) return;
        Show(_type, _text, _alignment, _ok_btn_name, _cancel_btn_name, _onClick, _onCancel, parameter);
        SetCheckBox(true);
        holds = _holds;
    }

    public void ShowBlurBg(MessageBoxType _type, string? _text, int _alignment, string? _ok_btn_name, string? _cancel_btn_name,
        CommonEvent? _onClick, CommonEvent? _onCancel, object? parameter, bool state, bool hideCloseBtn, bool _checkBoxVisable,
        Func<bool>? _holds = null, bool askedByOthers = false)
    {
        void Again() => ShowBlurBg(_type, _text, _alignment, _ok_btn_name, _cancel_btn_name, _onClick, _onCancel, parameter, state, hideCloseBtn, _checkBoxVisable,
            _holds, askedByOthers);
        if (_holds?.Invoke() == false) return;
        // However often they ask, it is one question.
        if (askedByOthers && (fromOthers?.Question == _text || later.Any(waiting => waiting.Question == _text)) || Waits(Again, askedByOthers, _text)) return;
        showBlackGroud(state);
        if (m_close_btn.Alive()) m_close_btn.Owner.Active = !hideCloseBtn;
        Show(_type, _text, _alignment, _ok_btn_name, _cancel_btn_name, _onClick, _onCancel, parameter);
        SetCheckBox(_checkBoxVisable);
        MustBeAnswered = hideCloseBtn && _onClick != null;
        holds = _holds;
        if (!askedByOthers) return;
        fromOthers = (_text, Again);
        PressGuard.Renew(Owner, unasked: true);
    }

    [LuaHidden]
    public bool Waits(Action showing, bool askedByOthers = false, string? question = null)
    {
        bool waits = MustBeAnswered || askedByOthers && (isShow() || answering || PressGuard.HandIsBusy);
        if (!waits) return false;
        later.AddLast((question, showing));
        ShowNext();
        return true;
    }

    // What waits comes after the answer's own questions.
    void Answer(Action callback)
    {
        if (holds?.Invoke() == false)
        {
            Close();
            return;
        }
        MustBeAnswered = false;
        fromOthers = null;
        answering = true;
        try
        {
            callback();
        }
        finally
        {
            answering = false;
            ShowNext();
        }
    }

    void ShowNext()
    {
        while (!answering && !isShow() && later.First is { } next)
        {
            // Whoever presses on and on, as in a fight, would answer what he hasn't read.
            if (PressGuard.HandIsBusy)
            {
                CancelCalls(nameof(ShowNext));
                CallLater(nameof(ShowNext), 0.2f);
                return;
            }
            later.RemoveFirst();
            next.Value.Show();
            PressGuard.Renew(Owner, unasked: true);
        }
    }

    /// <summary>Closes, whatever is open, and forgets what waits.</summary>
    public void Clear()
    {
        later.Clear();
        Close();
    }

    void SetCheckBox(bool shown)
    {
        checkBoxVisable = shown;
        if (checkBoxFrame.Alive()) checkBoxFrame.Owner.Active = shown;
        // A tick belongs to the question that it was given for.
        if (checkBox.Alive()) checkBox.On = false;
    }

    void ClearButtons()
    {
        m_ok_btn.OrNull()?.OnClick.Clear();
        m_cancel_btn.OrNull()?.OnClick.Clear();
    }

    /// <summary>Hides the box without any callback.</summary>
    public void Close() => OnCancel();

    public void OnCancel()
    {
        showBlackGroud(false);
        ClearButtons();
        if (checkBox.Alive()) checkBox.On = false;
        Owner.Active = false;
        closeTime = 0;
        MustBeAnswered = false;
        holds = null;
        fromOthers = null;
        ShowNext();
    }

    public void onCloseBtnClick()
    {
        var cancel = _closeCancel;
        _closeCancel = null;
        Answer(() =>
        {
            // Closed first: the callback may open the box again with the next question.
            OnCancel();
            cancel?.Invoke(null);
        });
    }

    public void showBlackGroud(bool b)
    {
        if (blackBackGroud.Alive()) blackBackGroud.Active = b;
    }

    public bool isShow() => Owner.Alive() && Owner.Active;

    public override void OnFrame()
    {
        if (closeTime != 0 && GameTime.Now >= closeTime || holds?.Invoke() == false) Close();
    }
}
