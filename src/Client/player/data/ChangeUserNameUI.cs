/*
 * Supplies the rename window with its settings, its text for empty input and the request that
 * carries the name.
 */
namespace Client;

/// <summary>Gives the own role a new name.</summary>
public sealed class ChangeUserNameUI : RenameWindow
{
    private protected override RenameVo Rules => DataManager.getInstance().renameCfg;
    private protected override string NothingTyped => PlayerTexts.EnterName;
    private protected override BaseRequest Request(string name) => new rqChangeRoleNamePropertyUserCmd { roleName = name };
}
