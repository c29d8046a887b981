namespace Client;

/// <summary>A dark rim around a text, so that it reads on any ground.</summary>
public sealed class Outline : MeshModifier
{
    const float LeastBrightness = 0.55f;

    public float Width { get; set { field = value; Touch(); } } = 1;

    public override void ModifyMesh(MeshBuilder mesh)
    {
        if (GetComponent<Text>() is { } text) text.AddRim(mesh, Width);
        for (int i = 0; i < mesh.VertexCount; i++) Lighten(ref mesh[i].Color);
    }

    static float Brightness(Color color) => color.R * 0.3f + color.G * 0.59f + color.B * 0.11f;

    // Dark letters in a dark rim, such as the red of foes, can't be read on any ground. They keep their tone.
    static void Lighten(ref Color32 color)
    {
        Color letters = color;
        if (Brightness(letters) >= LeastBrightness) return;
        float most = Math.Max(0.01f, Math.Max(letters.R, Math.Max(letters.G, letters.B)));
        var full = new Color(letters.R / most, letters.G / most, letters.B / most);
        float bright = Brightness(full);
        color = (Color32)(bright < LeastBrightness
            ? Color.Lerp(full, Color.White, (LeastBrightness - bright) / (1 - bright))
            : Color.Lerp(letters, full, (LeastBrightness - Brightness(letters)) / (bright - Brightness(letters)))).WithAlpha(letters.A);
    }
}
