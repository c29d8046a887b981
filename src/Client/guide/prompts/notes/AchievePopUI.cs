/*
 * Shows one note for each achievement by cloning a hidden template, and closes the whole window
 * after a fixed time. Show and onUpdate both end in cloneRender, so further achievements add notes
 * to the open window. AchievePopRender gives a clone its text, then fades and destroys it after 3
 * + 2 seconds.
 */
namespace Client;

/// <summary>Notes of what the player has achieved. They fade by themselves; a press leads to all of them.</summary>
public sealed class AchievePopUI : UIControllerBase
{
    const float Seconds = 5;

    SceneObject? render;
    DelayExecute? delayDoExe;

    public override void Init()
    {
        render = this.Part("render");
        SetActive(render, false);
    }

    public override void Show(object? data) => cloneRender(data);
    public override void onUpdate(object? data) => cloneRender(data);

    void cloneRender(object? achievement)
    {
        if (!render.Alive()) return;
        var note = Objects.Clone(render, Transform);
        note.Active = true;
        note.GetOrAdd<AchievePopRender>().setData(new ScriptManager("AchieveManager").Text("getgetAchieveName", achievement?.ToString()));
        EventTriggerListener.Get(note).onClick = _ => onOpenAchieve();
        // One timer serves all notes and is not extended: a note that comes 4 seconds after the
        // first has about 1 second left before the window closes.
        if (delayDoExe != null) return;
        delayDoExe = new(Seconds, doClose);
        delayDoExe.Execute();
    }

    void onOpenAchieve()
    {
        var ui = UIManager.getInstance();
        doClose();
        ui.Close(UINameDict.HorseModShow);
        ui.ShowMainFrame(1, 2, 0);
    }

    void doClose() => Close();

    public override void onClose()
    {
        base.onClose();
        // A timer left running could close the window after it was opened again; clearing the
        // field lets the next note start a new one.
        delayDoExe?.Destroy();
        delayDoExe = null;
    }
}

/// <summary>One of these notes.</summary>
public sealed class AchievePopRender : Component
{
    const float Stays = 3, Fades = 2;

    public void setData(string text)
    {
        Transform.Part<Text>("desc")?.Value = text;
        // It stands where one fights: whoever does presses past it.
        GetComponent<Image>()?.TakesHits = !PressGuard.HandIsBusy;
        Owner.GetOrAdd<PressGuard>();
        CallLater(nameof(doHide), Stays);
    }

    void doHide()
    {
        foreach (var part in new Graphic?[] { GetComponent<Image>(), Transform.Part<Text>("Text"), Transform.Part<Text>("desc") })
            if (part.Alive()) Tweens.Alpha(part, 0, Fades).IgnoreTimeScale();
        // Waits as long as the fade lasts, so the note is destroyed only once it should be
        // invisible.
        CallLater(nameof(destroyThis), Fades);
    }

    void destroyThis()
    {
        CancelCalls();
        Objects.Destroy(Owner);
    }
}
