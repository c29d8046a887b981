/*
 * Declares the calls through which other code places, fills and removes the titles above avatars,
 * as methods with empty bodies marked NotBuilt. A call returns at once and changes no state, so
 * callers can run their usual sequence of adding a title, updating it by id and removing it. The
 * class is partial, and a method given a body elsewhere has to leave this list, because C# refuses
 * two definitions with the same signature.
 */
namespace Client;

public partial class AvatarTitleManager : Component
{
    [NotBuilt] public void Init() { }
    /// <summary>The placement pass; the follow camera calls it when it has placed itself.</summary>
    [NotBuilt] public void updateTitlePosition() { }
    /// <summary>
    /// The id is passed by ref and left as it was: a caller that comes in with 0 still holds 0
    /// afterwards, and passes that on to the methods that take an id.
    /// </summary>
    [NotBuilt] public void AddTitle(ref uint titleUUid, Renderer? renderIn, GameAvatar gameAvatar, string showText, AvatarTitleType titleType, string guildName, string mateName, Color hpBarColor, int titleId) { }
    [NotBuilt] public void RemoveTitle(uint id) { }
    [NotBuilt] public void SetHp(uint id, ulong curHp, ulong maxHp) { }
    [NotBuilt] public void SetHpBarColor(uint id, Color color) { }
    [NotBuilt] public void RefreshBlood(uint id, TitleInfo.ProgressBarImageVo images) { }
    [NotBuilt] public void UpdateGameAvatarBattleState(uint id, bool inBattle) { }
    [NotBuilt] public void UpdateAvatarFightImageState(uint id, bool show) { }
    [NotBuilt] public void SetNameTxt(uint id, string text) { }
    [NotBuilt] public void SetGuildNameText(uint id, string text) { }
    [NotBuilt] public void ShowSelNameText(uint id) { }
    [NotBuilt] public void setTitleActive(uint id, bool active) { }
    [NotBuilt] public void UpdateScoreText(uint id, uint score) { }
    [NotBuilt] public void SetBubbleText(uint id, string text) { }
    [NotBuilt] public void clearTitleRootActiveState() { }
    /// <summary>
    /// Leaves both the list reference and its contents unchanged, so the caller goes on with what
    /// it passed in.
    /// </summary>
    [NotBuilt] public void getTileInfos(ref List<int> infos) { }
    [NotBuilt] public void setTitleRootVisible(bool visible, int type) { }
    [NotBuilt] public void makeNeedUpdateMainPlayerTitlePosition() { }
    [NotBuilt] public void ClearAllTitle(int keepPooled) { }
    [NotBuilt] public void UpdateGameAvatar(GameAvatar avatar) { }
    [NotBuilt] public void UpdateTitleText(GameAvatar avatar) { }
    [NotBuilt] public void RefreshElementActive(GameAvatar avatar) { }
    [NotBuilt] public void setKiller(uint id, string text) { }
    [NotBuilt] public void setTimeDown(uint id, int seconds) { }
    [NotBuilt] public void setReshBossImg(uint id, uint npcId) { }
    [NotBuilt] public void setReshBossWaShiTiImg(uint id, uint npcId, uint num, uint totalNum) { }
    [NotBuilt] public void setBelongTitleActive(uint id, bool active) { }
    [NotBuilt] public void setGuildBattleSideImgActive(uint id, bool show, int side) { }
    [NotBuilt] public void setPlatVipIconInfo(uint id, string imagePath, bool yearly) { }
    [NotBuilt] public void SetStarImageInfo(uint id, int level, int starType) { }
    [NotBuilt] public void setNameLeftIconImg(uint id, bool visible, string imagePath) { }
    [NotBuilt] public void UpdateTitleMode(uint id, int titleId) { }
}
