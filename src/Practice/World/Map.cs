using System.Buffers.Binary;
using System.Globalization;

namespace Practice;

/// <summary>A kind of monster, person or plant, with the numbers that only the server needs.</summary>
public sealed record NpcKind(uint Id, string Name, int Type, int Level, ulong Hp, int Damage, int Speed, uint Skill, int Exp, string Drops, string Talk, bool Fights, int[] To, uint Wakes, float Radius)
{
    public static NpcKind From(Row r) => new((uint)r.Number("id"), r["name"], r.Int("type"), r.Int("level", 1), (ulong)r.Number("hp", 100), r.Int("damage", 5),
        r.Int("speed", 400), (uint)r.Number("skill", 901), r.Int("exp", 10), r["drops"], r["talk"], r.Int("fights") != 0, [.. r["to"].Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)], (uint)r.Number("wakes"), (float)r.Number("radius"));
}

/// <summary>A scene's ground: which cells are free, and what the map picture placed on it.</summary>
public sealed class Ground
{
    readonly string cells;
    short[] tiles;

    public Ground(string folder, string name)
    {
        Spawns = [.. Row.Load(Path.Combine(folder, name + ".spawn"))];
        cells = Path.Combine(folder, name + ".tile");
        tiles = new short[Width * Height];
        ReadCells();
    }

    public int Width { get; private set; } = 200;
    public int Height { get; private set; } = 200;
    public List<Row> Spawns { get; }

    /// <summary>Also when the map editor has written them anew. Without a file all is free.</summary>
    public void ReadCells()
    {
        if (!File.Exists(cells)) return;
        var bytes = File.ReadAllBytes(cells);
        Width = BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(8));
        Height = BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(12));
        tiles = new short[Width * Height];
        for (var i = 0; i < tiles.Length; i++) tiles[i] = BinaryPrimitives.ReadInt16LittleEndian(bytes.AsSpan(16 + i * 2));
    }

    public bool Free(float x, float y) =>
        x >= 0 && y >= 0 && x < Width && y < Height && (tiles[(int)y * Width + (int)x] & 1) == 0;

    public bool FreeLine(float fromX, float fromY, float toX, float toY)
    {
        var steps = (int)Math.Ceiling(Math.Max(Math.Abs(toX - fromX), Math.Abs(toY - fromY)) * 2);
        for (var i = 1; i <= steps; i++)
        {
            var t = (float)i / steps;
            if (!Free(fromX + (toX - fromX) * t, fromY + (toY - fromY) * t)) return false;
        }
        return Free(toX, toY);
    }

    /// <summary>Whether a step may lead from one place to another. Between two reports a walker may have turned a corner.</summary>
    public bool FreeStep(float fromX, float fromY, float toX, float toY)
    {
        const int Detour = 2, Longest = 40;
        (int X, int Y) from = ((int)fromX, (int)fromY), to = ((int)toX, (int)toY);
        var most = Math.Abs(to.X - from.X) + Math.Abs(to.Y - from.Y) + Detour;
        if (FreeLine(fromX, fromY, toX, toY)) return true;
        if (most > Longest) return false;
        HashSet<(int X, int Y)> seen = [from], edge = [from];
        for (var i = 0; i < most && !seen.Contains(to); i++)
            edge = [.. edge.SelectMany(Beside).Where(c => Free(c.X, c.Y) && seen.Add(c))];
        return seen.Contains(to);
    }

    static (int X, int Y)[] Beside((int X, int Y) c) => [(c.X + 1, c.Y), (c.X - 1, c.Y), (c.X, c.Y + 1), (c.X, c.Y - 1)];

    /// <summary>The free cell nearest to a wanted place, so that nobody is put into a wall.</summary>
    public (float X, float Y) Near(float x, float y)
    {
        (x, y) = (Math.Clamp(x, 0, Width - 1), Math.Clamp(y, 0, Height - 1));
        for (var ring = 0; ring < Math.Max(Width, Height); ring++)
            for (var dy = -ring; dy <= ring; dy++)
                for (var dx = -ring; dx <= ring; dx += Math.Abs(dy) == ring || ring == 0 ? 1 : ring * 2)
                    if (Free(x + dx, y + dy)) return (x + dx, y + dy);
        return (x, y);
    }
}

/// <summary>One map row on one line, with everybody who is on it.</summary>
public sealed class Area(Row row, Ground ground, int line, int mirror)
{
    const int Fighting = 1, Sea = 1;
    /// <summary>A copy of a map in which one is by oneself.</summary>
    public const int Quiet = 1;

    public int Id { get; } = row.Int("id");
    public string Name { get; } = row["name"];
    public string File { get; } = row["file"];
    public int Type { get; } = mirror > 0 ? mirror : row.Int("type");
    public bool IsQuiet => mirror == Quiet;
    public bool MayRide => mirror == 0 && !AtSea;
    public int Flag { get; } = row.Int("flag");
    public bool Pk { get; } = row.Int("shown") == Fighting;
    public bool AtSea { get; } = (row.Int("marks") & Sea) != 0;
    public (float X, float Y) Gate { get; } = (row.Int("x"), row.Int("y"));
    public int Line => line;
    public Ground Ground => ground;
    public List<Role> Roles { get; } = [];
    public List<Monster> Monsters { get; } = [];
    public List<Drop> Drops { get; } = [];
    /// <summary>Of a dungeon: how many waves have come.</summary>
    public int Wave { get; set; }

    public uint TempId(int country) => (uint)((country << 28) | (Id << 12) | line);

    /// <summary>Where a role arrives that is sent to a place: there, or beside whoever stands there.</summary>
    public (float X, float Y) PlaceFor(Role role, (float X, float Y) goal)
    {
        const int apart = 2, farthest = 8;
        var (x, y) = ground.Near(goal.X, goal.Y);
        for (var ring = 0; ring <= farthest; ring += apart)
            for (var dy = -ring; dy <= ring; dy += apart)
                for (var dx = -ring; dx <= ring; dx += Math.Abs(dy) == ring || ring == 0 ? apart : ring * 2)
                    if (ground.Free(x + dx, y + dy) && ground.FreeLine(x, y, x + dx, y + dy) && !Roles.Exists(r => r != role && r.Distance(x + dx, y + dy) < apart))
                        return (x + dx, y + dy);
        return (x, y);
    }

    public bool InSafeZone(float x, float y) => ground.Spawns.Any(s =>
        s.Words is ["zone", "1", "at", var at, "size", var size] && Contains(at, size, x, y));

    static bool Contains(string at, string size, float x, float y)
    {
        var (cx, cy) = Cell(at);
        var cut = size.Split('x');
        var w = float.Parse(cut[0], CultureInfo.InvariantCulture) / 2;
        var h = float.Parse(cut[1], CultureInfo.InvariantCulture) / 2;
        return Math.Abs(x - cx) <= w && Math.Abs(y - cy) <= h;
    }

    public static (float X, float Y) Cell(string text)
    {
        var cut = text.Split(',');
        return (float.Parse(cut[0], CultureInfo.InvariantCulture), float.Parse(cut[1], CultureInfo.InvariantCulture));
    }
}
