namespace Client;

// All window models share three lights: the viewer that lit them last decides, until it goes.
public sealed partial class UI3dModelCreater
{
    public const int NPC_DELAULT_LIGHTID = 5;

    static readonly OrderedDictionary<UI3dModelCreater, int> uiModelLightDict = [];

    /// <summary>Light 0 switches the window lights off.</summary>
    public void setModelLightSaveDic(int lightId, bool save)
    {
        updateModeLight(lightId);
        if (lightId != 0 && save) uiModelLightDict[this] = lightId;
    }

    public void updateModeLight(int lightId) => UIManager.getInstance().setModelLightInfo(unchecked((uint)lightId));

    void ReleaseLight()
    {
        uiModelLightDict.Remove(this);
        foreach (int light in uiModelLightDict.Values) updateModeLight(light);
    }
}
