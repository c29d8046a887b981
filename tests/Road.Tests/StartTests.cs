using System.Diagnostics;
using Xunit;

namespace Road.Tests;

public class StartTests
{
    [Theory]
    [InlineData("")]
    [InlineData(":987")]
    public void Without_a_display_one_line_says_so(string display)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Other systems always have a display.");
        var info = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Client.dll"), "--gallery", "text"]) { RedirectStandardError = true, RedirectStandardOutput = true };
        info.Environment["DISPLAY"] = display;
        using var client = Process.Start(info)!;
        string said = client.StandardOutput.ReadToEnd() + client.StandardError.ReadToEnd();
        client.WaitForExit();
        Assert.Equal((1, $"No window can be opened: there is no display \"{display}\".\n"), (client.ExitCode, said));
    }
}
