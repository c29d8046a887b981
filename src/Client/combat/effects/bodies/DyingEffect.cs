namespace Client;

/// <summary>
/// The last moments of a monster, which stays until they are over. They are cut short when the dungeon ends or monsters are hidden. The
/// component stays on the model for the next one that wears it.
/// </summary>
public abstract class DyingEffect : Component
{
    static readonly string[] cuts = ["DungeonTime", "SETTING_EVENT_HIDE_MONSTER"];

    SceneMonster? dying;

    protected abstract NpcDeleteState Mark { get; }

    protected void Begin(SceneMonster monster)
    {
        Forget();
        dying = monster;
        foreach (string cut in cuts) EventManager.getInstance().Add(cut, OnCut);
    }

    bool OnCut(string eventName, object? data)
    {
        Over();
        return true;
    }

    /// <summary>Without another reason to stay the monster leaves.</summary>
    protected void Over()
    {
        if (dying is not { } monster) return;
        Forget();
        monster.SetDeathMark(Mark, false);
    }

    protected virtual void Forget()
    {
        if (dying == null) return;
        dying = null;
        foreach (string cut in cuts) EventManager.getInstance().Rem(cut, OnCut);
    }

    public override void OnDestroyed() => Forget();
}
