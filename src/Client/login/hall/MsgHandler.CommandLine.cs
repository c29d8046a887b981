using System.Globalization;

namespace Client;

// What the hall puts behind the program's name. Read once; the line itself is never logged.
public sealed partial class MsgHandler
{
    public string openID = "", openKey = "", pfKey = "";
    /// <summary>The port at which the hall's program listens.</summary>
    public string prot = "";
    public uint testVip;

    void ReadWord(string word)
    {
        if (word.Split('=') is not [var key, var value]) return;
        switch (key.ToUpperInvariant())
        {
            // Anything but a number would lead the line to another machine.
            case "PORT": prot = ushort.TryParse(value, CultureInfo.InvariantCulture, out ushort port) && port > 0 ? port.ToString(CultureInfo.InvariantCulture) : ""; break;
            case "ID": openID = value; break;
            case "KEY": openKey = value; break;
            case "PFKEY": pfKey = value; break;
            case "TEST": ISTEST = value == "1"; break;
            case "LOCAL_TEST": LOCAL_TEST = value == "1"; break;
            case "VIP": testVip = uint.TryParse(value, CultureInfo.InvariantCulture, out uint vip) ? vip : 0; break;
        }
    }
}
