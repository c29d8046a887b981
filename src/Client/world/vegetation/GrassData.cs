namespace Client;

/// <summary>All grass of a map, in blocks row by row.</summary>
public sealed class GrassData : DataAsset
{
    static GrassData() => Register<GrassData>();

    /// <summary>How many blocks lie beside each other.</summary>
    public int BlockXMax;
    public int BlockYMax;
    public List<Texture?> GrassTextures = [];
    public List<GrassBlock> BlockList = [];
}

[Serializable]
public sealed class GrassBlock
{
    public List<GrassItem> GrassItems = [];

    /// <summary>The tufts in a short form, in which the thousands of a map are read at once.</summary>
    [NotCopied] public string Packed
    {
        get
        {
            var bytes = new MemoryStream();
            using var writer = new BinaryWriter(bytes);
            string[] names = [.. GrassItems.Select(item => item.TextureName).Distinct()];
            writer.Write(names.Length);
            foreach (string name in names) writer.Write(name);
            writer.Write(GrassItems.Count);
            foreach (var item in GrassItems)
            {
                for (int i = 0; i < 12; i++) writer.Write(item.TransformMatrix[i / 3, i % 3]);
                for (int i = 0; i < 4; i++) writer.Write(item.ColorInfo.ToVector4()[i]);
                for (int i = 0; i < 4; i++) writer.Write(item.UV0Offset[i]);
                writer.Write(Array.IndexOf(names, item.TextureName));
                for (int i = 0; i < 4; i++) writer.Write(item.LightmapOffset[i]);
            }
            return Convert.ToBase64String(bytes.ToArray());
        }
        set
        {
            using var reader = new BinaryReader(new MemoryStream(Convert.FromBase64String(value)));
            string[] names = new string[reader.ReadInt32()];
            for (int i = 0; i < names.Length; i++) names[i] = reader.ReadString();
            int count = reader.ReadInt32();
            GrassItems.Clear();
            for (int k = 0; k < count; k++)
            {
                var place = Matrix4x4.Identity;
                for (int i = 0; i < 12; i++) place[i / 3, i % 3] = reader.ReadSingle();
                GrassItems.Add(new() { TransformMatrix = place, ColorInfo = new(Four()), UV0Offset = Four(), TextureName = names[reader.ReadInt32()], LightmapOffset = Four() });
            }

            Vector4 Four() => new(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
        }
    }
}

/// <summary>One tuft.</summary>
[Serializable]
public sealed class GrassItem
{
    public Matrix4x4 TransformMatrix = Matrix4x4.Identity;
    public Color ColorInfo = Color.White;
    public Vector4 UV0Offset;
    /// <summary>One of the map's grass textures.</summary>
    public string TextureName = "";
    /// <summary>Scale and offset of its patch in the light map.</summary>
    public Vector4 LightmapOffset;
}
