/*
 * Builds expected byte streams from plain values and compares them with actual ones. Of writes the
 * values in the order given, and Same reports the first place where two arrays part.
 */
namespace Client.Tests;

/// <summary>Streams written by hand: each value in the width of its C# type, texts with their length before them.</summary>
static class StreamBytes
{
    public static byte[] Of(params object[] values)
    {
        using var stream = new MemoryStream();
        using var bw = new BinaryWriter(stream);
        // The C# type of the argument picks the width: 1 takes four bytes, (byte)1 takes one. Byte
        // arrays go in without a length, and a type not listed, such as long, throws.
        foreach (object value in values)
            switch (value)
            {
                case bool flag: bw.Write(flag); break;
                case byte number: bw.Write(number); break;
                case char letter: bw.Write(letter); break;
                case short number: bw.Write(number); break;
                case int number: bw.Write(number); break;
                case uint number: bw.Write(number); break;
                case ulong number: bw.Write(number); break;
                case float number: bw.Write(number); break;
                case double number: bw.Write(number); break;
                case string text: bw.Write(text); break;
                case byte[] part: bw.Write(part); break;
                default: throw new ArgumentException(value.GetType().Name);
            }
        return stream.ToArray();
    }

    /// <summary>Says where the first difference lies.</summary>
    public static void Same(byte[] expected, byte[] actual)
    {
        // Arrays are equal only if the common prefix covers both. With 01 02 03 against 01 02 it
        // is 2 long, so the message expects 03 and finds nothing.
        int at = expected.AsSpan().CommonPrefixLength(actual);
        Xunit.Assert.True(at == expected.Length && at == actual.Length, $"byte {at}: expected {Rest(expected)}, found {Rest(actual)}");

        // Shows at most 16 bytes from the difference on, and an empty text where an array has
        // ended.
        string Rest(byte[] bytes) => Convert.ToHexString(bytes.AsSpan(at, Math.Min(16, bytes.Length - at)));
    }
}
