/*
 * Lets a hero walk through the harbour town under the game's own camera. Open builds him from a
 * body, a sword and a shadow caster, then starts the camera behind him. Walker reads the keys
 * every frame, moves him relative to the camera, sets him on the terrain and fades between "run"
 * and "idle".
 */
namespace Client;

/// <summary>
/// The town as a player sees it: the game's own camera behind a hero whom W A S D walks.
/// <c>--x 88 --y 173 [--camera 12] [--facing 225]</c> tells where it begins.
/// </summary>
public sealed class FollowScene : ModelScene
{
    public override void Open()
    {
        if (Files == null) return;
        AppConst.useABModel = false;
        EngineConfig.initLayer();
        Scenes.Load("Resources/ProjectArt/Scene/town/harbour_town");
        var hero = new SceneObject("Player") { Tag = World.TAG_Player }.AddComponent<Walker>();
        if (Add(Creatures + "character/101.prefab", default, 0, hero.Transform) is not { } body) return;
        Add(Creatures + "weapon/sword.prefab", default, 0, body.Transform.Find("Bip01/wuqiZDR"));
        World.setObjectLayerId(body, EngineConfig.myRoleLayerId, -1, -1);
        Add("Assets/Resources/Prefab/ShadowCast.prefab", default, 0, hero.Transform)!.Transform.LocalEuler = new(49, 253, 0);
        hero.Animator = body.GetComponent<Animator>();
        // The height of 2 is only a start, as Walker puts him on the terrain where its ray hits.
        hero.Transform.Position = new(MapScene.Number("--x") ?? 88, 2, MapScene.Number("--y") ?? 173);
        hero.Transform.Euler = new(0, MapScene.Number("--facing") ?? 225, 0);

        var cameras = CameraManager.getInstance();
        // The folder is needed only while the camera settings are read, and that must happen
        // before one is chosen by id.
        using (ConfigStreams.UseFolder(ProjectFolder)) cameras.unSerializeConfig();
        cameras.InitMainCamera(hero.Transform);
        cameras.setCameraConfigByID((int)(MapScene.Number("--camera") ?? 1), true);
    }

    sealed class Walker : Component
    {
        const float Pace = 4.5f;
        public Animator? Animator;

        public override void OnFrame()
        {
            Vector3 way = new(Input.Axis("Horizontal"), 0, Input.Axis("Vertical"));
            bool runs = way.LengthSquared() > 0.1f;
            if (runs)
            {
                // Forward means away from the camera, so only its yaw counts. Normalizing keeps a
                // diagonal, which would be 1.41 long, at the same pace.
                way = Geo.FromEuler(0, CameraManager.getInstance().GetTransformForPos()!.Euler.Y, 0).Rotate(Geo.Normalized(way));
                Transform.Forward = way;
                Transform.Position += way * Pace * GameTime.Delta;
            }
            // The ray starts at a height of 60 and reaches down to −40. Without a hit he keeps his
            // height.
            if (Physics.Ray(Transform.Position with { Y = 60 }, -Vector3.UnitY, 100, Layers.Mask("Terrain"), out var hit)) Transform.Position = hit.Point;
            string movement = runs ? "run" : "idle";
            // Asked first, so that the fade isn't started again in every frame of the same
            // movement.
            if (Animator != null && !Animator.Current().Is(movement)) Animator.CrossFade(Engine.Animator.HashOf(movement), 0.1f);
        }
    }
}
