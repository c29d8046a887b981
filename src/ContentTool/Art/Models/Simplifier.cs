using System.Numerics;
using Engine;

namespace ContentTool;

/// <summary>
/// Gives a mesh simpler forms for the distance. Corner after corner moves onto a neighbour, first where it shows least, as long as
/// no face that was there lies further away than the form allows. Colours and creases stay with their faces.
/// </summary>
sealed class Simplifier
{
    /// <summary>How far the forms may lie from the finest one, in units. The engine shows one where that is less than a point of the picture.</summary>
    static readonly float[] deviations = [0.012f, 0.022f, 0.04f, 0.08f, 0.15f];
    /// <summary>A form that saves less isn't worth its place.</summary>
    const float Saves = 0.8f;

    readonly List<MeshVertex> vertices;
    readonly List<int> indices;
    /// <summary>Corners at one place move together: the number of the place for each corner.</summary>
    readonly List<int> places = [];
    readonly List<Vector3> at = [];
    readonly List<List<int>> faces = [];
    readonly List<List<Vector4>> planes = [];
    readonly List<int> changes = [];
    readonly List<float> shifts = [];
    readonly List<(int Old, int Now)> becoming = [];
    readonly PriorityQueue<(int From, int To, int FromChange, int ToChange), float> next = new();

    public static Mesh WithLevels(Mesh mesh)
    {
        if (mesh.Parts.Length != 1 || mesh.TriangleCount < 24) return mesh;
        var simplifier = new Simplifier(mesh);
        var finest = mesh;
        var last = mesh;
        foreach (float deviation in deviations)
        {
            simplifier.Run(deviation);
            var simpler = simplifier.ToMesh(finest, deviation);
            if (simpler.TriangleCount == 0) break;
            if (simpler.TriangleCount > last.TriangleCount * Saves) continue;
            last.Simpler = simpler;
            last = simpler;
        }
        return mesh;
    }

    Simplifier(Mesh mesh)
    {
        vertices = [.. mesh.Vertices];
        indices = [.. mesh.Indices];
        var known = new Dictionary<(int, int, int), int>();
        foreach (var v in vertices)
        {
            var key = ((int)MathF.Round(v.Position.X * 2000), (int)MathF.Round(v.Position.Y * 2000), (int)MathF.Round(v.Position.Z * 2000));
            if (!known.TryGetValue(key, out int place))
            {
                known[key] = place = at.Count;
                at.Add(v.Position);
                faces.Add([]);
                planes.Add([]);
                changes.Add(0);
                shifts.Add(0);
            }
            places.Add(place);
        }
        var edges = new Dictionary<(int From, int To), List<int>>();
        for (int f = 0; f < indices.Count; f += 3)
        {
            if (Normal(f) is not { } normal)
            {
                Drop(f);
                continue;
            }
            for (int c = 0; c < 3; c++)
            {
                int a = PlaceOf(f + c), b = PlaceOf(f + (c + 1) % 3);
                faces[a].Add(f);
                planes[a].Add(new(normal, -Vector3.Dot(normal, at[a])));
                if (!edges.TryGetValue((a, b), out var there)) edges[(a, b)] = there = [];
                there.Add(f + c);
            }
        }
        // Where a surface or a colour ends, its edge must not wander either. A sheet ends where its two sides meet.
        foreach (var ((a, b), corners) in edges)
            foreach (int corner in corners)
            {
                var normal = Normal(Face(corner))!.Value;
                if (edges.TryGetValue((b, a), out var others) && others.Any(o => GoesOn(corner, o, normal))) continue;
                var side = Geo.Normalized(Vector3.Cross(normal, at[b] - at[a]));
                var plane = new Vector4(side, -Vector3.Dot(side, at[a]));
                planes[a].Add(plane);
                planes[b].Add(plane);
            }
        for (int place = 0; place < at.Count; place++) Offer(place);

        static int Face(int corner) => corner / 3 * 3;
        static int Next(int corner) => Face(corner) + (corner + 1) % 3;
        bool GoesOn(int corner, int other, Vector3 normal) => Vector3.Dot(normal, Normal(Face(other))!.Value) > -0.5f && Alike(corner, Next(other)) && Alike(Next(corner), other);
        bool Alike(int a, int b) => Difference(vertices[indices[a]], vertices[indices[b]]) < 0.02f;
    }

    int PlaceOf(int corner) => places[indices[corner]];
    void Drop(int face) => indices[face] = indices[face + 1] = indices[face + 2] = -1;

    Vector3? Normal(int f)
    {
        var cross = Vector3.Cross(at[PlaceOf(f + 1)] - at[PlaceOf(f)], at[PlaceOf(f + 2)] - at[PlaceOf(f)]);
        float length = cross.Length();
        return length < 1e-9f ? null : cross / length;
    }

    /// <summary>What shows when one corner stands for another, besides its place: colour, picture and how it moves.</summary>
    static float Difference(in MeshVertex a, in MeshVertex b)
    {
        Vector3 from = new(a.Color.R, a.Color.G, a.Color.B), to = new(b.Color.R, b.Color.G, b.Color.B);
        return Vector3.Distance(from, to) / 255 + Vector2.Distance(a.Uv0, b.Uv0) * 4;
    }

    static float Sway(in MeshVertex a, in MeshVertex b)
    {
        float same = 0;
        ReadOnlySpan<(byte Bone, byte Weight)> left = [(a.Bones.A, a.Weights.A), (a.Bones.B, a.Weights.B), (a.Bones.C, a.Weights.C)];
        ReadOnlySpan<(byte Bone, byte Weight)> right = [(b.Bones.A, b.Weights.A), (b.Bones.B, b.Weights.B), (b.Bones.C, b.Weights.C)];
        foreach (var l in left)
            foreach (var r in right)
                if (l.Bone == r.Bone) same += Math.Min(l.Weight, r.Weight);
        return left[0].Weight == 0 ? 0 : Math.Max(0, 1 - same / 255);
    }

    void Offer(int from)
    {
        foreach (int f in faces[from])
            for (int c = 0; c < 3; c++)
            {
                int to = PlaceOf(f + c);
                if (to == from) continue;
                Offer(from, to);
                Offer(to, from);
            }
    }

    void Offer(int from, int to)
    {
        float cost = Cost(from, to);
        if (cost <= deviations[^1]) next.Enqueue((from, to, changes[from], changes[to]), cost);
    }

    float Cost(int from, int to)
    {
        float cost = 0;
        foreach (var plane in planes[from]) cost = Math.Max(cost, Math.Abs(Vector3.Dot(plane.AsVector3(), at[to]) + plane.W));
        return cost > deviations[^1] ? cost : cost + Shift(from, to);
    }

    /// <summary>How far colours, pictures and joints have wandered over the surface once the place has moved, all earlier moves to it included.</summary>
    float Shift(int from, int to)
    {
        float shown = 0, length = Vector3.Distance(at[from], at[to]);
        becoming.Clear();
        foreach (int f in faces[from])
        {
            if (Corner(f, to) is not (>= 0 and var there)) continue;
            int old = indices[Corner(f, from)], now = indices[there];
            becoming.Add((old, now));
            shown = Math.Max(shown, (Difference(vertices[old], vertices[now]) * 0.12f + Sway(vertices[old], vertices[now]) * 0.15f) * length);
        }
        foreach (int f in faces[from])
            if (Corner(f, to) < 0) shown = Math.Max(shown, Smear(f, from, at[to]) * 0.25f);
        return shifts[from] + shown;
    }

    /// <summary>
    /// How much the colour that a face would have at the new place differs from the one that its corner brings there, by the length of the
    /// face that it spreads over: a narrow hem must not run up a cape.
    /// </summary>
    float Smear(int face, int from, Vector3 to)
    {
        int corner = Corner(face, from), old = indices[corner], now = old;
        foreach (var (a, b) in becoming) if (a == old) now = b;
        int second = face + (corner + 1) % 3, third = face + (corner + 2) % 3;
        Vector3 origin = at[from], u = at[PlaceOf(second)] - origin, v = at[PlaceOf(third)] - origin, w = to - origin;
        float uu = u.LengthSquared(), vv = v.LengthSquared(), uv = Vector3.Dot(u, v), wu = Vector3.Dot(w, u), wv = Vector3.Dot(w, v), area = uu * vv - uv * uv;
        if (area < 1e-14f) return 0;
        var own = Tone(old);
        var continued = own + (Tone(indices[second]) - own) * ((vv * wu - uv * wv) / area) + (Tone(indices[third]) - own) * ((uu * wv - uv * wu) / area);
        float spread = Math.Max(Vector3.Distance(to, at[PlaceOf(second)]), Vector3.Distance(to, at[PlaceOf(third)]));
        return Math.Min(1, Vector3.Distance(continued, Tone(now))) * spread;
    }

    Vector3 Tone(int vertex) => new Vector3(vertices[vertex].Color.R, vertices[vertex].Color.G, vertices[vertex].Color.B) / 255;

    int Corner(int face, int place)
    {
        for (int c = face; c < face + 3; c++) if (PlaceOf(c) == place) return c;
        return -1;
    }

    void Run(float deviation)
    {
        while (next.TryPeek(out var move, out float cost) && cost <= deviation)
        {
            next.Dequeue();
            if (changes[move.From] != move.FromChange || changes[move.To] != move.ToChange || Flips(move.From, move.To)) continue;
            Move(move.From, move.To);
        }
    }

    bool Flips(int from, int to)
    {
        foreach (int f in faces[from])
        {
            if (Corner(f, to) >= 0 || Normal(f) is not { } before) continue;
            var kept = at[from];
            at[from] = at[to];
            var after = Normal(f);
            at[from] = kept;
            if (after is not { } now || Vector3.Dot(before, now) < 0.3f) return true;
        }
        return false;
    }

    void Move(int from, int to)
    {
        shifts[to] = Math.Max(shifts[to], Shift(from, to));
        // A corner becomes the one that it shares a face with; one that shares none keeps its looks at the new place.
        var becomes = new Dictionary<int, int>();
        int any = -1;
        foreach (int f in faces[from])
            if (Corner(f, to) is >= 0 and var there) becomes[indices[Corner(f, from)]] = any = indices[there];
        foreach (int f in faces[from].ToArray())
        {
            if (Corner(f, to) >= 0)
            {
                for (int c = f; c < f + 3; c++) faces[PlaceOf(c)].Remove(f);
                Drop(f);
                continue;
            }
            int corner = Corner(f, from), old = indices[corner];
            if (!becomes.TryGetValue(old, out int now))
            {
                becomes[old] = now = vertices.Count;
                vertices.Add(vertices[old] with { Position = at[to], Bones = vertices[any].Bones, Weights = vertices[any].Weights });
                places.Add(to);
            }
            indices[corner] = now;
            faces[to].Add(f);
        }
        faces[from].Clear();
        foreach (var plane in planes[from])
            if (!planes[to].Contains(plane)) planes[to].Add(plane);
        planes[from].Clear();
        changes[from]++;
        changes[to]++;
        Offer(to);
    }

    Mesh ToMesh(Mesh finest, float deviation)
    {
        var kept = new Dictionary<int, int>();
        var corners = new List<MeshVertex>();
        var triangles = new List<int>();
        foreach (int i in indices)
        {
            if (i < 0) continue;
            if (!kept.TryGetValue(i, out int now))
            {
                kept[i] = now = corners.Count;
                corners.Add(vertices[i]);
            }
            triangles.Add(now);
        }
        return new([.. corners], [.. triangles]) { Name = finest.Name, Deviation = deviation, BoneNames = finest.BoneNames, BindPoses = finest.BindPoses };
    }
}
