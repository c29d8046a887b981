/*
 * Reads and builds numbers whose bits carry several values: single flags, merged ids and the ptVip
 * value. getPtVipValue and the Glimra readers share one bit layout, as do getMergeActIdByValue and
 * getActIdByMergeId, so both sides have to change together. Two methods stand apart: one finds the
 * level range of the account's roles, the other reads props from a buffer.
 */
namespace Client;

// Values that arrive packed into bits.
public static partial class UIMiscUtils
{
    const int Member = 8;
    const int YearlyMember = 9;
    const int LuxuryMember = 10;

    /// <summary>
    /// The helper changes only this method's copy, so the caller has to take the returned value.
    /// </summary>
    public static int SetBitState(int intValue, bool add, int bit)
    {
        BitStateUtil.SetBitState(ref intValue, add, bit);
        return intValue;
    }

    public static bool bitAnd(int a, int b) => (a & b) != 0;
    public static bool bitOr(int a, int b) => (a | b) != 0;
    public static ulong bitOr(ulong a, ulong b) => a | b;
    public static bool isBitUse(int bit, int num) => BitStateUtil.IsBitUse(bit, num);
    /// <summary>
    /// C# takes the shift count of a long modulo 64, so without the range check bit 64 would read
    /// as bit 0. Bit 63, the sign, counts as unset.
    /// </summary>
    public static bool isBitUseLong(long bit, int num) => num is >= 0 and < 63 && (bit & 1L << num) != 0;
    public static bool isBitUseLong(string bit, int num) => isBitUseLong(long.Parse(bit), num);
    public static int getBitValue(int value, int bitNum) => (value >> bitNum) & 0xFFFF;
    public static ulong getLeftBitValue(ulong value, int bitNum) => value << bitNum;
    public static long getRightBitValue(int value, int bitNum) => value >> bitNum;

    public static uint getActIdByMergeId(ulong mergeId) => (uint)(mergeId & 0xFFFF);
    /// <summary>
    /// Widened to long first, since an int shifted by 32 stays as it is. The parts 1, 2, 3 and 4
    /// give 0x102030004, from which getActIdByMergeId takes 4. An actId above 0xFFFF would carry
    /// into mgCount.
    /// </summary>
    public static ulong getMergeActIdByValue(int fzID, int cId, int mgCount, int actId) =>
        (ulong)(((long)fzID << 32) + ((long)cId << 24) + ((long)mgCount << 16) + actId);
    public static bool isMergeActId(uint actId, ulong mergeActId) => actId == getActIdByMergeId(mergeActId);
    public static ulong getSigeWarIdByValue(ulong fzId, ulong gId, ulong ald) => fzId << 24 | gId << 8 | ald;
    public static int getExcitingWarScore(int value) => value & 0xFFFFFF;

    public static string getGlimraIcon(uint ptVip, out bool isYear)
    {
        // Set before the early return, so the year flag is reported even where there is no icon.
        isYear = isYearVip(ptVip);
        if (!isGlimraVip(ptVip) && !isLuxuryVip(ptVip)) return "";
        return $"UITexture/ui_glimra/glimr_{(isLuxuryVip(ptVip) ? "s" : "n")}_{getGlimraLevel(ptVip)}.png";
    }

    public static uint getGlimraLevel(uint ptVip) => ptVip & 0xFF;
    public static bool isGlimraVip(uint ptVip) => (ptVip & 1u << Member) != 0;
    public static bool isYearVip(uint ptVip) => (ptVip & 1u << YearlyMember) != 0;
    public static bool isLuxuryVip(uint ptVip) => (ptVip & 1u << LuxuryMember) != 0;

    /// <summary>
    /// The level has to stay below 256, or it runs into the flags. Level 3 with isVip and yearVip
    /// gives 3 + 256 + 512 + 4096 = 4867, for which getGlimraIcon names glimr_n_3.png.
    /// </summary>
    public static uint getPtVipValue(int level, bool isVip, bool yearVip, bool luxuryVip) =>
        (uint)level | (isVip ? 1u << Member : 0) | (yearVip ? 1u << YearlyMember : 0) | (luxuryVip ? 1u << LuxuryMember : 0) | 4096;

    /// <summary>The highest and the lowest level among the account's roles.</summary>
    public static void getAccountLevel(out int maxLevel, out int minLevel)
    {
        maxLevel = 0;
        minLevel = 0;
        foreach (var role in DataManager.getInstance().createUserList ?? [])
        {
            if (role is not { id: not 0 }) continue;
            maxLevel = Math.Max(maxLevel, role.level);
            // 0 stands for no role seen yet; Math.Min alone would keep the minimum at 0.
            minLevel = minLevel == 0 ? role.level : Math.Min(minLevel, role.level);
        }
    }

    public static List<PropVo> parsePropList(BytesBuffer buffer, int num)
    {
        var list = new List<PropVo>();
        for (; num > 0; num--)
        {
            var item = new PropVo();
            item.unserialize(buffer);
            list.Add(item);
        }
        return list;
    }
}
