/*
 * Puts the game's own player and monster classes on an empty stage and keeps changing them. Open
 * prepares the game's settings, tables and world first, because the people are made from these on
 * the first frame of Square. Square then moves everybody each frame, sends idle slimes to new
 * places, and every three seconds changes the tailor's clothes and the changeling's shape. It also
 * owns the opened tables and lets go of them when the page closes.
 */
namespace Client;

/// <summary>
/// Players and monsters of the game: riders, one with a passenger, all kinds of weapons and wings, somebody who changes
/// clothes, somebody who turns into a slime and back, and slimes that hop about.
/// </summary>
public sealed class PlayersScene : ModelScene
{
    /// <summary>
    /// The place in a role's states that is set to 1 while it is a slime.
    /// </summary>
    const int Slimed = 129;
    const float Ground = 0.01f;

    static readonly uint[] weapons = [1140001, 1540001, 1340001, 1240001];
    static readonly uint[] wings = [2, 3, 6, 101];

    public override void Open()
    {
        if (Files == null) return;
        Stage(new(0, 3.3f, -8.2f), new(0, 0.8f, 0));
        EngineConfig.initLayer();
        AnimPriority.registerAnimPrioritys();
        AppConst.useABModel = false;
        // Rows are read when they are asked for, as long as the page is open.
        new SceneObject("Square").AddComponent<Square>().Rows = ConfigStreams.UseFolder(ProjectFolder);
        XmlLoader.Instance.LoadGameXml();
        World.getInstance().onMapLoadFinish();
    }

    // The square has no grid that would tell the ground's height.
    sealed class Guest : Player
    {
        public override void getSelfHeight(ref Vector3 pos) => pos.Y = Ground;
    }

    sealed class Beast : SceneMonster
    {
        public override void getSelfHeight(ref Vector3 pos) => pos.Y = Ground;
    }

    sealed class Square : Component
    {
        readonly List<Player> players = [];
        readonly List<SceneMonster> monsters = [];
        Player tailor = null!, changeling = null!;
        float nextChange;
        int changes;

        public IDisposable? Rows;

        public override void OnDestroyed() => Rows?.Dispose();

        public override void OnFirstFrame()
        {
            // Four people stand from -2.4 to 2.4, each pairing the weapon and the wings of the
            // same index.
            for (int i = 0; i < 4; i++) Enter(i + 1, new(i * 1.6f - 2.4f, 1.8f), 180, look => (look.handId, look.dwBattleFlagEffect) = (weapons[i], wings[i]));
            var driver = Enter(1, new(-3.6f, -0.6f), 125, look => (look.handId, look.dwHorseId) = (weapons[0], 2));
            // The place doesn't matter here, as this one is made the driver's passenger next.
            var guest = Enter(2, default, 0, look => look.handId = weapons[1]);
            driver.passenger = guest;
            driver.refreshPassengerState();
            Enter(3, new(3.6f, -0.6f), 235, look => (look.handId, look.dwHorseId, look.dwBattleFlagEffect) = (weapons[2], 2, wings[2]));
            tailor = Enter(4, new(-0.9f, -1.8f), 180, look => (look.handId, look.trumpId) = (weapons[3], 1));
            changeling = Enter(1, new(0.9f, -1.8f), 180, look => (look.handId, look.dwBattleFlagEffect) = (weapons[0], wings[3]));
            for (int i = 0; i < 5; i++) monsters.Add(Spawn(i, i == 4 ? 2002u : 2001u));
        }

        /// <summary>
        /// The look is filled in before setRoleVo and Load, so the player is built with it. The id
        /// is the count before adding plus one, which gives 1 to 9 here. The rotation runs the
        /// other way round and starts a quarter turn off: yaw 180 becomes 270, and yaw 125 becomes
        /// 325.
        /// </summary>
        Player Enter(int job, Vector2 at, float yaw, Action<t_MapUserSculpt> wear)
        {
            var role = new RoleVo
            {
                tempID = (ulong)players.Count + 1, name = "Player", type = (ushort)job, states = new byte[200], hp = 1, maxHp = 1,
                x = at.X, y = at.Y, rotation = (ushort)((450 - yaw) % 360),
            };
            role.sculpt.bodyId = (uint)job;
            wear(role.sculpt);
            var player = new Guest();
            player.setRoleVo(role);
            player.Load();
            players.Add(player);
            return player;
        }

        /// <summary>
        /// Ids from 100 up don't meet those of the players. The five stand two apart, from -4 to 4.
        /// </summary>
        static SceneMonster Spawn(int index, uint kind)
        {
            var monster = new Beast();
            monster.initData(new() { tempID = 100 + (ulong)index, baseId = kind, x = index * 2 - 4, y = -3.6f, states = new byte[200] });
            monster.Load();
            monster.updateMovePos();
            return monster;
        }

        public override void OnFrame()
        {
            foreach (var player in players) player.updateMovePos();
            foreach (var monster in monsters)
            {
                monster.updateMovePos();
                // A default destination is taken to mean that the slime stands still. The chance
                // is drawn anew for each one in each frame, so they don't all set off together.
                if (monster.m_MoveController is { destPosition: var to } mover && to == default && Rng.Int(0, 90) == 0)
                    mover.onRecvMoveCmd(new(Rng.Float(-5, 5), Ground, Rng.Float(-4.4f, -2.8f)), 1.6f);
            }
            // As nextChange begins at 0, the first change comes at once.
            if (GameTime.Now < nextChange) return;
            nextChange = GameTime.Now + 3;
            changes++;
            // The first change gives index 1: body 2 with the second weapon and the second wings.
            // After the fourth it starts over.
            Change(tailor, look => (look.bodyId, look.handId, look.dwBattleFlagEffect) = ((uint)(changes % 4 + 1), weapons[changes % 4], wings[changes % 4]));
            bool slime = changes % 2 == 0;
            // Even changes make the slime, odd ones undo it. The state is written before the call,
            // so both agree when the morph begins or ends.
            changeling.roleVo!.states![Slimed] = slime ? (byte)1 : (byte)0;
            if (slime) changeling.StartMorph(201);
            else changeling.EndMorph();
        }

        /// <summary>
        /// Alters the look the role already has, then hands the same role over again so that the
        /// player takes notice.
        /// </summary>
        static void Change(Player player, Action<t_MapUserSculpt> wear)
        {
            wear(player.roleVo!.sculpt);
            player.setRoleVo(player.roleVo);
        }
    }
}
