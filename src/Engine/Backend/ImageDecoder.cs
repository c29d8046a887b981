/*
 * Turns the bytes of an image file into tightly packed RGBA rows, the bottom row first. TryDecode
 * has KindOf choose the format from the leading bytes, lets raylib decode into native memory, then
 * checks, converts and copies the result, and frees the native image on every way out. Quiet
 * lowers raylib's log level once, for this decoder and for SoundDecoder.
 */
using Raylib_cs;

namespace Engine;

/// <summary>Reads PNG, JPEG and BMP without a window, into four bytes a pixel and rows from below.</summary>
static unsafe class ImageDecoder
{
    const int MaxSide = 8192;

    public static bool TryDecode(ReadOnlySpan<byte> file, out int width, out int height, out byte[] pixels)
    {
        (width, height, pixels) = (0, 0, []);
        if (KindOf(file) is not { } kind) return false;
        Quiet.Raylib();
        Raylib_cs.Image image;
        fixed (byte* data = file)
        fixed (byte* type = kind)
            image = Raylib.LoadImageFromMemory((sbyte*)type, data, file.Length);
        if (image.Data == null) return false;
        try
        {
            // With both sides at 8192 the array takes 268,435,456 bytes, so row * height fits an
            // int.
            if (image.Width is <= 0 or > MaxSide || image.Height is <= 0 or > MaxSide) return false;
            if (image.Format != PixelFormat.UncompressedR8G8B8A8) Raylib.ImageFormat(&image, PixelFormat.UncompressedR8G8B8A8);
            (width, height) = (image.Width, image.Height);
            int row = width * 4;
            pixels = new byte[row * height];
            // The rows are turned over: with a height of 3, source rows 0, 1 and 2 land in rows 2,
            // 1 and 0.
            for (int y = 0; y < height; y++)
                new ReadOnlySpan<byte>((byte*)image.Data + (long)y * row, row).CopyTo(pixels.AsSpan((height - 1 - y) * row));
            return true;
        }
        finally
        {
            Raylib.UnloadImage(image);
        }
    }

    static byte[]? KindOf(ReadOnlySpan<byte> file)
    {
        if (file.Length > 24 && file[0] == 0x89 && file[1..4].SequenceEqual("PNG"u8)) return [.. ".png\0"u8];
        if (file.Length > 3 && file[0] == 0xFF && file[1] == 0xD8) return [.. ".jpg\0"u8];
        if (file.Length > 54 && file[0] == 'B' && file[1] == 'M') return [.. ".bmp\0"u8];
        return null;
    }
}

static class Quiet
{
    static bool done;

    /// <summary>The library writes a line for each file otherwise.</summary>
    public static void Raylib()
    {
        if (done) return;
        done = true;
        Raylib_cs.Raylib.SetTraceLogLevel(TraceLogLevel.Error);
    }
}
