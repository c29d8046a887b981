/*
 * Describes one set-up of three lights and moves it to and from a binary stream. The arrays run in
 * parallel: index i means the same light in each of them. The stream carries no field names or
 * lengths, so serialize and unserialize must keep the same fields, types and order, and a change
 * to one needs the same change in the other and newly written data.
 */
namespace Client;

/// <summary>The three lights of models that windows show.</summary>
[LuaVisible]
public sealed class ModelLightVo
{
    public const int MAX_LIGHT_NUM = 3;

    public uint lightId;
    public string flag = "default";
    public Color[] lightColorArr = new Color[MAX_LIGHT_NUM];
    public Vector3[] lightRotationArr = new Vector3[MAX_LIGHT_NUM];
    public Vector3[] lightPositionArr = new Vector3[MAX_LIGHT_NUM];
    public float[] lightIntensityArr = new float[MAX_LIGHT_NUM];
    /// <summary>Counts for point lights only.</summary>
    public float[] lightPointRangeArr = new float[MAX_LIGHT_NUM];
    public bool[] lightEnableStateArr = [true, true, true];
    /// <summary>
    /// The colour as the stream had it. Only unserialize fills it, so it is null in a new set-up
    /// and doesn't follow later changes to lightColorArr, which is what serialize writes.
    /// </summary>
    public string?[] lightColorStrArr = new string?[MAX_LIGHT_NUM];
    public LightType[] lightTypeArr = [LightType.Directional, LightType.Directional, LightType.Directional];
    public LightShadows[] lightShadowTypeArr = [LightShadows.None, LightShadows.None, LightShadows.Soft];

    [LuaHidden]
    public void serialize(BinaryWriter bw)
    {
        bw.Write(lightId);
        // BinaryWriter throws on a null string, so a missing flag is written as "default", and an
        // empty one too.
        bw.Write(string.IsNullOrEmpty(flag) ? "default" : flag);
        for (int i = 0; i < MAX_LIGHT_NUM; i++)
        {
            // Enums are stored as their numbers; giving the members other numbers would change
            // what saved data means.
            bw.Write((int)lightTypeArr[i]);
            bw.Write(UIMiscUtils.ColorToHex(lightColorArr[i]));
            DataSerializeUtils.serializeVector3(lightRotationArr[i], bw);
            DataSerializeUtils.serializeVector3(lightPositionArr[i], bw);
            // Floats are written as doubles of 8 bytes and must be read as such. Going there and
            // back loses nothing.
            bw.Write((double)lightIntensityArr[i]);
            bw.Write((double)lightPointRangeArr[i]);
            bw.Write(lightEnableStateArr[i]);
            bw.Write((int)lightShadowTypeArr[i]);
        }
    }

    /// <summary>
    /// Fills the arrays in place, so each needs room for MAX_LIGHT_NUM entries. A stream that ends
    /// early throws and leaves the set-up partly filled.
    /// </summary>
    [LuaHidden]
    public void unserialize(BinaryReader br)
    {
        lightId = br.ReadUInt32();
        flag = br.ReadString();
        for (int i = 0; i < MAX_LIGHT_NUM; i++)
        {
            lightTypeArr[i] = (LightType)br.ReadInt32();
            lightColorStrArr[i] = br.ReadString();
            lightColorArr[i] = UIMiscUtils.HexToColor(lightColorStrArr[i]);
            DataSerializeUtils.unSerializeVector3(br, out lightRotationArr[i]);
            DataSerializeUtils.unSerializeVector3(br, out lightPositionArr[i]);
            lightIntensityArr[i] = (float)br.ReadDouble();
            lightPointRangeArr[i] = (float)br.ReadDouble();
            lightEnableStateArr[i] = br.ReadBoolean();
            lightShadowTypeArr[i] = (LightShadows)br.ReadInt32();
        }
    }
}
