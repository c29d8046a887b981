using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Trilinear also keeps smaller copies for what is far away, as ground needs them.</summary>
public enum TextureFilter { Point, Bilinear, Trilinear }

public enum TextureWrap { Repeat, Clamp, Mirror }

/// <summary>Color: four bytes a pixel. GreyAlpha: two bytes, a grey and its alpha. Float: four floats, for data that shaders read.</summary>
public enum TextureFormat { Color, GreyAlpha, Float }

/// <summary>A picture, held by the processor; the graphics card gets it when it is first drawn. Row 0 is the lowest.</summary>
public class Texture : EngineObject
{
    byte[] data;

    public int Width { get; private set; }
    public int Height { get; private set; }
    public TextureFormat Format { get; }
    public TextureFilter Filter { get; set; } = TextureFilter.Bilinear;
    public TextureWrap Wrap { get; set; } = TextureWrap.Clamp;

    public Vector2 Size => new(Width, Height);

    /// <summary>Starts with all bytes 0.</summary>
    public Texture(int width, int height, TextureFormat format = TextureFormat.Color) : this(width, height, format, true) { }

    private protected Texture(int width, int height, TextureFormat format, bool withData)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(width, 1);
        ArgumentOutOfRangeException.ThrowIfLessThan(height, 1);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(width, 16384);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(height, 16384);
        (Width, Height, Format) = (width, height, format);
        data = withData ? new byte[(long)width * height * BytesPerPixel] : [];
    }

    public Texture(int width, int height, ReadOnlySpan<Color32> pixels) : this(width, height) => SetPixels(pixels);

    /// <summary>One white pixel.</summary>
    public static Texture White => Runtime.Current.Module<RenderModule>().White;
    public static Texture Black => Runtime.Current.Module<RenderModule>().Black;

    public int BytesPerPixel => Format switch { TextureFormat.GreyAlpha => 2, TextureFormat.Float => 16, _ => 4 };

    /// <summary>From the bytes of a PNG, JPEG or BMP file, or of one with floats; null when they are none.</summary>
    public static Texture? Decode(ReadOnlySpan<byte> file, string name = "")
    {
        if (file.Length >= FloatsHead && BinaryPrimitives.ReadUInt32LittleEndian(file) == FloatsMark) return DecodeFloats(file, name);
        if (!ImageDecoder.TryDecode(file, out int width, out int height, out var pixels)) return null;
        return new Texture(width, height) { Name = name, data = pixels };
    }

    /// <summary>Takes the picture of a PNG, JPEG or BMP file, with its size; false leaves all as it was.</summary>
    public bool Load(ReadOnlySpan<byte> file)
    {
        if (Format != TextureFormat.Color || !ImageDecoder.TryDecode(file, out int width, out int height, out var pixels)) return false;
        (Width, Height, data) = (width, height, pixels);
        Changed(new(0, 0, Width, Height), resized: true);
        return true;
    }

    /// <summary>Gives the texture a new size; all bytes are 0 then.</summary>
    public void Resize(int width, int height)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(width, 1);
        ArgumentOutOfRangeException.ThrowIfLessThan(height, 1);
        (Width, Height) = (width, height);
        data = new byte[(long)width * height * BytesPerPixel];
        Changed(new(0, 0, Width, Height), resized: true);
    }

    /// <summary>The pixels in rows from below. Whoever writes to them calls <see cref="Apply()"/> afterwards.</summary>
    public Span<Color32> Pixels => Format == TextureFormat.Color
        ? MemoryMarshal.Cast<byte, Color32>(Data)
        : throw new InvalidOperationException($"Texture {Name} holds {Format} pixels.");

    /// <summary>The bytes in rows from below. Whoever writes to them calls <see cref="Apply()"/> afterwards.</summary>
    public virtual Span<byte> Data => data;

    public Color GetPixel(int x, int y) => Pixels[Math.Clamp(y, 0, Height - 1) * Width + Math.Clamp(x, 0, Width - 1)];
    public void SetPixel(int x, int y, Color color) => Pixels[y * Width + x] = color;

    public void SetPixels(ReadOnlySpan<Color32> pixels)
    {
        pixels.CopyTo(Pixels);
        Apply();
    }

    /// <summary>Brings changed pixels to the graphics card before the next drawing.</summary>
    public void Apply() => Changed(new(0, 0, Width, Height), resized: false);
    public void Apply(int x, int y, int width, int height) => Changed(new(x, y, width, height), resized: false);

    const uint FloatsMark = 0x31544C46; // "FLT1"
    const int FloatsHead = 12;

    /// <summary>A file of floats: its size, then four numbers a pixel.</summary>
    public byte[] EncodeFloats()
    {
        if (Format != TextureFormat.Float) throw new InvalidOperationException("The texture holds no floats");
        var file = new byte[FloatsHead + data.Length];
        BinaryPrimitives.WriteUInt32LittleEndian(file, FloatsMark);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(4), Width);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(8), Height);
        data.CopyTo(file, FloatsHead);
        return file;
    }

    static Texture? DecodeFloats(ReadOnlySpan<byte> file, string name)
    {
        int width = BinaryPrimitives.ReadInt32LittleEndian(file[4..]), height = BinaryPrimitives.ReadInt32LittleEndian(file[8..]);
        if (width is < 1 or > 8192 || height is < 1 or > 8192 || file.Length - FloatsHead != (long)width * height * 16) return null;
        var texture = new Texture(width, height, TextureFormat.Float) { Name = name, Filter = TextureFilter.Point };
        file[FloatsHead..].CopyTo(texture.data);
        return texture;
    }

    public byte[] EncodePng() => PngEncoder.Encode(Width, Height, Pixels);

    internal object? Card;
    internal Rect Dirty;
    internal bool Resized;

    void Changed(Rect area, bool resized)
    {
        Resized |= resized;
        if (Dirty.Width <= 0) Dirty = area;
        else
        {
            float x0 = Math.Min(Dirty.X, area.X), y0 = Math.Min(Dirty.Y, area.Y);
            Dirty = new(x0, y0, Math.Max(Dirty.XMax, area.XMax) - x0, Math.Max(Dirty.YMax, area.YMax) - y0);
        }
    }
}

/// <summary>A texture that cameras and effects draw into.</summary>
public sealed class RenderTarget : Texture
{
    byte[]? read;
    int readAt = -1;

    public bool HasDepth { get; }

    /// <summary>What a read-back gives where nothing draws: the colour of the last clearing.</summary>
    internal Color32 Cleared;
    internal int Drawn;

    /// <summary>Uses the depth of another target, so that one picture can follow another in the same scene.</summary>
    internal readonly RenderTarget? DepthOf;

    public RenderTarget(int width, int height, bool depth = true) : base(width, height, TextureFormat.Color, false) => HasDepth = depth;

    internal RenderTarget(RenderTarget depthOf) : this(depthOf.Width, depthOf.Height) => DepthOf = depthOf;

    /// <summary>A pooled target; give it back with <see cref="Release"/>. Its content is undefined.</summary>
    public static RenderTarget Temporary(int width, int height, bool depth = false) =>
        Runtime.Current.Module<RenderModule>().Targets.Take(width, height, depth);

    public void Release() => Runtime.Current.Module<RenderModule>().Targets.Return(this);

    /// <summary>The picture as it is now. Slow: it waits for the graphics card.</summary>
    public override Span<byte> Data
    {
        get
        {
            if (read != null && readAt == Drawn) return read;
            read ??= new byte[Width * Height * 4];
            Runtime.Current.Module<RenderModule>().Read(this, read);
            readAt = Drawn;
            return read;
        }
    }

    /// <summary>A copy of the picture as an ordinary texture.</summary>
    public Texture ReadBack() => new(Width, Height, Pixels) { Name = Name };
}
