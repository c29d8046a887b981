/*
 * Fills a texture of width_ by heigh_ pixels with grey Perlin values on its first frame and hands
 * it to the material; without a live material it does nothing.
 */
namespace Client;

/// <summary>Gives a material clouds of Perlin noise as "_NoiseTex".</summary>
public sealed class Noise : Component
{
    public Material? mat;
    public int width_ = 346;
    public int heigh_ = 864;
    public float scale_ = 20;
    public float offset_x_ = 20;
    public float offset_y_ = 20;

    public override void OnFirstFrame()
    {
        if (!mat.Alive()) return;
        var texture = new Texture(width_, heigh_) { Name = "noise" };
        var pixels = texture.Pixels;
        for (int row = 0; row < heigh_; row++)
            for (int column = 0; column < width_; column++)
            {
                // The float scale_ multiplies first, so no integer division cuts the quotient:
                // column 173 of 346 samples at 20 + 20 * 173 / 346 = 30.
                float v = Geo.PerlinNoise(offset_x_ + scale_ * column / width_, offset_y_ + scale_ * row / heigh_);
                pixels[row * width_ + column] = new Color(v, v, v);
            }
        texture.Apply();
        mat.SetTexture("_NoiseTex", texture);
    }
}
