/*
 * Takes a render or null in showTipsShowMark and ignores it.
 */
namespace Client;

public partial class UIItemRender : Component
{
    [NotBuilt] public static void showTipsShowMark(UIItemRender? render) { }
}
