/*
 * Turns a parsed map into what stands on it: solids to draw, solids that stop the player, tufts of
 * grass, water sheets and the grid of cells. The constructor reads colours, sun and hills, and
 * gives one shared Solid, hand, to the makers of houses, plants and things. Build lets them draw
 * into it and moves the result on to a map piece, a house or a roofed thing, noting blocked,
 * opened and raised cells on the way. Cells reads those notes and adds to High and Low, so it
 * belongs after Build, while Water, Surface and ColorFromAbove need only the constructor.
 */
using System.Numerics;
using Client;
using Engine;

namespace ContentTool;

/// <summary>A house that one can enter; its roof fades while somebody is below it.</summary>
sealed record OpenHouse(Solid Roof, Solid Walls, Area Inside);

/// <summary>A house that fades while it hides the player, with the space inside its walls.</summary>
sealed record ClosedHouse(Solid Looks, Bounds Walls);

/// <summary>Something whose light is baked. The market is younger than the town, and scenes of the past leave it away.</summary>
sealed record RoofedThing(string Name, Solid Looks);

/// <summary>The land of a map with everything that stands on it.</summary>
sealed class MapLand
{
    public const float PieceSize = 25;

    readonly MapSource map;
    /// <summary>
    /// The makers below draw into this one solid, so whoever calls them has to move the result out
    /// before something that belongs elsewhere is drawn.
    /// </summary>
    readonly Solid hand = new();
    readonly Houses houses;
    readonly Plants plants;
    readonly Things things;
    /// <summary>
    /// Keys here and in the two sets below are (x, y), while the grid that Cells returns is indexed
    /// [y, x]. Flags of things that overlap are joined.
    /// </summary>
    readonly Dictionary<(int, int), TileBlockType> blocked = [];
    readonly HashSet<(int, int)> opened = [];
    // Where one stands on something.
    readonly HashSet<(int, int)> raised = [];
    readonly Color grass, lush, stone, joint, dirt, sand, rock;

    public MapGround Ground { get; }
    public Vector3 Sun { get; }
    public Solid Walls { get; } = new();
    /// <summary>What stops whoever walks by hand.</summary>
    public Solid High { get; } = new();
    /// <summary>The same for shores and fences, which one can jump over.</summary>
    public Solid Low { get; } = new();
    /// <summary>Boards to walk on. Like the ground, they take the own player's shadow.</summary>
    public Solid Floors { get; } = new();
    /// <summary>
    /// Sorted by X and then Y, so going through the pieces doesn't depend on the order in which
    /// they were filled.
    /// </summary>
    public SortedDictionary<(int X, int Y), Solid> Pieces { get; } = [];
    public List<Tuft> Grass { get; } = [];
    public List<OpenHouse> OpenHouses { get; } = [];
    public List<ClosedHouse> Houses { get; } = [];
    public List<RoofedThing> RoofedThings { get; } = [];

    public MapLand(MapSource map)
    {
        this.map = map;
        // Without a ground row a blank one stands in, so that the lookups below fall back to the
        // defaults written beside them.
        var look = map.Rows.Find(r => r.Words is ["ground"]) ?? new SourceRow(map.File, 1);
        Ground = new(map, MapSource.Number(look, "hills", 1));
        (grass, lush) = (MapSource.Tint(look, "grass", "#93B653"), MapSource.Tint(look, "lush", "#5F9142"));
        (stone, joint) = (MapSource.Tint(look, "stone", "#CFC3AC"), MapSource.Tint(look, "joint", "#8D8272"));
        (dirt, sand, rock) = (MapSource.Tint(look, "dirt", "#B58F62"), MapSource.Tint(look, "sand", "#E8D5A0"), MapSource.Tint(look, "rock", "#9C9184"));
        var sun = map.Rows.Find(r => r.Words is ["sun", ..]) ?? throw new ContentException(map.File, 1, "a map needs a line: sun from 0.8,0.25 height=0.95");
        var from = MapSource.Place(sun, "from");
        // The pair after "from" gives X and Z, and the height goes between them as Y. The vector
        // is not brought to length one here.
        Sun = new(from.X, MapSource.Number(sun, "height", 0.95f), from.Y);
        plants = new(hand, Ground)
        {
            Leaves = look.Find("leaves") is { } leaves
                ? [.. leaves.Split(',').Select(l => Color.FromHex(l))]
                : [Color.FromHex("76A845"), Color.FromHex("5E9440"), Color.FromHex("93B650")],
            Needles = MapSource.Tint(look, "needles", "#3F7350"),
        };
        houses = new(hand, Walls, Ground);
        things = new(hand, Ground, plants);
    }

    public string GroundColors => string.Concat(
        new[] { ("_Grass", grass), ("_Lush", lush), ("_Stone", stone), ("_Joint", joint), ("_Dirt", dirt), ("_Sand", sand), ("_Rock", rock) }
            .Select(c => $"{c.Item1} #{c.Item2.ToHex()}\n"));

    /// <summary>Puts what was just made into the piece of the map where it stands.</summary>
    void Done(float x, float y)
    {
        // Floor and not a bare cast, because trees also stand west and south of the grid: x = -3
        // gives -0.12 and so piece -1, where a cast would put it into piece 0 with what stands at
        // 3.
        var key = ((int)MathF.Floor(x / PieceSize), (int)MathF.Floor(y / PieceSize));
        if (!Pieces.TryGetValue(key, out var piece)) Pieces[key] = piece = new();
        // Marking works on what is still in hand, so it has to come before the move.
        hand.MarkTallThings(Ground);
        hand.MoveTo(piece);
    }

    /// <summary>
    /// Takes what is in hand into a solid of its own instead of a map piece. The number counts
    /// roofed things of all names together: a stall and then a tent become stall_1 and tent_2, so
    /// changing the order of rows changes the names.
    /// </summary>
    void Roofed(string name)
    {
        var looks = new Solid();
        hand.MarkTallThings(Ground, flatRoof: name == "stall");
        hand.MoveTo(looks);
        RoofedThings.Add(new($"{name}_{RoofedThings.Count + 1}", looks));
    }

    /// <summary>
    /// Meant to run once, since it adds to lists and sets that are not emptied. Rows come before
    /// the tiles, because Sow asks Taken whether a thing or fence already blocks the spot where a
    /// tuft would grow.
    /// </summary>
    public void Build()
    {
        foreach (var block in map.Houses)
        {
            if (block.Letter == 'I')
            {
                Enterable(block);
                continue;
            }
            // The house stays in hand after this call and moves to a solid of its own, not into
            // Pieces, as it has to fade by itself.
            var walls = houses.Build(block, Door(block.Area));
            var looks = new Solid();
            hand.MoveTo(looks);
            Houses.Add(new(looks, walls));
        }
        foreach (var row in map.Rows) Place(row);
        // Four tiles more on each side. Out there Cover still grows woods and rocks, but its cases
        // for grass, meadow and water ask for a tile inside the grid.
        const int beyond = 4;
        for (int y = -beyond; y < map.Lines + beyond; y++)
            for (int x = -beyond; x < map.Columns + beyond; x++)
            {
                Cover(x, y);
                // The added 2 picks a point inside the tile, so all that grows on it goes to the
                // piece of that tile, even a plant close to its edge.
                Done(x * MapSource.Tile + 2, y * MapSource.Tile + 2);
            }
    }

    /// <summary>
    /// Open puts the roof and the floor into the solids it is given, so what is left in hand
    /// afterwards is the walls. The loops then note which cells of the house can be walked on;
    /// Cells blocks the other cells of a house.
    /// </summary>
    void Enterable(HouseBlock block)
    {
        int door = Door(block.Area);
        var roof = new Solid();
        var inside = houses.Open(block, door, roof, Floors);
        var walls = new Solid();
        hand.MoveTo(walls);
        OpenHouses.Add(new(roof, walls, inside));
        var center = inside.Center;
        for (float y = block.Area.Y + 0.5f; y < block.Area.Top; y++)
            for (float x = block.Area.X + 0.5f; x < block.Area.Right; x++)
            {
                // The numbers are those that Door returns. The strip runs from the middle of the
                // house out through the wall to the edge of the block. Cell centres less than 1.1
                // from the axis count: with the axis at 12.5 these are 11.5, 12.5 and 13.5, with
                // the axis at 12 only 11.5 and 12.5.
                bool doorway = door switch
                {
                    0 => y > center.Y && Math.Abs(x - center.X) < 1.1f,
                    1 => x > center.X && Math.Abs(y - center.Y) < 1.1f,
                    2 => y < center.Y && Math.Abs(x - center.X) < 1.1f,
                    _ => x < center.X && Math.Abs(y - center.Y) < 1.1f,
                };
                // A step away from the walls, where the furniture stands.
                if (doorway || Math.Abs(x - center.X) < inside.Width / 2 - 2 && Math.Abs(y - center.Y) < inside.Height / 2 - 1.5f) opened.Add(((int)x, (int)y));
            }
    }

    /// <summary>Doors open to a street: north first, since the camera looks from there.</summary>
    int Door(Area house)
    {
        // Points two units outside the middle of each side. Their order fixes the door's number: 0
        // towards greater y, 1 greater x, 2 smaller y, 3 smaller x.
        ReadOnlySpan<Vector2> outside =
        [
            new(house.Center.X, house.Top + 2), new(house.Right + 2, house.Center.Y), new(house.Center.X, house.Y - 2),
            new(house.X - 2, house.Center.Y),
        ];
        // The kind of ground outweighs the direction: paving in front of side 2 wins over a path
        // in front of side 0. The order of sides decides only between equal ground, and where
        // nothing fits the door is on side 0.
        foreach (var wanted in new[] { Soil.Paving, Soil.Path, Soil.Planks, Soil.Grass })
            for (int i = 0; i < 4; i++)
                if (map.At(outside[i].X, outside[i].Y) == wanted) return i;
        return 0;
    }

    /// <summary>
    /// Cases that end in break leave one result in hand, which the last line moves to the piece at
    /// "at". Cases that return have moved their results already, place by place, or made none.
    /// </summary>
    void Place(SourceRow row)
    {
        Vector2 at;
        switch (row.Words)
        {
            case ["fence" or "wall", ..]:
                Vector2 from = MapSource.Place(row, "from"), to = MapSource.Place(row, "to");
                bool wall = row.Words[0] == "wall";
                if (wall) things.Wall(from, to, MapSource.Number(row, "height", 1.6f));
                else
                {
                    things.Fence(from, to);
                    Edges.Fence(Low, from, to);
                }
                at = (from + to) / 2;
                // Points along the line lie less than half a unit apart, so no cell between them
                // is missed: a length of 3 gives 7 steps of 0.43. The added 1 also keeps the
                // division below from being by zero when both ends are the same.
                int steps = (int)((to - from).Length() * 2) + 1;
                for (int i = 0; i <= steps; i++)
                    Block(Vector2.Lerp(from, to, (float)i / steps), wall ? 2 : 1, wall ? TileBlockType.TILE_BLOCK : TileBlockType.TILE_FINDPATH_BLOCK);
                break;
            case ["tree" or "pine" or "bush" or "rock", "at", .. var places]:
                foreach (string place in places)
                {
                    // How many cells the thing blocks along each side. A rock of scale 1 gives 1.6
                    // and so 2; one of scale 0.3 gives 0.48 and so 0, and then it blocks nothing
                    // and stays where it was written.
                    float scale = MapSource.Number(row, "scale", 1), blocks = row.Words[0] switch { "bush" => 0, "rock" => MathF.Round(scale * 1.6f), _ => 1 };
                    // Moved to the cells before it is drawn, so that the looks and the blocked
                    // cells share one centre.
                    var (x, y) = Standing(MapSource.Pair(row, place), blocks);
                    switch (row.Words[0])
                    {
                        case "tree": plants.Tree(x, y, scale); break;
                        case "pine": plants.PineTree(x, y, scale); break;
                        case "bush": plants.Bush(x, y, scale); break;
                        default: plants.Rock(x, y, scale); break;
                    }
                    // The places of one row may lie in different pieces, so each plant is moved by
                    // itself.
                    Done(x, y);
                    Block(new(x, y), blocks, TileBlockType.TILE_BLOCK);
                }
                return;
            case [var name, "at", ..] when things.Find(name) is { } thing:
                foreach (string place in row.Words.Skip(2).TakeWhile(w => w.Contains(',')))
                {
                    // Pair reads two numbers, so a zero is put behind the single angle and only
                    // the first number is used.
                    float yaw = MapSource.After(row, "facing") is { } facing ? MapSource.Pair(row, facing + ",0").Item1 : 0;
                    float scale = MapSource.Number(row, "scale", 1);
                    // MathF.Round takes a half to the even neighbour: 2.5 becomes 2, but 3.5
                    // becomes 4. Whether the result is odd or even decides in Standing where the
                    // thing is centred.
                    float blocks = MathF.Round(thing.Blocks * scale);
                    // Who is honoured stands at the corner of a cell, as everybody does whom the server places.
                    var written = MapSource.Pair(row, place);
                    var (x, y) = name == "pedestal" ? written : Standing(written, blocks);
                    things.Put(thing.Build, x, y, yaw, scale, MapSource.Tint(row, "colour", "#C8523F"), name is "boat" or "ship");
                    if (name is "stall" or "tent" or "well") Roofed(name);
                    else Done(x, y);
                    Block(new(x, y), blocks, TileBlockType.TILE_BLOCK);
                    if (name == "pedestal") raised.Add(((int)x, (int)y));
                }
                return;
            case ["jump", ..]:
                at = MapSource.Place(row);
                things.JumpStone(at, MapSource.Place(row, "to"));
                break;
            // Nothing is drawn for these, but they have to be known here, or the default case
            // would reject the map. The constructor reads ground and sun, IsSea reads sea, and
            // Wanted reads free, npc and monster.
            case ["ground" or "sun" or "sea" or "free" or "npc" or "monster" or "zone" or "drops" or "area" or "barrier", ..]: return;
            default: throw row.Wrong($"\"{string.Join(' ', row.Words)}\" means nothing on a map");
        }
        // A fence or wall goes whole into the piece of its middle, however far its ends reach.
        Done(at.X, at.Y);
    }

    /// <summary>The middle of the cells that a thing blocks: nobody stops short of it on one side and wades into it on the other.</summary>
    static (float X, float Y) Standing((float X, float Y) at, float blocks)
    {
        return blocks == 0 ? at : (Middle(at.X), Middle(at.Y));

        // An even number of cells is centred on a line between cells, an odd one in the middle of
        // a cell. For 7.3, two cells give 7 and cover 6 and 7; three give 7.5 and cover 6, 7 and
        // 8.
        float Middle(float along) => blocks % 2 == 0 ? MathF.Floor(along + 0.5f) : MathF.Floor(along) + 0.5f;
    }

    void Block(Vector2 center, float size, TileBlockType kind)
    {
        if (size <= 0) return;
        // The lower edge is rounded to the nearest whole cell, and the upper one loses a
        // hundredth, so that a rounding error doesn't add a cell. Size 2 around 7 gives 6 and 7.
        // Points of a fence are not aligned: size 1 around 7.8 reaches from 7.3 to 8.3 and takes
        // both 7 and 8.
        for (int y = (int)MathF.Floor(center.Y - size / 2 + 0.5f); y < center.Y + size / 2 - 0.01f; y++)
            for (int x = (int)MathF.Floor(center.X - size / 2 + 0.5f); x < center.X + size / 2 - 0.01f; x++)
                blocked[(x, y)] = blocked.GetValueOrDefault((x, y)) | kind;
    }

    /// <summary>
    /// Any entry counts, whatever its flags, so grass keeps off fences as well as walls.
    /// </summary>
    bool Taken(float x, float y) => blocked.ContainsKey(((int)MathF.Floor(x), (int)MathF.Floor(y)));

    /// <summary>What belongs to the ground of one character: trees, grass, planks, the stones of a quay.</summary>
    void Cover(int column, int line)
    {
        float x = column * MapSource.Tile, y = line * MapSource.Tile;
        // New dice for each tile, made from its place, so what one tile throws doesn't shift the
        // next. Within a tile the order of throws matters: one more throw changes what follows it.
        var dice = new Dice(column, line);
        bool inside = column >= 0 && line >= 0 && column < map.Columns && line < map.Lines;
        float Across() => dice.Between(0.6f, MapSource.Tile - 0.6f);
        switch (map[column, line])
        {
            // Trees and rocks from here are not entered in blocked. Cells blocks the whole tile by
            // its soil instead.
            case Soil.Woods:
                // Inside the grid half of the tiles get two trees and the others one; outside it
                // is always one.
                for (int i = dice.Chance(0.5f) && inside ? 2 : 1; i > 0; i--) plants.WoodTree(x + Across(), y + Across(), dice);
                if (inside && dice.Chance(0.4f)) plants.Bush(x + Across(), y + Across());
                break;
            case Soil.Rock:
                if (dice.Chance(0.5f)) plants.Rock(x + Across(), y + Across(), dice.Between(1, 2.6f));
                if (dice.Chance(0.45f)) plants.WoodTree(x + Across(), y + Across(), dice);
                break;
            case Soil.Grass when inside:
                Sow(x, y, dice, 11, 0.06f);
                break;
            case Soil.Meadow when inside:
                Sow(x, y, dice, 16, 0.5f);
                break;
            case Soil.Planks: Deck(column, line, x, y, dice); break;
            case Soil.Water when inside: Shore(column, line, x, y, dice); break;
        }
    }

    /// <summary>
    /// The number of tufts is that of the tries; those on bad spots are dropped and not thrown
    /// again.
    /// </summary>
    void Sow(float left, float below, Dice dice, int tufts, float flowers)
    {
        for (int i = 0; i < tufts; i++)
        {
            float x = left + dice.Between(0, MapSource.Tile), y = below + dice.Between(0, MapSource.Tile), scale = dice.Between(0.85f, 1.35f), yaw = dice.Between(0, 360);
            // The second throw only happens when the first fails, so its share is smaller than it
            // looks: on grass with 0.06 flowers, tall is 0.94 * 0.35, about 33 in 100; on a meadow
            // with 0.5 it is 17.5.
            string looks = dice.Chance(flowers) ? dice.Of(GrassArt.Flowers) : dice.Chance(0.35f) ? "tall" : "lawn";
            // Growth's second value means green only while bare is at most 0.35, and sandy above
            // that. The limit of 0.3 below drops a tuft before the meaning changes, so keep it
            // under 0.35.
            var (bare, green) = Ground.Growth(x, y);
            // Exactly 0 is open land, where the noise leaves gaps. Between 0 and 0.4, beside
            // paving and houses, grass grows without gaps, and above 0.4 none does.
            float built = Ground.Cover(x, y, MapGround.IsBuilt);
            // In the open it grows in patches.
            if (built == 0 && MapGround.Waves(x, y, 5, 12) < 0.38f || bare > 0.3f || Taken(x, y) || built > 0.4f) continue;
            Grass.Add(new(Ground.On(x, y), yaw, scale, dice.Near(Color.Lerp(grass, lush, green), 0.06f), looks));
        }
    }

    void Deck(int column, int line, float x, float y, Dice dice)
    {
        // The makers may have left another placement behind, and what follows is given in map
        // coordinates.
        hand.Place = Floors.Place = Matrix4x4.Identity;
        // True when the way leads along x: planks continue on either side, or it starts from land
        // at smaller x. The boards then lie across it, with their long side along y.
        bool along = map[column - 1, line] == Soil.Planks || map[column + 1, line] == Soil.Planks || map[column - 1, line] != Soil.Water;
        for (int i = 0; i < 6; i++)
        {
            // Six boards share the 5 units of a tile: 0.83 from one to the next, 0.78 wide, with a
            // gap of 0.05. Each starts 0.22 below Deck, so its top is at the height where FloorAt
            // puts whoever stands there.
            float at = (i + 0.5f) * MapSource.Tile / 6f, width = MapSource.Tile / 6f - 0.05f;
            var wood = dice.Near(Color.FromHex("A98259"), 0.1f);
            if (along) Floors.Box(new(x + at, MapGround.Deck - 0.22f, y + 2.5f), new(width, 0.22f, 5), wood);
            else Floors.Box(new(x + 2.5f, MapGround.Deck - 0.22f, y + at), new(5, 0.22f, width), wood);
        }
        foreach (var (dx, dy) in new[] { (-1, 0), (1, 0), (0, -1), (0, 1) })
        {
            // Posts stand only on sides that face water, two to a side and 0.15 inside the tile's
            // edge. They start at -1, a little below the bed of -0.9, so that no foot hangs free.
            if (map[column + dx, line + dy] != Soil.Water) continue;
            float px = x + 2.5f + dx * 2.35f, py = y + 2.5f + dy * 2.35f;
            for (int end = -1; end <= 1; end += 2)
                hand.Round(new(px + (dx == 0 ? end * 2.2f : 0), -1, py + (dy == 0 ? end * 2.2f : 0)), 6,
                    new Turn(0, 0.2f, Color.FromHex("4A3827")),
                    new(2.3f, 0.2f, Color.FromHex("7B5C3E")),
                    new(3.75f, 0.18f, Color.FromHex("8B6A48")),
                    new(3.75f, 0.18f, Color.FromHex("B08D62")),
                    new(3.75f, 0, Color.FromHex("B08D62")));
        }
        Walls.Place = Matrix4x4.Identity;
        // Walls gets the tile as one flat face, without the gaps between the boards.
        Walls.Face(Color.White, new(x, MapGround.Deck, y), new(x, MapGround.Deck, y + 5), new(x + 5, MapGround.Deck, y + 5), new(x + 5, MapGround.Deck, y));
    }

    /// <summary>
    /// Works from the water's side: the tile looks at its four neighbours and puts stones before
    /// built ones and, half of the time, reeds before grass or meadow.
    /// </summary>
    void Shore(int column, int line, float x, float y, Dice dice)
    {
        hand.Place = Matrix4x4.Identity;
        foreach (var (dx, dy) in new[] { (-1, 0), (1, 0), (0, -1), (0, 1) })
        {
            var beside = map[column + dx, line + dy];
            if (MapGround.IsBuilt(beside))
            {
                // Two stones of 2.46 centred at 1.25 and 3.75 fill the edge of 5, with 0.04
                // between them.
                Stone(dx, dy, 1.25f);
                Stone(dx, dy, 3.75f);
            }
            else if (beside is Soil.Grass or Soil.Meadow && dice.Chance(0.5f))
                for (int i = 0; i < 3; i++)
                    plants.Reed(
                        x + (dx == 0 ? dice.Between(0, 5) : dx < 0 ? 0.7f : 4.3f),
                        y + (dy == 0 ? dice.Between(0, 5) : dy < 0 ? 0.7f : 4.3f),
                        dice);
        }
        // A quay that turns around its own corner.
        foreach (var (dx, dy) in new[] { (-1, -1), (1, -1), (-1, 1), (1, 1) })
            if (MapGround.IsBuilt(map[column + dx, line + dy]) && !MapGround.IsBuilt(map[column + dx, line]) && !MapGround.IsBuilt(map[column, line + dy]))
                Stone(dx, dy, 0);

        // A big stone hides where the ground goes down. Each lies a little otherwise, so that those of two edges don't meet at one height.
        void Stone(int dx, int dy, float along)
        {
            const float wide = 1.5f, bed = -0.9f;
            // Side 0 means the stone lies along this axis at "along"; -1 and 1 mean the tile's
            // edges at 0 and 5. Middle then moves it 0.8 into the water: at edge 5 it is centred
            // at 4.2 and reaches from 3.45 to 4.95.
            float Edge(int side) => side == 0 ? along : side < 0 ? 0 : MapSource.Tile;
            // The last cells of the land stay free.
            float Middle(int side) => Edge(side) - side * (wide / 2 + 0.05f);
            // The box starts at the bed, so the depth is added to the height of the land: land at
            // 2 and a throw of 0.08 give 2.98, and the top comes to 2.08.
            float height = Ground.HeightAt(x + Edge(dx), y + Edge(dy)) + dice.Between(0.06f, 0.1f) - bed;
            hand.Box(
                new(x + Middle(dx), bed, y + Middle(dy)),
                new(dx == 0 ? 2.46f : wide, height, dy == 0 ? 2.46f : wide),
                dice.Near(Solid.Shade(stone, -0.08f), 0.06f),
                0.55f);
        }
    }

    /// <summary>Made for ships: they go where on other maps nobody does.</summary>
    public bool IsSea => map.Rows.Any(row => row.Words is ["sea"]);

    /// <summary>What carries ships.</summary>
    public Solid Surface()
    {
        var solid = new Solid();
        // One square as long as the longer side of the map, so on a map that isn't square it
        // reaches past the shorter side.
        solid.Sheet(new(0, MapGround.WaterLevel, 0), Math.Max(map.Width, map.Height), 0, 0, 0, 0);
        return solid;
    }

    /// <summary>The grid of the picture, with what was changed by hand.</summary>
    public ZjNode?[,] Cells(MapCells changes)
    {
        // Needs Build first, which fills blocked, opened and raised. Heights are taken at the
        // middle of a cell, hence the added halves.
        var cells = new ZjNode?[map.Height, map.Width];
        for (int y = 0; y < map.Height; y++)
            for (int x = 0; x < map.Width; x++)
            {
                var soil = map.At(x, y);
                var node = new ZjNode(y * map.Width + x, y, x) { gridHeight = IsSea ? MapGround.WaterLevel : Ground.FloorAt(x + 0.5f, y + 0.5f).Y };
                // A sea map is decided by soil and depth alone; things that stand on it and cells
                // opened in houses don't count here.
                if (IsSea)
                {
                    // Ships keep off the land and what is shallow before it.
                    if (soil != Soil.Water || Ground.HeightAt(x + 0.5f, y + 0.5f) > MapGround.WaterLevel - 0.4f) node.MarkAsObstacle(TileBlockType.TILE_BLOCK);
                    cells[y, x] = node;
                    continue;
                }
                // Nobody wades, and nobody runs against the edge of a bridge from below.
                if (soil is Soil.Water or Soil.Rock or Soil.Woods or Soil.House && !opened.Contains((x, y)) || node.gridHeight < MapGround.WaterLevel)
                    node.MarkAsObstacle(TileBlockType.TILE_BLOCK);
                node.MarkAsObstacle(blocked.GetValueOrDefault((x, y)));
                if (raised.Contains((x, y))) node.gridHeight += Things.PedestalHeight;
                cells[y, x] = node;
            }
        // Changes by hand come after the computed flags and before the edges, which ask the
        // changed cells what is blocked.
        changes.Apply(cells);
        var kept = Wanted().Concat(changes.Flags.Keys.Select(cell => (cell.Col, cell.Row))).ToHashSet();
        var edges = new Edges(map.Width, map.Height, (x, y) => cells[y, x]!.hasFlag(TileBlockType.TILE_BLOCK), kept);
        // The test picks cells where nothing stands and whose floor is below 1.7, which is a shore
        // and not a bridge at 2.06.
        edges.Build(High, Low, (x, y) => !blocked.ContainsKey((x, y)) && Ground.FloorAt(x + 0.5f, y + 0.5f).Y < MapGround.Level - 0.3f);
        foreach (var (x, y) in edges.Narrow) cells[y, x]!.MarkAsObstacle(TileBlockType.TILE_FINDPATH_BLOCK);
        return cells;
    }

    /// <summary>Cells where somebody is put, or starts from.</summary>
    IEnumerable<(int, int)> Wanted()
    {
        // Takes each word with a comma as a place, so a jump gives its start as well as its
        // target.
        foreach (var row in map.Rows)
            if (row.Words is ["free" or "npc" or "monster" or "jump", ..])
                foreach (string place in row.Words.Where(w => w.Contains(',')))
                {
                    var (x, y) = MapSource.Pair(row, place);
                    yield return ((int)x, (int)y);
                }
    }

    /// <summary>Sheets over the wet parts, so that the sea behind a hill can be culled. Its colour tells how near the land is.</summary>
    public IEnumerable<Mesh> Water()
    {
        var whole = Ground.Whole;
        const float sheet = 50;
        const int parts = 10;
        // Counts only the sheets that are returned, so the names have no gaps.
        int number = 0;
        for (float y0 = whole.Y; y0 < whole.Top; y0 += sheet)
            for (float x0 = whole.X; x0 < whole.Right; x0 += sheet)
            {
                var solid = new Solid();
                for (int i = 0; i < parts * parts; i++)
                {
                    const float step = sheet / parts;
                    // The remainder gives the column and the whole division the row: i = 37 is
                    // column 7 and row 3, so 35 and 15 from the sheet's corner.
                    float x = x0 + i % parts * step, y = y0 + i / parts * step;
                    // The squares match the map's tiles, and at a corner each of the four tiles
                    // around it counts a quarter. One wet tile alone thus gives 0.25 at its
                    // corners, and its eight neighbours get water too, which lets the sheet run in
                    // under the shore.
                    if (Near(x, y) + Near(x + step, y) + Near(x, y + step) + Near(x + step, y + step) == 0) continue;
                    solid.Sheet(new(x, MapGround.WaterLevel, y), step, Near(x, y), Near(x + step, y), Near(x, y + step), Near(x + step, y + step));
                }
                if (solid.Triangles > 0) yield return solid.ToMesh($"water_{number++}");
            }

        float Near(float x, float y) => Ground.Cover(x, y, MapGround.IsWet);
    }

    /// <summary>The ground as a drawn map shows it.</summary>
    public Color ColorFromAbove(float x, float y)
    {
        // Asks for the height and not the soil, so the drawn shore follows the slope of the land.
        // A cover of 1 gives the second colour in full, 0.5 only a fifth of it.
        if (Ground.HeightAt(x, y) < MapGround.WaterLevel)
            return Color.Lerp(Color.FromHex("8FD0D2"), Color.FromHex("4F9DB4"), Ground.Cover(x, y, MapGround.IsWet) * 1.6f - 0.6f);
        // The same noise as in Growth, so the lush patches lie where the tufts are greener.
        var color = Color.Lerp(grass, lush, MapGround.Waves(x, y, 17, 7) * 0.6f);
        // The shares of different soils add up to 1, so no more than one can pass 0.5, and the
        // order of this list doesn't decide. Houses count as paving.
        foreach (var (soil, over) in new[] { (Soil.Woods, lush), (Soil.Sand, sand), (Soil.Path, dirt), (Soil.Rock, rock), (Soil.Paving, stone) })
            if (Ground.Cover(x, y, s => s == soil || soil == Soil.Paving && s == Soil.House) > 0.5f) color = over;
        return Solid.Shade(color, (MapGround.Waves(x, y, 3, 9) - 0.5f) * 0.12f);
    }
}
