/*
 * Sends a steady stream of made-up hits at a row of monsters, so that the floating numbers can be
 * watched. Open needs the built content and leaves the work to Fight, which gets the window bench
 * to hide again at the end. Fight makes one fighter and the monsters on its first frame, points
 * the game's camera at the fighter, then lands at most one hit a frame. The running number in hits
 * decides both whom a hit strikes and what kind it is.
 */
namespace Client;

/// <summary>Every kind of hit on a row of monsters, and what a kill brings, with the game's own texts and camera. <c>--pace 0.2 --targets 1</c> tells how fast they come, and on how many.</summary>
public sealed class HitsScene : ModelScene
{
    const float Ground = 0.01f;

    public override void Open()
    {
        if (Files == null) return;
        var bench = WindowScene.Bench();
        bench.Reveal(true);
        Stage(new(0, 5, -8), default);
        new SceneObject("Fight").AddComponent<Fight>().Game = bench;
    }

    sealed class Fighter : Player
    {
        /// <summary>
        /// A fixed height stands in for the ground lookup, as this stage is only a flat mesh.
        /// </summary>
        public override void getSelfHeight(ref Vector3 pos) => pos.Y = Ground;
    }

    sealed class Beast : SceneMonster
    {
        public override void getSelfHeight(ref Vector3 pos) => pos.Y = Ground;
    }

    sealed class Fight : Component
    {
        readonly int count = (int)(MapScene.Number("--targets") ?? 5);

        public WindowBench? Game;

        readonly List<SceneMonster> monsters = [];
        readonly float pace = MapScene.Number("--pace") ?? 0.15f;
        Fighter fighter = null!;
        float nextHit;
        int hits;

        public override void OnFirstFrame()
        {
            fighter = new Fighter();
            fighter.setRoleVo(new() { tempID = 1, name = "Ann", type = 1, states = new byte[200], hp = 1, maxHp = 1, sculpt = { bodyId = 1, handId = 1140001 } });
            fighter.Load();
            for (int i = 0; i < count; i++)
            {
                var monster = new Beast();
                // Ids begin at 100, clear of the fighter's 1. The two kinds alternate in a zigzag:
                // the first stands at -2, -2, the second at 0, -3.
                monster.initData(new() { tempID = 100 + (ulong)i, baseId = i % 2 == 0 ? 2001u : 2002u, x = i * 2 - 2, y = -2 - i % 2, hp = 100, maxHp = 100, states = new byte[200] });
                monster.Load();
                monsters.Add(monster);
            }
            var cameras = CameraManager.getInstance();
            // The camera follows the fighter's transform, so the fighter has to be loaded by now.
            cameras.InitMainCamera(fighter.getTransformForPos()!);
            cameras.setCameraConfigByID(1, true);
        }

        public override void OnFrame()
        {
            fighter.updateMovePos();
            foreach (var monster in monsters) monster.updateMovePos();
            if (GameTime.Now < nextHit) return;
            nextHit = GameTime.Now + pace;
            // The target is worked out before hits goes up, so both arguments use the same number:
            // with five monsters, hit 7 strikes the one at index 2.
            Hit(monsters[hits % count], hits++);
        }

        // Mostly plain hits, and each other kind now and then.
        void Hit(SceneMonster target, int number)
        {
            const int kinds = 4;
            var attack = (AttackVo)GamePoolManager.getInstance().GetPoolObject(typeof(AttackVo));
            attack.skillId = 101;
            // Hits 16, 33, 50 and so on meet an invincible target.
            attack.byRetCode = (byte)(number % 17 == 16 ? RTMagicType.RTMAGIC_INVINCIBLE : RTMagicType.RTMAGIC_SUCCESS);
            attack.attacker = fighter;
            attack.dam = (uint)Rng.Int(80, 130);
            // Every third hit takes its state from a cycle of four: hits 2, 5, 8 and 11 give 0, 1,
            // 2 and 3, and hit 14 gives 0 again.
            attack.singleStates![0] = (byte)(number % 3 == 2 ? number / 3 % kinds : 0);
            UIManager.getInstance().bloodEffMgr?.ShowHurtBlood(attack, target, target.getPos(), target.GetBoxColliderHeight(), 3, false);
            // The object goes back to the pool for reuse, so nothing here may touch it afterwards.
            GamePoolManager.getInstance().RecycleObject(attack);
            if (number % 20 == 19) ExpFloatWordMgr.getInstance().playerEffect("jB120(j0%)", ShowBloodType.SHOWTYPE_EXP);
            if (number % 60 == 59)
                foreach (char attribute in "abcef") ProetyFloatWordMgr.getInstance().playerEffect($"{attribute}{Rng.Int(3, 40)}");
        }

        public override void OnDestroyed()
        {
            // The bench may already be gone when the page closes.
            if (Game.Alive()) Game.Reveal(false);
        }
    }
}
