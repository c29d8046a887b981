namespace Client;

/// <summary>The own player's shapes in an area. They come and go with armour and mount, and one that vanishes leaves without a word.</summary>
sealed class OwnShapes
{
    readonly List<SceneObject> inside = [];

    /// <summary>True when the player comes in.</summary>
    public bool Enter(SceneObject shape)
    {
        if (shape.Tag != World.TAG_Player) return false;
        Forget(shape);
        inside.Add(shape);
        return inside.Count == 1;
    }

    /// <summary>True when the player is out.</summary>
    public bool Exit(SceneObject shape)
    {
        if (shape.Tag != World.TAG_Player || !inside.Contains(shape)) return false;
        Forget(shape);
        return inside.Count == 0;
    }

    void Forget(SceneObject shape) => inside.RemoveAll(one => one == shape || !one.Alive() || !one.ActiveInScene);
}
