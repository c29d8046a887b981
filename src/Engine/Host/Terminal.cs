using System.Text;

namespace Engine;

/// <summary>The terminal that a program was started from may be closed while the program runs on.</summary>
public sealed class Terminal : TextWriter
{
    readonly TextWriter writer;

    Terminal(TextWriter writer) => this.writer = writer;

    /// <summary>From now on the console drops what nobody can read any more.</summary>
    public static void MayClose()
    {
        Console.SetOut(new Terminal(Console.Out));
        Console.SetError(new Terminal(Console.Error));
    }

    public override Encoding Encoding => writer.Encoding;
    public override void Write(char value) => Write(value.ToString());
    public override void WriteLine(string? value) => Write(value + NewLine);

    public override void Write(string? value)
    {
        try
        {
            writer.Write(value);
        }
        catch (IOException)
        {
            // It has been closed.
        }
    }
}
