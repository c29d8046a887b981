/*
 * Draws closed and open houses as boxes and flat panes into the Solid objects it is given. Build
 * shrinks the block, takes the ground height at its centre and hands over to one of three kinds of
 * closed house; Open makes one with a doorway and furniture, and puts its roof into a Solid of its
 * own. Walls are drawn in the flat space of a Side, which solid.Place turns into the world. That
 * Place is shared and stays set between calls, so each step sets it before drawing. Looks come
 * from Dice seeded by the block, so the order of throws decides them.
 */
using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>Builds houses on their blocks. The letter chooses the roof: R red tiles, S slate, Y straw, W a warehouse of planks,
/// H a hall of stone with a tower, I a house that one can enter.</summary>
sealed class Houses(Solid solid, Solid walls, MapGround ground)
{
    /// <summary>
    /// Timber, Stone, Glass and Frame are the same on all houses; variation comes from shading them
    /// or from the dice.
    /// </summary>
    static readonly Color Timber = Color.FromHex("6E4A32"), Stone = Color.FromHex("B4AB9C"), Glass = Color.FromHex("4E7390"), Frame = Color.FromHex("F4EAD6");

    /// <summary>
    /// Dice.Of picks by position, so adding, removing or reordering entries here or in Shutters
    /// repaints existing houses.
    /// </summary>
    static readonly Color[] Plaster = [Color.FromHex("F3E7D0"), Color.FromHex("EFD3B4"), Color.FromHex("DCE5E0"), Color.FromHex("F0DCA8"), Color.FromHex("E9C9BC")];
    static readonly Color[] Shutters = [Color.FromHex("3F7F86"), Color.FromHex("B9523F"), Color.FromHex("5C7F4A"), Color.FromHex("4B5F92"), Color.FromHex("D29A3C")];

    /// <summary>One wall: x runs along it, z out of it.</summary>
    readonly record struct Side(Matrix4x4 Place, float Width, int Number);

    /// <summary>North, east, south, west.</summary>
    static Side[] Sides(Area area, float foot) =>
    [
        new(Wall(new(area.X, foot, area.Top), Vector3.UnitX, Vector3.UnitZ), area.Width, 0),
        new(Wall(new(area.Right, foot, area.Top), -Vector3.UnitZ, Vector3.UnitX), area.Height, 1),
        new(Wall(new(area.Right, foot, area.Y), -Vector3.UnitX, -Vector3.UnitZ), area.Width, 2),
        new(Wall(new(area.X, foot, area.Y), Vector3.UnitZ, -Vector3.UnitX), area.Height, 3),
    ];

    /// <summary>
    /// The rows are the images of x, y and z, then the origin. In each Side along × up gives away,
    /// so nothing is mirrored: corners listed counter-clockwise as seen from outside face outwards
    /// on all four walls.
    /// </summary>
    static Matrix4x4 Wall(Vector3 at, Vector3 along, Vector3 away) =>
        new(along.X, along.Y, along.Z, 0, 0, 1, 0, 0, away.X, away.Y, away.Z, 0, at.X, at.Y, at.Z, 1);

    /// <summary>What follows hangs on a closed house's wall. A camera inside the house must not see it in the air.</summary>
    void On(Side side) => (solid.Place, solid.Wall) = (side.Place, new(side.Place.M31, side.Place.M33));

    /// <summary>
    /// Gable leaves solid.Place turned to its own roof, and On leaves it on a wall, so call this
    /// before drawing in world coordinates again.
    /// </summary>
    void Off() => (solid.Place, solid.Wall) = (Matrix4x4.Identity, default);

    /// <summary>Returns the space that the walls enclose.</summary>
    public Bounds Build(HouseBlock block, int door)
    {
        // The same block gives the same throws in the same order. One throw more or less anywhere
        // below changes each later choice for that house.
        var dice = new Dice(block.Area.X, block.Area.Y);
        var area = block.Area.Grow(-dice.Between(0.5f, 1));
        // Only the centre is measured, so on a slope the corners can lie above or below foot; the
        // base stones reach 0.6 below it to cover a drop.
        float foot = ground.HeightAt(area.Center.X, area.Center.Y);
        switch (block.Letter)
        {
            case 'W': Warehouse(area, foot, door, dice); break;
            case 'H': Hall(area, foot, door); break;
            // RoofOf is an argument, so its throw comes before those inside Dwelling. Letters
            // without a case of their own here, such as R, S and Y, differ only in this colour.
            default: Dwelling(area, foot, door, dice, RoofOf(block.Letter, dice)); break;
        }
        // The height is the same for each letter: 7 centred at foot + 2.5, which runs from 1 below
        // foot to 6 above it.
        return new(new(area.Center.X, foot + 2.5f, area.Center.Y), new(area.Width, 7, area.Height));
    }

    /// <summary>Walls with a doorway, a floor and some furniture. The roof is made apart, since it fades.</summary>
    public Area Open(HouseBlock block, int door, Solid roof, Solid floors)
    {
        // The doorway is 2.6 wide and also 2.6 high; the lintel below fills the rest up to the
        // wall's height of 3.1.
        const float height = 3.1f, thick = 0.35f, gap = 2.6f;
        var dice = new Dice(block.Area.X, block.Area.Y);
        var area = block.Area.Grow(-0.75f);
        var inside = area.Grow(-thick);
        var plaster = dice.Of(Plaster);
        var shutter = dice.Of(Shutters);
        float foot = ground.HeightAt(area.Center.X, area.Center.Y);
        foreach (var side in Sides(area, foot))
        {
            // Place is set without On, so Wall is left alone: these walls are also looked at from
            // inside the room.
            solid.Place = walls.Place = side.Place;
            // Half stays 0 on walls without the door, and the tests below use that as their sign.
            // On a wall 8 wide with the door, middle is 4 and half 1.3, which leaves pieces from 0
            // to 2.7 and from 5.3 to 8.
            float middle = side.Width / 2, half = side.Number == door ? gap / 2 : 0;
            foreach (var (from, to) in half > 0 ? new[] { (0f, middle - half), (middle + half, side.Width) } : [(0f, side.Width)])
            {
                // The box is centred at -thick / 2, so its outer face lies at z = 0, the plane
                // from which panes and boards count their distance.
                solid.Box(new((from + to) / 2, -0.3f, -thick / 2), new(to - from, height + 0.3f, thick), plaster, 0.2f);
                solid.Box(new((from + to) / 2, -0.3f, -thick / 2), new(to - from + 0.1f, 0.75f, thick + 0.16f), Stone, 0.3f);
                // This gets plain pieces without trim or lintel, so the doorway stays open here
                // over its full height.
                walls.Box(new((from + to) / 2, -0.3f, -thick / 2), new(to - from, height, thick), Color.White);
                // The margins keep windows with their shutters off the ends of a piece. A full
                // wall of 8 gets them at 1.5 and 4.4, since 7.3 is beyond 6.8; a piece that is too
                // short gets none.
                for (float x = from + 1.5f; x < to - 1.2f; x += 2.9f) Window(x, 1.25f, 0.85f, 1.15f, shutter, dice.Chance(0.5f));
            }
            Rect(0, height - 0.25f, side.Width, 0.25f, 0.035f, Timber);
            foreach (float x in (ReadOnlySpan<float>)[0, side.Width - 0.22f]) Rect(x, 0.45f, 0.22f, height - 0.45f, 0.03f, Timber);
            if (half == 0) continue;
            solid.Box(new(middle, 2.6f, -thick / 2), new(gap, height - 2.6f, thick), plaster);
            foreach (float x in (ReadOnlySpan<float>)[-1, 1]) solid.Box(new(middle + x * half, 0, -thick / 2), new(0.2f, 2.6f, thick + 0.12f), Timber);
        }
        solid.Place = floors.Place = Matrix4x4.Identity;
        // Boards lie 0.9 apart and are 0.88 wide, which leaves a thin gap between them. A rest of
        // 0.1 or less gets no board.
        for (float x = inside.X; x < inside.Right - 0.1f; x += 0.9f)
            floors.Box(
                new(x + 0.45f, foot - 0.1f, inside.Center.Y),
                new(Math.Min(0.88f, inside.Right - x), 0.14f, inside.Height),
                dice.Near(Color.FromHex("A8794F"), 0.08f));
        // The boards reach from foot - 0.1 to foot + 0.04, so the furniture stands on their upper
        // face.
        Furnish(inside, foot + 0.04f, door, floors);
        // The second Houses shares walls and ground but draws into roof, so Gable's triangles,
        // boards and courses all go there and solid keeps only what stays below.
        new Houses(roof, walls, ground).Gable(area, foot + height, RoofOf(block.Letter, dice), plaster, dice);
        return inside;
    }

    /// <summary>Stays when the walls fade. Everything stands along the wall opposite the door and in its corners.</summary>
    void Furnish(Area inside, float floor, int door, Solid room)
    {
        // As if the door were in the east.
        float turn = door * 90 - 90, depth = door % 2 == 1 ? inside.Width / 2 : inside.Height / 2, wide = door % 2 == 1 ? inside.Height / 2 : inside.Width / 2;
        // Local +x points to the door, so -depth is the wall opposite and ±wide are the walls
        // beside it. In a room 8 wide and 6 high with the door in the north, turn is -90, depth 3
        // and wide 4.
        room.Place = Solid.At(new(inside.Center.X, floor, inside.Center.Y), turn);
        room.Box(new(-depth + 0.5f, 0, 0), new(0.9f, 1.5f, 2), Stone, 0.3f);
        room.Box(new(-depth + 0.55f, 0.15f, 0), new(0.95f, 0.7f, 1.1f), Color.FromHex("FF9A3C"), -0.2f);
        room.Box(new(-depth + 0.45f, 1.5f, 0), new(0.7f, 1.6f, 1), Solid.Shade(Stone, -0.1f));
        room.Box(new(-depth + 1.3f, 0, wide - 0.8f), new(2.2f, 0.45f, 1.3f), Timber);
        room.Box(new(-depth + 1.4f, 0.45f, wide - 0.8f), new(1.9f, 0.18f, 1.2f), Color.FromHex("B9523F"));
        room.Box(new(-depth + 0.6f, 0.5f, wide - 0.8f), new(0.5f, 0.2f, 1), Frame);
        room.Box(new(0.4f, 0.75f, -wide + 1.3f), new(2, 0.1f, 1.1f), Color.FromHex("B08457"));
        foreach (float x in (ReadOnlySpan<float>)[-0.4f, 1.2f]) room.Box(new(x, 0, -wide + 1.3f), new(0.12f, 0.75f, 0.9f), Timber);
        // They stand at 0.85, the top of the table: 0.75 for its legs and 0.1 for its board.
        foreach (float x in (ReadOnlySpan<float>)[0, 0.9f])
            room.Round(new(x, 0.85f, -wide + 1.3f), 6,
                new Turn(0, 0.14f, Color.FromHex("E7C08A")),
                new(0.1f, 0.2f, Color.FromHex("D79A55")),
                new(0.2f, 0, Color.FromHex("C98745")));
        room.Box(new(-depth + 0.4f, 0, -wide + 1.4f), new(0.6f, 1.9f, 1.6f), Timber);
        room.Face(Color.FromHex("8E4A52"), new(-1, 0.07f, -0.9f), new(-1, 0.07f, 1.1f), new(2, 0.07f, 1.1f), new(2, 0.07f, -0.9f));
        // The caller's Solid for the floor is shared, so it goes back to world coordinates.
        room.Place = Matrix4x4.Identity;
    }

    /// <summary>
    /// Each branch makes exactly one throw, so the letter changes the colour without shifting the
    /// throws that follow.
    /// </summary>
    static Color RoofOf(char letter, Dice dice) => letter switch
    {
        'S' => dice.Near(Color.FromHex("5F7D96")),
        'Y' => dice.Near(Color.FromHex("C9A45C")),
        'G' => dice.Near(Color.FromHex("5E8A78")),
        _ => dice.Near(Color.FromHex("C65B3E")),
    };

    /// <summary>The stones that the walls stand on, with a ledge around them.</summary>
    void Footing(Area area, float foot, float top, float ledge, Color color)
    {
        // Area is in world coordinates, while Place may still belong to what was drawn before.
        Off();
        // The box has no lid, because the walls would hide most of it; the four strips below close
        // the ledge that stays visible. They run past the ends of each wall by the ledge, so that
        // the corners are covered too.
        solid.Box(new(area.Center.X, foot - 0.6f, area.Center.Y), new(area.Width + 2 * ledge, top + 0.6f, area.Height + 2 * ledge), color, 0.35f, lid: false);
        foreach (var side in Sides(area, foot))
        {
            On(side);
            solid.Face(Solid.Shade(color, 0.08f), new(-ledge, top, 0), new(-ledge, top, ledge),
                new(side.Width + ledge, top, ledge), new(side.Width + ledge, top, 0));
        }
        Off();
    }

    /// <summary>
    /// Stacks footing, ground floor, perhaps an upper storey, and the roof. A low house has its
    /// eaves at 3.1; a tall one at 5.9, which is 3.1 plus an upper storey of 2.8.
    /// </summary>
    void Dwelling(Area area, float foot, int door, Dice dice, Color roof)
    {
        // The chance is thrown only if the area is above 60, so small houses have one throw less
        // from here on. The same holds for the stone ground floor below, thrown for tall houses
        // only.
        bool tall = area.Width * area.Height > 60 && dice.Chance(0.65f);
        var plaster = dice.Of(Plaster);
        var shutter = dice.Of(Shutters);
        var center = new Vector3(area.Center.X, foot, area.Center.Y);
        const float floor = 3.1f;
        Footing(area, foot, 0.55f, 0.15f, dice.Near(Stone));
        // The walls start at 0.5, a little below the footing's top at 0.55, so no gap shows
        // between them.
        solid.Box(
            center + new Vector3(0, 0.5f, 0),
            new(area.Width, floor - 0.5f, area.Height),
            tall && dice.Chance(0.4f) ? Solid.Shade(Stone, 0.2f) : plaster,
            0.25f, lid: false);
        float top = floor;
        var upper = area;
        if (tall)
        {
            // The upper storey juts out by 0.3. Storey closes the underside with a strip of the
            // same depth, so change both together.
            upper = area.Grow(0.3f);
            solid.Box(center + new Vector3(0, floor, 0), new(upper.Width, floor - 0.3f, upper.Height), plaster, 0.16f, lid: false);
            top = floor * 2 - 0.3f;
        }
        // A tall house gets no beam at the top of its ground floor, since Storey draws one at its
        // own foot.
        foreach (var side in Sides(area, foot)) Ground(side, side.Number == door, floor, shutter, dice, !tall);
        if (tall)
            foreach (var side in Sides(upper, foot + floor)) Storey(side, floor - 0.3f, shutter, dice);
        Off();
        Gable(upper, foot + top, roof, plaster, dice);
    }

    void Rect(float x, float y, float width, float height, float away, Color color) => Pane(x, y, width, height, away, color, color);

    /// <summary>
    /// Corners run counter-clockwise as seen from outside, with low colouring the bottom edge and
    /// high the top. Away must differ between panes that overlap, or they flicker through each
    /// other.
    /// </summary>
    void Pane(float x, float y, float width, float height, float away, Color low, Color high) =>
        solid.Fade(low, high, new(x, y, away), new(x + width, y, away), new(x + width, y + height, away), new(x, y + height, away));

    /// <summary>
    /// Here x is the middle and y the lower edge of the glass. With frame and shutters a window
    /// takes more than its width: 0.85 becomes 0.85 + 0.2 + 2 * 0.408, about 1.87, which has to fit
    /// the spacing that callers choose.
    /// </summary>
    void Window(float x, float y, float width, float height, Color shutter, bool flowers)
    {
        // The layers go outwards in steps: frame 0.04, glass 0.06, bars 0.075, shutters 0.08.
        Rect(x - width / 2 - 0.1f, y - 0.1f, width + 0.2f, height + 0.2f, 0.04f, Frame);
        Pane(x - width / 2, y, width, height, 0.06f, Solid.Shade(Glass, -0.25f), Solid.Shade(Glass, 0.25f));
        Rect(x - 0.035f, y, 0.07f, height, 0.075f, Frame);
        Rect(x - width / 2, y + height * 0.55f, width, 0.07f, 0.075f, Frame);
        float leaf = width * 0.48f;
        Pane(x - width / 2 - 0.1f - leaf, y - 0.05f, leaf, height + 0.1f, 0.08f, Solid.Shade(shutter, -0.15f), Solid.Shade(shutter, 0.1f));
        Pane(x + width / 2 + 0.1f, y - 0.05f, leaf, height + 0.1f, 0.08f, Solid.Shade(shutter, -0.15f), Solid.Shade(shutter, 0.1f));
        if (!flowers) return;
        solid.Box(new(x, y - 0.32f, 0.16f), new(width + 0.1f, 0.24f, 0.28f), Timber);
        // The blossoms start 0.02 below the rim of their box, so they seem to grow out of it.
        for (int i = 0; i < 4; i++)
            solid.Box(new(x + (i - 1.5f) * width / 4, y - 0.1f, 0.18f), new(0.2f, 0.2f, 0.2f), Color.FromHex(i % 2 == 0 ? "E4574F" : "F3C64E"), 0.1f, 0.5f);
    }

    void Ground(Side side, bool door, float height, Color shutter, Dice dice, bool beams)
    {
        On(side);
        // One place for each full 2.9 of wall, but at least one, so a narrow wall still has room
        // for its door.
        int places = Math.Max(1, (int)(side.Width / 2.9f));
        // With an even number the door stands off the middle: a wall of 8 has 2 places at 2 and 6,
        // and the door takes the one at 6. A wall of 10 has 3, and the door is at 5.
        int entrance = door ? places / 2 : -1;
        for (int i = 0; i < places; i++)
        {
            float x = side.Width * (i + 0.5f) / places;
            // The door's place makes no throw, so moving the door to another wall also changes
            // which windows have flowers.
            if (i == entrance) Door(x, shutter);
            else Window(x, 1.25f, 0.85f, 1.15f, shutter, dice.Chance(0.4f));
        }
        foreach (float x in (ReadOnlySpan<float>)[0, side.Width - 0.22f]) Rect(x, 0.5f, 0.22f, height - 0.5f, 0.03f, Timber);
        if (beams) Rect(0, height - 0.25f, side.Width, 0.25f, 0.035f, Timber);
    }

    void Storey(Side side, float height, Color shutter, Dice dice)
    {
        On(side);
        // The underside of the part that juts out; its corners are ordered so that it faces down.
        solid.Face(Solid.Shade(Timber, -0.3f), new(side.Width, 0, -0.3f), new(side.Width, 0, 0), new(0, 0, 0), new(0, 0, -0.3f));
        int places = Math.Max(1, (int)(side.Width / 2.9f));
        Rect(0, 0, side.Width, 0.28f, 0.03f, Timber);
        Rect(0, height - 0.22f, side.Width, 0.22f, 0.03f, Timber);
        // There is one post more than windows, hence the break after the last. On a wall of 8 the
        // posts would be at -0.1, 3.9 and 7.9; the clamp moves the outer two to 0 and 7.8, so they
        // end flush with the corners.
        for (int i = 0; i <= places; i++)
        {
            float x = Math.Clamp(side.Width * i / places - 0.1f, 0, side.Width - 0.2f);
            Rect(x, 0.28f, 0.2f, height - 0.5f, 0.028f, Timber);
            if (i == places) break;
            Window(side.Width * (i + 0.5f) / places, 0.85f, 0.8f, 1.1f, shutter, dice.Chance(0.3f));
        }
    }

    void Door(float x, Color color)
    {
        Rect(x - 0.75f, 0, 1.5f, 2.45f, 0.05f, Timber);
        Pane(x - 0.58f, 0, 1.16f, 2.25f, 0.08f, Solid.Shade(color, -0.35f), Solid.Shade(color, -0.05f));
        Rect(x + 0.3f, 1, 0.12f, 0.12f, 0.1f, Color.FromHex("E8C35A"));
        solid.Box(new(x, -0.3f, 0.55f), new(1.9f, 0.5f, 1), Solid.Shade(Stone, 0.1f));
        // A small roof above it.
        solid.Face(Solid.Shade(color, -0.1f), new(x + 1.05f, 2.55f, 1), new(x + 0.95f, 3, 0), new(x - 0.95f, 3, 0), new(x - 1.05f, 2.55f, 1));
        // The same slope 0.05 lower with its corners in reverse, so that the little roof can be
        // seen from below.
        solid.Face(Solid.Shade(color, -0.4f), new(x - 1.05f, 2.5f, 1), new(x - 0.95f, 2.95f, 0), new(x + 0.95f, 2.95f, 0), new(x + 1.05f, 2.5f, 1));
    }

    /// <summary>Two sloping sides of courses that lie over each other, and the walls below them.</summary>
    void Gable(Area area, float eaves, Color color, Color wall, Dice dice)
    {
        // The ridge follows the longer side, and x if both are equal. From here on local x runs
        // along the ridge and z down the slopes. An area of 8 by 6 gives length 4, half 3 and rise
        // 2.85.
        bool long_ = area.Width >= area.Height;
        float half = (long_ ? area.Height : area.Width) / 2, length = (long_ ? area.Width : area.Height) / 2;
        float rise = half * 0.95f;
        var center = new Vector3(area.Center.X, eaves, area.Center.Y);
        solid.Place = Solid.At(center, long_ ? 0 : 90);
        // Each pass makes two things on different axes: the gable end at x = side * length, and
        // the slope that falls towards z = side * half.
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            // The triangle of the wall with a window.
            Span<Vector3> gable = [new(side * length, 0, -half), new(side * length, rise, 0), new(side * length, 0, half)];
            // The order above faces +x, so the other end needs it reversed to face outwards. The
            // pane below needs no such step, since side is already in its z.
            if (side < 0) gable.Reverse();
            solid.Fade(wall, Solid.Shade(wall, -0.1f), gable);
            // The boards along the edge of the roof show from outside only, as walls do.
            var away = Vector3.TransformNormal(new(side, 0, 0), solid.Place);
            // Wall wants a direction in the world, but side is local to the turned roof, hence the
            // transform. It is cleared after the two boards, so that the courses aren't hidden
            // with them.
            solid.Wall = new(away.X, away.Z);
            solid.Beam(new(side * (length + 0.35f), -0.35f, -half - 0.4f), new(side * (length + 0.35f), rise + 0.02f, 0), 0.16f, 0.3f, Timber);
            solid.Beam(new(side * (length + 0.35f), rise + 0.02f, 0), new(side * (length + 0.35f), -0.35f, half + 0.4f), 0.16f, 0.3f, Timber);
            solid.Wall = default;
            float x = side * (length + 0.05f);
            Span<Vector3> pane =
            [
                new(x, rise * 0.3f, -side * 0.4f), new(x, rise * 0.3f + 0.85f, -side * 0.4f), new(x, rise * 0.3f + 0.85f, side * 0.4f),
                new(x, rise * 0.3f, side * 0.4f),
            ];
            solid.Fade(Glass, Solid.Shade(Glass, 0.2f), pane);

            const int courses = 5;
            float over = 0.55f, reach = length + 0.4f;
            for (int i = 0; i < courses; i++)
            {
                float from = (float)i / courses, to = (i + 1f) / courses;
                var tint = dice.Near(color, 0.07f);
                // Each course ends a little above the one below it.
                float lift = 0.13f;
                // Here t runs from 0 at the ridge to 1 at the lower edge, which hangs 0.45 below
                // the eaves and 0.55 beyond the wall. With half 3 and rise 2.85 a course's end at
                // t = 1 lies at y = -0.45 + 0.13 = -0.32 and z = ±3.55.
                Vector3 Edge(float t, float x, float up) => new(x, rise - t * (rise + 0.45f) + up, side * t * (half + over));
                Vector3 a = Edge(from, -reach, 0.02f), b = Edge(from, reach, 0.02f), c = Edge(to, reach, lift), d = Edge(to, -reach, lift);
                // The two slopes mirror each other in z, which turns the winding round; the
                // reversed order keeps both facing up.
                if (side > 0) solid.Fade(Solid.Shade(tint, -0.12f), tint, d, c, b, a);
                else solid.Fade(Solid.Shade(tint, -0.12f), tint, a, b, c, d);
                // The step under the course's lower edge. It is shaded from the roof's colour and
                // not from tint, so the dark line is alike on all courses.
                Vector3 e = c - new Vector3(0, lift, 0), f = d - new Vector3(0, lift, 0);
                if (side > 0) solid.Face(Solid.Shade(color, -0.45f), f, e, c, d);
                else solid.Face(Solid.Shade(color, -0.45f), d, c, e, f);
            }
        }
        solid.Beam(new(-length - 0.45f, rise + 0.08f, 0), new(length + 0.45f, rise + 0.08f, 0), 0.34f, 0.26f, Solid.Shade(color, -0.2f));
        if (!dice.Chance(0.75f)) return;
        // The foot at 0.35 of the rise is hidden under the slope, and the height brings the top to
        // 0.9 above the ridge's height: 0.35 + 0.65 makes the whole rise.
        var chimney = new Vector3(dice.Between(-0.6f, 0.6f) * length, rise * 0.35f, half * 0.42f * dice.Of(-1f, 1f));
        solid.Box(chimney, new(0.8f, rise * 0.65f + 0.9f, 0.8f), Stone);
        solid.Box(chimney + new Vector3(0, rise * 0.65f + 0.9f, 0), new(1, 0.2f, 1), Solid.Shade(Stone, -0.25f));
    }

    void Warehouse(Area area, float foot, int door, Dice dice)
    {
        var wood = dice.Near(Color.FromHex("A67C52"));
        var center = new Vector3(area.Center.X, foot, area.Center.Y);
        Footing(area, foot, 0.4f, 0.1f, Stone);
        // The planks stand on the footing's top at 0.4 and are 4 high, which gives the eaves at
        // 4.4 used for the roof below.
        solid.Box(center + new Vector3(0, 0.4f, 0), new(area.Width, 4, area.Height), wood, 0.3f, lid: false);
        foreach (var side in Sides(area, foot))
        {
            On(side);
            for (float x = 0.4f; x < side.Width - 0.3f; x += 1.1f) Rect(x, 0.4f, 0.09f, 4, 0.03f, Solid.Shade(wood, -0.3f));
            foreach (float x in (ReadOnlySpan<float>)[0, side.Width - 0.3f]) Rect(x, 0.4f, 0.3f, 4, 0.05f, Timber);
            if (side.Number != door) continue;
            float middle = side.Width / 2;
            // The gate is always in the middle of its wall: a frame 3.4 wide, and two leaves of
            // 1.45 with a slit of 0.1 between them where the frame shows.
            Rect(middle - 1.7f, 0, 3.4f, 3.3f, 0.06f, Timber);
            Rect(middle - 1.5f, 0, 1.45f, 3.1f, 0.09f, Color.FromHex("7E9A8A"));
            Rect(middle + 0.05f, 0, 1.45f, 3.1f, 0.09f, Color.FromHex("7E9A8A"));
        }
        Off();
        Gable(area, foot + 4.4f, dice.Near(Color.FromHex("7C6A58")), wood, dice);
    }

    void Hall(Area area, float foot, int door)
    {
        // The fixed seed gives halls the same row of throws wherever they stand, so they differ by
        // size and door and not by place. The roof's colour is the one used for the tower below.
        Dwelling(area, foot, door, new Dice(3, 8), Color.FromHex("4F6E8E"));
        // Dwelling ends with Gable, which leaves Place turned to the roof.
        solid.Place = Matrix4x4.Identity;
        // The tower stands at the corner next to the door.
        var at = new Vector3(area.X + 2.4f, foot, area.Top - 2.4f);
        solid.Box(at - new Vector3(0, 0.6f, 0), new(5.2f, 1.6f, 5.2f), Solid.Shade(Stone, -0.1f), 0.3f);
        solid.Box(at + new Vector3(0, 1, 0), new(4.8f, 12, 4.8f), Solid.Shade(Stone, 0.22f), 0.3f);
        solid.Box(at + new Vector3(0, 9.2f, 0), new(5.2f, 0.4f, 5.2f), Timber);
        solid.Box(at + new Vector3(0, 13, 0), new(5.4f, 0.5f, 5.4f), Timber);
        solid.Box(at + new Vector3(0, 13.5f, 0), new(6.2f, 6, 6.2f), Color.FromHex("4F6E8E"), 0.25f, 0.001f);
        // It starts at 19.3, a little inside the tower's roof, which ends at 13.5 + 6 = 19.5, so
        // that no gap shows at the tip.
        solid.Round(
            at + new Vector3(0, 19.3f, 0), 6, new Turn(0, 0.12f, Timber), new(1.2f, 0.05f, Timber),
            new(1.2f, 0.3f, Color.FromHex("F2C85A")), new(1.7f, 0, Color.FromHex("F2C85A")));
        // The tower's own four walls, so 2.4 is the middle of each one in the coordinates below.
        foreach (var side in Sides(new(at.X - 2.4f, at.Z - 2.4f, 4.8f, 4.8f), foot))
        {
            On(side);
            // A clock.
            for (int ring = 0; ring < 2; ring++)
            {
                // The larger timber disc lies behind and the lighter one 0.04 in front, so a rim
                // of 0.2 stays visible. Both fit between the beams that end at 9.6 and begin at
                // 13.
                float radius = ring == 0 ? 1.3f : 1.1f;
                Span<Vector3> disc = new Vector3[12];
                for (int i = 0; i < 12; i++)
                {
                    float angle = i * MathF.Tau / 12;
                    disc[i] = new(2.4f + MathF.Cos(angle) * radius, 11.3f + MathF.Sin(angle) * radius, 0.06f + ring * 0.04f);
                }
                solid.Face(ring == 0 ? Timber : Frame, disc);
            }
            // The hands lie in front of both discs, one pointing up and one along x, so the clock
            // shows three on all sides.
            Rect(2.34f, 11.3f, 0.12f, 0.9f, 0.14f, Timber);
            Rect(2.34f, 11.25f, 0.7f, 0.12f, 0.14f, Timber);
            Window(2.4f, 6.3f, 0.8f, 1.5f, Color.FromHex("4B5F92"), false);
        }
        Off();
    }
}
