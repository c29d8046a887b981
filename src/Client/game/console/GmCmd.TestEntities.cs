/*
 * Puts made-up monsters, players and humans into the scene, takes players and humans out again,
 * and hangs a test model on the player. The handlers read their numbers from Arguments, where a
 * missing one counts as 0, and build the data objects themselves. Monsters go through the service
 * that handles the server's list, the others straight to their managers. Ids follow from the input
 * or a fixed base, so the same command repeated uses the same ids again.
 */
namespace Client;

public sealed partial class GmCmd
{
    /// <summary>
    /// A missing num and num=0 both give 1. AddHumans reads num directly, so there 0 adds nobody.
    /// </summary>
    static uint CountOf(Arguments a) => Math.Max(1, a.UInt("num"));

    /// <summary>As if the server had sent a list of monsters.</summary>
    static void AddMonsters(Arguments a)
    {
        var list = new notifyMonsterListRspd { dwSize = 1 };
        for (uint i = 0; i < CountOf(a); i++)
            list.monsters.Add(new NpcVo { baseId = 100001, tempID = a.UInt("id") + i, x = Rng.Int(45, 55), y = Rng.Int(45, 55) });
        SceneNpcService.getInstance().onNpcService(list);
    }

    static void AddPlayers(Arguments a)
    {
        var at = Own.GetGridPos();
        for (uint i = 0; i < CountOf(a); i++)
        {
            // Ids start one above the given id: id=500 num=3 makes 501, 502 and 503, where
            // AddMonsters makes 500, 501 and 502. The type runs 1, 2, 3 and starts over.
            GameMain.getInstance().m_PlayerMgr.AddPlayer(new RoleVo
            {
                tempID = a.UInt("id") + i + 1, type = (ushort)(i % 3 + 1), hp = 1, maxHp = 1,
                x = (int)(at.X + Rng.Int(-2, 2)), y = (int)(at.Y + Rng.Int(-2, 2)),
            }, false);
        }
    }

    static void AddHumans(Arguments a)
    {
        var players = GameMain.getInstance().m_PlayerMgr.getPlayerObjList();
        var at = Own.GetGridPos();
        for (var i = 0; i < a.UInt("num"); i++)
        {
            // Two humans in a row share a master: 0 and 1 get the first player, 2 and 3 the
            // second. Once the players run out, masterID is 0.
            GameMain.getInstance().m_NpcMgr.AddHuman(new stAddMapHumanNpcMapScreenStateUserCmd
            {
                humanData =
                {
                    npcTempID = (ulong)(1000000 + i), masterName = Wording.Of("化身:") + i, quality = (byte)(i % 6 + 1), job = (byte)(i % 3 + 1),
                    masterID = i / 2 < players.Count ? players[i / 2].getTempId() : 0, type = (byte)(i % 2 + 1),
                },
                npcDataPos = { hp = 1, maxHp = 1, x = (int)(at.X + Rng.Int(-4, 4)), y = (int)(at.Y + Rng.Int(-4, 4)) },
            });
        }
    }

    static void RemoveAvatars(Arguments a)
    {
        var main = GameMain.getInstance();
        // Capped because a larger uint would turn negative in the cast, and Take would then yield
        // nothing.
        var num = (int)Math.Min(a.UInt("num"), int.MaxValue);
        // A missing type means players, and a type above 1 removes nothing. ToArray finishes the
        // enumeration before the first removal changes the dictionary.
        if (a.UInt("type") == 0)
            foreach (var player in main.m_PlayerMgr.playerDict.Values.Take(num).ToArray()) main.m_PlayerMgr.RemPlayer(player.getTempId());
        else if (a.UInt("type") == 1)
            foreach (var human in main.m_NpcMgr.nineHumanNpcDic.Values.Take(num).ToArray()) main.m_NpcMgr.RemHuman(human.getTempId());
    }

    void TestModel(string? model)
    {
        Util.Log(model ?? "");
        if (string.IsNullOrEmpty(model)) return;
        // The previous model goes first, so the console holds one at a time; an empty name has
        // returned above and leaves it in place.
        testProxy?.destroy();
        testProxy = AssetGameObjectProxy.Create();
        testProxy.LoadRes(model, GameAssetType.GameAsset_Prefab, onTestModelCreated);
    }

    public void onTestModelCreated(AssetGameObjectProxy proxy) => proxy.getTransform()?.SetParent(Own.getTransformForPos(), false);
}
