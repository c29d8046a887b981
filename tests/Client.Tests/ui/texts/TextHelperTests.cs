/*
 * Checks the helpers that turn numbers, levels, names, zones and colours into displayed text,
 * mostly as tables of input and expected output. The constructor puts the needed words into the
 * static table PrefabTextDatabase.allTexts, from which the helpers take their units and titles.
 * The last test reads the client's source files instead and makes sure that no text number is used
 * twice.
 */
using Engine;
using Xunit;

namespace Client.Tests;

[Collection("Game")]
public class TextHelperTests : GameTest
{
    public TextHelperTests()
    {
        // xUnit makes a new instance for each case, so these words are set again even after a test
        // has put others in their place.
        foreach (var (id, text) in new[] { (3646, "亿"), (3647, "万"), (3648, "兆"), (3643, "至尊{0}级"), (3654, "尊"), (4394, "区"), (4518, "神"), (4528, "圣") })
            PrefabTextDatabase.allTexts[id] = text;
    }

    [Theory]
    [InlineData(9_999, "9999", "9999", "9999")]
    [InlineData(15_500, "1万", "1.6万", "15500")]
    [InlineData(123_456_789, "1.2亿", "1.2亿", "1亿2345万")]
    [InlineData(1_999_999_999, "20亿", "20亿", "19亿9999万")]
    [InlineData(1_500_000_000_000, "15000亿", "1兆", "15000亿")]
    public void Large_numbers_are_shortened(ulong number, string plain, string shortened, string power)
    {
        // The three helpers treat the rest differently. 15500 is 1.55万: numFormat cuts it to 1,
        // numberFormat rounds it to 1.6. For 123456789 the power form gives 1亿 and 2345万 and drops
        // the last 6789.
        Assert.Equal(plain, UIMiscUtils.numFormat(number));
        Assert.Equal(shortened, UIMiscUtils.numberFormat(number, false));
        // The power form is asked only from 100 million on; below that the case expects the plain
        // digits.
        Assert.Equal(power, number < 100_000_000 ? number.ToString() : UIMiscUtils.getFormatPowerStr(number));
    }

    [Theory]
    [InlineData(19_000, "19K", "19K", "19K")]
    [InlineData(12_345, "12.3K", "12K", "12.34K")]
    [InlineData(3_499_960, "3500K", "3499K", "3,499.96K")]
    [InlineData(2_000_100_000, "2000.1M", "2000M", "2,000.10M")]
    public void Where_thousands_are_counted_a_number_is_cut_at_them(ulong number, string shortened, string whole, string score)
    {
        (PrefabTextDatabase.allTexts[3646], PrefabTextDatabase.allTexts[3647]) = ("00M", "0K");
        // The unit words carry zeros because the helpers count in 10^4 and 10^8: one of the first
        // is "10K", one of the second "100M". For 3499960 the first form rounds 3499.96 up to
        // 3500K, the whole one cuts to 3499K, and the score keeps two decimals.
        Assert.Equal((shortened, whole, score), (UIMiscUtils.numberFormat(number, false), UIMiscUtils.numberFormat(number, true), FeatNumber.Of(number, false)));
    }

    /// <summary>
    /// 12345 is 1.2345万, which lies between 1.2 and 1.3.
    /// </summary>
    [Theory]
    [InlineData(12_345, true, "1.2万")]
    [InlineData(12_345, false, "1.3万")]
    public void A_shortened_number_is_rounded_down_or_up(ulong number, bool down, string expected) => Assert.Equal(expected, UIMiscUtils.numberFormatFloorOrCeil(number, down));

    /// <summary>
    /// 370 is the last plain level and 371 counts as 1 again. 920 is 350 counted from 570, and 921
    /// starts the next band at 1. The brief form knows only one band and goes on from 370, so 921
    /// gives 551.
    /// </summary>
    [Theory]
    [InlineData(370, "370", "370", "lv370")]
    [InlineData(371, "<quad imagePath=UITexture/common/levelImg2.png size=20/>1", "至尊1级", "尊1")]
    [InlineData(920, "<quad imagePath=UITexture/common/levelImg3.png size=20/>350", "神350", "尊550")]
    [InlineData(921, "<quad imagePath=UITexture/common/levelImg4.png size=20/>1", "圣1", "尊551")]
    public void Each_band_of_levels_has_its_sign(int level, string picture, string words, string brief) =>
        Assert.Equal((picture, words, brief), (UIMiscUtils.getLevelTextPic(level, 20), UIMiscUtils.getZhiZunLv(level), UIMiscUtils.getLvStr(level)));

    /// <summary>
    /// With nothing after the dot the whole name is shown. Brackets and # become their full-width
    /// forms, so that a name cannot work as markup or as a picture tag. Null gives two empty
    /// strings.
    /// </summary>
    [Theory]
    [InlineData("S1.Ann", "Ann", "S1")]
    [InlineData("Ann", "Ann", "")]
    [InlineData("Ann.", "Ann.", "Ann")]
    [InlineData("S1.<b>[1#x]", "＜b＞［1＃x］", "S1")]
    [InlineData(null, "", "")]
    public void A_role_name_has_its_server_before_the_dot(string? name, string shown, string server) =>
        Assert.Equal((shown, server), (UIMiscUtils.getRoleShowName(name), UIMiscUtils.getRoleServerName(name)));

    /// <summary>
    /// A dot would make the part before it look like a server, and a tag would be shown with other
    /// signs, so both are refused; spaces and accents are fine.
    /// </summary>
    [Theory]
    [InlineData("Nina Ö", true)]
    [InlineData("Mr. Sm", false)]
    [InlineData("Nina.", false)]
    [InlineData("<b>Ann", false)]
    public void Nobody_takes_a_name_that_others_would_see_otherwise(string name, bool may) => Assert.Equal(may, UIMiscUtils.ShowsAsTyped(name));

    /// <summary>
    /// 13 is shown as 3 with the word for zone, while 10 and a name without a number stay as they
    /// are.
    /// </summary>
    [Theory]
    [InlineData("13.x", "3区x")]
    [InlineData("10.x", "10.x")]
    [InlineData("x", "x")]
    public void A_zone_is_shown_by_its_number(string name, string shown) => Assert.Equal(shown, UIMiscUtils.getZoneShowName(name));

    [Fact]
    public void Colours_are_read_and_written_in_hex()
    {
        // The digits run red, green, blue, alpha; 80 in hex is 128, hence 128 / 255.
        Assert.Equal(new Color(0, 1, 0, 128 / 255f), UIMiscUtils.HexToColor("00FF0080"));
        Assert.Equal("FF0000FF", UIMiscUtils.ColorToHex(Color.Red));
        // What is not hex gives the colour passed as the second argument.
        Assert.Equal(Color.White, UIMiscUtils.HexToColorOr("zz", Color.White));
    }

    /// <summary>Two people who take the next free number would change each other's wording.</summary>
    [Fact]
    public void No_two_texts_have_one_number()
    {
        var numbers = Directory.EnumerateFiles(Repository.At("src/Client"), "*Texts.cs", SearchOption.AllDirectories)
            .SelectMany(file => System.Text.RegularExpressions.Regex.Matches(File.ReadAllText(file), @"=> getText\((\d+)\)")).Select(match => match.Groups[1].Value).ToList();
        // Guards the check below: if the folder or the pattern matched nothing, there would be no
        // duplicates and the test would pass for no reason.
        Assert.True(numbers.Count > 300, $"{numbers.Count} texts");
        Assert.Empty(numbers.GroupBy(number => number).Where(same => same.Count() > 1).Select(same => same.Key));
    }
}
