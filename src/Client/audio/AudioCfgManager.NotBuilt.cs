/*
 * Answers each sound lookup with 0 and does nothing on loading; getInstance creates the one
 * instance on first use.
 */
namespace Client;

public partial class AudioCfgManager
{
    static AudioCfgManager? _instance;

    public static AudioCfgManager getInstance() => _instance ??= new AudioCfgManager();

    [NotBuilt] public int getMapSoundID(string mapFileName) => 0;
    [NotBuilt] public void onLoadConfig() { }
    [NotBuilt] public int getUISoundId(string uiName, int type, int index) => 0;
    [NotBuilt] public int getUISoundId(int frameId, int type, int index) => 0;
}
