/*
 * Puts a collision test on the ship's "ShipHead" for the length of a Magic. The first touched
 * avatar that may be attacked and whose skill row names a follow-up skill is reported as hit,
 * which ends test and Magic together; a Magic that ends by itself removes the test the same way.
 */
namespace Client;

// A ship's charge hits what its bow touches.
public partial class MainPlayer
{
    static readonly List<string> RammedTags = [World.TAG_Role, World.TAG_Npc];

    CollideTestCom? ramTest;

    public Transform? getWarShipHead() => Model?.Transform.Find("ShipHead");

    public void addMaigcCollideTest(Magic? magic)
    {
        if (magic == null || getWarShipHead() is not { } head) return;
        ramTest = head.Owner.GetOrAdd<CollideTestCom>();
        ramTest.setCollideTestParam(onCollideCallBack, magic, RammedTags);
        magic.magicEndCallBack += onCollideTestMagicEnd;
    }

    void onCollideCallBack(CollideTestCom com, GameAvatar avatar, object? param)
    {
        if (param is not Magic magic || !isCanAttackTarget(avatar)) return;
        // Without a row, or with hitTriggerSkillID 0, nothing is sent and the test goes on.
        if (GameTblManager.getInstance().getSkillCfgVo(magic.delaySkillId, 1) is not { hitTriggerSkillID: not 0 } row) return;
        sendMagicHitCmd(avatar, (uint)row.hitTriggerSkillID, true);
        onCollideTestMagicEnd(magic);
    }

    void onCollideTestMagicEnd(Magic magic)
    {
        // Ending the effect comes back here.
        magic.magicEndCallBack -= onCollideTestMagicEnd;
        EndRamTest();
        magic.die();
    }

    void EndRamTest()
    {
        Objects.Destroy(ramTest);
        ramTest = null;
    }
}
