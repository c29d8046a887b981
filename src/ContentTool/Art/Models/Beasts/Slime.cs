/*
 * Builds a slime and bakes its motion into a texture instead of a skeleton. Shape sculpts the
 * body, and the clips are plain functions that move a point of a size-one body over time. Bake
 * runs the mesh's vertices through them row by row and writes down where each clip starts and
 * ends; Seat runs a single point through the same functions, so a rider stays in step with the
 * skin. Both need the size the mesh was sculpted with, since points are divided by it before a
 * clip sees them.
 */
using System.Globalization;
using System.Numerics;
using System.Text;
using Engine;
using static ContentTool.Pace;

namespace ContentTool;

/// <summary>
/// A body without bones: a texture holds the place of every vertex at every moment, twenty rows a second. The clips lie one after the other on
/// its time axis.
/// </summary>
static class Slime
{
    /// <summary>
    /// Rows per second of clip. Row counts, clip times and the total length derive from it, so they
    /// stay in step when it changes.
    /// </summary>
    const int Rate = 20;

    /// <summary>
    /// Place gets a point of the size-one body and the moment as a share of the clip from 0 to 1,
    /// not in seconds. States are the names that play this clip.
    /// </summary>
    public sealed record Clip(string Name, float Seconds, bool Loops, Func<Vector3, float, Vector3> Place, params string[] States);

    public static float Size(ArtRule rule) => rule.Number("size", 1);

    public static Sculptor Shape(ArtRule rule)
    {
        var (color, eyes) = (rule.Color("colour", "#4FC3B0"), new Color(0.07f, 0.09f, 0.16f));
        // The coordinates below are for size one; this matrix brings them to the rule's size.
        var s = new Sculptor { Place = Matrix4x4.CreateScale(Size(rule)) };
        s.Tube(
        [
            new(new(0, 0, 0), 0.36f, 0.36f, Tint.Shade(color, -0.5f)),
            new(new(0, 0.05f, 0), 0.44f, 0.44f, Tint.Shade(color, -0.3f)),
            new(new(0, 0.17f, 0), 0.43f, 0.43f, Tint.Shade(color, -0.05f)),
            new(new(0, 0.32f, 0), 0.35f, 0.35f, Tint.Shade(color, 0.12f)),
            new(new(0, 0.45f, 0), 0.22f, 0.22f, Tint.Shade(color, 0.3f)),
            new(new(0, 0.53f, 0), 0.09f, 0.09f, Tint.Shade(color, 0.42f)),
            new(new(0.01f, 0.59f, -0.01f), 0.015f, 0.015f, Tint.Shade(color, 0.6f)),
        ], 14);
        foreach (float x in new[] { -1f, 1f })
        {
            s.Ball(new(x * 0.13f, 0.25f, 0.365f), new(0.045f, 0.07f, 0.035f), eyes, eyes, default, 8, 5);
            s.Ball(new(x * 0.13f + 0.014f, 0.282f, 0.393f), new(0.016f), Color.White, Color.White, default, 5, 3);
            s.Ball(new(x * 0.215f, 0.165f, 0.355f), new(0.036f, 0.02f, 0.02f), new(0.95f, 0.5f, 0.5f), new(0.95f, 0.5f, 0.5f), default, 6, 3);
        }
        s.Lock(new(-0.05f, 0.175f, 0.425f), new(0, 0.13f, 0.445f), new(0.05f, 0.175f, 0.425f), 0.012f, 0.01f, eyes, eyes, steps: 3);
        // Light on the wet skin.
        s.Ball(new(-0.17f, 0.41f, 0.16f), new(0.055f, 0.035f, 0.04f), Tint.Shade(color, 0.8f), Tint.Shade(color, 0.8f), default, 6, 3);
        return s;
    }

    /// <summary>Taller bodies are thinner.</summary>
    static Vector3 Squash(Vector3 p, float tall, float lift = 0, float lean = 0, float wide = 1)
    {
        // Keeps the volume: height times width squared gives wide squared. At tall 0.64 the body
        // is 1 / 0.8 = 1.25 times as wide. Tall must stay above zero. The lean grows with the
        // square of the resting height, so the foot stays put while the top swings.
        float thin = wide / MathF.Sqrt(tall);
        return new(p.X * thin, p.Y * tall + lift, p.Z * thin + lean * p.Y * p.Y * 3);
    }

    /// <summary>
    /// The order here is the order on the texture's time axis. Two-part motions switch formula at a
    /// fixed share of the clip: run crouches until 0.3, then leaps. The fall of "die" is over at
    /// 0.8 and the body lies still for the rest, with its width cut back so that the flattened body
    /// does not spread too far.
    /// </summary>
    public static readonly Clip[] Clips =
    [
        new("idle", 1.5f, true, (p, t) => Squash(p, 1 + 0.07f * Wave(t), 0, 0.03f * Wave(t, 0.25f)), "idle", "ui_idle", "idle_fight", "dance"),
        new("run", 0.7f, true,
            (p, t) =>
                t < 0.3f
                    ? Squash(p, 1 - 0.28f * Arc(t / 0.3f))
                    : Squash(p, 1 + 0.24f * Arc((t - 0.3f) / 0.7f), 0.34f * Arc((t - 0.3f) / 0.7f), 0.18f * Arc((t - 0.3f) / 0.7f)),
            "run", "jump"),
        new("attack", 0.7f, false,
            (p, t) =>
                t < 0.35f
                    ? Squash(p, 1 - 0.34f * Arc(t / 0.5f), 0, -0.14f * Arc(t / 0.5f))
                    : Squash(p,
                        1 - 0.3f * (1 - Math.Min(1, (t - 0.35f) * 6)) + 0.3f * Arc((t - 0.35f) / 0.65f),
                        0.24f * Arc((t - 0.35f) / 0.5f),
                        0.5f * Arc((t - 0.35f) / 0.6f)),
            "attack", "attack1", "attack2", "attack3", "attack4", "spell"),
        new("attackStateChange", 0.3f, false, (p, t) => Squash(p, 1 - 0.12f * Arc(t)), "attackStateChange", "rideup", "ridedown"),
        new("hit", 0.4f, false, (p, t) => Squash(p, 1 - 0.3f * Arc(t) + 0.1f * Wave(t * 2) * (1 - t), 0, -0.3f * Arc(t)), "hit"),
        new("hang", 0.9f, false, (p, t) => Squash(p, 1 + 0.25f * Wave(t * 2) * (1 - t), 0.9f * Arc(t), 0.1f * Wave(t)), "hang"),
        new("die", 0.9f, false, (p, t) => Squash(p, 1 - 0.9f * Pace.Smooth(Math.Min(1, t / 0.8f)), 0, 0, 1 - 0.5f * Pace.Smooth(Math.Min(1, t / 0.8f))), "die"),
        new("birth", 0.7f, false, (p, t) => Squash(p, 0.1f + 0.9f * Pace.Settle(t) + 0.3f * Arc(t)) * (0.3f + 0.7f * Pace.Settle(t)), "birth"),
    ];

    /// <summary>A body of that size, moved from where it lies at rest.</summary>
    static Vector3 Place(Clip clip, Vector3 at, float size, int row, int rows) =>
        clip.Place(at / size, clip.Loops && row == rows - 1 ? 0 : row / (rows - 1f)) * size;

    /// <summary>The component that carries a rider, whose seat moves as the skin below it does.</summary>
    public static string Seat(string name, Vector3 at, float size)
    {
        var keys = new StringBuilder();
        // Takes as many frames per clip as Bake writes rows, so frame i of the seat belongs to row
        // i of that clip.
        foreach (var clip in Clips)
            for (int i = 0, rows = Rows(clip); i < rows; i++)
            {
                // The seat is given for a size-one body and scaled up first, because Place divides
                // by the size again.
                var p = Place(clip, at * size, size, i, rows);
                keys.Append(CultureInfo.InvariantCulture,
                    $"""<key animname="{clip.Name}" mountname="{name}"><frame frameIndex="{i}" pos="{p.X:0.###},{p.Y:0.###},{p.Z:0.###}" r="0,0,0,1" scale="1,1,1"/></key>""");
            }
        return $"""
            <MountData>
              <animMountDataList>{keys}</animMountDataList>
              <bindposList><place bindname="{name}" lerpMode="true"/></bindposList>
            </MountData>
            """;
    }

    /// <summary>The texture, and the component that tells where each clip lies.</summary>
    public static (Texture Places, string Component) Bake(Mesh mesh, float size = 1)
    {
        int rows = Clips.Sum(Rows);
        // One column per vertex, in the mesh's order, and one row per moment. The cast below
        // counts on four floats per texel.
        var texture = new Texture(mesh.Vertices.Length, rows, TextureFormat.Float);
        var places = System.Runtime.InteropServices.MemoryMarshal.Cast<byte, Vector4>(texture.Data);
        var (clips, states) = (new StringBuilder(), new StringBuilder());
        int row = 0;
        foreach (var clip in Clips)
        {
            int count = Rows(clip);
            // A clip ends on its own last row, not on the next one's first. Idle has 31 rows and
            // runs from 0 to 1.5; run starts at row 31, so it lies from 1.55 to 2.25.
            var (from, to) = (row / (float)Rate, (row + count - 1) / (float)Rate);
            clips.Append(CultureInfo.InvariantCulture,
                $"""<clip name="{clip.Name}" startNum="{from:0.###}" endNum="{to:0.###}" isLoop="{(clip.Loops ? "true" : "false")}"/>""");
            foreach (string state in clip.States) states.Append($"""<state stateName="{state}" clipName="{clip.Name}"/>""");
            // The row counter runs on across clips, so after this loop it stands at the next
            // clip's first row.
            for (int i = 0; i < count; i++, row++)
                for (int v = 0; v < mesh.Vertices.Length; v++)
                    places[row * mesh.Vertices.Length + v] = new(Place(clip, mesh.Vertices[v].Position, size, i, count), 1);
        }
        return (texture, string.Create(CultureInfo.InvariantCulture, $"""
            <BaseAnimation totalAnimLen="{(rows - 1) / (float)Rate:0.###}">
              <animDataList>{clips}</animDataList>
              <statesToClipName>{states}</statesToClipName>
            </BaseAnimation>
            """));
    }

    /// <summary>
    /// One row more than there are steps, as both ends are stored: 0.7 seconds give 14 steps and 15
    /// rows. Rounding guards against a product just below a whole number. A clip needs at least two
    /// rows, because Place divides by rows - 1; a looping clip's last row repeats its first.
    /// </summary>
    static int Rows(Clip clip) => (int)MathF.Round(clip.Seconds * Rate) + 1;
}
