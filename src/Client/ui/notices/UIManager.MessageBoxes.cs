namespace Client;

// One message box serves everybody. A new request replaces what it shows, unless that must be answered or others than the player ask.
public sealed partial class UIManager
{
    const int NotRaised = -1;
    const string Ok = "确  定";
    const string Cancel = "取  消";

    MessageBox? _messageBoxUI;
    AssetGameObjectProxy? _messageAssetProxy;
    int lastMessageBoxSiblingIndex = NotRaised;

    /// <summary>Made at first use, below the other children of the topmost canvas.</summary>
    public MessageBox? m_messageBoxUI
    {
        get
        {
            if (_messageBoxUI != null) return _messageBoxUI;
            _messageAssetProxy = AssetGameObjectProxy.Create();
            _messageAssetProxy.LoadRes("Prefab/UI/Base/MessageBox", GameAssetType.GameAsset_Prefab);
            if (_messageAssetProxy.getInstObj().OrNull() is not { } box) return null;
            if (GetParentTransform((int)UICanvasType.MovieCanvas) is { } canvas)
            {
                box.Transform.SetParent(canvas, false);
                box.Transform.SetAsFirst();
            }
            _messageBoxUI = box.GetOrAdd<MessageBox>();
            _messageBoxUI.Init();
            return _messageBoxUI;
        }
    }

    /// <summary>
    /// Asks for a yes or a no: <c>UIManager.Ask("Sell it?", Sell)</c>. The box is closed before the answer is acted on, which may ask again.
    /// A question on dark ground keeps clicks from all else, and a needed one can't be closed without an answer.
    /// It goes unanswered as soon as "holds" says that what it is about has changed. What other players ask waits until the box is free.
    /// </summary>
    [LuaHidden]
    public static void Ask(string question, Action yes, Action? no = null, string yesLabel = Ok, string noLabel = Cancel, bool dark = false, bool needed = false,
        Func<bool>? holds = null, bool fromOthers = false) =>
        getInstance().m_messageBoxUI?.ShowBlurBg(MessageBoxType.EN_OK_AND_CANCEL, question, MessageBox.Centred, yesLabel, noLabel,
            Closing(yes), no == null ? null : Closing(no), null, dark || needed, needed, false, holds, fromOthers);

    /// <summary>The same for scripts, with the functions of a table: "no" and "holds" may be "", and the box is closed before either answer is acted on.</summary>
    public static void AskFor(string question, string yesLabel, string noLabel, LuaTableRef table, string yes, string no, string holds, bool fromOthers) =>
        Ask(question, () => GameLuaClient.callMememberFunc(table, yes), no.Length == 0 ? null : () => GameLuaClient.callMememberFunc(table, no), yesLabel, noLabel, true,
            holds: holds.Length == 0 ? null : () => GameLuaClient.callMememberFunc(table, holds) is not [false, ..], fromOthers: fromOthers);

    /// <summary>Asks with a box to tick, usually "don't ask again"; a yes hears whether it was.</summary>
    [LuaHidden]
    public static void Ask(string question, Action<bool> yes, Func<bool>? holds = null) =>
        getInstance().m_messageBoxUI?.ShowCheckMsg(MessageBoxType.EN_OK_AND_CANCEL, question, MessageBox.Centred, Ok, Cancel,
            answer => Closing(() => yes(answer is object?[] and [_, true]))(null), null, null, holds);

    /// <summary>Something to read, which goes by itself after the seconds given. News that the player hasn't asked for wait until the box is free.</summary>
    [LuaHidden]
    public static void Tell(string message, float seconds = 0, bool isNews = false)
    {
        if (isNews && getInstance().m_messageBoxUI?.Waits(() => Tell(message, seconds, true), true) != false) return;
        getInstance().PopMessageBox(MessageBoxType.EN_OK, message, MessageBox.Centred, Ok, Cancel, null, null, null, seconds);
    }

    /// <summary>Something after which there is only one way on. It goes by itself as soon as "holds" says that it is over.</summary>
    [LuaHidden]
    public static void Tell(string message, Action then, string label = Ok, Func<bool>? holds = null) =>
        getInstance().m_messageBoxUI?.ShowBlurBg(MessageBoxType.EN_OK, message, MessageBox.Centred, label, Cancel, Closing(then), null, null, true, true, false, holds);

    static MessageBox.CommonEvent Closing(Action answer) => _ =>
    {
        CloseMessageBox();
        answer();
    };

    public void PopMessageBox(MessageBoxType _type, string? _text, int _alignment, string? _ok_btn_name, string? _cancel_btn_name,
        MessageBox.CommonEvent? _onClick, MessageBox.CommonEvent? _onCancel, object? parameter, float durTime = 0) =>
        m_messageBoxUI?.Show(_type, _text, _alignment, _ok_btn_name, _cancel_btn_name, _onClick, _onCancel, parameter, durTime);

    public void PopMessageBlurBg(MessageBoxType _type, string? _text, int _alignment, string? _ok_btn_name, string? _cancel_btn_name,
        MessageBox.CommonEvent? _onClick, MessageBox.CommonEvent? _onCancel, object? parameter, bool state, bool hideCloseBtn) =>
        m_messageBoxUI?.ShowBlurBg(_type, _text, _alignment, _ok_btn_name, _cancel_btn_name, _onClick, _onCancel, parameter, state, hideCloseBtn, false);

    public void PopCheckMessageBlurBg(MessageBoxType _type, string? _text, int _alignment, string? _ok_btn_name, string? _cancel_btn_name,
        MessageBox.CommonEvent? _onClick, MessageBox.CommonEvent? _onCancel, object? parameter, bool state, bool hideCloseBtn) =>
        m_messageBoxUI?.ShowBlurBg(_type, _text, _alignment, _ok_btn_name, _cancel_btn_name, _onClick, _onCancel, parameter, state, hideCloseBtn, true);

    public static void ShowModalMessageBox(MessageBoxType boxType, string? msg, int txtAnchor, string? okLabel, string? cancelLabel,
        LuaTableRef? luaObj, string lfunc) =>
        ShowModalMessageBox(boxType, msg, txtAnchor, okLabel, cancelLabel, luaObj, lfunc, (object?)null);

    public static void ShowModalMessageBox(MessageBoxType boxType, string? msg, int txtAnchor, string? okLabel, string? cancelLabel,
        LuaTableRef? luaObj, string lfunc, object? param) =>
        getInstance().PopMessageBlurBg(boxType, msg, txtAnchor, okLabel, cancelLabel, script(luaObj, lfunc), _ => CloseMessageBox(), param, true, false);

    public static void ShowModalMessageBox(MessageBoxType boxType, string? msg, int txtAnchor, string? okLabel, string? cancelLabel,
        LuaTableRef? luaObj, string lfunc, string cancelfunc)
    {
        var manager = getInstance();
        var cancel = script(luaObj, cancelfunc);
        manager.PopMessageBlurBg(boxType, msg, txtAnchor, okLabel, cancelLabel, script(luaObj, lfunc), data =>
        {
            // Closed first: the script may answer with a box of its own.
            CloseMessageBox();
            cancel(data);
        }, null, true, false);
    }

    public static void ShowModalCheckMessageBox(MessageBoxType boxType, string? msg, int txtAnchor, string? okLabel, string? cancelLabel,
        LuaTableRef? luaObj, string lfunc, object? param) =>
        getInstance().PopCheckMessageBlurBg(boxType, msg, txtAnchor, okLabel, cancelLabel, script(luaObj, lfunc), null, param, true, false);

    public static void ShowMessageBox(MessageBoxType boxType, string? msg, int txtAnchor, string? okLabel, string? cancelLabel,
        LuaTableRef? luaObj, string lfunc) =>
        ShowMessageBox(boxType, msg, txtAnchor, okLabel, cancelLabel, luaObj, lfunc, null);

    public static void ShowMessageBox(MessageBoxType boxType, string? msg, int txtAnchor, string? okLabel, string? cancelLabel,
        LuaTableRef? luaObj, string lfunc, object? param) =>
        getInstance().PopMessageBox(boxType, msg, txtAnchor, okLabel, cancelLabel, script(luaObj, lfunc), _ => CloseMessageBox(), param);

    public static void ShowMessageBox(MessageBoxType boxType, string? msg, int txtAnchor, string? okLabel, string? cancelLabel,
        LuaTableRef? luaObj, string okfunc, string cancelfunc, object? param) =>
        getInstance().PopMessageBox(boxType, msg, txtAnchor, okLabel, cancelLabel, script(luaObj, okfunc), script(luaObj, cancelfunc), param);

    public static void ShowMessageBox(MessageBoxType boxType, string? msg, int txtAnchor) =>
        getInstance().PopMessageBox(boxType, msg, txtAnchor, Ok, Cancel, null, null, null);

    public static void ShowMessageBoxCheckBox(MessageBoxType boxType, string? msg, int txtAnchor, string? okLabel, string? cancelLabel,
        LuaTableRef? luaObj, string lfunc) =>
        ShowCheckBoxMsgBox(boxType, msg, txtAnchor, okLabel, cancelLabel, script(luaObj, lfunc), null, null);

    public static void ShowMessageBoxCheckBox(MessageBoxType boxType, string? msg, int txtAnchor, string? okLabel, string? cancelLabel,
        LuaTableRef? luaObj, string oklfunc, string canselfunc) =>
        ShowCheckBoxMsgBox(boxType, msg, txtAnchor, okLabel, cancelLabel, script(luaObj, oklfunc), script(luaObj, canselfunc), null);

    public static void ShowCheckBoxMsgBox(MessageBoxType boxType, string? msg, int txtAnchor, string? okLabel, string? cancelLabel,
        MessageBox.CommonEvent? _onClick, MessageBox.CommonEvent? _onCancel, object? parameter) =>
        getInstance().m_messageBoxUI?.ShowCheckMsg(boxType, msg, txtAnchor, okLabel, cancelLabel, _onClick, _onCancel, parameter);

    static MessageBox.CommonEvent script(LuaTableRef? luaObj, string lfunc) => data => GameLuaClient.callMememberFunc(luaObj, lfunc, data);

    public static void CloseMessageBox() => getInstance().HideMessageBox();

    public static void ShowMessageBoxMark(bool b) => getInstance().m_messageBoxUI?.showBlackGroud(b);

    /// <summary>Brings the box in front of its canvas; the next hide request puts it back.</summary>
    public void showMessageBoxInTop()
    {
        if (m_messageBoxUI is not { } box) return;
        if (lastMessageBoxSiblingIndex == NotRaised) lastMessageBoxSiblingIndex = box.Transform.SiblingIndex;
        box.Transform.SetAsLast();
    }

    /// <summary>Leaves a question that must be answered: the caller means one of its own, or wants the way free.</summary>
    public void HideMessageBox()
    {
        if (m_messageBoxUI is not { MustBeAnswered: false } box) return;
        if (lastMessageBoxSiblingIndex != NotRaised)
        {
            box.Transform.SiblingIndex = lastMessageBoxSiblingIndex;
            lastMessageBoxSiblingIndex = NotRaised;
        }
        box.Close();
    }

    /// <summary>For a page that goes: its questions go with it, what other players ask stays.</summary>
    [LuaHidden]
    public void HideOwnQuestion()
    {
        if (m_messageBoxUI is { IsFromOthers: false }) HideMessageBox();
    }

    public bool isMessageBoxShowing() => m_messageBoxUI?.isShow() ?? false;
}
