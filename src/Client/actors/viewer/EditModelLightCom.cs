using System.Text;

namespace Client;

/// <summary>A tool for whoever sets up the lights of window models: it stands on their rig and writes down how they are.</summary>
public sealed class EditModelLightCom : Component
{
    const string Stream = "modelLightConfig", CopyStream = "modelLightConfigCopy";
    /// <summary>In the order of a set-up's lights.</summary>
    static readonly string[] lightNames = ["UI3DObjDLght_cedeng", "UI3DObjDLght_cedeng1", "UI3DLight"];

    public static uint CurSetModelLightId;

    Light[]? lightComArr;

    static Dictionary<uint, ModelLightVo> Table => DataManager.getInstance().modelLightDataDict;

    /// <summary>The set-up with this id, made when there is none; 0 takes the lowest free id.</summary>
    public static ModelLightVo createLightData(uint id)
    {
        if (id == 0)
            for (id = 1; Table.ContainsKey(id); id++) { }
        if (Table.TryGetValue(id, out var known)) return known;
        CurSetModelLightId = id;
        return Table[id] = new ModelLightVo { lightId = id };
    }

    /// <summary>Takes the lights of the rig into the current set-up and writes all of them.</summary>
    public void saveLightData()
    {
        if (!Running) return;
        lightComArr ??= [.. lightNames.Select(name => Owner.FindAllBelow<Light>(true).First(light => light.Owner.Name == name))];
        if (Table.Remove(CurSetModelLightId, out var setup))
        {
            for (int i = 0; i < ModelLightVo.MAX_LIGHT_NUM; i++) Take(setup, i, lightComArr[i]);
            Table[CurSetModelLightId] = setup;
        }
        string file = ConfigStreams.BinaryPath(Stream);
        if (File.Exists(file)) File.Copy(file, ConfigStreams.BinaryPath(CopyStream), true);
        serializeLightConfig();
    }

    static void Take(ModelLightVo setup, int i, Light light)
    {
        setup.lightTypeArr[i] = light.Type;
        setup.lightColorArr[i] = light.Color;
        setup.lightRotationArr[i] = light.Transform.LocalEuler;
        setup.lightIntensityArr[i] = light.Intensity;
        setup.lightPositionArr[i] = light.Transform.LocalPosition;
        setup.lightEnableStateArr[i] = light.Running;
        setup.lightShadowTypeArr[i] = light.Shadows;
        if (light.Type == LightType.Point) setup.lightPointRangeArr[i] = light.Range;
    }

    /// <summary>An empty table is an empty file.</summary>
    public static void serializeLightConfig() => ConfigStreams.Write(Stream, bw =>
    {
        if (Table.Count == 0) return;
        bw.Write(Table.Count);
        foreach (var setup in Table.Values) setup.serialize(bw);
    });

    /// <summary>The whole table as text, for people. Gives the file's path.</summary>
    public static string makeLightTxt()
    {
        var text = new StringBuilder();
        foreach (var (id, setup) in Table)
        {
            text.AppendLine(ActorTexts.Light + id).AppendLine("{").Append(ActorTexts.Label + setup.flag);
            for (int i = 0; i < ModelLightVo.MAX_LIGHT_NUM; i++)
                text.AppendLine().Append($"{ActorTexts.LightSource}{lightNames[i]}：{ActorTexts.LightColour}{UIMiscUtils.ColorToHex(setup.lightColorArr[i])}")
                    .Append($"{ActorTexts.LightIntensity}{setup.lightIntensityArr[i]}{ActorTexts.LightRotation}{setup.lightRotationArr[i]}")
                    .Append($"{ActorTexts.LightPosition}{setup.lightPositionArr[i]}{ActorTexts.LightKind}{setup.lightTypeArr[i]}   range:{setup.lightPointRangeArr[i]}")
                    .Append($"   enabled State:{setup.lightEnableStateArr[i]}   Shadow Type:{setup.lightShadowTypeArr[i]}");
            text.AppendLine().AppendLine("}");
        }
        var file = Path.Combine(Storage.DataPath, "modelLightData.txt");
        Storage.WriteWhole(file, Encoding.UTF8.GetBytes(text.ToString()));
        return file;
    }
}
