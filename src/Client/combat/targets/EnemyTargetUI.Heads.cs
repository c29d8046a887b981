/*
 * Shows one attackable player as a head with level, name, portrait and health. setGameAvatar moves
 * the subscription to the new player's roleVoChangeCall and calls Refresh, which slides the cell
 * in or out and redraws what changed; afterwards that event keeps the health current through
 * refreshRoleInfo. StandInRow switches between two layouts and sets the width to which later
 * slides open. Destroy has to be called at the end, or the player goes on calling a head that is
 * no longer used.
 */
namespace Client;

public sealed partial class EnemyTargetUI
{
    /// <summary>One head; it hears of changes of the player whom it shows.</summary>
    public sealed class HeadRender
    {
        const float SlideSeconds = 0.5f;

        readonly SceneObject cell;
        readonly SceneObject? infoGroup, selectedObject, farObject;
        readonly Text? level, name;
        readonly Image? levelBg, HeadIcon, HeadIconBg;
        readonly UIProgressbar? hpProgressbar;
        readonly float renderWidth;
        readonly Vector2 home, barHome;

        float width;

        /// <summary>
        /// Whose level, name and portrait are drawn; they are redone only when the id changes.
        /// Refresh sets it to 0 for an empty head, so a player who comes back is drawn again.
        /// </summary>
        ulong oldPlayerTempId;
        /// <summary>
        /// The grey state last given to the pictures, so they are touched only when health reaches
        /// or leaves 0.
        /// </summary>
        bool deathState;
        Tween? tweener;

        public PlayerBase? player { get; private set; }
        public bool isSelected { get; private set; }

        public HeadRender(SceneObject cell, Action<HeadRender> call)
        {
            this.cell = cell;
            infoGroup = cell.Part("InfoGroup");
            selectedObject = cell.Part("InfoGroup/select");
            farObject = cell.Part("InfoGroup/FarMake");
            level = cell.Part<Text>("InfoGroup/headIcon/LvLabel");
            name = cell.Part<Text>("InfoGroup/Name");
            levelBg = cell.Part<Image>("InfoGroup/LvBg");
            HeadIcon = cell.Part<Image>("InfoGroup/headIcon");
            HeadIconBg = cell.Part<Image>("InfoGroup/headIcon/headBg");
            hpProgressbar = cell.Part<UIProgressbar>("InfoGroup/HPProgress");
            width = renderWidth = Node.Width;
            home = Node.AnchoredPosition;
            barHome = (hpProgressbar?.Transform as RectNode)?.AnchoredPosition ?? default;
            SetActive(selectedObject, false);
            SetActive(infoGroup, false);
            SetWidth(0);
            cell.GetComponent<Button>()?.OnClick.Add(() => call(this));
        }

        RectNode Node => (RectNode)cell.Transform;

        void SetWidth(float width) => Node.SizeDelta = new(width, Node.SizeDelta.Y);

        public void setGameAvatar(PlayerBase? shown)
        {
            // Only a change of player touches the subscription, so dealing the same one again
            // doesn't add the handler twice.
            if (player != shown)
            {
                if (player != null) player.roleVoChangeCall -= refreshRoleInfo;
                player = shown;
                if (player != null) player.roleVoChangeCall += refreshRoleInfo;
            }
            Refresh();
        }

        public void Refresh()
        {
            if (infoGroup != null && infoGroup.Active != (player != null)) Slide(player != null);
            if (player?.getRoleVo() is { } role && role.tempID != oldPlayerTempId)
            {
                level?.Value = UIMiscUtils.getShowLv(role).ToString();
                levelBg?.Color = UIMiscUtils.getLevelColor(role);
                UIResManager.getInstance().changeImgSprite(HeadIcon, UIMiscUtils.getHeadImage(role.type, role.hair), false);
                name?.Value = UIMiscUtils.getRoleShowName(role.name);
            }
            oldPlayerTempId = player?.tempId ?? 0;
            if (player == null) return;
            refreshRoleInfo(player);
            player.disForMainPlayer = Vector2.Distance(Self.GetGridPos(), player.GetGridPos());
            SetActive(farObject, player.disForMainPlayer > DataManager.getInstance().FindTargetVaildDis);
        }

        void Slide(bool open)
        {
            // The contents appear or vanish at once and only the cell's width runs, from 0 to
            // width or back within half a second. The former slide is stopped first, or both would
            // write the width.
            infoGroup!.Active = open;
            tweener?.Kill();
            float now = open ? 0 : width;
            tweener = Tweens.Value(() => now, value => SetWidth(now = value), open ? width : 0, SlideSeconds, cell);
        }

        /// <summary>In a row heads are portraits, with their health below.</summary>
        public void StandInRow(bool inRow, int place)
        {
            const float portrait = 48, step = 62, edge = 3;
            // A running slide would end on the width it was started with, so it is stopped and the
            // new width set directly.
            tweener?.Kill();
            width = inRow ? portrait : renderWidth;
            // Each place lies 62 further to the left: place 2 stands at -124.
            Node.AnchoredPosition = inRow ? new(-place * step, 0) : home;
            SetWidth(player != null ? width : 0);
            if (infoGroup?.Transform is RectNode info) info.SizeDelta = new(width, info.SizeDelta.Y);
            if (hpProgressbar?.Transform is not RectNode bar) return;
            bar.AnchoredPosition = inRow ? new(edge, 1) : barHome;
            // The bar is scaled to 42, the portrait less both edges: one 84 wide gets 0.5.
            bar.LocalScale = new(inRow ? (portrait - 2 * edge) / bar.Width : 1, 1, 1);
        }

        public void refreshRoleInfo(PlayerBase changed)
        {
            if (player?.getRoleVo() is not { } role) return;
            // In percent: 30 of 120 gives 25. A maxHp of 0 can't be divided by and counts as
            // empty.
            hpProgressbar?.SetPercentage(role.maxHp == 0 ? 0 : (float)role.hp / role.maxHp * 100);
            if (deathState == (role.hp == 0)) return;
            deathState = role.hp == 0;
            UIMiscUtils.setImageGray(HeadIcon, deathState);
            UIMiscUtils.setImageGray(HeadIconBg, deathState);
        }

        public void Select(bool selected)
        {
            isSelected = selected;
            SetActive(selectedObject, selected);
        }

        public void Destroy()
        {
            tweener?.Kill();
            if (player != null) player.roleVoChangeCall -= refreshRoleInfo;
            player = null;
        }
    }
}
