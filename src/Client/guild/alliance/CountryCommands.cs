/*
 * Defines the messages about countries, their officials and the alliance-leader contest. Each
 * constructor sets the Cmd and Para pair that identifies the message, and Fields passes the
 * contents to the Wire one after the other. Classes on BaseRequest ask the server for something;
 * those on BaseRespond or AutoParsRespond carry what it tells. Nothing on the wire names a field,
 * so the order, the number types and the text sizes must match the other side exactly.
 */
namespace Client;

/// <summary>
/// A struct, so that an array of it holds usable zeroed entries from the start.
/// </summary>
public struct CountryLevelInfo : IWireRecord
{
    public ushort countryId;
    public byte level;

    public void Fields(Wire w) { w.Num(ref countryId); w.Num(ref level); }
}

public sealed class rqChangeCountryCmd : BaseRequest
{
    public ushort dwToCountryID;
    public byte mode;

    public rqChangeCountryCmd() => (Cmd, Para) = (14, 1);

    public override void Fields(Wire w) { w.Num(ref dwToCountryID); w.Num(ref mode); }
}

public sealed class rqCountryCreateTalkwuUserCmd : BaseRequest
{
    public string talklineStr = "";

    public rqCountryCreateTalkwuUserCmd() => (Cmd, Para) = (14, 7);

    /// <summary>
    /// The size of 128 is the same as that of talkline in stCountryInfo, which carries such a line
    /// back; change them together.
    /// </summary>
    public override void Fields(Wire w) => w.Text(ref talklineStr, 128);
}

public sealed class rqCountryInfo : BaseRequest
{
    /// <summary>
    /// Counts from 1, so a request sent without setting it asks for the first page.
    /// </summary>
    public ushort page = 1;

    public rqCountryInfo() => (Cmd, Para) = (14, 42);

    public override void Fields(Wire w) => w.Num(ref page);
}

public sealed class stCountryInfo : BaseRespond
{
    public string fightGodName = "", masterName = "", notice = "", talkline = "";

    public stCountryInfo() => (Cmd, Para) = (14, 43);

    public override void Fields(Wire w)
    {
        // Each text has its own size: 33 for the two names, 256 for the notice and 128 for the
        // talk line. A wrong size would shift all the texts behind it.
        w.Text(ref fightGodName, 33); w.Text(ref masterName, 33); w.Text(ref notice, 256); w.Text(ref talkline, 128);
    }
}

public sealed class notifyCountryLevel : AutoParsRespond
{
    public uint level, curExp;

    public notifyCountryLevel() => (Cmd, Para) = (14, 44);

    public override void Fields(Wire w) { w.Num(ref level); w.Num(ref curExp); }
}

/// <summary>
/// Has no fields of its own: the command pair alone says what is wanted.
/// </summary>
public sealed class rqCountryDonate : BaseRequest
{
    public rqCountryDonate() => (Cmd, Para) = (14, 45);
}

public sealed class rqCountryLevelup : BaseRequest
{
    public rqCountryLevelup() => (Cmd, Para) = (14, 46);
}

public sealed class notifyDonateNum : AutoParsRespond
{
    public byte moneyNum, salaryNum;

    public notifyDonateNum() => (Cmd, Para) = (14, 51);

    public override void Fields(Wire w) { w.Num(ref moneyNum); w.Num(ref salaryNum); }
}

public sealed class reqOfficialUserCmd : BaseRequest
{
    public ushort country;

    public reqOfficialUserCmd() => (Cmd, Para) = (29, 2);

    public override void Fields(Wire w) => w.Num(ref country);
}

public sealed class stRetOfficialUserCmd : AutoParsRespond
{
    /// <summary>
    /// Always three entries; no count goes ahead of them, unlike the officials below.
    /// </summary>
    public CountryLevelInfo[] countryLevelArr = new CountryLevelInfo[3];
    public byte isMyCountry, num;
    public List<OfficialInfo> officialList = [];

    public stRetOfficialUserCmd() => (Cmd, Para) = (29, 3);

    public override void Fields(Wire w)
    {
        // Count8 must come right before List, since its result tells List how many officials to
        // handle. The count is a single byte, so a message can hold no more than 255 of them.
        w.Array(countryLevelArr); w.Num(ref isMyCountry); num = (byte)w.Count8(officialList.Count); w.List(officialList, num);
    }
}

public sealed class rqMengZhuList : BaseRequest
{
    public byte type;

    public rqMengZhuList() => (Cmd, Para) = (29, 19);

    public override void Fields(Wire w) => w.Num(ref type);
}

public sealed class stMengZhuZDList : AutoParsRespond
{
    /// <summary>
    /// The entry type is a class, so the eleven places are null until a message has filled them.
    /// </summary>
    public MengZhuZDSortInfo[] list = new MengZhuZDSortInfo[11];

    public stMengZhuZDList() => (Cmd, Para) = (29, 20);

    public override void Fields(Wire w) => w.Array(list);
}

public sealed class stMengZhuZDInfo : AutoParsRespond
{
    public uint needPower, lastTime;
    public byte openState, inSort;
    public uint val;

    public stMengZhuZDInfo() => (Cmd, Para) = (29, 21);

    public override void Fields(Wire w)
    {
        // The two single bytes lie between the larger numbers. Grouping the fields by size would
        // look tidier but would misread everything after lastTime.
        w.Num(ref needPower); w.Num(ref lastTime); w.Num(ref openState); w.Num(ref inSort); w.Num(ref val);
    }
}

public sealed class stRefreshAllianceFeatNineScoreUserCmd : AutoParsRespond
{
    public ulong tempid;
    public uint score;

    public stRefreshAllianceFeatNineScoreUserCmd() => (Cmd, Para) = (132, 132);

    public override void Fields(Wire w) { w.Num(ref tempid); w.Num(ref score); }
}
