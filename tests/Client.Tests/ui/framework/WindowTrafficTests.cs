/*
 * Plays 500 random deeds on the interface of a running game, then withdraws what is still in force
 * and checks that everything can be closed and restored. The seed is fixed, so the same choices
 * are drawn in each run. The stack named hidden holds the hide marks handed out on the way; each
 * has to be taken back with the name and reason it was set with, or its window would stay hidden
 * at the end.
 */
using Engine;
using Xunit;

namespace Client.Tests;

public class WindowTrafficTests(BuiltContent content) : EnteringTest(content)
{
    [Fact]
    public void Whatever_opens_hides_and_closes_in_any_order_the_interface_comes_back_whole()
    {
        Launch();
        Enter("go");
        Until(() => !DataManager.getInstance().m_isSceneLoading && GameMain.getInstance().m_SelfPlayer.isModCreated(), "the role stands in the town");
        Steps(30);
        // Drops what was reported while entering, so that the last check speaks of the deeds
        // alone.
        Complaints.Clear();

        var random = new Random(1);
        var ui = UIManager.getInstance();
        var events = EventManager.getInstance();
        string[] names = [.. DataManager.getInstance().popUIElementList!.Select(record => record.uiName)];
        var hidden = new Stack<(string Name, int Reason)>();
        // One entry is drawn evenly for each round. Plain opening stands here twice and so comes
        // up twice as often, which keeps enough windows open for the others to act on.
        Action<string>[] deeds =
        [
            name => ui.Show(name, DataOf(name)),
            name => ui.Show(name, DataOf(name)),
            name => ui.Show(name, DataOf(name), ui.GetCanvasActiveUIs()),
            ui.Close,
            name =>
            {
                hidden.Push((name, random.Next(10)));
                ui.SetUIActive(name, false, hidden.Peek().Reason);
            },
            _ => ShowHidden(),
            _ => ui.PopMessageBlurBg(MessageBoxType.EN_OK_AND_CANCEL, "?", MessageBox.Centred, "yes", "no", null, null, null, true, false),
            _ => ui.HideMessageBox(),
            name => ui.ShowHintMsg(name),
            name => ui.ShowCenterMsg(name),
            _ => events.Send(random.Next(2) == 0 ? UIEvent.SHOW_BGIMG : UIEvent.HIDE_BGIMG),
            _ => ui.getBackUI(),
            _ => SetLowConsumption(random.Next(2) == 0),
        ];
        for (var i = 0; i < 500; i++)
        {
            deeds[random.Next(deeds.Length)](names[random.Next(names.Length)]);
            // Between 0 and 2 steps, so some deeds follow each other within the same frame.
            Steps(random.Next(3));
        }

        while (hidden.Count > 0) ShowHidden();
        SetLowConsumption(false);
        events.Send(UIEvent.HIDE_BGIMG);
        // With the frame goes the memory of what its windows had closed for a while.
        ui.HideMainFrame();
        foreach (var name in names) ui.Close(name);
        Steps(5);
        // After all names are closed nothing may remain loaded; only then does restoreUI bring the
        // basic windows back, and each of those must show.
        Assert.Empty(ui.m_loadedUIs);
        GameMain.getInstance().restoreUI(true);
        Steps(5);
        Assert.All(ui.m_loadedUIs.Keys, name => Assert.True(ui.IsShow(name), name));
        // Each canvas but the first must be active again and hold no open window.
        Assert.All(ui.GameCanvas.Skip(1), canvas => Assert.Equal((true, 0), (canvas!.transform!.Owner.Active, canvas.openUIList.Count)));
        Assert.Empty(Complaints);

        void ShowHidden()
        {
            // Takes back the newest mark, and does nothing when none is left.
            if (hidden.TryPop(out var last)) ui.SetUIActive(last.Name, true, last.Reason);
        }

        void SetLowConsumption(bool on)
        {
            // The flag alone changes no canvas; the event makes the interface read it.
            GameMain.SetIsLowComsumptionState(on);
            events.Send(GameEvent.LowConsumptionStateChange);
        }
    }

    // The main frame shows nothing without being told what.
    static object? DataOf(string window) => window == UINameDict.UIFrame ? new[] { 2, 0, 0 } : null;
}
