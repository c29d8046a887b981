/*
 * Lays one movement out in each row as ten still bodies, from its start on the left to nine tenths
 * on the right. Open sets up a flat camera and may take the first sheet from the command line.
 * Sheet then looks at the keys each frame and builds all forty bodies anew only when the job or
 * the page has changed.
 */
namespace Client;

/// <summary>Moments of movements side by side, a row for each. Space goes on to the next job, the down key to the next movements.</summary>
public sealed class MovementsScene : ModelScene
{
    const int Rows = 4, Columns = 10;

    public override void Open()
    {
        var camera = AddCamera("MainCamera", new(0, 0, -20), default);
        (camera.Clear, camera.Background, camera.Orthographic, camera.OrthographicSize) = (CameraClear.Color, new(0.55f, 0.62f, 0.68f), true, Rows * 1.2f);
        camera.Owner.Tag = "MainCamera";
        AddSun(new(0.5f, -1, 0.7f), new(0.75f, 0.72f, 0.62f));
        Atmosphere.Ambient = new(0.5f, 0.5f, 0.58f);
        var sheet = new SceneObject("Sheet").AddComponent<Sheet>();
        // Tens choose the body and the last digit the page: 23 gives job 2, page 3, and 64 gives
        // the wolf on page 4.
        if (int.TryParse(Gallery.Option("--sheet"), out int first)) (sheet.Job, sheet.Page) = (first / 10, first % 10);
    }

    sealed class Sheet : Component
    {
        /// <summary>
        /// Each page needs a name for each of the four rows.
        /// </summary>
        static readonly string[][] pages =
        [
            ["attack1", "attack2", "attack3", "attack4"],
            ["run", "idle_fight", "cast", "hit"],
            ["die", "jump", "Roll", "quicknear"],
            ["roleDisplay", "dance", "gather", "up_ride"],
            ["idle", "spell", "hang", "ride_run"],
            ["idle", "run", "attack", "die"],
            ["idle", "run", "rideup", "ridedown"],
        ];
        static readonly string[] beasts = ["npc/wolf", "npc/bull", "horse/stag"];

        public int Job, Page;
        /// <summary>
        /// No job or page is -1, so the first frame always builds a sheet.
        /// </summary>
        int shownJob = -1, shownPage = -1;

        public override void OnFrame()
        {
            // Numbers 0 to 5 are the jobs 101 to 106; 6 to 8 are the beasts.
            if (Input.KeyDown(KeyCode.Space)) Job = (Job + 1) % (6 + beasts.Length);
            if (Input.KeyDown(KeyCode.DownArrow)) Page = (Page + 1) % pages.Length;
            if (shownJob == Job && shownPage == Page) return;
            (shownJob, shownPage) = (Job, Page);
            // Counting down keeps the remaining indices right even if a child leaves the list at
            // once.
            for (int i = Transform.ChildCount - 1; i >= 0; i--) Objects.Destroy(Transform.Child(i).Owner);
            for (int row = 0; row < Rows; row++)
                for (int column = 0; column < Columns; column++)
                {
                    Vector3 at = new(column * 1.62f - (Columns - 1) * 0.81f - 0.2f, (Rows - 1 - row) * 2.3f - 4.3f, 0);
                    var shown = Job < 6 ? AddPerson(101 + Job, at, 125, Transform) : Add($"{Creatures}{beasts[Job - 6]}.prefab", at, 125, Transform);
                    // The choice is already noted as shown, so a missing model isn't looked for
                    // again in every frame.
                    if (shown == null) return;
                    var animator = shown.GetComponent<Animator>()!;
                    animator.Play(pages[Page][row], 0, column / (float)Columns);
                    // A step of no length puts the body into the pose just chosen; switching the
                    // animator off then holds it there.
                    animator.Advance(0);
                    animator.Enabled = false;
                }
        }
    }
}
