/*
 * Hooks the process-wide event for unhandled exceptions and appends a report with a UTC time, so
 * earlier crashes stay in the file; an IO or access failure while writing goes to standard error.
 */
namespace Engine;

/// <summary>Writes what ended the program into "crash.txt" of the data folder.</summary>
static class CrashFile
{
    public static void Install(string folder) => AppDomain.CurrentDomain.UnhandledException += (_, e) =>
    {
        try
        {
            Directory.CreateDirectory(folder);
            File.AppendAllText(Path.Combine(folder, "crash.txt"), $"{DateTime.UtcNow:u}\n{e.ExceptionObject}\n\n");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"The crash file could not be written: {failure.Message}");
        }
    };
}
