/*
 * Checks that pictures come back unchanged from PNG, that broken data is refused, and that packing
 * many textures into one keeps them apart and whole. Decode answers bad data with null and Load
 * with false, while Pack throws. Packing resizes its target, so the places it returns are read
 * against the target's size after the call.
 */
namespace Engine.Tests;

public class TextureTests : EngineTest
{
    static Texture Filled(int width, int height, Color32 color)
    {
        var pixels = new Color32[width * height];
        Array.Fill(pixels, color);
        return new(width, height, pixels);
    }

    [Fact]
    public void Pictures_survive_encoding_and_damaged_ones_are_refused()
    {
        var texture = new Texture(5, 3);
        // Red and alpha change with the column and green with the row, so swapped axes or channels
        // would show.
        for (int y = 0; y < 3; y++)
            for (int x = 0; x < 5; x++) texture.Pixels[y * 5 + x] = new((byte)(x * 40), (byte)(y * 80), 7, (byte)(255 - x));
        byte[] png = texture.EncodePng();
        var back = Texture.Decode(png)!;
        Assert.Equal((5, 3), (back.Width, back.Height));
        Assert.Equal(texture.Pixels.ToArray(), back.Pixels.ToArray());
        // The PNG signature and header chunk take 33 bytes, so 40 break off inside the next chunk.
        Assert.Null(Texture.Decode(png.AsSpan(0, 40)));
        Assert.Null(Texture.Decode(new byte[500]));
        Assert.False(back.Load("no picture"u8));
        Assert.Equal(5, back.Width);
    }

    [Fact]
    public void Packed_textures_keep_their_pixels_and_dont_overlap()
    {
        Texture[] textures = [.. Enumerable.Range(1, 12).Select(i => Filled(i * 9, 100 - i * 7, new((byte)(i * 20), 0, 0)))];
        var target = new Texture(1, 1);
        var places = TexturePacker.Pack(target, textures, 2);
        Assert.True(target.Width <= 1024 && target.Height <= 1024);
        for (int i = 0; i < places.Length; i++)
        {
            // Places are fractions of the target; times its width they give pixels again.
            Assert.Equal(textures[i].Width, places[i].Width * target.Width, 2);
            Assert.Equal(textures[i].GetPixel(0, 0), target.GetPixel((int)(places[i].Center.X * target.Width), (int)(places[i].Center.Y * target.Height)));
            for (int k = 0; k < i; k++) Assert.False(places[i].Overlaps(places[k]));
        }
        places = TexturePacker.Pack(target, [.. Enumerable.Range(0, 9).Select(_ => Filled(600, 600, new(9, 9, 9)))]);
        // Nine equal squares, three in a row, can have a third of the width at most. More than 0.2
        // means that they were shrunk no further than needed for such a layout.
        Assert.All(places, p => Assert.True(p.XMax <= 1 && p.YMax <= 1 && p.Width > 0.2f));
        Assert.Throws<ArgumentException>(() => TexturePacker.Pack(target, textures, 600));
    }
}
