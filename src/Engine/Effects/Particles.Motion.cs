/*
 * Simulates the particles: Step ages and moves those there are, emits new ones and measures the
 * box around them. The living fill the first count places of one array, in no fixed order.
 * Emission walks through the frame in stretches, and Add gives a new particle the age it has
 * reached by the end of the frame, so emitting has to come after aging or that time would count
 * twice.
 */
namespace Engine;

public sealed partial class Particles
{
    struct Particle
    {
        public Vector3 Position, Velocity;
        public Color Color;
        public float Age, Life, Size, Rotation, Spin;
    }

    Particle[] all = [];
    int count;
    /// <summary>
    /// time is negative while the start delay runs, then counts up to Duration. sinceLast is
    /// emission time that has not yet made a particle and is carried into the next frame.
    /// </summary>
    double time, sinceLast;
    uint chance;
    Vector3 low, high;

    void Begin()
    {
        state = State.Playing;
        time = -Math.Max(StartDelay, 0);
        sinceLast = 0;
        // Its own row of random numbers: an effect must not change what the game draws.
        if (chance == 0) chance = (uint)Id * 2654435761 | 1;
    }

    float Chance()
    {
        // Xorshift, which would stay at 0 forever, hence the odd seed in Begin. 24 bits fit a
        // float exactly, so the result is at least 0 and below 1.
        chance ^= chance << 13;
        chance ^= chance >> 17;
        chance ^= chance << 5;
        return (chance >> 8) / (float)(1 << 24);
    }

    float Between(Vector2 pair) => pair.X == pair.Y ? pair.X : pair.X + (pair.Y - pair.X) * Chance();

    internal void Step(float delta)
    {
        if (state is State.Stopped or State.Paused) return;
        Age(delta);
        if (state == State.Playing) Emit(delta);
        if (state == State.Ending && count == 0) state = State.Stopped;
        Measure();
    }

    void Age(float delta)
    {
        for (var i = 0; i < count;)
        {
            ref var p = ref all[i];
            p.Age += delta;
            if (p.Age >= p.Life)
            {
                // The last one fills the gap, and i stays where it is so that this one is aged in
                // the same pass.
                all[i] = all[--count];
                continue;
            }
            Move(ref p, delta);
            i++;
        }
    }

    void Move(ref Particle p, float delta)
    {
        p.Velocity.Y -= Gravity * delta;
        // The curve scales the step and not the velocity, so its effect does not build up from
        // frame to frame.
        p.Position += p.Velocity * (delta * At(SpeedOverLife, p.Age / p.Life));
        p.Rotation += p.Spin * delta;
    }

    void Emit(float delta)
    {
        var length = Math.Max(Duration, 0.01f);
        var left = (double)delta;
        while (left > 0)
        {
            // With Duration 5, time 4.9 and a frame of 0.3, a looping emitter emits from 4.9 to 5
            // with 0.2 left after it, then from 0 to 0.2.
            var from = time;
            time = Math.Min(time + left, length);
            left -= time - from;
            if (time > 0) Emit(Math.Max(from, 0), time, left);
            if (time < length) return;
            if (!Loop)
            {
                state = State.Ending;
                return;
            }
            time = 0;
        }
    }

    // Each particle is as old as the part of the frame since its own moment, so that lives end when they should at any frame rate.
    void Emit(double from, double to, double after)
    {
        foreach (var burst in Bursts)
        {
            // The end of the stretch is left out, so a burst on the seam of two frames goes off
            // once, in the later one.
            if (burst.Time < from || (burst.Time >= to && !(burst.Time == 0 && from == 0))) continue;
            for (var i = 0; i < burst.Count; i++) Add((float)(to - burst.Time + after));
        }
        if (Rate <= 0) return;
        var gap = 1.0 / Rate;
        sinceLast += to - from;
        // However long the frame was, no more than MaxParticles are owed.
        if (sinceLast > gap * MaxParticles) sinceLast = gap * MaxParticles;
        // At Rate 10 with 0.25 seconds gathered, two appear, 0.15 and 0.05 seconds old, and 0.05
        // is carried on. The tolerance keeps rounding from putting one off to the next frame.
        while (sinceLast >= gap - 1e-6)
        {
            sinceLast = Math.Max(sinceLast - gap, 0);
            Add((float)(sinceLast + after));
        }
    }

    void Add(float age)
    {
        if (count >= MaxParticles) return;
        var life = Between(Life);
        // It would have been born and gone within this frame.
        if (age >= life) return;
        if (count == all.Length) Array.Resize(ref all, Math.Min(Math.Max(all.Length * 2, 16), Math.Max(MaxParticles, 1)));
        var (place, way) = Start();
        var velocity = way * Between(Speed);
        if (!LocalSpace)
        {
            place = Transform.PointToWorld(place);
            velocity = Transform.VectorToWorld(velocity);
        }
        ref var p = ref all[count++];
        p = new Particle
        {
            Position = place, Velocity = velocity, Age = age, Life = life, Size = Between(Size), Rotation = Between(Rotation), Spin = Between(Spin),
            Color = StartColor == StartColorTo ? StartColor : Color.Lerp(StartColor, StartColorTo, Chance()),
        };
        Move(ref p, age);
    }

    (Vector3 Place, Vector3 Way) Start()
    {
        var around = Chance() * MathF.Tau;
        var (sin, cos) = MathF.SinCos(around);
        switch (Shape)
        {
            case EmitterShape.Sphere or EmitterShape.HalfSphere:
                var z = Shape == EmitterShape.Sphere ? Chance() * 2 - 1 : Chance();
                var flat = MathF.Sqrt(1 - z * z);
                var way = new Vector3(cos * flat, sin * flat, z);
                // The cube root fills the ball evenly; without it the particles would crowd at the
                // center.
                return (way * (Radius * MathF.Cbrt(Chance())), way);
            case EmitterShape.Cone:
                var out1 = MathF.Sqrt(Chance());
                // Straight ahead at the center, the full angle at the rim; the limit of 89 degrees
                // keeps the tangent finite.
                var lean = MathF.Tan(Math.Clamp(Angle, 0, 89) * Geo.ToRadians) * out1;
                return (new Vector3(cos, sin, 0) * (Radius * out1), Vector3.Normalize(new(cos * lean, sin * lean, 1)));
            case EmitterShape.Box:
                return (new Vector3(Chance() - 0.5f, Chance() - 0.5f, Chance() - 0.5f) * Box, Vector3.UnitZ);
            case EmitterShape.Ring:
                return (new Vector3(cos, sin, 0) * Radius, new(cos, sin, 0));
            default:
                return (default, Vector3.UnitZ);
        }
    }

    /// <summary>
    /// The keys have to stand in rising order of At. Without keys the factor is 1, and outside
    /// their range the nearest key holds.
    /// </summary>
    static float At(List<LifeKey> keys, float share)
    {
        if (keys.Count == 0) return 1;
        for (var i = 0; i < keys.Count; i++)
        {
            if (keys[i].At < share) continue;
            return i == 0 ? keys[0].Value : Geo.Lerp(keys[i - 1].Value, keys[i].Value, Geo.InverseLerp(keys[i - 1].At, keys[i].At, share));
        }
        return keys[^1].Value;
    }

    static Color At(List<ColorKey> keys, float share)
    {
        if (keys.Count == 0) return Color.White;
        for (var i = 0; i < keys.Count; i++)
        {
            if (keys[i].At < share) continue;
            return i == 0 ? keys[0].Color : Color.Lerp(keys[i - 1].Color, keys[i].Color, Geo.InverseLerp(keys[i - 1].At, keys[i].At, share));
        }
        return keys[^1].Color;
    }

    void Measure()
    {
        // With nothing to measure the box would be left infinite.
        if (count == 0) return;
        (low, high) = (new(float.PositiveInfinity), new(float.NegativeInfinity));
        var size = 0f;
        for (var i = 0; i < count; i++)
        {
            low = Vector3.Min(low, all[i].Position);
            high = Vector3.Max(high, all[i].Position);
            size = Math.Max(size, all[i].Size + all[i].Velocity.Length() * Stretch);
        }
        foreach (var key in SizeOverLife) size = Math.Max(size, size * key.Value);
        (low, high) = (low - new Vector3(size), high + new Vector3(size));
    }

    internal override bool Empty => count == 0;

    public override Bounds LocalBounds
    {
        get
        {
            var box = Bounds.FromMinMax(low, high);
            // Outside local space the corners were measured in the world and have to be brought
            // back.
            return LocalSpace ? box : box.Transformed(Transform.WorldToLocal);
        }
        set { }
    }
}
