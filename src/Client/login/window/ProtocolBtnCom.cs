using System.Text.RegularExpressions;

namespace Client;

/// <summary>Opens the user agreement whose kind stands in the button's name: "ProtocolBtn_1". Hidden where there is none for the publisher.</summary>
public sealed partial class ProtocolBtnCom : Component
{
    /// <summary>Belongs to the device: whoever comes back from the game still counts as the role that has just left.</summary>
    const string ShownOnce = "0_InitApp";

    public string fileName = "";
    /// <summary>The game's id chooses the document in place of the publisher's.</summary>
    public bool useGid;
    bool bound;

    public override void OnFirstFrame()
    {
        updateProtocolInfo();
        EventManager.getInstance().Add(GameEvent.SDK_GAMEIDANDPID_EVENT, onSdkGameIDAndPIDEvent);
    }

    public override void OnDestroyed() => EventManager.getInstance().Rem(GameEvent.SDK_GAMEIDANDPID_EVENT, onSdkGameIDAndPIDEvent);

    bool onSdkGameIDAndPIDEvent(string eventName, object? data)
    {
        updateProtocolInfo();
        return true;
    }

    [GeneratedRegex(@"ProtocolBtn_(?<Type>\d+)")]
    private static partial Regex KindInName();

    public void updateProtocolInfo()
    {
        ShowDebugInPhone.HangleUserLog($"updateProtocolInfo {Owner.Name} PID:{AppConst.getPID()}");
        Match match = KindInName().Match(Owner.Name);
        int kind = 0;
        if (match.Success && int.TryParse(match.Groups["Type"].Value, out kind)) fileName = DataManager.getInstance().getProtocolFileNameByPID(kind, useGid) ?? "";
        Owner.Active = match.Success && fileName.Length > 0;
        if (!Owner.Active) return;
        if (!bound) GetComponent<Button>()?.OnClick.Add(OnBtnClick);
        bound = true;
        if (kind != 1 || Preferences.GetInt(ShownOnce) != 0) return;
        showProtocol();
        Preferences.SetInt(ShownOnce, 1);
    }

    public void showProtocol() => EventManager.getInstance().Send(LoginUi.ShowProtocolInfo, fileName);

    public void OnBtnClick() => showProtocol();
}
