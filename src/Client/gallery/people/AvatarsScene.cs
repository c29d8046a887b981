/*
 * Fills a stage with forty avatars that act at random, all driven by one Town component. Open
 * prepares layers and animation priorities, then lets the citizens enter. Every frame Town moves
 * each citizen and, when its NextDeed has come, chooses what it does next. Citizen supplies what
 * GameAvatar needs for that: the scene nodes, the mover and the loading of its model.
 */
namespace Client;

/// <summary>Townsfolk as avatars: they walk about, turn, fight, fall and get up again.</summary>
public sealed class AvatarsScene : ModelScene
{
    const int Crowd = 40;

    public override void Open()
    {
        if (Files == null) return;
        Stage(new(0, 5, -11.5f), new(0, 0.3f, 0));
        EngineConfig.initLayer();
        AnimPriority.registerAnimPrioritys();
        AppConst.useABModel = false;
        var town = new SceneObject("Town").AddComponent<Town>();
        for (int i = 0; i < Crowd; i++) town.Enter(i);
    }

    sealed class Town : Component
    {
        static readonly string[] models = ["101", "102", "103", "104", "105", "106"];

        readonly List<Citizen> people = [];

        public void Enter(int index)
        {
            // Models are dealt in turn, so citizen 6 gets "101" again.
            var citizen = new Citizen("character/" + models[index % models.Length]);
            citizen.Load();
            citizen.updatePosition(RandomPlace());
            people.Add(citizen);
        }

        // Nobody leaves the picture, which is narrower at the front.
        static Vector3 RandomPlace()
        {
            // The half width grows with the distance: 6 * 0.7 = 4.2 at z = −6, and 21 * 0.7 = 14.7
            // at z = 9.
            float z = Rng.Float(-6, 9);
            return new(Rng.Float(-1, 1) * (z + 12) * 0.7f, Citizen.Ground, z);
        }

        public override void OnFrame()
        {
            foreach (var citizen in people)
            {
                citizen.updateMovePos();
                if (GameTime.Now >= citizen.NextDeed) Do(citizen);
            }
        }

        /// <summary>
        /// A fallen citizen can only rise, so that is asked first, and it lies for the 2 to 5
        /// seconds until its next deed. Of the others 1 in 12 falls, 11 in 36 strike and 22 in 36
        /// walk, because the second draw happens only if the first one fails.
        /// </summary>
        static void Do(Citizen citizen)
        {
            citizen.NextDeed = GameTime.Now + Rng.Float(2, 5);
            if (citizen.isDeath()) citizen.Rise();
            else if (Rng.Int(0, 12) == 0) citizen.OnDeath();
            else if (Rng.Int(0, 3) == 0) citizen.Strike();
            else citizen.m_MoveController!.onRecvMoveCmd(RandomPlace(), citizen.getSrcMoveSpeed() * 0.7f);
        }
    }

    sealed class Citizen(string model) : GameAvatar
    {
        // Height 0 stands for a cell without ground.
        public const float Ground = 0.01f;

        static readonly MagicData[] blows = [new() { actionName = "attack1" }, new() { actionName = "attack2" }, new() { actionName = "attack3" }];

        /// <summary>
        /// A moment on the clock of GameTime.Now, not a countdown. The random start keeps the
        /// citizens from acting in step.
        /// </summary>
        public float NextDeed = Rng.Float(0, 3);

        public override int getLayerId() => EngineConfig.roleLayerId;
        public override bool needAttachShadow() => true;
        public override void onInitGameObjectInfo() => getBodyTransform()!.Owner.Tag = World.TAG_Role;
        public override void playIdle(bool force) => avatarAni?.PlayIdle(force, true);

        public void Strike() => avatarAni?.PlaySkillAnimation(blows[Rng.Int(0, blows.Length)], false);

        public void Rise()
        {
            OnRelive();
            playIdle(true);
        }

        public override void chectAvatarGameNode(enumLoadCause cause)
        {
            // Nodes that still live are kept; building them again would leave a second body and
            // mover behind.
            if (transGameObject.Alive()) return;
            transGameObject = new SceneObject(model);
            dirGameObject = new SceneObject("dir");
            dirGameObject.Transform.SetParent(transGameObject.Transform, false);
            // The mover tells the avatar when to run and when it has arrived. Town.Do uses
            // m_MoveController without a null check, so it has to be set here.
            var mover = transGameObject.AddComponent<AvatarMove>();
            mover.setGameAvatar(this);
            mover.onMoveStart = _ => avatarAni?.PlayRun(false);
            mover.onMoveComplete = onMoveComplete;
            m_MoveController = mover;
        }

        public override void OnLoadRes(enumLoadCause cause)
        {
            // The state is set before loading starts, so it holds even if OnCreate is called at
            // once.
            setCreating();
            GamePoolManager.getInstance().GetPoolAssetObjectProxy(model, out assetGameObject);
            assetGameObject.LoadRes(model, GameAssetType.GameAsset_Avatar, OnCreate);
        }
    }
}
