/*
 * Starts the built programs as processes of their own, on Linux only, and judges them by exit code
 * and, in the first test, by their output.
 */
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
        // Changes only the child's environment, not that of the test process.
        info.Environment["DISPLAY"] = display;
        using var client = Process.Start(info)!;
        string said = client.StandardOutput.ReadToEnd() + client.StandardError.ReadToEnd();
        client.WaitForExit();
        // Both streams are joined and compared in full, so one extra line on either fails the
        // test.
        Assert.Equal((1, $"No window can be opened: there is no display \"{display}\".\n"), (client.ExitCode, said));
    }

    [Theory]
    [InlineData("Client.dll --gallery text", 1)]
    [InlineData("Practice.dll", 2)]
    public void A_line_that_nobody_can_read_ends_no_program(string program, int code)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Other systems have no such device.");
        // This device refuses lines as a closed terminal does.
        var info = new ProcessStartInfo("sh", ["-c", $"exec dotnet {program} 2>/dev/full"]) { WorkingDirectory = AppContext.BaseDirectory };
        info.Environment["DISPLAY"] = "";
        using var started = Process.Start(info)!;
        started.WaitForExit();
        // The program must still end with its own code though its error line was refused; an
        // unhandled exception would give another.
        Assert.Equal(code, started.ExitCode);
    }
}
