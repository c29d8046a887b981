/*
 * Builds a game scene without a map or a network connection and feeds it commands as if a server
 * had sent them. The constructor sets up the game, the interface, the own player and the camera in
 * that order. Tests make commands with Role and Npc and pass them to Server, which hands them to
 * the services through Send and then runs a few frames. Listen writes the names of events into a
 * shared list, so a test can check what happened and in which order.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Client.Tests;

/// <summary>Server commands handed to the scene's managers, frame by frame.</summary>
[Collection("Game")]
public abstract class CommandTest : SceneTest, IClassFixture<BuiltContent>
{
    protected const uint Mara = 1001, Slime = 2001, OldHorn = 2010, Grave = 5001;
    protected const ulong Me = 1ul << 54;

    protected readonly GameMain game;
    protected readonly MainPlayer me;
    protected readonly List<string> events = [];

    protected static ScenePlayerManager Players => ScenePlayerManager.getInstance();
    protected static SceneNpcManager Npcs => SceneNpcManager.getInstance();
    protected static AvatarTitleManager Titles => UIManager.getInstance().m_titleManager!;

    protected CommandTest(BuiltContent content) : base(content)
    {
        ComponentTypes.RegisterAll(typeof(UIManager).Assembly);
        game = new SceneObject("game").AddComponent<GameMain>();
        game.currMapVo = new() { tileCol = 200, tileRow = 200 };
        me = game.m_SelfPlayer;
        Assets.Find<ObjectTemplate>("Assets/Resources/Prefab/UI/Base/UIRoot")!.Create().AddComponent<UIRoot>();
        UIManager.getInstance().Init((int)UIType.UI_GAME);
        me.setMainPlayTempId(Me);
        game.Owner.AddComponent<GameNetProxy>();
        // Who has entered asks the server for a few things; nobody answers here.
        AppConst.getGameManagerNode().GetOrAdd<NetSystem>();
        new SceneObject("MainCamera").AddComponent<Camera>();
        var focus = new SceneObject("focus").Transform;
        // Without a map, everybody stands up here.
        focus.Position = new(10, 1000, 10);
        CameraManager.getInstance().InitMainCamera(focus);
        CameraManager.getInstance().setCameraConfigByID(1, true);
        // Drops what the set-up itself complained about, so a test sees just its own complaints.
        Complaints.Clear();
    }

    /// <summary>
    /// Each call makes its own states array, so a test can change one role's states without
    /// touching another's.
    /// </summary>
    protected static RoleVo Role(ulong id, float x = 10, float y = 10, ushort job = 1) =>
        new() { tempID = id, name = "P" + id, type = job, x = x, y = y, hp = 50, maxHp = 100, movespeed = 220, states = new byte[200] };

    protected static NpcVo Npc(ulong id, uint kind, float x = 11, float y = 11) => new() { tempID = id, baseId = kind, x = x, y = y, hp = 10, maxHp = 10, states = new byte[200] };

    protected void Server(params BaseRespond[] commands)
    {
        Send(commands);
        // The managers take up new commands in their updates, so a test can look at the result
        // right after this call.
        Frames(3);
    }

    protected static void Send(IEnumerable<BaseRespond> commands)
    {
        foreach (var command in commands)
        {
            // The two lists belong together: a command named in both goes to the NPC service
            // alone, one in neither goes to the player service alone. stEndOfInitDataDataUserCmd
            // is missing from the second list and so reaches both, the NPC service first. A new
            // NPC command has to be added to both.
            if (command is notifyMonsterListRspd or rtNpcMoveCmd or stNpcDeathUserCmd or deleteNpcCmd or rtNpcHPMapScreenUserCmd or stUpdateBossOwn
                or stHumanNpcDataMapScreenUserCmd or stEndOfInitDataDataUserCmd or rtTotalNpcKillUserCmd) SceneNpcService.getInstance().onNpcService(command);
            if (command is not (notifyMonsterListRspd or rtNpcMoveCmd or stNpcDeathUserCmd or deleteNpcCmd or rtNpcHPMapScreenUserCmd or stUpdateBossOwn
                or stHumanNpcDataMapScreenUserCmd or rtTotalNpcKillUserCmd)) ScenePlayerService.getInstance().onRoleService(command);
        }
    }

    protected void Frames(int count)
    {
        for (int i = 0; i < count; i++)
        {
            Npcs.Update();
            Players.Update();
            Steps(1);
        }
    }

    protected void Listen(params string[] names)
    {
        // Names are recorded in the order the events happen, repeats included. The handlers are
        // not removed here.
        foreach (var name in names)
            EventManager.getInstance().Add(name, (happened, _) =>
            {
                events.Add(happened);
                return true;
            });
    }
}
