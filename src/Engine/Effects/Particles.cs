namespace Engine;

public enum EmitterShape
{
    Point,
    /// <summary>From inside a ball, outwards.</summary>
    Sphere,
    HalfSphere,
    /// <summary>From a disc along +z, spread by the angle.</summary>
    Cone,
    /// <summary>From inside a box, along +z.</summary>
    Box,
    /// <summary>From a ring around z, outwards.</summary>
    Ring,
}

public enum ParticleLook
{
    /// <summary>Faces the camera.</summary>
    Billboard,
    /// <summary>Drawn out along its motion.</summary>
    Stretched,
    /// <summary>Lies on the ground.</summary>
    Flat,
    /// <summary>Stands upright and turns to the camera.</summary>
    Upright,
    Mesh,
}

public sealed class ParticleBurst
{
    public float Time;
    public int Count = 10;
}

/// <summary>A value at a share of a particle's life, 0 to 1; between two of them it changes evenly.</summary>
public sealed class LifeKey
{
    public float At, Value = 1;
}

public sealed class ColorKey
{
    public float At;
    public Color Color = Color.White;
}

/// <summary>
/// One emitter. Pairs are the least and the greatest value, between which each particle takes its own. What is asked of it holds for the
/// emitters below it too, as an effect has several.
/// </summary>
public sealed partial class Particles : Renderer
{
    /// <summary>Seconds of emission; a looping emitter then starts over.</summary>
    public float Duration = 5;
    public float StartDelay;
    public bool Loop = true;
    public bool PlayOnAwake = true;
    /// <summary>Particles move with the object; otherwise they stay behind in the world.</summary>
    public bool LocalSpace = true;
    public bool IgnoreTimeScale;
    public int MaxParticles = 1000;

    /// <summary>Particles a second.</summary>
    public float Rate = 10;
    public List<ParticleBurst> Bursts = [];

    public EmitterShape Shape = EmitterShape.Cone;
    public float Radius = 1, Angle = 25;
    public Vector3 Box = Vector3.One;

    public Vector2 Life = new(5, 5), Speed = new(5, 5), Size = new(1, 1);
    /// <summary>Degrees, and degrees a second.</summary>
    public Vector2 Rotation, Spin;
    public Color StartColor = Color.White, StartColorTo = Color.White;
    /// <summary>Units a second squared, downwards.</summary>
    public float Gravity;

    public List<LifeKey> SizeOverLife = [], SpeedOverLife = [];
    public List<ColorKey> ColorOverLife = [];

    /// <summary>Pictures in the texture, row by row from the top, shown so many times over a life.</summary>
    public int SheetColumns = 1, SheetRows = 1;
    public float SheetCycles = 1;

    public ParticleLook Look;
    /// <summary>For <see cref="ParticleLook.Stretched"/>: length for each unit a second.</summary>
    public float Stretch = 0.1f;
    public Mesh? Mesh;

    enum State { Stopped, Playing, Paused, Ending }
    State state;

    public override void OnCreated()
    {
        if (MaterialCount == 0) SharedMaterial = Runtime.Current.Module<EffectsModule>().Dot;
    }

    public override void OnEnabled()
    {
        base.OnEnabled();
        Runtime.Current.Module<EffectsModule>().Emitters.Add(this);
        if (PlayOnAwake) Begin();
    }

    public override void OnDisabled()
    {
        base.OnDisabled();
        Runtime.Current.Module<EffectsModule>().Emitters.Remove(this);
        state = State.Stopped;
        count = 0;
    }

    public bool Playing => state == State.Playing;
    public bool Paused => state == State.Paused;
    /// <summary>Emission has ended and the last particle is gone, here and below.</summary>
    public bool Stopped
    {
        get
        {
            if (state != State.Stopped) return false;
            return ChildrenStopped(Transform);
        }
    }

    static bool ChildrenStopped(Transform t)
    {
        for (var i = 0; i < t.ChildCount; i++)
        {
            var child = t.Child(i);
            if (!child.Owner.ActiveInScene) continue;
            if (child.GetComponent<Particles>() is { } own && own.state != State.Stopped) return false;
            if (!ChildrenStopped(child)) return false;
        }
        return true;
    }

    /// <summary>Particles that are alive, here alone.</summary>
    public int Count => count;

    void Each(Action<Particles> act)
    {
        foreach (var p in Owner.FindAllBelow<Particles>()) act(p);
    }

    /// <summary>Goes on after a pause, starts anew after an end.</summary>
    public void Play() => Each(static p =>
    {
        if (p.state == State.Paused) p.state = State.Playing;
        else if (p.state != State.Playing && p.Running) p.Begin();
    });

    public void Pause() => Each(static p =>
    {
        if (p.state is State.Playing or State.Ending) p.state = State.Paused;
    });

    /// <summary>Ends the emission; the particles live on to their end.</summary>
    public void Stop() => Each(static p =>
    {
        if (p.state != State.Stopped) p.state = p.count > 0 ? State.Ending : State.Stopped;
    });

    public void Replay() => Each(static p =>
    {
        p.count = 0;
        if (p.Running) p.Begin();
    });

    /// <summary>Removes the particles; the emission goes on.</summary>
    public void Clear() => Each(static p =>
    {
        p.count = 0;
        if (p.state == State.Ending) p.state = State.Stopped;
    });
}
