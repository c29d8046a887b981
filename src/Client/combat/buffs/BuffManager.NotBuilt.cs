namespace Client;

public partial class BuffManager
{
    [NotBuilt] public void addPlayerBuff(ulong tempId, BuffVo buff) { }
    [NotBuilt] public void clearPlayerBuff(ulong tempId, uint buffTempId) { }
    [NotBuilt] public void checkBuffList() { }
}
