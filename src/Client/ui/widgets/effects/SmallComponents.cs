namespace Client;

/// <summary>Keeps an image grey.</summary>
[LuaVisible]
public sealed class ImageGrayCom : Component
{
    /// <summary>The own image when the template names none.</summary>
    public Image? image;

    public override void OnFirstFrame() => setImageGray();
    public override void OnSeen() => setImageGray();

    public void setImageGray()
    {
        image ??= GetComponent<Image>();
        if (image.Alive()) UIMiscUtils.setImageGray(image, true);
    }
}

/// <summary>An image that carries something for its owner.</summary>
[LuaVisible]
public sealed class Image_Data : Image
{
    [NotStored] public object? data;
}

/// <summary>Lets a clip switch its animator off.</summary>
[LuaVisible]
public sealed class AutoDisableAnimator : Component
{
    public Animator? animator;

    public void DisableAnimator()
    {
        if (animator.Alive()) animator.Enabled = false;
    }
}

/// <summary>A black cover never stays longer than three seconds, whatever became of the one who showed it.</summary>
public sealed class BlackCanvasProtectCom : Component
{
    const float Longest = 3;

    float enableTime;

    public override void OnEnabled() => enableTime = GameTime.Now + Longest;

    public override void OnFrame()
    {
        if (GameTime.Now > enableTime) Owner.Active = false;
    }
}

/// <summary>Places an instance of a template below itself.</summary>
[LuaVisible]
public sealed class UIinstantiateCom : Component
{
    public ObjectTemplate? objectPrefab;

    SceneObject? curObj;

    public override void OnCreated()
    {
        curObj = objectPrefab?.Create(Transform);
        if (curObj != null) curObj.Transform.LocalPosition = default;
    }

    public Transform? getInstantiateTransForm() => curObj.OrNull()?.Transform;
}

/// <summary>Shows or hides all objects below that carry a component of one kind. They are looked for once.</summary>
[LuaVisible]
public sealed class AssignGameActiveSetCom : Component
{
    /// <summary>An example of the kind.</summary>
    public Component? component;
    public bool includeInactive;

    Component[]? particleList;

    public void setActive(bool active)
    {
        if (!component.Alive()) return;
        particleList ??= Owner.FindAllBelow(component.GetType(), includeInactive);
        foreach (var found in particleList)
            if (found.Alive()) found.Owner.Active = active;
    }
}
