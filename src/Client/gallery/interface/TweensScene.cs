/*
 * Runs endless tweens side by side for comparison by eye. Fill first makes a row per ease, with
 * name, track and moving square, then one sample each of the other kinds on the right. Nothing is
 * kept, as each tween is set going where its target is made.
 */
namespace Client;

/// <summary>One square for each ease, moving there and back, and the other kinds of tweens.</summary>
public sealed class TweensScene : InterfaceScene
{
    protected override void Fill(RectNode root)
    {
        AddPanel(root, "eases", -200, 0, 700, 610, Paper);
        for (int i = 0; i < 32; i++)
        {
            // 32 rows at 18.6 run from 288 down to -288.6, inside the panel's 305 either way.
            float y = 288 - i * 18.6f;
            AddText(root, $"{i} {(Ease)i}", -460, y, 160, 18, 13);
            AddPanel(root, "track", -100, y, 396, 2, new(0.8f, 0.8f, 0.8f));
            // From -290 to 90 the 16 wide square just touches both ends of its track, -298 and 98.
            var square = AddPanel(root, "square", -290, y, 16, 16, new(0.25f + i / 50f, 0.5f, 0.85f - i / 60f));
            Tweens.LocalMoveX(square.Transform, 90, 2).SetEase((Ease)i).SetLoops(-1, LoopKind.BackAndForth);
        }

        AddPanel(root, "others", 360, 0, 380, 610, Paper);
        AddText(root, "Turn, fade, scale, fill, colour, number", 360, 265, 340, 30, 18);
        var turning = AddPanel(root, "turning", 275, 150, 90, 90, Accent);
        // With an even speed and a full circle the restart can't be seen.
        Tweens.LocalRotate(turning.Transform, new(0, 0, 360), 3, RotateKind.Full).SetEase(Ease.Linear).SetLoops(-1);
        Tweens.Alpha(AddPanel(root, "fading", 445, 150, 90, 90, Accent), 0.15f, 1).SetLoops(-1, LoopKind.BackAndForth);
        Tweens.Scale(AddPanel(root, "growing", 275, -20, 70, 70, Accent).Transform, 1.5f, 0.7f).SetLoops(-1, LoopKind.BackAndForth);
        var filling = AddPanel(root, "filling", 445, -20, 90, 90, Accent);
        (filling.Kind, filling.FillAmount) = (ImageKind.Filled, 0);
        Tweens.Fill(filling, 1, 2).SetEase(Ease.Linear).SetLoops(-1);
        Tweens.Color(AddPanel(root, "colour", 275, -190, 90, 90, Accent), new(0.9f, 0.4f, 0.2f), 1).SetLoops(-1, LoopKind.BackAndForth);
        var number = AddText(root, "0", 445, -190, 120, 60, 36, Align.Center);
        // Captured by both lambdas: the tween reads its start here and stores each step.
        int value = 0;
        Tweens.Value(() => value, v => number.Value = $"{value = v}", 1000, 4, number).SetLoops(-1, LoopKind.BackAndForth);
    }
}
