/*
 * Opens the follow scene, then creates the UI root prefab and hangs window prefabs on its groups.
 * The places table drives the fixed windows, and the command line can add more to the popup
 * canvas. Without Files or the root prefab, only the scene beneath is shown.
 */
namespace Client;

/// <summary>The windows that are always there, at their places over the town, without their scripts. <c>--with Relive,Notes</c> adds others.</summary>
public sealed class HudScene : ModelScene
{
    /// <summary>
    /// Group is a path below the UI root; each window is a path below the UI prefab folder, without
    /// its extension.
    /// </summary>
    static readonly (string Group, string[] Windows)[] places =
    [
        ("StaticCanvas/BottomRight", ["SkillControl"]),
        ("StaticCanvas/BottomCenter", ["Console", "chat/chatMiniUI"]),
        ("StaticCanvasTop/TopLeft", ["HeadUI"]),
        ("StaticCanvasTop/TopRight", ["MiniMap"]),
        ("StaticCanvasTop/TopCenter", ["selectTargetInfo"]),
        ("StaticCanvasTop/Center", ["TopFunction"]),
    ];

    public override void Open()
    {
        new FollowScene().Open();
        if (Files?.Load<ObjectTemplate>("Assets/Resources/Prefab/UI/Base/UIRoot.prefab")?.Create() is not { } root) return;
        foreach (var (group, windows) in places)
            foreach (string window in windows) Place(root, group, window);
        root.Transform.Find("StaticCanvas/BottomLeft/Joystick")!.Owner.Active = true;
        // "Relive,Notes" places two windows; without the option the loop doesn't run.
        foreach (string window in Gallery.Option("--with")?.Split(',') ?? []) Place(root, "PopupCanvas", window);
    }

    static void Place(SceneObject root, string group, string window)
    {
        var parent = root.Transform.Find(group)!;
        // A window whose template isn't found is skipped. One that is made takes the layer of its
        // group, along with what lies below it.
        if (Files!.Load<ObjectTemplate>($"Assets/Resources/Prefab/UI/{window}.prefab")?.Create(parent) is { } made) made.SetLayerBelow(parent.Owner.Layer);
    }
}
