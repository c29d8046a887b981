namespace Practice;

/// <summary>Dungeons: whoever has a task there is let in, fights wave after wave, and is led out after the last.</summary>
public sealed partial class PracticeServer
{
    const double BetweenWaves = 2;
    const int WayOut = 15;

    void EnterDungeon(Role role, int map)
    {
        if (role.Area?.Type != 0 || !Data.Dungeons.ContainsKey(map)) return;
        if (IsRefused(role, role.Dead ? Fallen
            : role.Tasks.Exists(t => !IsDone(t) && StepOf(t) is { Kind: "clear" } step && step.Who == map) ? null : "Only whoever has a task there is let in")) return;
        // Nothing is left to fight where others have come to the end.
        var line = 0;
        while (AreaOf(map, line) is { Roles.Count: > 0 } area && IsOver(area)) line++;
        Travel(role, map, line, 0, 0);
    }

    bool IsOver(Area area) => area.Wave > WavesOf(area).Length;

    /// <summary>The first wave is there before anybody looks.</summary>
    void Prepare(Area area)
    {
        area.Monsters.Clear();
        area.Drops.Clear();
        area.Wave = 0;
        SendIn(area, WavesOf(area)[0]);
    }

    /// <summary>Whoever has lost the connection for a moment finds the dungeon as it was.</summary>
    bool GoesOn(Area area, Role role)
    {
        if (area.Roles.Count == 0 && (area.Wave == 0 || Clock.Running - role.GoneAt >= Patience)) return false;
        if (IsOver(area)) LeadOut(area, role);
        // The last of a wave may have fallen while nobody was there.
        else At(BetweenWaves, () => NextWave(area));
        return true;
    }

    string[] WavesOf(Area area) => Data.Dungeons[area.Id]["waves"].Split(' ');

    void SendIn(Area area, string wave)
    {
        const int nearest = 6, farthest = 12;
        var (kind, count) = Pile(wave);
        area.Wave++;
        for (var i = 0; i < count; i++)
        {
            var (sin, cos) = Math.SinCos(i * 2 * Math.PI / count + area.Wave);
            var far = random.Next(nearest, farthest);
            var (x, y) = area.Ground.Near((int)(area.Gate.X + far * sin), (int)(area.Gate.Y + far * cos));
            AddMonster(area, Data.Npcs[kind], x, y, 180, true);
        }
    }

    void NextWave(Area area)
    {
        var waves = WavesOf(area);
        if (area.Roles.Count == 0 || IsOver(area) || area.Monsters.Exists(m => m is { Dead: false, What.Fights: true })) return;
        if (area.Wave < waves.Length) SendIn(area, waves[area.Wave]);
        else End(area);
        ToArea(area, 31, 42, new BodyWriter().U8(area.Wave).U8(waves.Length).U8(WayOut));
    }

    /// <summary>Whoever lacks the line is led out when he is back.</summary>
    void End(Area area)
    {
        area.Wave++;
        foreach (var role in accounts.Values.SelectMany(account => account.Roles))
            if (TakesPart(role, area)) Progress(role, "clear", (uint)area.Id);
        foreach (var role in area.Roles) LeadOut(area, role);
    }

    // Whoever has come back meanwhile has begun anew.
    void LeadOut(Area area, Role role) => At(WayOut, () =>
    {
        if (role.Area == area && IsOver(area)) Travel(role, 100, 0, 0, 0);
    });
}
