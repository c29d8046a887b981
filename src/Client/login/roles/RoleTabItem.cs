/*
 * Binds the parts of one slot and switches it between a role's details and the create button. The
 * constructor wires both buttons to the owner's callbacks with the slot's number; SetRole and
 * SetSelected then change what is seen. Parts missing from the layout are skipped.
 */
namespace Client;

/// <summary>One role slot of the selection: the role that it holds, or the way to a new one.</summary>
public sealed class RoleTabItem
{
    const int LevelSize = 20;

    readonly Transform? roleInfoGroup;
    readonly SceneObject? selImage, createButton;
    readonly Image? roleImage;
    readonly Text? levelText, nameText;

    /// <summary>Counts from 1.</summary>
    public int tabIndex { get; }

    public RoleTabItem(Transform root, int tabIndex, Action<int> onSelect, Action<int> onCreate)
    {
        this.tabIndex = tabIndex;
        roleInfoGroup = root.Part("createbk")?.Transform;
        selImage = roleInfoGroup?.Part("sel");
        roleImage = roleInfoGroup?.Part<Image>("roleBtn");
        levelText = roleInfoGroup?.Part<Text>("level");
        nameText = roleInfoGroup?.Part<Text>("name");
        createButton = root.Part("addbtn");
        roleImage?.GetComponent<Button>()?.OnClick.Add(() => onSelect(tabIndex));
        createButton?.GetComponent<Button>()?.OnClick.Add(() => onCreate(tabIndex));
        // Starts unmarked, whatever state the layout gives the mark.
        SetSelected(false);
    }

    public void SetRole(SelectUserInfo? role)
    {
        if (roleInfoGroup.Alive()) roleInfoGroup.Owner.Active = role != null;
        if (createButton.Alive()) createButton.Active = role == null;
        // An empty slot keeps its old picture and texts, which are hidden along with the group.
        if (role == null) return;
        UIResManager.getInstance().changeImgSprite(roleImage, $"UITexture/CharSel/jobintro{role.type}.png", false);
        if (nameText.Alive()) nameText.Value = UIMiscUtils.getRoleShowName(role.name);
        if (levelText.Alive()) levelText.Value = UIMiscUtils.getLevelTextPicAddLv(role.level, -1, LevelSize);
    }

    public void SetSelected(bool selected)
    {
        // The mark lies inside the role group, so on an empty slot it stays unseen even when
        // selected.
        if (selImage.Alive()) selImage.Active = selected;
    }
}
