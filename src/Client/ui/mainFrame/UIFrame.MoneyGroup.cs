/*
 * Shows one currency of the title bar and shifts it sideways from the place it had when the group
 * was constructed.
 */
namespace Client;

public sealed partial class UIFrame
{
    /// <summary>A currency in the title bar: its number, and a button for more of it.</summary>
    public sealed class MoneyGroup(SceneObject root)
    {
        public readonly SceneObject baseRoot = root;
        public readonly Text? numText = Util.Get<Text>(root, "numText");
        public readonly Button? addBtn = Util.Get<Button>(root, "addbtn");

        /// <summary>
        /// Offsets count from here and don't add up: setGroupPos(30) called twice still leaves the
        /// group 30 units left of this place.
        /// </summary>
        readonly Vector2 originalPos = ((RectNode)root.Transform).AnchoredPosition;

        public void setGroupPos(float posX) => ((RectNode)baseRoot.Transform).AnchoredPosition = originalPos - new Vector2(posX, 0);
        public void resetPos() => setGroupPos(0);
        public void setNum(uint value, bool needFormat = false) => numText?.Value = needFormat ? UIMiscUtils.numberFormat(value, true) : value.ToString();
        public void setAddBtnState(bool state) => addBtn?.Owner.Active = state;
    }
}
