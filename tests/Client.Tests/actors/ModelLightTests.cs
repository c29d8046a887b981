/*
 * Saves the settings of three lights under a rig, spoils them, and checks that loading the
 * configuration and applying it by id brings the saved ones back.
 */
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class ModelLightTests : GameTest
{
    [Fact]
    public void What_is_captured_from_the_rig_lights_models_from_then_on()
    {
        using var files = ConfigStreams.UseFolder(Folder);
        var rig = new SceneObject("rig");
        Light[] lights = [.. new[] { "UI3DObjDLght_cedeng", "UI3DObjDLght_cedeng1", "UI3DLight" }.Select(name =>
        {
            var light = new SceneObject(name).AddComponent<Light>();
            light.Transform.SetParent(rig.Transform, false);
            return light;
        })];
        (lights[1].Color, lights[1].Intensity, lights[2].Enabled) = (Color.Red, 1.5f, false);
        var id = EditModelLightCom.createLightData(0).lightId;
        rig.AddComponent<EditModelLightCom>().saveLightData();

        (lights[1].Color, lights[1].Intensity, lights[2].Enabled) = (Color.Green, 0, true);
        // Emptied before loading, so the values can't come from what was still in memory. The
        // lights were changed as well, so only SetLightInfo with loaded data can restore red, 1.5
        // and disabled.
        DataManager.getInstance().modelLightDataDict.Clear();
        DataManager.getInstance().InitModelLightConfig();
        UIManager.SetLightInfo(lights, id);
        Assert.Equal((Color.Red, 1.5f, false), (lights[1].Color, lights[1].Intensity, lights[2].Enabled));
        Assert.Empty(Complaints);
    }
}
