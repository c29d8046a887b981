/*
 * Glides the fill of an image from one number to another with a tween that writes each step into
 * FillAmount. The public methods store whom to tell at the end, a delegate or a Lua function with
 * one parameter, and then start the glide. The component holds the Lua table until a later one
 * replaces it or the component is destroyed.
 */
namespace Client;

/// <summary>Fills or empties an image, and tells when it is done.</summary>
[LuaVisible]
public sealed class ImgFillAmountAniCom : Component
{
    public delegate void CompleteExecuteFun();

    public CompleteExecuteFun? completeExecuteFun;
    public Ease ease = Ease.Linear;
    /// <summary>The own image when the template names none.</summary>
    public Image? img;

    Tween? tween;
    LuaTableRef? luaTable;
    string completeFunction = "";
    object? param;

    public override void OnCreated() => img ??= GetComponent<Image>();

    /// <summary>
    /// The count is a length in seconds, as Glide takes it: 0, 1, 2 fills the empty image in two
    /// seconds.
    /// </summary>
    public void starGlidexTo(float startNumber, float endNumber, int count, CompleteExecuteFun? completeExecuteFun)
    {
        this.completeExecuteFun = completeExecuteFun;
        Glide(startNumber, endNumber, count);
    }

    public void starGlidexTo(float startNumber, float endNumber, int count, LuaTableRef? luaTable, string completeFunction) =>
        starGlidexTo(startNumber, endNumber, count, luaTable, completeFunction, null);

    public void starGlidexTo(float startNumber, float endNumber, int count, LuaTableRef? luaTable, string completeFunction, object? param)
    {
        this.luaTable?.Release();
        (this.luaTable, this.completeFunction, this.param) = (luaTable, completeFunction, param);
        Glide(startNumber, endNumber, count);
    }

    void Glide(float from, float to, float seconds)
    {
        // Without this an earlier glide would go on writing to the same image and report its own
        // end.
        tween?.Kill();
        var amount = from;
        tween = Tweens.Value(() => amount, value =>
        {
            amount = value;
            if (img.Alive()) img.FillAmount = value;
        }, to, seconds, this).SetEase(ease).OnComplete(() =>
        {
            completeExecuteFun?.Invoke();
            GameLuaClient.callMememberFunc(luaTable, completeFunction, param);
        });
    }

    public override void OnDestroyed()
    {
        tween?.Kill();
        luaTable?.Release();
        (luaTable, completeExecuteFun) = (null, null);
    }
}
