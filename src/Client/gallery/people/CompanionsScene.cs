/*
 * Shows statues, a rogue, riders and a walker with followers in the harbour town. Open loads the
 * scene, its grid and the tables and points a flying camera at the square. The Square component
 * brings in the figures in its first frame, when that is done. From then on it updates the game's
 * NPC manager and the players each frame and sends the walker round a rectangle.
 */
namespace Client;

/// <summary>
/// Whoever isn't a player but looks like one, and whoever follows one: the statues of the town, a rogue, riders on backs that move, and
/// somebody who walks about with a lantern around the head, a guard around the knees and a small mount behind.
/// </summary>
public sealed class CompanionsScene : ModelScene
{
    public override void Open()
    {
        if (Files == null) return;
        EngineConfig.initLayer();
        AnimPriority.registerAnimPrioritys();
        AppConst.useABModel = false;
        Scenes.Load("Resources/ProjectArt/Scene/town/harbour_town");
        ZjGridManager.GetInstance().InitByTable("harbour_townObstacle", "", "", false, null, null);
        // The folder is put to use before LoadGameXml, which comes next, and stays so until the
        // square is destroyed.
        new SceneObject("Square").AddComponent<Square>().Rows = ConfigStreams.UseFolder(ProjectFolder);
        XmlLoader.Instance.LoadGameXml();
        World.getInstance().onMapLoadFinish();
        DataManager.getInstance().m_isSceneLoading = false;
        // Without a main camera there is no view to set, but the square and its figures remain.
        if (Camera.Main?.Owner.AddComponent<FlyingCamera>() is not { } view) return;
        (view.Focus, view.Distance, view.Yaw) = (new(MapScene.Number("--x") ?? 80.5f, 0, MapScene.Number("--y") ?? 167), MapScene.Number("--far") ?? 10, MapScene.Number("--yaw") ?? 250);
    }

    sealed class Square : Component
    {
        const uint Rogue = 2011, Monument = 5002, King = 5003;
        const int Mage = 3, Archer = 2;
        // Statues of the jobs and what they hold begin here: in stone, and in gold.
        const uint Stone = 400, Gold = 410, Held = 20;
        const uint Sword = 1140001, Lantern = 1, FirstJelly = 3;

        /// <summary>
        /// Corners in map coordinates, walked in this order. The walker enters at the first.
        /// </summary>
        static readonly Vector2[] round = [new(84, 165), new(84, 171), new(80, 171), new(80, 165)];

        readonly List<Player> players = [];
        Player walker = null!;
        /// <summary>
        /// Shared by NPCs and players, so that no two of them get the same id. It is raised before
        /// use, so ids begin at 1.
        /// </summary>
        ulong lastId;
        int corner;

        public IDisposable? Rows;

        public override void OnFirstFrame()
        {
            Honour(Monument, Archer, Stone, new(77, 161), 75);
            Honour(King, Mage, Gold, new(77, 172), 90);
            SceneNpcManager.getInstance().AddNpc(Npc(Rogue, new(81.5f, 173.5f), 70));
            // Four riders with jobs 1 to 4 on mounts 3 to 6, 1.8 apart.
            for (uint i = 0; i < 4; i++) Enter((int)i + 1, new(78.5f, 164.2f + i * 1.8f), 75, look => look.dwHorseId = FirstJelly + i);
            walker = Enter(1, round[0], 0, look => (look.handId, look.trumpId) = (Sword, Lantern));
            if (Add("Assets/Resources/Prefab/AvatarFollowObj_childrenHorse.prefab", default, 0)?.GetComponent<AvatarFollow>() is { } fawn)
            {
                // The follower gets its owner first and then loads what is to follow him.
                fawn.setOwner(walker);
                fawn.loadFollowRes("horse/stag", 0.45f);
            }
            // The guard hangs below the walker's own node, so it can be added only after Enter has
            // loaded him; the fawn has no parent. This step stands last because it leaves the
            // method if the prefab is missing.
            if (Add("Assets/Resources/Prefab/AvatarFollowObj_shouhu.prefab", default, 0, walker.transGameObject!.Transform)?.GetComponent<AvatarFollowObj>() is not { } guard) return;
            guard.setOwner(walker);
            guard.loadFollowRes("fabao/lantern", 0.6f);
        }

        /// <summary>
        /// Turns a yaw into the game's angle: 75 becomes 15, and 90 becomes 0.
        /// </summary>
        static ushort Rotation(int yaw) => (ushort)((450 - yaw) % 360);

        NpcVo Npc(uint kind, Vector2 at, int yaw) =>
            new() { tempID = ++lastId, baseId = kind, x = at.X, y = at.Y, rotation = Rotation(yaw), hp = 1, maxHp = 1, states = new byte[200] };

        void Honour(uint kind, int job, uint material, Vector2 at, int yaw)
        {
            // The human data refers to the NPC by its tempID, so the NPC is made first. Body and
            // hand are sums: an archer in stone is 400 + 2 and holds 420 + 2, a mage in gold is
            // 410 + 3 and holds 430 + 3.
            var npc = Npc(kind, at, yaw);
            var human = new t_MapNineHumanNpcData { npcTempID = npc.tempID, job = (byte)job, masterName = "Somebody", isImperialCityKing = kind == King ? (byte)1 : (byte)0 };
            (human.sculpt.bodyId, human.sculpt.handId) = (material + (uint)job, material + Held + (uint)job);
            SceneNpcManager.getInstance().AddHuman(new stAddMapHumanNpcMapScreenStateUserCmd { npcDataPos = npc, humanData = human });
        }

        Player Enter(int job, Vector2 at, int yaw, Action<t_MapUserSculpt> wear)
        {
            var role = new RoleVo
            {
                tempID = ++lastId, name = "Player", type = (ushort)job, states = new byte[200], hp = 1, maxHp = 1, x = at.X, y = at.Y, rotation = Rotation(yaw),
            };
            role.sculpt.bodyId = (uint)job;
            // Runs after the body is set and before the role is handed over, so the caller can add
            // to the look or change it.
            wear(role.sculpt);
            var player = new Player();
            player.setRoleVo(role);
            player.Load();
            players.Add(player);
            return player;
        }

        public override void OnFrame()
        {
            SceneNpcManager.getInstance().Update();
            foreach (var player in players) player.updateMovePos();
            // A destination of default means that the walker stands. While he is on his way, or
            // has no mover yet, nothing new is ordered.
            if (walker.m_MoveController is not { destPosition: var to } mover || to != default) return;
            // Counted up before the order, so the first walk leads from corner 0 to corner 1, and
            // from the last back to 0.
            corner = (corner + 1) % round.Length;
            mover.onRecvMoveCmd(walker.getPos(round[corner].X, round[corner].Y), walker.getSrcMoveSpeed() * 0.7f);
        }

        public override void OnDestroyed()
        {
            SceneNpcManager.getInstance().Clear();
            Rows?.Dispose();
        }
    }
}
