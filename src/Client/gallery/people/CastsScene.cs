namespace Client;

/// <summary>
/// The skills of one job, each with somebody who casts it and somebody who suffers it. The up and down keys go on to the next job.
/// <c>--only 30</c> shows the skills whose numbers begin so, <c>--only 304</c> one alone and nearer, <c>--only 9</c> those of monsters.
/// </summary>
public sealed class CastsScene : ModelScene
{
    const float Ground = 0.01f;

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
        if (target is not GameAvatar avatar) return;
        avatar.onMagicHit();
        avatar.onHit(0);
        MagicManager.getInstance().PlayEffectByMagicID(3, avatar, avatar, 0, EngineConfig.effectLayerId);
    }

    sealed class Lane(uint skill, GameAvatar caster, GameAvatar target)
    {
        const float Pause = 1.7f, ComboPause = 0.45f, Strike = 0.35f;

        byte step;
        ulong attack;
        float answer;

        public float Next { get; private set; } = GameTime.Now + 0.5f;

        public void Live()
        {
            caster.updateMovePos();
            target.updateMovePos();
            float now = GameTime.Now;
            // What the server would answer: the hit, once the blow is struck.
            if (answer != 0 && now >= answer)
            {
                answer = 0;
                MagicManager.getInstance().HitEffect(attack);
                if (GameTblManager.getInstance().getSkillCfgVo(skill, 1)?.effectData is { isDelay: 0 } && caster != target) Suffer(target);
            }
            if (now < Next || !caster.IsCreated() || GameTblManager.getInstance().getSkillCfgVo(skill, 1) is not { } row) return;
            attack = (ulong)skill * 1000 + (ulong)GameTime.Frame;
            caster.PlaySkill(skill, target, 0, step, attack);
            answer = now + Strike;
            step = (byte)((step + 1) % row.effectId.Length);
            Next = now + (step == 0 ? Pause : ComboPause);
        }
    }

    sealed class Yard : Component
    {
        const float Space = 3.4f, Reach = 4.4f;

        static readonly uint[] weapons = [1140001, 1540001, 1340001, 1240001, 1140001, 1340001];

        readonly List<Lane> lanes = [];
        readonly List<GameAvatar> people = [];
        string wanted = "";

        public IDisposable? Rows;

        public void Begin(string skills)
        {
            Leave();
            wanted = skills;
            List<uint> ids = [];
            for (uint id = 100; id < 1000; id++)
                if (id.ToString().StartsWith(skills, StringComparison.Ordinal) && GameTblManager.getInstance().getSkillCfgVo(id, 1) != null) ids.Add(id);
            int columns = ids.Count > 1 ? 2 : 1, rows = (ids.Count + columns - 1) / columns;
            for (int i = 0; i < ids.Count; i++)
            {
                var at = new Vector3((i % columns - (columns - 1) / 2f) * 9.4f, 0, (i / columns - (rows - 1) / 2f) * Space);
                Add(ids[i], at);
            }
            var camera = CameraManager.getInstance().getMainCamera()!.Transform;
            camera.Position = columns == 1 ? new(0, 3.2f, -6.2f) : new(0, 8.6f, -10.4f);
            camera.LookAt(columns == 1 ? new Vector3(0, 0.8f, 0) : new Vector3(0, 0, -0.4f));
        }

        void Add(uint skill, Vector3 at)
        {
            bool own = GameTblManager.getInstance().getSkillCfgVo(skill, 1)!.attackTragetType == 1;
            GameAvatar caster = skill >= 900 ? Spawn(2003, at with { X = at.X - Reach / 2 }, 90) : Enter((int)skill / 100, at with { X = at.X - (own ? 0 : Reach / 2) }, own ? 180 : 90);
            lanes.Add(new(skill, caster, own ? caster : Spawn(2002, at with { X = at.X + Reach / 2 }, 270)));
        }

        Fighter Enter(int job, Vector3 at, float yaw)
        {
            var role = new RoleVo
            {
                tempID = (ulong)people.Count + 1, name = "Player", type = (ushort)job, states = new byte[200], hp = 1, maxHp = 1,
                x = at.X, y = at.Z, rotation = (ushort)((450 - yaw) % 360),
            };
            (role.sculpt.bodyId, role.sculpt.handId) = ((uint)Math.Min(job, 4), weapons[(job - 1) % weapons.Length]);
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
            MagicManager.getInstance().OnDestroy();
            foreach (var avatar in people) avatar.Clear();
            people.Clear();
            lanes.Clear();
        }

        public override void OnFrame()
        {
            int step = (Input.KeyDown(KeyCode.DownArrow) ? 1 : 0) - (Input.KeyDown(KeyCode.UpArrow) ? 1 : 0);
            if (step != 0 && ConfigXml.TryInt(wanted[..1], out int job)) Begin(((job - 1 + step + 6) % 6 + 1).ToString());
            foreach (var lane in lanes) lane.Live();
            MagicManager.getInstance().Update();
        }

        public override void OnDestroyed()
        {
            Leave();
            Rows?.Dispose();
        }
    }
}
