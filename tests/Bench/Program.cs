/*
 * Runs the benchmarks whose names match the arguments and prints a line of time and memory for
 * each. The library's own log goes into record and is shown only if something failed, which keeps
 * the table readable. Classes run one after another, so their lines appear as soon as each class
 * is done. The exit code is 1 if a benchmark failed or none matched.
 */
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Columns;
using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Diagnosers;
using BenchmarkDotNet.Jobs;
using BenchmarkDotNet.Loggers;
using BenchmarkDotNet.Running;
using BenchmarkDotNet.Toolchains.InProcess.Emit;
using Engine;

EngineLog.ConsoleLevel = LogLevel.Exception;

// Each measure of windows begins the game anew.
Client.Tests.StaticState.RememberNow();

// Short runs in this process: enough to see a change of a tenth, and the whole set ends within minutes.
var record = new LogCapture();
var config = ManualConfig.CreateEmpty()
    .AddJob(Job.ShortRun.WithToolchain(InProcessEmitToolchain.Instance))
    .AddDiagnoser(MemoryDiagnoser.Default)
    .AddColumnProvider(DefaultColumnProviders.Instance)
    .AddLogger(record)
    .WithArtifactsPath("artifacts")
    .WithOptions(ConfigOptions.DisableLogFile);
// The arguments are joined without a space, so Hit and Bench look for *HitBench*; with none the
// pattern is ** and matches everything.
string[] options = ["--filter", $"*{string.Concat(args)}*"];
int measured = 0, failed = 0;
Console.WriteLine($"{"",-50} {"time",12} {"allocated",12}");
foreach (var type in typeof(Program).Assembly.GetTypes().Where(t => t.GetMethods().Any(m => m.IsDefined(typeof(BenchmarkAttribute), true))).OrderBy(t => t.Name))
{
    foreach (var report in BenchmarkSwitcher.FromTypes([type]).Run(options, config).SelectMany(s => s.Reports))
    {
        measured++;
        string name = $"{type.Name.Replace("Bench", "")}.{report.BenchmarkCase.Descriptor.WorkloadMethod.Name}";
        // A benchmark that threw has no statistics: it gets no line here and counts as failed.
        if (report.ResultStatistics is { } time) Console.WriteLine($"{name,-50} {Time(time.Mean),12} {$"{report.GcStats.GetBytesAllocatedPerOperation(report.BenchmarkCase) ?? 0:N0} B",12}");
        else failed++;
    }
}
if (measured == 0) Console.Error.WriteLine($"No measure's name holds \"{string.Concat(args)}\".");
if (failed > 0) Console.Error.WriteLine($"{failed} failed:\n{string.Concat(record.CapturedOutput.Where(l => l.Kind == LogKind.Error).Select(l => l.Text))}");
return measured == 0 || failed > 0 ? 1 : 0;

static string Time(double nanoseconds) => nanoseconds switch
{
    < 1e3 => $"{nanoseconds:0.0} ns",
    < 1e6 => $"{nanoseconds / 1e3:0.0} µs",
    _ => $"{nanoseconds / 1e6:0.00} ms",
};
