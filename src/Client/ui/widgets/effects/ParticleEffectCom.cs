namespace Client;

/// <summary>Plays the particles below its object, with a sound: once or again and again. At the end the object is hidden or destroyed.</summary>
[LuaVisible]
public sealed class ParticleEffectCom : Component
{
    public delegate void OnEffectFinishDestroy();

    public bool NeedDestroy;
    public int soundId;
    /// <summary>From 2 on, how many times it plays again.</summary>
    public uint PlayCount = 1;
    /// <summary>Called once the object was destroyed at the end.</summary>
    public OnEffectFinishDestroy? destroyCall;

    Particles[] particleSystems = [];
    int currPlayCount;

    public override void OnFirstFrame()
    {
        particleSystems = Owner.FindAllBelow<Particles>(true);
        // In a window they would be drawn below its pictures.
        if (Owner.FindAbove<Canvas>() is not { } canvas) return;
        foreach (var renderer in Owner.FindAllBelow<Renderer>(true))
            if (renderer.SortingOrder == 0) renderer.SortingOrder = UIManager.OrderOf(canvas) + 1;
    }

    /// <summary>One that plays already isn't disturbed.</summary>
    public void Play()
    {
        if (Owner.Active) return;
        currPlayCount = 0;
        Start();
    }

    /// <summary>Plays on another canvas.</summary>
    public void Play(int type)
    {
        if (UIManager.getInstance().GetParentTransform(type) is { } canvas && Transform.Parent != canvas) Transform.SetParent(canvas, false);
        Play();
    }

    public void rePlay()
    {
        Stop();
        Play();
    }

    void Start()
    {
        Owner.Active = true;
        playSound();
    }

    public void playSound()
    {
        if (soundId > 0) AudioManager.PlaySound(soundId);
    }

    public void Stop() => Owner.Active = false;
    public void DestroyEffect() => Objects.Destroy(Owner);

    public override void OnFrame()
    {
        foreach (var system in particleSystems)
            if (system.Alive() && !system.Stopped) return;
        if (NeedDestroy)
        {
            DestroyEffect();
            destroyCall?.Invoke();
            return;
        }
        Stop();
        if (PlayCount < 2 || currPlayCount >= PlayCount) return;
        currPlayCount++;
        Start();
    }

    public override void OnDisabled()
    {
        if (Owner.Alive()) Stop();
    }
}
