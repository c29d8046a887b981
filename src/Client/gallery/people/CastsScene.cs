/*
 * Plays skill effects between pairs of avatars without a server. Yard finds the row ids in the
 * names of the stream files, joins the steps of a combination and sets up a Lane with caster and
 * target for each group. Every frame the lanes start blows and answer them with hits, and then
 * MagicManager moves the effects on. Begin shows a page and is called again by the arrow keys; it
 * first clears what the last page left.
 */
namespace Client;

/// <summary>
/// Effect rows, each with somebody who casts it and somebody who suffers it: those of one job at a time, and at last those of monsters. The up
/// and down keys go on; <c>--only 3041</c> shows one row alone and nearer, <c>--only 3</c> a job.
/// </summary>
public sealed class CastsScene : ModelScene
{
    const float Ground = 0.01f;
    /// <summary>
    /// Not a real job: it follows the six jobs as a page of its own and has one digit, so "9" can
    /// be asked for like a job.
    /// </summary>
    const int Monsters = 9;

    public override void Open()
    {
        if (Files == null) return;
        EngineConfig.initLayer();
        AnimPriority.registerAnimPrioritys();
        AppConst.useABModel = false;
        var yard = new SceneObject("Yard").AddComponent<Yard>();
        // Rows are read when they are asked for, as long as the page is open.
        yard.Rows = ConfigStreams.UseFolder(ProjectFolder);
        XmlLoader.Instance.LoadGameXml();
        World.getInstance().onMapLoadFinish();
        Stage(default, Vector3.UnitZ);
        Atmosphere.Ambient = new(0.36f, 0.37f, 0.46f);
        CameraManager.getInstance().InitMainCamera(null);
        // The camera follows nobody, since Yard.Begin places it to suit the number of rows.
        CameraManager.getInstance().SetCameraFollowTarget(false);
        yard.Begin(Gallery.Option("--only") ?? "1");
    }

    // The yard has no grid that would tell the ground's height.
    sealed class Fighter : Player
    {
        public override void getSelfHeight(ref Vector3 pos) => pos.Y = Ground;
        public override void onMagicHitTarget(uint skillId, IMagicProxy? dstAvatar) => Suffer(dstAvatar);
    }

    sealed class Beast : SceneMonster
    {
        public override void getSelfHeight(ref Vector3 pos) => pos.Y = Ground;
        public override void onMagicHitTarget(uint skillId, IMagicProxy? dstAvatar) => Suffer(dstAvatar);
    }

    static void Suffer(IMagicProxy? target)
    {
        // Hits come here in two ways: from the effect through onMagicHitTarget, and from a Lane
        // whose answer is due. Null and targets that aren't avatars are passed over.
        if (target is not GameAvatar avatar) return;
        avatar.onMagicHit();
        avatar.onHit(0);
        MagicManager.getInstance().PlayEffectByMagicID(3, avatar, avatar, 0, EngineConfig.effectLayerId);
    }

    /// <summary>The rows are the steps of one combination, or a single one.</summary>
    sealed class Lane(int[] rows, GameAvatar caster, GameAvatar target, bool others)
    {
        /// <summary>
        /// Seconds. Strike is shorter than ComboPause, so such a hit is answered before the next
        /// step takes over attack and answer.
        /// </summary>
        const float Pause = 1.7f, LongPause = 7, ComboPause = 0.5f, Strike = 0.35f, FlightOfThorns = 0.6f;

        int step;
        ulong attack;
        /// <summary>
        /// An answer of 0 means that no hit is due. Among others, a row that darkens the scene
        /// waits 3.5 seconds instead of 0.5, so that its neighbours are seen first.
        /// </summary>
        float answer, next = GameTime.Now + (others && Darkens(rows[0]) ? LongPause / 2 : 0.5f);

        // While one shows its greatest skill, nothing of the others' scenery is seen.
        static bool Darkens(int row) => DataManager.getInstance().GetMagicDataById(row)?.triggerEffect == 1;

        public void Live()
        {
            caster.updateMovePos();
            target.updateMovePos();
            float now = GameTime.Now;
            // What the server would answer: the hit, once the blow is struck.
            if (answer != 0 && now >= answer)
            {
                // Cleared first, so that a blow is answered once and not in every later frame.
                answer = 0;
                MagicManager.getInstance().HitEffect(attack);
                // Whoever casts on himself isn't hurt by it.
                if (caster != target) Suffer(target);
            }
            // While somebody is still loading or the row can't be found, step and next stay as
            // they are and the lane tries again in the next frame.
            if (now < next || !caster.IsCreated() || !target.IsCreated() || DataManager.getInstance().GetMagicDataById(rows[step]) is not { } row) return;
            // The frame number serves as the attack's id; HitEffect gets the same one when the hit
            // is due.
            attack = (ulong)GameTime.Frame;
            caster.setSkillTargetDir(caster == target ? null : target);
            caster.avatarAni?.PlaySkillAnimation(row, true);
            MagicManager.getInstance().PlayEffect(row, caster, target, 1, EngineConfig.effectLayerId, false, attack, true);
            // Otherwise the effect itself tells of its hit.
            if (row.isDelay == 0) answer = now + Strike;
            else if (row.AreaType == 1) answer = now + FlightOfThorns;
            step = (step + 1) % rows.Length;
            // The step is already the coming one, so 0 means that the round is complete. Three
            // steps begin at 0, 0.5 and 1 second, and the next round follows 1.7 seconds after the
            // last step.
            next = now + (step != 0 ? ComboPause : others && row.triggerEffect == 1 ? LongPause : Pause);
        }
    }

    sealed class Yard : Component
    {
        const float Space = 3.2f, Reach = 4.4f;
        const string Streams = "stream/binary/magic/";

        /// <summary>
        /// Indexed by job − 1, like bodies, so both need an entry for each of the six jobs.
        /// </summary>
        static readonly uint[] weapons = [1140001, 1540001, 1340001, 1240001, 1140001, 1340001];
        // The bodies of the last two jobs can only be looked at.
        static readonly uint[] bodies = [1, 2, 3, 4, 51, 61];

        readonly List<Lane> lanes = [];
        readonly List<GameAvatar> people = [];
        string wanted = "";

        /// <summary>
        /// Keeps the project folder in use for reading rows; it is disposed when the yard is
        /// destroyed.
        /// </summary>
        public IDisposable? Rows;

        /// <summary>
        /// 3041 belongs to job 3, 95 to the monsters and 41 to job 1. Ids such as 10, 90 or 500
        /// give 0 and aren't shown.
        /// </summary>
        static int JobOf(int row) => row > 1000 ? row / 1000 : row is > 90 and < 100 ? Monsters : row is > 10 and < 90 ? 1 : 0;

        // The three steps of a combination end in 11, 12 and 13.
        static List<int[]> Combinations(string wanted)
        {
            // A file name that is no number becomes 0 and drops out through JobOf. One character
            // asks for a job, a longer text for exactly one id.
            var ids = Files!.Names.Where(name => name.Contains(Streams) && !name.Contains("childmagic"))
                .Select(name => ConfigXml.TryInt(Path.GetFileNameWithoutExtension(name), out int id) ? id : 0)
                .Where(id => JobOf(id) != 0 && (wanted.Length == 1 ? JobOf(id).ToString() : id.ToString()) == wanted).Order().ToList();
            // On a job's page 3012 and 3013 get the key 3011 and join that row. The ids are sorted
            // before, so the steps of a group stay in order.
            return [.. ids.GroupBy(id => wanted.Length == 1 && id % 100 is 12 or 13 ? id / 10 * 10 + 1 : id).Select(steps => steps.ToArray())];
        }

        public void Begin(string rows)
        {
            Leave();
            wanted = rows;
            var shown = Combinations(rows);
            if (shown.Count == 0) EngineLog.Info($"There is no effect row \"{rows}\".");
            // Rounds up: five rows in two columns are three high.
            int columns = shown.Count > 1 ? 2 : 1, high = (shown.Count + columns - 1) / columns;
            // Centres the block around the origin. With two columns x is −4.7 or 4.7, and with
            // three lines z is 3.2, 0 or −3.2.
            for (int i = 0; i < shown.Count; i++) Enter(shown[i], new((i % columns - (columns - 1) / 2f) * 9.4f, 0, ((high - 1) / 2f - i / columns) * Space), shown.Count > 1);
            var camera = CameraManager.getInstance().getMainCamera()!.Transform;
            camera.Position = columns == 1 ? new(0, 3.2f, -6.2f) : new(0, 9.5f, -11.4f);
            camera.LookAt(columns == 1 ? new Vector3(0, 0.8f, 0) : new Vector3(0, 0, -0.4f));
        }

        void Enter(int[] rows, Vector3 at, bool others)
        {
            int job = JobOf(rows[0]);
            // A tens digit of 5, as in 3051, marks a row cast on oneself: the caster stands in the
            // middle and is his own target.
            bool alone = rows[0] % 100 / 10 == 5;
            float aside = alone ? 0 : Reach / 2;
            GameAvatar caster = job == Monsters ? Spawn(2003, at with { X = at.X - aside }, 90) : Person(job, at with { X = at.X - aside }, alone ? 180 : 90);
            lanes.Add(new(rows, caster, alone ? caster : Spawn(2002, at with { X = at.X + aside }, 270), others));
        }

        Fighter Person(int job, Vector3 at, float yaw)
        {
            // The game's y is the scene's z, and its rotation counts the other way round from
            // another start: a yaw of 90 becomes 0, and 270 becomes 180.
            var role = new RoleVo
            {
                tempID = (ulong)people.Count + 1, name = "Player", type = (ushort)job, states = new byte[200], hp = 1, maxHp = 1,
                x = at.X, y = at.Z, rotation = (ushort)((450 - yaw) % 360),
            };
            (role.sculpt.bodyId, role.sculpt.handId) = (bodies[job - 1], weapons[job - 1]);
            var player = new Fighter();
            player.setRoleVo(role);
            player.Load();
            people.Add(player);
            return player;
        }

        Beast Spawn(uint kind, Vector3 at, float yaw)
        {
            var monster = new Beast();
            monster.initData(new() { tempID = (ulong)people.Count + 1, baseId = kind, x = at.X, y = at.Z, rotation = (ushort)((450 - yaw) % 360), states = new byte[200] });
            monster.Load();
            monster.updateMovePos();
            people.Add(monster);
            return monster;
        }

        void Leave()
        {
            // The effects were given these avatars as casters and targets, so they end before the
            // avatars are cleared.
            MagicManager.getInstance().OnDestroy();
            foreach (var avatar in people) avatar.Clear();
            people.Clear();
            lanes.Clear();
        }

        public override void OnFrame()
        {
            int turn = (Input.KeyDown(KeyCode.DownArrow) ? 1 : 0) - (Input.KeyDown(KeyCode.UpArrow) ? 1 : 0);
            // The first digit is enough: from the single row 3041 the down key leads to the page
            // of job 4.
            if (turn != 0 && ConfigXml.TryInt(wanted[..1], out int job))
            {
                // Places 0 to 5 are the jobs and 6 the monsters. Adding 7 before the remainder
                // keeps it from being negative: up from job 1 gives −1 + 7 = 6.
                int place = (job == Monsters ? 6 : job - 1) + turn;
                place = (place + 7) % 7;
                Begin((place == 6 ? Monsters : place + 1).ToString());
            }
            foreach (var lane in lanes) lane.Live();
            // Comes after the lanes, so effects they have just started take part in this frame's
            // update.
            MagicManager.getInstance().Update();
        }

        public override void OnDestroyed()
        {
            Leave();
            Rows?.Dispose();
        }
    }
}
