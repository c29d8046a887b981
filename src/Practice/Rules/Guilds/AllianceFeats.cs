namespace Practice;

/// <summary>The score that a player earns for the own alliance: daily tasks bring it, and whole hundreds can be exchanged.</summary>
public sealed partial class PracticeServer
{
    const int FeatShop = 6;
    const uint FeatForTask = 50, FeatForPage = 100, Page = 1004;

    void Serve(Role role, int tasks)
    {
        if (role.Alliance == 0) return;
        var earned = FeatForTask * (uint)tasks;
        SetFeat(role, role.Feat + earned);
        Tell(role, $"Your alliance will remember this: {earned} alliance points.");
    }

    void SetFeat(Role role, uint feat)
    {
        role.Feat = feat;
        role.MaxHp = MostHp(role);
        role.Hp = Math.Min(role.Hp, role.MaxHp);
        SendOwn(role);
        ToArea(role.Area, 132, 132, new BodyWriter().U64(role.Id).U32(feat));
    }

    /// <summary>What the rank that the score gives adds to an attribute.</summary>
    int Ranked(Role role, string attribute) => Listed(Data.Feats.LastOrDefault(rank => rank.Number("from") <= role.Feat)?["values"] ?? "", attribute);

    /// <summary>Each page comes with experience.</summary>
    void ExchangeFeat(Role role, uint prop, uint pages)
    {
        const ulong expRate = 2;
        if (prop != Page || pages == 0) return;
        if (IsRefused(role, (ulong)pages * FeatForPage > role.Feat ? $"That costs {(ulong)pages * FeatForPage} alliance points. You have {role.Feat}."
            : HasRoom(role, (Page, pages)) ? null : BagFull)) return;
        SetFeat(role, role.Feat - pages * FeatForPage);
        Give(role, Page, pages);
        GainExp(role, pages * expRate * RewardFor(role.Level), 0);
    }
}
