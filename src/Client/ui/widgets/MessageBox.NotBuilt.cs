/*
 * Gives MessageBox methods with empty bodies: Show opens nothing and calls neither callback, and
 * isShow answers false even after Show.
 */
namespace Client;

public partial class MessageBox : Component
{
    public delegate void CommonEvent(object? data);

    [NotBuilt] public void Init() { }
    [NotBuilt] public void Show(MessageBoxType _type, string _text, int _alignment, string _ok_btn_name, string _cancel_btn_name, CommonEvent? _onClick, CommonEvent? _onCancel, object? parameter, float durTime = 0) { }
    [NotBuilt] public void Close() { }
    [NotBuilt] public bool isShow() => false;
}
