/*
 * Shows three count-up timers that are started through a command queue. Fill makes the queue, a
 * ticking component and the timers, then calls Start once; the button calls it again. Start puts
 * one Set command per timer into a batch, and each timer gets its seconds only when its command is
 * executed. The Seconds component updates TimerManager, and the timers' events write the text.
 */
namespace Client;

/// <summary>Clocks that count up. One command starts them all; it waits in the queue until the page is ready.</summary>
public sealed class ClocksScene : InterfaceScene
{
    static readonly (string Name, int Format, int Seconds)[] clocks = [("With hours", 1, -1), ("With minutes", 4, -1), ("Ten seconds", 3, 10)];

    protected override void Fill(RectNode root)
    {
        AddPanel(root, "back", 0, 0, 700, 400, Paper);
        var commands = Canvas.Owner.AddComponent<CommandManager>();
        Canvas.Owner.AddComponent<Seconds>();
        // Places the clocks at x -210, 0 and 210. The array keeps the order of clocks, which Start
        // relies on when it pairs them by index.
        var timers = clocks.Select((clock, i) => Add(root, clock.Name, clock.Format, i * 210 - 210)).ToArray();

        void Start()
        {
            var together = new CommandBatch();
            for (int i = 0; i < clocks.Length; i++) together.addCommand(new Set(timers[i], clocks[i].Seconds));
            commands.add(together);
        }
        AddButton(root, "Start together", -110, -130, 200, 44).OnClick.Add(Start);
        // Stops the timers directly, without going through the queue.
        AddButton(root, "Stop", 110, -130, 200, 44).OnClick.Add(() =>
        {
            foreach (var timer in timers) timer.stopTimer();
        });
        Start();
    }

    AccurateCountUpTimer Add(RectNode root, string name, int format, float x)
    {
        AddPanel(root, name, x, 40, 190, 150, Color.White);
        AddText(root, name, x, 85, 180, 30, 18, Align.Center);
        var text = AddText(root, "", x, 25, 180, 50, 32, Align.Center);
        var timer = text.Owner.AddComponent<AccurateCountUpTimer>();
        timer.initData(format, "Over", default);
        // The text is read from the timer, not from the event's argument.
        timer.onAccureatTimerUpdate += _ => text.Value = timer.nowStepSurplusTimeStr;
        timer.onAccureatTimerUpdateEnd += _ => timer.stopTimer();
        return timer;
    }

    sealed class Set(AccurateCountUpTimer timer, int seconds) : CommandBase
    {
        public override void Execute() => timer.setNowStepEndTime(seconds);
    }

    /// <summary>The game's loop does this elsewhere.</summary>
    sealed class Seconds : Component
    {
        /// <summary>
        /// The first tick comes after one second and then one each second, called by method name.
        /// </summary>
        public override void OnFirstFrame() => CallEvery(nameof(Tick), 1, 1);

        void Tick() => TimerManager.getInstance().Update();
    }
}
