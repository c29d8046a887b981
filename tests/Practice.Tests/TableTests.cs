/*
 * Checks that Row.Table refuses a faulty row when it loads the file, with a FormatException that
 * names the file, the line and the cause.
 */
using Xunit;

namespace Practice.Tests;

public sealed class TableTests
{
    /// <summary>The server doesn't begin with a row that it would only stumble over in play.</summary>
    [Theory]
    [InlineData("price=5o npc=0 item=1001", "price=5o is no whole number from 0 up")]
    [InlineData("price=5 npc=0", "item is missing")]
    [InlineData("price=5 npc=0 item=1001 colour=red", "shops.txt has no field \"colour\"; ServerFields.cs")]
    [InlineData("price=5 npc=0 item=8", "npc=0 item=8 is given twice")]
    public void A_wrong_row_is_refused_with_its_file_and_line(string row, string answer)
    {
        string folder = Directory.CreateTempSubdirectory("table-test-").FullName, file = Path.Combine(folder, "shops.txt");
        try
        {
            File.WriteAllText(file, $"# What is sold\nprice=5 npc=0 item=8\n\n{row}\n");
            var refusal = Assert.Throws<FormatException>(() => Row.Table(file)).Message;
            Assert.StartsWith($"{file}(4): ", refusal);
            Assert.Contains(answer, refusal);
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }
}
