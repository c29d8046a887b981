/*
 * Lets a role grow: rebirth by level, skills for money, sub-skills for pages. HandleSkills passes
 * a client's wish to Raise or RaiseSubSkill, which check first, take the price last and then
 * change role.Skills or role.SubSkills; SendSkill shows the client the new state. SubSkillsOf
 * reads the sub-skill levels back for SendSkill and for Adds.
 */
namespace Practice;

// Skills get better for money, their sub-skills for things.
public sealed partial class PracticeServer
{
    const int Rebirths = 3, LevelsForRebirth = 30, StrengthOfRebirth = 10;

    /// <summary>
    /// The level needed grows with each rebirth: 30 for the first, 60 for the second, 90 for the
    /// third, and a fourth is refused. The level itself isn't changed here.
    /// </summary>
    void BeReborn(Role role)
    {
        if (IsRefused(role, role.Dead ? Fallen : role.Reborn >= Rebirths ? "That was the last time"
            : role.Level < LevelsForRebirth * (role.Reborn + 1) ? $"You can be reborn from level {LevelsForRebirth * (role.Reborn + 1)} on" : null)) return;
        role.Reborn++;
        SendOwn(role);
    }

    const int RaisePrice = 50, RaisePriceUp = 10;
    const int SubSkillLevels = 3, SubSkillPlaces = 2;
    const uint LorePage = 1004;
    /// <summary>Pages for each level of a sub-skill.</summary>
    static readonly uint[] pages = [1, 3, 6];
    /// <summary>Levels of a skill that let it hit harder by a tenth each.</summary>
    static readonly int[] breaks = [5, 10, 20];

    bool HandleSkills(Role role, Frame frame, BodyReader body)
    {
        switch (frame.Key)
        {
            case "4/18":
                Raise(role, body.U32());
                return true;
            case "4/19":
                RaiseSubSkill(role, body.U32(), body.U8());
                return true;
            default:
                return false;
        }
    }

    void Raise(Role role, uint skill)
    {
        if (!role.Skills.TryGetValue(skill, out var level)) return;
        // The price grows with the square of the present level: 60 at level 1, 140 at level 3,
        // 1050 at level 10.
        var price = (uint)(RaisePrice + RaisePriceUp * level * level);
        var refusal = level >= role.Level ? "A skill can't be higher than your own level" : null;
        // Pay stands after the && so that a refused role loses no money.
        var raised = !IsRefused(role, refusal) && Pay(role, price, 0);
        if (raised)
        {
            role.Skills[skill] = level + 1;
            SendSkill(role, skill);
        }
        role.Session?.Send(4, 80, new BodyWriter().U32(skill).U8(raised ? 1 : 0).U32(raised ? price : 0).U32(0).U32(0));
    }

    void RaiseSubSkill(Role role, uint skill, uint place)
    {
        if (!role.Skills.ContainsKey(skill) || SubSkillAt(skill, place) == 0) return;
        // Skill and place share one number: skill 12 with place 1 gives 121. SubSkillsOf has to
        // build the key in the same way.
        var key = skill * 10 + place;
        var level = role.SubSkills.GetValueOrDefault(key);
        // The level is tested before pages is read, as level 3 would be past its end.
        if (IsRefused(role, level >= SubSkillLevels ? "This can't get any better"
            : TakeKind(role, LorePage, pages[level]) ? null : $"It takes {pages[level]} of {What(LorePage)?["name"]}")) return;
        role.SubSkills[key] = level + 1;
        SendSkill(role, skill);
    }

    /// <summary>All jobs have the same ones; 0 for none.</summary>
    uint SubSkillAt(uint skill, uint place) =>
        Data.Skills.FirstOrDefault(s => s.Value.Has("of") && s.Value.Int("of") == skill % 100 && s.Value.Int("place") == place).Key;

    (uint Id, int Level)[] SubSkillsOf(Role role, uint skill)
    {
        // A place not learnt stays (0, 0), so the index is still the place, and Adds skips it by
        // its zero Id.
        var known = new (uint, int)[SubSkillPlaces];
        for (var place = 0u; place < SubSkillPlaces; place++)
            if (role.SubSkills.TryGetValue(skill * 10 + place, out var level)) known[place] = (SubSkillAt(skill, place), level);
        return known;
    }

    void SendSkill(Role role, uint skill) =>
        role.Session?.Send(4, 13, new BodyWriter().U8(1).U8(1).Skill(skill, role.Skills[skill], LastUse(role, skill), SubSkillsOf(role, skill)));

    /// <summary>What the sub-skills of a skill add to it.</summary>
    double Adds(Role role, uint skill, string what) => SubSkillsOf(role, skill).Sum(s => s.Id == 0 ? 0 : Data.Skills[s.Id].Number(what) * s.Level);

    /// <summary>What all known skills add by themselves.</summary>
    double Has(Role role, string what) => role.Skills.Keys.Sum(s => Data.Skills.GetValueOrDefault(s)?.Number(what) ?? 0);

    void Heal(Role role, double percent)
    {
        // The share is one of MaxHp and loses its fraction: 5 percent of 250 gives 12.
        role.Hp = Math.Min(role.MaxHp, role.Hp + (ulong)(role.MaxHp * percent / 100));
        SendHp(role);
    }
}
