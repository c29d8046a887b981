/*
 * Runs one fade at a time over a group's alpha and reports to a Lua table. Each call of
 * starGlidexTo replaces the table, function names and parameter, kills the running tween and
 * starts a new one. Tell reads those fields when the tween starts and completes, so they have to
 * stay in place until then.
 */
namespace Client;

/// <summary>Fades a group in or out, and tells a script when it begins and ends.</summary>
[LuaVisible]
public sealed class CanvasGroupAlphaAniCom : Component
{
    public Ease ease = Ease.Linear;
    /// <summary>The own group when the template names none.</summary>
    public FadeGroup? group;

    Tween? tween;
    LuaTableRef? luaTable;
    string startFunction = "", completeFunction = "";
    object? param;

    public override void OnCreated() => group ??= GetComponent<FadeGroup>();

    public void starGlidexTo(float startNumber, float endNumber, int count, LuaTableRef? luaTable, string startFunction, string completeFunction) =>
        starGlidexTo(startNumber, endNumber, count, luaTable, startFunction, completeFunction, null);

    public void starGlidexTo(float startNumber, float endNumber, int count, LuaTableRef? luaTable, string startFunction, string completeFunction, object? param)
    {
        this.luaTable?.Release();
        (this.luaTable, this.startFunction, this.completeFunction, this.param) = (luaTable, startFunction, completeFunction, param);
        tween?.Kill();
        var alpha = startNumber;
        // The tween runs on its own alpha, which begins at startNumber whatever the group shows;
        // count is its duration, in whole numbers only.
        tween = Tweens.Value(() => alpha, value =>
        {
            alpha = value;
            // The group can be gone while the tween still runs.
            if (group.Alive()) group.Alpha = value;
        }, endNumber, count, this).SetEase(ease).OnStart(() => Tell(this.startFunction)).OnComplete(() => Tell(this.completeFunction));
    }

    void Tell(string function) => GameLuaClient.callMememberFunc(luaTable, function, param);

    public override void OnDestroyed()
    {
        tween?.Kill();
        luaTable?.Release();
        luaTable = null;
    }
}
