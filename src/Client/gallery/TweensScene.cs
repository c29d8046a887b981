/*
 * Starts endless tweens on panels and leaves them running: one row for each ease value from 1 to
 * 31, then a turning, a fading and a growing square.
 */
namespace Client;

/// <summary>One square for each ease, moving there and back, and a few other kinds.</summary>
public sealed class TweensScene : UiScene
{
    protected override void Build()
    {
        AddText(Canvas, "Tweens", 30, 20, 400, 50, 36);
        for (int i = 1; i < 32; i++)
        {
            float y = 80 + (i - 1) * 17.5f;
            AddText(Canvas, ((Ease)i).ToString(), 30, y, 150, 16, 12, Align.Left);
            var square = AddPanel(Canvas, 190, y, 16, 16, Color.Lerp(Accent, Color.Cyan, i / 31f));
            // The goal is 400 to the right of where the square was placed, so its start must be
            // set before this.
            Tweens.LocalMoveX(square.Transform, square.Transform.LocalPosition.X + 400, 2).SetEase((Ease)i).SetLoops(-1, LoopKind.BackAndForth);
        }
        var turning = AddPanel(Canvas, 800, 150, 100, 100, Accent);
        // Panels have their pivot in the upper left corner; this one must turn about its middle.
        turning.Node.Pivot = new(0.5f);
        // A full turn ends as it began, so restarting the loop at an even speed shows no jump.
        Tweens.LocalRotate(turning.Transform, new(0, 0, 360), 3, RotateKind.Full).SetEase(Ease.Linear).SetLoops(-1);
        var fading = AddPanel(Canvas, 750, 280, 100, 100, Color.Green);
        Tweens.Alpha(fading, 0.1f, 1).SetLoops(-1, LoopKind.BackAndForth);
        var growing = AddPanel(Canvas, 900, 280, 100, 100, Color.Red);
        Tweens.Scale(growing.Transform, 1.4f, 0.7f).SetLoops(-1, LoopKind.BackAndForth);
    }
}
