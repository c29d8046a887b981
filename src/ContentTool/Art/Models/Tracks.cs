using System.Numerics;
using Engine;

namespace ContentTool;

delegate void SolvePose(float time, Vector3[] positions, Quaternion[] rotations, Vector3[] scales);

/// <summary>Clips from poses over time: samples of the whole skeleton, cut into one track for each bone that moves.</summary>
static class Tracks
{
    /// <param name="solve">Fills in the places and turns of all bones at a time from 0 to 1.</param>
    public static AnimationClip Sample(string name, float seconds, bool loops, Skeleton skeleton, SolvePose solve)
    {
        int samples = Math.Max(2, (int)MathF.Round(seconds * 30));
        var positions = new Vector3[samples + 1][];
        var rotations = new Quaternion[samples + 1][];
        var scales = new Vector3[samples + 1][];
        for (int i = 0; i <= samples; i++)
        {
            (positions[i], rotations[i], scales[i]) = ([.. skeleton.Positions], [.. skeleton.Rotations], [.. skeleton.Scales]);
            // The last sample of a loop is its first again.
            solve(loops && i == samples ? 0 : i / (float)samples, positions[i], rotations[i], scales[i]);
        }
        return new(name, seconds, loops) { Rate = samples / seconds, Bones = Of(skeleton, positions, rotations, scales) };
    }

    static List<BoneTrack> Of(Skeleton skeleton, Vector3[][] positions, Quaternion[][] rotations, Vector3[][] scales)
    {
        var tracks = new List<BoneTrack>();
        for (int bone = 0; bone < skeleton.Bones.Length; bone++)
        {
            int b = bone;
            Vector3[] places = [.. positions.Select(p => p[b])];
            Quaternion[] turns = [.. rotations.Select(r => r[b])];
            if (places.All(p => (p - skeleton.Positions[b]).LengthSquared() < 1e-9f)) places = [];
            else if (places.All(p => (p - places[0]).LengthSquared() < 1e-9f)) places = [places[0]];
            if (turns.All(q => MathF.Abs(Quaternion.Dot(q, turns[0])) > 0.999999f))
                turns = MathF.Abs(Quaternion.Dot(turns[0], skeleton.Rotations[b])) > 0.999999f ? [] : [turns[0]];
            Vector3[] sizes = scales.All(v => v[b] == skeleton.Scales[b]) ? [] : [.. scales.Select(v => v[b])];
            if (places.Length + turns.Length + sizes.Length > 0) tracks.Add(new(skeleton.Bones[b], places, turns, sizes));
        }
        return tracks;
    }
}
