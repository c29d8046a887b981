using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>
/// One moment of a body on two legs. Lengths are in leg lengths. Turns are in degrees and mean the same for both sides: x forward and up is
/// negative, y towards the middle of the body is positive, z away from the body is positive.
/// </summary>
sealed record HumanPose
{
    /// <summary>Where the hips are, from their place at rest.</summary>
    public Vector3 Hips { get; init; }
    /// <summary>Turns of the hips, of the back (shared by its two bones) and of the head: x bows, y looks to the right, z leans to the left.</summary>
    public Vector3 Pelvis { get; init; }
    public Vector3 Back { get; init; }
    public Vector3 Head { get; init; }

    public Vector3 ArmL { get; init; } = new(0, 0, 8);
    public Vector3 ArmR { get; init; } = new(0, 0, 8);
    /// <summary>x bends, y turns the upper arm about itself.</summary>
    public Vector3 ElbowL { get; init; } = new(12, 0, 0);
    public Vector3 ElbowR { get; init; } = new(12, 0, 0);
    public Vector3 HandL { get; init; }
    public Vector3 HandR { get; init; }

    /// <summary>Where the ankles are, from their places at rest.</summary>
    public Vector3 FootL { get; init; }
    public Vector3 FootR { get; init; }
    /// <summary>x points the toes down, y outwards.</summary>
    public Vector3 ToesL { get; init; } = new(0, 8, 0);
    public Vector3 ToesR { get; init; } = new(0, 8, 0);

    /// <summary>How far hair (x), cape (y) and its end (z) are blown back.</summary>
    public Vector3 Cloth { get; init; } = new(4, 6, 4);

    public static HumanPose Mix(HumanPose a, HumanPose b, float t)
    {
        Vector3 M(Vector3 x, Vector3 y) => x + (y - x) * t;
        return new()
        {
            Hips = M(a.Hips, b.Hips), Pelvis = M(a.Pelvis, b.Pelvis), Back = M(a.Back, b.Back), Head = M(a.Head, b.Head),
            ArmL = M(a.ArmL, b.ArmL), ArmR = M(a.ArmR, b.ArmR), ElbowL = M(a.ElbowL, b.ElbowL), ElbowR = M(a.ElbowR, b.ElbowR),
            HandL = M(a.HandL, b.HandL), HandR = M(a.HandR, b.HandR), FootL = M(a.FootL, b.FootL), FootR = M(a.FootR, b.FootR),
            ToesL = M(a.ToesL, b.ToesL), ToesR = M(a.ToesR, b.ToesR), Cloth = M(a.Cloth, b.Cloth),
        };
    }

    /// <summary>The turns of all bones. Legs are bent so that the feet are where the pose wants them.</summary>
    public void Solve(HumanFrame frame, Span<Vector3> positions, Span<Quaternion> rotations)
    {
        var skeleton = frame.Skeleton;
        skeleton.Positions.CopyTo(positions);
        rotations.Fill(Quaternion.Identity);
        positions[0] += Hips * frame.LegLength;
        var pelvis = Geo.FromEuler(Pelvis);
        rotations[frame.Bone(HumanFrame.Pelvis)] = pelvis;
        rotations[frame.Bone(HumanFrame.Spine)] = Geo.FromEuler(Back * 0.45f);
        rotations[frame.Bone(HumanFrame.Chest)] = Geo.FromEuler(Back * 0.55f);
        rotations[frame.Bone(HumanFrame.Head)] = Geo.FromEuler(Head);
        rotations[frame.Bone(HumanFrame.Hair)] = Geo.FromEuler(Cloth.X, 0, 0);
        rotations[frame.Bone(HumanFrame.Cape)] = Geo.FromEuler(Cloth.Y, 0, 0);
        rotations[frame.Bone(HumanFrame.CapeEnd)] = Geo.FromEuler(Cloth.Z, 0, 0);
        Arm(frame, rotations, "L", -1, ArmL, ElbowL, HandL);
        Arm(frame, rotations, "R", 1, ArmR, ElbowR, HandR);
        Leg(frame, positions[0], pelvis, rotations, "L", -1, FootL, ToesL);
        Leg(frame, positions[0], pelvis, rotations, "R", 1, FootR, ToesR);
    }

    static void Arm(HumanFrame frame, Span<Quaternion> rotations, string side, float x, Vector3 arm, Vector3 elbow, Vector3 hand)
    {
        rotations[frame.Bone($"Bip01 {side} UpperArm")] = Geo.FromEuler(arm.X, -arm.Y * x, arm.Z * x) * Geo.FromEuler(0, -elbow.Y * x, 0);
        rotations[frame.Bone($"Bip01 {side} Forearm")] = Geo.FromEuler(-elbow.X, 0, 0);
        rotations[frame.Bone($"Bip01 {side} Hand")] = Geo.FromEuler(hand.X, -hand.Y * x, hand.Z * x);
    }

    void Leg(HumanFrame frame, Vector3 root, Quaternion pelvis, Span<Quaternion> rotations, string side, float x, Vector3 foot, Vector3 toes)
    {
        int thigh = frame.Bone($"Bip01 {side} Thigh"), calf = thigh + 1, end = thigh + 2;
        var at = frame.Skeleton.Positions;
        var hip = root + Vector3.Transform(at[thigh], pelvis);
        var ankle = frame[$"Bip01 {side} Foot"] + foot * frame.LegLength;
        // Knees point where the toes do, and up when the leg is raised to the front.
        var facing = Geo.FromEuler(Pelvis.X, toes.Y * x, 0);
        var ahead = Vector3.Transform(Vector3.UnitZ, facing);
        ahead += Vector3.Transform(Vector3.UnitY, facing) * Math.Max(0, Vector3.Dot(Geo.Normalized(ankle - hip), ahead)) * 2;
        var (thighTurn, calfTurn) = Limb.Reach(hip, ankle, at[calf].Length(), at[end].Length(), ahead);
        rotations[thigh] = Quaternion.Inverse(pelvis) * thighTurn;
        rotations[calf] = Quaternion.Inverse(thighTurn) * calfTurn;
        rotations[end] = Quaternion.Inverse(calfTurn) * Geo.FromEuler(toes.X, toes.Y * x, 0);
    }
}
