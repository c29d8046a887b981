namespace Engine;

/// <summary>Virus scanners, backups and synchronised folders open a file for a moment, and Windows lets nobody read or replace it meanwhile.</summary>
static class HeldFiles
{
    /// <summary>For so many seconds a file may be held.</summary>
    public const double Patience = 5;

    /// <summary>Puts a finished file in the place of another.</summary>
    public static void Replace(string with, string path, double patience = Patience) => Insist(() => File.Move(with, path, true), patience);

    /// <summary>Tries again what another program stands in the way of.</summary>
    public static void Insist(Action act, double patience = Patience)
    {
        for (var until = Environment.TickCount64 + (long)(patience * 1000); ; Thread.Sleep(20))
        {
            try
            {
                act();
                return;
            }
            catch (Exception e) when (IsHeld(e) && Environment.TickCount64 < until)
            {
                // Soon it may be free.
            }
        }
    }

    // Windows' numbers for a refused access, a shared and a locked file. Elsewhere nobody stands in the way, so what is refused stays refused.
    static bool IsHeld(Exception e) => OperatingSystem.IsWindows() && e is IOException or UnauthorizedAccessException && (e.HResult & 0xFFFF) is 5 or 32 or 33;
}
