/*
 * Gathers the player's melting progress with the table rows of the present and the next level, and
 * writes level, power and progress bar to a page. The lookups happen in the constructor, so a page
 * creates a new value for each refresh.
 */
namespace Client;

/// <summary>How far the player has come with melting, as both pages show it.</summary>
readonly struct MeltingLevel
{
    static readonly MeltingCfgVo nothing = new();

    public readonly RtMeltEquipInfoRspdCmd Info = RonglianManager.getInstance().meltInfo;
    public readonly MeltingCfgVo Now;
    /// <summary>Null at the highest level.</summary>
    public readonly MeltingCfgVo? Next;

    public MeltingLevel()
    {
        var melting = RonglianManager.getInstance();
        (Now, Next) = (melting.getMeltVo((int)Info.level) ?? nothing, melting.getMeltVo((int)Info.level + 1));
    }

    /// <summary>
    /// With 50 of 200 experience this gives 25. 100L makes the product a long, so large values
    /// don't overflow. Without a next level, or when that needs no experience, the bar is full.
    /// </summary>
    public int Percentage => Next is { exp: > 0 } ? (int)(Info.exp * 100L / Next.exp) : 100;
    public uint Power => PowerCalculator.getBaseFightCapacity(Now, false);

    public void ShowOn(Component page, string folder, string bar, Text? level, Text? power)
    {
        level.OrNull()?.Value = Info.level.ToString();
        power.OrNull()?.Value = Power.ToString();
        if (page.Part(folder + bar) is { } found) found.GetOrAdd<UIProgressbar>().SetPercentage(Percentage);
        if (page.Part<Text>($"{folder}{bar}/Text") is not { } text) return;
        text.Owner.Active = Next != null;
        text.Value = $"{Info.exp}/{Next?.exp}";
    }
}
