/*
 * Gives BuffManager members without effect: adding, clearing and checking change nothing, and the
 * queries answer null, false or 0, as if nobody had a buff.
 */
namespace Client;

public partial class BuffManager : IGameDataManager
{
    [NotBuilt] public void addPlayerBuff(ulong tempId, BuffVo buff) { }
    [NotBuilt] public void clearPlayerBuff(ulong tempId, uint buffTempId) { }
    [NotBuilt] public BuffVo? getBuffVo(uint buffTempId, bool isSelf) => null;
    [NotBuilt] public bool checkMainPlayerBuff(uint buffId) => false;
    [NotBuilt] public void setMainPlayerClientBuffer(uint buffId, uint leftTime, uint timeMode) { }
    [NotBuilt] public float getBuffLevelAdd(BuffVo buff) => 0;
    [NotBuilt] public void checkBuffList() { }
    [NotBuilt] public void onClearGameData() { }
}
