/*
 * Gives readable names to the numbered texts of the interface. Each property asks getText,
 * imported from PrefabTextDatabase, anew on every read, so nothing is looked up when the class is
 * loaded and nothing is kept here.
 */
using static Client.PrefabTextDatabase;

namespace Client;

static class UITexts
{
    public static string NothingWrittenAboutThis => getText(3566);
    public static string PeakLevel => getText(3643);
    /// <summary>
    /// The numbers are keys into the text table and follow no order of size: hundred millions has
    /// 3646, ten thousands 3647 and trillions 3648.
    /// </summary>
    public static string HundredMillions => getText(3646);
    public static string TenThousands => getText(3647);
    public static string Trillions => getText(3648);
    public static string Peace => getText(3649);
    public static string Everyone => getText(3650);
    public static string Force => getText(3651);
    public static string Guild => getText(3652);
    public static string Camp => getText(3653);
    public static string Peak => getText(3654);
    public static string NeedsRebirth => getText(3783);
    public static string Nobody => getText(3803);
    /// <summary>
    /// The keys have gaps, so a new text needs its own key from the table, not the next number.
    /// </summary>
    public static string LeastNumber => getText(3982);
    public static string MostNumber => getText(3983);
    public static string InHours => getText(4094);
    public static string PageStillLocked => getText(4095);
    public static string Alliance => getText(4386);
    public static string AfterZone => getText(4394);
    public static string Team => getText(4425);
    public static string Duel => getText(4465);
    public static string NotOnForeignServer => getText(4517);
    public static string Star => getText(4518);
    public static string Legend => getText(4528);
    public static string NameTooLong => getText(9004);
    public static string NameOfMarks => getText(9005);
}
