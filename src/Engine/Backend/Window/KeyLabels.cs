using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Asks the system which letter lies at a place of the keyboard that is in use; 0 where it doesn't say.</summary>
static unsafe partial class KeyLabels
{
    // The numbers of the keys from A to Z, the same on all systems that have inherited them.
    static ReadOnlySpan<byte> Numbers => [30, 48, 46, 32, 18, 33, 34, 35, 23, 36, 37, 38, 50, 49, 24, 25, 16, 19, 31, 20, 22, 47, 17, 45, 21, 44];

    public static char Read(KeyCode place)
    {
        if (place is < KeyCode.A or > KeyCode.Z) return '\0';
        uint number = Numbers[place - KeyCode.A];
        if (OperatingSystem.IsWindows())
        {
            const uint keyOfNumber = 1;
            return (char)MapVirtualKeyW(number, keyOfNumber);
        }
        return X11Input.Letter((byte)(number + 8));
    }

    [LibraryImport("user32.dll")]
    private static partial uint MapVirtualKeyW(uint code, uint kind);
}
