namespace Client;

/// <summary>Turns the sky.</summary>
public sealed class SkyboxRotation : Component
{
    /// <summary>Degrees a second.</summary>
    public float speed;
    public float rotation;

    public override void OnFrame()
    {
        if (Atmosphere.Sky is not { } sky) return;
        rotation = (rotation + speed * GameTime.Delta) % 360;
        sky.SetFloat("_Rotation", rotation);
    }
}

/// <summary>Plays one clip from the start, without an animator.</summary>
public sealed class MatAnimation : Component
{
    public AnimationClip? animationClip;

    public override void OnCreated()
    {
        if (!animationClip.Alive()) return;
        var player = Owner.GetOrAdd<ClipPlayer>();
        player.Clip = animationClip;
        player.Play();
    }
}

/// <summary>Lets a material's "_Clip" run from one value to another, again and again.</summary>
public sealed class LoopClip : Component
{
    public Renderer? renderer;
    public float from, to;
    /// <summary>Rounds a second.</summary>
    public float speed = 1;
    float t;
    Material? m;

    public override void OnCreated() => m = renderer.OrNull()?.Material;

    public override void OnFrame()
    {
        t += GameTime.Delta * Math.Max(speed, 0);
        if (t > 1) t = 0;
        m.OrNull()?.SetFloat("_Clip", from + (to - from) * t);
    }
}
