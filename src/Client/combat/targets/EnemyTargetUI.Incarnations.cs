/*
 * Adds two heads for the summoned selves of the player whose head was pressed last.
 * InitIncarnations fills the list only where the template has an active part for it; otherwise the
 * list stays empty and the other methods find no head to draw on. A press on a player's head looks
 * up his selves through onUpdateIncarnationInfo, and after that the events for added and removed
 * figures keep the heads current. Each head follows the health of its figure through
 * roleVoChangeCall.
 */
namespace Client;

// The two selves that the enemy has summoned.
public sealed partial class EnemyTargetUI
{
    const int MAX_INCARNATION_HEAD_COUNT = 2;

    readonly List<IncarnationHeadRender> incarnationHeadList = [];
    bool enableIncarnation;
    PlayerBase? lastClickIncarnation;

    void InitIncarnations()
    {
        if (this.OptionalPart("Group/IncarnationItemList") is not { Active: true } list) return;
        enableIncarnation = true;
        for (int i = 0; i < MAX_INCARNATION_HEAD_COUNT; i++) incarnationHeadList.Add(new(Cell(list, i), OnIncarnationHandClick));
    }

    void OnIncarnationHandClick(IncarnationHeadRender head)
    {
        if (Self.moveBrickState) return;
        lastClickIncarnation = head.humanNpc;
        Attack(lastClickIncarnation);
    }

    void onUpdateIncarnationInfo(PlayerBase? master)
    {
        if (incarnationHeadList.Count < MAX_INCARNATION_HEAD_COUNT) return;
        // No master gives no pets, so both heads are emptied.
        var pets = master == null ? null : ScenePlayerManager.getInstance().getPlayerPetInfo(master.tempId, false);
        incarnationHeadList[0].setGameAvatar(pets?.getPetElement(PetType.PET_INCARNATION1) as HumanNpc);
        incarnationHeadList[1].setGameAvatar(pets?.getPetElement(PetType.PET_INCARNATION2) as HumanNpc);
    }

    bool onAddHumanNpc(string eventName, object? data)
    {
        if (lastClickPlayer == null || data is not HumanNpc npc || npc.getMasterID() != lastClickPlayer.tempId) return false;
        // Type 1 takes the first head; any other type, or missing data, the second.
        int slot = npc.getHumanData()?.type == 1 ? 0 : 1;
        if (slot < incarnationHeadList.Count) incarnationHeadList[slot].setGameAvatar(npc);
        return true;
    }

    bool onRemoveHumanNpc(string eventName, object? data)
    {
        incarnationHeadList.Find(head => head.humanNpc != null && head.humanNpc == data)?.setGameAvatar(null);
        return true;
    }

    /// <summary>The head of a summoned self.</summary>
    public sealed class IncarnationHeadRender
    {
        readonly RectNode node;
        readonly Vector2 home;
        readonly SceneObject? infoGroup, selectedObject;
        readonly Image? HeadIcon, HpImg;
        bool deathState;

        public HumanNpc? humanNpc { get; private set; }

        public IncarnationHeadRender(SceneObject cell, Action<IncarnationHeadRender> call)
        {
            node = (RectNode)cell.Transform;
            home = node.AnchoredPosition;
            infoGroup = cell.Part("InfoGroup");
            selectedObject = cell.Part("InfoGroup/select");
            HeadIcon = cell.Part<Image>("InfoGroup/headIcon");
            HpImg = cell.Part<Image>("InfoGroup/HPProgress");
            SetActive(infoGroup, false);
            cell.GetComponent<Button>()?.OnClick.Add(() => call(this));
        }

        /// <summary>
        /// The step is the cell's height: with cells 60 high, place 1 stands at -60.
        /// </summary>
        public void StandInRow(bool inRow, int place) => node.AnchoredPosition = inRow ? new(-place * node.Height, 0) : home;

        public void setGameAvatar(HumanNpc? shown)
        {
            if (humanNpc != shown)
            {
                if (humanNpc != null) humanNpc.roleVoChangeCall -= refreshRoleInfo;
                humanNpc = shown;
                if (humanNpc != null) humanNpc.roleVoChangeCall += refreshRoleInfo;
            }
            SetActive(infoGroup, humanNpc != null);
            if (humanNpc?.getRoleVo() is { } role)
                UIResManager.getInstance().changeImgSprite(HeadIcon, UIMiscUtils.getHeadImage(role.type, role.hair), false);
            refreshRoleInfo(humanNpc);
        }

        public void refreshRoleInfo(PlayerBase? changed)
        {
            // The shown figure is read and the argument ignored, which is there to fit the event;
            // so the window's Refresh may pass null.
            if (humanNpc?.npcData is not { } npc) return;
            // A fraction from 0 to 1, unlike the percentage of HeadRender: 50 of 200 gives 0.25.
            // At 0 health nothing is divided.
            HpImg?.FillAmount = npc.hp == 0 ? 0 : (float)npc.hp / npc.maxHp;
            if (deathState == (npc.hp == 0)) return;
            deathState = npc.hp == 0;
            UIMiscUtils.setImageGray(HeadIcon, deathState);
        }

        public void Select(bool selected) => SetActive(selectedObject, selected);

        /// <summary>
        /// Leaves the figure's event, which would otherwise go on calling this head after the
        /// window is closed.
        /// </summary>
        public void Destroy()
        {
            if (humanNpc != null) humanNpc.roleVoChangeCall -= refreshRoleInfo;
            humanNpc = null;
        }
    }
}
