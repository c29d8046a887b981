/*
 * Switches the look and the response of controls for windows, and looks up or adds parts of
 * objects. The grey look goes through setImageGray, which puts one shared material on a graphic or
 * takes it off; the button methods and setImageEnableGray build on it. That material is the only
 * state kept here. Controls passed as nullable may be null or gone, and are then skipped.
 */
namespace Client;

// Grey and enabled controls, and small settings of objects.
public static partial class UIMiscUtils
{
    /// <summary>
    /// Made when first needed and shared by all greyed graphics, so a change to it shows on each of
    /// them.
    /// </summary>
    static Material? grayMaterial;

    public static void checkGrayMaterail()
    {
        // If the shader isn't found the field stays null, and the next greying tries again.
        if (grayMaterial == null && ShaderManager.getInstance().getShader("Custom/DefaultGray") is { } shader) grayMaterial = new Material(shader);
    }

    public static void setImageGray(Graphic? img, bool b)
    {
        if (!img.Alive()) return;
        if (b) checkGrayMaterail();
        // Taking the grey away sets no material at all, so one that the graphic had before isn't
        // brought back.
        img.Material = b ? grayMaterial : null;
    }

    public static void setImageEnableGray(Graphic? img, bool b)
    {
        setImageGray(img, b);
        if (img.Alive()) img.TakesHits = !b;
    }

    public static void setButtonEnable(Button? btn, bool b)
    {
        if (!btn.Alive()) return;
        btn.Enabled = b;
        btn.Interactable = b;
        // Only the image on the button's own object turns grey; a label below it keeps its look. A
        // button without an image is fine, as setImageGray accepts null.
        setImageGray(btn.GetComponent<Image>(), !b);
    }

    /// <summary>Grey without losing its effect.</summary>
    public static void setButtonGray(Button? btn, bool b)
    {
        // The flag has the same sense as in setButtonEnable: true takes the grey away, false puts
        // it on.
        if (btn.Alive()) setImageGray(btn.GetComponent<Image>(), !b);
    }

    public static void setButtonInteractable(Button? btn, bool b)
    {
        if (btn.Alive()) btn.Interactable = b;
    }

    public static void setDropEnable(Transform trans, bool b)
    {
        if (trans.GetComponent<Dropdown>() is not { } dropdown) return;
        dropdown.Enabled = b;
        dropdown.Interactable = b;
    }

    public static void setRaycastTarget(Graphic? image, bool b)
    {
        if (image.Alive()) image.TakesHits = b;
    }

    public static void activeObject(SceneObject obj, bool active)
    {
        if (obj.Active != active) obj.Active = active;
    }

    public static void setDisRoate(Transform trans)
    {
        if (trans.GetComponent<ModRotate>() is { } rotate) rotate.Enabled = false;
    }

    public static void setImageFillAmount(Image? image, float num)
    {
        if (image.Alive()) image.FillAmount = num;
    }

    /// <summary>The object's component of that class, added when it has none.</summary>
    public static Component? AddComponent(SceneObject objName, string className) => objName.GetComponent(className) ?? objName.AddComponent(className);

    /// <summary>A name or path below the parent, else the same below each child, depth first.</summary>
    public static Transform? findChildTransform(Transform? parent, string nodeName)
    {
        if (!parent.Alive()) return null;
        // The whole path is tried here before going deeper. Below a parent with the children A and
        // B, A/C/icon is found before B/icon, because A is searched to its end first.
        if (parent.Find(nodeName).OrNull() is { } found) return found;
        foreach (var child in parent.Children)
            if (findChildTransform(child, nodeName) is { } deeper) return deeper;
        return null;
    }
}
