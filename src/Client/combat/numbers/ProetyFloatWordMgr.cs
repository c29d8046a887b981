/*
 * Stacks texts about grown attributes downwards on their layer. A burst lasts as long as any of
 * its texts is running: count tracks them, and perY remembers the lowest line. When the last has
 * ended or the map changes, the next text starts at the top again.
 */
namespace Client;

/// <summary>Shows attributes that have grown, those of one burst below each other.</summary>
public sealed class ProetyFloatWordMgr : DelayerAction, IGameDataManager
{
    const int subHig = 30, Left = -30, Highest = 75;

    static ProetyFloatWordMgr? instance;

    readonly Action<long> ended;
    int count;
    float perY;

    public static ProetyFloatWordMgr getInstance() => instance ??= new ProetyFloatWordMgr();

    ProetyFloatWordMgr()
    {
        ended = _ => count--;
        DataManager.getInstance().addGameDataManager(this);
        // The texts go with the map, without a word.
        EventManager.getInstance().Add(SceneEvent.START_LOAD_SCENE, onMapChange);
    }

    protected override float getIntervalTime() => 0.1f;

    public void playerEffect(string text)
    {
        // A burst of three stands at 75, 45 and 15.
        float y = count == 0 ? Highest : perY - subHig;
        if (UIManager.getInstance().proetyFloatWordMgr?.setFloatWordEffectData(ShowBloodType.SHOWTYPE_PROETY, new(Left, y, 0), text, getNextActionTime(), ended, 0,
            FloatEffectAlign.EFFECTYPEALIGN_RIGHT) != true) return;
        // Stored only once the layer has taken the text, so a refused one leaves no gap and isn't
        // counted.
        perY = y;
        count++;
    }

    bool onMapChange(string eventName, object? data)
    {
        onClearGameData();
        return true;
    }

    public void onClearGameData() => count = 0;
}
