namespace Practice;

/// <summary>The records that several commands carry, field by field in wire order.</summary>
public static class Records
{
    public static BodyWriter Look(this BodyWriter w, Look look, bool onFoot = false, int reborn = 0) =>
        w.U32(onFoot ? 0 : look.Horse).U32(look.Body).U32(look.Hand).U32(look.Trump).U8(0)
            .U32(look.BodyEffect).U32(look.WeaponEffect).U32(look.Flag).U8(reborn).U32(look.Guard).U32(look.SmallMount).U32(0).U32(look.MapModel).U32(look.MkModel)
            .U32(0).U32(0).U32(look.Soul);

    public static BodyWriter RoleList(Account account)
    {
        var w = new BodyWriter();
        var packed = account.Roles.OrderBy(r => r.Slot).Take(4).ToList();
        for (var i = 0; i < 4; i++) w.Selectable(i < packed.Count ? packed[i] : null);
        for (var i = 0; i < 4; i++) w.U8(i < packed.Count ? packed[i].Vip : 0).U32(i < packed.Count ? packed[i].Level * 100 : 0);
        return w.U8(packed.Count).U8(account.DirectEnter ? 1 : 0);
    }

    public static BodyWriter NewRole(Role role) => new BodyWriter().Selectable(role).U8(role.Vip).U32(role.Level * 100);

    static BodyWriter Selectable(this BodyWriter w, Role? role) => role is null
        ? w.Zeros(213)
        : w.U64(role.Id).Fix(role.Name, 33).U16(role.Job).U16(role.Level).U32(role.MapId).Fix("", 33).U16(1).U16(role.Slot)
            .U32(role.CreatedAt).U16(role.Face).U32(role.Hair).Look(role.Look, role.OnFoot, role.Reborn).Fix("Coast", 33).U32(0).U32(0).U32(0).U16(1).U16(31).U32(0).U16(0);

    /// <summary>A player comes into view, or has changed since.</summary>
    public static BodyWriter Appearance(Role role, bool again) => new BodyWriter().U8(again ? 1 : 0).Player(role);

    /// <summary>What changes with clothes and mounts.</summary>
    public static BodyWriter NewLook(Role role) => new BodyWriter().U64(role.Id).Look(role.Look, role.OnFoot, role.Reborn).U16(1000).U16(role.Speed).U16(0);

    /// <summary>Somebody uses a skill, at a target or on the spot.</summary>
    public static BodyWriter Cast(Being from, Being? target, uint skill, ulong attack)
    {
        var at = target ?? from;
        return new BodyWriter().U32(0).U8(target is null ? 0 : 1).U8(target?.Kind ?? 0).U64(target?.Id ?? 0).U8(from.Kind).U64(from.Id).U32(skill)
            .U16((int)at.X).U16((int)at.Y).U16(from.Rotation).U8(0).U8(2).U8(0).U16((int)from.X).U16((int)from.Y).U64(attack).U8(0);
    }

    /// <summary>A player as others see it.</summary>
    public static BodyWriter Player(this BodyWriter w, Role role)
    {
        w.Known(role).F32(role.X).F32(role.Y).U16(role.Rotation).U32(0).U32(0);
        return w.StatesAndRide(role);
    }

    /// <summary>A player of whom all but the place may have changed.</summary>
    public static BodyWriter Renewed(Role role) => new BodyWriter().Known(role).StatesAndRide(role);

    /// <summary>Both counts stand before both lists.</summary>
    static BodyWriter StatesAndRide(this BodyWriter w, Role role)
    {
        w.U8(role.States.Count).U8(Seat(role)).U8(Guests(role)).StatesOf(role);
        return Guests(role) == 0 ? w : w.U64(role.RidesWith!.Id);
    }

    /// <summary>Whether the role steers a mount for two, or sits behind, and who is its guest.</summary>
    public static BodyWriter Ride(this BodyWriter w, Role role)
    {
        w.U8(Seat(role)).U8(Guests(role));
        return Guests(role) == 0 ? w : w.U64(role.RidesWith!.Id);
    }

    static int Seat(Role role) => role.RidesWith is null ? 0 : role.Steers ? 1 : 2;
    static int Guests(Role role) => Seat(role) == 1 ? 1 : 0;

    /// <summary>A player looked at closely, with what it wears.</summary>
    public static BodyWriter Watched(this BodyWriter w, Role role, Numbers numbers, ulong power, int itemTail)
    {
        const int Refines = 12 * 4 * 12, DragonBalls = 7 * 6, Worn = 2;
        var things = role.Items.FindAll(i => i.Grid == Worn);
        w.Known(role).U32(numbers.Attack).U32(numbers.Defence).U32(numbers.Piercing).U32(numbers.Critical).U32(numbers.Toughness).U64(role.Exp).U64(0).U64(power).Zeros(Refines + DragonBalls);
        w.U8(things.Count);
        foreach (var item in things) w.Item(item, role.Name, itemTail);
        return w;
    }

    static BodyWriter Known(this BodyWriter w, Role role) =>
        w.U64(role.Id).Fix(role.Name, 33).Fix("", 33).U8(0).U16(role.Job).U16(role.Job).U8(role.Vip).U8(role.Job % 2).U16(role.Hair).U16(0).U16(0).U16(0)
            .Look(role.Look, role.OnFoot, role.Reborn).U16(1000).U16(role.Speed).U16(0).U16(1).U16(31).U16(0).U32(role.Run.Kills).U8(1).U8(0).U16(role.Level).U32(0)
            .U64(role.GuildId).U8(role.Office).U8(0).U8(0).Fix(role.Guild, 33).Fix("", 33).U8(role.Alliance).U8(0).U8(role.Team == 0 ? 0 : 1).U64(role.Hp).U64(role.MaxHp)
            .U32(role.HallMember).U32(0).U8(0).U8(0).U32(role.Score).U64(0).U32(0).U32(0).U32(role.Team).U8(0).U8(role.ShipRank).U16(0).U16(0).U8(0).U32(role.Feat).U8(0).U8(0).U8(0);

    public static BodyWriter Npc(this BodyWriter w, Monster m, bool born)
    {
        w.U64(m.Id).U32(m.What.Id).U16(m.Speed).U16(m.Rotation).U16(m.Level).U64(m.Hp).U64(m.MaxHp).U8(0).U8(0).U8(0).U64(0).U64(0)
            .U16((short)m.X).U16((short)m.Y).U8(born ? 1 : 0).U8(0).U8(m.States.Count);
        return w.StatesOf(m);
    }

    /// <summary>One side of a duel, 198 bytes.</summary>
    public static BodyWriter Duellist(this BodyWriter w, int place, int type, ulong id, string name, string guild, int job, int hair, int level, Look look, ulong hp) =>
        w.U16(place).U8(type).U64(id).Fix(name, 33).Fix(guild, 33).U8(1).U8(job).U8(job % 2).U8(hair).U16(level).U64(0).Zeros(33).Look(look).U32(0).U32(31).U32((long)hp);

    public static BodyWriter Grave(this BodyWriter w, string killer, int seconds) => w.Fix(killer, 33).U8(1).U32(seconds).U8(1);

    /// <summary>Whom a boss belongs to; nobody without an owner.</summary>
    public static BodyWriter Owner(this BodyWriter w, Role? owner, uint boss) => w.U8(owner is null ? 0 : 1).U64(owner?.Id ?? 0).Fix(owner?.Name ?? "", 33)
        .U64(owner?.Id ?? 0).U16(1).U16(owner?.Level ?? 0).U8(owner?.Job ?? 0).U64(100).U32(boss);

    /// <summary>Whose pet it is, in front of its own record: one that speaks, or a child on a small mount.</summary>
    public static BodyWriter Pet(this BodyWriter w, Monster pet, Role master, bool child) => w.U64(pet.Id).U32(1).Fix(pet.What.Name, 33).Fix(master.Name, 33).U8(1)
        .U64(master.Id).U32(31).U8(child ? 16 : 10).U8(1).U16(1).U32(child ? 1 : 0).U32(child ? 1 : 0).Fix(master.Guild, 33);

    /// <summary>Whose looks it has, in front of its own record: a king stands there in gold, whoever else is honoured in stone. Doubles come without companions.</summary>
    public static BodyWriter Alike(this BodyWriter w, Monster who, Role model, bool king, bool isDouble) => w.U64(who.Id).U8(model.Job)
        .Look(isDouble ? new() { Body = model.Look.Body, Hand = model.Look.Hand, Flag = model.Look.Flag } : new() { Body = (king ? 410u : 400u) + (uint)model.Job, Hand = (king ? 430u : 420u) + (uint)model.Job }, true)
        .Fix(model.Name, 33).U64(model.Id).U16(1).U16(31).U8(1).U8(0).U64(model.GuildId).Fix(model.Guild, 33).U16(0).U32(isDouble ? 0 : king ? 1 : 2)
        .U8(king ? 1 : 0).U8(isDouble ? 1 : 0).U8(isDouble ? 3 : 0);

    static BodyWriter StatesOf(this BodyWriter w, Being being)
    {
        foreach (var state in being.States.Keys) w.U16(state);
        return w;
    }

    /// <summary>The 347 fixed bytes of an item and its configured tail.</summary>
    public static BodyWriter Item(this BodyWriter w, Item item, string owner, int tail)
    {
        const int GemSlots = 6, GemSize = 9, RollSlots = 4, InbornSlots = 9, Material = 8;
        w.U32(item.ThisId).U32(item.PropId).Fix(owner, 33).U32(item.Count).U32(item.Grid).U32(0).U16(0).U16(item.Slot).U8(item.Bound ? 1 : 0)
            .U32(100).U32(item.Due).U16(item.Level).Zeros(19);
        foreach (var gem in item.Gems) w.U8(1).U16((int)(gem % 100)).U32(gem).U16(0);
        w.Zeros((GemSlots - item.Gems.Count) * GemSize).Zeros(GemSlots * GemSize);
        return w.Rolls(item.Rolls, RollSlots).U16(item.SuitLevel).Zeros(10).U16(item.Stars).Rolls(item.Inborn, InbornSlots).Zeros(Material).Zeros(tail);
    }

    static BodyWriter Rolls(this BodyWriter w, List<Roll> rolls, int slots)
    {
        const int Size = 10;
        foreach (var roll in rolls) w.U16(roll.Kind).U32(roll.Value).U32(0);
        return w.Zeros((slots - rolls.Count) * Size);
    }

    /// <summary>When a membership ends: never, if there is one.</summary>
    public static uint EndOf(Role r) => r.Vip > 0 ? int.MaxValue : 0u;

    /// <summary>The own player's numbers, 288 bytes.</summary>
    public static BodyWriter Own(Role r, ulong nextExp, Numbers now)
    {
        var w = new BodyWriter().U64(r.Id).U16(r.Level).U64(r.Hp).U64(r.MaxHp).U32((uint)r.HealsInFight).U32(100).U32(100).U32(5).U32(now.Attack).U32(now.Defence)
            .U32(now.Piercing).U32(now.Critical).U32(now.Toughness).Zeros(2 * 4).U32(now.CriticalRate).Zeros(7 * 4).U32(now.DodgeRate).U16(r.Speed).Zeros(3 * 4).U64(r.Exp).U64(nextExp).U64(nextExp * 10).U32(0)
            .U8(1).U8(r.Alliance).U8(0).U8(r.Alliance).U8(r.PkMode)
            .U32(r.Gold).U32(0).U32(r.Salary).U32(r.Money).U32(r.Money).U32(0).U16(0).U32(60).U8(r.Vip).U32(0).U32(EndOf(r)).U32(r.HallMember)
            .Zeros(46).U8(r.Reborn).Zeros(5).U32(r.Feat);
        return w.Zeros(288 - w.Length);
    }

    public static BodyWriter MapInit(Area area, Role role) => new BodyWriter().U32(area.TempId(1)).U32(area.Ground.Width).U32(area.Ground.Height)
        .Fix(area.Name, 33).Fix(area.File, 33).Fix("Coast", 33)
        .U16((int)role.X).U16((int)role.Y).U8(129).U8(area.Type).Fix("", 33).U32(0).U8(area.Flag).U32(role.Step);

    /// <summary>The server's clock at UTC+8. Server and continent opened five days ago.</summary>
    public static BodyWriter Time(uint now, int newDay)
    {
        var opened = now - 5 * 86400;
        return new BodyWriter().U32(now).U32(opened).U32(opened).U32(opened).U32(newDay).U32(opened).U32(opened)
            .U32(0).U32(0).U32(opened).U32(0).U32(0).I64(-Clock.Zone);
    }

    public static BodyWriter Skill(this BodyWriter w, uint id, int level, ulong lastUse, IReadOnlyList<(uint Id, int Level)> subSkills)
    {
        const int places = 4;
        w.U32(id).U16(level).U64(lastUse);
        for (var i = 0; i < places; i++)
        {
            var (sub, height) = i < subSkills.Count ? subSkills[i] : default;
            w.U32(sub).U16(height);
        }
        return w.U64(0).U64(0);
    }
}
