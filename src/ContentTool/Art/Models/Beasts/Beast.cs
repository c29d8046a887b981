/*
 * Gives four-legged animals their skeleton and poses it. A BeastLook holds the measures, from
 * which BeastFrame computes the place of each bone at rest and a Skeleton of offsets from parent
 * to child. A BeastPose describes one moment, Mix blends two of them, and Solve turns one into
 * bone rotations. The trunk is turned directly, while the legs are solved backwards from where the
 * feet should be. Solve relies on the order in which BeastFrame adds the bones.
 */
using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>Measures and colours of an animal on four legs.</summary>
sealed record BeastLook
{
    /// <summary>Height of the back, and half the way from the hind legs to the forelegs.</summary>
    public float Height { get; init; } = 0.68f;
    public float Half { get; init; } = 0.31f;
    /// <summary>Half the width of the trunk, in front and behind.</summary>
    public float Chest { get; init; } = 0.17f;
    public float Rump { get; init; } = 0.135f;
    public float Legs { get; init; } = 0.05f;
    /// <summary>From the shoulders to the head.</summary>
    public Vector3 Neck { get; init; } = new(0, 0.19f, 0.17f);
    public float NeckWidth { get; init; } = 0.105f;
    public float Head { get; init; } = 1.3f;
    public float Snout { get; init; } = 1;
    public Color Coat { get; init; }
    public Color Belly { get; init; }
    public Color Dark { get; init; }
    public Color Horn { get; init; }
    public Color Eyes { get; init; }
    /// <summary>
    /// Compared by exact spelling: "bull" and "stag" have hooves, and "stag" also gets two seat
    /// bones in BeastFrame.
    /// </summary>
    public string Kind { get; init; } = "wolf";
    public bool Hooves => Kind is "bull" or "stag";
}

/// <summary>The bones of an animal. At rest none is turned and the legs hang.</summary>
sealed class BeastFrame
{
    public const string Root = "Bip01", Hips = "Hips", Chest = "Chest", Neck = "Neck", Head = "Head", Jaw = "Jaw", Tail = "Tail", TailEnd = "Tail1";
    public static readonly string[] Legs = ["FL", "FR", "BL", "BR"];

    /// <summary>
    /// Places at rest in the space of the whole model, whereas the Skeleton holds offsets from the
    /// parent.
    /// </summary>
    readonly Dictionary<string, Vector3> places = [];
    readonly List<string> names = [];
    readonly List<int> parents = [];

    public BeastFrame(BeastLook look)
    {
        var (h, l) = (look.Height, look.Half);
        // The legs begin a little below the back: a height of 0.68 gives 0.585. Poses measure
        // their lengths in this unit.
        LegLength = h * 0.86f;
        // The root has to come first, because Solve moves the body through positions[0]. Its empty
        // parent name isn't found and gives the index -1.
        Add(Root, "", new(0, h, 0));
        Add(Hips, Root, new(0, h, -l * 0.4f));
        Add(Chest, Hips, new(0, h, l * 0.2f));
        var shoulder = new Vector3(0, h + look.Chest * 0.35f, l + look.Chest * 0.4f);
        Add(Neck, Chest, shoulder);
        Add(Head, Neck, shoulder + look.Neck);
        Add(Jaw, Head, shoulder + look.Neck + new Vector3(0, -0.035f, 0.05f) * look.Head);
        Add(Tail, Hips, new(0, h + look.Rump * 0.5f, -l - look.Rump * 0.75f));
        Add(TailEnd, Tail, new(0, h + look.Rump * 0.35f, -l - look.Rump * 0.75f - h * 0.28f));
        foreach (string leg in Legs)
        {
            // The name decides the place: F or B for front or behind, L for -x and R for +x.
            var (x, z) = (leg[1] == 'L' ? -1f : 1f, leg[0] == 'F' ? l : -l);
            float width = (leg[0] == 'F' ? look.Chest : look.Rump) * 0.62f;
            Add(leg, leg[0] == 'F' ? Chest : Hips, new(x * width, LegLength, z));
            // The three bones of a leg must follow one another, since Solve reaches them as leg,
            // leg + 1 and leg + 2. The joints lie in one upright line at 1, 0.5 and 0.09 of the
            // leg length, so at rest the leg is stretched.
            Add(leg + "1", leg, new(x * width, LegLength * 0.5f, z));
            Add(leg + "2", leg + "1", new(x * width, LegLength * 0.09f, z));
        }
        if (look.Kind == "stag")
        {
            // One seat hangs on the chest and one on the hips, so each follows its own part of the
            // trunk.
            Add("seat1", Chest, new(0, h + look.Chest * 1.14f, l * 0.18f));
            Add("seat2", Hips, new(0, h + look.Chest * 1.14f, -l * 0.78f));
        }
        var own = new Vector3[names.Count];
        // As nothing is turned at rest, an offset is just the difference of two places: with the
        // usual measures the hips get (0, 0, -0.124) from the root.
        for (int i = 0; i < own.Length; i++) own[i] = places[names[i]] - (parents[i] < 0 ? Vector3.Zero : places[names[parents[i]]]);
        Skeleton = new([.. names], [.. parents], own, [.. names.Select(_ => Quaternion.Identity)]);
    }

    /// <summary>
    /// A parent must be added before its children; otherwise its index is -1 and the child becomes
    /// a root.
    /// </summary>
    void Add(string name, string parent, Vector3 place)
    {
        places[name] = place;
        parents.Add(names.IndexOf(parent));
        names.Add(name);
    }

    public Skeleton Skeleton { get; }
    public float LegLength { get; }
    /// <summary>
    /// Throws if the animal has no such bone, for instance a seat on a wolf.
    /// </summary>
    public Vector3 this[string bone] => places[bone];
    public int Bone(string bone) => Skeleton.IndexOf(bone);
}

/// <summary>One moment of an animal. Lengths are in leg lengths, turns in degrees: x bows, y looks to the right, z leans to the left.</summary>
sealed record BeastPose
{
    /// <summary>
    /// Moves the trunk but not the feet, so lowering it makes the legs bend.
    /// </summary>
    public Vector3 Body { get; init; }
    public Vector3 Turn { get; init; }
    /// <summary>
    /// Comes on top of Turn, because the chest hangs on the hips.
    /// </summary>
    public Vector3 Chest { get; init; }
    public Vector3 Neck { get; init; }
    public Vector3 Head { get; init; }
    /// <summary>x opens the jaw.</summary>
    public Vector3 Jaw { get; init; }
    public Vector3 Tail { get; init; }
    /// <summary>
    /// How far the foot is from its place at rest, along the model's axes and not those of the
    /// turned body. Zero keeps it planted.
    /// </summary>
    public Vector3 FrontL { get; init; }
    public Vector3 FrontR { get; init; }
    public Vector3 BackL { get; init; }
    public Vector3 BackR { get; init; }
    /// <summary>How the feet are bent, in the order of the legs: front left, front right; and behind.</summary>
    public Vector3 Hooves { get; init; }
    public Vector3 HoovesBack { get; init; }

    /// <summary>
    /// Returns a at 0 and b at 1, and goes on beyond them for other t. Angles are mixed as plain
    /// numbers, so 350 to 10 passes through 180. A new property has to be added here too, or mixed
    /// poses lose it.
    /// </summary>
    public static BeastPose Mix(BeastPose a, BeastPose b, float t)
    {
        Vector3 M(Vector3 x, Vector3 y) => x + (y - x) * t;
        return new()
        {
            Body = M(a.Body, b.Body), Turn = M(a.Turn, b.Turn), Chest = M(a.Chest, b.Chest), Neck = M(a.Neck, b.Neck), Head = M(a.Head, b.Head),
            Jaw = M(a.Jaw, b.Jaw), Tail = M(a.Tail, b.Tail),
            FrontL = M(a.FrontL, b.FrontL), FrontR = M(a.FrontR, b.FrontR), BackL = M(a.BackL, b.BackL), BackR = M(a.BackR, b.BackR),
            Hooves = M(a.Hooves, b.Hooves), HoovesBack = M(a.HoovesBack, b.HoovesBack),
        };
    }

    /// <summary>
    /// Expects the skeleton's offsets at rest in positions and writes rotations relative to the
    /// parent.
    /// </summary>
    public void Solve(BeastFrame frame, Vector3[] positions, Quaternion[] rotations)
    {
        // This adds to what is there, so the array needs its rest values again before the next
        // pose. It must come before hipsAt, which reads it.
        positions[0] += Body * frame.LegLength;
        var hips = Geo.FromEuler(Turn);
        rotations[frame.Bone(BeastFrame.Hips)] = hips;
        rotations[frame.Bone(BeastFrame.Chest)] = Geo.FromEuler(Chest);
        rotations[frame.Bone(BeastFrame.Neck)] = Geo.FromEuler(Neck);
        rotations[frame.Bone(BeastFrame.Head)] = Geo.FromEuler(Head);
        rotations[frame.Bone(BeastFrame.Jaw)] = Geo.FromEuler(Jaw);
        rotations[frame.Bone(BeastFrame.Tail)] = Geo.FromEuler(Tail);
        // Added to the turn of the tail's first bone: a Tail of 30 degrees bends the end by 21
        // more.
        rotations[frame.Bone(BeastFrame.TailEnd)] = Geo.FromEuler(Tail * 0.7f);
        var hipsAt = positions[0] + positions[frame.Bone(BeastFrame.Hips)];
        // From here on rotations and places are in model space, which the legs need to aim at
        // their feet. The root counts as unturned.
        var chest = hips * rotations[frame.Bone(BeastFrame.Chest)];
        var chestAt = hipsAt + Vector3.Transform(positions[frame.Bone(BeastFrame.Chest)], hips);
        Leg("FL", FrontL, Hooves.X, chestAt, chest, 1);
        Leg("FR", FrontR, Hooves.Y, chestAt, chest, 1);
        Leg("BL", BackL, HoovesBack.X, hipsAt, hips, -1);
        Leg("BR", BackR, HoovesBack.Y, hipsAt, hips, -1);

        // Forelegs bend to the front, hind legs to the back.
        void Leg(string name, Vector3 foot, float bent, Vector3 parentAt, Quaternion parent, float side)
        {
            int leg = frame.Bone(name);
            var from = parentAt + Vector3.Transform(positions[leg], parent);
            // Starts from the foot's place at rest and not from the body, so the foot holds still
            // while the trunk moves.
            var to = frame[name + "2"] + foot * frame.LegLength;
            // The offsets of the two lower bones give the lengths of the upper and lower leg.
            var (upper, lower) = Limb.Reach(from, to, positions[leg + 1].Length(), positions[leg + 2].Length(),
                Vector3.Transform(new(0, 0.1f, side), hips), side < 0);
            // Reach's turns are used as model space ones, so each is freed from its parent's turn
            // before it is stored.
            rotations[leg] = Quaternion.Inverse(parent) * upper;
            rotations[leg + 1] = Quaternion.Inverse(upper) * lower;
            // Undoing the lower leg's turn leaves only the bend in model space: at 0 the foot
            // stays level however the leg stands.
            rotations[leg + 2] = Quaternion.Inverse(lower) * Geo.FromEuler(bent, 0, 0);
        }
    }
}
