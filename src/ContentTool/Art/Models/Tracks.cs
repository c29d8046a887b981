using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>Samples of a whole skeleton, cut into one track for each bone that moves.</summary>
static class Tracks
{
    /// <param name="positions">For each sample the positions of all bones.</param>
    public static List<BoneTrack> Of(Skeleton skeleton, Vector3[][] positions, Quaternion[][] rotations)
    {
        var tracks = new List<BoneTrack>();
        for (var bone = 0; bone < skeleton.Bones.Length; bone++)
        {
            var b = bone;
            Vector3[] places = [.. positions.Select(p => p[b])];
            Quaternion[] turns = [.. rotations.Select(r => r[b])];
            if (places.All(p => (p - skeleton.Positions[b]).LengthSquared() < 1e-9f)) places = [];
            else if (places.All(p => (p - places[0]).LengthSquared() < 1e-9f)) places = [places[0]];
            if (turns.All(q => MathF.Abs(Quaternion.Dot(q, turns[0])) > 0.999999f)) turns = MathF.Abs(Quaternion.Dot(turns[0], skeleton.Rotations[b])) > 0.999999f ? [] : [turns[0]];
            if (places.Length > 0 || turns.Length > 0) tracks.Add(new(skeleton.Bones[b], places, turns, []));
        }
        return tracks;
    }
}
